// The islands under a real finger.
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/descendants/machines/islands/BridgeBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"
#include "screens/PlayedGame.h"

namespace {
struct ThirdChapter : PlayedGame {
    ThirdChapter() { play({"screen 270 480", "start", "world 8"}); }

    static std::string at(const Machine* island, int rimPoint) {
        const Point place = island->getPin(rimPoint)->outer();
        return ' ' + std::to_string(place.x) + ' ' + std::to_string(place.y);
    }
    /// In pixels, for a step that lifts no finger.
    static std::string onScreen(Point inWorld) {
        const Point place = world().visualization->wrl2Screen(inWorld) * (270. / 960);
        return ' ' + std::to_string(place.x) + ' ' + std::to_string(place.y);
    }
};
}  // namespace

TEST_F(ThirdChapter, aNewcomerLearnsToSwipeAndIsWelcomedInHisFirstTwoRuns) {
    for (const bool isWelcomed : {true, true, false}) {
        play({"wait 9 .1", "see \"Swipe to spin it\""});
        EXPECT_EQ(isWelcomed, puppet.perform("follow 20 \"A fine view. Do mind the edge.\"").empty());
        EXPECT_GT(world().money, 0);
        world().doRestart();
    }
}

TEST_F(ThirdChapter, aBridgeIsPlacedAimedAndApprovedAndNoSecondThoughtCostsAnything) {
    auto& sky = static_cast<FloatingIslandsWorld&>(world());
    DiscoveryTarget* target = sky.factory->find<DiscoveryTarget>();
    target->place2NewHexCoords({-1, 0}, sky.hmp.getHexCenterOnScreen({-1, 0}));
    target->receiveSentryPoints(50);
    const std::vector islands = sky.factory->findAll<FloatingIsland>();
    for (FloatingIsland* island : islands) island->ownOmega = 0;  // so that nothing is earned meanwhile
    const auto placeBridge = [&] {
        play({"buy PURC_ISLBRIDGE", "carry" + at(islands[0], 9), "press groupApprove 2", "pick" + at(islands[0], 9)});
        return sky.factory->find<BridgeBetweenIslands>();
    };
    const auto aim = [&](const BridgeBetweenIslands* bridge, Point to) {
        play({"wait 1", "drag" + onScreen(bridge->getPin(1)->outer()) + onScreen(to) + " .3"});
    };
    const Point opposite = islands[1]->getPin(3)->outer();
    play({"veteran", "wait 9 .1", "money 5000", "look 180 850 .8"});

    BridgeBetweenIslands* bridge = placeBridge();
    ASSERT_TRUE(bridge);
    aim(bridge, islands[1]->getPin(9)->outer());  // its far side
    EXPECT_FALSE(sky.visualization->findInterfaceButtonOfSubCode("approveBridgeAim"));
    aim(bridge, opposite + Point{20, 25});
    EXPECT_EQ(islands[1], bridge->findIslandTo());
    sky.sellDraggedObjects({bridge}, true);
    play({"wait 1"});
    EXPECT_EQ(5000, sky.money);

    bridge = placeBridge();
    EXPECT_EQ(4000, sky.money);
    aim(bridge, opposite);
    islands[0]->ownGoodsStored = 1000;
    play({"press approveBridgeAim 2", "wait 10 .1"});
    EXPECT_EQ(opposite, bridge->getPin(1)->outer());
    EXPECT_GT(islands[1]->cachedOutBoost, 2);
}
