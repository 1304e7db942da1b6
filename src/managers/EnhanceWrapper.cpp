#include "managers/EnhanceWrapper.h"

#include "localparams/LocalParams.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Web.h"

void EnhanceWrapper::logEventObject(std::string_view name, const Value::Record& data) {
    std::string event(name);
    std::replace(event.begin(), event.end(), ' ', '_');
    const Value entry = Value::Record{{"time", Clock::seconds()}, {"event", event}, {"data", data}};
    Folder::own().append("analytics.log", Json::write(entry) + '\n');
}

void EnhanceWrapper::openURL(std::string_view address) {
    Web::openInBrowser(std::string(address));
    logEventObject("openURL", {{"url", std::string(address)}});
}

void EnhanceWrapper::mail2Dev(const std::string& subject, const std::string& text) {
    Web::composeMail(std::string(LocalParams::contactMail), subject, text);
}
