/*
 * Works out what a shop entry costs and whether the money covers it. Prices advance in steps from
 * the row's first price: a kit's step is the lowest number that no kit in the world holds, an
 * upgrade's is its level. Whatever changes the held numbers or the price modifier ends in
 * `recalc`, which stores the kit's price for `updateAvailability` to compare with the money. Saves
 * carry the state of the run, while the price list supplies the price and its factors.
 */
#include "ingame/newcore/PurchaseParam.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/BasicGameObject.h"
#include "service/SavedNumbers.h"

constexpr int MAX_LEVEL = BasicGameObject::MAX_UPGRADE_LEVEL;

void PriceSteps::next() {
    // The price uses the factor as it was before this step's growth: 10 with factor 4 and growth
    // 0.5 becomes 40, then 180. The floor of 1 keeps a small factor from rounding it to nothing.
    price = std::max(1., std::round(price * factor));
    factor += factorGrowth;
}

PurchaseParam::PurchaseParam(const ShopRow& row, int code)
    : textCodeInPurchaser(row.code), codeInPurchaser(code), isUpgradePurchase(row.code.starts_with("UPGD")), row_(row) {
    reset();
}

void PurchaseParam::reset() {
    numFreeAvailable = row_.numFree;
    isUnlockedByTriggerOnly = row_.isUnlockedByTriggerOnly;
    unlockStatus = HIDDEN;
    basePriceModCoef_ = 1;
    idsOfMachinesPurchased_.clear();
    recalc();
}

/// Shops ask for prices whenever the money changes, so they are worked out beforehand.
void PurchaseParam::recalc() {
    nextIdOfPurchase_ = 0;
    // The set is sorted, so one pass finds the lowest gap: with 0, 1 and 3 held, the result is 2.
    for (int held : idsOfMachinesPurchased_)
        if (held == nextIdOfPurchase_) ++nextIdOfPurchase_;

    PriceSteps step{row_.price, row_.factor, row_.factorGrowth};
    for (int i = 0; i < nextIdOfPurchase_; ++i) step.next();
    // Halved after the steps, unlike upgrades: a price of 25 with factor 4 makes the second kit
    // cost 100 / 2 = 50.
    currentPrice_ = std::round(step.price * basePriceModCoef_ / 2);
}

bool PurchaseParam::updateAvailability(double money) {
    const Status before = unlockStatus;
    // Money alone can't reveal such an entry; `ShopContents::trigUnlockPurchase` clears the flag
    // first.
    if (before == HIDDEN && isUnlockedByTriggerOnly) return false;
    // With a price of 100, a hidden entry stays hidden at 25, is coming at 26 and available at
    // 100; back at 99 it is too dear. Coming and too dear stay as they are until the price is
    // covered.
    if (money >= currentPrice_)
        unlockStatus = AVAILABLE;
    else if (before == HIDDEN)
        unlockStatus = money > currentPrice_ / 4 ? COMING : HIDDEN;
    else if (before == AVAILABLE)
        unlockStatus = TOO_DEAR;
    // An entry that was too dear has been available before, so its return is no news.
    return !isUpgradePurchase && unlockStatus == AVAILABLE && (before == HIDDEN || before == COMING);
}

void PurchaseParam::fixPurchaseOfNextId() {
    idsOfMachinesPurchased_.insert(nextIdOfPurchase_);
    recalc();
}

void PurchaseParam::excludeMachineNumFromPurchased(int number) {
    // The freed number is handed out again if it is now the lowest: selling number 0 brings back
    // the first price.
    idsOfMachinesPurchased_.erase(number);
    recalc();
}

void PurchaseParam::modPrice(double factor) {
    // Modifiers multiply and last until `reset`: 0.5 twice makes a quarter.
    basePriceModCoef_ *= factor;
    recalc();
}

// ---- upgrades ------------------------------------------------------------------------------------------------------

PriceSteps PurchaseParam::getPricesFromLevel(int level) const {
    // Halved and rounded before the steps, so each step is a whole price: 25 becomes 13, and with
    // factor 4 the next level costs 52.
    PriceSteps step{std::max(1., std::round(row_.price * basePriceModCoef_ / 2)), row_.factor, row_.factorGrowth};
    for (int i = 0; i < std::min(level, MAX_LEVEL); ++i) step.next();
    return step;
}

double PurchaseParam::getNextPurchasesPrice(int level, int number) const {
    double total = 0;
    PriceSteps step = getPricesFromLevel(level);
    for (int i = 0; i < std::min(number, MAX_LEVEL); ++i, step.next()) total += step.price;
    return total;
}

int PurchaseParam::calcMaxNumberOfPurchases4Money(int level, double money) const {
    int number = 0;
    PriceSteps step = getPricesFromLevel(level);
    // Infinite or NaN money yields 0 purchases.
    for (; std::isfinite(money) && money >= step.price && number < MAX_LEVEL; step.next(), ++number)
        money -= step.price;
    return number;
}

// ---- saves ---------------------------------------------------------------------------------------------------------

void PurchaseParam::save2Array(SaveWriter& to, const ShopContents& shop) const {
    // `loadFromArray` depends on this order. The zeros and the number of held kits fill places
    // that it skips.
    to.write(codeInPurchaser);
    to.write(0);
    to.write(numFreeAvailable);
    to.write(double(idsOfMachinesPurchased_.size()));
    to.write(0);
    to.write(unlockStatus);
    to.write(shop.getNumPurchasesOfType(codeInPurchaser));
    to.write(row_.factor);
    to.write(isUnlockedByTriggerOnly);
    to.writeNumbers({idsOfMachinesPurchased_.begin(), idsOfMachinesPurchased_.end()});
    to.write(basePriceModCoef_);
}

void PurchaseParam::loadFromArray(SaveReader& from, ShopContents& shop) {
    from.skip(1);
    numFreeAvailable = std::clamp(from.whole(), 0, 1'000'000);
    from.skip(2);  // two counts that nobody needs any more
    unlockStatus = Status(std::clamp(from.whole(), int(HIDDEN), int(COMING)));
    shop.setNumPurchasesOfType(codeInPurchaser, from.whole());
    from.numberSince("0.1.15");  // the factor, which today's price list overrides
    isUnlockedByTriggerOnly = from.numberSince("0.1.15") == 1;
    idsOfMachinesPurchased_.clear();
    if (from.isAtLeast("0.4.6"))
        for (double number : from.numbers()) idsOfMachinesPurchased_.insert(toWhole(number));
    const double modifier = from.numberSince("0.4.8", 1);
    // A modifier of zero, below zero or NaN would spoil the prices, so 1 takes its place.
    basePriceModCoef_ = modifier > 0 ? modifier : 1;
    // The price and the next number aren't in the save and follow from what was just read.
    recalc();
}
