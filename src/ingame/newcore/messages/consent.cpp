/*
 * Keeps the player's answers on data processing and on reminders as one of two fixed words in his
 * account, and asks him for them. An answer on data is put into the account, saved, and then
 * passed on to EnhanceWrapper. The answer on reminders comes from the notification service through
 * a callback.
 */
#include "ingame/newcore/messages/consent.h"

#include "Main.h"
#include "globals/Translator.h"
#include "gui/elements/GearsOrnament.h"
#include "ingame/newcore/messages/Messages.h"
#include "localparams/LocalParams.h"
#include "localparams/WorldId.h"
#include "managers/EnhanceWrapper.h"
#include "managers/NotificationService.h"
#include "managers/PlayersAccount.h"

static constexpr std::string_view GIVEN = "consentGiven", WITHDRAWN = "consentWithdrawn";

static void record(std::string_view answer) {
    PlayersAccount::account->dataOptInResult = answer;
    PlayersAccount::account->saveConsent();
}

// An answer that was never given is not equal to GIVEN and so counts as no consent. The web
// version returns true before the account is read.
bool Messages::hasConsent() { return LocalParams::isWebVersion || PlayersAccount::account->dataOptInResult == GIVEN; }

void Messages::giveConsent() {
    record(GIVEN);
    EnhanceWrapper::serviceTermsOptIn();
}

void Messages::updateConsentDialogue() {
    // Withdrawn before the question is shown, so that a player who leaves without an answer stays
    // without consent.
    record(WITHDRAWN);
    EnhanceWrapper::serviceTermsOptOut();
    const auto view = [] { EnhanceWrapper::openURL(LocalParams::privacyPage); };
    const auto exit = [] { Main::self->exitNativeApplication(); };
    show(FilmMessage{
        .text = say("Welcome!") + "\n" +
                say("Please, agree (or let your legal guardian agree if you are below the age of consent) to your "
                    "personal data processing (ads cookies and usage statistics) to play this game for free"),
        .answers = {{.text = "Accept & Play!", .effect = giveConsent, .analyticsTag = "accept"},
                    {.text = "View privacy policy", .effect = view, .analyticsTag = "viewPolicy", .keepsMessage = true},
                    {.text = "Do not accept & Exit :(", .effect = exit, .analyticsTag = "withdraw"}},
        .defaultAnswer = 0,
        .fontSize = 28,
        .payload = LocalParams::newDefaultWorld == WorldId::WORKSHOP ? make<GearsOrnament>() : nullptr,
        .callType = "actCode:-9",
        .screenName = "GDPR"});
}

bool Messages::lacksPushConsent() {
    return NotificationService::isAnyPluggedIn() && PlayersAccount::account->pushConsent != GIVEN;
}

void Messages::ask4PushConsent() {
    NotificationService::current().requestLocalNotificationPermission([](bool isGranted) {
        // The answer may come after the account is gone, so the pointer is tested when the
        // callback runs.
        if (PlayersAccount::account) PlayersAccount::account->pushConsent = isGranted ? GIVEN : WITHDRAWN;
    });
}
