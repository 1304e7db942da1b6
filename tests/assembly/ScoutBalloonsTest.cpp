/*
 * Follows the coins of scout balloons from the pump to the money and checks that none is lost or
 * counted twice on the way. The fixture sets up a balcony and an upgraded pump and releases one
 * balloon object; playUntilHomeward then brings a test to the moment the balloon turns. From there
 * the tests load, tap, move or sell things and compare the money with what the balloon carried.
 * Where an exact sum is expected, the balloon is halted first.
 */
#include "Mill.h"
#include "ingame/newcore/descendants/machines/assembly/ScoutBalloon.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"

/// Three balloons have just left a pump on the right. They fly as one object, which brings 3 x 2 x 10 each time.
struct ScoutBalloons : Mill {
    ScoutBalloons() {
        glueTimer.stop();
        build("PURC_BALCONY", {415, -30});
        pump = build("PURC_BALLOONPUMP", {475, -110});
        pump->upgrade(5);
        // Three cycles fall due at once, and the short play below releases them together.
        pump->gatheredPhiInCurrentState = 3 * pump->neededPhi2ChangeState;
        play(.1);
    }

    void playUntilHomeward(bool isHomeward) {
        ASSERT_TRUE(playUntil([&] { return the<ScoutBalloon>()->isHomeward == isHomeward; }, 100));
    }

    Ref<Machine> pump;
};

TEST_F(ScoutBalloons, flyBeyondTheEdgeAndDropTheirCoinOnTheBalcony) {
    playUntilHomeward(true);
    EXPECT_NEAR(the<ScoutBalloon>()->x(), world->maxShownRect.right + 200, 15);
    load(save());
    playUntilHomeward(false);
    // Halted, the balloon cannot bring a second load, so the sum stays at one trip's 60.
    the<ScoutBalloon>()->ownOmega = 0;
    play(40, .1);
    EXPECT_EQ(world->money, 60);
}

TEST_F(ScoutBalloons, throwTwiceTheirCoinAtATapAndTurnBackWhereTheyAre) {
    playUntilHomeward(true);
    play(1);
    ScoutBalloon& balloon = *the<ScoutBalloon>();
    const Point where = balloon.position();
    tap(&balloon);
    play(.02);
    EXPECT_FALSE(balloon.isHomeward);
    EXPECT_NEAR(balloon.x(), where.x, 25);
    balloon.ownOmega = 0;
    load(save());  // in mid-air, far from the balcony
    play(40, .1);
    EXPECT_EQ(world->money, 120);
}

TEST_F(ScoutBalloons, leaveALiftedPumpOnlyWhereItIsPutDown) {
    const Point home = the<ScoutBalloon>()->position();
    // The balloon in flight has to go first, or it would be mistaken for one released by the
    // lifted pump.
    factory->find<ScoutBalloon>()->prepare4Removal();
    commands.pickUp(pump)->setMainMachine2Coords(foot + Point{0, -600});
    pump->gatheredPhiInCurrentState = pump->neededPhi2ChangeState;
    play(15, .1);
    EXPECT_FALSE(the<ScoutBalloon>());
    commands.cancelCurrentGameState();
    play(.02);
    ASSERT_TRUE(the<ScoutBalloon>());
    EXPECT_NEAR(the<ScoutBalloon>()->x(), home.x, 10);
}

TEST_F(ScoutBalloons, loseNothingWhenTheirPumpIsMovedOrSold) {
    build("PURC_BALCONY", {-415, -30});
    playUntilHomeward(true);
    ASSERT_TRUE(player.move(pump, Player::Places{foot + Point{-475, -110}}));
    play(100, .1);
    world->sellDraggedObjects({pump});
    play(100, .1);
    EXPECT_GT(earned(Earning::BALLOONS_BROUGHT), 200);
    // What is still in the balloon's hold counts too; otherwise the sum would depend on where the
    // flight is interrupted.
    EXPECT_EQ(wealth() + the<ScoutBalloon>()->draggedCoinVal, earned(Earning::BALLOONS_BROUGHT));
}

TEST_F(ScoutBalloons, bringTheirCoinsIntoTheRoomWhenTheirBalconyIsGone) {
    build("PURC_ROOM", {0, -372});
    build("PURC_BALCONY", {415, -402});
    ASSERT_TRUE(player.move(pump, Player::Places{foot + Point{475, -482}}));
    sell(the<BuildingBalcony>());
    pump->gatheredPhiInCurrentState = pump->neededPhi2ChangeState;
    glueTimer.start();
    play(600, .1);
    EXPECT_EQ(earned(Earning::ITEMS_LOST), 0);
}
