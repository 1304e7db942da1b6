/*
 * Moves goods from one island to another. Amounts handed in through receiveGoods2Transfer pile up
 * until the next calcStateInMoment, which multiplies them by the upgrade coefficient and gives
 * them to the island at the far end. That end is kept as bridgeEnd_, an offset that changes when
 * its pin is placed; canReachWithPin2OuterPin decides by hex cells which pins it may take, and the
 * approval button then ends the setup. The kind of goods comes from the incoming link, and two
 * fading sums turn the deliveries into a flow that sets how dense the traffic looks.
 */
#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/visuals/islands/transport.h"
#include "service/plane.h"

// The value is a fraction that getOutputCoefFromParams adds to 1. Three simple steps from 0 give
// .3 and so a coefficient of 1.3; a node step is worth five simple ones.
static const UpgradeRule TRANSPORTED_GOODS{
    .paramName = "Transported goods increased by",
    .unitsName = "%",
    .paramExpl = "Increase in transported goods",
    .startValue = 0,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = [](double value, int, int) { return value + .1; },
    .nodeStep = [](double value, int) { return value + .5; },
};

GoodsTransferrerBetweenIslands::GoodsTransferrerBetweenIslands(const Traits& traits)
    : bridgeEnd_(traits.farEnd), traits_(traits), paramStandardUpgrade(*this, TRANSPORTED_GOODS, 100) {
    intersectionFlags = 0;
    // A new way starts undefined. loadProperties overwrites this for a saved one, and
    // approveBridgeConnection clears it in play.
    hasSomething2DefineBeforeItCanWork = isNewUpgradeSystem = true;
}

GoodsTransferrerBetweenIslands::~GoodsTransferrerBetweenIslands() = default;

// The order here must match loadProperties. The setup flag is stored inverted, so a true in the
// record means that the way is approved.
void GoodsTransferrerBetweenIslands::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(goods2Transfer_);
    to.write(goodsTypeId_);
    to.write(cumulativeGoodsTransferred);
    to.write(!hasSomething2DefineBeforeItCanWork);
    to.write(bridgeEnd_);
}

// The saved kind must still be skipped, or the total, the flag and the far end would each be read
// from the wrong place.
void GoodsTransferrerBetweenIslands::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    goods2Transfer_ = from.amount();
    from.skip(1);  // the kind of goods, which its island tells it
    cumulativeGoodsTransferred = from.number();
    hasSomething2DefineBeforeItCanWork = !from.flag();
    bridgeEnd_ = from.point();
}

// The kind is set in the field and in the traffic together, so what is shown matches what is
// delivered. A link from something other than an island leaves both as they were. The traffic must
// exist before the first link is registered.
void GoodsTransferrerBetweenIslands::registerIncomingConnection(Connection* link, bool isFirstTime) {
    Machine::registerIncomingConnection(link, isFirstTime);
    if (const FloatingIsland* island = as<FloatingIsland>(link->obFrom))
        traffic_->setGoodsType(goodsTypeId_ = island->environmentType);
}

// Looks at the first outgoing link alone. Null means that there is no link yet, or that it leads
// to something that is not an island.
FloatingIsland* GoodsTransferrerBetweenIslands::findIslandTo() const {
    return outgoingConnections().empty() ? nullptr : as<FloatingIsland>(outgoingConnections()[0]->obTo);
}

std::string GoodsTransferrerBetweenIslands::buildInfoTextString() const {
    return buildUpgradeLevelInfo() + '\n' + sayAmount("Output: x", getOutputCoefFromParams());
}

// ---- the far end ---------------------------------------------------------------------------------------------------

void GoodsTransferrerBetweenIslands::makeFarPin(ConnectionType type) {
    makeOneConnectionPin(bridgeEnd_.x, bridgeEnd_.y, type, TYPE_DONOR, 1)->isDistantConnection = true;
}

/// The cells that can be reached from each point of an island's rim, as steps from the island's cell.
static const std::array<std::vector<HexCell>, FloatingIsland::NUM_RIM_POINTS> islCoords4Slots{{
    {{-2, -1}, {-1, -1}, {-1, -2}, {0, -1}, {1, -1}},
    {{-1, -1}, {-1, -2}, {0, -1}, {1, -1}},
    {{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {2, 1}, {1, 1}},
    {{1, 0}, {2, 1}, {1, 1}},
    {{1, 0}, {2, 1}, {1, 1}},
    {{1, 0}, {2, 1}, {1, 1}, {1, 2}},
    {{-1, 1}, {0, 1}, {1, 2}, {1, 1}, {2, 1}},
    {{-1, 0}, {-1, 1}, {0, 1}, {1, 2}},
    {{-1, 0}, {-1, 1}, {0, 1}},
    {{-1, 0}, {-1, 1}, {0, 1}},
    {{0, 1}, {-1, 1}, {-1, 0}, {-2, -1}, {-1, -1}, {0, -1}, {-1, -2}},
    {{-2, -1}, {-1, -1}, {-1, -2}, {0, -1}},
}};

// Tells whether the rim point under the pin looks towards the other island. From cell (3, 3) to
// cell (4, 3) the steps are (1, 0), which the table lists for points 2 to 5. A negative point
// turns into a huge size_t, so the bounds check rejects it before the table is read.
static bool facesCellOf(const ConnectorPin& pin, const FloatingIsland& own, const FloatingIsland& other) {
    const size_t point = size_t(FloatingIsland::getRimPointOf(pin));
    const HexCell steps{other.cell.x - own.cell.x, other.cell.y - own.cell.y};
    return point < islCoords4Slots.size() && std::ranges::count(islCoords4Slots[point], steps);
}

// Both ends are checked, each from its own island, so the steps change sign for the second. With
// (1, 0) at the base, the end needs (-1, 0), which points 7 to 10 offer.
bool GoodsTransferrerBetweenIslands::canSpan(const ConnectorPin& base, const ConnectorPin& end) const {
    const FloatingIsland *from = as<FloatingIsland>(base.host), *to = as<FloatingIsland>(end.host);
    return from && to && facesCellOf(base, *from, *to) && facesCellOf(end, *to, *from);
}

// The near end is fixed already, so its pin is taken from the link with the island underneath.
// Without an island there, no outer pin can be reached.
bool GoodsTransferrerBetweenIslands::canReachWithPin2OuterPin(const ConnectorPin*, const std::vector<ConnectorPin*>&,
                                                              const ConnectorPin* outer) const {
    const FloatingIsland* from = FloatingIsland::findUnder(*this);
    const ConnectorPin* base = from ? findConnectionWithMachine(from)->obFromPin() : nullptr;
    return base && canSpan(*base, *outer);
}

// The base call has to come first: it moves the pin, and the far end is then read back from the
// pin's new relative place.
void GoodsTransferrerBetweenIslands::modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) {
    Machine::modifyGeometry2PlacePin2WorldCoords(pin, place);
    bridgeEnd_ = pin->rel();
    redraw();
}

void GoodsTransferrerBetweenIslands::redraw() {
    layWay();
    initBorderRect();
}

// The far end may lie well away from the body, so a circle of 50 units round its pin reacts as
// well.
bool GoodsTransferrerBetweenIslands::isPointInLongTapReactingRect(Point at) const {
    return Machine::isPointInLongTapReactingRect(at) ||
           Routines::isDistBetweenPointsSmallerThan(at, getPin(FAR_PIN)->outer(), 50);
}

void GoodsTransferrerBetweenIslands::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (!hasSomething2DefineBeforeItCanWork || game().isModifyingObjects()) return;
    // bridgeEnd_ is stored unturned, so it is rotated here to put the buttons where the end is
    // seen.
    const Point end = Routines::rotatePointByAngle(bridgeEnd_, rotAngle);
    createVisButton({48, "buildBridge", end, "Select the island to connect", true, FAR_PIN});
    // Approval is offered once the far end is linked to an island, so there is a receiver when
    // setup ends. It shares its place with the drag button, and the double click keeps a drag or a
    // stray tap from approving.
    if (findIslandTo())
        createVisButton({66, "approveBridgeAim", end, traits_.approvalHint, false, 2})->requiresDoubleClick = true;
}

// The flag changes before the redraw, so layWay already finds the way approved.
void GoodsTransferrerBetweenIslands::approveBridgeConnection() {
    hasSomething2DefineBeforeItCanWork = false;
    redraw();
}

namespace {
// The cast relies on this action being attached to ways between islands, as
// createOnscreenButtons4PossibleActions does.
class BridgeApproveActor : public SetupApproveActor {
    void approve(Machine& way) override { static_cast<GoodsTransferrerBetweenIslands&>(way).approveBridgeConnection(); }
};
// The name must equal the one given to the approval button, since it ties the two together.
const RegisteredActor<BridgeApproveActor> approvesBridge("approveBridgeAim");
}  // namespace

// ---- at work -------------------------------------------------------------------------------------------------------

void GoodsTransferrerBetweenIslands::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    FloatingIsland* island = findIslandTo();
    if (!island) return;
    // Taking the amount and zeroing it in one step keeps goods from being delivered twice. With no
    // island at the far end the method has already returned, so they stay in the pile for later.
    const double amount = std::exchange(goods2Transfer_, 0) * getOutputCoefFromParams();
    island->receiveBonusGoods(amount, goodsTypeId_);
    cumulativeGoodsTransferred += amount;
    // Both sums fade at the same rate, so their quotient is a recent average of goods per unit of
    // time. With .5 goods every .1 they approach 50 and 10, a flow of 5.
    time2CalcSpeed_ = .99 * time2CalcSpeed_ + timePassedSinceLastCheck;
    goods2CalcSpeed_ = .99 * goods2CalcSpeed_ + amount;
}

void GoodsTransferrerBetweenIslands::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Before the first delivery the time is 0, and the guard avoids dividing by it.
    const double flow = time2CalcSpeed_ > 1e-5 ? goods2CalcSpeed_ / time2CalcSpeed_ : 0;
    // The logarithm keeps rich flows from flooding the way: a flow of 9 gives about 2.3 and one of
    // 99 about 4.6, so eleven times the goods look twice as busy.
    traffic_->setLoadsPerRun(traits_.briskness * std::log1p(flow));
    traffic_->doStep(timePassedSinceLastCheck);
}
