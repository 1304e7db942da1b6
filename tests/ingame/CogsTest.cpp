/*
 * Builds trains of cogs and engines in a small world, lets time pass and compares speeds, angles
 * and the meshing of teeth with values worked out by hand. Connectors name their two ends by the
 * order in which the cogs were put, so a cog inserted earlier would shift those numbers. A train
 * takes its motion from an ownOmega, an engine or a finger, and the links pass it on by their
 * ratios. The world has to begin before time is played.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicSmallEngine.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "platform/Stage.h"
#include "service/plane.h"

namespace {
/// How far a ring's next tooth lies behind a direction, in teeth.
double toothAt(const Cogwheel* cog, double direction, double radius) {
    // A tooth takes about 22 units of the rim, rounded to a whole count and at least one: radius
    // 45 gives 12.85, so 13 teeth, and radius 41 gives 11.71, so 12.
    const int teeth = std::max(1, int(std::floor(2 * PI * radius / 22 + .5)));
    // Multiplying by scaleX turns the angle round for a mirrored cog.
    const double angle = cog->child(0)->rotation() * cog->scaleX();
    const double place = (direction - angle) * teeth / (2 * PI);
    // Subtracting the floor, unlike truncation, keeps the result from 0 up to 1 for negative
    // angles too.
    return place - std::floor(place);
}

/// 0 when one cog's tooth stands in the middle of the other's gap; 1 when two teeth collide.
double collision(const Cogwheel* one, double radius1, const Cogwheel* other, double radius2) {
    const double direction = Routines::getAngleFromTo(one->position(), other->position());
    // Meshed cogs turn against each other, so one fraction grows as the other shrinks and their
    // sum stays put. Fractions .2 and .3 make .5, which gives 0, a tooth in a gap; .2 and .8 make
    // 1, which gives 1, tooth on tooth.
    const double sum = toothAt(one, direction, radius1) + toothAt(other, direction + PI, radius2) - .5;
    return 2 * std::abs(sum - std::round(sum));
}
}  // namespace

TEST(Cogs, teethStandBetweenTeethHoweverTheyTurn) {
    ProvingWorld place;
    Cogwheel* large = place.put<Cogwheel>({300., 300., 1., 2., 90., 45.});
    Cogwheel* small = place.put<Cogwheel>({400., 300., 1., 1., 41.});
    Cogwheel* third = place.put<Cogwheel>({450., 400., 1., 1., 60.});
    // The ratio is the driving radius over the driven one, negative because meshed cogs turn
    // opposite ways.
    place.put<ToothConnector>({0., 1., -45. / 41, 1., 0.});  // by the large one's inner ring
    place.put<ToothConnector>({2., 1., -60. / 41, 0., 0.});
    place.begin();
    // Only the large cog is driven; the others move through the connectors.
    large->ownOmega = 2;
    for (int i = 0; i < 5; ++i) {
        place.play(1.3);
        EXPECT_NEAR(0, collision(large, 45, small, 41), 1e-6);
        EXPECT_NEAR(0, collision(third, 60, small, 41), 1e-6);
    }

    // A cog that joins them adapts; the others do not jump.
    const double before = small->child(0)->rotation();
    Cogwheel* late = place.put<Cogwheel>({500., 300., 1., 1., 50.});
    place.put<ToothConnector>({3., 1., -50. / 41, 0., 0.});
    // With the drive stopped, a change in the small cog's angle could only come from fitting in
    // the newcomer.
    large->ownOmega = 0;
    place.world->recalcMechSystems();
    place.play(.1);
    // The remainder folds whole turns away, so only a visible jump counts.
    EXPECT_NEAR(0, std::remainder(small->child(0)->rotation() - before, 2 * PI), .1);
    EXPECT_NEAR(0, collision(late, 50, small, 41), 1e-6);
}

TEST(Cogs, pinsStandInTheOrderOfSaves) {
    ProvingWorld place;
    EXPECT_EQ(9u, place.put<Cogwheel>({0., 0., 1., 1., 87.})->connectionPins().size());
    EXPECT_EQ(11u, place.put<Cogwheel>({0., 0., 1., 2., 60., 30.})->connectionPins().size());
    const struct {
        double mode;
        size_t pins;
        int lastType;
    } modes[] = {{ClassicCog::PLAYERS, 13, CONN_FRAMES2COGCENTER},
                 {ClassicCog::CHAIN_WHEEL, 0, -1},
                 {ClassicCog::WINDMILL, 2, CONN_BELLOWS},
                 {ClassicCog::OLD, 13, CONN_FRAMES2COGCENTER},
                 {ClassicCog::OLD_CHAIN_DONOR, 1, CONN_COGOLDSCHAINCONNECTION},
                 {77, 0, -1}};
    for (const auto& [mode, pins, lastType] : modes) {
        const ClassicCog* cog = place.put<ClassicCog>({0., 0., 1., 2., 100., 50., mode});
        ASSERT_EQ(pins, cog->connectionPins().size()) << mode;
        // Minus one stands for no pins, as back() must not be called on an empty list.
        EXPECT_EQ(lastType, pins > 0 ? int(cog->connectionPins().back()->connectionType) : -1) << mode;
    }
}

TEST(Cogs, fingerTurnsThemAndLetsThemRun) {
    ProvingWorld place;
    Cogwheel* cog = place.put<Cogwheel>({300., 300., 1., 1., 60.});
    place.begin();
    place.play(.1);
    TouchInfo finger(0), other(1);
    Touch touch;
    // Puts the finger 50 units from the hub, straight above it at angle 0, and then plays one
    // frame.
    const auto move = [&](double angle, TouchPhase phase) {
        touch.phase = phase;
        touch.position = cog->position() + Routines::rotatePointByAngle({0, -50}, angle);
        cog->react2Touch(touch, finger);
        place.play(1. / 60);
    };
    move(0, TouchPhase::Began);
    // A second finger that taps while the first one holds the cog must not break the drag.
    for (TouchPhase tap : {TouchPhase::Began, TouchPhase::Ended}) {
        touch.phase = tap;
        cog->react2Touch(touch, other);
    }
    // Thirty moves of a thirtieth turn, one a frame, make a full turn in half a second, hence the
    // omega of 4 pi below.
    for (int i = 1; i <= 30; ++i) move(i * 2 * PI / 30, TouchPhase::Moved);
    EXPECT_NEAR(2 * PI, cog->totalPhiGeneratedByLifetime, .001);
    move(0, TouchPhase::Ended);
    place.play(60);
    const double omega = 4 * PI;
    // After release the cog coasts on by 2 pi times ln(3 + omega), about 17.2 radians, to some
    // 23.5 in all.
    EXPECT_NEAR(2 * PI * (1 + std::log(3 + omega)), cog->totalPhiGeneratedByLifetime, .5);
}

TEST(Cogs, enginePushesOnTheWayThatItsTrainTurns) {
    ProvingWorld place;
    ClassicOldStyleEngine* engine = place.put<ClassicOldStyleEngine>({100., 100., 1., 1., 50.});
    ClassicCog* cog = place.put<ClassicCog>({100., 260., 1., 1., 100., 0.});
    place.put<ClassicEngine2CogConnection>({0., 1., -.5, 0., -1.});
    place.begin();
    place.play(1);
    EXPECT_NEAR(-.5, cog->newOmegaDamper.omega2Self4Informer, 1e-6);

    // The push reverses the train, and the engine must then drive it on in the new direction.
    cog->receivePhase(5);
    place.play(1);
    EXPECT_NEAR(.5, cog->newOmegaDamper.omega2Self4Informer, 1e-6);
    place.build("PURC_CLAS_COG21", {900, 900});  // whatever is built elsewhere
    place.play(1. / 60);
    EXPECT_NEAR(.5, cog->newOmegaDamper.omega2Self4Informer, 1e-6);
    // The cog's .5 over the ratio of -.5 means -1 radian a second for the engine, or -9.55 turns a
    // minute, shown as -10.
    EXPECT_NE(engine->buildInfoTextString().find("Own RPM: -10\n"), std::string::npos);
    engine->receiveBoost(10);
    place.play(1);
    EXPECT_NEAR(1, cog->newOmegaDamper.omega2Self4Informer, 1e-6);
}

TEST(Cogs, theSmallEngineHasOneSpeedAndNoLevelToSpeakOf) {
    ProvingWorld place;
    Machine* engine = place.put<ClassicSmallEngine>({0., 0., 1., 1., 50.});
    place.begin();
    // Neither the level nor the boost may count: ten seconds still give ten radians.
    engine->upgradeLevel = 5;
    engine->receiveBoost(100);
    place.play(10);
    EXPECT_NEAR(10, engine->totalPhiGeneratedByLifetime, .1);
    EXPECT_TRUE(engine->buildInfoTextString().starts_with("Rotations made: "));
}

TEST(Cogs, aTrainOfTwoRingCogsIsDrawnAtItsTrueSpeed) {
    for (const auto& [outer, inner] : {std::pair{120., 40.}, std::pair{100., 50.}}) {
        ProvingWorld place;
        std::vector<Cogwheel*> train;
        for (int i = 0; i < 6; ++i) {
            train.push_back(place.put<ClassicCog>({170 * i, 0, 1, 2, outer, inner, ClassicCog::PLAYERS}));
            // The outer ring drives the next cog's inner one, so speed multiplies along five
            // links: by 243 for 120 over 40, by 32 for 100 over 50. The last cog thus does 2.43
            // radians a second though the first does only .01.
            if (i > 0) place.factory->link<ToothConnector>(train[i - 1], train[i], -outer / inner, {0, 1});
        }
        place.begin();
        // The drawn angle need not start at zero, so its growth is measured, not its value.
        const double before = train.back()->getDrawnAngle();
        train.front()->ownOmega = .01;
        place.play(2);
        EXPECT_NEAR(1, (train.back()->getDrawnAngle() - before) / train.back()->totalPhiGeneratedByLifetime, 1e-6);
    }
}
