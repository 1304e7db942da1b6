// The short form of weeks of play.
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "ingame/spoiledSaves.h"
#include "stage/PlayedWorld.h"

struct PlayedSea : PlayedWorld {
    PlayedSea() : PlayedWorld(make<DeepwickWorld>()) {}

    /// The scouts are spared the days in which they would find volcanoes.
    void grow(const std::function<void()>& afterEach = [] {}) {
        const auto explore = [&] {
            // Far more points than the first goals need, given to both sides, so the strips and
            // their finds come at once.
            for (int heading : {-1, 1}) static_cast<DeepwickWorld&>(*world).reportToSentry(heading, 1e12);
            play(1.1);
            afterEach();
        };
        // The exploring follows each stage of fortune, so the caller's own check sees the world
        // already widened.
        PlayedWorld::grow({.fortunes = {1e2, 1e5, 1e8, 1e11}, .afterEach = explore});
    }
};

TEST(SeaBalance, aNewcomerHasAnEngineACrabAndAHigherBaseInFiveMinutes) {
    PlayedSea place;
    place.begin();
    place.player.play(300);
    for (std::string_view row : {"PURC_SMALLENGINE", "PURC_CRAB", "UPGD_AIRCOLLECTOR"})
        EXPECT_TRUE(place.player.bought.contains(row)) << row;
    // The wait is in seconds: no purchase may be more than two minutes away.
    EXPECT_LT(place.player.longestWait, 120);
    EXPECT_EQ(place.player.failures, std::set<std::string>());
}

TEST(SeaBalance, allThatIsForSaleFindsItsPlaceAndEveryStageIsReadBackAsItWas) {
    PlayedSea place;
    place.grow([&] {
        // The caravans have to be melted before the comparison, or the first read back would
        // differ from the world it came from.
        place.load(place.save());  // which melts what each caravan carries into one
        place.expectReadBackAsItWas();
    });
    place.expectAllWasBought();
}

TEST(SeaBalance, anOceanThatIsLoadedGoesOnAsItWouldHave) {
    PlayedSea place;
    place.grow();
    place.play(200, .8);
    place.expectToGoOnAfterLoad(200);
}

TEST(SeaBalance, anOceanSurvivesAnyNumbersInItsSave) {
    PlayedSea place;
    place.grow();
    place.play(30, .5);
    const std::vector<double> whole = place.save();
    // Each round spoils the whole save afresh, so damage does not pile up. A load may be refused;
    // one that is accepted has to stand a short step and then several long ones. Surviving is the
    // test, so nothing else is expected.
    for (int round = 0; round < 100; ++round) {
        place.load(spoilCells(whole, 12));
        if (place.world->loadController->hasFailed()) continue;
        place.play(.1);
        place.play(2.5, .5);
    }
}

TEST(SeaBalance, aNightPaysAtLeastHalfOfWhatPlayingOnWould) {
    constexpr double NIGHT = 8 * 3600, WHILE = 400;
    PlayedSea place;
    place.grow();
    place.play(400, .8);
    // Both gains are divided by their seconds, so 400 seconds of play and 28,800 of absence can be
    // compared. The night starts from the state that the play leaves behind.
    const double played = place.measureGain([&] { place.play(WHILE, .8); }) / WHILE;
    EXPECT_GT(place.measureGain([&] { place.player.stayAway(NIGHT); }) / NIGHT / played, .5);
}
