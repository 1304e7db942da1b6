/*
 * Shows a caption over a cloud and carries both from one point to another. The constructor lays
 * down the two animations once; `setProperties` then fits text, speed and timer to each use, and
 * `makeStep` advances both animations until the timer runs out. The tween that moves the marker
 * gets the same number of steps as the timer.
 */
#include "ingame/newcore/visuals/effects/InstantTimesMarker.h"

#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "managers/Assets.h"
#include "service/MyPool.h"
#include "service/display.h"
#include "service/plane.h"

void InstantTimesMarker::announce(const World& world, const std::string& text, Point from, Point to, int leastSteps) {
    MyPool::show<InstantTimesMarker>(text, from, to, world.visualization->getTopLayer(), leastSteps);
}

void InstantTimesMarker::showBonus(const World& world, double bonusCoef, Point from, Point to) {
    // A coefficient of 1.5 makes 2.5, which is rounded and reads "x3".
    announce(world, 'x' + std::to_string(toWhole(std::round(bonusCoef + 1))), from, to);
}

InstantTimesMarker::InstantTimesMarker() {
    touchable = false;
    const Ref<Image> cloud = Routines::buildImageFromTexture(Assets::ART_STEAMCLOUD, this);
    cloud->setScale(0);
    cloud->setAlpha(0);
    cloudMoves_->registerDob(cloud, 1);
    cloudMoves_->addAnimNode(.1, {});
    cloudMoves_->addAnimNode(.8, {.scaleX = 1.2, .scaleY = 1.2});
    cloudMoves_->addAnimNode(.95, {.scaleX = 1.5, .scaleY = 1.5, .alpha = 0});

    caption_ = add(make<ShadowedTextFieldOld>(70, "x10", 60, 0xFFC65C, Colors::INK));  // readable on the cloud too
    caption_->setScale(0);
    captionMoves_->registerDob(caption_, 1);
    for (double moment : {.1, .5}) captionMoves_->addAnimNode(moment, {.y = -70});
    captionMoves_->addAnimNode(.9, {});
}

InstantTimesMarker::~InstantTimesMarker() = default;

void InstantTimesMarker::setProperties(const std::string& text, Point from, Point to, Sprite* container,
                                       int leastSteps) {
    // Three characters need 69 and get the minimum of 70; ten get 230.
    caption_->setTextDims(std::max(70., 23. * double(text.size())));  // an amount is longer than a factor
    caption_->showText(text);
    // A way of 500 takes 60 steps. One of 100 would take 12, so the default minimum of 20 applies.
    const int steps = std::max(leastSteps, int(30 * Routines::getDistBetweenPoints(from, to) / 250));
    // The steps add up to .96 however many there are, just past the last nodes at .9 and .95.
    step_ = .96 / steps;
    // The number of ticks differs from use to use, so the timer is built anew.
    steps_.emplace(16, steps, [this] { makeStep(); });
    steps_->start();
    captionMoves_->startAnimation(1);
    cloudMoves_->startAnimation(1);
    if (parent() != container) container->add(this);
    moveTo(from);
    drift_.tweenItem2State(this, steps, {.x = to.x, .y = to.y});
}

void InstantTimesMarker::makeStep() {
    captionMoves_->doAnimStep(step_);
    cloudMoves_->doAnimStep(step_);
    if (!steps_->isRunning()) back2Pool();
}
