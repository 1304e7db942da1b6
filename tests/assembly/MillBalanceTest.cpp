// The short form of weeks of play.
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/UndergroundSearcher.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "stage/PlayedWorld.h"

struct PlayedMill : PlayedWorld {
    PlayedMill() : PlayedWorld(make<FactoryWorld>()) {}
    void grow(const std::function<void()>& afterEach = [] {}) {
        const auto digAndCheck = [&] {
            hurryUnderground();
            afterEach();
        };
        PlayedWorld::grow({.fortunes = {1e3, 1e5, 1e7, 1e8, 1e9}, .afterEach = digAndCheck});
    }

    /// Hours of digging and listening, by which the rest of the shop opens.
    void hurryUnderground() {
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
