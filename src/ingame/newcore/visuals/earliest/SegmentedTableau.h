#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

class Clip;

/// A row of cells that counts to a whole number within half a second. The last one takes its magnitude, if it has one.
class SegmentedTableau : public BasicMachineVisual {
public:
    SegmentedTableau(double x, double y, int numSegments = 4);  ///< of the first cell
    ~SegmentedTableau() override;

    void showValue(double value);
    void doAnimStep(double seconds) override;

private:
    void draw(double value);
    void showSymbol(size_t cell, char symbol, Point at, double scale = 1);

    const size_t numSegments_;
    std::vector<Ref<Clip>> cells_;  // a long magnitude takes more than there are segments
    Ref<Clip> point_, minus_;
    double shownValue_ = 0, nextValue_ = 0, timeLeft_ = 0;
    std::string shownText_;
};
