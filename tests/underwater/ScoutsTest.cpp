// Crabs and submarines, what they find, and the caravans that bring it home.
#include "Ocean.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/underwater/FoundLootbox.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutCrab.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutSub.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutSubsFactory.h"
#include "ingame/newcore/descendants/movers/underwater/SubCaravan.h"
#include "service/MyPool.h"
#include "stage/Player.h"

// A declaration is enough, as the type is only named to count its objects.
class AtlantisCrystal;

struct Scouts : Ocean {
    SentryProgress &left = sea.sentryProgresses[SentryProgress::LEFT],
                   &right = sea.sentryProgresses[SentryProgress::RIGHT];
    // Reaching neededPoints spends the stored points and widens the world. A goal of 1e9 lets them
    // pile up, so that a test can read the sum and the edges stay put.
    void keepWorldAsItIs() { left.neededPoints = right.neededPoints = 1e9; }
};

// The boost adds to the points of a walk and loses one per walk: 1.4 gives 40 * (1 + 1.4) to the
// right, and the 0.4 that is left gives 40 * (1 + 0.4) to the left, after which it is 0.
TEST_F(Scouts, aCrabWalksToTheNearerEdgeFirstAndSpendsOneTapOnEachWalk) {
    keepWorldAsItIs();
    ScoutCrab* crab = put<ScoutCrab>({480, 1500, 0});
    crab->ownOmega = 1;
    crab->upgrade(10);
    crab->mouseTapBoost = 1.4;
    // The turning points are -680 and 1640, each 200 beyond the edge of the world, and 480 lies
    // midway between them.
    EXPECT_EQ(crab->getHeading(), 1) << "on a tie";
    play(1160 / (63 * 1.14) + 2, .1);
    EXPECT_DOUBLE_EQ(right.storedPoints, 40 * 2.4);

    load(save());
    // The second walk spans the full 2320 units and starts from a save, so the rest of the boost
    // must have been saved too.
    play(2320 / (63 * 1.04), .1);
    crab = factory->find<ScoutCrab>();
    EXPECT_DOUBLE_EQ(left.storedPoints, 40 * 1.4);
    EXPECT_EQ(crab->mouseTapBoost, 0);
    EXPECT_NEAR(crab->x(), -680, 150);
}

TEST_F(Scouts, lightningFlashesUnderTheFingerThatTapsACrab) {
    // The pool is a static, so it is set for this test and cleared again at its end.
    MyPool::pool = make<MyPool>();
    const Ref<Sprite> screen = make<Sprite>();
    screen->add(view);
    view->moveTo(0, -700);
    Player::tap(put<ScoutCrab>({480, 1500, 0}), {5, -10});
    // The flash is the child added last. Its place is the crab's plus the tap's offset, in screen
    // coordinates: 480 + 5 = 485 and 1500 - 10 - 700 = 790.
    EXPECT_EQ(screen->child(screen->count() - 1)->position(), (Point{485, 790}));
    MyPool::pool = nullptr;
}

TEST_F(Scouts, aNightOfWalksIsWalked) {
    keepWorldAsItIs();
    put<ScoutCrab>({480, 1500, 0})->ownOmega = 1;
    stayAway(8 * 3600);
    // A walk is 2320 units long, so 28,800 seconds at 60 / 2320 points each come to about 745; the
    // slack allows for a walk under way.
    EXPECT_NEAR(left.storedPoints + right.storedPoints, 2 * 8 * 3600 * 30 / 2320., 4);
}

TEST_F(Scouts, aSubmarineBringsPointsOnlyOnItsWayOutAndKeepsToItsSide) {
    keepWorldAsItIs();
    ScoutSub* sub = put<ScoutSub>({900, 500, 700, 450});
    sub->outputVal = 3;
    const auto finishLeg = [&] {
        // The flag is copied into the predicate before play starts, so the wait ends at the first
        // change of direction. A failed assertion leaves only this lambda.
        ASSERT_TRUE(playUntil([=, was = sub->isExploring] { return sub->isExploring != was; }, 600, .5));
    };
    EXPECT_EQ(sub->target().x, -680);
    finishLeg();
    EXPECT_EQ(sub->target(), (Point{900, 500}));
    EXPECT_EQ(sub->scaleX(), 1);
    finishLeg();
    EXPECT_EQ(sub->target().x, -680);
    EXPECT_EQ(sub->scaleX(), -1);
    // Just one way out has ended by now: an output of 3 has brought 6 points, and the way home
    // added none.
    EXPECT_EQ(left.storedPoints, 6);
    EXPECT_EQ(right.storedPoints, 0);
}

TEST_F(Scouts, submarinesMergeOnlyBesideTheScreenAndOnTheSameCourse) {
    // The last number is the course, given as a target one unit to the left or right. The first
    // three lie left of the screen on the same course and become one of 3. The others differ in
    // course, lie alone on the right, or are in the screen's own column.
    for (const auto& [x, y, heading] : {std::tuple{-200, 500, -1},
                                        {-300, 900, -1},
                                        {-400, 100, -1},
                                        {-200, 500, 1},
                                        {1200, 500, -1},
                                        {400, -500, -1},
                                        {500, -600, -1}})
        put<ScoutSub>({x, y, x + heading, y});
    world->glueMultipleObjects();
    std::vector<double> values;
    for (const ScoutSub* sub : factory->findAll<ScoutSub>()) values.push_back(sub->outputVal);
    EXPECT_EQ(values, (std::vector<double>{3, 1, 1, 1, 1}));
}

TEST_F(Scouts, aYardSendsAllThatItHasBuiltAsOneShipEveryTenSeconds) {
    put<ScoutSubsFactory>({480, 500, 2})->ownOmega = 200;
    play(15, .1);
    load(save());
    ScoutSubsFactory* yard = factory->find<ScoutSubsFactory>();
    Player::tap(yard, {0, -99});
    Player::tap(yard, {0, -101});
    play(10, .1);

    const std::vector subs = factory->findAll<ScoutSub>();
    ASSERT_EQ(subs.size(), 3u);
    // Ten seconds at an omega of 200 make a phase of 2000, and at 60 * PI for each submarine that
    // is about 10.6, all in one ship.
    EXPECT_NEAR(subs[2]->outputVal, 2000 / (60 * PI), 1);
    EXPECT_LT(subs[2]->target().x, 0);
    // What the yard has counted must equal what its ships carry, across the save as well, so
    // nothing is lost or counted twice.
    EXPECT_EQ(subs[0]->outputVal + subs[1]->outputVal + subs[2]->outputVal, yard->lifetimeEarnings);
}

TEST_F(Scouts, manyPointsAtOnceWidenTheWorldStripByStripWithAllFindsOnTheNewBed) {
    // The goals run 3, 9, 27 and so on. The first thirty add up to (3^31 - 3) / 2, so the extra
    // point is what stays in store. These whole numbers are below 2^53 and therefore exact in a
    // double.
    sea.reportToSentry(1, (std::pow(3, 31) - 3) / 2 + 1);
    EXPECT_EQ(right.storedPoints, 1);
    EXPECT_EQ(right.neededPoints, std::pow(3, 31));
    EXPECT_EQ(world->maxShownRect.left, -480);

    const int chests = world->calcObjectsOfType<FoundLootbox>(), crystals = world->calcObjectsOfType<AtlantisCrystal>();
    const int volcanoes = world->calcObjectsOfType<OxygenVolcano>() - 1;
    ASSERT_GT(chests, 1);
    // Thirty strips of 60 are added to the old edge at 1440, and each find widens its strip
    // further. One volcano is left out because the run begins with it.
    EXPECT_EQ(world->maxShownRect.right, 1440 + 30 * 60 + chests * 90 + volcanoes * 540 + crystals * 240);
    for (const FoundLootbox* chest : factory->findAll<FoundLootbox>())
        EXPECT_DOUBLE_EQ(chest->moneyLeft, 100 * std::pow((chest->x() - 75 + 480) / 960, 2));
}

TEST_F(Scouts, findWhatIsOverdueAndNoNeonBeforeTheFourthVolcano) {
    stayAway(36'100);
    // The goal is read anew each time, since it grows with every strip. Five finds give four
    // volcanoes and one crystal; the fifth volcano was there from the start.
    for (int i = 0; i < 5; ++i) sea.reportToSentry(-1, left.neededPoints);
    const std::vector volcanoes = factory->findAll<OxygenVolcano>();
    ASSERT_EQ(volcanoes.size(), 5u);
    EXPECT_EQ(world->calcObjectsOfType<AtlantisCrystal>(), 1);
    EXPECT_EQ(volcanoes[1]->producedGasType + volcanoes[2]->producedGasType, OxygenBubble::OXYGEN);
}

TEST_F(Scouts, aTurnedPhoneDoesNotChangeWhatTreasuresHold) {
    world->react2Resize({1600, 960});
    // The world spans -480 to 1440, which is two screens of 960; measured by the turned screen's
    // 1600 it would be 1.2.
    EXPECT_EQ(sea.getWidthInScreens(), 2);
}

TEST_F(Scouts, aSavedRecordThatCouldNeverBeEmptiedIsMended) {
    // A goal of zero, or a factor that turns the next goal into zero, could be met endlessly by
    // any points in store.
    left.neededPoints = 0;
    right.coef = 0;
    const std::vector cells = save();
    ProvingWorld other(make<DeepwickWorld>());
    other.load(cells);
    DeepwickWorld& loaded = static_cast<DeepwickWorld&>(*other.world);
    // Five points pay the first goal of 3 and leave the next at 9, so both sides show the usual
    // start and growth.
    for (int heading : {-1, 1}) loaded.reportToSentry(heading, 5);
    for (auto side : {SentryProgress::LEFT, SentryProgress::RIGHT})
        EXPECT_EQ(loaded.sentryProgresses[side].neededPoints, 9);
}

TEST_F(Scouts, aTreasurePaysExactlyWhatItHoldsAndLeavesNothingBehind) {
    put<FoundLootbox>({-300, 1440, 20.5});
    // Each round is saved and loaded while treasure is under way, so a coin that a load loses or
    // doubles would spoil the exact sum below. The chest is looked up anew because the load
    // replaces it.
    for (int i = 0; i < 12; ++i) {
        factory->find<FoundLootbox>()->receivePhase(10);
        play(.3);
        load(save());
    }
    EXPECT_EQ(world->money, 0);
    play(40, .1);
    EXPECT_EQ(world->money, 20.5);
    EXPECT_EQ(world->objects.size(), 3);
    EXPECT_EQ(world->tracks.size() + world->joints.size(), 0);
}

TEST_F(Scouts, aCaravanArchesBelowTheSurfaceAtFiftyUnitsASecond) {
    const SubCaravan* deep = put<SubCaravan>({0, 0, 400, 0});
    // Up is negative. Deep down the arch rises 200 above its ends; near the surface it stops at
    // -2950, only 50 above them. The 400 units at 50 a second take 8 seconds.
    EXPECT_EQ(deep->getMovedItemCoords(.5), (Point{200, -200}));
    EXPECT_EQ(deep->time4FullProcessing, 8);
    EXPECT_EQ(put<SubCaravan>({0, -2900, 400, -2900})->getMovedItemCoords(.5), (Point{200, -2950}));
}

TEST_F(Scouts, eachCoinOfACaravanHasItsOwnFish) {
    SubCaravan* caravan = put<SubCaravan>({0, 0, 400, 0});
    for (int coin = 0; coin < 3; ++coin) {
        caravan->receiveEnteringItem(put<Coin>({0, 0, 1}));
        play(.6);
    }
    EXPECT_EQ(caravan->count(), 3);
}

TEST_F(Ocean, bubblesRiseThroughCaravans) {
    // The caravan crosses 150 units below the base, right over the bubbles' path, and must not be
    // taken for their receiver.
    put<SubCaravan>({base().x() - 500, base().y() + 150, base().x() + 500, base().y() + 150});
    EXPECT_EQ(volcano().endDropProp()->upReceiverObj, &base());
}
