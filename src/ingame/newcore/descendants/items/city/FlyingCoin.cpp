/*
 * Flies a coin along a list of points and pays it in at the last one, unless a tap cashes it
 * earlier. Each state step adds to the distance flown, uses up the legs it covers and moves the
 * coin towards the place reached. Either ending sets mustGo2Pool. Target, distance and speed are
 * saved with the points, so that a loaded coin goes on in mid-leg.
 */
#include "ingame/newcore/descendants/items/city/FlyingCoin.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/effects/SteamPuffEffect.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "service/MyPool.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<FlyingCoin> flyingCoin("FlyingCoin");

void FlyingCoin::initProperties(Arguments& from) {
    Money::initProperties(from);
    // The arguments hold a count and then x and y for each point. The count is limited to half of
    // the arguments left, as each point takes two.
    flyTrajectory_.resize(size_t(std::clamp(from.whole(), 0, int(from.left()) / 2)));
    for (Point& point : flyTrajectory_) {
        point.x = from.number();
        point.y = from.number();
    }
    // Point 0 is where the first leg starts, so the first target is point 1.
    currentFlyTarget_ = 1;
    flownDistOnCurrentSegment_ = 0;
}

void FlyingCoin::saveProperties(SaveWriter& to) const {
    Money::saveProperties(to);
    // loadProperties reads these in the same order, so a change here needs the same change there.
    to.write(currentFlyTarget_);
    to.write(double(flyTrajectory_.size()));
    for (Point point : flyTrajectory_) to.write(point);
    to.write(flownDistOnCurrentSegment_);
    to.write(omega_);
}

void FlyingCoin::loadProperties(SaveReader& from) {
    Money::loadProperties(from);
    // The flight reads the point before the target, so a target below 1 would index outside the
    // list.
    currentFlyTarget_ = std::max(1, from.whole());
    flyTrajectory_.resize(size_t(from.count(2)));
    for (Point& point : flyTrajectory_) point = from.point();
    flownDistOnCurrentSegment_ = from.number();
    omega_ = from.number();
}

void FlyingCoin::initVisuals() {
    Money::initVisuals();
    Routines::buildImageFromTexture(Assets::ART_COIN_PROP_AXIS, this, 0, -25, BOTTOM_CENTER);
    screw_ = make<ImageModifier>();
    screw_->registerDob(Routines::buildImageFromTexture(Assets::ART_COIN_PROP_SCREW, this, 0, -34).get(), 1);
    // Mirroring the screw halfway through the cycle makes it look as if it spins.
    screw_->addAnimNode(.5, {.x = 0, .y = -34, .scaleX = -1});
    screw_->startAnimation(ImageModifier::FOREVER);
    face_.build(this);
}

void FlyingCoin::distribute2Layers(const std::vector<Sprite*>& layers) {
    Money::distribute2Layers(layers);
    layers[0]->add(this);
}

void FlyingCoin::calcStateInMoment(double ingameMoment) {
    BasicGameObject::calcStateInMoment(ingameMoment);
    const int numPoints = int(flyTrajectory_.size());
    // With four points and the usual 200, the legs are flown at 800, 600 and 400. The speed is
    // taken before the loop, so a step that passes a corner keeps that of the leg on which it
    // began.
    flownDistOnCurrentSegment_ += timePassedSinceLastCheck * omega_ * (1 + numPoints - currentFlyTarget_);
    for (; currentFlyTarget_ < numPoints; ++currentFlyTarget_) {
        const Point from = flyTrajectory_[size_t(currentFlyTarget_ - 1)],
                    to = flyTrajectory_[size_t(currentFlyTarget_)];
        const double length = Routines::getDistBetweenPoints(from, to);
        // A leg of no length fails this test and is passed over, which also avoids dividing by
        // zero.
        if (flownDistOnCurrentSegment_ < length) {
            const Point aim = Routines::pointBetween(from, to, flownDistOnCurrentSegment_ / length);
            // The coin goes only a tenth of the way to its aim at each step, so it trails behind
            // and rounds the corners.
            changePos(position() * .9 + aim * .1);
            screw_->doAnimStep(timePassedSinceLastCheck);
            return redrawIfOrdered();
        }
        // The surplus carries over: 130 flown on a leg of 100 leaves 30 for the next.
        flownDistOnCurrentSegment_ -= length;
    }
    // Reached when no leg is left, which is at once for a list of fewer than two points.
    world().receiveResource("money", transportedValue());
    mustGo2Pool = true;
    MyPool::show<SteamPuffEffect>(position(), world().visualization->getTopLayer());
}

void FlyingCoin::react2Tap() {
    cashIn(world().getTapCoef(), Earning::FLYING_COINS_CASHED_BY_TAPS, position() - Point{0, 30});
    if (SoundPlayer::player) SoundPlayer::player->playNewSound("coinBoosted");
}
