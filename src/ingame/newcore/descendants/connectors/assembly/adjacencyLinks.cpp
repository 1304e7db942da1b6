/*
 * Shows that two machines side by side help each other, either by one still picture or by a pair
 * of flickering sparks. The link is placed as soon as it is connected.
 */
#include "ingame/newcore/descendants/connectors/assembly/adjacencyLinks.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/ConnectorPin.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<StomperAdjacency> stomperAdjacency("StomperAdjacency");
static const Registered<AdjGlassConnection> adjGlassConnection("AdjGlassConnection");

void AdjacencyLink::onConnected(bool) {
    const ConnectorPin* pin = obFromPin();
    // Ends at x 100 and 300 put it at 200; without a pin the source's own height counts.
    changePos({(obFrom->x() + obTo->x()) / 2, obFrom->y() + (pin ? pin->rel().y : 0)});
}

void StomperAdjacency::initVisuals() { Routines::buildImageFromTexture(Assets::NEW_ADJCONN, this); }

void AdjGlassConnection::initVisuals() {
    for (Ref<ChargeLightning>& spark : sparks_) {
        // The first spark stands at x -30, turned by PI / 4; the second mirrors it.
        const double side = &spark == &sparks_.front() ? -1 : 1;
        spark = add(make<ChargeLightning>(), {side * 30, -20});
        spark->setRotation(-side * PI / 4);
        spark->setNewCharge(10);
    }
}

void AdjGlassConnection::actualizeVisualsFromCurrentPhaseAndState() {
    for (ChargeLightning* spark : sparks_) spark->showCharge();
}
