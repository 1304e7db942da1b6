/*
 * Holds the entries of a world's price list and checks them against the player's money. The money
 * arrives through `updateItemsAvailabilityWithMoney` and is remembered, so that a change to a
 * single entry can be checked at once with the same sum. Entries are found by code, and a code
 * that isn't sold here gives null, which the callers turn into a price of 0 or no change. How
 * often each kit was built is kept beside the entries, by code, and travels in their records when
 * saved.
 */
#include "ingame/newcore/ShopContents.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "managers/EnhanceWrapper.h"
#include "service/chance.h"

constexpr int SHORTEST_RECORD = 7;  // numbers per entry in the oldest saves

ShopContents::ShopContents(int worldId) {
    const auto list = purchasesDataArray.find(worldId);
    // A world without a price list gets an empty shop.
    if (list == purchasesDataArray.end()) return;
    for (const ShopRow& row : list->second)
        purchaseParams.push_back(make<PurchaseParam>(row, Purchaser::findIdOfStringCode(row.code)));
}

template <class Condition>
static PurchaseParam* findEntry(const std::vector<Ref<PurchaseParam>>& entries, Condition condition) {
    const auto found =
        std::ranges::find_if(entries, [&](const Ref<PurchaseParam>& entry) { return condition(*entry); });
    // The pointer is borrowed: the list of entries keeps the ownership.
    return found == entries.end() ? nullptr : found->get();
}

PurchaseParam* ShopContents::getPurchaseParamOfCode(int code) const {
    return findEntry(purchaseParams, [=](const PurchaseParam& entry) { return entry.codeInPurchaser == code; });
}

PurchaseParam* ShopContents::getPurchaseParamOfCode(std::string_view kit) const {
    return getPurchaseParamOfCode(Purchaser::findIdOfStringCode(kit));
}

PurchaseParam* ShopContents::getUpgradePurchase4Machine(const ProcessorOfItems& machine) const {
    // Upgrades are sold per class, so the first upgrade entry whose kit holds the machine's class
    // is the one.
    return findEntry(purchaseParams, [&](const PurchaseParam& entry) {
        return entry.isUpgradePurchase && Purchaser::getKit(entry.codeInPurchaser).holds(machine.myClass);
    });
}

double ShopContents::getCurrentPrice4Purchase(int code) const {
    const PurchaseParam* entry = getPurchaseParamOfCode(code);
    // Free ones come first: the price shows only once `numFreeAvailable` is used up.
    return entry && entry->numFreeAvailable <= 0 ? entry->getMachineCurrentPrice() : 0;
}

int ShopContents::getRandomAvailablePurchaseCode(double minPrice) const {
    // Kits that are coming or too dear qualify as well as available ones; the money plays no part
    // here.
    const PurchaseParam* chosen = Routines::chooseAny(purchaseParams, [=](const PurchaseParam& entry) {
        return !entry.isUpgradePurchase && entry.unlockStatus != PurchaseParam::HIDDEN &&
               entry.getMachineCurrentPrice() >= minPrice;
    });
    return chosen ? chosen->codeInPurchaser : -1;
}

// ---- what the player can afford ------------------------------------------------------------------------------------

void ShopContents::updateItemsAvailabilityWithMoney(double money) {
    // Stored before the loop, because `update` reads it for each entry. `onUpdate` follows the
    // loop and so finds all entries up to date.
    money_ = money;
    for (const Ref<PurchaseParam>& entry : purchaseParams) update(*entry);
    if (onUpdate) onUpdate();
}

void ShopContents::update(PurchaseParam& entry) {
    // Goes on only when a kit becomes affordable for the first time since it was hidden or coming,
    // so the signal and the logged event aren't repeated as the money goes up and down.
    if (!entry.updateAvailability(money_)) return;
    if (onNewPurchaseAvailable) onNewPurchaseAvailable();
    const std::string name(Purchaser::getKit(entry.codeInPurchaser).name);
    EnhanceWrapper::logEventObject("user_action", {{"unlock", "unlock"}, {"purch", name}});
}

// ---- what happens to an entry --------------------------------------------------------------------------------------

void ShopContents::change(int code, const std::function<void(PurchaseParam&)>& how) {
    PurchaseParam* entry = getPurchaseParamOfCode(code);
    if (!entry) return;
    how(*entry);
    // Checks with the money of the last update, so a lower price can make the entry available
    // right here.
    update(*entry);
}

void ShopContents::giveFreePurchases(int code, int number) {
    change(code, [=](PurchaseParam& entry) { entry.numFreeAvailable += number; });
}

void ShopContents::modPurchasePrice(int code, double factor) {
    change(code, [=](PurchaseParam& entry) { entry.modPrice(factor); });
}

void ShopContents::trigUnlockPurchase(int code, int numFree) {
    change(code, [=](PurchaseParam& entry) {
        // Cleared before `change` runs its check, which would otherwise leave the entry hidden. It
        // may still stay hidden if the money is no more than a quarter of the price.
        entry.isUnlockedByTriggerOnly = false;
        entry.numFreeAvailable += numFree;
    });
}

void ShopContents::fixShopPricesRegardingMachineOfId(int code, int number) {
    // The price is recalculated at once, but the status waits for the next update with money, as
    // this doesn't go through `change`.
    if (PurchaseParam* entry = getPurchaseParamOfCode(code)) entry->excludeMachineNumFromPurchased(number);
}

void ShopContents::resetPurchasesCompletely() {
    for (const Ref<PurchaseParam>& entry : purchaseParams) entry->reset();
    // The entries don't hold these counts, so resetting them isn't enough.
    numPurchasesOfEachType_.clear();
}

int ShopContents::getNumPurchasesOfType(int code) const {
    // A lookup with `find` leaves the map as it is; a kit that was not built yet counts as 0.
    const auto found = numPurchasesOfEachType_.find(code);
    return found == numPurchasesOfEachType_.end() ? 0 : found->second;
}

// ---- saves ---------------------------------------------------------------------------------------------------------

void ShopContents::save2Ar(SaveWriter& to) const {
    to.write(double(purchaseParams.size()));
    for (const Ref<PurchaseParam>& entry : purchaseParams) entry->save2Array(to, *this);
}

void ShopContents::loadFromAr(SaveReader& from) {
    for (int i = from.count(SHORTEST_RECORD); i > 0; --i) {
        // The code is read here to find the entry; `loadFromArray` goes on right behind it.
        const int code = from.whole();
        Ref<PurchaseParam> entry = getPurchaseParamOfCode(code);
        if (!entry) entry = make<PurchaseParam>(ShopRow{}, code);  // no longer for sale: read only to get past it
        entry->loadFromArray(from, *this);
    }
}
