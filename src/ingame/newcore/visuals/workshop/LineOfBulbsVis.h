#pragma once

#include "ingame/newcore/visuals/gauges/SquareBulb.h"

/// A row of lamps. As a value grows, lights run in from the far end, a lamp for each phase, and gather at the origin.
class LineOfBulbsVis : public Sprite {
public:
    /// A row that does not cycle stays full at the end.
    LineOfBulbsVis(int numBulbs, int spacing, double valuePerPhase = 1, SquareBulb::Color color = SquareBulb::AMBER,
                   bool mustCycle = true);

    void showVal(double value);

private:
    const double valuePerPhase_;
    const bool mustCycle_;
    int shownPhase_ = 0;
};
