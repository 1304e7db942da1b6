#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

class Clip;

/// A row of cells that counts to a whole number within half a second. The last cell shows the magnitude, if any.
class SegmentedTableau : public BasicMachineVisual {
public:
    SegmentedTableau(double x, double y, int numSegments = 4);  ///< `x`, `y`: the first cell's place
    ~SegmentedTableau() override;

    void showValue(double value);
    void doAnimStep(double seconds) override;

private:
    void draw(double value);
    void showSymbol(size_t cell, char symbol, Point at, double scale = 1);

    const size_t numSegments_;
    std::vector<Ref<Clip>> cells_;  // more than `numSegments_` when the magnitude is a long one
    Ref<Clip> point_, minus_;
    double shownValue_ = 0, nextValue_ = 0, timeLeft_ = 0;
    std::string shownText_;
};
