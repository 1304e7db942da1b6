/*
 * Turns wheels in a bare world and compares the angles they have gathered over their lives. A
 * wheel is driven by a speed of its own or by an impulse, and links pass the turning on,
 * multiplied by their factor. Time moves only with `play`, so the tests place and link the wheels,
 * call `begin`, and then measure angles over a stretch of play.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/machines/retired/SmallDigger.h"
#include "ingame/newcore/descendants/machines/retired/digging.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"

TEST(Rotation, meshedCogsTurnAsOneInTheRatioOfTheirRadii) {
    ProvingWorld place;
    Cogwheel* large = place.put<Cogwheel>({0., 0., 1., 1., 60.});
    Cogwheel* small = place.put<Cogwheel>({100., 0., 1., 1., 30.});
    Cogwheel* alone = place.put<Cogwheel>({500., 0., 1., 1., 30.});
    place.link<ToothConnector>(large, small, -2);
    place.begin();

    small->ownOmega = 3;
    place.play(2);
    const double before = small->totalPhiGeneratedByLifetime;
    place.play(1);
    EXPECT_NEAR(3, small->totalPhiGeneratedByLifetime - before, .01);
    // The drive also runs against the direction of the link: `small` turns at 3, so `large` turns
    // at 3 / -2 = -1.5.
    EXPECT_NEAR(-.5 * small->totalPhiGeneratedByLifetime, large->totalPhiGeneratedByLifetime, 1e-9);
    EXPECT_EQ(0, alone->totalPhiGeneratedByLifetime);

    // The first second lets the wheel come to rest; after it the angle must not change at all,
    // hence the exact comparison.
    small->ownOmega = 0;
    place.play(1);
    const double atRest = small->totalPhiGeneratedByLifetime;
    place.play(1);
    EXPECT_EQ(atRest, small->totalPhiGeneratedByLifetime);
}

TEST(Rotation, allTheCogsThatYearsCanBuyTurnInOneTrain) {
    constexpr int STAGES = 150;
    ProvingWorld place;
    Cogwheel *fastest = place.put<Cogwheel>({0., 0., 1., 2., 60., 30.}), *slowest = fastest;
    for (int i = 1; i <= STAGES; ++i) {
        Cogwheel* next = place.put<Cogwheel>({100. * i, 0., 1., 2., 60., 30.});
        // std::exchange makes `next` the slowest wheel and hands its predecessor to the link, so
        // each wheel turns the one before it at -2 times its own speed.
        place.link<ToothConnector>(next, std::exchange(slowest, next), -2);
    }
    place.begin();
    slowest->ownOmega = 3;
    EXPECT_NEAR(3, place.measureSpeed(slowest), .01);
    // 150 stages, an even number, give a factor of +2^150, so the first wheel runs at about
    // 4.3e45; ldexp takes the stages out again.
    EXPECT_NEAR(3, std::ldexp(place.measureSpeed(fastest), -STAGES), .01);
}

TEST(Rotation, impulseFadesAndGivesAllItsAngle) {
    ProvingWorld place;
    Cogwheel* cog = place.put<Cogwheel>({0., 0., 1., 1., 60.});
    place.begin();
    place.play(.1);
    cog->receiveImpulse2Transmit(10, 5);
    place.play(20);
    EXPECT_NEAR(10, cog->totalPhiGeneratedByLifetime, .001);
}

TEST(Rotation, linkLeavesWithItsEnd) {
    ProvingWorld place;
    Cogwheel* one = place.put<Cogwheel>({0., 0., 1., 1., 60.});
    Cogwheel* other = place.put<Cogwheel>({100., 0., 1., 1., 30.});
    Cogwheel* third = place.put<Cogwheel>({200., 0., 1., 1., 30.});
    place.link<ToothConnector>(one, other, -2);
    place.link<ToothConnector>(other, third, -1);
    place.begin();
    other->prepare4Removal();
    place.play(.1);
    EXPECT_EQ(2, place.world->objects.size());
    EXPECT_EQ(0, place.world->connections.size());
    EXPECT_TRUE(one->outgoingConnections().empty());
    // Ids close up after a removal: `third` moves from 2 to 1.
    EXPECT_EQ(1, third->arId);
}

TEST(Rotation, noTurnIsLostWhenTheMachinesNeedSeveralFrames) {
    struct Slow : Machine {
        // Each of the 70 machines uses up a millisecond, so one round takes at least 70 ms, far
        // more than a frame of 16.7.
        void calcStateInMoment(double) override { Clock::advance(1); }
    };
    static const Registered<Slow> slow(Unlisted{"Slow"});
    ProvingWorld place;
    Cogwheel* cog = place.put<Cogwheel>({0, 0, 1, 1, 60});
    for (int i = 0; i < 70; ++i) place.put<Slow>({});
    place.begin();
    cog->ownOmega = 1;
    place.play(5);
    const double angle = cog->totalPhiGeneratedByLifetime, moment = cog->lastCalculatedMomentInSeconds;
    place.play(5);
    // Measured up to the moment the cog was last calculated, as that may lag behind the clock by
    // part of a round.
    EXPECT_NEAR(cog->lastCalculatedMomentInSeconds - moment, cog->totalPhiGeneratedByLifetime - angle, .2);
}

TEST(Rotation, aDiggerDeepensThePitBesideItEverySixSeconds) {
    ProvingWorld place;
    DiggedPit* pit = place.put<DiggedPit>({0, 0});
    place.link<JustPosition>(place.put<SmallDigger>({-150, 0}), pit, 1);
    place.put<SmallDigger>({150, 0});  // not linked
    place.begin();
    // Ten times six seconds fit in, with four to spare; 200 is therefore 20 each time, and the
    // digger without a link adds nothing.
    place.play(64, .1);
    EXPECT_EQ(200, pit->numTimesDepthInc);
}
