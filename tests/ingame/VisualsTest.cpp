/*
 * Checks gauges, lamps, a door, machine effects and a teleport window by reading back the state of
 * their display objects: height, alpha, rotation, scale or visibility. Visuals that stand alone
 * are moved on by the shared clock and its timers, or by calling their own step methods. The
 * effects need a played world, whose top layer is then counted for leftovers. Many parts are
 * fetched by child index, so the tests depend on the order in which a visual adds its children.
 */
#include <gtest/gtest.h>

#include "ProvingGround.h"
#include "ProvingWorld.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "ingame/newcore/visuals/TeleportWindowVis.h"
#include "ingame/newcore/visuals/effects/BeamOfLightImpulse.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/gauges/CoinInformer.h"
#include "ingame/newcore/visuals/gauges/DigInformer.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "ingame/newcore/visuals/gauges/SegmentedDigInformer.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "ingame/newcore/visuals/workshop/LineOfBulbsVis.h"
#include "service/ImageModifier.h"

namespace {
// The clock moves first, since a timer can fall due only through the time that has passed.
void frames(int count) {
    for (int i = 0; i < count; ++i) Clock::advance(10), Timer::runDue();
}

/// What the player reads on a counter, with its point where he sees it.
std::string reading(const Sprite& counter) {
    // Keyed by x, the symbols come out from left to right, whatever the order of the children.
    // Hidden pieces are left out, and a visible piece that is no digit wheel reads as the point.
    std::map<double, char> seen;
    for (const Ref<DisplayObject>& piece : counter.children()) {
        const DigitSegment* wheel = dynamic_cast<DigitSegment*>(piece.get());
        if (piece->visible()) seen[piece->x()] = wheel ? wheel->symbol() : '.';
    }
    std::string text;
    for (const auto& [x, symbol] : seen) text += symbol;
    return text;
}

/// A counter's wheels need frames, though nothing is drawn.
struct Counters : testing::Test {
    // The swap happens before the test body builds a counter. The destructor puts the former
    // textures back, also after a failed assertion, so later tests find them unchanged.
    Textures painted = std::exchange(Assets::NEX_DIGITS, Textures(27));
    ~Counters() override { Assets::NEX_DIGITS = painted; }
};
}  // namespace

TEST_F(Counters, showNoDigitThatTheAmountDoesNotHave) {
    // Rounding can add a digit: 9.99996 becomes 10.000 on five wheels. Large amounts are cut to
    // whole units instead, so 456'789 reads 456.0k and not 457k.
    const struct {
        double amount;
        const char *five, *four;
    } cases[] = {{7, "7.0000", "0007"},       {.5, "0.5000", "00.5"},       {123.456, "123.46", "0123"},
                 {9.99996, "10.000", "0010"}, {1200, "1200.0", "1200"},     {12'345, "12345", "012k"},
                 {456'789, "456.0k", "456k"}, {1'234'567, "1234k", "001m"}, {-12.5, "-12.50", nullptr},
                 {9.87e15, "9870t", "009q"}};
    const Ref<SegmentedDigInformer> five = make<SegmentedDigInformer>(5);
    const Ref<DigInformer> four = make<DigInformer>();
    for (const auto& expected : cases) {
        // The time stays 0 for all cases, yet each amount must be readable at once; the limit of
        // one change a second must not hold it back here.
        five->showValue(expected.amount, 0, true);
        EXPECT_EQ(expected.five, reading(*five));
        if (!expected.four) continue;  // it counts money, which is never negative
        four->plan2ShowMoney(expected.amount);
        four->updateInformer();
        EXPECT_EQ(expected.four, reading(*four));
    }
}

TEST_F(Counters, changeOnceASecondAtMost) {
    const Ref<SegmentedDigInformer> counter = make<SegmentedDigInformer>(3);
    counter->showValue(111, 100);
    // This comes .4 seconds after the first value and has to wait. At 100.9 it is still held back;
    // at 101.1 the second is over and it appears without another showValue.
    counter->showValue(222, 100.4);
    counter->react2NewRealTime(100.9);
    EXPECT_EQ("111", reading(*counter));
    counter->react2NewRealTime(101.1);
    EXPECT_EQ("222", reading(*counter));
    // Time 50 lies before the last change at 101.1. A plain wait for the next second would freeze
    // the counter until the clock caught up.
    counter->showValue(333, 50);  // the clock was set back
    EXPECT_EQ("333", reading(*counter));
}

TEST(Visuals, aLabelShowsTheFirstAndTheLastOfABurst) {
    struct Label : CoinInformer {
        std::vector<double> shown;
        void showValAsText(double value) override { shown.push_back(value); }
    };
    const Ref<Label> label = make<Label>();
    // 1 appears at once, 2 is replaced by 3 while it waits, and 3 follows when the pause is over.
    // After 60 quiet frames 4 again needs no wait.
    for (double value : {1, 2, 3}) label->showVal(value), frames(3);
    frames(60);
    label->showVal(4);
    EXPECT_EQ((std::vector<double>{1, 3, 4}), label->shown);
}

TEST(Visuals, aMachineStartsAndStopsItsAnimationsOneByOne) {
    const Ref<Machine> machine = make<Machine>();
    const auto animate = [&] { return machine->createModifier4Dob(machine->add(make<Sprite>()), 1); };
    const ImageModifier *first = animate(), *second = animate();
    // Numbers follow the order of creation, so 0 is `first` and 1 is `second`. The numbers -1 and
    // 2 belong to no animation and must neither crash nor touch the other two.
    for (int number : {-1, 0, 1, 2}) machine->runAnimId(number, 1);
    for (int number : {-1, 1, 2}) machine->stopAnimId(number);
    EXPECT_TRUE(first->isAnimationRunning());
    EXPECT_FALSE(second->isAnimationRunning());
}

TEST(Visuals, lightsRunInAndGather) {
    // Builds a new row for each reading and shows 5 before the value, so the lamps must follow
    // from the latest value and keep nothing of the earlier one.
    const auto lit = [](bool mustCycle, double value) {
        const Ref<LineOfBulbsVis> row = make<LineOfBulbsVis>(3, 20, 2, SquareBulb::AMBER, mustCycle);
        row->showVal(5);
        row->showVal(value);
        std::string lamps;
        for (const auto& bulb : row->children()) lamps += static_cast<SquareBulb&>(*bulb).isSwitched() ? 'o' : '.';
        return lamps;
    };
    // The value grows by 2 per step. A light enters on the right and runs left until it meets the
    // lit ones: three steps for the first lamp, two for the second, one for the last. With the
    // dark state that makes seven, so 14 is dark again and 16 equals 2.
    double value = 0;
    for (const char* lamps : {"...", "..o", ".o.", "o..", "o.o", "oo.", "ooo", "...", "..o"})
        EXPECT_EQ(lamps, lit(true, std::exchange(value, value + 2)));
    EXPECT_EQ("...", lit(true, -9));
    EXPECT_EQ("ooo", lit(false, 1e300));
}

TEST(Visuals, needlesSettleWhereTheValueIs) {
    // Without a sector, half of the maximum is the middle, and a negative value stops at the lower
    // end. With one, the 50 given to the constructor is the middle, and `max` may be 0.
    const struct {
        bool hasOptimalSector;
        double value, max, angle;
    } cases[] = {{false, 1, 2, 0},      {false, 0, 0, .4 * PI}, {false, -1, 2, -.4 * PI},
                 {true, 0, 0, -PI / 4}, {true, 50, 0, 0},       {true, 1e9, 0, PI / 4}};
    for (const auto& [hasOptimalSector, value, max, angle] : cases) {
        const Ref<ArrowInformer> dial = make<ArrowInformer>(hasOptimalSector, 50);
        // The needle approaches its value over many calls. A NaN that got into its stored angle
        // would survive every later step, so it comes first.
        dial->showValue(NAN, 1);
        for (int i = 0; i < 60; ++i) dial->showValue(value, max);
        EXPECT_NEAR(angle, dial->child(1)->rotation(), .05 * PI) << value;
    }
}

TEST(Visuals, gaugesComeToRestAfterACompletion) {
    const Ref<RectSliderInformer> bar = make<RectSliderInformer>(5, 80, 0, 0xFFFFFF);
    const Ref<WaterInformer> glass = make<WaterInformer>();
    bar->showValue(1, 4);
    // The second completion begins 11 frames after the first, when the flash is still high, and
    // must not leave the gauge raised for good.
    for (int i = 0; i < 2; ++i) bar->showCompletion(), glass->showCompletion(), frames(11);
    EXPECT_GT(bar->child(2)->height(), 70);
    EXPECT_GT(glass->child(3)->alpha(), .9);
    frames(40);
    EXPECT_NEAR(bar->getMaxHeight() / 4, bar->child(1)->height(), 1e-6);
    EXPECT_NEAR(0, bar->child(2)->height(), 1e-6);
    EXPECT_NEAR(0, glass->child(3)->alpha(), 1e-6);
    // 0 of 0 would divide to NaN; the bar has to sink to nothing instead.
    bar->showValue(0, 0);
    frames(25);
    EXPECT_NEAR(0, bar->child(1)->height(), 1e-6);
}

TEST(Visuals, aDoorClosesAgainUnlessItIsToStayOpen) {
    const Ref<RoundDoor> door = make<RoundDoor>(0, 0);
    // Counts on from the steps already made. A scale of 1 is a closed claw and 0 an open one, so
    // openAndClose is nearly open after 6 steps and shut after 32.
    const auto clawAfter = [&](int steps) {
        for (int i = 0; i < steps; ++i) door->makeStep();
        return door->child(5)->scaleX();
    };
    EXPECT_EQ(1, clawAfter(3));
    door->openAndClose();
    EXPECT_LT(clawAfter(6), .05);
    EXPECT_EQ(1, clawAfter(26));
    door->openAnim();
    EXPECT_EQ(0, clawAfter(16));
    EXPECT_EQ(0, clawAfter(40));
}

// ---- effects -------------------------------------------------------------------------------------------------------

namespace {
// The safe stands before `begin`, and a tenth of a second is played, so tests start in a running
// world. `effects` refers to the world's own controller, which also holds what the world shows by
// itself, such as a boost.
struct Effects : testing::Test, ProvingWorld {
    Machine* box = put<Safe>({300., 400.});
    MachinesEffectsController& effects = world->machinesEffectsController;
    Sprite* top = view->getTopLayer();

    Effects() {
        begin();
        play(.1);
    }
};
using enum MachineEffect;
}  // namespace

TEST_F(Effects, lastTheirTimeAndLeaveNothingBehind) {
    box->receiveBoost(100);
    const int before = box->parent()->count();
    // Asks a tenth of a second before and after the end: an effect of 3.5 seconds is there at 3.4
    // and gone at 3.6.
    for (const auto& [code, seconds] : {std::pair{JustUpgraded, 3.5}, {BlocksPosition, 3}, {Highlighted, 5}}) {
        effects.showEffectOnMachine(*box, code);
        play(seconds - .1);
        EXPECT_TRUE(effects.isShown(*box, code));
        play(.2);
        EXPECT_FALSE(effects.isShown(*box, code));
    }
    EXPECT_EQ(before, box->parent()->count());
    EXPECT_EQ(0, top->count());
}

TEST_F(Effects, aRewardsStarsCircleAsLongAsTheBoostAndTheMachineLast) {
    RewardDesc boost;
    boost.type = REW_MACHINE_BOOST;
    boost.rewardVal2 = 4;
    boost.associatedObject = box;
    world->receiveReward(boost);
    play(3.8);
    EXPECT_TRUE(effects.isShown(*box, Boosted));
    play(.4);
    EXPECT_FALSE(effects.isShown(*box, Boosted));

    world->receiveReward(boost);
    // The reference keeps the machine alive after its removal, so it can still be asked about.
    const Ref<Machine> sold = box;
    sold->prepare4Removal();
    play(.1);
    EXPECT_FALSE(effects.isShown(*sold, Boosted));
}

TEST_F(Effects, oneMarkerCoversTheMirroredFootprintAndRestsOffScreen) {
    // Unmirrored, the footprint at (300, 400) would span x from 300 to 500. Mirrored, it spans 100
    // to 300, with y from 320 to 400 either way.
    box->intersectionRect = {0, -80, 200, 0};
    box->reflectInsideRect(nullptr);
    for (int move = 0; move < 5; ++move) effects.showEffectOnMachine(*box, BlocksPosition);
    ASSERT_EQ(1, top->count());
    const Sprite& marker = static_cast<Sprite&>(*top->child(0));
    EXPECT_EQ((Rect{100, 320, 300, 400}), marker.child(0)->boundsIn(top));
    EXPECT_TRUE(marker.visible());
    box->changePos({9000, 400});
    play(.1);
    EXPECT_FALSE(marker.visible());
    effects.hideAllEffectsOfCode(BlocksPosition);
    EXPECT_EQ(0, top->count());
}

TEST_F(Effects, beamsAreUsedAgainAndEndWithTheWorld) {
    const auto beam = [&] { world->showEffect<BeamOfLightImpulse>({10, 10}, Point{200, 10}); };
    beam(), beam();
    play(.5);
    beam();
    ASSERT_EQ(2, top->count());
    // The third beam took over a finished one instead of adding a sprite, so two remain and one of
    // them rests unseen.
    EXPECT_FALSE(top->child(0)->visible());
    EXPECT_TRUE(top->child(1)->visible());
    effects.showEffectOnMachine(*box, BlocksPosition);
    world->clearEverything();
    EXPECT_EQ(0, top->count());
}

TEST(Teleporter, arrowsDriftInAtTheEntryAndOutAtTheExitAndWaitWhileItFlares) {
    for (const auto& [isIn, distance] : {std::pair(true, 15), {false, 45}}) {
        const Ref<TeleportWindowVis> window = make<TeleportWindowVis>(isIn);
        const DisplayObject& flare = *window->children()[0];
        const DisplayObject& arrow = *as<Sprite>(as<Sprite>(window->children()[1])->children()[0])->children()[0];
        window->doAnimStep(1.5);
        window->hideArrows();
        window->showFlash();
        // The flare blinks twice: full after .2 and .6 seconds, out after .4 and at the end.
        for (const auto& [seconds, alpha] : {std::pair(.2, 1), {.2, 0}, {.2, 1}, {2, 0}}) {
            window->doAnimStep(seconds);
            EXPECT_NEAR(alpha, flare.alpha(), 1e-6);
        }
        const Point at = arrow.parent()->toStage(arrow.position());
        // The angle is measured from straight up: an arrow at (0, -45) gives 0, while the entry's
        // arrow stands 36 degrees off.
        EXPECT_NEAR(distance, std::hypot(at.x, at.y), 1e-3);
        EXPECT_NEAR(isIn ? PI / 5 : 0, std::atan2(at.x, -at.y), 1e-3);
    }
}
