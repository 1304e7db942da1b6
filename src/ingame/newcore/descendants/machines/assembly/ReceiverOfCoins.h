#pragma once

#include "ingame/newcore/descendants/machines/shared/CoinCasher.h"
#include "ingame/newcore/service/UpgradedParam.h"

class SimpleTextCoinInformer;

/// The mill's safe. It takes coins from above and from both sides, and adds a share to each.
class ReceiverOfCoins : public CoinCasher {
public:
    ReceiverOfCoins();
    ~ReceiverOfCoins() override;

    double getOutputCoefFromParams() const override;  ///< it multiplies a coin's value by this
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramPercentageIncrease}; }
    std::string buildInfoTextString() const override;

    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void react2Cashed(const ItemTransported& coin) override;
    void insideInitVisuals() override;

private:
    const UpgradedParam paramPercentageIncrease;

    Ref<SimpleTextCoinInformer> counter_;
    Ref<ImageModifier> boltTurn_, topGulp_, leftGulp_, rightGulp_;
};
