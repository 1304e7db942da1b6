// Holes that grow with every tap.
#pragma once

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/Machine.h"

/// The deeper it is, the less a dig deepens it. From the fifth on, digs throw up vegetables.
class DiggedPit : public Machine {
public:
    DiggedPit() { initMouseController(); }

    double currentDepth = 0, numTimesDepthInc = 0;
    void incDepthNumTimes(double digs);

    bool isSellable() const override { return false; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    void throwVegetables(double digs);
    void showDepth();

    int developedLevel_ = 0;  // unused, only kept for saves
    Ref<DisplayObject> hole_;
    Ref<MultilangTextFieldOld> depthText_;
};

/// A tunnel to the right.
class SideShaft : public Machine {
public:
    SideShaft() { initMouseController(); }

    double currentLength = 100;
    void animLengthExpansion();

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    void showLength(double length);

    Ref<DisplayObject> body_, end_;
    double shownLength_ = 0, speed_ = 0;
};
