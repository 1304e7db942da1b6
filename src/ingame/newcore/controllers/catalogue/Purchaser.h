#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/catalogue/Kit.h"
#include "platform/Single.h"

/// How a kit is bought that the player does not place himself.
struct PurchaseOptions {
    bool isReflected = false;
    bool mustPay = false;
    bool needsPostMoveFunctions = false;  ///< the world is at work already
    bool isFromSlot = false;              ///< it stays exactly where it is built, whatever it overlaps
};

/// The catalogue of all that can be bought, and the road from one of its rows to machines that stand in the world. A kit is
/// known by its place in the catalogue. Each game screen has a Purchaser.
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

    /// Settles a kit with the shop, if that sells it: the main machine gets its number, and the next one costs more. It is
    /// paid with a free purchase, if there is one, or with money.
    void calcMoneySpendings4PurchaseOfCodeAndNextPurchasePriceIncrease(int id, Machine* mainMachine,
                                                                       bool mustPay = true);

    /// Builds, snaps, links and settles a kit in one go, for layouts and for machines that bring others along.
    Machine* makePurchaseAndFinalize(int id, Point at, const PurchaseOptions& how = {});

    void react2LoadedPurchase(uint32_t purchaseCode);  ///< new ones must not melt into it

private:
    static constexpr uint32_t CODES = 10'000;  // purchase codes count in these steps
    static constexpr int MAX_ORDINAL = 200'000;

    MainFactory* factory_ = nullptr;
};
