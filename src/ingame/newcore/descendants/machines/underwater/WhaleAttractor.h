/*
 * Declares a bubble catcher that fills a tank with oxygen and sends out full tanks in batches,
 * scaled by an upgradable coefficient.
 */
#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

/// Sings to the whales, gathers what they breathe out and sends it to the base, many times over.
class WhaleAttractor : public BubbleCatcher {
public:
    WhaleAttractor();
    ~WhaleAttractor() override;

    UpgradedParam paramOxygenCoef;
    // After each bubble received, oxygenCollected is below maxCapacity again, and maxCapacity must
    // stay above zero.
    double oxygenCollected = 0, maxCapacity = 10'000;

    // Y grows downwards, so this lies 300 below the machine, underneath the zone that catches
    // bubbles.
    Point getMeetingPoint() const { return position() + Point{0, 300}; }

    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    double getOutputCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramOxygenCoef}; }
    bool isSellable() const override;

    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;

private:
    OutputBatch bubbles_;
};
