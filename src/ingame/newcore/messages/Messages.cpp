/*
 * Passes messages on to the controller of the current game screen, which hub looks up anew on each
 * call. So no pointer to it is kept beyond the life of a screen, and a message sent while there is
 * none is dropped.
 */
#include "ingame/newcore/messages/Messages.h"

#include "Main.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/basics/World.h"
#include "screens/NewGameScreen.h"

static ScreenMessagesController* hub() {
    return NewGameScreen::screen ? &NewGameScreen::screen->getMsgController() : nullptr;
}

void Messages::show(FilmMessage message) {
    if (hub()) hub()->show(std::move(message));
}

void Messages::show(Call2Action box) {
    if (hub()) hub()->show(std::move(box));
}

void Messages::notify(const ScreenMessagesController::SmallText& text) {
    if (hub()) hub()->showSmallText(text);
}

void Messages::notify(std::string caption, double height) {
    notify({.caption = std::move(caption), .milliseconds = 1500, .height = height, .delay = .2});
}

void Messages::clear() {
    if (hub()) hub()->clear();
}

void Messages::performEffect(const Answer& answer) {
    if (hub()) hub()->performEffect(answer);
}

bool Messages::canSeeVideo() { return Main::isReleasingWithSDKs && hub() && hub()->canLaunchRewardedNow(); }
std::string Messages::advertSuffix() { return canSeeVideo() ? "Ads" : ""; }

// Keeps a copy of the reward, as the effect may run long after the caller's own is gone.
Answer::Effect Messages::grant(const RewardDesc& reward) {
    return [reward] { world().receiveReward(reward); };
}

void Messages::grantAfterVideo(const RewardDesc& reward) {
    performEffect({.effect = grant(reward), .showsVideo = true});
}

// Unlike the calls above, this needs a game screen to exist.
World& Messages::world() { return *NewGameScreen::screen->currentWorld; }
