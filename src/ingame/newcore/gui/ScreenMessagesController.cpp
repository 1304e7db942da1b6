/*
 * Turns a message code into a film-frame message with its answers, and passes small texts to a
 * tooltip. Each code is composed in English with the effects of its answers, then translated,
 * logged and shown by performActionOfCode, either directly or when the delay timer fires. One
 * film-frame object and one tooltip are made at the start and used again for each message. Touches
 * are offered to the film frame first and to the tooltip only if it declines.
 */
#include "ingame/newcore/gui/ScreenMessagesController.h"

#include "Main.h"
#include "globals/Translator.h"
#include "gui/SilentFilmMessage.h"
#include "gui/Tooltip.h"
#include "gui/elements/GearsOrnament.h"
#include "ingame/newcore/NewSavedGame.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/EnhanceWrapper.h"
#include "managers/PlayersAccount.h"
#include "platform/Bitmap.h"
#include "platform/Folder.h"
#include "platform/Stage.h"
#include "screens/NewGameScreen.h"

static std::string translated(std::string_view text) { return Translator::translator->getLocalizedVersionOfText(text); }

/// A mail cannot bring its attachment along, so it tells the player which file to add.
static void sendSave2Dev() {
    const NewSavedGame& saves = *PlayersAccount::account->newSavedGame;
    const std::optional<Bitmap> picture = saves.exportWorldSave2BMD(saves.defaultLoadedWorldId);
    const std::string file = "report.png";
    // If there is no picture or it cannot be written, no mail is opened; the caller goes on to
    // start the world all the same.
    if (!picture || !Folder::own().write(file, picture->toPng())) return;
    EnhanceWrapper::mail2Dev(
        "save report for analysis",
        "Hello! Save file attached. Game version:" + std::string(ConstLibrary::NGversionNum) + "/" +
            PlayersAccount::account->playerNewUID + "\n" +
            Translator::translator->getLocalizedVersionOfPhraseWithParams(
                "[Please, attach the file _0_ and describe the issue]", {Folder::own().path() + "/" + file}));
}

using Message = SilentFilmMessage::Content;

static Message composeCrash() {
    const auto start = [] { NewGameScreen::screen->loadOrCreateWorld(); };
    // Copies start into the lambda, as the answer is given long after this function has returned.
    // Either answer ends in loading the world; this one first tries to send the save.
    const auto sendAndStart = [=] {
        sendSave2Dev();
        start();
    };
    return {
        .text = "Looks like your game crashed last time you played. Please, send us the data to help fix this",
        .answers = {{.text = "OK (Use Mail app to send the save file)", .effect = sendAndStart, .analyticsTag = "send"},
                    {.text = "No", .effect = start, .analyticsTag = "no"}},
        .defaultAnswer = 0,
        .callType = "actCode:-1",
        .callerParams4Analytics = "afterCrash"};
}

static Message composeConsent() {
    const auto accept = [] { NewGameScreen::screen->acceptConsent(); };
    // The answer that runs this keeps the message open, so the player must still accept or leave.
    const auto view = [] { EnhanceWrapper::openURL(LocalParams::privacyPage); };
    const auto exit = [] { Main::self->exitNativeApplication(); };
    const Ref<GearsOrnament> gears = make<GearsOrnament>();
    gears->setX(ConstLibrary::gameWidth() / 2.);
    // The two phrases are translated one by one and joined here. performActionOfCode passes the
    // result through the translator once more, which must leave it as it is.
    return {
        .text =
            translated("Welcome!") + "\n" +
            translated("Please, agree (or let your legal guardian agree if you are below the age of consent) to your "
                       "personal data processing (ads cookies and usage statistics) to play this game for free"),
        .answers = {{.text = "Accept & Play!", .effect = accept, .analyticsTag = "accept"},
                    {.text = "View privacy policy", .effect = view, .analyticsTag = "viewPolicy", .keepsMessage = true},
                    {.text = "Do not accept & Exit :(", .effect = exit, .analyticsTag = "withdraw"}},
        .defaultAnswer = 0,
        .payload = gears,
        .callType = "actCode:-9",
        .callerParams4Analytics = "GDPR"};
}

static Message composeNews(std::string text, std::string name) {
    // The only answer has no effect of its own, and one name serves both the call type and the
    // analytics.
    return {.text = std::move(text),
            .answers = {{.text = "Got it!", .analyticsTag = "ok"}},
            .callType = name,
            .callerParams4Analytics = name};
}

static Message compose(FilmMessage code) {
    // There is no default case, so that a compiler can warn when a new code lacks its message.
    switch (code) {
        case FilmMessage::Crash: return composeCrash();
        case FilmMessage::Consent: return composeConsent();
        case FilmMessage::DamagedStore:
            return composeNews(
                "Your saved game was damaged. All that could be read of it is back, and the old file is kept",
                "damagedStore");
        case FilmMessage::DamagedWorld:
            return composeNews("The save of this world was damaged. It is kept in a file, and the world begins anew",
                               "damagedWorld");
    }
    // Reached only by a value that is none of the enumerators, as each case returns.
    return {};
}

// The tooltip learns its parent here, while the film frame is added to it each time it is shown.
ScreenMessagesController::ScreenMessagesController(Sprite* msgsParent)
    : msgsParent_(msgsParent), silentMessage_(make<SilentFilmMessage>()), toolTip_(make<Tooltip>(msgsParent)) {}
ScreenMessagesController::~ScreenMessagesController() = default;

// ---- film-frame messages ---------------------------------------------------------------------------------------------

void ScreenMessagesController::performActionOfCode(FilmMessage code) {
    // The composers may write plain English, as the text and all answers are translated here in
    // one place.
    Message message = compose(code);
    message.text = translated(message.text);
    for (SilentFilmMessage::Answer& answer : message.answers) answer.text = translated(answer.text);
    // Must come before the message is moved away below, as it reads a field of it.
    EnhanceWrapper::logEventObject("showBigSilentFilmScreen", {{"screenName4Stats", message.callerParams4Analytics}});
    silentMessage_->showOnScreen(std::move(message));
    // isShowingSomething goes by the parent, so this is what makes the message count as shown.
    msgsParent_->add(silentMessage_);
}

void ScreenMessagesController::setDelayedAction(FilmMessage code, double seconds) {
    // Drops a message that still waits, as there is one timer and one stored code. This happens
    // even if the new one is shown at once.
    delayTimer_.reset();
    // Zero or a negative delay shows the message within this call, without the timer.
    if (seconds <= 0) return performActionOfCode(code);
    delayedShowId_ = code;
    // The timer counts in milliseconds: 1.5 seconds become 1500.
    delayTimer_.setDelay(1000 * seconds);
    delayTimer_.start();
}

void ScreenMessagesController::hideMessage() { silentMessage_->hide(); }

// ---- small texts -----------------------------------------------------------------------------------------------------

void ScreenMessagesController::showSmallText(const SmallText& text) {
    // On a screen 800 high, .25 becomes 200, while 120 stays 120. The default 0 stays 0.
    const double height = text.height < 1 ? text.height * ConstLibrary::gameHeight() : text.height;
    toolTip_->showAfterDelay(text.delay,
                             {translated(text.caption), translated(text.text), text.milliseconds, int(height)});
}

void ScreenMessagesController::hideSmallText(bool isAtOnce) { toolTip_->hide(isAtOnce); }
// A text that still waits for its delay counts too, and so isShowingSomething is already true for
// it.
bool ScreenMessagesController::isSmallTextShowing() const { return toolTip_->isShownOrPlanned(); }

// ---- all of them -----------------------------------------------------------------------------------------------------

bool ScreenMessagesController::isShowingSomething() const { return silentMessage_->parent() || isSmallTextShowing(); }

void ScreenMessagesController::clear() {
    hideMessage();
    // True takes the tooltip away at once, unlike a tap on it, which uses the default.
    hideSmallText(true);
}

bool ScreenMessagesController::handleTouch(const TouchEvent& event) {
    // While the film frame takes the touch, the tooltip under it is not even asked.
    if (silentMessage_->react2TouchEvent(event)) return true;
    // Only a finger that is put down on the tooltip dismisses it; its later moves and its lifting
    // are not held back here.
    if (!event.find(toolTip_, TouchPhase::Began)) return false;
    hideSmallText();
    return true;
}

void ScreenMessagesController::react2Resize() {
    // Both are told even while hidden, as they are kept and shown again later.
    silentMessage_->react2Resize();
    toolTip_->react2Resize();
}
