/*
 * Keeps a translucent picture button at the left edge and, while a reward is due, shakes it and
 * fades a hint in and out at set intervals. Whether one is due follows from the real time since
 * lastRewardShareTime_, which is saved with the sprite, so the wait goes on while the game is
 * closed. A tap passes on whether a reward was due and, if so, starts the wait anew.
 */
#include "ingame/newcore/visitors/BonInsta.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/rewards.h"
#include "managers/Assets.h"
#include "service/display.h"

// In seconds: eight hours.
static constexpr double BETWEEN_REWARDS = 28'800;

// As good as switched off: it first comes when its world is more than nine years old.
BonInsta::BonInsta(World& world)
    : BonSensitiveSprite(world, {300e6, 28'800e6}),
      picture_(Routines::buildImageFromTexture(Assets::TEX_BONUSINSTABUTTON, this)) {
    picture_->setAlpha(.7);
}

BonInsta::~BonInsta() = default;

void BonInsta::showUp() {
    if (!hint_) hint_ = add(make<ButtonHintTab>());
    hint_->showHint(say("Share Picture"), say("and get reward!"));
    hint_->setX(200);
}

void BonInsta::makeAnimMove(double age) {
    // From 0 to 1 in the first seconds of each period but the first
    const auto share = [&](double period, double seconds) {
        // With a period of 5 and .83 seconds, an age of 5.4 gives a since of .4 and a share of
        // about .48; after 5.83 the share is 0 until 10.
        const double since = std::fmod(age, period);
        return isRewarded() && age >= period && since < seconds ? since / seconds : 0;
    };
    // swing goes through three full waves and ends at rest; fade climbs to 1 at a share of .5 and
    // falls back to 0.
    const double swing = std::sin(3 * 2 * PI * share(5, .83)), fade = 1 - std::abs(1 - 2 * share(50, 2.8));
    moveTo(35, screenSize().y / 2);
    picture_->setRotation(.4 * swing);
    picture_->setScale(1 + .1 * swing);
    hint_->setAlpha(fade);
    hint_->setVisible(fade > 0);
}

bool BonInsta::isRewarded() const { return world_.getRealTime() - lastRewardShareTime_ > BETWEEN_REWARDS; }

void BonInsta::giveBonus() {
    // Asked before the time is renewed, as isRewarded would be false right after.
    const bool hasReward = isRewarded();
    if (hasReward) lastRewardShareTime_ = world_.getRealTime();
    Messages::sharePhotoAndGetReward(hasReward);
}

void BonInsta::save2Ar(SaveWriter& to) const {
    BonSensitiveSprite::save2Ar(to);
    to.write(lastRewardShareTime_);
}

void BonInsta::loadFromAr(SaveReader& from) {
    BonSensitiveSprite::loadFromAr(from);
    lastRewardShareTime_ = from.number();
}
