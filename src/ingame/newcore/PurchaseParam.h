#pragma once

#include <set>

#include "platform/Ref.h"

class SaveReader;
class SaveWriter;
class ShopContents;

/// A row of a world's price list. The player pays half of each price.
struct ShopRow {
    std::string_view code;
    double price = 0;                      ///< of the first purchase
    double factor = 4, factorGrowth = 0;   ///< from one price to the next, and what is added to it each time
    bool isUnlockedByTriggerOnly = false;  ///< hidden until something happens in the world
    int numFree = 0;                       ///< for nothing at the start of a run
};

/// Prices that follow each other, each a whole number of coins.
struct PriceSteps {
    double price, factor, factorGrowth;
    void next();
};

/// What a world's shop sells of one kit, or of the upgrades of one class, and how far that has come in this run.
class PurchaseParam : public Counted {
public:
    /// Saved.
    enum Status {
        HIDDEN,
        TOO_DEAR,   ///< the money once covered the price
        AVAILABLE,  ///< it does now
        COMING      ///< it passed a quarter of it
    };

    PurchaseParam(const ShopRow& row, int code);
    void reset();  ///< a new run begins

    const std::string_view textCodeInPurchaser;
    const int codeInPurchaser;  ///< its place in the catalogue
    const bool isUpgradePurchase;

    int numFreeAvailable = 0;
    bool isUnlockedByTriggerOnly = false;
    Status unlockStatus = HIDDEN;
    bool updateAvailability(double money);  ///< true: it can be bought now, and the player does not know it yet

    // A kit. Each that stands in the world holds a number; the lowest free one is the next one's, and sets its price.
    double getMachineCurrentPrice() const { return currentPrice_; }
    int nextIdOfPurchase() const { return nextIdOfPurchase_; }
    void fixPurchaseOfNextId();
    void excludeMachineNumFromPurchased(int number);
    void modPrice(double factor);

    // Upgrades, each of which costs a coin at least
    PriceSteps getPricesFromLevel(int level) const;
    double getNextPurchasesPrice(int level, int number) const;
    int calcMaxNumberOfPurchases4Money(int level, double money) const;

    void save2Array(SaveWriter& to, const ShopContents& shop) const;
    void loadFromArray(SaveReader& from, ShopContents& shop);  ///< after the code

private:
    void recalc();

    const ShopRow row_;
    double basePriceModCoef_ = 1;
    std::set<int> idsOfMachinesPurchased_;  // the numbers held
    int nextIdOfPurchase_ = 0;
    double currentPrice_ = 0;
};
