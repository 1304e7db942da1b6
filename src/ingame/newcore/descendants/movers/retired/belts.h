// Conveyor belts, which carry their items 50 units for each radian.
#pragma once

#include "ingame/newcore/descendants/movers/retired/RunningTrack.h"

/// It drives itself, and is joined to others at its ends.
class SideTrack : public RunningTrack {
public:
    void createConnectionPointsAndPins() override;
    void updatePinsDataAfterGeomChanges() override;

protected:
    void recalcParams() override;
    void insideInitVisuals() override;
};

/// It is turned by the machine that holds it. All along it, machines take items off, put them on, or act on them.
class SideTrackWithPins4Machines : public SideTrack {
public:
    SideTrackWithPins4Machines() { ownOmega = 0; }
    void createConnectionPointsAndPins() override;
};
