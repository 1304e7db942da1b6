#pragma once

class ProcessorOfItems;

/// Knows how many levels of a machine the money buys, and counts anew only when that has changed.
class UpgradePriceCacher {
public:
    explicit UpgradePriceCacher(const ProcessorOfItems& machine) : machine_(machine) {}

    int maxNumberOfUpgrades4CurrentMoney = 0;
    bool updateParams(double money, bool mustAlwaysDo = false);  ///< true: it was counted anew

private:
    const ProcessorOfItems& machine_;
    double moneyWhenRecalcNeededPlus_ = 1, moneyWhenRecalcNeededMinus_ = 0;
};
