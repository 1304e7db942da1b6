/*
 * Plays the city world from code and checks how rotation, light and money travel through it. Each
 * test of the fixture starts with a fresh world, buys machines at places reckoned from the bank or
 * a house, lets time run with play() or stayAway(), and compares speeds, earnings or looks with
 * figures worked out beforehand. New buildings have to unfold before they pass rotation on, which
 * unfoldAll() brings about at once. Several tests send the world through load(save()) midway and
 * look their machines up anew after it.
 */
#include <gtest/gtest.h>

#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/descendants/bgds/city/valley.h"
#include "ingame/newcore/descendants/machines/city/Bellows.h"
#include "ingame/newcore/descendants/machines/city/BigSunPropeller.h"
#include "ingame/newcore/descendants/machines/city/KnockerBooster.h"
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"
#include "ingame/newcore/descendants/machines/city/MoneyChestKnocker.h"
#include "ingame/newcore/descendants/machines/city/TaxCollector.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingCentralBank.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingTavern.h"
#include "ingame/newcore/descendants/machines/city/dwellings.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/worlds/city/ClockworkCityWorld.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "ingame/spoiledSaves.h"
#include "platform/Bitmap.h"
#include "stage/PlayedWorld.h"
#include "stage/Wishes.h"

namespace {
// y grows downwards. The houses stand 200 to either side of the bank; ON_HOUSE and ON_STOREY are
// steps from a building to what stands on it, so a storey on the right house is at (680, 958) and
// the next at (680, 837).
constexpr Point BANK{480, 850}, RIGHT_HOUSE{680, 1100}, LEFT_HOUSE{280, 1100}, ON_HOUSE{0, -142}, ON_STOREY{0, -121};

struct City : testing::Test, PlayedWorld {
    City() : PlayedWorld(make<ClockworkCityWorld>()) { begin(); }

    template <class T = Machine>
    T* build(std::string_view kit, Point at) {
        return as<T>(WorldTools::buy(kit, at, {.needsPostMoveFunctions = true, .isFromSlot = true}));
    }
    Dwelling* buildHouse(Point at = RIGHT_HOUSE) { return build<Dwelling>("PURC_UNFOLDBUILD_HOUSE", at); }
    Dwelling* buildStorey(Point at) { return build<Dwelling>("PURC_UNFOLDEXP_MONEY", at); }
    Machine* buildPlanet(int level) {
        Machine* planet = build("PURC_PLANET", the<MechanicalSun>()->position());
        planet->upgrade(level);
        return planet;
    }
    MoneyChestKnocker* buildKnocker(Point house) {
        auto* knocker = build<MoneyChestKnocker>("PURC_KNOCKER", house + Point{-140, 127});
        // Gives it a speed of its own, as no cog drives it here.
        knocker->ownOmega = 1;
        return knocker;
    }
    TaxCollector* buildCollector(const Machine* house) {
        // The collector's place is reckoned from a pin of the house, so it can only be bought once
        // the house stands.
        const Point door = house->findPinOfType(CONN_JUSTPOSITION9)->outer();
        return build<TaxCollector>("PURC_TAXCOLLECTOR", door - Point{113, 87});
    }

    /// Unfolds all buildings, as if they had been turned long enough.
    void unfoldAll() {
        // Unfolding is decided by the rotation gathered so far, so the full amount is written in
        // directly. The short play() lets the world act on it.
        for (UnfoldingBuilding* building : player.wishes().findKindOf<UnfoldingBuilding>())
            building->totalPhiGeneratedByLifetime = building->phi2Unfold;
        play(.1);
    }
};

/// The place and the scale of every visible picture.
std::vector<double> describeLooks(const DisplayObject& shown) {
    // A hidden object yields an empty list and takes its children with it, which is how a test can
    // ask whether the box is shown at all.
    if (!shown.visible()) return {};
    std::vector<double> all{shown.x(), shown.y(), shown.scaleX(), shown.scaleY()};
    if (const Sprite* group = as<const Sprite>(&shown))
        for (const Ref<DisplayObject>& child : group->children())
            std::ranges::copy(describeLooks(*child), std::back_inserter(all));
    return all;
}
}  // namespace

// ---- buildings -----------------------------------------------------------------------------------------------------

TEST_F(City, theSunUnfoldsTheBankAndThatOpensTheRowsOfHouses) {
    const auto countOpenSlots = [&] {
        return std::ranges::count_if(player.wishes().findKindOf<PlannedMachineSlot>(),
                                     &PlannedMachineSlot::canBPurchased);
    };
    // Of the 44, whose sign does not matter, 19 are left for the bank, which needs 20. The 6 below
    // finish it with 1 and hand 5 on to the cog.
    the<MechanicalSun>()->receivePhase(-44);  // the first 25 only draw the crystal back
    play(9);
    EXPECT_NEAR(the<UnfoldingCentralBank>()->getUnfoldedShare(), 19. / 20, .01);
    EXPECT_EQ(the<ClassicCog>()->totalPhiGeneratedByLifetime, 0);
    EXPECT_EQ(countOpenSlots(), 0);

    the<MechanicalSun>()->receivePhase(6);
    play(9);
    EXPECT_NEAR(the<ClassicCog>()->totalPhiGeneratedByLifetime, 5, .01);
    EXPECT_EQ(countOpenSlots(), 2);
}

TEST_F(City, eachNewBuildingTakesLongerAndAHalfBuiltOneIsTheSameAfterALoad) {
    Dwelling* house = buildHouse();
    EXPECT_EQ(house->phi2Unfold, 40);
    buildHouse(LEFT_HOUSE);
    EXPECT_EQ(buildStorey(RIGHT_HOUSE + ON_HOUSE)->phi2Unfold, 180);

    std::vector<double> before;
    // `before` holds the looks of the previous share, so each stage must differ from the last one.
    // The box appears from .9 on, that is only for .95 here.
    for (double share : {0., .3, .65, .85, .95}) {
        house->totalPhiGeneratedByLifetime = 40 * share;
        play(.1);
        const std::vector<double> looks = describeLooks(*house), box = describeLooks(*the<UnfoldingMoneyBox>());
        EXPECT_NE(looks, std::exchange(before, looks)) << share;
        EXPECT_EQ(box.empty(), share < .9);
        load(save());
        play(.1);
        // The load has made new objects, so the pointer has to be fetched again.
        house = the<UnfoldingBasicHouse>();
        EXPECT_EQ(house->phi2Unfold, 40);
        EXPECT_EQ(describeLooks(*house), looks) << share;
        EXPECT_EQ(describeLooks(*the<UnfoldingMoneyBox>()), box) << share;
    }
    unfoldAll();
}

TEST_F(City, aHouseThatIsJustBegunReachesUpToWhatItBears) {
    Dwelling* const house = buildHouse();
    house->totalPhiGeneratedByLifetime = 0;
    play(.1);
    double top = 0;
    // Upwards is negative, so the least top is the highest. Narrow pieces do not count: it has to
    // be something wider than 150 that reaches up to -142, where a storey would stand.
    for (const DisplayObject* piece : house->children())
        if (piece->visible() && piece->boundsIn(house).width() > 150) top = std::min(top, piece->boundsIn(house).top);
    EXPECT_NEAR(top, ON_HOUSE.y, 10);
}

TEST_F(City, rotationGoesAlongTheRowsAndUpTheStacksOnceAlsoAfterALoad) {
    for (Point at : {RIGHT_HOUSE, RIGHT_HOUSE + Point{400, 0}, LEFT_HOUSE, LEFT_HOUSE - Point{400, 0}}) buildHouse(at);
    buildStorey(LEFT_HOUSE + ON_HOUSE);
    buildStorey(LEFT_HOUSE + ON_HOUSE + ON_STOREY);
    the<UnfoldingCentralBank>()->ownOmega = 10;
    unfoldAll();
    // In the order of building: right, far right, left, far left and two storeys. The bank's 10
    // reaches the nearest houses as 5, a house further out as 4, and a storey as the 5 of its
    // house. The mirroring alternates up the left stack: -1, 1, -1.
    const struct { double counted, mirror; } EXPECTED[] = {{5, 1}, {4, 1}, {5, -1}, {4, -1}, {5, 1}, {5, -1}};
    // The load runs after each pass, so the second pass measures the loaded world against the same
    // table.
    for (int loads = 0; loads < 2; ++loads, load(save()))
        for (size_t i = 0; const Dwelling* house : player.wishes().findKindOf<Dwelling>()) {
            EXPECT_NEAR(measureSpeed(house, 1), EXPECTED[i].counted, .01) << i;
            EXPECT_EQ(house->objScaleX, EXPECTED[i++].mirror) << i;
        }
}

TEST_F(City, aWindmillDrivesTheHouseAtTheFootOfItsStackAndBellowsDriveTheWindmill) {
    const Dwelling* house = buildHouse();
    const Dwelling* storey = buildStorey(RIGHT_HOUSE + ON_HOUSE);
    const Machine* mill = build("PURC_UNFOLDEXP_WINDMILL", storey->position() + ON_STOREY);
    EXPECT_EQ(measureSpeed(house), 0) << "it is still building itself";
    unfoldAll();
    EXPECT_NEAR(measureSpeed(house), .5, .001);
    EXPECT_NEAR(measureSpeed(storey), .5, .001);

    for (double side : {-1, 1}) {
        Machine* bellows = build("PURC_BELLOWS", mill->position() + Point{side * 192, side * 46 - 196});
        bellows->upgrade(2);
        EXPECT_EQ(bellows->objScaleX, -side);
    }
    // The mill's own 1 and half of 2 from each of the two bellows make 3, and a house turns at
    // half of that, 1.5.
    EXPECT_NEAR(measureSpeed(house, 100), (1 + 2 * 2. / 2) / 2, .03);

    EXPECT_FALSE(house->isSellable());
    EXPECT_FALSE(storey->isSellable());
    sell(mill);
    EXPECT_TRUE(storey->isSellable());
    EXPECT_EQ(measureSpeed(house), 0);
}

TEST_F(City, aTowerHasItsOwnShareOfTheSun) {
    const Dwelling* house = buildHouse();
    build("PURC_UNFOLDEXP_TOWER", RIGHT_HOUSE + ON_HOUSE);
    buildPlanet(4);
    unfoldAll();
    play(15);
    // A planet of level 4 turns the sun at 5. Bank and tower pass on 2.5 each, and the house takes
    // half of the sum, 2.5.
    EXPECT_NEAR(measureSpeed(house, 100), (2.5 + 2.5) / 2, .05);
}

TEST_F(City, whatIsCarriedToAnotherRoofServesTheNewHouseAsItDidTheOld) {
    const Dwelling* houses[] = {buildHouse(), buildHouse(LEFT_HOUSE)};
    buildPlanet(4);
    const struct {
        std::string_view kit;
        double own, added;  // `added` to the 2.5 that the bank gives; houses count half
    } CASES[] = {
        {"PURC_UNFOLDEXP_MONEY", 1.25, 0}, {"PURC_UNFOLDEXP_WINDMILL", 1, 1}, {"PURC_UNFOLDEXP_TOWER", 2.5, 2.5}};
    for (const auto& [kit, own, added] : CASES) {
        auto* storey = build<UnfoldingBuilding>(kit, RIGHT_HOUSE + ON_HOUSE);
        const double phi2Unfold = storey->phi2Unfold;
        unfoldAll();
        // The storey starts on house 0, goes to house 1, is set down there again, and returns.
        // Only the house below it may gain: with the windmill it turns at (2.5 + 1) / 2 = 1.75 and
        // the other at 1.25.
        for (int side : {1, 1, 0}) {
            ASSERT_TRUE(player.move(storey, Player::Places{houses[side]->position() + ON_HOUSE})) << kit;
            play(15, .25);
            EXPECT_NEAR(measureSpeed(storey, 20), own, .05) << kit;
            EXPECT_NEAR(measureSpeed(houses[side], 20), (2.5 + added) / 2, .05) << kit;
            EXPECT_NEAR(measureSpeed(houses[1 - side], 20), 2.5 / 2, .05) << kit;
        }
        EXPECT_EQ(storey->phi2Unfold, phi2Unfold);
        sell(storey);
    }
}

TEST_F(City, theBuildingsThatNoShopSellsFormRowsLikeHouses) {
    // The tavern is the neighbour of both others, which turn at 8 and 9 of the bank's 10. It
    // cannot be sold while they stand there.
    auto* tavern = build<UnfoldingTavern>("PURC_UNFOLDBUILD_TAVERN", RIGHT_HOUSE);
    const Machine* tower = build("PURC_UNFOLDBUILD_TOWER", RIGHT_HOUSE + Point{400, 0});
    const Machine* mill = build("PURC_UNFOLDBUILD_WINDMILL", RIGHT_HOUSE + Point{0, 500});
    the<UnfoldingCentralBank>()->ownOmega = 10;
    play(30);
    EXPECT_NEAR(measureSpeed(tower), 8, .01);
    EXPECT_NEAR(measureSpeed(mill), 9, .01);
    EXPECT_GT(tavern->lifetimeEarnings, 300);
    EXPECT_FALSE(tavern->isSellable());
    sell(tower);
    sell(mill);
    EXPECT_TRUE(tavern->isSellable());
}

TEST_F(City, housesAndTheSunTellTheirFigures) {
    Dwelling* house = buildHouse();
    house->upgrade(150);
    the<UnfoldingCentralBank>()->ownOmega = 10;
    unfoldAll();
    play(5);
    EXPECT_NE(house->buildInfoTextString().find("Output coin: 9344\nProduction: 233K CPM"), std::string::npos)
        << house->buildInfoTextString();
    // Levels 0, 1 and 2 form a series and level 2 comes twice: 1.4 * 1.2 * 1.0 is 1.68, shown as
    // 1.7.
    for (int level : {0, 1, 2, 2}) buildPlanet(level);
    play(4);
    EXPECT_TRUE(the<MechanicalSun>()->buildInfoTextString().ends_with(
        "Light output: 1.7 (from same planets: 1.2, from planets series: 1.4, from propeller: 1.0)"));
}

TEST_F(City, everyLevelIsWorthWhatItsTableSays) {
    const Machine* house = buildHouse();
    const Machine *knocker = buildKnocker(RIGHT_HOUSE), *collector = buildCollector(house), *planet = buildPlanet(0);
    // Put down without being bought: only their tables are asked, and these take the level as an
    // argument, so nothing has to be upgraded.
    const Machine *propeller = put<BigSunPropeller>({0, 0}), *bellows = put<Bellows>({0, 0});
    const struct {
        const Machine* machine;
        size_t param;
        std::map<int, double> values;
    } TABLES[] = {{house, 0, {{0, 1}, {9, 10}, {10, 20}, {11, 22}, {30, 116}, {150, 4672}}},
                  {knocker, 0, {{0, 100}, {2, 130}, {11, 760}, {60, 18400}}},
                  {knocker, 1, {{0, 0}, {9, .09}, {10, .14}, {30, .38}, {60, .72}}},
                  {collector, 0, {{0, 250}, {2, 270}, {3, 370}, {11, 710}, {42, 2450}}},
                  {planet, 0, {{0, 1}, {5, 6}, {6, 12}, {7, 14}, {12, 44}, {30, 832}}},
                  {propeller, 0, {{0, 1}, {5, 2}, {6, 3}, {16, 5.8}, {26, 8.6}}},
                  {bellows, 0, {{0, 1}, {9, 5.5}, {10, 5.5}, {30, 17}, {100, 61}}}};
    for (const auto& [machine, param, values] : TABLES)
        for (const auto& [level, value] : values)
            EXPECT_NEAR(machine->getUpgradedParams()[param]->getValue4Level(level), value, 1e-9)
                << machine->myClass->name << " at " << level;
}

// ---- the sky -------------------------------------------------------------------------------------------------------

TEST_F(City, planetsTurnTheSunAndTheirVarietyMakesItBrighter) {
    const struct {
        std::vector<int> levels;
        double speed, light;
    } CASES[] = {{{}, 0, 1.1},
                 {{0}, 1, 1},
                 {{0, 1, 2}, 6, 1.4},
                 {{4, 5, 6}, 23, 1.1},
                 {{0, 6}, 13, 1.2},
                 {{0, 0, 2, 2}, 8, 1.3},
                 {{0, 1, 2, 3, 4, 5}, 21, 3.5}};
    // The speeds of the planets add up, by the table of the test above: levels 0 and 6 give 1 + 12
    // = 13. The loop at the end sells them all, so that the next case starts with an empty sky.
    for (const auto& [levels, speed, light] : CASES) {
        for (int level : levels) buildPlanet(level);
        EXPECT_NEAR(measureSpeed(the<MechanicalSun>(), 1), speed, .001);
        EXPECT_NEAR(the<MechanicalSun>()->getOutputCoefFromParams(), light, 1e-9);
        while (const Machine* planet = the<MechanicalPlanet>()) sell(planet);
    }
}

TEST_F(City, thePropellerCarriesSunAndPlanetsToAndFroWithoutAJump) {
    const Machine *planet = buildPlanet(0), *sun = the<MechanicalSun>();
    const Machine* propeller = build("PURC_SUNPROPELLER", BANK - Point{0, 510});
    // With one planet of level 0 the light would be 1; the propeller doubles it.
    EXPECT_EQ(sun->getOutputCoefFromParams(), 2);
    for (double away : {0, 3000, 3033, 3066}) {
        stayAway(away);
        // An empty rectangle at the propeller's place, which grows with each step to the whole
        // area it has flown over.
        Rect flown = Rect{} + propeller->position();
        // Two minutes in steps of .1 seconds after each absence. The place is read anew before
        // every step, so whatever the absence itself did to it does not count as a jump.
        for (int frame = 0; frame < 1200; ++frame) {
            const Point before = propeller->position();
            play(.1, .1);
            ASSERT_LT(std::hypot(propeller->x() - before.x, propeller->y() - before.y), 20) << away;
            flown = flown.joined(Rect{} + propeller->position());
            ASSERT_EQ(world->getShownZone(), world->maxShownRect) << "the player's view does not follow it";
        }
        EXPECT_NEAR(flown.left, 480 - 800, 6);
        EXPECT_NEAR(flown.right, 480 + 800, 6);
        EXPECT_NEAR(flown.top, 800 - 700, 1);
        EXPECT_NEAR(flown.bottom, 800 - 250, 6);
        EXPECT_NEAR(sun->y() - propeller->y(), 217, .001);
        EXPECT_NEAR(planet->x(), sun->x(), .001);
    }
}

TEST_F(City, thePropellerLearnsOfNewHousesAlsoAfterALoad) {
    build("PURC_SUNPROPELLER", BANK - Point{0, 510});
    load(save());
    buildHouse();
    double farthest = 0;
    // The house to the right moves the turning point from 480 + 800 = 1280, as in the test above,
    // to 680 + 800 = 1480.
    for (int second = 0; second < 450; ++second, play(1, .5))
        farthest = std::max(farthest, the<BigSunPropeller>()->x());
    EXPECT_NEAR(farthest, RIGHT_HOUSE.x + 800, 50);
}

// ---- the money's way -----------------------------------------------------------------------------------------------

TEST_F(City, coinsOfAStackGatherInItsBoxUntilATapSendsThemToTheBank) {
    buildHouse();
    buildStorey(RIGHT_HOUSE + ON_HOUSE);
    unfoldAll();
    the<UnfoldingCentralBank>()->ownOmega = 48.2;
    play(25);
    the<UnfoldingCentralBank>()->ownOmega = 0;
    load(save());  // with coins that still wait behind the doors
    play(8);
    UnfoldingMoneyBox* box = the<UnfoldingMoneyBox>();
    // Two coins from each floor: 50 from the house and 75 from the storey, 250 in all.
    EXPECT_EQ(box->moneyInside, 2 * (50 + 75));
    EXPECT_EQ(world->money, 0);

    tap(box);
    // A tap lets two fifths go: 100 of 250 fly off, 150 stay. The 100 in flight are part of the
    // save and still arrive after the load.
    EXPECT_EQ(box->moneyInside, 150);
    EXPECT_DOUBLE_EQ(box->coinsItemsInside, .6 * 125);
    play(.5);
    EXPECT_EQ(world->getOnScreenCoinsValues(), 250) << "with what waits for another tap";
    load(save());
    play(8);
    EXPECT_EQ(world->money, 100);
}

TEST_F(City, aLiftedStoreyKeepsItsCoinsUntilTheyFallIntoABoxAgain) {
    buildHouse();
    Dwelling* const storey = buildStorey(RIGHT_HOUSE + ON_HOUSE);
    unfoldAll();
    // Enough for 1000 changes of state at once, so that coins come while the storey hangs in the
    // air, away from the box.
    storey->gatheredPhiInCurrentState = 1000 * storey->neededPhi2ChangeState;
    commands.pickUp(storey)->setMainMachine2Coords(RIGHT_HOUSE + Point{300, -300});
    play(8);
    const double held = storey->getHeldMoney();
    EXPECT_GE(held, 1000);
    commands.cancelCurrentGameState();
    play(8);
    EXPECT_EQ(the<UnfoldingMoneyBox>()->moneyInside, held);
}

TEST_F(City, aKnockerEmptiesOneBoxAfterTheOtherAndAddsItsBonus) {
    buildHouse();
    buildHouse(LEFT_HOUSE);
    const std::vector boxes = factory->findAll<UnfoldingMoneyBox>();
    for (UnfoldingMoneyBox* box : boxes) box->moneyInside = 1300 * 5;
    Machine* knocker = buildKnocker(RIGHT_HOUSE);
    knocker->upgrade(10);
    // Time for three knocks of 1300 on the first box, while the second is not touched yet.
    play(1.1 + 3 * .66 + .1);
    EXPECT_EQ(boxes[0]->moneyInside, 1300 * 2);
    EXPECT_EQ(boxes[1]->moneyInside, 1300 * 5);
    play(3);
    EXPECT_NEAR(knocker->x(), LEFT_HOUSE.x + 150, 30);
    play(15);
    // Level 10 adds .14: 13000 become 14820, and the 1820 on top are booked under MONEY_CHESTS.
    EXPECT_NEAR(world->money, 13000 * 1.14, 1e-6);
    EXPECT_NEAR(earned(Earning::MONEY_CHESTS), 13000 * .14, 1e-6);
}

TEST_F(City, aBoxKnowsItsKnockersAfterALoadAndAfterASale) {
    buildHouse();
    for (int i = 0; i < 3; ++i) buildKnocker(RIGHT_HOUSE);
    play(3);
    load(save());
    EXPECT_EQ(the<UnfoldingMoneyBox>()->numClickingKnockers, 3);
    sell(the<MoneyChestKnocker>());
    EXPECT_EQ(the<UnfoldingMoneyBox>()->numClickingKnockers, 2);
}

TEST_F(City, theGeneratorKeepsItsChargesUntilThereIsAKnockerToBeamThemTo) {
    auto* booster = build<KnockerBooster>("PURC_KNOCKERBOOSTER", BANK + Point{0, 800});
    // Each charge costs half as much again as the one before: 1, 1.5 and 2.25 turns fill three,
    // and half of 3.375 leaves the fourth half full.
    booster->findConnectedObjectOfType<Cogwheel>()->receivePhase(2 * PI * (1 + 1.5 + 2.25 + 3.375 / 2));
    play(.1);
    booster->launchBoost();
    EXPECT_EQ(booster->getCharges(), 3);

    buildHouse();
    Machine* knocker = buildKnocker(RIGHT_HOUSE);
    // Stopped, so that whatever it turns from here on comes from the boost: 6 for the three
    // charges.
    knocker->ownOmega = 0;
    booster->launchBoost();
    EXPECT_TRUE(world->machinesEffectsController.isShown(*knocker, MachineEffect::Boosted));
    EXPECT_EQ(booster->getCharges(), 0);
    // The half charge is kept as a share: the next charge costs one turn again, and half of 2 * PI
    // is PI.
    EXPECT_NEAR(booster->gatheredPhiInCurrentState, PI, 1e-9);
    play(20);
    EXPECT_NEAR(knocker->totalPhiGeneratedByLifetime, 6, .001);
    EXPECT_FALSE(world->machinesEffectsController.isShown(*knocker, MachineEffect::Boosted));
}

TEST_F(City, aCollectorLivesOnALoneHouseGoesOnWhenItsStoreyIsSoldAndWaitsWhereThereIsNone) {
    Dwelling* house = buildHouse();
    house->upgrade(1);
    TaxCollector* collector = buildCollector(house);
    collector->upgrade(3);
    play(2 * PI + 1.1);
    EXPECT_EQ(world->money, 4 * 370);
    // A tour takes about 1.1 seconds and brings 4 * 370, 370 being the table's value for level 3;
    // 110 seconds give 100 tours, two more or less.
    EXPECT_NEAR(measureGain([&] { play(110); }), 100 * 4 * 370, 2 * 4 * 370);

    for (double afterChoice : {.5, 3.9}) {  // in flight, and at the door
        const Dwelling* storey = buildStorey(RIGHT_HOUSE + ON_HOUSE);
        ASSERT_TRUE(playUntil([=] { return collector->getTarget() == storey; }));
        play(afterChoice);
        sell(storey);
        EXPECT_GT(measureGain([&] { play(20); }), 10 * 4 * 370);
        EXPECT_EQ(collector->getTarget(), house);
    }

    buildKnocker(RIGHT_HOUSE);
    play(2);
    sell(house);
    load(save());
    EXPECT_EQ(measureGain([&] { play(60, .5), stayAway(3600); }), 0);
    // One sum is enough for both: a NaN or an infinite place on either side makes it not finite.
    EXPECT_TRUE(std::isfinite(the<TaxCollector>()->x() + the<MoneyChestKnocker>()->x()));
}

TEST_F(City, collectorsAndHousesWorkThroughTheNight) {
    for (Point house : {RIGHT_HOUSE, LEFT_HOUSE}) {
        Point roof = buildHouse(house)->position() + ON_HOUSE;
        for (int i = 0; i < 12; ++i) roof = buildStorey(roof)->position() + ON_STOREY;
    }
    buildCollector(the<UnfoldingBasicHouse>());
    buildPlanet(5);
    unfoldAll();
    const auto measureRates = [&](double seconds, const std::function<void()>& pass) {
        const Point before{earned(Earning::TAX_COLLECTORS), earned(Earning::HOUSES)};
        pass();
        play(7, .25);  // the houses' coins of the night leave as one
        return (Point{earned(Earning::TAX_COLLECTORS), earned(Earning::HOUSES)} - before) * (1 / seconds);
    };
    const Point played = measureRates(1200, [&] { play(1200, .25); });
    for (double away : {1800, 8 * 3600, 7 * 24 * 3600}) {
        const Point slept = measureRates(away, [&] { stayAway(away); });
        // The collectors may earn from .95 to 2.05 times their played rate, the houses only .9 to
        // 1.1.
        EXPECT_NEAR(slept.x / played.x, 1.5, .55) << away;  // a long step reckons whole tours in straight lines
        EXPECT_NEAR(slept.y / played.y, 1, .1) << away;
    }
}

// ---- the whole -----------------------------------------------------------------------------------------------------

TEST_F(City, lessonsComeBackInTheSecondRunOnlyAndTheWelcomeInEvery) {
    // Flags 1 and 2 stand for the lessons: the first restart clears them and the later ones set
    // them to 2. Flag 3, the welcome, is cleared every time.
    for (double told : {0, 2, 2}) {
        for (int flag : {1, 2, 3}) world->trigCont->setParamOfId(flag, 1);
        world->doRestart();
        EXPECT_EQ(world->trigCont->getParamOfId(1), told);
        EXPECT_EQ(world->trigCont->getParamOfId(2), told);
        EXPECT_EQ(world->trigCont->getParamOfId(3), 0);
        EXPECT_TRUE(the<UnfoldingCentralBank>()->isInUnfoldingPhase);
    }
}

TEST_F(City, aPlanetCountsAsExploredForItsOwnKindOnly) {
    buildPlanet(5);
    play(60, .5);
    EXPECT_EQ(world->explPercController->progressExplorationScore(), 10 * (2 + 1)) << "with the sun and the bank";
}

TEST_F(City, aSaveGetsTheGeneratorsSlotOnlyIfItLacksIt) {
    const auto findSlot = [&] {
        const std::vector kit{double(Purchaser::findIdOfStringCode("PURC_KNOCKERBOOSTER"))};
        return factory->find<PlannedMachineSlot>(-1, &kit);
    };
    const int machines = world->objects.size();
    findSlot()->prepare4Removal();
    // The first load has to bring the removed slot back, and the second must not add another,
    // hence the same count both times.
    for (int loads = 0; loads < 2; ++loads) {
        load(save());
        EXPECT_EQ(world->objects.size(), machines);
        EXPECT_EQ(findSlot()->position(), BANK + Point(0, 800));
        EXPECT_EQ(world->maxShownRect.bottom, BANK.y + 800 + 250);
    }
}

TEST_F(City, survivesAnyNumbersInItsSave) {
    buildCollector(buildHouse());
    buildHouse(LEFT_HOUSE);
    build("PURC_UNFOLDEXP_TOWER", buildStorey(RIGHT_HOUSE + ON_HOUSE)->position() + ON_STOREY);
    build("PURC_BELLOWS", build("PURC_UNFOLDEXP_WINDMILL", LEFT_HOUSE + ON_HOUSE)->position() + Point{192, -150});
    build("PURC_KNOCKERBOOSTER", BANK + Point{0, 800});
    build("PURC_SUNPROPELLER", BANK - Point{0, 510});
    buildPlanet(8);
    buildKnocker(RIGHT_HOUSE);
    unfoldAll();
    play(30, .5);
    // Tapped last, so that coins on their way are in the save too.
    tap(the<UnfoldingMoneyBox>());
    expectToSurviveAnyNumbers(*this, 300, 6);
}

// ---- the valley ----------------------------------------------------------------------------------------------------

TEST(Valley, layersOfAPictureWithoutWidthHaveAnEnd) {
    const Ref<TiledRows> sky = make<TiledRows>();
    const Ref<Texture> speck = make<Texture>(make<TexturePage>(Bitmap(1, 1)), 2);
    // A picture of a single pixel must still be laid a bounded number of times.
    sky->lay(speck, 0, 0, 1);
    EXPECT_LT(sky->count(), 1000);
}
