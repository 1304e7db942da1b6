/*
 * Advances the smoke by one step per timer tick, and returns to the pool after the last.
 */
#include "ingame/newcore/visuals/effects/SmokeParticle.h"

void SmokeParticle::setProperties(Point at, Sprite* container) {
    container->add(this);
    moveTo(at);
    smoke_->restart();
    steps_.restart();
}

void SmokeParticle::makeStep() {
    smoke_->doAnimStep(1);
    if (!steps_.isRunning()) back2Pool();
}
