/*
 * Keeps a log of events on the device and passes them to analytics while the player agrees.
 * `logEventObject` appends to the file, and `latestEvents` reads the last lines back. The two
 * terms methods start and stop the services and switch `areAnalyticsOn`. Web pages and mails are
 * opened here too, with a message to the player if that fails.
 */
#include "managers/EnhanceWrapper.h"

#include "globals/Translator.h"
#include "ingame/newcore/messages/troubles.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/AdvertService.h"
#include "managers/AnalyticsWrapper.h"
#include "managers/PlayersAccount.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Web.h"

namespace {
constexpr size_t LONGEST_LOG = 1'000'000, LINES_TO_SHOW = 60;

bool areAnalyticsOn = false;

std::string readLog() { return Folder::own().readText(EnhanceWrapper::LOG).value_or(""); }
}  // namespace

void EnhanceWrapper::init() {
    areAnalyticsOn = false;
    if (!Folder::own().read(LOG, LONGEST_LOG)) Folder::own().remove(LOG);  // nobody asks what happened years ago
}

void EnhanceWrapper::serviceTermsOptIn() {
    AnalyticsWrapper::current().start({.id = PlayersAccount::account->playerNewUID,
                                       .platform = LocalParams::platform,
                                       .gameVersion = std::string(ConstLibrary::NGversionNum)});
    areAnalyticsOn = true;
    const bool mayPersonalize = PlayersAccount::account->getParamOfName("allowPeronalizedAds", "allow") == "allow";
    AdvertService::current().serviceTermsOptIn(mayPersonalize);
}

void EnhanceWrapper::serviceTermsOptOut() {
    // Switched off before the service stops, so that no event is passed to it afterwards; the log
    // on the device goes on.
    areAnalyticsOn = false;
    AnalyticsWrapper::current().stop();
    AdvertService::current().serviceTermsOptOut();
}

std::string EnhanceWrapper::latestEvents() {
    const std::string log = readLog();
    std::string latest;
    size_t end = log.size();
    for (size_t line = 0; line < LINES_TO_SHOW && end > 1; ++line) {
        // `end` lies just behind a line break, so the search starts at `end - 2`, before that
        // break. In "a\nb\n" it first finds position 1 and takes "b\n", then finds nothing, and
        // `npos + 1` gives 0 for "a\n". The newest line thus comes first, and `end > 1` keeps the
        // subtraction from wrapping around.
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
    // One entry to a line, which `latestEvents` relies on.
    Folder::own().append(LOG, Json::write(entry) + '\n');
    if (areAnalyticsOn) AnalyticsWrapper::current().logEvent(event, data);
}

void EnhanceWrapper::openURL(std::string_view address) {
    const std::string url(address);
    Web::openInBrowser(url, [url] {
        const bool canBeCopied = url.find('?') == url.npos;  // nobody types a shared message from the screen
        if (canBeCopied) Messages::tellAddress("No browser could be opened. The page is at", url);
    });
    logEventObject("openURL", {{"url", url}});
}

void EnhanceWrapper::mail2Dev(const std::string& subject, const std::string& text, const std::string& attachment) {
    const std::string to(LocalParams::contactMail);
    const std::string request =
        attachment.empty() ? "" : "\n" + say("[Please attach the file _0_ and describe the issue]", {attachment});
    // The message repeats the address and the request for the attachment, but not the mail's text.
    Web::composeMail(to, subject, text + request,
                     [=] { Messages::tellAddress("No mail program could be opened. Write to", to + request); });
}
