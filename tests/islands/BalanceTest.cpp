// The short form of weeks of play in the sky.
#include "PlayedIslands.h"
#include "ingame/spoiledSaves.h"

TEST(IslandsBalance, aNewcomerHasASecondIslandAndAWayToItWithinTenMinutes) {
    PlayedIslands place;
    place.begin();
    place.player.play(600);
    EXPECT_GT(place.home()->cachedOutBoost, 1.2);
    EXPECT_LT(place.player.longestWait, 200);
}

TEST(IslandsBalance, allThatIsForSaleFindsItsPlaceAndIsSavedAsItIs) {
    PlayedIslands place;
    double points = 1e4;
    place.grow({.fortunes = {1e3, 1e6, 1e9, 1e11}, .afterEach = [&] {
                    place.expectReadBackAsItWas();
                    place.target()->receiveSentryPoints(points *= 100);
                }});
    place.expectAllWasBought();
    place.play(600, .8);
    place.expectToGoOnAfterLoad(200);

    const std::vector<double> whole = place.save();  // and no odd numbers in it bring the sky down
    for (int round = 0; round < 100; ++round) {
        place.load(spoilCells(whole, 30));
        if (!place.world->loadController->hasFailed()) place.play(2.5, .5);
    }
}
