/*
 * Lays a charge over a coil and rolls anew, at each call while charged, whether it shows, which
 * way it faces and how tall it is.
 */
#include "ingame/newcore/visuals/electric/InductivityVis.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

InductivityVis::InductivityVis() {
    Routines::buildImageFromTexture(Assets::NEW_MAGNGLASS_INDUCTIVITY, this);
    charge_ = Routines::buildImageFromTexture(Assets::NEW_EL_CHARGE, this);
    charge_->setVisible(false);
}

void InductivityVis::showCharged(bool isCharged) {
    charge_->setVisible(isCharged && Chance::next() < .3);
    if (charge_->visible()) charge_->setScale(Chance::next() < .5 ? -.5 : .5, .6 + .3 * Chance::next());
}
