/*
 * Tweens of an image are played frame by frame, each frame being one call of Timer::runDue. A test
 * sets mode, delay or callbacks, starts the tween with tweenItem2State and then lets play run
 * frames until onComplete has raised ends. Settings made before the start apply to the tween that
 * follows. The final test looks at lifetime: what holds the item while a tween runs, and what
 * happens when the owner goes away during its own callback.
 */
#include "service/UltimateTweener.h"

#include <gtest/gtest.h>

#include "platform/Image.h"

namespace {
class Tween : public testing::Test {
protected:
    Tween() {
        tween.onComplete = [this] { ++ends; };
    }
    /// Plays until the tween ends, and returns the number of frames.
    int play(int limit = 1000) {
        // Compared with the earlier count, so play can be called many times in one test. A small
        // limit also lets a test stop in the middle of a tween.
        const int before = ends;
        int frames = 0;
        while (ends == before && frames < limit) ++frames, Timer::runDue();
        return frames;
    }

    Ref<Image> item = make<Image>();
    UltimateTweener tween;
    int ends = 0;
};

// Counts its destructions in a variable of the test, which must outlive it. The tweener is a
// member and dies with the image it moves.
struct Leaving : Image {
    explicit Leaving(int& gone) : numGone(gone) {}
    ~Leaving() override { ++numGone; }
    int& numGone;
    UltimateTweener tween;
};
}  // namespace

TEST_F(Tween, takesItsTicks) {
    // Anything up to one tick takes one frame. The extra frame for 10, 30 and 90 fits a progress
    // that adds up 1 / ticks: ten times .1 stays just below 1 in doubles.
    const std::pair<double, int> cases[] = {{-5, 1}, {0, 1}, {1, 1}, {20, 20}, {60, 60}, {10, 11}, {30, 31}, {90, 91}};
    for (const auto& [ticks, frames] : cases) {
        item->setX(0);
        tween.tweenItem2State(item, ticks, {.x = 40});
        // Starting alone does not move the item; the first frame does.
        EXPECT_EQ(0, item->x());
        EXPECT_EQ(frames, play()) << ticks;
        EXPECT_EQ(40, item->x());
    }
}

TEST_F(Tween, followsItsCurve) {
    const struct {
        UltimateTweener::Mode mode;
        // With 20 ticks, 6 frames are .3 of the time, 4 more make .5 and 2 more .6. Accelerating
        // is the square, so .3 gives 9. Two waves run the way there and back twice, so .3 is .6 of
        // the first wave and gives 96. An unknown mode stays at the start.
        double at3, at5, at6, atEnd;  // tenths of the time
    } cases[] = {{UltimateTweener::MODE_LINEAR, 30, 50, 60, 100},
                 {UltimateTweener::MODE_ACCELERATE, 9, 25, 36, 100},
                 {UltimateTweener::MODE_DECELERATE, 51, 75, 84, 100},
                 {UltimateTweener::MODE_LOGISTICCURVE, 18, 50, 68, 100},
                 {UltimateTweener::MODE_THEREANDBACK, 84, 100, 96, 0},
                 {UltimateTweener::MODE_SLIGHTOVERRUN, 76.666666, 105.5555545, 113.333332, 99.999999},
                 {UltimateTweener::MODE_KWAVESTHEREANDBACK, 96, 0, 64, 0},
                 {UltimateTweener::MODE_SLIGHTBACK, -22.5, -12.5, 0, 100},
                 {UltimateTweener::MODE_BYARRAY, 60, 100, 90, 50},
                 {UltimateTweener::Mode(0), 0, 0, 0, 0}};
    tween.setWaves2Make(2);
    // The values are spread evenly over the time and joined by lines: .6 lies a fifth of the way
    // from 1 to .5, which gives .9.
    tween.registerLambdasVector({0, 1, .5});
    for (const auto& [mode, at3, at5, at6, atEnd] : cases) {
        item->setX(0);
        tween.setTwnMode(mode);
        tween.tweenItem2State(item, 20, {.x = 100});
        play(6);
        EXPECT_NEAR(at3, item->x(), 1e-6) << mode;
        play(4);
        EXPECT_NEAR(at5, item->x(), 1e-6) << mode;
        play(2);
        EXPECT_NEAR(at6, item->x(), 1e-6) << mode;
        play();
        EXPECT_NEAR(atEnd, item->x(), 1e-6) << mode;
    }
}

TEST_F(Tween, movesOnlyWhatItIsTold) {
    item->moveTo(12.7, -3.5);
    item->setScale(2, 1);
    // Y is not named here, so the 8 set during the tween stays. Positions are cut to whole pixels.
    // The one scale drives both axes from the present scaleX: halfway from 2 to 4 is 3, also for
    // y.
    tween.tweenItem2State(item, 2, {.x = 40.9, .scale = 4});
    item->setY(8);
    play(1);
    EXPECT_EQ(26, item->x());
    EXPECT_EQ(3, item->scaleX());
    EXPECT_EQ(3, item->scaleY());
    play();
    EXPECT_EQ((Point{40, 8}), item->position());

    // Sizes are cut to whole pixels as well, but rotation and alpha keep their fractions.
    tween.tweenItem2State(item, 1, {.width = 10.5, .height = 20, .rotation = 1.5, .alpha = .25});
    play();
    EXPECT_EQ(10, item->width());
    EXPECT_EQ(20, item->height());
    EXPECT_EQ(1.5, item->rotation());
    EXPECT_EQ(.25, item->alpha());
}

TEST_F(Tween, waitsAndCallsBackOnEveryTick) {
    std::vector<double> seen;
    tween.registerFrameCallBack([&] { seen.push_back(item->x()); });
    tween.setDelayBeforeStart(3);
    tween.tweenItem2State(item, 2, {.x = 10});
    play(1);
    tween.tweenItem2State(item, 2, {.x = 20});  // waits for the rest of the delay
    // One of the three waiting frames is used up, so two more and the two ticks of the new tween
    // remain.
    EXPECT_EQ(4, play());
    // The callback also runs while waiting, and before the item moves on that tick. The last entry
    // is therefore 10, although the item ends at 20.
    EXPECT_EQ((std::vector<double>{0, 0, 0, 0, 10}), seen);

    tween.setDelayBeforeStart(3);
    // Cancelling also drops the pending delay, so the next tween takes a single frame.
    tween.cancelTweening();
    tween.tweenItem2State(item, 1, {.x = 0});
    EXPECT_EQ(1, play());
}

TEST_F(Tween, saysNothingWhenCancelled) {
    tween.tweenItem2State(item, 4, {.x = 40});
    play(2);
    tween.cancelTweening();
    // No completion comes, so this runs to its limit of 10 frames while the item stays halfway.
    play(10);
    EXPECT_EQ(20, item->x());
    EXPECT_EQ(0, ends);
}

TEST_F(Tween, mayStartAgainWhenItEnds) {
    tween.onComplete = [this] {
        // The new tween starts from within the callback of the old one, so the tweener must have
        // finished its own clean-up before calling it, or it would wipe out the new start.
        if (++ends == 1) tween.tweenItem2State(item, 2, {.x = 0});
    };
    tween.tweenItem2State(item, 2, {.x = 40});
    EXPECT_EQ(2, play());
    EXPECT_EQ(40, item->x());
    EXPECT_EQ(2, play());
    EXPECT_EQ(0, item->x());
}

// A picture that slides out and is then thrown away, with the tweener in it.
TEST(Tweener, mayEndWithItsOwner) {
    int numGone = 0;
    Ref<Leaving> leaving = make<Leaving>(numGone);
    leaving->tween.tweenItem2State(leaving, 1, {.alpha = 0});
    // The running tween still holds the image, so it lives until the tween has ended.
    leaving = nullptr;
    EXPECT_EQ(0, numGone);
    Timer::runDue();
    EXPECT_EQ(1, numGone);

    leaving = make<Leaving>(numGone);
    // The callback destroys the image together with the tweener and the stored callback itself.
    // The captured string is long enough to live on the heap, so reading it afterwards shows that
    // the running callback is kept alive until it returns.
    leaving->tween.onComplete = [&, text = std::string(100, 'x')] {
        leaving = nullptr;
        EXPECT_EQ(100u, text.size());
    };
    leaving->tween.tweenItem2State(leaving, 1, {.alpha = 0});
    Timer::runDue();
    EXPECT_EQ(2, numGone);
}
