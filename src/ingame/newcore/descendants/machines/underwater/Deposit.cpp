/*
 * Draws a deposit as five nuggets of random place, size and turn, and fades them one after another
 * as its resources shrink, starting with the last one built.
 */
#include "ingame/newcore/descendants/machines/underwater/Deposit.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/numbers.h"

static const Registered<Deposit> deposit("Deposit");

void Deposit::insideInitVisuals() {
    using Routines::randomNumberFromToIncl;
    for (int i = 0; i < 5; ++i) {
        Image& nugget = *Routines::buildImageFromTexture(Assets::DPW_ORE_GROUND, this, randomNumberFromToIncl(-50, 50),
                                                         randomNumberFromToIncl(-20, 20));
        nugget.setScale(randomNumberFromToIncl(.5, 1), randomNumberFromToIncl(.5, 1));
        nugget.setRotation(randomNumberFromToIncl(0, 2 * PI));
    }
    showSizeChange();
}

void Deposit::showSizeChange() {
    // With half of the resources left, this is 2.5: the first two nuggets are opaque, the third is
    // half faded and the last two are invisible.
    const double left = count() * Routines::shareOf(storedResources, maxStored);
    for (int i = 0; i < count(); ++i) child(i)->setAlpha(std::clamp(left - i, 0., 1.));
}
