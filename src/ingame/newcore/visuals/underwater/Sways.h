#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

class Machine;

/// All that goes to and fro for ever in a machine's picture, as softly as things do in water.
class Sways : public BasicMachineVisual {
public:
    static Sways& of(Machine& machine, bool isPhiBased = false);  ///< new ones, which the machine keeps and steps

    /// Swings a property between two values, which are added to its present one. `lag` is a share of the period.
    void swing(Ref<DisplayObject> piece, Property property, double from, double to, double period, double lag = 0);
    void turn(Ref<DisplayObject> piece, double period);  ///< round and round; backwards with a negative period

    void doAnimStep(double step) override;

private:
    struct Sway {
        Ref<DisplayObject> piece;
        Property property;
        double middle, reach, period, lag;
    };
    std::vector<Sway> sways_;
    std::vector<std::pair<Ref<DisplayObject>, double>> turns_;
    double phase_ = 0;
};
