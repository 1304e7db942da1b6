// What turns an island and its bank, and the money that comes of it.
#include "PlayedIslands.h"
#include "ingame/newcore/descendants/machines/islands/IslandBank.h"
#include "ingame/newcore/descendants/machines/islands/SideCW.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "service/plane.h"

using Drives = PlayedIslands;

// The expected gain is 40 × 1001 = 40,040, give or take 40, and the chest must hold more than
// 39,960. Comparing both shows whether coins counted as earned also arrive. The 20 seconds of play
// give those under way time to land.
TEST_F(Drives, theFirstIslandEarnsByItselfAndEveryCoinReachesTheChest) {
    play(215, .25);
    EXPECT_EQ(20, world->money);
    factory->find<IslandBank>()->upgrade(10);
    const double night = measureGain([&] { stayAway(20'000); }) + measureGain([&] { play(20, .25); });
    EXPECT_NEAR(night, 40 * 1001, 40);
    EXPECT_GT(world->money, 40'000 - 40);
}

TEST_F(Drives, onlyASwipeToTheRightSpinsTheSideCog) {
    SideCW* cog = factory->find<SideCW>();
    // The turn follows the horizontal way alone: 135 / 13.5 = 10 and 27 / 13.5 = 2, although that
    // finger also rises by 20. A stroke to the left or a short diagonal one gives nothing.
    const struct {
        Point way;
        double turn;
    } cases[] = {{{135, 0}, 10}, {{-135, 0}, 0}, {{10, 10}, 0}, {{27, -20}, 2}};
    for (const auto& [way, turn] : cases) {
        const double before = cog->totalPhiGeneratedByLifetime;
        player.stroke(cog, {{}, way});
        // A minute lets the spin run out, so the lifetime total holds the whole turn of this
        // stroke and none is left for the next.
        play(60, .25);
        EXPECT_NEAR(turn, cog->totalPhiGeneratedByLifetime - before, .01) << way.x;
    }
    EXPECT_EQ(cog, cog->hitTest({100, 30})) << "a finger that comes down just below it";
}

TEST_F(Drives, aFingerThatSlowsDownToTheLeftMovesTheViewAlone) {
    const Ref<Sprite> screen = make<Sprite>();
    screen->add(view);
    SideCW* cog = factory->find<SideCW>();
    TouchInfo finger(0);
    Touch touch;
    touch.phase = TouchPhase::Began;
    cog->react2Touch(touch, finger);
    touch.phase = TouchPhase::Moved;
    for (double way : {40, 20, 10}) {
        touch.position.x -= way;
        EXPECT_FALSE(cog->react2Touch(touch, finger)) << way;
        // The view follows the finger, which shifts the cog beneath it. After the first step of 40
        // the finger is at -40 in the cog's coordinates; after the view has followed and the
        // finger has moved 20 more, it is at -20. Compared there, a slowing finger would seem to
        // swipe to the right.
        view->moveTo(view->position() - Point{way, 0});
    }
}

TEST_F(Drives, anEngineUnderTheSideCogSharesItsIslandsBoost) {
    const Machine* cog = factory->find<SideCW>();
    ASSERT_TRUE(build("PURC_ISLENGINE", cog->position() + Point{110, 60}));
    const double plain = measureSpeed(cog);
    EXPECT_NEAR(plain, 2 * 50. / 110, .001);  // its own speed and the island's

    home()->receiveBonusGoods(1e9, FloatingIsland::SNOW);
    const double boosted = measureSpeed(cog, 1), boost = home()->cachedOutBoost;
    ASSERT_GT(boost, 2);
    EXPECT_NEAR(boosted / plain, boost, .05);
    // The boost enters the coefficient squared: at 3 it would be 18, with 2 either way allowed.
    EXPECT_NEAR(factory->find<IslandBank>()->getOutputCoefFromParams(), 2 * boost * boost, 2);
}

// The engine gets a push against its turn worth ten times what it made in a frame. Had that
// started a swing between engine and island, the speed measured afterwards would differ from the
// one before; the sign is left out of the comparison.
TEST_F(Drives, anEngineThatIsPushedBackOnceDoesNotRockForEver) {
    Machine* engine = build("PURC_ISLENGINE", factory->find<SideCW>()->position() + Point{110, 60});
    ASSERT_TRUE(build("PURC_ISL_WINDMILL", home(), 4));  // now the island pushes harder than the engine
    const double before = std::abs(measureSpeed(engine));
    engine->receivePhase(-10 * engine->phiGeneratedByThisFrame);
    EXPECT_NEAR(std::abs(measureSpeed(engine)), before, .1);
}

TEST_F(Drives, aWindmillStandsOutwardAndMultipliesItsWind) {
    const FloatingIsland* island = discover(SNOWY, {1, 0});
    Machine* mill = build("PURC_ISL_WINDMILL", island, 6);
    // Point 6 lies opposite point 0, so the mill is turned by half a circle. Both PI and -PI mean
    // that, hence the absolute value.
    EXPECT_NEAR(std::abs(mill->rotAngle), PI, 1e-9);
    EXPECT_FALSE(build("PURC_ISLCABLE", island, 6));  // a rim point holds one thing
    EXPECT_NEAR(2, measureSpeed(island), .001);
    mill->upgrade(30);
    EXPECT_NEAR(13.2, measureSpeed(island), .001);

    ASSERT_TRUE(player.move(mill, Player::Places{island->getPin(0)->outer()}));
    // The sine of half the angle is 0 for no turn and for whole turns, but 1 or -1 for half a
    // turn, so a mill still facing the old way fails here.
    EXPECT_NEAR(0, std::sin(mill->rotAngle / 2), 1e-9);
    EXPECT_NEAR(13.2, measureSpeed(island), .001);
    // The same cable was refused at this point while the mill stood there; moving the mill must
    // have freed it.
    EXPECT_TRUE(build("PURC_ISLCABLE", island, 6));
}

TEST_F(Drives, aRodIsJudgedAsItWillStandWithItsHeadOutward) {
    const Machine* cloud = discover<Machine>("PURC_THUNDERCLOUD", {1, 0});
    int numWithin = 0;
    for (int i = 0; i < 12; ++i) {
        const ConnectorPin* rim = home()->getPin(i);
        if (!rim->available4Connections) continue;
        // The head stands 70 beyond the rim point, in the direction in which that point faces. The
        // distance to the cloud counts from there, so a rod may fit although its foot is too far
        // away, or the reverse.
        const Point head = rim->outer() + Routines::rotatePointByAngle({0, 70}, rim->outerDirection());
        const bool isWithin = Routines::isDistBetweenPointsSmallerThan(head, cloud->position(), 650);
        EXPECT_EQ(isWithin, build("PURC_THUNDERRECEIVER", home(), i) != nullptr) << i;
        numWithin += isWithin;
    }
    // Without rim points of both kinds the comparison above would prove little.
    EXPECT_TRUE(numWithin > 0 && numWithin < 12);
}

TEST_F(Drives, aRodNeedsACloudNearbyAndTakesFromEachOne) {
    Machine* cloud = discover<Machine>("PURC_THUNDERCLOUD", {1, 0});
    discover<Machine>("PURC_THUNDERCLOUD", {0, -1});
    EXPECT_FALSE(build("PURC_THUNDERRECEIVER", home(), 8));
    EXPECT_FALSE(build("PURC_THUNDERRECEIVER", Point{450, -300} + home()->position())) << "in the open sky";
    Machine* rod = build("PURC_THUNDERRECEIVER", home(), 2);
    ASSERT_TRUE(rod);
    EXPECT_TRUE(rod->isPointInLongTapReactingRect(rod->getPin(1)->outer())) << "held at its head";
    cloud->upgrade(10);
    rod->upgrade(15);
    // The upgraded cloud gives 92 and the plain one 1, and the upgraded rod multiplies their sum:
    // 1 + 93 × 22.5 = 2093.5. Had the rod joined a single cloud, the result would miss by far more
    // than .1.
    EXPECT_NEAR(1 + (92 + 1) * 22.5, measureSpeed(home()), .1);
}

TEST_F(Drives, aRodThatIsLiftedAndPutBackJoinsACloudThatWasFoundLater) {
    discover<Machine>("PURC_THUNDERCLOUD", {1, 0});
    Machine* rod = build("PURC_THUNDERRECEIVER", home(), 2);
    const Machine* late = discover<Machine>("PURC_THUNDERCLOUD", {0, -1});
    const Point place = rod->position();
    DraggedGroup* group = commands.pickUp(rod);
    // Dropped a little beside its old place, the rod must snap back to exactly where it was. The
    // drop is also the moment at which it has to join the cloud that did not exist when it was
    // built.
    group->setMainMachine2Coords(place + Point{3, -2});
    commands.dropDraggedGroup();
    EXPECT_EQ(place, rod->position());
    EXPECT_TRUE(rod->findConnectionWithMachine(late));
}
