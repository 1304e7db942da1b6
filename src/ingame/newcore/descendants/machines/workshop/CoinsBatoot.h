#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"

/// A trampoline: it catches the balloons' coins, makes them richer and throws them to the newest stomper.
class CoinsBatoot : public Machine {
public:
    CoinsBatoot();
    ~CoinsBatoot() override;

    Point point4Jumping;  ///< where it throws to, in the world

    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramCoinIncreaseCoef}; }
    std::string buildInfoTextString() const override {
        return buildUpgradeLevelInfo() + '\n' + buildTotalEarningsInfo();
    }
    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;

private:
    const UpgradedParam paramCoinIncreaseCoef;
    Ref<ImageModifier> bounce_;
};
