/*
 * Fits the shared whirl portal out for the mill, with its own footprint, floor pin, extra saved
 * cells and torches. The whirl and the fittings come from the base class and are only placed here.
 */
#include "ingame/newcore/descendants/machines/assembly/Portal.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/visuals/assembly/TorchVis.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<Portal> millPortal("Portal");

Portal::Portal() : WhirlPortal(300) { setFootprint(Rect::at(-130, -240, 260, 240), 1024); }

void Portal::loadProperties(SaveReader& from) {
    WhirlPortal::loadProperties(from);
    // Both cells come off the same reader in turn, so their order must stay as it is.
    distance_ = from.numberSince("0.4.4");
    narrProduced = from.numberSince("0.4.4");
}

void Portal::createConnectionPointsAndPins() {
    WhirlPortal::createConnectionPointsAndPins();
    makeFloorPin(*this);
}

bool Portal::reaction2MouseDown() {
    turnByTap(1);
    return false;
}

void Portal::insideInitVisuals() {
    constexpr double MIDDLE = -128;
    addWhirl(MIDDLE, .86);
    Routines::buildImageFromTexture(Assets::NEW_PORTALBASE, this, 0, 14, BOTTOM_CENTER);
    // The two torches stand mirrored, at -116 and 116.
    for (double side : {-1, 1}) add(make<TorchVis>())->moveTo(side * 116, -76);
    addFittings({76, MIDDLE - 76}, MIDDLE, -14);
}
