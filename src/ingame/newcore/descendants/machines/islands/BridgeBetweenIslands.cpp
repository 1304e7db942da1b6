/*
 * Draws a bridge that carries goods on rails between two islands, and limits where it may go.
 * canSpan refuses steep ways, and layWay lays everything out from bridgeEnd_, in the machine's own
 * coordinates. While the connection is still to be defined, only the rails reach for the end; the
 * far gate, the traffic's path and the girder come once it is settled. insideInitVisuals has to
 * build the sprites before it calls layWay.
 */
#include "ingame/newcore/descendants/machines/islands/BridgeBetweenIslands.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/islands/transport.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<BridgeBetweenIslands> bridgeBetweenIslands("BridgeBetweenIslands");

BridgeBetweenIslands::BridgeBetweenIslands()
    : GoodsTransferrerBetweenIslands({{130, 0}, "Approve the bridge connection", .25}) {
    layersIds = {4};
    initLongTapController(Rect::at(-30, -60, 60, 70));
    unModifiedPoint4MomentaryButtons = {30, 15};
}

BridgeBetweenIslands::~BridgeBetweenIslands() = default;

void BridgeBetweenIslands::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_ENERGYFROMISLAND);
    makeFarPin(CONN_BRIDGEBUILDER);
}

bool BridgeBetweenIslands::canSpan(const ConnectorPin& base, const ConnectorPin& end) const {
    const Point way = end.outer() - base.outer();
    // With 100 across, the rise must stay under 60. A way straight up has no width and so fails at
    // any height.
    return std::abs(way.y) < .6 * std::abs(way.x) && GoodsTransferrerBetweenIslands::canSpan(base, end);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void BridgeBetweenIslands::insideInitVisuals() {
    span_ = add(make<Sprite>());
    girder_ = span_->add(make<Sprite>());
    rails_ = span_->add(make<RailRoadVis>());
    traffic_ = span_->add(make<RailWithGoodsVis>(RailWithGoodsVis::CARTS, 50));

    Routines::buildImageFromTexture(Assets::ART_ISLANDMINEEXIT, this, 0, 14, BOTTOM_CENTER);
    Routines::buildImageFromTexture(Assets::TEX_ARROWBRIDGESIGN, this, 0, -32);
    farGate_ = add(make<Sprite>());
    Routines::buildImageFromTexture(Assets::ART_ISLANDMINEEXIT, farGate_, 0, 14, BOTTOM_CENTER);
    layWay();
}

void BridgeBetweenIslands::layWay() {
    const double length = Routines::getDistBetweenPoints({}, bridgeEnd_);
    span_->setRotation(std::atan2(bridgeEnd_.y, bridgeEnd_.x));
    rails_->buildRailWayOfDist(length);
    farGate_->moveTo(bridgeEnd_);
    farGate_->setVisible(!hasSomething2DefineBeforeItCanWork);
    if (hasSomething2DefineBeforeItCanWork) return;
    traffic_->initSegmentPath({{0, -16}, {length, -16}});

    // A girder shaped like a fish's belly
    const double bays = std::clamp(2 * std::round(length / 110), 2., 40.);
    // The number of bays is even, so a joint falls in the middle, where the belly is deepest. A
    // length of 500 gives 2 * round(4.55) = 10 bays, and joint 5 lies at 20 + 35.7 - 4 = 51.7. At
    // both ends the sine is 0, and the curve meets the tops of the struts at -4.
    const auto belly = [&](double bay) {
        return Point{length * bay / bays, (20 + length / 14) * std::sin(PI * bay / bays) - 4};
    };
    const auto strut = [this](Point from, Point to) {
        girder_->add(Routines::transformImage2LayBetween2Points(Assets::TEX_SINGLEFRAMELINE, from, to));
    };
    // The end joints already lie at -4, so only the inner ones get a pair of struts, to the points
    // half a bay to either side.
    for (double bay = 1; bay < bays; ++bay)
        for (double side : {-.5, .5}) strut(belly(bay), {length * (bay + side) / bays, -4});
    for (double bay = 0; bay < bays; ++bay) strut(belly(bay), belly(bay + 1));
}
