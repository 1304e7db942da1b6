// Who comes by, and when.
#include <gtest/gtest.h>

#include <set>

#include "ProvingWorld.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/visitors/BonInsta.h"
#include "ingame/newcore/visitors/FBZeppelin.h"
#include "ingame/newcore/visitors/FlyingBonus.h"
#include "ingame/newcore/visitors/Gremlin.h"

namespace {
// A world with one cogwheel, played in steps of half a second. `screen` holds the view, because
// visitors turn up in two places: beside the view, or in its bottom layer.
class Visits : public testing::Test, protected ProvingWorld {
protected:
    Visits() {
        screen->add(view);
        put<Cogwheel>({480, 800, 1, 1, 60});
        begin();
    }

    void pass(double seconds) { play(seconds, .5); }
    template <class T>
    T* shown() const {
        for (const Sprite* holder : {screen.get(), view->getBottomLayer()})
            for (const Ref<DisplayObject>& child : holder->children())
                if (T* visitor = as<T>(child)) return visitor;
        return nullptr;
    }
    template <class T>
    double secondsUntilShown() {
        // Returns 0 if the visitor is there already. The steps of .5 add up without rounding, so a
        // vain search ends at exactly NEVER and can be compared with EXPECT_EQ.
        double seconds = 0;
        for (; !shown<T>() && seconds < NEVER; seconds += .5) pass(.5);
        return seconds;
    }
    std::vector<double> save() const {
        std::vector<double> cells;
        SaveWriter to(cells);
        world->bonusSpritesController->save2Ar(to);
        return cells;
    }
    bool load(const std::vector<double>& cells) {
        SaveReader from(cells, "1.0");
        world->bonusSpritesController->loadFromAr(from);
        return !from.isDamaged();
    }

    static constexpr double NEVER = 2000;
    const Ref<Sprite> screen = make<Sprite>();
};
}  // namespace

TEST_F(Visits, keepTheirTimes) {
    const double born = Clock::seconds();
    EXPECT_NEAR(180, secondsUntilShown<FlyingBonus>(), 1);
    EXPECT_TRUE(shown<Gremlin>());
    pass(60);
    EXPECT_FALSE(shown<FlyingBonus>() || shown<Gremlin>());
    // The 60 seconds already played since the first bonus appeared belong to the gap between the
    // two.
    EXPECT_NEAR(315, 60 + secondsUntilShown<FlyingBonus>(), 16);

    secondsUntilShown<FBZeppelin>();
    EXPECT_NEAR(1800, Clock::seconds() - born, 1);
    pass(60);
    EXPECT_NEAR(1160, shown<FBZeppelin>()->x(), 1);
    // From 1160 to 380 in 5 seconds is 156 a second; 5.5 seconds more at that pace end near -478,
    // well past the left edge.
    pass(5);
    EXPECT_NEAR(380, shown<FBZeppelin>()->x(), 1);
    pass(5.5);
    EXPECT_EQ(NEVER, secondsUntilShown<FBZeppelin>());
    EXPECT_FALSE(shown<BonInsta>());
}

TEST_F(Visits, waitForHalfAMinuteOfPlayAfterAnAbsence) {
    stayAway(4000);
    // By now the usual 180 and 1800 seconds have long passed, yet the bonus still keeps the player
    // waiting.
    EXPECT_NEAR(30, secondsUntilShown<FlyingBonus>(), 1);
    EXPECT_TRUE(shown<FBZeppelin>());
    world->clearEverything();
    EXPECT_FALSE(shown<FBZeppelin>() || shown<FlyingBonus>() || shown<Gremlin>());
}

TEST_F(Visits, haveEighteenNumbersInASave) {
    std::vector<double> cells{7, 5, 10, 0, 11, 20, 0, 21, 30, 0, 31, 40, 0, 41, 42, 50, 0, 51};
    ASSERT_TRUE(load(cells));
    EXPECT_EQ(cells, save());
    // Zeros up to 40 cells leave plenty to read, so the refusal hangs on the count in cell 1: 5
    // passed above, -1 and 6 do not.
    cells.resize(40);
    for (const double count : {-1, 6}) {
        cells[1] = count;
        EXPECT_FALSE(load(cells)) << count;
    }
    ASSERT_TRUE(load({1e15, 1, 1e15, 1, 1e15}));  // from a calendar that ran ahead
    // Taken at their word, such times would keep the visitors away for good; the usual 1800
    // seconds apply instead.
    EXPECT_NEAR(1800, secondsUntilShown<FBZeppelin>(), 2);
}

TEST_F(Visits, ofAGremlinWithoutAMachineComeFromAllFourEdges) {
    const auto isBehindMachine = [this] { return shown<Gremlin>() && shown<Gremlin>()->isWithin(view); };
    for (int frame = 0; frame < 50'000 && !isBehindMachine(); ++frame) pass(.5);
    ASSERT_TRUE(isBehindMachine());
    put<Cogwheel>({480, 400, 1, 1, 60})->setVisible(false);  // unseen, so it hides no gremlin
    world->sellDraggedObjects({world->objects[0]});
    pass(4.5);

    std::set<int> edges;
    for (int frame = 0; frame < 50'000 && edges.size() < 4; ++frame, pass(.5)) {
        ASSERT_FALSE(isBehindMachine());
        if (!shown<Gremlin>()) continue;
        const auto [x, y] = shown<Gremlin>()->position();
        // Distances from the left, top, right and bottom edge. A gremlin at (40, 800) has 40, 724,
        // 920 and 800, so index 0, the left edge, goes into the set.
        const double depths[] = {x, y - 76, 960 - x, 1600 - y};
        const double* nearest = std::ranges::min_element(depths);
        EXPECT_LE(*nearest, 60);
        edges.insert(int(nearest - depths));
    }
    EXPECT_EQ(4u, edges.size());
}
