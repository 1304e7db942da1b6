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
    const Ref<Sprite> cover = make<Sprite>();
    Routines::buildImageFromTexture(Assets::TEX_CENTRALCOGENGINE, cover);
    cover->moveTo(position());
    distributedSprites = {cover};
}

void IslandEngine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    const double radius = radiuses[0];
    const auto rim = [this](ConnectionType type, PinType side, double reach) {
        ConnectorPin* pin = makeOneConnectionPin(0, 0, type, side, reach);
        pin->setShapeParams(SHAPE_CIRCUMFERENCE, reach);
        pin->canCreateMultipleConnectionsAtMovement = true;
    };
    rim(CONN_COGSTOOTHCONNECTION, TYPE_BOTH, radius);
    rim(CONN_COGSTOOTHCONNECTION, TYPE_ACCEPTOR, 15);
    ConnectorPin* island = makeOneConnectionPin(0, 0, CONN_ISLANDBODY, TYPE_ACCEPTOR, 1);
    island->isBasementWhenConnected = island->canHaveOnly1Connection = true;
    rim(CONN_ISLENGINEPOINT, TYPE_DONOR, radius);
}
