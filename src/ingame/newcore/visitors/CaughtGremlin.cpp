/*
 * Drops the gremlin in on a rope, then lets him swing ever more gently and blink, with the
 * reward's icon beside the text. The constructor builds the pictures and starts the timer that
 * calls move; standBy fits his size and resting height to the place of the text. The whole motion
 * is worked out from the time since start_, so late frames don't slow it down.
 */
#include "ingame/newcore/visitors/CaughtGremlin.h"

#include "ingame/newcore/visitors/Gremlin.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
constexpr double LARGEST = 2.5;                           // times his size in the world
constexpr double BELOW_KNOT = 95, FEET_BELOW_KNOT = 185;  // his middle; in his own size
constexpr double FALL = .35, SWING = 1.5, CALMING = 1.1;  // seconds
constexpr double BLINK = .13, BETWEEN_BLINKS = 1.9;
constexpr double ABOVE_TEXT = 40, BESIDE_TEXT = 54;
}  // namespace

CaughtGremlin::CaughtGremlin(int worldId, int rewardIcon) : start_(Clock::milliseconds()) {
    add(rope_);
    Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_SNAREROPE"), rope_, 0, 45, BOTTOM_CENTER);
    Gremlin::buildPicture(worldId, rope_)->setY(BELOW_KNOT);
    lids_ = Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_GREMLINLIDS"), rope_, 0, BELOW_KNOT);
    Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_SNARE"), rope_, 0, BELOW_KNOT);
    reward_ = Routines::buildMCFromTextures(Assets::NEX_ICONBONINFORMER, this);
    reward_->setFrame(rewardIcon);
    frameTimer_.start();
}

CaughtGremlin::~CaughtGremlin() = default;

void CaughtGremlin::standBy(const Rect& text) {
    // With the text's top at 410, (410 - 40) / 185 gives a scale of 2 and a restingY_ of 0; at 600
    // the cap of 2.5 applies and restingY_ is 97.5.
    rope_->setScale(std::min(LARGEST, (text.top - ABOVE_TEXT) / FEET_BELOW_KNOT));
    restingY_ = text.top - ABOVE_TEXT - FEET_BELOW_KNOT * rope_->scaleY();
    reward_->moveTo(text.left - BESIDE_TEXT, text.center().y);
    move();
}

void CaughtGremlin::move() {
    const double age = double(Clock::milliseconds() - start_) / 1000;
    const double toFall = 1 - std::min(age / FALL, 1.), swinging = std::max(0., age - FALL);
    // toFall is squared, so he comes in fast and slows down: halfway through the time a quarter of
    // the way is left.
    const double length = std::lerp(restingY_, -FEET_BELOW_KNOT * rope_->scaleY(), toFall * toFall);
    rope_->setRotation((.02 + .13 * std::exp(-swinging / CALMING)) * std::sin(2 * PI * swinging / SWING));
    // The place is turned by the same angle as the rope, so he swings about the sprite's origin.
    rope_->moveTo(Routines::rotatePointByAngle({0, length}, rope_->rotation()));
    lids_->setVisible(std::fmod(age, BETWEEN_BLINKS) > BETWEEN_BLINKS - BLINK);
}
