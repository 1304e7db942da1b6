/*
 * Stretches a lightning picture between two points and flickers it at random for eight ticks of a
 * timer. The object then returns itself to its pool.
 */
#include "ingame/newcore/visuals/electric/LightningTrack.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

LightningTrack::LightningTrack() : blinking_(1000. / 60, 8, [this] { blink(); }) {
    lightning_ = Routines::buildImageFromTexture(Assets::NEW_EL_CHARGE, this, 0, 0, TOP_CENTER);
    lightning_->setRotation(PI);
    setVisible(false);
}

void LightningTrack::setProperties(Point from, Point to, Sprite* container) {
    from = Routines::toWholeUnits(from), to = Routines::toWholeUnits(to);
    const double length = Routines::getDistBetweenPoints(from, to);
    setRotation(length > 0 ? Routines::getAngleFromTo(from, to) : 0);
    // The offset becomes a share of the way: 100 of 400 begins a quarter along. Equal points would
    // divide by zero here.
    if (length > 0) moveTo(Routines::pointBetween(from, to, offsetDist / length));
    lightning_->setHeight(length);
    lightning_->setVisible(true);
    if (parent() != container) container->add(this);
    isInPool = false;
    setVisible(true);
    blinking_.restart();
}

void LightningTrack::blink() {
    lightning_->setVisible(Chance::next() < .2);
    // The stopped timer marks the last tick.
    if (!blinking_.isRunning()) back2Pool();
}
