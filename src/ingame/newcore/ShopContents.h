#pragma once

#include "ingame/newcore/PurchaseParam.h"

class ProcessorOfItems;

/// What a world sells, kits and upgrades, in the order of its price list. The `code` of a kit is its place in the
/// catalogue. A kit that isn't sold here has the price 0, and changes to it do nothing.
class ShopContents {
public:
    explicit ShopContents(int worldId);

    static const std::map<int, std::vector<ShopRow>> purchasesDataArray;  ///< the price lists, by world

    std::vector<Ref<PurchaseParam>> purchaseParams;
    PurchaseParam* getPurchaseParamOfCode(int code) const;
    PurchaseParam* getPurchaseParamOfCode(std::string_view kit) const;
    PurchaseParam* getUpgradePurchase4Machine(const ProcessorOfItems& machine) const;
    double getCurrentPrice4Purchase(int code) const;                 ///< 0 while it is free
    int getRandomAvailablePurchaseCode(double minPrice = 11) const;  ///< of the kits that the player knows; -1: none

    void updateItemsAvailabilityWithMoney(double money);
    std::function<void()> onUpdate;                ///< prices and buttons may look different now
    std::function<void()> onNewPurchaseAvailable;  ///< a kit can be bought for the first time

    // Changes to an entry. The caller then calls `updateItemsAvailabilityWithMoney`, once for all changes.
    void giveFreePurchases(int code, int number);
    void modPurchasePrice(int code, double factor);
    void trigUnlockPurchase(int code, int numFree = 0);
    void fixShopPricesRegardingMachineOfId(int code, int number);  ///< one was sold: the next one is cheaper again
    void resetPurchasesCompletely();

    // How often each kit was built in this run, for sale or not. With the kit's number this makes the purchase code.
    int getNumPurchasesOfType(int code) const;
    void setNumPurchasesOfType(int code, int number) { numPurchasesOfEachType_[code] = std::max(0, number); }

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    void change(int code, const std::function<void(PurchaseParam&)>& how);
    void update(PurchaseParam& entry);

    double money_ = 0;
    std::map<int, int> numPurchasesOfEachType_;
};
