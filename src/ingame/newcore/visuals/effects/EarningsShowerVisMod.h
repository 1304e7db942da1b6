#pragma once

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Sums of money that jump up from a market stall and fly off, five at a time at most. Stepped with seconds.
class EarningsShowerVisMod : public BasicMachineVisual {
public:
    explicit EarningsShowerVisMod(Point target = {0, -200});
    void showEarningAnimOfVal(double value);

private:
    struct Sum {
        Ref<MultilangTextFieldOld> text;
        Ref<ImageModifier> flight;
    };
    const Point target_;
    std::array<Sum, 5> sums_;
};
