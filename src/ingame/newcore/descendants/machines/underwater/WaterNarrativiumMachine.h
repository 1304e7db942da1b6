#pragma once

#include "ingame/newcore/descendants/machines/shared/FieldNarrativiumMachine.h"

class SquareBulb;

/// A nautilus shell full of narrativium. While the number of lit lamps equals the first digit of its store, a reward is
/// more than three times as strong.
class WaterNarrativiumMachine : public FieldNarrativiumMachine {
public:
    WaterNarrativiumMachine();
    ~WaterNarrativiumMachine() override;

    int numLitLamps = 0;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    double getLuckFactor() const override { return numLitLamps == getLeadingDigit() ? 3 + numLitLamps / 3. : 1; }
    void drawLots() override;
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;

private:
    void showLamps();

    std::array<Ref<SquareBulb>, 9> lamps_;
};
