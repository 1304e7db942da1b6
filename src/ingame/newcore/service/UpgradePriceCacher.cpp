/*
 * Remembers how many levels the money buys and the range in which that holds. If one, two and
 * three levels cost 10, 25 and 45, then 30 buys 2, valid from 25 to just under 45.
 */
#include "ingame/newcore/service/UpgradePriceCacher.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"

bool UpgradePriceCacher::updateParams(double money, bool mustAlwaysDo) {
    if (!mustAlwaysDo && money >= moneyWhenRecalcNeededMinus_ && money < moneyWhenRecalcNeededPlus_) return false;
    const int number = maxNumberOfUpgrades4CurrentMoney = machine_.calcMaxNumberOfUpgrades4Money(money);
    moneyWhenRecalcNeededPlus_ = machine_.getNextUpgradePrice(number + 1);
    // With no level within reach, -1 keeps a balance of zero inside the range.
    moneyWhenRecalcNeededMinus_ = number > 0 ? machine_.getNextUpgradePrice(number) : -1;
    return true;
}
