#pragma once

#include <bitset>

#include "ingame/newcore/descendants/machines/shared/FieldNarrativiumMachine.h"

class SideBulb;
class SquareBulb;

/// The mill's narrativium machine, whose field turns the cogs of the storey above. While as many lamps are lit on its
/// front as on its sides, a reward is three to five times as strong.
class NarrativiumMachine : public FieldNarrativiumMachine {
public:
    NarrativiumMachine();
    ~NarrativiumMachine() override;

    static constexpr size_t NUM_LAMPS = 6;
    std::bitset<NUM_LAMPS> sidePattern, frontPattern;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    double getLuckFactor() const override;
    void drawLots() override;
    void insideInitVisuals() override;

private:
    void showPatterns();

    std::array<Ref<SideBulb>, NUM_LAMPS> sideLamps_;
    std::array<Ref<SquareBulb>, NUM_LAMPS> frontLamps_;
};
