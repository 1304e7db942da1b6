/*
 * Plays the balloon pump and its balloons in a wood and checks release, saving, sale, payment and
 * merging. Some tests add phase to a built pump, while others launch balloons directly to control
 * their number and value.
 */
#include "PlayedWood.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloon.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloonPump.h"

struct OldBalloons : PlayedWood {
    Point drop() const { return mint().position() + Point{142, 36}; }
    OldBalloon* launch(Point at, double number, double value) {
        OldBalloon* balloon = put<OldBalloon>({at.x, at.y, number, drop().x, drop().y});
        balloon->outputVal = value;
        return balloon;
    }
    void pump(double balloons, double seconds) {
        // Each balloon takes 200 of phase, so three need 600.
        factory->find<OldBalloonPump>()->gatheredPhiInCurrentState += 200 * balloons;
        play(seconds);
    }
};

TEST_F(OldBalloons, leaveInBatchesThatDoubleAndHalveAgain) {
    ASSERT_TRUE(build("PURC_OLDBALLOONSPUMP", {20, -270}));
    const struct {
        double pumped, seconds, released;
    } STEPS[] = {{1, 1, 1}, {1, 1, 1}, {1, 1, 3}, {3, 4, 3}, {0, 3, 6}};
    // The released column is a running total. One leaves at once, the next waits for a second and
    // the pair makes 3; three more wait until a pause in the pumping lets them go, making 6.
    for (const auto& [pumped, seconds, released] : STEPS) {
        pump(pumped, seconds);
        EXPECT_EQ(earned(Earning::BALLOONS_PRODUCED), released);
    }
}

TEST_F(OldBalloons, thatWaitInThePumpSurviveASaveAndFindTheBoxAfterIt) {
    ASSERT_TRUE(build("PURC_OLDBALLOONSPUMP", {20, -270}));
    pump(1, 1);
    pump(1, .1);
    load(save());
    pump(1, .1);
    const std::vector all = factory->findAll<OldBalloon>();
    ASSERT_EQ(all.size(), 3u);
    glueTimer.stop();
    // Small steps stop the play right after landing, before the balloon can drift from the box.
    ASSERT_TRUE(playUntil([&] { return all[2]->numFlightsMade > 0; }, 60, 1. / 60));
    EXPECT_NEAR(all[2]->x(), drop().x, 5);
    EXPECT_NEAR(all[2]->y(), drop().y, 5);
}

TEST_F(OldBalloons, thatWaitInThePumpLeaveWhenItIsSold) {
    Machine* machine = build("PURC_OLDBALLOONSPUMP", {20, -270});
    ASSERT_TRUE(machine);
    pump(1, 1);
    pump(1, .1);
    // One balloon flies and another still waits inside, not yet an object, so the sale must let it
    // out.
    ASSERT_EQ(world->calcObjectsOfType<OldBalloon>(), 1);
    world->sellDraggedObjects({machine});
    play(30, .1);
    EXPECT_EQ(world->calcObjectsOfType<OldBalloonPump>(), 0);
    EXPECT_EQ(earned(Earning::BALLOONS_BROUGHT), 4);
}

TEST_F(OldBalloons, payWhenTheyLandOrTenfoldWhenTappedOnTheWay) {
    OldBalloon* balloon = launch(drop(), 3, 10);
    play(1);
    Player::tap(balloon);
    play(16.5);
    // The early tap earned nothing: after 17.5 seconds there is still no money, and the landing
    // then pays 60.
    EXPECT_EQ(world->money, 0);
    play(1);
    EXPECT_EQ(world->money, 60);

    ASSERT_TRUE(playUntil([=] { return balloon->stage() == OldBalloon::BRINGING; }));
    const Point tappedAt = balloon->position();
    Player::tap(balloon);
    Player::tap(balloon);
    // Only the first of the two taps pays. It brings 600, of which 540 is counted as the gain over
    // the usual 60.
    EXPECT_EQ(world->money, 60 + 600);
    EXPECT_EQ(earned(Earning::TAPS_ON_BALLOONS), 540);
    play(1. / 60);
    EXPECT_NEAR(balloon->y(), tappedAt.y, 5);
}

TEST_F(OldBalloons, mergeOnlyWhereNobodySeesItAndBringAsMuchAsBefore) {
    const OldBalloon* first = launch(drop(), 3, 10);
    launch(drop(), 1, 2);
    play(2.5);
    EXPECT_EQ(world->calcObjectsOfType<OldBalloon>(), 2);
    play(2);
    ASSERT_EQ(world->calcObjectsOfType<OldBalloon>(), 1);
    // The earlier balloon survives and takes over the other's number, 3 + 1. Its flight brings 2 *
    // (3 * 10 + 1 * 2) = 64.
    EXPECT_EQ(first->numMerged, 4);
    EXPECT_EQ(first->getMoneyOfFlight(), 64);
}
