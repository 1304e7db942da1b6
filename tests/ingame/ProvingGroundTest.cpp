/*
 * Checks that a workshop closed for an hour earns about what sixty minutes of play would have
 * brought, and returns with its machines.
 */
#include "ProvingGround.h"

#include <gtest/gtest.h>

#include "ProvingWorld.h"

TEST(ProvingGround, earnsWhileItIsClosed) {
    std::vector<double> saved;
    double perMinute = 0;
    {
        ProvingWorld place(make<ProvingGround>());
        place.begin();
        place.play(60);
        // Less the money after one minute, plus that after two: what the second minute earned.
        perMinute = -place.world->money;
        place.play(60);
        perMinute += place.world->money;
        EXPECT_GT(perMinute, 100);
        place.world->save2Ar(saved);
    }
    Clock::advance(3600 * 1000);
    ProvingWorld place(make<ProvingGround>());
    place.load(saved);
    const double money = place.world->money;
    place.play(10);
    EXPECT_FALSE(place.world->isSpeedingTime());
    EXPECT_NEAR(60 * perMinute, place.world->money - money, 4 * perMinute);
    // 23 cogs, the engine, three wheels, the mint and the safe; tracks, shelves and the wall are
    // not counted here.
    EXPECT_EQ(29, place.world->objects.size());
}
