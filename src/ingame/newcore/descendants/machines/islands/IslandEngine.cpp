/*
 * A cog engine that is carried by island rock and whose speed is multiplied by the island's boost.
 * Its pins let it mesh with other cogs, but the foot pin alone can support it.
 */
#include "ingame/newcore/descendants/machines/islands/IslandEngine.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<IslandEngine> islandEngine("IslandEngine");

IslandEngine::IslandEngine() {
    layersIds = {4, 5};
    numRequiredBasements = 1;
}

double IslandEngine::speed() const { return CogEngine::speed() * FloatingIsland::getBoostUnder(*this); }

void IslandEngine::insideInitVisuals() {
    CogEngine::insideInitVisuals();
    blurredRotor_->setAlpha(.4);  // a rich island has ten of them, one over the other
    Routines::buildImageFromTexture(Assets::TEX_CENTRALCOGENGINE, addDistributedSprite());
}

void IslandEngine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    const double radius = radiuses[0];
    // A linked rim pin would otherwise count as the one basement required, and a neighbouring cog
    // could hold the engine in the air.
    const auto rim = [this](ConnectionType type, PinType side, double reach) {
        makeRimPin(type, side, reach, reach)->isBasementWhenConnected = false;  // only the rock can carry it
    };
    rim(CONN_COGSTOOTHCONNECTION, TYPE_BOTH, radius);
    rim(CONN_COGSTOOTHCONNECTION, TYPE_ACCEPTOR, 15);
    // One link for the foot ties the engine to a single island, the one whose rock holds it.
    makeFootPin({}, CONN_ISLANDBODY)->canHaveOnly1Connection = true;
    rim(CONN_ISLENGINEPOINT, TYPE_DONOR, radius);
}
