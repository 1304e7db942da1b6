#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "platform/Image.h"

/// The cogwheel under the bank, seen edge-on. A swipe to the right spins it, and so do engines under its ends.
class SideCW : public Machine {
public:
    SideCW();

    void initProperties(Arguments& from) override;  ///< x, y, radius, angle
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

    DisplayObject* hitTest(Point own) override;

protected:
    void insideInitVisuals() override;
    bool reaction2MouseMoveTouched() override { return followSwipe(); }
    bool reaction2MouseMoveUntouched() override { return followSwipe(); }

private:
    bool followSwipe();
    void showTeeth();

    double radius_ = 110, angle_ = 0;
    double fingerRotEndMoment_ = -INFINITY;
    struct Tooth {
        Ref<Image> top, flank;
    };
    std::array<Tooth, 12> teeth_;  // the half that is in sight
};
