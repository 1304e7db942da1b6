// The short form of weeks of play.
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/UndergroundSearcher.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "ingame/spoiledSaves.h"
#include "stage/PlayedWorld.h"

// A declaration is enough here, as the type merely tells calcObjectsOfType what to count.
class ScoutBalloon;

struct PlayedMill : PlayedWorld {
    PlayedMill() : PlayedWorld(make<FactoryWorld>()) {}
    void grow(const std::function<void()>& afterEach = [] {}) {
        // Digging comes first, so that the caller's check already sees what the mines and
        // searchers have brought.
        const auto digAndCheck = [&] {
            hurryUnderground();
            afterEach();
        };
        PlayedWorld::grow({.fortunes = {1e3, 1e5, 1e7, 1e8, 1e9}, .afterEach = digAndCheck});
    }

    /// Hours of digging and listening, by which the rest of the shop opens.
    void hurryUnderground() {
        // This adds the angle of 2,000 cycles to what is already gathered; the twelve seconds of
        // play below let the machines work it off.
        for (Machine* machine : world->objects)
            if (is<CoalMine>(machine) || is<UndergroundSearcher>(machine))
                machine->gatheredPhiInCurrentState += 2'000 * machine->neededPhi2ChangeState;
        play(12, .25);
    }
};

TEST(MillBalance, aNewcomerNeverWaitsLongForHisNextPurchase) {
    PlayedMill place;
    place.begin();
    place.player.play(600);
    for (const char* kit : {"PURC_WINDUPENG", "PURC_STOMPER", "PURC_ROOM"})
        EXPECT_TRUE(place.player.bought.contains(kit)) << kit;
    EXPECT_LT(place.player.longestWait, 120);
    EXPECT_EQ(place.player.failures, std::set<std::string>());
}

TEST(MillBalance, allThatIsForSaleFindsItsPlaceAndEveryStageIsReadBackAsItWas) {
    PlayedMill place;
    place.grow([&] {
        // Loading once beforehand puts the merging behind the comparison, which would otherwise
        // report it as a difference.
        place.load(place.save());  // which merges the coins of crowded floors
        place.expectReadBackAsItWas();
    });
    place.expectAllWasBought();
}

TEST(MillBalance, aMillThatIsLoadedGoesOnAsItWouldHave) {
    PlayedMill place;
    place.grow();
    place.play(100, .8);
    place.expectToGoOnAfterLoad(200);
}

TEST(MillBalance, survivesAnyNumbersInItsSave) {
    PlayedMill place;
    place.grow();
    // Each round spoils the same whole save, so damage does not pile up from one round to the
    // next.
    const std::vector<double> whole = place.save();
    for (int round = 0; round < 60; ++round) {
        place.load(spoilCells(whole, 12));
        // Only a world whose load succeeded is played on; a refused save is an accepted outcome
        // too.
        if (!place.world->loadController->hasFailed()) place.hurryUnderground();
    }
}

TEST(MillBalance, aRestartLeavesNothingThatWasWaitingToBeLetOut) {
    PlayedMill place;
    place.grow();
    // Every output gets a hoard of 1e6. If a restart let any of it through, the money would exceed
    // the 1000 allowed below.
    for (Machine* machine : place.world->objects)
        if (machine->output) machine->output->add(1, 1e6);
    place.player.restart();
    EXPECT_LE(place.world->money, 1000);
    EXPECT_EQ(place.world->items.size(), 0);
    EXPECT_EQ(place.world->calcObjectsOfType<ScoutBalloon>(), 0);
}
