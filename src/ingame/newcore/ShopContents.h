#pragma once

#include "ingame/newcore/PurchaseParam.h"

class ProcessorOfItems;

/// The shop of a world: what is for sale there, kits and upgrades, in the order of the world's price list. Kits are named by
/// their places in the catalogue; a kit that is not for sale here costs nothing and stays as it is.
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
    std::function<void()> onNewPurchaseAvailable;  ///< the player should have a look

    // What happens to an entry. Whoever does this updates the shop afterwards, as often several things happen at once.
    void giveFreePurchases(int code, int number);
    void modPurchasePrice(int code, double factor);
    void trigUnlockPurchase(int code, int numFree = 0);
    void fixShopPricesRegardingMachineOfId(int code, int number);  ///< it was sold: the next one is cheaper again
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
