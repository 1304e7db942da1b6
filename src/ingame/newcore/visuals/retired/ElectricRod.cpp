/*
 * Stands a rod on its origin and rolls anew, at each call while charged, whether a charge shows on
 * it, which way it faces and how tall it is.
 */
#include "ingame/newcore/visuals/retired/ElectricRod.h"

#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

ElectricRod::ElectricRod() {
    Routines::buildImageFromTexture(Assets::NEW_EL_ROD, this, 0, 0, BOTTOM_CENTER);
    charge_ = Routines::buildImageFromTexture(Assets::NEW_EL_CHARGE, this, 0, -50);
    charge_->setVisible(false);
}

void ElectricRod::showCharged(bool isCharged) {
    charge_->setVisible(isCharged && Chance::next() < .3);
    if (charge_->visible()) charge_->setScale(Routines::randomSign(), .8 + .4 * Chance::next());
}
