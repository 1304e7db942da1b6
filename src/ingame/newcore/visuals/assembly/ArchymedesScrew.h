#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// An endless screw between two caps, which stands on its origin and runs both ways.
class ArchymedesScrew : public BasicMachineVisual {
public:
    ArchymedesScrew(int numSegments, double lengthPerRadian);
    void doAnimStep(double phi) override;

private:
    const double phi2LengthCoef_;
    Sprite* const thread_ = add(make<Sprite>());
};
