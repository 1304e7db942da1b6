/*
 * Carries rolling items along a straight slope, with no picture of its own or with one of two
 * rails. recalcParams() derives the travel time and the spin from the ends of the path, and an
 * item is given that spin as it enters. The pins for machines stretch along the whole path, so
 * they have to be reshaped when its ends move.
 */
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "localparams/WorldId.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<TrackWithRolling> trackWithRolling("TrackWithRolling");
static const Registered<VisibleTrackWithRolling> visibleTrackWithRolling("VisibleTrackWithRolling");
static const Registered<OldCoinsTrack> oldCoinsTrack("OldCoinsTrack");

void TrackWithRolling::setFactory(MainFactory* factory) {
    Mover::setFactory(factory);
    if (world().worldTypeId == WorldId::FLOATING_ISLANDS) layersIds = {5};
}

void TrackWithRolling::recalcParams() {
    Mover::recalcParams();
    const double slope = (ptEnd.y - ptStart.y) / pathLength;  // 1: straight down
    // The speed comes to 50 * (2 + slope) whatever the length: 50 straight up, 100 on the level,
    // 150 straight down.
    time4FullProcessing = pathLength * .02 / (2 + slope);
    // The spin of a disc 23 across that rolls without slipping: 200 / 23, about 8.7, on the level,
    // and negative towards the left.
    rollOmega_ = 2 * pathLength / (time4FullProcessing * 23) * (ptEnd.x < ptStart.x ? -1 : 1);
}

void TrackWithRolling::receiveEnteringItem(ItemTransported* item, bool isFromDrop) {
    Mover::receiveEnteringItem(item, isFromDrop);
    if (isFromDrop) soundDrop();
}

void TrackWithRolling::initializeItemProcessing(ItemTransported* item) {
    Mover::initializeItemProcessing(item);
    item->setRolling(rollOmega_);
}

// All along the track, machines take items off, put them on, or act on them as they pass.
void TrackWithRolling::createConnectionPointsAndPins() {
    Mover::createConnectionPointsAndPins();
    makeOneConnectionPin(0, 0, CONN_TAKINGITEMFROMROLLER, TYPE_DONOR, -1);
    makeOneConnectionPin(0, 0, CONN_GIVINGITEM2ROLLER, TYPE_ACCEPTOR, -1);
    makeOneConnectionPin(0, 0, CONN_BLITZJOINTMAKER, TYPE_DONOR, -1);
    // The new pins are still points at the start; this stretches them into lines.
    updatePinsDataAfterGeomChanges();
}

void TrackWithRolling::updatePinsDataAfterGeomChanges() {
    const Point way = ptEnd - ptStart;
    for (const Ref<ConnectorPin>& pin : connectionPins()) pin->setShapeParams(SHAPE_LINE, way.x, way.y);
    makePinsCacheDirty();
}

// ---- rails ---------------------------------------------------------------------------------------------------------

void VisibleTrackWithRolling::insideInitVisuals() {
    // Turns the object itself, so a rail of width pathLength reaches the end.
    layAlongPath(*this);
    Routines::buildImageFromTexture(Assets::ART_COINTRACKCLASSIC, this, 0, 30, BOTTOM_LEFT)->setWidth(pathLength);
    initBorderRect();
}

void VisibleTrackWithRolling::clearVisuals() { removeAll(); }

void OldCoinsTrack::insideInitVisuals() {
    Image* rail = showPicture("TEX_COINTRACK", this, {}, BOTTOM_LEFT);
    Routines::placeVerticalImageBetween2Points(rail, {}, ptEnd - ptStart);
}
