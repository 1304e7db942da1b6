#pragma once

#include "ingame/newcore/descendants/machines/shared/BasicNarrativiumMachine.h"

class SquareBulb;

/// The workshop's narrativium machine. Ten lamps flicker: while the number of lit ones equals the first digit on its
/// jar, a reward is three times as strong.
class ClassicNarrMachine : public BasicNarrativiumMachine {
public:
    ClassicNarrMachine();
    ~ClassicNarrMachine() override;

    int numLitLamps = 0;

    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double getLuckFactor() const override { return numLitLamps == (canSpend() ? getLeadingDigit() : 0) ? 3 : 1; }
    bool canSpend() const override { return narrativiumStored() >= 1; }
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;

private:
    std::array<Ref<SquareBulb>, 10> lamps_;
    Interval betweenFlickers_{1};
};
