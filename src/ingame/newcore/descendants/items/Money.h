#pragma once

#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/descendants/items/Goods.h"
#include "platform/Image.h"

/// What all coins share: their value is money, and the player may tap them.
class Money : public Goods {
public:
    bool isMoney() const override { return true; }
    void initVisuals() override { initMouseController(); }

    /// Pays the coin here and now, with a bonus of so many times its value. A marker that tells so drifts to `markerEnd`.
    void cashIn(double bonusCoef, Earning source, Point markerEnd);

protected:
    bool reaction2MouseDown() override;
    virtual void react2Tap() = 0;  ///< left to the coin by what carries it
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
