/*
 * Gives the running band the speed, rollers and pins of a conveyor belt. Both classes create their
 * pins at the start of the path and then call updatePinsDataAfterGeomChanges() to put them in
 * place. The derived class has to call it again, because its own pins do not exist yet when the
 * base class does so.
 */
#include "ingame/newcore/descendants/movers/retired/belts.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"

static const Registered<SideTrack> sideTrack("SideTrack");
static const Registered<SideTrackWithPins4Machines> sideTrackWithPins4Machines("SideTrackWithPins4Machines");

void SideTrack::recalcParams() {
    RunningTrack::recalcParams();
    time4FullProcessing = phase4FullProcessing = pathLength * .02;
    // 50 units as a share of the path: .1 on a belt of 500.
    mergingPercent = 50 / pathLength;
}

void SideTrack::insideInitVisuals() {
    // A belt of 260 gets 3 gaps and so 4 rollers; a very short one still has a roller at each end.
    const int gaps = std::clamp(toWhole(std::round(pathLength / 100)), 1, MAX_PIECES);
    buildBand(Assets::allTextures.textures("TEX_TRAVSEGMENTCORNER"));
    for (int i = 0; i <= gaps; ++i)
        addRoller(Assets::allTextures.texture("TEX_TRAVOLATORROLLER"), {i * pathLength / gaps, 16});
}

void SideTrack::createConnectionPointsAndPins() {
    RunningTrack::createConnectionPointsAndPins();
    makeOneConnectionPin(0, 0, CONN_JOINTMAKER, TYPE_ACCEPTOR, 1)->inCoef = 0;
    makeOneConnectionPin(0, 0, CONN_JOINTMAKER, TYPE_DONOR, 1);
    updatePinsDataAfterGeomChanges();
}

void SideTrack::updatePinsDataAfterGeomChanges() {
    const Point way = ptEnd - ptStart;
    // Joint pins remain points: the acceptor stays at the start, the donor goes to the end. Other
    // pins become lines along the belt.
    for (const Ref<ConnectorPin>& pin : connectionPins())
        if (pin->connectionType != CONN_JOINTMAKER)
            pin->setShapeParams(SHAPE_LINE, way.x, way.y);
        else if (pin->pinType == TYPE_DONOR)
            pin->moveOnHost(way);
    makePinsCacheDirty();
}

void SideTrackWithPins4Machines::createConnectionPointsAndPins() {
    SideTrack::createConnectionPointsAndPins();
    for (ConnectionType type : {CONN_BLITZJOINTMAKER, CONN_TAKINGITEMFROMROLLER})
        makeOneConnectionPin(0, 0, type, TYPE_DONOR, -1)->canCreateMultipleConnectionsAtMovement = true;
    makeOneConnectionPin(0, 0, CONN_GIVINGITEM2ROLLER, TYPE_ACCEPTOR, -1);
    updatePinsDataAfterGeomChanges();
}
