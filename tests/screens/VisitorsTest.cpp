// What a finger gets from visitors, and from the buttons over machines.
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/messages/rewards.h"
#include "ingame/newcore/visitors/BonInsta.h"
#include "ingame/newcore/visitors/FBZeppelin.h"
#include "ingame/newcore/visitors/FlyingBonus.h"
#include "ingame/newcore/visitors/Gremlin.h"
#include "localparams/ConstLibrary.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "stage/Cinema.h"

using Outcome = AdvertService::Outcome;

namespace {
/// An engine that is upgraded and boosted by plain buttons, and visitors who bring 40 coins for each unit of their power.
class HostWorld : public World {
public:
    HostWorld() : World(4) { maxShownRect = {0, 0, 960, 1600}; }
    void createInitialObjects() override {
        // Made before the base class adds its own objects, since the last test takes objects[0] to
        // be this engine.
        Machine* engine = factory->create<ClassicOldStyleEngine>({480, 900});
        engine->isNewUpgradeSystem = false;
        engine->isBoostable = true;
        World::createInitialObjects();
    }
    // The requested type is ignored, so the sums in the tests are predictable: a power of 5 gives
    // 200 coins.
    RewardDesc buildRandomGremlinReward(std::optional<RewardType>, double power, double) const override {
        return {REW_MORE_MONEY, 40 * power};
    }
};

class Visitors : public PlayedGame {
protected:
    void SetUp() override {
        // Has to precede the world 4 command, which is meant to open the class registered here.
        ConstLibrary::registerWorldClass(4, []() -> Ref<World> { return make<HostWorld>(); });
        play({"screen 960 1700", "start", "world 4"});
    }

    // Looks through the direct children of two layers, the parent of the visualization and its
    // bottom layer, and returns the first T, or null when there is none.
    template <class T>
    static T* shown() {
        for (const Sprite* holder : {world().visualization->parent(), world().visualization->getBottomLayer()})
            for (const Ref<DisplayObject>& child : holder->children())
                if (T* visitor = as<T>(child)) return visitor;
        return nullptr;
    }
    // Moves the game's clock by hand and then runs a single frame, so long stretches of game time
    // need no real waiting.
    static void pass(uint64_t milliseconds) {
        Clock::advance(milliseconds);
        world().makeAMoveOnFrame();
    }
    // Runs frames of 250 ms until a T is opaque enough and inside the tappable area, giving up
    // after 20,000 frames, which is 5,000 seconds of game time. The visitor is looked up afresh
    // each time instead of being kept across frames. A failed assertion here leaves only this
    // function, not the calling test.
    template <class T>
    void catchOne() {
        const auto isInReach = [](const T* one) {
            return one && one->alpha() > .69 && Rect{20, 120, 940, 1680}.contains(one->toStage({}));
        };
        for (int frames = 0; !isInReach(shown<T>()) && frames < 20'000; ++frames) pass(250);
        ASSERT_TRUE(shown<T>());
        const Point at = shown<T>()->toStage({});
        tap(at);
        EXPECT_FALSE(shown<T>());
    }
};
}  // namespace

TEST_F(Visitors, payWhoeverCatchesThem) {
    catchOne<FlyingBonus>();
    EXPECT_EQ(40, world().money);
    catchOne<Gremlin>();
    // Unlike the flying bonus, the gremlin pays only once its button is tapped. The sums add up
    // through the test: 40, then 240, then 360.
    play({"wait .3", "see You've caught a gremlin!", "tapon Receive reward\\n(+200 coins)"});
    EXPECT_EQ(240, world().money);
    catchOne<FBZeppelin>();
    play({"wait .3", "tapon +120 coins"});
    EXPECT_EQ(360, world().money);

    // The two values lie on either side of an 8 hour limit. After 7.9 hours the visitor can be
    // caught but the money stays at 360; after 8.1 it brings 40 more.
    for (const double hoursSinceReward : {7.9, 8.1}) {  // in a world that is old enough for the share button
        const std::vector<double> cells{
            -1e11, 4, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1e11, 0, 0, Clock::seconds() - 3600 * hoursSinceReward};
        SaveReader from(cells, "1.0");
        world().bonusSpritesController->loadFromAr(from);
        catchOne<BonInsta>();
        EXPECT_EQ(hoursSinceReward > 8 ? 400 : 360, world().money);
    }
    const Bitmap photo = *Bitmap::fromPng(*Folder::own().read("photos/" + Folder::own().list("photos").back()));
    // If every pixel equalled the corner one, the photo would be a single flat colour; a smaller
    // count shows that something was drawn.
    EXPECT_LT(std::ranges::count(photo.pixels(), photo.pixel(0, 0)), std::ssize(photo.pixels()));
}

TEST_F(Visitors, flyOnFromWhereTheyAreWhenThePhoneIsTurned) {
    for (int frames = 0; !shown<FlyingBonus>() && frames < 20'000; ++frames) pass(250);
    for (int frames = 0; frames < 12; ++frames) pass(250);
    // Expresses the place as a fraction of the screen, which can be compared across sizes: 850 of
    // a height of 1700 is .5, and so is 270 of 540.
    const auto share = [] {
        const Point place = shown<FlyingBonus>()->position(), screen = world().visualization->screenSize();
        return Point{place.x / screen.x, place.y / screen.y};
    };
    const Point before = share();
    play({"screen 960 540"});
    // One short frame lets the new size take effect while the bonus's own flight adds too little
    // to exceed the tolerance.
    pass(10);
    EXPECT_NEAR(before.x, share().x, .01);
    EXPECT_NEAR(before.y, share().y, .01);
}

TEST_F(Visitors, leaveTheirRewardsInReachWhereThereIsNoBrowser) {
    play({"money 1e6", "wait .5"});
    Messages::go2FBGroupWithAward();
    play({"wait 1", "see No browser could be opened. The page is at", "tapon +500K coins"});
    EXPECT_EQ(1.5e6, world().money);
}

TEST_F(Visitors, buttonsWithAVideoPayOnlyWhenItIsWatched) {
    const Machine& engine = *world().objects[0];
    const double price = engine.getNextUpgradePrice();
    world().fixMoneyEarnings(price);
    play({"wait 1.1"});
    // perform answers with a non-empty text when a command fails. Before a Cinema exists, neither
    // video button may be pressable, even though the money for the upgrade is there.
    EXPECT_NE("", puppet.perform("press upgradeWithAds"));
    EXPECT_NE("", puppet.perform("press boostWithAds"));

    Cinema cinema;
    // Granted must come last: the first two outcomes have to leave level, money and boost
    // untouched, so all three rounds can start from the same price.
    for (const Outcome outcome : {Outcome::Declined, Outcome::Failed, Outcome::Granted}) {
        for (const std::string button : {"upgradeWithAds", "boostWithAds"}) {
            play({"wait 1.1", "press " + button});
            // The first press must not start a video yet; only the second one sets cinema.end, the
            // callback that reports how the video finished.
            ASSERT_FALSE(cinema.end);
            play({"press " + button});
            ASSERT_TRUE(cinema.end);
            // Empties the callback before calling it, so the check after the next first press does
            // not find the old one.
            std::exchange(cinema.end, nullptr)(outcome);
        }
        const bool isPaid = outcome == Outcome::Granted;
        EXPECT_EQ(isPaid, engine.upgradeLevel);
        // A watched video halves the upgrade's price and makes the boost free, so both buttons
        // together cost price / 2.
        EXPECT_EQ(isPaid ? price / 2 : price, world().money);
        EXPECT_EQ(isPaid ? 180 : 0, engine.boostTimeLeft);
    }
}
