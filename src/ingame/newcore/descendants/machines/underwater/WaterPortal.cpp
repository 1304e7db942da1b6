/*
 * Adapts the shared whirl portal to the sea, where taps and gas bubbles both drive it. A bubble
 * that enters is turned into phase by receiveEnteringItem, in an amount that depends on its gas,
 * and then consumed. The gesture stored in gulp_ is made in insideInitVisuals, so no bubble may
 * arrive before that.
 */
#include "ingame/newcore/descendants/machines/underwater/WaterPortal.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<WaterPortal> waterPortal("WaterPortal");

WaterPortal::WaterPortal() : WhirlPortal(500) {
    layersIds = {4};
    setFootprint(Rect::at(-240, -240, 480, 480), 2048);
    canReceiveItemsFromDrop = true;
    enterZoneRect = Rect::at(-178, 145, 356, 15);
    insideHeight = 245;  // a tube may end there
}

WaterPortal::~WaterPortal() = default;

void WaterPortal::loadProperties(SaveReader& from) {
    WhirlPortal::loadProperties(from);
    // These two follow the base class's data, and their order must match the order in which they
    // were written.
    distance_ = from.number();
    narrProduced = from.number();
}

void WaterPortal::createConnectionPointsAndPins() {
    WhirlPortal::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION7EXTENDED);
}

bool WaterPortal::reaction2MouseDown() {
    turnByTap(world().getTapCoef());
    return false;
}

bool WaterPortal::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    return item->myClass == classOf<OxygenBubble>();
}

void WaterPortal::receiveEnteringItem(ItemTransported* item, bool) {
    // Items can also get here without being dropped, so the class is checked again before objType
    // is read as a gas.
    if (!canTakeMovedObjectFromDrop(item)) return;
    const int gas = item->objType;
    // Helium is worth 100 full phases, neon 10 and other gases one. The gas was read beforehand,
    // so the item is not needed once it is consumed.
    receivePhase(neededPhi2ChangeState * (gas == OxygenBubble::HELIUM ? 100 : gas == OxygenBubble::NEON ? 10 : 1));
    consumeItem(item);
    gulp_->startUnlessRunning();
}

void WaterPortal::insideInitVisuals() {
    using Routines::buildImageFromTexture;
    constexpr double MIDDLE = -30;
    SeaLooks::addHalo(*this, {0, MIDDLE}, {600, 600}, 0x90FFF0);
    Sways& sways = Sways::of(*this);
    for (double side : {-1, 1}) {
        const Ref<Image> buoy =
            buildImageFromTexture(Assets::DPW_PORTALFLOAT, this, side * 160, MIDDLE - 10, BOTTOM_CENTER);
        // The side is -1 or 1, so the buoys lean in opposite directions. It also makes their
        // periods 7 and 9, which keeps them from swaying in step.
        buoy->setRotation(side * .14);
        sways.swing(buoy, Property::Rotation, -.06, .06, 8 + side);
    }
    const Ref<Image> funnel = buildImageFromTexture(Assets::DPW_PORTALRECEIVER, this, 0, 90, TOP_CENTER);
    gulp_ = addGesture(funnel, .4, {{.4, {.scaleX = 1.1, .scaleY = .8}}, {.8, {.scaleX = .9, .scaleY = 1.1}}});
    addWhirl(MIDDLE, 1.16);
    buildImageFromTexture(Assets::DPW_PORTALBODY, this, 0, MIDDLE);
    addFittings({98, MIDDLE - 98}, MIDDLE, MIDDLE + 137);
}
