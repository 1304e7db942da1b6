#pragma once

#include "ingame/newcore/basics/Connection.h"

/// The wooden rail from a mine to the next one, or to the money machine.
class OldRailwayConnection : public LinkWith<DECORATIVE> {
public:
    OldRailwayConnection() { layersIds = {0}; }
    void initVisuals() override;
};
