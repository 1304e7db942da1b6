#include "managers/EnhanceWrapper.h"

#include "localparams/LocalParams.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Web.h"

namespace {
constexpr size_t LONGEST_LOG = 1'000'000, LINES_TO_SHOW = 60;

std::string readLog() { return Folder::own().readText(EnhanceWrapper::LOG).value_or(""); }
}  // namespace

// Nobody asks what happened years ago.
void EnhanceWrapper::init() {
    if (readLog().size() > LONGEST_LOG) Folder::own().remove(LOG);
}

std::string EnhanceWrapper::latestEvents() {
    const std::string log = readLog();
    std::string latest;
    size_t end = log.size();
    for (size_t line = 0; line < LINES_TO_SHOW && end > 1; ++line) {
        const size_t start = log.rfind('\n', end - 2) + 1;
        latest += log.substr(start, end - start);
        end = start;
    }
    return latest;
}

void EnhanceWrapper::logEventObject(std::string_view name, const Value::Record& data) {
    std::string event(name);
    std::replace(event.begin(), event.end(), ' ', '_');
    const Value entry = Value::Record{{"time", Clock::seconds()}, {"event", event}, {"data", data}};
    Folder::own().append(LOG, Json::write(entry) + '\n');
}

void EnhanceWrapper::openURL(std::string_view address) {
    Web::openInBrowser(std::string(address));
    logEventObject("openURL", {{"url", std::string(address)}});
}

void EnhanceWrapper::mail2Dev(const std::string& subject, const std::string& text) {
    Web::composeMail(std::string(LocalParams::contactMail), subject, text);
}
