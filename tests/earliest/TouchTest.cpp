// The wood under real fingers.
#include <gtest/gtest.h>

#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloon.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloonPump.h"
#include "ingame/newcore/descendants/machines/earliest/OldHammer.h"
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"
#include "ingame/newcore/descendants/machines/earliest/OldWagon.h"
#include "screens/PlayedGame.h"

// Plays the wood by scripted gestures on a tall screen, so that a test fails when a machine can't
// be reached or hit, even if the rules would let it stand there.
class OldFingers : public PlayedGame {
protected:
    // The money covers the purchases of these tests, so none has to earn first.
    void SetUp() override { play({"screen 960 1700", "start", "world 31", "money 1e9"}); }
    // Goes the player's whole way: take the kit from the shop, bring the place into view, carry
    // the machine there and approve. The final wait gives the world time to take it in before the
    // next step.
    void build(const std::string& kit, const std::string& place) {
        play({"buy " + kit, "look " + place + " 1", "carry " + place, "press groupApprove 2", "wait 1.2"});
    }
    void buildFirstMine() {
        build("PURC_OLDENGINE", "425 1190");  // makes room; before, no finger reaches a mine's place
        build("PURC_OLDMINE", "-70 858");
    }
};

TEST_F(OldFingers, placeMoveAndSellWhatTheShopHas) {
    build("PURC_OLDCOG", "380 1188");
    build("PURC_OLDCOG31", "300 1345");
    build("PURC_OLDENGINE", "470 1380");
    build("PURC_OLDBALLOONSPUMP", "520 560");
    build("PURC_OLDMINE", "-70 858");
    build("PURC_OLDHAMMER", "27 707");
    // Four objects stand there from the beginning. Six purchases add nine more, since a purchase
    // can bring companions, as a mine brings its wagon.
    ASSERT_EQ(world().objects.size(), 4 + 3 + 3 + 2 + 1);
    const Machine *pump = world().factory->find<OldBalloonPump>(), *hammer = world().factory->find<OldHammer>();
    EXPECT_GT(pump->totalPhiGeneratedByLifetime, 0);

    // Carries the hammer from the right side of the mine to the left, where it has to turn round
    // to face the mine again.
    play({"pick 27 707", "carry -209 766", "wait .5"});
    EXPECT_NEAR(hammer->rotation(), -PI / 2, 1e-9);

    play({"look 480 800 1", "pick 520 540", "press reflect 2", "wait .5", "carry 200 520", "wait 1"});
    // Measured after the pump was mirrored and moved, so the growth in the next second proves that
    // it is still driven in its new place.
    const double turned = pump->totalPhiGeneratedByLifetime;
    play({"wait 1"});
    EXPECT_EQ(pump->objScaleX, -1);
    EXPECT_GT(pump->totalPhiGeneratedByLifetime, turned);
    // The sale takes the pump out of the world, so the pointer to it is not used from here on.
    play({"pick 200 500", "press sell 2"});
    EXPECT_EQ(world().calcObjectsOfType<OldBalloonPump>(), 0);
}

TEST_F(OldFingers, reachThePlaceOfTheFirstMineThoughTheEngineStandsOnTheOtherSide) {
    // Unlike in buildFirstMine, the engine goes to the right here, and the mine's place must come
    // within reach all the same.
    build("PURC_OLDENGINE", "563 1070");
    build("PURC_OLDMINE", "-70 858");
    EXPECT_TRUE(world().factory->find<OldMine>());
}

TEST_F(OldFingers, findAWagonOnItsWayAndABalloonWithItsCoin) {
    buildFirstMine();
    OldWagon* wagon = world().factory->find<OldWagon>();
    wagon->gatheredPhiInCurrentState = 5.5;  // half way
    OldBalloon* balloon = world().factory->create<OldBalloon>({600, 900, 1, 600, 900});
    balloon->gatheredPhiInCurrentState = 16;
    play({"look 480 850 1", "wait .1"});
    // An empty point is the balloon's own origin, converted to where it appears on the screen.
    tap(balloon->toStage({}));
    EXPECT_EQ(Triggers::earned(world(), Earning::TAPS_ON_BALLOONS), 18);

    const double before = wagon->totalPhiGeneratedByLifetime;
    // The point is in the wagon's own coordinates: on its way, the wagon has to be hit 250 beside
    // its origin.
    tap(wagon->toStage({250, -30}));
    play({"wait 10"});
    // Ten seconds of waiting give 10, and the tap adds a whole trip of 16.5.
    EXPECT_NEAR(wagon->totalPhiGeneratedByLifetime - before, 10 + 16.5, 2);
}

TEST_F(OldFingers, findOnTheCardOfAMineWhatItDigsMeanwhile) {
    buildFirstMine();
    play({"pick -70 800", "see Ore produced: 0"});
    // The card stays open meanwhile, so it has to renew its text by itself. Two cycles of 4 ore
    // make the 8.
    world().factory->find<OldMine>()->gatheredPhiInCurrentState = 20;  // two cycles
    play({"wait 2", "see Ore produced: 8"});
}
