#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"
#include "ingame/newcore/visuals/Whirlpool.h"
#include "ingame/newcore/visuals/underwater/GasGauge.h"

/// Fills one tank with oxygen and one with neon, and whirls both into a bubble of helium.
class MixingWhilrPool : public BubbleCatcher {
public:
    MixingWhilrPool();

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop) override;
    double getOutputCoefFromParams() const override { return getBoostFactor() * (1 + upgradeLevel); }
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    struct Tank {
        double stored = 0, size = 5;
        Ref<GasGauge> gauge;
        Ref<ImageModifier> swelling;
    };
    void startMixing();

    Tank oxygen_, neon_;
    double outputAfterMixing_ = 0;
    bool isMixingState_ = false;
    Ref<Whirlpool> whirl_;
};
