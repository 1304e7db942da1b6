/*
 * Turns a charge into a probability, then draws against it at each refresh, with a random flip and
 * height for variety.
 */
#include "ingame/newcore/visuals/electric/ChargeLightning.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/chance.h"
#include "service/display.h"

ChargeLightning::ChargeLightning() : spark_(Routines::buildImageFromTexture(Assets::NEW_EL_CHARGE, this)) {
    spark_->setVisible(false);
}

// A charge of 1 gives .01 and one of 21 gives .51.
void ChargeLightning::setNewCharge(double charge) { showProb_ = charge < 1 ? 0 : 1.01 - 1 / (.05 * charge + .95); }

void ChargeLightning::showCharge() {
    spark_->setVisible(showProb_ > 0 && Chance::next() < showProb_);
    if (spark_->visible()) spark_->setScale(Routines::randomSign(), .8 + .4 * Chance::next());
}
