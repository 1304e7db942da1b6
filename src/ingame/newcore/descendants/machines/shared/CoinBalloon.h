#pragma once

#include "ingame/newcore/descendants/machines/shared/Traveller.h"

class Coin;

/// A balloon that brings coins home from its expeditions. Its phase grows by 100 a second; in flight, that is the
/// distance flown. Each tap hurries it for one more expedition.
class CoinBalloon : public Flock {
public:
    CoinBalloon();
    ~CoinBalloon() override;

    double draggedCoinVal = 0, draggedCoinItems = 0;  ///< what it carries

    double getOmegaCoefFromParams() const override { return 1 + .1 * boostTaps_; }

protected:
    void pickUpCoins(double expeditions);
    void rewardTap(double bonusCoef);  ///< adds `bonusCoef` times the coin's value, before it is thrown
    bool reaction2MouseDown() override;
    void absorb(const Flock& other, double share) override;

    void buildSilk(Texture* silk, Sprite* parent, double y);
    void buildCoin(Sprite* parent, Point at);
    virtual void showLoad();

    double boostTaps_ = 0;
    double lastDroppedCoinTime_ = 0;  // in real time
    Ref<Coin> broughtCoin_;

private:
    Ref<ImageModifier> squash_;
};
