#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/catalogue/Kit.h"
#include "platform/Single.h"

/// How a kit is bought that the player does not place himself.
struct PurchaseOptions {
    bool isReflected = false;
    bool mustPay = false;
    bool needsPostMoveFunctions = false;  ///< the world is already running
    bool isFromSlot = false;              ///< it stays exactly where it is built, whatever it overlaps
};

/// The catalogue of all that can be bought, and what turns one of its rows into machines in the world. The id of a kit
/// is its place in the catalogue. Each game screen has a Purchaser.
class Purchaser : public Counted {
public:
    static Single<Purchaser> purchaser;

    void registerFactory(MainFactory* factory) { factory_ = factory; }

    static const Kit& getKit(int id);                      ///< an empty one for a number that no kit has
    static int findIdOfStringCode(std::string_view code);  ///< -1: none
    static int getKitOfPurchase(uint32_t purchaseCode) { return int(purchaseCode % CODES); }
    static std::string getNameOfPurchaseLoc(int id);
    static std::string getExplOfPurchaseLoc(int id);

    /// Builds a kit around a point, for the player to approve. All that is built together shares a purchase code.
    Group makePurchase(int id, Point at);

    /// Settles a kit with the shop, if that sells it: the main machine gets its number, and the next kit costs more. A
    /// free purchase pays for it, if there is one; otherwise money does.
    void calcMoneySpendings4PurchaseOfCodeAndNextPurchasePriceIncrease(int id, Machine* mainMachine,
                                                                       bool mustPay = true);

    /// Builds, snaps, links and settles a kit in one go, for layouts and for machines that bring others along.
    Machine* makePurchaseAndFinalize(int id, Point at, const PurchaseOptions& how = {});

    void react2LoadedPurchase(uint32_t purchaseCode);  ///< so that no new purchase gets the same code

private:
    static constexpr uint32_t CODES = 10'000;  // a purchase code is kit id + CODES * ordinal
    static constexpr int MAX_ORDINAL = 200'000;

    MainFactory* factory_ = nullptr;
};
