/*
 * Follows the shop from its lists to a deal in a world: entries must fit together, prices depend
 * on what has been bought, and a purchase, sale or cancellation changes money, price and purchase
 * code in step. The price tests use single PurchaseParams without a world, while the purchase
 * tests go through the purchaser and then ask the shop of its world. That shop has to carry its
 * state through a save, forget it on a restart and withstand senseless numbers.
 */
#include "ingame/newcore/ShopContents.h"

#include <gtest/gtest.h>

#include <set>

#include "ProvingWorld.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/gui/InterfaceButton.h"

namespace {
int cogKit() { return Purchaser::findIdOfStringCode("PURC_CLAS_COG21"); }

// Reads each price before fixing the purchase, so the entry is `number` purchases further on
// afterwards and a second call continues from there.
std::vector<double> nextPrices(PurchaseParam& entry, int number) {
    std::vector<double> prices;
    for (int i = 0; i < number; ++i, entry.fixPurchaseOfNextId()) prices.push_back(entry.getMachineCurrentPrice());
    return prices;
}

// Without mustPay, so it works in a world that has no money.
uint32_t buy(ProvingWorld& place, int kit) {
    return place.purchaser->makePurchaseAndFinalize(kit, {400, 400})->purchaseCode;
}
}  // namespace

// ---- the catalogue -------------------------------------------------------------------------------------------------

TEST(Catalogue, namesOnlyWhatExists) {
    std::set<std::string_view> codes;
    for (const Kit& kit : KITS) {
        // This one code may occur twice.
        EXPECT_TRUE(codes.insert(kit.code).second || kit.code == "UPGD_ISL_WINDMILL") << kit.code;
        EXPECT_TRUE(kit.isUpgrade() || kit.parts.empty() || !kit.description.empty()) << kit.code;
        int number = 0;
        for (const KitPart& part : kit.parts) {
            // A part may refer only to parts before it: the third, number 2, to 0 or 1 but not to
            // itself.
            EXPECT_TRUE(part.from < number && part.to < number) << kit.code;
            ++number;
        }
    }
    for (const auto& [world, rows] : ShopContents::purchasesDataArray)
        for (const ShopRow& row : rows) {
            const Kit& kit = Purchaser::getKit(Purchaser::findIdOfStringCode(row.code));
            EXPECT_EQ(row.code, kit.code);
            EXPECT_FALSE(kit.parts.empty()) << row.code;
            EXPECT_EQ(row.code.starts_with("UPGD"), kit.isUpgrade()) << row.code;
        }
}

// ---- prices --------------------------------------------------------------------------------------------------------

TEST(Prices, halvesRoundUpAndFactorsGrow) {
    // The first price is half the given one, and the factor works on the unrounded value: 12.5,
    // 37.5, 112.5 and 337.5 become 13, 38, 113 and 338. A fourth argument makes the factor itself
    // grow: 5 * 4 = 20, * 8 = 160, * 12 = 1920. The last prices of the beacon exceed the range of
    // a 64-bit integer.
    PurchaseParam cog({"PURC_A", 25, 3}, 0), engine({"PURC_B", 10, 4, 4}, 0), beacon({"PURC_C", 1.1e15, 10}, 0);
    EXPECT_EQ((std::vector<double>{13, 38, 113, 338}), nextPrices(cog, 4));
    EXPECT_EQ((std::vector<double>{5, 20, 160, 1920}), nextPrices(engine, 4));
    EXPECT_EQ((std::vector<double>{5.5e14, 5.5e15, 5.5e16, 5.5e17, 5.5e18, 5.5e19}), nextPrices(beacon, 6));

    PurchaseParam cheaper({"PURC_A", 25, 3}, 0);
    cheaper.modPrice(.5);
    cheaper.fixPurchaseOfNextId();
    // 25 / 2 * 3 * .5 = 18.75, rounded only at the end.
    EXPECT_EQ(19, cheaper.getMachineCurrentPrice());
}

TEST(Prices, soldMachineGivesItsPriceBack) {
    PurchaseParam cog({"PURC_A", 25, 3}, 0);
    nextPrices(cog, 3);
    // Of the numbers 0, 1 and 2 the first becomes free again; 7 was never bought and changes
    // nothing.
    cog.excludeMachineNumFromPurchased(0);
    cog.excludeMachineNumFromPurchased(7);
    EXPECT_EQ(0, cog.nextIdOfPurchase());
    // Number 0 is filled first at 13; 1 and 2 are still taken, so number 3 follows at 338.
    EXPECT_EQ((std::vector<double>{13, 338}), nextPrices(cog, 2));
}

TEST(Prices, upgradesAreCountedToTheLastCoin) {
    const PurchaseParam upgrade({"UPGD_A", 300, 2}, 0);
    // The prices are 150, 300 and 600; from number 1 on, two cost 300 + 600. With 1000 coins the
    // first two, 450 together, can be paid, but not all three for 1050.
    EXPECT_EQ(900, upgrade.getNextPurchasesPrice(1, 2));
    EXPECT_EQ(0, upgrade.getNextPurchasesPrice(5, 0));
    EXPECT_EQ(0, upgrade.calcMaxNumberOfPurchases4Money(0, 149));
    EXPECT_EQ(1, upgrade.calcMaxNumberOfPurchases4Money(0, 150));
    EXPECT_EQ(2, upgrade.calcMaxNumberOfPurchases4Money(0, 1000));

    PurchaseParam nearlyFree({"UPGD_B", 1, 1.1}, 0);
    nearlyFree.modPrice(1e-9);
    // However small the factor, a purchase costs at least one coin, so five coins buy five.
    EXPECT_EQ(5, nearlyFree.calcMaxNumberOfPurchases4Money(0, 5));
    EXPECT_GT(nearlyFree.calcMaxNumberOfPurchases4Money(0, 1e300), 1000);
    // No number of purchases would use up infinite money, so the answer is 0 instead of an endless
    // count.
    EXPECT_EQ(0, nearlyFree.calcMaxNumberOfPurchases4Money(0, std::numeric_limits<double>::infinity()));
}

TEST(Shop, showsWhatComesWithinReach) {
    PurchaseParam cog({"PURC_A", 100'000, 4}, 0), secret({"PURC_B", 1, 4, 0, true}, 0);
    // The first price is 50,000. Above a quarter of it the entry is announced, and it stays so
    // when the money is gone. It is news only when first affordable; later it changes between too
    // dear and available without notice. The days build on each other, so their order matters.
    const struct {
        double money;
        PurchaseParam::Status status;
        bool isNews;
    } days[] = {{12'500, PurchaseParam::HIDDEN, false},    {12'501, PurchaseParam::COMING, false},
                {0, PurchaseParam::COMING, false},         {50'000, PurchaseParam::AVAILABLE, true},
                {50'000, PurchaseParam::AVAILABLE, false}, {49'999, PurchaseParam::TOO_DEAR, false},
                {50'000, PurchaseParam::AVAILABLE, false}};
    for (const auto& day : days) {
        EXPECT_EQ(day.isNews, cog.updateAvailability(day.money)) << day.money;
        EXPECT_EQ(day.status, cog.unlockStatus) << day.money;
        EXPECT_FALSE(secret.updateAvailability(day.money));
    }
}

// ---- purchases -----------------------------------------------------------------------------------------------------

TEST(Purchase, cogIsBoughtForItsPriceAndSoldAgain) {
    ProvingWorld place;
    place.begin();
    World& world = *place.world;
    world.fixMoneyEarnings(1000);
    const auto price = [&] { return world.shop->getCurrentPrice4Purchase(cogKit()); };
    EXPECT_EQ(13, price());
    Machine* cog = place.purchaser->makePurchaseAndFinalize(cogKit(), {400.7, 300},
                                                            {.mustPay = true, .needsPostMoveFunctions = true});
    EXPECT_EQ(987, world.money);
    EXPECT_EQ(38, price());
    // Machines are placed on whole units, so 400.7 becomes 400.
    EXPECT_EQ((Point{400, 300}), cog->position());
    EXPECT_EQ(13, cog->purchasedPrice);
    // A purchase code is 10,000 times the running number, which starts at 1, plus the id of the
    // kit.
    EXPECT_EQ(10'000u + uint32_t(cogKit()), cog->purchaseCode);
    EXPECT_TRUE(world.factory->find<ClassicCog>());

    const Ref<InterfaceButton> sell = make<InterfaceButton>(0, "handlerInside");
    // The command is chosen by this text, and the machine must be set before the touch is handled.
    sell->subTxtCode = "sell";
    sell->setAssociatedMachine(cog);
    place.commands.react2MomentaryButtonTouch(sell);
    // Nine tenths of the price come back, 11.7 coins, and the number becomes free, so the next cog
    // costs 13 again.
    EXPECT_DOUBLE_EQ(987 + .9 * 13, world.money);
    EXPECT_EQ(13, price());
    EXPECT_TRUE(world.objects.isEmpty());
}

TEST(Purchase, freeOneComesFirst) {
    ProvingWorld place;
    place.begin();
    place.world->fixMoneyEarnings(100);
    place.world->shop->giveFreePurchases(cogKit(), 1);
    EXPECT_EQ(0, place.world->shop->getCurrentPrice4Purchase(cogKit()));
    EXPECT_EQ(0, place.purchaser->makePurchaseAndFinalize(cogKit(), {}, {.mustPay = true})->purchasedPrice);
    EXPECT_EQ(100, place.world->money);
    // The free cog counts as the first of its kind, so the next one has the second price.
    EXPECT_EQ(38, place.world->shop->getCurrentPrice4Purchase(cogKit()));
}

TEST(Purchase, cancelledOneCostsOnlyItsCode) {
    ProvingWorld place;
    place.begin();
    const Group ghosts = place.purchaser->makePurchase(cogKit(), {});
    EXPECT_FALSE(place.factory->find<ClassicCog>());
    place.world->rollBackPrePurchasedObjects();
    EXPECT_TRUE(place.world->objects.isEmpty());
    // The cancelled purchase has used up the first code, but not the first price: after this one
    // the next costs 38, not 113.
    EXPECT_EQ(20'000u + uint32_t(cogKit()), buy(place, cogKit()));
    EXPECT_EQ(38, place.world->shop->getCurrentPrice4Purchase(cogKit()));
}

TEST(Purchase, whatCannotBeBuiltIsNot) {
    ProvingWorld place;
    place.begin();
    // Ids without a kit that can be built give an empty group.
    for (int id : {-1, 7, 16, 100'000}) EXPECT_TRUE(place.purchaser->makePurchase(id, {}).empty()) << id;
}

// ---- saves ---------------------------------------------------------------------------------------------------------

TEST(Shop, goesOnWhereItWasSaved) {
    const int stranger = Purchaser::findIdOfStringCode("PURC_OLDCOG");  // comes with the world, but is not sold in it
    std::vector<double> cells;
    uint32_t lastCode = 0;
    {
        ProvingWorld place;
        place.begin();
        buy(place, cogKit());
        buy(place, stranger);
        lastCode = buy(place, stranger);
        place.world->shop->trigUnlockPurchase(cogKit(), 2);
        place.world->shop->modPurchasePrice(cogKit(), .5);
        place.world->save2Ar(cells);
    }
    ProvingWorld place;
    place.load(cells);
    place.play(1);
    // This reference is read again after the restart, so the shop must keep its entries in place.
    const PurchaseParam& cog = *place.world->shop->getPurchaseParamOfCode(cogKit());
    EXPECT_EQ(2, cog.numFreeAvailable);
    // One purchase and the halved factor together give 18.75, rounded to 19; the free ones do not
    // enter into this price.
    EXPECT_EQ(19, cog.getMachineCurrentPrice());
    EXPECT_FALSE(cog.isUnlockedByTriggerOnly);
    EXPECT_EQ(20'000u + uint32_t(cogKit()), buy(place, cogKit()));
    // Two were bought before the save, so the third code follows, although this shop does not
    // offer the kit.
    EXPECT_EQ(lastCode + 10'000, buy(place, stranger));

    place.world->doRestart();
    EXPECT_EQ(0, cog.numFreeAvailable);
    EXPECT_EQ(13, cog.getMachineCurrentPrice());
    EXPECT_EQ(10'000u + uint32_t(cogKit()), buy(place, cogKit()));
}

TEST(Shop, damagedSaveIsHarmless) {
    const double huge = 1e300;
    ProvingWorld place;
    // All rows go into the same shop one after another, so each also meets what the previous one
    // has left.
    for (const std::vector<double>& cells :
         std::vector<std::vector<double>>{{huge, 1, 2, 3},
                                          {2, huge, 0, huge, 0, 0, 99, huge, 0, 1, huge},
                                          {1, double(cogKit()), 0, -5, 0, 0, -1, -7, 3, 0, 2, -4, 0, -1}}) {
        SaveReader from(cells, "0.5.8");
        place.world->shop->loadFromAr(from);
    }
    const PurchaseParam& cog = *place.world->shop->getPurchaseParamOfCode(cogKit());
    EXPECT_EQ(0, cog.numFreeAvailable);
    EXPECT_EQ(PurchaseParam::HIDDEN, cog.unlockStatus);
    // The second price: one purchase has been counted, while the senseless numbers have brought no
    // free ones and unlocked nothing.
    EXPECT_EQ(38, cog.getMachineCurrentPrice());
}
