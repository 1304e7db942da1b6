/*
 * Draws small scenes on a stage of 100 by 100 pixels and reads single pixels back, and also tests
 * touches, painting costs, timers and the order of children. The Display tests share one stage,
 * which the fixture clears after each of them. Most scenes are built with `show` and examined with
 * `at`, which takes a new picture at every call, so calling it is also how a test lets frames go
 * by. That matters because things that keep still may be painted from kept pictures, and several
 * tests change them just then.
 */
#include <gtest/gtest.h>

#include <chrono>

#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Image.h"
#include "platform/Stage.h"
#include "platform/Timer.h"

namespace {
constexpr uint32_t RED = 0xFFFF0000, GREEN = 0xFF00FF00, BLACK = 0xFF000000;

class Display : public testing::Test {
protected:
    static void SetUpTestSuite() { stage = make<Stage>(Stage::Settings{"test", 100, 100, true}); }
    static void TearDownTestSuite() { stage = nullptr; }
    // Runs after each test. Whatever the tests alter on the shared root has to be restored here,
    // above all the handlers, which capture local variables of a finished test.
    ~Display() override {
        stage->root()->removeAll();
        stage->root()->setAlpha(1);
        stage->root()->onTouch = nullptr;
    }
    static Ref<Texture> plain(uint32_t color, int width = 10, int height = 10) {
        return make<Texture>(make<TexturePage>(Bitmap(width, height, color)));
    }
    // The root owns the image, so the pointer is good for as long as the image stays there or
    // someone else holds it.
    Image* show(uint32_t color, double x, double y) {
        Image* image = stage->root()->add(make<Image>(plain(color)));
        image->moveTo(x, y);
        return image;
    }
    uint32_t at(int x, int y) { return stage->picture().pixel(x, y); }

    static inline Ref<Stage> stage;  // opening one takes longer than all the tests
};

void expectNear(Point expected, Point actual) {
    EXPECT_NEAR(expected.x, actual.x, 1e-9);
    EXPECT_NEAR(expected.y, actual.y, 1e-9);
}
}  // namespace

TEST_F(Display, showsChildrenInOrderThroughNestedTransforms) {
    show(RED, 20, 20);
    Sprite* group = stage->root()->add(make<Sprite>());
    group->moveTo(60, 20);
    group->setScale(2);
    Image* inner = group->add(make<Image>(plain(GREEN)));
    // Centred on (60, 20) and doubled, the square spans 50 to 70 across and 10 to 30 down.
    inner->setPivot(CENTER);
    EXPECT_EQ(RED, at(25, 25));
    EXPECT_EQ(GREEN, at(69, 29));
    EXPECT_EQ(BLACK, at(71, 31));
    // Now it is a diamond whose corners lie 14.1 pixels from the centre, so it loses (69, 29) and
    // gains (73, 20).
    inner->setRotation(PI / 4);
    EXPECT_EQ(BLACK, at(69, 29));
    EXPECT_EQ(GREEN, at(73, 20));

    show(GREEN, 20, 20);
    EXPECT_EQ(GREEN, at(25, 25));
    group->setVisible(false);
    EXPECT_EQ(BLACK, at(60, 20));
}

TEST_F(Display, tintsAndFades) {
    Image* image = show(0xFFFFFFFF, 0, 0);
    image->setTint(0x804020);
    EXPECT_EQ(0xFF804020, at(5, 5));
    // Over black, half the opacity halves each channel: 80 40 20 becomes 40 20 10.
    stage->root()->setAlpha(.5);
    EXPECT_EQ(0xFF402010, at(5, 5));
    // Without a texture the image is a plain area in its tint.
    image->setTexture(nullptr);
    image->setSize(50, 50);
    EXPECT_EQ(0xFF402010, at(45, 45));
}

TEST_F(Display, groupThatKeptStillIsSeenWhenItComesBack) {
    // Once without a glow and once with one.
    for (const std::optional<Glow>& glow : {std::optional<Glow>(), std::optional<Glow>(Glow{})}) {
        const Ref<Sprite> group = stage->root()->add(make<Sprite>());
        Image* image = group->add(make<Image>(plain(RED)));
        group->setGlow(glow);
        // Beyond the right edge. The three frames that follow let the group become still while
        // nothing of it can be seen.
        group->moveTo(500, 0);
        for (int frame = 0; frame < 3; ++frame) EXPECT_EQ(BLACK, at(5, 5));
        // The group stays at 500 and the image inside it returns to 0 on the stage, so the change
        // has to be noticed through the child.
        image->setX(-500);
        EXPECT_EQ(RED, at(5, 5));
        for (int frame = 0; frame < 3; ++frame) at(5, 5);
        group->setX(0);
        EXPECT_EQ(BLACK, at(5, 5));
        // The image is moved while hidden, with a frame in between, and has to appear in its new
        // place.
        image->setVisible(false);
        at(5, 5);
        image->setX(0);
        image->setVisible(true);
        EXPECT_EQ(RED, at(5, 5));
        group->removeFromParent();
    }
}

TEST_F(Display, sizeFollowsTheNaturalSizeAlsoWhenTurnedOrFlat) {
    Image* image = show(RED, 0, 0);
    image->setRotation(1);
    // At scale 0 the current width is 0 too, so the new scale must come from the natural width: 30
    // / 10 = 3. The scale then stays when a texture of 20 comes, which gives 60.
    image->setScaleX(0);
    image->setWidth(30);
    EXPECT_DOUBLE_EQ(3, image->scaleX());
    EXPECT_DOUBLE_EQ(30, image->width());
    image->setTexture(plain(RED, 20, 10));
    EXPECT_DOUBLE_EQ(60, image->width());
}

TEST_F(Display, convertsPointsBetweenSpaces) {
    Sprite* outer = stage->root()->add(make<Sprite>());
    outer->moveTo(10, 20);
    outer->setScale(2, -4);
    Sprite* inner = outer->add(make<Sprite>());
    inner->setRotation(PI / 2);
    inner->setX(5);
    // The quarter turn takes (7, 3) to (-3, 7), the shift by 5 to (2, 7), the scale to (4, -28)
    // and the outer position to (14, -8).
    expectNear({20 - 2 * 3, 20 - 4 * 7}, inner->toStage({7, 3}));
    expectNear({7, 3}, inner->fromStage(inner->toStage({7, 3})));
    Image* other = show(RED, 1, 1);
    expectNear(inner->toStage({7, 3}), other->toStage(inner->matrixTo(other)(Point{7, 3})));
}

TEST_F(Display, addingAgainRaisesAndAddingElsewhereMoves) {
    const Ref<Image> low = show(RED, 0, 0), high = show(GREEN, 0, 0);
    EXPECT_EQ(GREEN, at(5, 5));
    stage->root()->add(low);
    EXPECT_EQ(RED, at(5, 5));
    stage->root()->addBelow(low, high);
    EXPECT_EQ(GREEN, at(5, 5));
    Sprite* other = stage->root()->add(make<Sprite>());
    other->add(low);
    EXPECT_EQ(other, low->parent());
    // Moving `low` into `other` took it from the root, which is left with `high` and `other`.
    EXPECT_EQ(2, stage->root()->count());
}

TEST_F(Display, nineSliceKeepsItsCorners) {
    Bitmap framed(30, 30, GREEN);
    for (int i = 0; i < 30; ++i)
        for (int k = 0; k < 30; ++k)
            if (i < 10 || k < 10 || i >= 20 || k >= 20) framed.setPixel(i, k, RED);
    Image* box = stage->root()->add(make<Image>(make<Texture>(make<TexturePage>(framed))));
    // The frame stays 10 wide, so green reaches from 10 to 80 across and from 10 to 50 down. If
    // the picture were stretched as a whole, the frame would be 30 wide at the sides and (13, 30)
    // red.
    box->setBorder(10);
    box->setSize(90, 60);
    EXPECT_EQ(RED, at(7, 30));
    EXPECT_EQ(GREEN, at(13, 30));
    EXPECT_EQ(GREEN, at(70, 40));
    EXPECT_EQ(RED, at(45, 53));
}

TEST_F(Display, glowSurroundsAllThatIsSolid) {
    Sprite* group = stage->root()->add(make<Sprite>());
    group->add(make<Image>(plain(RED)))->moveTo(20, 20);
    group->add(make<Image>(plain(RED)))->moveTo(60, 60);
    Image* veil = group->add(make<Image>(plain(BLACK)));
    veil->moveTo(40, 40);
    // Too faint to count as solid, so it must get no halo. One behind it would shine through at
    // (45, 45).
    veil->setAlpha(.4);
    group->setGlow(Glow{0xFFFF00, 1, 4});
    EXPECT_EQ(RED, at(25, 25));
    // Each is the second pixel outside a red square: left of the first one, then right of and
    // above the second.
    for (const auto& [x, y] : {std::pair{18, 25}, {71, 65}, {65, 58}}) {
        const uint32_t halo = at(x, y);
        EXPECT_GT(halo >> 16 & 255, 150u);
        EXPECT_GT(halo >> 8 & 255, 150u);
        EXPECT_EQ(0u, halo & 255);
    }
    EXPECT_EQ(BLACK, at(45, 45));
}

TEST_F(Display, aFramesCostIsWhatItPaintsOnTheScreen) {
    show(RED, -6, 50);
    Image* turned = show(GREEN, 100, 0);
    turned->setPivot(CENTER);
    turned->setRotation(PI / 4);
    turned->setScale(2);
    show(GREEN, 300, 0);
    const FrameCost cost = stage->cost();
    EXPECT_EQ(2, cost.calls);
    // Of the first image 4 columns of 10 are on the stage. The turned one, 20 by 20, has its
    // centre in the stage's corner, so a quarter of it shows. The third lies outside and costs no
    // call.
    EXPECT_NEAR((4 * 10 + 20 * 20 / 4) / (100. * 100), cost.fillings, 1e-6);
}

TEST_F(Display, whatHasLongBeenStillBelowIsPaintedOnce) {
    std::vector<Image*> layers;
    for (uint32_t color : {RED, RED, GREEN}) {
        layers.push_back(show(color, 0, 0));
        layers.back()->setSize(100, 100);
    }
    Image* walker = show(RED, 0, 50);
    // The walker moves in every frame so that it never counts as still. The result is the cost of
    // the last frame alone.
    const auto fillingsAfter = [&](int frames) {
        double fillings = 0;
        for (; frames > 0; --frames) {
            walker->setX(walker->x() + .5);
            fillings = stage->cost().fillings;
        }
        return fillings;
    };
    // Three layers that fill the stage cost 3 and the walker 10 * 10 / 10,000 = .01. Once the
    // layers have been still for long, one picture stands for all three.
    EXPECT_NEAR(3.01, fillingsAfter(1), 1e-6);
    EXPECT_NEAR(1.01, fillingsAfter(70), 1e-6);
    EXPECT_EQ(GREEN, at(5, 5));
    EXPECT_EQ(RED, at(int(walker->x()) + 5, 55));

    // The changes build on each other. With the top layer moved aside, (5, 5) shows the middle
    // one, which turns black, then green, and finally disappears to reveal the red one at the
    // bottom.
    const std::pair<uint32_t, std::function<void()>> changes[] = {
        {RED, [&] { layers[2]->setX(50); }},
        {BLACK, [&] { layers[1]->setTexture(plain(BLACK)); }},
        {GREEN, [&] { layers[1]->setTexture(layers[2]->texture()); }},
        {RED, [&] { layers[1]->setVisible(false); }},
    };
    for (const auto& [color, change] : changes) {
        change();
        EXPECT_EQ(color, at(5, 5));
        // Long enough for the layers to count as still again, so that the next change meets a kept
        // picture.
        fillingsAfter(70);
        EXPECT_EQ(color, at(5, 5));
    }
}

TEST_F(Display, lettersAreLeftOutWhenTheirLineIsTooLowToBeRead) {
    struct FullStop : DisplayObject {
        void drawSelf(Painter& painter, const Matrix& view, double alpha) override {
            painter.quad(nullptr, view, {0, 0, 2, 2}, {}, Painter::tinted(0xFF0000, alpha), 20);
        }
        Rect cover(const Matrix& view) const override { return view(Rect{0, 0, 2, 2}); }
    };
    Sprite* text = stage->root()->add(make<Sprite>());
    text->add(make<FullStop>());
    for (int frame = 0; frame < 4; ++frame) {  // also once the sprite keeps its pictures in a row
        text->setScale(1);
        EXPECT_EQ(RED, at(0, 0));
        text->setScale(.29);
        EXPECT_EQ(0, stage->cost().calls);
    }
}

TEST_F(Display, clipPlaysOnlyWhenAsked) {
    Clip* clip = stage->root()->add(make<Clip>(Textures{plain(RED), plain(GREEN, 20, 20)}));
    Clock::advance(1000);
    EXPECT_EQ(RED, at(5, 5));
    clip->play(10);
    // At ten frames a second each lasts 100 ms: after 150 the second one shows, and after 250 it
    // is the first again, which is too small to reach (15, 15).
    Clock::advance(150);
    EXPECT_EQ(GREEN, at(15, 15));
    Clock::advance(100);
    EXPECT_EQ(BLACK, at(15, 15));
    clip->stop();
    // There are two frames, so 7 is beyond the last one.
    clip->setFrame(7);
    EXPECT_EQ(1, clip->frame());
}

TEST_F(Display, touchesKeepTheObjectThatTheyBeganOn) {
    Image* image = show(RED, 10, 10);
    Image* cover = show(GREEN, 10, 10);
    // It lies on top of the image but has to let touches through to it.
    cover->touchable = false;
    show(GREEN, 50, 50)->setScale(0);
    std::vector<std::pair<TouchPhase, Point>> heard;
    image->onTouch = [&](const TouchEvent& event) {
        const Touch* touch = event.find(image);
        ASSERT_TRUE(touch);
        heard.push_back({touch->phase, touch->position});
    };
    int heardByRoot = 0;
    stage->root()->onTouch = [&](const TouchEvent&) { ++heardByRoot; };

    stage->touch(3, TouchPhase::Began, {15, 15});
    stage->touch(3, TouchPhase::Moved, {40, 40});
    // Of two moves within a frame only the later one is reported.
    stage->touch(3, TouchPhase::Moved, {90, 90});
    stage->touch(3, TouchPhase::Ended, {90, 90});
    // Nothing lies here, so neither the image nor the root hears of this touch. The root's three
    // events are those that began on the image.
    stage->touch(3, TouchPhase::Began, {90, 90});
    stage->playFrame();
    const std::vector<std::pair<TouchPhase, Point>> expected{
        {TouchPhase::Began, {15, 15}}, {TouchPhase::Moved, {90, 90}}, {TouchPhase::Ended, {90, 90}}};
    EXPECT_EQ(expected, heard);
    EXPECT_EQ(3, heardByRoot);
}

TEST_F(Display, aMouseThatLeavesTheWindowIsOverNothing) {
    Image* image = show(RED, 0, 0);
    std::vector<bool> isOver;
    image->onTouch = [&](const TouchEvent& event) { isOver.push_back(event.find(image)); };
    stage->touch(0, TouchPhase::Hover, {5, 5});
    // The end of a hover still brings the image an event, but one in which it finds no touch of
    // its own.
    stage->touch(0, TouchPhase::Ended, {});
    stage->playFrame();
    EXPECT_EQ((std::vector<bool>{true, false}), isOver);
}

TEST_F(Display, fingersAreForgottenWhileTheGameIsAway) {
    size_t fingers = 0;
    show(RED, 0, 0)->onTouch = [&](const TouchEvent& event) { fingers = event.touches.size(); };
    stage->touch(1, TouchPhase::Began, {5, 5});
    stage->playFrame();
    stage->touch(3, TouchPhase::Began, {5, 5});
    // This forgets the fingers 1 and 3. Finger 2 comes down afterwards and has to survive the
    // activation, so it is the one counted.
    stage->setActive(false);
    stage->touch(2, TouchPhase::Began, {5, 5});  // a click that wakes the game may come before the news of that
    stage->setActive(true);
    stage->playFrame();
    EXPECT_EQ(1u, fingers);
    // The stage is shared, so no finger may stay down for the next test.
    stage->touch(2, TouchPhase::Ended, {5, 5});
    stage->playFrame();
}

TEST_F(Display, handlerMayThrowAwayItsOwnObject) {
    const Ref<Sprite> screen = stage->root()->add(make<Sprite>());
    Image* button = screen->add(make<Image>(plain(RED)));
    button->onTouch = [text = std::string(100, 'x')](const TouchEvent&) {
        // This takes the button off the stage while its own event is being delivered, and the
        // handler still needs what it captured.
        stage->root()->removeAll();
        EXPECT_EQ(100u, text.size());
    };
    stage->touch(0, TouchPhase::Began, {5, 5});
    stage->playFrame();
    EXPECT_EQ(0, stage->root()->count());
}

TEST(StageTest, playsNoMoreThanSixtyFramesASecond) {
    const auto stage = make<Stage>(Stage::Settings{"test", 10, 10});
    int frames = 0;
    stage->onFrame = [&] { ++frames; };
    const auto start = std::chrono::steady_clock::now();
    while (std::chrono::steady_clock::now() - start < std::chrono::milliseconds(160)) stage->playFrame();
    // At sixty frames a second 160 ms hold 9.6 frames. The lower limit is lax, as this test runs
    // in real time and a busy machine may be slow.
    EXPECT_LT(frames, 15);
    EXPECT_GT(frames, 0);
}

TEST(TimerTest, firesInOrderOnceAFrameAndStopsWithItsOwner) {
    std::string heard;
    Timer slow(30, 2, [&] { heard += 's'; }), fast(1, Timer::FOREVER, [&] { heard += 'f'; });
    auto doomed = std::make_unique<Timer>(1, Timer::FOREVER, [] {});
    doomed = std::make_unique<Timer>(1, Timer::FOREVER, [&, text = std::string(100, 'x')] {
        // The handler destroys the timer that is running it and then reads its captured text, so
        // it has to outlive that timer.
        doomed.reset();
        heard += text[0];
    });
    slow.start(), fast.start(), doomed->start();
    for (int frame = 0; frame < 6; ++frame) {
        Clock::advance(16);
        Timer::runDue();
    }
    // By frames of 16 ms this reads fx, sf, f, sf, f, f: `slow` is due at 30 and 60 and so fires
    // at 32 and 64, and `fast` fires once a frame despite its interval of 1 ms.
    EXPECT_EQ("fxsffsfff", heard.substr(0, 9));
    EXPECT_FALSE(slow.isRunning());
    EXPECT_EQ(2, slow.ticks());
}

TEST_F(Display, aSpriteThatHasLongBeenStillShowsEveryChangeAtOnce) {
    Sprite* group = stage->root()->add(make<Sprite>());
    Image* image = group->add(make<Image>(plain(0xFFFFFFFF)));
    Clip* clip = group->add(make<Clip>(Textures{plain(RED), plain(GREEN)}));
    clip->setX(20);
    // Lets the group become still, so that the change after it meets a kept picture.
    const auto rest = [this] {
        for (int frame = 0; frame < 4; ++frame) at(0, 0);
    };
    rest();
    image->setTint(0x00FF00);
    EXPECT_EQ(GREEN, at(5, 5));
    rest();
    group->setY(50);
    EXPECT_EQ(GREEN, at(5, 55));
    rest();
    group->setAlpha(.5);
    EXPECT_NEAR(128, at(5, 55) >> 8 & 255, 2);
    group->setAlpha(1);
    rest();
    clip->play(10);
    // The clock stands still meanwhile, so the playing clip shows one frame until the advance
    // takes it past 100 ms.
    rest();
    Clock::advance(110);
    EXPECT_EQ(GREEN, at(25, 55));
}

// Makes 2000 random changes both to a sprite and to a plain list, and compares the two now and
// then. Additions are slightly more frequent than removals, 40 to 35 in a hundred, so the list
// tends to grow to about a hundred.
TEST(Sprite, keepsItsOrderWhileChildrenComeAndGo) {
    const Ref<Sprite> sprite = make<Sprite>();
    std::vector<Ref<DisplayObject>> expected;
    // Picks an index below the size. With `more` at 1 the place after the last child is possible
    // too, which suits insertion.
    const auto any = [&expected](size_t more = 0) { return size_t(Chance::next() * double(expected.size() + more)); };
    for (int turn = 0; turn < 2000; ++turn) {
        // An empty list always gets a child, so the other branches have something to choose from.
        const double dice = expected.empty() ? 0 : Chance::next();
        if (dice < .3) {
            sprite->add(expected.emplace_back(make<Sprite>()));
        } else if (dice < .4) {
            const size_t place = any(1);
            sprite->addAt(*expected.insert(expected.begin() + ptrdiff_t(place), make<Sprite>()), int(place));
        } else if (dice < .75) {
            const auto leaving = expected.begin() + ptrdiff_t(any());
            // The iterator is needed here, so the list is changed only afterwards.
            sprite->remove(*leaving);
            expected.erase(leaving);
        } else if (const size_t i = any(), k = any(); dice < .9) {
            sprite->swap(expected[i], expected[k]);
            std::swap(expected[i], expected[k]);
        } else {
            ASSERT_EQ(int(expected.size()), sprite->count());
            ASSERT_EQ(int(i), sprite->indexOf(expected[i]));
            ASSERT_EQ(expected[k].get(), sprite->child(int(k)));
        }
    }
}
