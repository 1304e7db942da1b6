// The road of the ore, the hammers that feed it, and the vapour collector.
#include <gtest/gtest.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/connectors/workshop/ClassicHammerHit.h"
#include "ingame/newcore/descendants/connectors/workshop/ClassicRailWay.h"
#include "ingame/newcore/descendants/connectors/workshop/VaporCollectingConn.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicHammer.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicVaporCollector.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"
#include "ingame/newcore/descendants/machines/workshop/ElectricFieldGenerator4Hammers.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "ingame/newcore/descendants/machines/workshop/WagonsAccelerator.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "platform/Stage.h"

namespace {
using Generator = ElectricFieldGenerator4Hammers;

struct OreYard : ProvingWorld {
    OreYard() { begin(); }

    // The point is given in the machine's own coordinates and turned into stage ones. Each call
    // makes a new finger, so nothing carries over from Began to Moved or Ended in the TouchInfo
    // itself.
    void touch(Machine* machine, TouchPhase phase, Point own) {
        TouchInfo finger(0);
        Touch event;
        event.phase = phase;
        event.position = machine->toStage(own);
        machine->react2Touch(event, finger);
    }
    Machine* putMotor(double omega) {
        Machine* motor = put<ClassicOldStyleEngine>({0, 900, 1, 1, 50});
        motor->ownOmega = omega;
        world->recalcMechSystems();
        return motor;
    }
};

/// Two mines on a rail, far from the screen, where a step is quickest.
struct OreRoad : OreYard {
    OreRoad() { put<ClassicRailWay>({mine->arId, next->arId, 1, -1, -1, 50, 36, 20, 36}); }
    ClassicWagon* addWagon() {
        mine->upgrade(1);
        return factory->find<ClassicWagon>();
    }

    // Must stay declared before mine, and so be put first: after a load the tests take next as the
    // first ClassicMine found and mine as the last.
    ClassicMine* next = put<ClassicMine>({5400, 300});
    ClassicMine* mine = put<ClassicMine>({5000, 300});
};
}  // namespace

TEST(Mine, makesOreOfTapsAndGrowsWagonsWithItsLevels) {
    OreRoad road;
    const struct {
        int level;
        double ore;
        size_t wagons;
    } levels[] = {{0, 4, 0}, {1, 8, 1}, {10, 60, 1}, {11, 64, 2}, {30, 270, 3}};
    for (const auto& [level, ore, wagons] : levels) {
        // The argument is a number of levels to add, not a target, hence the difference. The rows
        // fit one wagon for every ten levels begun: level 10 has one, level 11 two, level 30
        // three.
        road.mine->upgrade(level - road.mine->upgradeLevel);
        const double before = road.mine->lifetimeEarnings;
        road.touch(road.mine, TouchPhase::Began, {0, -60});
        road.play(.1);
        EXPECT_EQ(ore, road.mine->lifetimeEarnings - before) << level;
        ASSERT_EQ(wagons, road.factory->findAll<ClassicWagon>().size()) << level;
    }
    EXPECT_EQ(2, road.factory->findAll<ClassicWagon>().back()->numOnRoute);
    road.next->upgrade(11);
    EXPECT_EQ(3u, road.factory->findAll<ClassicWagon>().size()) << "no rail, no wagons";
}

TEST(Mine, losesNoOreToAFinger) {
    OreRoad road;
    road.view->showWorldPointAtScreenCenter(road.mine->position());
    road.mine->oreOutside = 250;
    road.mine->actualizeVisualsFromCurrentPhaseAndState();
    // The touch lifts 100 off the pile of 250, and a second Began must not lift more. The drop
    // counts only past some 40 units towards the neighbour; 39.5, the wrong way and far beyond it
    // all return the ore. The delivering case has to stay last, since the others need the pile
    // back at 250.
    for (const auto& [carried, delivered] : {std::pair{0., 0}, {-200, 0}, {39.5, 0}, {4002, 0}, {40.5, 100}}) {
        road.touch(road.mine, TouchPhase::Began, {78, 0});
        road.touch(road.mine, TouchPhase::Began, {78, 0});
        EXPECT_EQ(150, road.mine->oreOutside);
        road.touch(road.mine, TouchPhase::Moved, {78 + carried, -500});
        road.touch(road.mine, TouchPhase::Ended, {78 + carried, -500});
        EXPECT_EQ(delivered, road.next->oreOutside) << carried;
        EXPECT_EQ(250 - delivered, road.mine->oreOutside) << carried;
    }
    // Of the 150 left after the delivery 100 are in the hand now, and the load finds them back on
    // the pile.
    road.touch(road.mine, TouchPhase::Began, {78, 0});
    road.load(road.save());
    EXPECT_EQ(150, road.factory->findAll<ClassicMine>().back()->oreOutside);
}

TEST(Wagon, settlesAnyNumberOfLegsAtOnce) {
    const struct {
        bool wasOutbound;
        double legs, pile, delivered, load;
    } cases[] = {{false, 1, 15, 0, 15},  {true, 1, 500, 7, 0},  {false, 7, 500, 60, 20}, {false, 6, 500, 60, 0},
                 {true, 6, 500, 47, 20}, {true, 7, 500, 67, 0}, {true, 2, 0, 7, 0},      {false, 7, 50, 50, 0}};
    for (const auto& [wasOutbound, legs, pile, delivered, load] : cases) {
        OreRoad road;
        ClassicWagon* wagon = road.addWagon();
        ASSERT_EQ(300, wagon->neededPhi2ChangeState);
        wagon->isOutbound = wasOutbound;
        const double carried = wagon->oreTransported = wasOutbound ? 7 : 0;
        // One frame has to settle all the legs in turn, each with its loading or delivery.
        // Outbound with 7 aboard, six legs deliver 7, load 20, deliver 20, load 20, deliver 20 and
        // load 20: 47 delivered, 20 aboard. Inbound with a pile of 50, seven legs load 20, 20 and
        // the last 10, and end with nothing to load.
        wagon->gatheredPhiInCurrentState = 300 * legs;
        road.mine->oreOutside = pile;
        road.play(1. / 60);
        SCOPED_TRACE(testing::Message() << wasOutbound << ' ' << legs << ' ' << pile);
        EXPECT_EQ(delivered, road.next->oreOutside);
        EXPECT_EQ(load, wagon->oreTransported);
        EXPECT_EQ(pile + carried - delivered - load, road.mine->oreOutside);
        // An odd number of legs turns the wagon round, an even one leaves its direction as it was.
        EXPECT_EQ(wasOutbound != (int(legs) % 2 == 1), wagon->isOutbound);
    }
}

TEST(Wagon, findsItsMineAgainAfterALoadAndStandsStillWithoutIt) {
    OreRoad road;
    // Put before the new mine and gone before the save, so the mine's place in the order of
    // machines may differ after the load; the wagon still has to find it.
    Machine* sold = road.put<ClassicHammer>({0, 0});
    road.mine = road.put<ClassicMine>({4600, 300});
    road.put<ClassicRailWay>({road.mine->arId, road.next->arId, 1, -1, -1, 50, 36, 20, 36});
    road.addWagon();
    road.mine->oreOutside = 30;
    sold->prepare4Removal();
    road.play(1, .1);
    road.load(road.save());
    // The fixture's pointers date from before the load, so everything is looked up through the
    // factory from here on.
    const ClassicWagon* wagon = road.factory->find<ClassicWagon>();
    ASSERT_TRUE(wagon->getObFrom());
    EXPECT_EQ(4600, wagon->getObFrom()->x());
    road.play(18, .5);
    EXPECT_EQ(20, road.factory->find<ClassicMine>()->oreOutside);

    wagon->getObFrom()->prepare4Removal();
    road.play(20, .5);
    const Point stop = wagon->position();
    road.play(5, .5);
    EXPECT_EQ(stop, wagon->position());
}

TEST(Hammer, hitsHarderForItsGeneratorAndWearsItOnlyWhenItHitsSomething) {
    OreRoad road;
    ClassicHammer* hammer = road.put<ClassicHammer>({0, 0});
    Generator* generator = road.put<Generator>({0, -200});
    road.link<HammerBoostingConnection>(generator, hammer, 1);
    generator->addBonusPoints(50);
    hammer->upgrade(2);
    road.play(12, .5);
    // Fifty points give a factor of 1.5 on the 4 of level 2; the rounding drops floating noise.
    // Without a ClassicHammerHit the hammer has nothing to hit, so 12 seconds of work wear off no
    // points.
    EXPECT_DOUBLE_EQ(6, std::round(hammer->getOutputCoefFromParams() * 1e9) / 1e9);
    EXPECT_EQ(50, generator->bonusStored);

    road.link<ClassicHammerHit>(hammer, road.mine, -1);
    road.play(5, .5);
    EXPECT_DOUBLE_EQ(49.5, generator->bonusStored);
    // Part of the hit may still be held in the damper, so only the sum tells its size. That it is
    // 6 also shows that the hit was valued at 50 points, before the wear to 49.5.
    EXPECT_NEAR(6, road.mine->totalPhiGeneratedByLifetime + road.mine->newOmegaDamper.phiTotAtImpulse, 1e-9);
}

TEST(Hammer, isReachedOnceByEachGeneratorWhicheverCameFirst) {
    OreYard place;
    const auto setUp = [](auto* machine) {
        MenuCommandsPerformer::initConnections4PlacedObject(machine);
        return machine;
    };
    Generator* first = setUp(place.put<Generator>({-250, -300}));
    ClassicHammer* hammer = place.put<ClassicHammer>({0, 0});
    place.put<ClassicMine>({132, 29});
    setUp(hammer);
    Generator* second = setUp(place.put<Generator>({250, -300}));
    first->addBonusPoints(100);
    second->addBonusPoints(200);
    // The hammer's own 2, then 1 + 100 / 100 and 1 + 200 / 100 for the generators. A second link
    // from either of them would raise the product, so setting up again must leave it at 12.
    EXPECT_NEAR(2 * 2 * 3, hammer->getOutputCoefFromParams(), 1e-9);
    setUp(first);
    setUp(hammer);
    EXPECT_NEAR(2 * 2 * 3, hammer->getOutputCoefFromParams(), 1e-9) << "put down again where they stood";
}

TEST(FieldGenerator, paysTheMeanOfBothSidesOnceBothAreCharged) {
    OreYard place;
    Generator* generator = place.put<Generator>({0, 0});
    const Machine* cog = place.putMotor(0);
    const int other = place.link<EmptySignedConnector>(cog, generator, 1)->arId;
    const int left = place.link<EmptyConnector>(cog, generator, 1)->arId;
    const int right = place.link<EmptyConnector>(cog, generator, 1)->arId;
    const int third = place.link<EmptyConnector>(cog, generator, 1)->arId;
    const auto charge = [&](int link, double times) {
        place.play(.9, .9);
        for (int i = 0; i < times; ++i) generator->receivePhase(-2.000001 * Generator::FULL_CHARGE, link);
        place.play(.9, .9);
    };
    // Only the first two plain links count as sides. The signed one and the third are sent as much
    // as right, and still nothing is paid while left has no charge; a single charge of left then
    // pays 2.
    for (int link : {other, third, right}) charge(link, 4);
    EXPECT_EQ(0, generator->bonusStored);
    charge(left, 1);
    EXPECT_NEAR(2, generator->bonusStored, 1e-4);
}

TEST(VaporCollector, givesOneGiftAFrameForEachThresholdPassed) {
    OreYard place;
    ClassicVaporCollector* collector = place.put<ClassicVaporCollector>({1100, 800});
    const auto gifts = [&] { return place.factory->findAll<SingleBonusMachine>(); };
    for (const auto& [vapor, count] : {std::pair{100, 0u}, {900, 1}, {0, 2}, {0, 3}, {0, 3}}) {
        // The first 1000 units pass three thresholds, yet it takes three frames to get three
        // gifts. The last frame gives none, because the next threshold is 2700.
        collector->receiveImpulse2Transmit(vapor, 1);
        place.play(1. / 60);
        EXPECT_EQ(count, gifts().size());
    }
    EXPECT_EQ(2700, collector->vapor2NextGift);

    const RewardType type = gifts()[0]->associatedRewardType;
    place.play(6, .5);
    place.load(place.save());
    place.play(3, .5);
    EXPECT_EQ(type, gifts()[0]->associatedRewardType);
    EXPECT_NEAR(550, gifts()[0]->x(), 30);
    EXPECT_EQ(630, gifts()[0]->y());
    place.play(5, .5);
    place.load(place.save());
    place.stayAway(86'400);
    EXPECT_NEAR(400, gifts()[0]->x(), 300);
    EXPECT_NE(630, gifts()[0]->y());
}

TEST(VaporCollector, getsAllSteamOfTheEnginesBelowItEvenAtNight) {
    OreYard place;
    const Machine* engine = place.putMotor(1);
    // One unit higher than the engine is enough to count as above it; at the same height nothing
    // is collected.
    ClassicVaporCollector* above = place.put<ClassicVaporCollector>({0, 899});
    ClassicVaporCollector* beside = place.put<ClassicVaporCollector>({0, 900});
    place.link<VaporCollectingConn>(engine, above, 1);
    place.link<VaporCollectingConn>(place.putMotor(1), beside, 1);
    place.play(30);
    EXPECT_NEAR(2.5, above->totalVaporCollected, .51);
    place.stayAway(30'000);
    EXPECT_NEAR(3003, above->totalPhiGeneratedByLifetime, 30);
    EXPECT_EQ(0, beside->totalVaporCollected);
}

TEST(VaporCollector, aCloudKeepsRisingOnAScreenThatShowsNeitherEnd) {
    OreYard place;
    auto* way = place.link<VaporCollectingConn>(place.putMotor(0), place.put<ClassicVaporCollector>({0, -3100}), 1);
    place.world->setMaxShownRect({-1000, -4000, 1000, 1600});
    // Halfway between 900 and -3100, so both ends are off the screen. The cloud must move all the
    // same: 3.2 seconds take it to about -2000, which is 2900 of the 4000 units.
    place.view->showWorldPointAtScreenCenter({0, -1100});
    ASSERT_FALSE(way->obFrom->getBoundsOfBiggestPart().meets(place.view->screenRectInWorld));
    way->initVaporTransmission(1);
    place.play(3.2);
    EXPECT_NEAR(-2000, way->child(0)->y(), 100);
}

TEST(OreRoad, worksAtNightAtLeastHalfAsWellAsByDay) {
    struct Yield {
        double mined, delivered;
    };
    // Builds the same road anew for each run, lets it settle and returns only what pass adds, so
    // that a played stretch and an absence start from equal states.
    const auto work = [](int level, double omega, const std::function<void(OreRoad&)>& pass) {
        OreRoad road;
        const Machine* motor = road.putMotor(omega);
        Generator* generator = road.put<Generator>({5000, 0});
        WagonsAccelerator* accelerator = road.put<WagonsAccelerator>({5200, 580});
        // The generator is listed twice because it pays only when both its sides are charged.
        for (Machine* driven : std::initializer_list<Machine*>{generator, generator, accelerator})
            road.link<EmptyConnector>(motor, driven, 1);
        for (int i = 0; i < 2; ++i) {
            ClassicHammer* hammer = road.put<ClassicHammer>({5000, 200});
            hammer->upgrade(level);
            road.link<ClassicHammerHit>(hammer, road.mine, 1);
            road.link<HammerBoostingConnection>(generator, hammer, 1);
        }
        road.mine->upgrade(11);
        for (ClassicWagon* wagon : road.factory->findAll<ClassicWagon>())
            road.link<WagonBoostingConnection>(accelerator, wagon, 1);
        road.play(700, .9);  // until the points have settled
        const Yield before{road.mine->lifetimeEarnings, road.next->oreOutside};
        pass(road);
        return Yield{road.mine->lifetimeEarnings - before.mined, road.next->oreOutside - before.delivered};
    };
    for (const auto& [level, omega] : {std::pair{2, 60.}, {40, 900}}) {
        const Yield played = work(level, omega, [](OreRoad& road) { road.play(900, .9); });
        // 32 * 900 seconds are 8 hours and 1344 * 900 are 14 days. The yields are divided by the
        // same number, to compare with the 900 seconds played.
        for (double times : {32, 1344}) {  // a night, two weeks
            const Yield slept = work(level, omega, [&](OreRoad& road) { road.stayAway(900 * times); });
            EXPECT_GT(slept.mined / times / played.mined, .5) << level << ' ' << times;
            EXPECT_GT(slept.delivered / times / played.delivered, .5) << level << ' ' << times;
        }
    }
}

TEST(WagonsAccelerator, speedsUpTheWagonsOfItsRailOldAndNew) {
    OreRoad road;
    road.addWagon();
    road.play(1, .5);
    WagonsAccelerator* accelerator = road.put<WagonsAccelerator>({5200, 580});
    MenuCommandsPerformer::initConnections4PlacedObject(accelerator);
    // Goes from level 1 to 11, which adds the second wagon after the accelerator was connected;
    // both wagons must feel it.
    road.mine->upgrade(10);
    road.play(.1);
    accelerator->addBonusPoints(100);
    road.play(.5);
    const std::vector<ClassicWagon*> wagons = road.factory->findAll<ClassicWagon>();
    ASSERT_EQ(2u, wagons.size());
    for (const ClassicWagon* wagon : wagons) EXPECT_NEAR(80, wagon->getOmegaCoefFromParams(), .01);
    road.play(4, .5);
    // Two wears of one percent, which fits one finished leg for each wagon: 300 at a rate of 80
    // takes 3.75 of the 4.5 seconds.
    EXPECT_DOUBLE_EQ(100 * .99 * .99, accelerator->bonusStored);
}
