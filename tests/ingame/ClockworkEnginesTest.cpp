/*
 * Lets two kinds of clockwork engine run in a small world, winds them by taps and reloads them, to
 * check that charge, speed and angle survive.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"

namespace {
struct ClockworkEngines : testing::Test, ProvingWorld {};

TEST_F(ClockworkEngines, aSpringRunsDownAndIsWoundTapByTap) {
    auto* engine = put<WindupClockworkEngine>({0, 0});
    play(40, .1);
    EXPECT_NEAR(4 * 30, engine->totalPhiGeneratedByLifetime, 1);
    EXPECT_EQ(2, engine->getNeededTaps4FullWindUp());
    engine->receiveWindUpTap(0);
    engine->receiveWindUpTap(.4);
    EXPECT_EQ(6, engine->currentWindUpTime);
    // A full tap is worth 15 seconds: .4 of one gave 6, the next makes 21, and the one after stops
    // at the limit of 30 instead of 36.
    for (double charge : {21, 30}) {
        tap(engine);
        EXPECT_EQ(charge, engine->currentWindUpTime);
    }
    engine->upgrade(5);
    load(save());
    EXPECT_EQ(150, factory->find<WindupClockworkEngine>()->currentWindUpTime);
}

TEST_F(ClockworkEngines, aSmallEngineNeverStopsAndTapsSpeedItUpForAWhile) {
    auto* engine = put<SmallClockworkEngine>({0, 0});
    engine->getRotatedBy(1);
    for (int i = 0; i < 5; ++i) tap(engine);
    load(save());
    // The old pointer belongs to the world before the load, so the engine is looked up anew.
    engine = factory->find<SmallClockworkEngine>();
    EXPECT_EQ(1, engine->rotation());
    EXPECT_DOUBLE_EQ(2 * 1.25, engine->getOmegaCoefFromParams());
    play(110, .5);
    EXPECT_EQ(0, engine->leftEnergy);
    EXPECT_EQ(1.25, engine->getOmegaCoefFromParams());
}
}  // namespace
