/*
 * Feeds phase into a shaking crystal and checks how it divides that phase between the two
 * directions of its shake, first on the crystal alone, then through two cogwheels linked to its
 * pins.
 */
#include <gtest/gtest.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/descendants/connectors/FromShakerCrystalConn.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/ShakinCrystall.h"

TEST(Crystal, splitsEveryStepIntoTheHalvesOfItsShakes) {
    const struct {
        double from, turn, first, second;
    } CASES[] = {
        {0, 10, 10, 0}, {30, 10, 0, 10}, {20, 10, 5, 5}, {10, 60, 35, 25}, {45, 5e12 + 10, 25e11 + 5, 25e11 + 5}};
    // The cases fit a shake of 50 with halves of 25. From 10, a turn of 60 gives 15 up to 25, then
    // 25 to the second half, then 20 more to the first: 35 and 25.
    for (const auto& [from, turn, first, second] : CASES) {
        ProvingWorld place;
        ShakinCrystall* crystal = place.put<ShakinCrystall>({0, 0});
        crystal->totalPhiGeneratedByLifetime = from;
        crystal->receivePhase(turn);
        crystal->calcStateInMoment(1);
        EXPECT_DOUBLE_EQ(first, crystal->phiPositiveThisFrame) << from << " + " << turn;
        EXPECT_DOUBLE_EQ(second, crystal->phiNegativeThisFrame) << from << " + " << turn;
    }
}

TEST(Crystal, pushesBackwardsFromItsFirstPinAndForwardsFromItsSecond) {
    ProvingWorld place;
    ShakinCrystall* crystal = place.put<ShakinCrystall>({0, 0});
    const Cogwheel* cogs[] = {place.put<Cogwheel>({200, 0}), place.put<Cogwheel>({400, 0})};
    for (int pin : {0, 1}) place.factory->link<FromShakerCrystalConn>(crystal, cogs[pin], 2, {.from = pin});
    place.begin();
    crystal->receivePhase(60);
    place.play(20);
    // From zero, 60 splits into 35 and 25; doubled, with the first pin reversed, that is -70 and
    // 50.
    EXPECT_NEAR(-70, cogs[0]->totalPhiGeneratedByLifetime, .01);
    EXPECT_NEAR(50, cogs[1]->totalPhiGeneratedByLifetime, .01);
}
