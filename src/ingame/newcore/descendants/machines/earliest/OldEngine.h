#pragma once

#include "ingame/newcore/descendants/machines/shared/CogEngine.h"

class Clip;

/// The engine of the earliest edition. Its picture grows with its level: three tanks, one by one, then the next body.
class OldEngine : public FacingEngine {
public:
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int) override { return buildPaintedRing(radius, 4, Teeth::Old); }
    bool canReleaseSteam() override;

private:
    Ref<Clip> body_;
    std::array<Ref<Clip>, 3> tanks_;
    int numTanks_ = 0;
    int shownLevel_ = -1;
};
