/*
 * Raises the value of items that enter it and throws them on to point4Jumping. The upgraded
 * coefficient sets the raise, and receiveEnteringItem does the whole job in one call, from the new
 * value to the bounce and the sound. The target is set from outside and saved with the machine.
 */
#include "ingame/newcore/descendants/machines/workshop/CoinsBatoot.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/Earning.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<CoinsBatoot> coinsBatoot("CoinsBatoot");

static const UpgradeRule BOUNCE_INCREASE{
    .paramName = "Increasing coefficient",
    .paramExpl = "Coin increase when jumping x",
    .startValue = 1,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .simpleStep = [](double times, int nodes, int) { return times + .5 * (nodes + 1); },
    .nodeStep = [](double times, int nodes) { return times + 2 * (nodes + 1); },
};

CoinsBatoot::CoinsBatoot() : paramCoinIncreaseCoef(*this, BOUNCE_INCREASE) {
    numRequiredBasements = 0;
    omitStateChangeFunction = isNewUpgradeSystem = canReceiveItemsFromDrop = true;
    // The catching zone is a strip 6 high at the top edge of the tap area; items leave 6 above the
    // point where they come in.
    enterZoneRect = Rect::at(-50, -80, 100, 6);
    inPoint = {0, -80};
    outPoint = {0, -86};
    unModifiedPoint4MomentaryButtons = {100, 0};
    initLongTapController(Rect::at(-50, -80, 100, 80));
}

CoinsBatoot::~CoinsBatoot() = default;

void CoinsBatoot::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(point4Jumping);
}

void CoinsBatoot::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    point4Jumping = from.point();
}

void CoinsBatoot::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({0, -2}, 15);
}

void CoinsBatoot::receiveEnteringItem(ItemTransported* item, bool) {
    // Just the increase is counted as earnings, not the item's former value. A coin of 10 with a
    // coefficient of 1.5 becomes 15 and counts 5; at the starting coefficient of 1 it gains
    // nothing.
    const double gain = item->transportedValue() * (paramCoinIncreaseCoef.value() - 1);
    item->setTransportedValue(item->transportedValue() + gain);
    countOutput(gain, Earning::TRAMPOLINE);

    // The item finishes with its current mover before it is placed here and sent into its fall.
    item->completeActionsAtCurrentMoverObject();
    item->changePos(getMovedItemCoords(1));
    item->startParabolicFall(point4Jumping, 400, .5);
    bounce_->startAnimation(1);
    initiateSound("jump", .1, 0, .5);
}

void CoinsBatoot::insideInitVisuals() {
    Texture* picture = Assets::allTextures.texture("TEX_JUMPER");
    bounce_ = addGesture(Routines::buildImageFromTexture(picture, this, 0, 0, BOTTOM_CENTER), .4,
                         {{.25, {.scaleX = 1.1, .scaleY = .8}}, {.5, {.scaleX = .9, .scaleY = 1.15}}});
}
