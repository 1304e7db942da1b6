/*
 * Declares a coin casher that adds a money label and two gestures to the shared behaviour.
 */
#pragma once

#include "ingame/newcore/descendants/machines/shared/CoinCasher.h"

class CoinInformer;

/// The giant clam that the sea's coins sink into.
class WaterTreasureChest : public CoinCasher {
public:
    WaterTreasureChest();
    ~WaterTreasureChest() override;

    std::string getLocalizedName() const override;
    std::string getLocalizedExplanation() const override;
    void createConnectionPointsAndPins() override;

protected:
    void react2Cashed(const ItemTransported&) override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;

private:
    Ref<CoinInformer> label_;
    // Made in insideInitVisuals and started by react2Cashed, which expects both to exist.
    Ref<ImageModifier> lidJump_, gulp_;
};
