#pragma once

#include <bitset>

#include "ingame/newcore/descendants/machines/shared/BasicNarrativiumMachine.h"

class SideBulb;
class SquareBulb;

/// The mill's narrativium machine, whose field turns the cogs of the storey above. While as many lamps are lit on its
/// front as on its sides, a reward is three to five times as strong.
class NarrativiumMachine : public BasicNarrativiumMachine {
public:
    NarrativiumMachine();
    ~NarrativiumMachine() override;

    static constexpr size_t NUM_LAMPS = 6;
    std::bitset<NUM_LAMPS> sidePattern, frontPattern;

    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void react2NewRealTime(double realMoment) override;

protected:
    double getLuckFactor() const override;
    void insideInitVisuals() override;

private:
    void showPatterns();

    double time2NextPattern_ = 0;  // real seconds

    std::array<Ref<SideBulb>, NUM_LAMPS> sideLamps_;
    std::array<Ref<SquareBulb>, NUM_LAMPS> frontLamps_;
    Ref<ImageModifier> shake_, boltTurn_;
};
