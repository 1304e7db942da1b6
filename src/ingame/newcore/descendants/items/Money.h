#pragma once

#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/descendants/items/Goods.h"
#include "platform/Image.h"

/// What all coins share: their value is money, and the player may tap them.
class Money : public Goods {
public:
    bool isMoney() const override { return true; }
    void initVisuals() override { initMouseController(); }

    /// Pays the coin at once, plus a bonus of `bonusCoef` times its value. A marker drifts to `markerEnd` and shows it.
    void cashIn(double bonusCoef, Earning source, Point markerEnd);

protected:
    bool reaction2MouseDown() override;
    virtual void react2Tap() = 0;  ///< when whatever carries the coin has no use for the tap
};

/// A coin's face: its leading digits, and a base that tells how many groups of digits follow them.
class CoinFace {
public:
    void build(Sprite* coin);
    void show(double value, int digitsInGroup);

private:
    Sprite* coin_ = nullptr;  // which owns this
    Ref<Clip> base_;
    std::vector<Ref<Clip>> digits_;
};
