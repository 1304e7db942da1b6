/*
 * Keeps the messages on one parent sprite and carries out the answers given there. The film
 * message, the small text and the story message are made once and reused, while dialogues are
 * looked up by class among the parent's children, so that no separate list has to be kept. Film
 * messages and question boxes send their answers through onAnswer_ to performEffect. Touches are
 * offered to the dialogues first, then to the film message, then to the small text.
 */
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"

#include "StarApp.h"
#include "globals/Translator.h"
#include "gui/Tooltip.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/gui/dialogues/SpeedingUpTimeInformer.h"
#include "ingame/newcore/gui/dialogues/StoryMessage.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "localparams/ConstLibrary.h"
#include "platform/Stage.h"

// On a screen 1000 high, .25 becomes 250, while 250 stays as it is. Exactly 1 is already taken as
// a position.
static double onScreen(double height) { return height < 1 ? height * ConstLibrary::gameHeight() : height; }

// The members' order in the header matters: onAnswer_ must be declared before silentMessage_,
// which receives it here.
ScreenMessagesController::ScreenMessagesController(Sprite* msgsParent)
    : msgsParent_(msgsParent),
      silentMessage_(make<SilentFilmMessage>(onAnswer_)),
      toolTip_(make<Tooltip>(msgsParent)),
      storyMessage_(make<StoryMessage>()) {}
ScreenMessagesController::~ScreenMessagesController() = default;

// ---- questions and their answers -------------------------------------------------------------------------------------

void ScreenMessagesController::show(FilmMessage message, double secondsLater) {
    // A new film message cancels a waiting one, even if it is to wait itself. A delayed message is
    // stored untranslated and comes back here without a delay, so its texts are translated once,
    // when they are shown.
    delayTimer_.reset();
    if (secondsLater > 0) {
        delayed_ = std::move(message);
        delayTimer_.setDelay(1000 * secondsLater);
        return delayTimer_.start();
    }
    message.text = say(message.text);
    for (Answer& answer : message.answers) answer.text = say(answer.text);
    silentMessage_->showOnScreen(std::move(message));
    msgsParent_->add(silentMessage_);
}

void ScreenMessagesController::show(Call2Action box) {
    // A liveText is not translated here; whoever composes the box must see to that.
    box.caption = say(box.caption);
    box.text = say(box.text);
    // An open box is reused and gets new content, so at most one question of this kind is added
    // here.
    open<Call2ActionMessage>(onAnswer_).show(std::move(box));
}

void ScreenMessagesController::performEffect(const Answer& answer) {
    const Ref<Sprite> kept = msgsParent_;  // an answer may open another world, and so replace the screen
    if (answer.showsVideo)
        videos_.watchFor(answer.effect);
    else if (answer.effect)
        answer.effect();
}

// ---- small texts -----------------------------------------------------------------------------------------------------

void ScreenMessagesController::showSmallText(const SmallText& text) {
    toolTip_->showAfterDelay(text.delay,
                             {say(text.caption), say(text.text), text.milliseconds, int(onScreen(text.height))});
}

void ScreenMessagesController::hideSmallText(bool isAtOnce) { toolTip_->hide(isAtOnce); }
bool ScreenMessagesController::isSmallTextShowing() const { return toolTip_->isShownOrPlanned(); }

void ScreenMessagesController::showStoryMessage(std::string_view caption, std::string_view text, double height) {
    msgsParent_->add(storyMessage_)->show(say(caption), say(text), onScreen(height));
}

void ScreenMessagesController::showProgressOf(const World& world) {
    const bool isLoading = world.isLoadingNow();
    const bool isCatchingUp = world.isSpeedingTime() && world.timeController->isAbsenceLong();
    // Once loading is over and steady play has begun, the informer goes. Between the two, one that
    // is already there stays, but none is made unless the world is catching up.
    if (!isLoading && world.timeController->getSteadyPlayTime() > 0) return hideProgress();
    if (!informer_ && (isLoading || isCatchingUp)) {
        informer_ = make<SpeedingUpTimeInformer>();
        msgsParent_->addAt(informer_, msgsParent_->indexOf(MenuController::menu) + 1);  // below all messages
    }
    if (isCatchingUp) {
        StarApp::app->loadStartPictures();  // "Welcome back!" follows, and must not wait for them
        informer_->showCatchingUp(world.getCurrentModelledMomentInWorldTime(), world.getRealTime());
    } else if (informer_) {
        informer_->showLoading(world.loadController->getLoadPercent());
    }
}

void ScreenMessagesController::hideProgress() {
    // The member is emptied before the removal, and a second call finds nothing to do.
    if (informer_) std::exchange(informer_, nullptr)->removeFromParent();
}

// ---- all of them -----------------------------------------------------------------------------------------------------

std::vector<Ref<Dialogue>> ScreenMessagesController::openDialogues() const {
    // Holds references of its own, so callers may close dialogues while they walk the list.
    std::vector<Ref<Dialogue>> found;
    for (int i = msgsParent_->count(); i-- > 0;)
        if (Dialogue* const dialogue = as<Dialogue>(msgsParent_->child(i))) found.push_back(dialogue);
    return found;
}

bool ScreenMessagesController::isShowingSomething() const {
    return silentMessage_->parent() || isSmallTextShowing() ||
           std::ranges::any_of(openDialogues(), [](const Ref<Dialogue>& one) { return !is<Call2ActionMessage>(one); });
}

void ScreenMessagesController::clear() {
    // The timer goes first: a message still waiting belongs to the old world and must not appear
    // in the new one.
    delayTimer_.reset();
    silentMessage_->hide();
    hideSmallText(true);
    storyMessage_->hide();
    hideProgress();
    for (Dialogue* dialogue : openDialogues()) dialogue->removeFromParent();
}

bool ScreenMessagesController::handleTouch(const TouchEvent& event) {
    // The uppermost dialogue under the finger takes the event, and those below it do not get it.
    // The return comes at once, as the reaction may have changed what is open.
    for (Dialogue* dialogue : openDialogues())
        if (event.find(dialogue)) {
            dialogue->react2TouchEvent(event);
            return true;
        }
    if (silentMessage_->react2TouchEvent(event)) return true;
    if (!event.find(toolTip_, TouchPhase::Began)) return false;
    hideSmallText();
    return true;
}

bool ScreenMessagesController::handleBack() {
    // Asks from the top down and stops at the first dialogue that handles it, so one press closes
    // at most one question box.
    return std::ranges::any_of(openDialogues(), [](const Ref<Dialogue>& one) { return one->handleBack(); });
}

void ScreenMessagesController::react2Resize() {
    for (Dialogue* dialogue : openDialogues()) dialogue->react2Resize();
    // The reused messages are told even while they are off the screen.
    silentMessage_->react2Resize();
    toolTip_->react2Resize();
    storyMessage_->react2Resize();
    if (informer_) informer_->react2Resize();
}
