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
    double factor = 4, factorGrowth = 0;   ///< from one price to the next; the factor itself grows each time
    bool isUnlockedByTriggerOnly = false;  ///< hidden until something happens in the world
    int numFree = 0;                       ///< free ones at the start of a run
};

/// Prices that follow each other, each a whole number of coins.
struct PriceSteps {
    double price, factor, factorGrowth;
    void next();
};

/// A shop's entry for one kit, or for the upgrades of one class, with its state in this run.
class PurchaseParam : public Counted {
public:
    /// Saves hold these numbers.
    enum Status {
        HIDDEN,
        TOO_DEAR,   ///< the money once covered the price, but no longer does
        AVAILABLE,  ///< the money covers the price
        COMING      ///< the money has passed a quarter of the price, but never reached it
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

    // For kits. Each one in the world holds a number; the next one gets the lowest free number, which sets its price.
    double getMachineCurrentPrice() const { return currentPrice_; }
    int nextIdOfPurchase() const { return nextIdOfPurchase_; }
    void fixPurchaseOfNextId();
    void excludeMachineNumFromPurchased(int number);
    void modPrice(double factor);

    // For upgrades, each of which costs at least one coin
    PriceSteps getPricesFromLevel(int level) const;
    double getNextPurchasesPrice(int level, int number) const;
    int calcMaxNumberOfPurchases4Money(int level, double money) const;

    void save2Array(SaveWriter& to, const ShopContents& shop) const;
    void loadFromArray(SaveReader& from, ShopContents& shop);  ///< the caller has read the code

private:
    void recalc();

    const ShopRow row_;
    double basePriceModCoef_ = 1;
    std::set<int> idsOfMachinesPurchased_;  // numbers of the kits in the world
    int nextIdOfPurchase_ = 0;
    double currentPrice_ = 0;
};
