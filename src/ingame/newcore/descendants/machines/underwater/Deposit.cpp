#include "ingame/newcore/descendants/machines/underwater/Deposit.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/numbers.h"

static const Registered<Deposit> deposit("Deposit");

void Deposit::insideInitVisuals() {
    const auto any = Routines::randomNumberFromToIncl;
    for (int i = 0; i < 5; ++i) {
        Image& nugget = *Routines::buildImageFromTexture(Assets::DPW_ORE_GROUND, this, any(-50, 50), any(-20, 20));
        nugget.setScale(any(.5, 1), any(.5, 1));
        nugget.setRotation(any(0, 2 * PI));
    }
    showSizeChange();
}

void Deposit::showSizeChange() {
    const double left = count() * Routines::shareOf(storedResources, maxStored);
    for (int i = 0; i < count(); ++i) child(i)->setAlpha(std::clamp(left - i, 0., 1.));
}
