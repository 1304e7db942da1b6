#pragma once

#include "ingame/newcore/descendants/connectors/ConnWithDeltas.h"

/// The rail on which wagons run from a mine to the next one, or to the ore booster.
class ClassicRailWay : public ConnWithDeltas {
public:
    ClassicRailWay();
    void initVisuals() override;
};
