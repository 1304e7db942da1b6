/*
 * Turns its own rotation into goods for the island it stands on. Each step the angle turned is
 * multiplied by the upgrade value, the neighbours' boost and the island's boost, and the result
 * goes into the island's stock, from which the island sends it on. Neighbours act through
 * adjacency links at the joints on both sides, and their boost depends on their own levels.
 */
#include "ingame/newcore/descendants/machines/islands/GoodsProducer4Island.h"

#include "globals/Translator.h"
#include "ingame/newcore/descendants/connectors/islands/islandMarkers.h"

static const UpgradeRule BASIC_PRODUCTION{
    .paramName = "Basic production value",
    .paramExpl = "Basic production value",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = addDoubling(2),
};

// Uses the nodes of the rule above, so both values reach their nodes at the same levels; that rule
// must therefore be defined first. An ordinary step adds .25 and a node adds 1.
static const UpgradeRule NEIGHBOURS_BOOST{
    .nodes = BASIC_PRODUCTION.nodes,
    .simpleStep = [](double value, int, int) { return value + .25; },
    .nodeStep = [](double value, int) { return value + 1; },
};

GoodsProducer4Island::GoodsProducer4Island(FloatingIsland::Kind goods, int layer, Point size, double buttonsHeight)
    : goodsTypeId(goods), paramStandardUpgrade(*this, BASIC_PRODUCTION), paramAdjBoost(*this, NEIGHBOURS_BOOST) {
    layersIds = {layer};
    intersectionFlags = 0;
    // The origin is the middle of the foot and y grows downwards: a size of 100 by 80 covers (-50,
    // -80) to (50, 0).
    eftRect = {-size.x / 2, -size.y, size.x / 2, 0};
    initLongTapController(eftRect);
    unModifiedPoint4MomentaryButtons = {0, -buttonsHeight};
    moveButtonPoint = Point{};
    isNewUpgradeSystem = true;
}

void GoodsProducer4Island::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeOneConnectionPin(0, 0, CONN_ISLENGINEPOINT, TYPE_ACCEPTOR, 30)->face(PI);
    for (double side : {46, -46}) {
        ConnectorPin* neighbour = makeOneConnectionPin(side, -20, CONN_TOPISLANDBUILDINGJOINT, TYPE_BOTH, 1);
        neighbour->setShapeParams(SHAPE_RECT, 5, 10);
        neighbour->skipsIntersectionWhenConnected = false;
    }
    // The island offers the pin type of its own kind at its top seats, so asking the same function
    // here ties the building to that kind.
    const ConnectionType ground = FloatingIsland::getProducerPinType(goodsTypeId);
    makeFootPin({}, ground);
}

/// A neighbour of another trade counts tenfold.
double GoodsProducer4Island::getAdjConnBoost() const {
    double boost = 1;
    // The joints work as donor or acceptor, so a neighbour may be at either end of a link and both
    // lists have to be searched.
    for (const std::vector<Connection*>* links : {&incomingConnections(), &outgoingConnections()})
        for (const Connection* link : *links) {
            if (link->myClass != classOf<TopIslAdjacency>()) continue;
            // Factors multiply: a neighbour of the same trade with 1.5 and one of another trade
            // with 2 give 1.5 * 20 = 30.
            if (const auto* neighbour = as<GoodsProducer4Island>(link->findOtherObject(this)))
                boost *= neighbour->getBoostCoef4Neighbour() * (neighbour->myClass == myClass ? 1 : 10);
        }
    return boost;
}

double GoodsProducer4Island::getOutputCoefFromParams() const {
    return paramStandardUpgrade.value() * getAdjConnBoost() * FloatingIsland::getBoostUnder(*this);
}

void GoodsProducer4Island::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // Without an island underneath, the turning yields no goods.
    if (FloatingIsland* island = FloatingIsland::findUnder(*this))
        island->receiveOwnGoodsProduction(phiGeneratedByThisFrame * getOutputCoefFromParams());
}

std::string GoodsProducer4Island::buildInfoTextString() const {
    return buildUpgradeLevelInfo() + '\n' + sayAmount("Output: x", getOutputCoefFromParams());
}

void GoodsProducer4Island::loop(DisplayObject* picture, double seconds, KeyFrames frames) {
    addLoop(picture, seconds, frames)->addRandomPush2PhiGathered();
}
