/*
 * Carries bubbles through a pipe from the machine's position to outPoint, an offset that the
 * player changes by dragging. Drags end in leadTo, which moves the output's pins and calls layOut
 * to derive the travel time, the merging share and the drawn pipe. The offset is all that the tube
 * saves beyond the base machine's state, since the rest is computed from it.
 */
#include "ingame/newcore/descendants/machines/underwater/BubbleTube.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<BubbleTube> bubbleTube("BubbleTube");

static constexpr double MOUTH = 30, LEAST_RISE = 40;  // the height of a mouth, and the least rise beyond it

BubbleTube::BubbleTube() : BubbleCatcher({-40, -1, 40, 25}) {  // another one may end exactly here
    layersIds = {4};
    canHostGremlin = false;
    moveButtonPoint.reset();
    initLongTapController({-50, -50, 50, 50});
}

void BubbleTube::initProperties(Arguments& from) {
    Machine::initProperties(from);
    // With no numbers given, the tube leads 100 straight up: smaller y is higher. Pins and visuals
    // are built from this offset, so it has to be set before them.
    outPoint = {from.number(0), from.number(-100)};
}

void BubbleTube::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(outPoint);
}

void BubbleTube::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    outPoint = from.point();
}

void BubbleTube::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // The four pins are made in the order of the Pin enum, by which getPin finds them. Another
    // order would make a drag move the wrong one.
    makeFootPin({}, CONN_JUSTPOSITION4)->takesSeveralEnds = true;
    makeOneConnectionPin(outPoint.x, outPoint.y, CONN_JUSTPOSITION4, TYPE_DONOR, 1);
    makeOneConnectionPin(0, 0, CONN_JOINTMAKER, TYPE_ACCEPTOR, 1)->inCoef = 0;
    makeOneConnectionPin(outPoint.x, outPoint.y, CONN_JOINTMAKER, TYPE_DONOR, 1);
    for (Pin end : {INPUT, OUTPUT}) getPin(end)->isBasementWhenConnected = true;
}

void BubbleTube::finalizeItemProcessing(ItemTransported* item) {
    Machine::finalizeItemProcessing(item);
    playBubbling();
}

// ---- its ends ------------------------------------------------------------------------------------------------------

bool BubbleTube::isPointInLongTapReactingRect(Point world) const {
    return Machine::isPointInLongTapReactingRect(world) ||
           Routines::isDistBetweenPointsSmallerThan(world, getMovedItemCoords(1), 40);
}

void BubbleTube::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (game().isModifyingObjects()) return;
    createVisButton({68, "dragJointPin", outPoint, "Drag the air tube output", true, OUTPUT});
    createVisButton({68, "dragJointPin", {}, "Drag the air tube input", true, INPUT});
}

void BubbleTube::loadOtherDraggedPinsTogetherWith(ConnectorPin* pin, std::vector<ConnectorPin*>& pins) {
    // The seat lies at the same point as the joint pin of its end, so it has to travel with it.
    pins.push_back(getPin(pin->arId == INPUT ? INPUT_SEAT : OUTPUT_SEAT));
}

bool BubbleTube::canPlacePin2WorldPositions(const ConnectorPin* pin, Point place) const {
    // With the output at y = 100, the input may go to 171, as 141 is more than 140, but not to
    // 170. Pins other than the two joints are refused.
    if (pin->arId == INPUT) return std::trunc(place.y - MOUTH) > getMovedItemCoords(1).y + LEAST_RISE;
    return pin->arId == OUTPUT && std::trunc(place.y + MOUTH) < y() - LEAST_RISE;
}

void BubbleTube::modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) {
    // The old top is read before changePos, which would shift it along with the tube. Moving the
    // input from y = 300 to 320 under a top at 200 thus changes the offset from -100 to -120.
    const Point top = pin->arId == INPUT ? getMovedItemCoords(1) : place;
    if (pin->arId == INPUT) changePos(place);
    leadTo(top - position());
}

void BubbleTube::setOutputCoordsAfterCheck(Point world) {
    // A point that is too low is ignored, and the tube keeps its old end.
    if (world.y < y() - LEAST_RISE) leadTo(world - position());
}

void BubbleTube::leadTo(Point top) {
    outPoint = top;
    // Seat and joint move together here too. Since layOut draws at the end, both the pins and the
    // visuals must exist before leadTo is called.
    for (Pin end : {OUTPUT_SEAT, OUTPUT}) getPin(end)->moveOnHost(outPoint);
    makePinsCacheDirty();
    forgetEndDrop();
    layOut();
}

namespace {
class TubeOutputDragActor : public PointDragActor {
    void lead(Point to) override { host<BubbleTube>().setOutputCoordsAfterCheck(to); }
};
const RegisteredActor<TubeOutputDragActor> leadsTubeOutput("dragAirTubeOutput");
}  // namespace

// ---- looks ---------------------------------------------------------------------------------------------------------

void BubbleTube::insideInitVisuals() {
    pipe_ = add(make<AirPipeVisual>());
    Routines::buildImageFromTexture(Assets::DPW_AIRPIPECOLLECTOR, this, 0, 0, BOTTOM_CENTER);
    upperMouth_ = Routines::buildImageFromTexture(Assets::DPW_AIRPIPECOLLECTOR, this, 0, 0, BOTTOM_CENTER).get();
    upperMouth_->setScaleY(-1);
    layOut();
}

/// Leads the bubble through both mouths: straight from end to end, it would travel beside a pipe that lies flat.
void BubbleTube::defineItemPosition(ItemTransported* item) {
    const double share = item->proceedingPercentage;
    const double fromEnd = std::min(share, 1 - share) * Routines::getDistBetweenPoints({}, outPoint);
    // The shift is zero at both ends and in the middle. In a tube 200 long, a share of .05 gives
    // 10 from the end and a shift of 9 upwards; .95 gives 9 downwards. MOUTH caps it in long
    // tubes.
    item->changePos(getMovedItemCoords(share) + Point{0, (2 * share - 1) * std::min(MOUTH, fromEnd)});
}

void BubbleTube::layOut() {
    // The lower bound of 1 keeps the division below finite when both ends meet. A length of 200
    // gives a time of 2 and a merging share of .1; at 20 or less the share is 1.
    const double length = std::max(1., Routines::getDistBetweenPoints({}, outPoint));
    time4FullProcessing = length / 100;
    mergingPercent = std::min(1., 20 / length);
    pipe_->drawPipeFromTo({0, -MOUTH}, outPoint + Point{0, MOUTH});
    upperMouth_->moveTo(outPoint);
    initBorderRect();
}
