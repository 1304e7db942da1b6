/*
 * These tests cover the helpers for geometry, growth curves, random choice, image building and
 * text. Geometry and number helpers are called directly with small cases that can be checked by
 * hand, while the image helpers build into a fresh parent whose children are then measured in its
 * coordinates. Random choices are tested by many draws, with tolerances wide enough that chance
 * does not fail them. Image tests use blank textures, since only the sizes matter.
 */
#include <gtest/gtest.h>

#include "platform/Bitmap.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"
#include "service/texts.h"

namespace {
Ref<Texture> plain(int width, int height) { return make<Texture>(make<TexturePage>(Bitmap(width, height))); }

// Turning by fractions of PI leaves tiny rounding errors, so the edges are compared with a
// tolerance.
void expectNear(const Rect& expected, const Rect& actual) {
    EXPECT_NEAR(expected.left, actual.left, 1e-9);
    EXPECT_NEAR(expected.top, actual.top, 1e-9);
    EXPECT_NEAR(expected.right, actual.right, 1e-9);
    EXPECT_NEAR(expected.bottom, actual.bottom, 1e-9);
}
}  // namespace

TEST(Plane, measuresWays) {
    EXPECT_EQ(5, Routines::getDistBetweenPoints({1, 1}, {4, 5}));
    // The limit is inclusive: the distance is exactly 5, from sides of 3 and 4, and still passes.
    EXPECT_TRUE(Routines::isDistBetweenPointsSmallerThan({1, 1}, {4, 5}, 5));
    EXPECT_FALSE(Routines::isDistBetweenPointsSmallerThan({1, 1}, {4, 5}, 4.999));

    // Angle 0 points up, where y is negative, and angles grow clockwise on the screen. Two equal
    // points have no direction and give 0.
    EXPECT_EQ(0, Routines::getAngleFromTo({0, 0}, {0, -100}));
    EXPECT_EQ(PI / 2, Routines::getAngleFromTo({0, 0}, {100, 0}));
    EXPECT_EQ(-PI / 2, Routines::getAngleFromTo({0, 0}, {-100, 0}));
    EXPECT_EQ(0, Routines::getAngleFromTo({7, 7}, {7, 7}));

    EXPECT_EQ(0, Routines::subtractAngles(PI, -PI));
    // The difference is brought within half a turn, so three quarters of a turn become a quarter
    // the other way, and 100 whole turns vanish.
    EXPECT_NEAR(-PI / 2, Routines::subtractAngles(3 * PI / 2, 0), 1e-12);
    EXPECT_NEAR(1, Routines::subtractAngles(1 + 200 * PI, 0), 1e-9);
}

TEST(Plane, turnsMirrorsAndGrows) {
    const Rect rect{10, 20, 30, 60};
    const Point right = Routines::rotatePointByAngle({0, -10}, PI / 2);
    EXPECT_NEAR(10, right.x, 1e-9);
    EXPECT_NEAR(0, right.y, 1e-9);
    // The turn maps (x, y) to (-y, x), after which the edges are sorted again so that left stays
    // below right.
    expectNear({-60, 10, -20, 30}, Routines::rotateRect(rect, PI / 2));
    EXPECT_EQ((Rect{-30, 20, -10, 60}), Routines::scaleRect(rect, -1, 1));
    // Only the sign of a scale counts here: 2 leaves x as it is, -1 mirrors y.
    EXPECT_EQ((Rect{10, -60, 30, -20}), Routines::scaleRect(rect, 2, -1));
    EXPECT_EQ((Rect{5, 15, 35, 65}), Routines::addFrameAroundRect(rect, 5));
}

TEST(Plane, findsThings) {
    const std::vector<Point> points{{1, 2}, {3, 4}, {3, 4}};
    // The first of the two equal points is returned.
    EXPECT_EQ(1, Routines::findPointXYIdInArray(points, 3, 4));
    EXPECT_EQ(-1, Routines::findPointXYIdInArray(points, 4, 3));
    EXPECT_TRUE(Routines::isStringInArray("normal", {"dragPurchase", "normal"}));
    EXPECT_FALSE(Routines::isStringInArray("norm", {"dragPurchase", "normal"}));
}

TEST(Numbers, growAlongCurves) {
    // Each Point is a pair of input and expected output. Inputs beyond the outer nodes take the
    // value of the nearest one, and 25 gives .1 + .25 * .9.
    for (const auto& [in, out] : {Point{-10, .1}, {0, .1}, {25, .325}, {50, .55}, {100, 1}, {150, 1}})
        EXPECT_DOUBLE_EQ(out, Routines::getValFromPartiallyLinearFunction(in, {{0, .1}, {100, 1}})) << in;
    // The line reaches .75 at 4 and goes on below 0, so -4 gives -.75. Beyond 4 the rest of the
    // way to 1 is approached but not reached.
    for (const auto& [in, out] : {Point{-4, -.75}, {2, .375}, {4, .75}, {8, .9667}, {16, .9888}})
        EXPECT_NEAR(out, Routines::buildLinearAndAsymptoticGrowth(in, 4, 0, 1, .75), 5e-5) << in;
    // With a share of 1 the line already ends at the limit, leaving no gap for the curved part.
    EXPECT_EQ(1, Routines::buildLinearAndAsymptoticGrowth(4, 4, 0, 1, 1));
    // Up to 100 the values follow the fourth root, so 0, 1 and 16 lie equally far apart. Beyond it
    // the gap to 1.5 shrinks as 100 / in: .25 is left at 200 and .125 at 400.
    for (const auto& [in, out] : {Point{0, -.2431}, {1, .15}, {16, .5431}, {100, 1}, {200, 1.25}, {400, 1.375}})
        EXPECT_NEAR(out, Routines::buildRootAndAsymptoticGrowth(in, 100, .15, 1.5, 1), 5e-5) << in;
}

TEST(Numbers, countBitsAndKnowTheirRange) {
    EXPECT_EQ(3, Routines::calcBitsInNumber(11));
    EXPECT_EQ(32, Routines::calcBitsInNumber(0xFFFFFFFF));
    // The bounds may come in either order, and both belong to the range.
    EXPECT_TRUE(Routines::isValBetween(5, 10, 0));
    EXPECT_TRUE(Routines::isValBetween(10, 10, 0));
    EXPECT_FALSE(Routines::isValBetween(11, 10, 0));
}

TEST(Choice, staysWithinTheRange) {
    // Each starts at the opposite end, so that the draws have to move it. The lowest tenth is a
    // thirtieth of the range, so for even draws a thousand misses in a row are practically
    // impossible.
    double least = 5, most = 2;
    for (int i = 0; i < 1000; ++i) {
        const double drawn = Routines::randomNumberFromToIncl(5, 2);
        least = std::min(least, drawn);
        most = std::max(most, drawn);
    }
    EXPECT_GE(least, 2);
    EXPECT_LT(least, 2.1);
    EXPECT_LE(most, 5);
    EXPECT_GT(most, 4.9);
    EXPECT_EQ(3, Routines::randomNumberFromToIncl(3, 3));
}

TEST(Choice, followsTheWeights) {
    int counts[5] = {};
    // The weights add up to 4, so index 1 should get a quarter of the draws. The spread is about
    // 43, which makes 200 a wide margin. Zero weights must not be drawn, not even at the ends.
    for (int i = 0; i < 10000; ++i) ++counts[Routines::findCellOfWeightedArray(std::array{0., 1., 0., 3., 0.})];
    EXPECT_EQ(10000, counts[1] + counts[3]);
    EXPECT_NEAR(2500, counts[1], 200);
    // Without any weight there is nothing to choose, and -1 says so.
    EXPECT_EQ(-1, Routines::getRandomIndexFromWeightedAr(std::array{0., 0.}));
    EXPECT_EQ(-1, Routines::getRandomIndexFromWeightedAr({}));
}

TEST(Images, areBuiltInPlace) {
    const Ref<Sprite> parent = make<Sprite>();
    const Ref<Texture> texture = plain(20, 10);
    // Without an anchor the image is centred on the point: 20 by 10 around (5, 6) reaches from -5
    // to 15 and from 1 to 11.
    Routines::buildImageFromTexture(texture, parent, 5, 6);
    const Ref<Clip> clip = Routines::buildMCFromTextures({texture, plain(4, 4)}, parent, 0, 0, BOTTOM_RIGHT);
    EXPECT_EQ((Rect{-5, 1, 15, 11}), parent->child(0)->boundsIn(parent));
    EXPECT_EQ((Rect{-20, -10, 0, 0}), clip->boundsIn(parent));
    EXPECT_EQ(clip, parent->child(1));
    EXPECT_FALSE(clip->isPlaying());
}

TEST(Images, reachFromPointToPoint) {
    const Ref<Texture> texture = plain(10, 50);
    // The height of the texture is stretched along the way and its width stays as the thickness.
    // The 10.9 counts as 10, so the length is 100.
    const Ref<Image> image = Routines::transformImage2LayBetween2Points(texture, {10.9, 20}, {110, 20});
    expectNear({10, 15, 110, 25}, image->measure(image->matrix()));
    Routines::placeVerticalImageBetween2Points(image, {0, 0}, {0, 0});
    // A height of 0 must not stick: the same image is stretched again right after.
    EXPECT_EQ(0, image->height());
    Routines::placeVerticalImageBetween2Points(image, {0, 0}, {0, -30});
    expectNear({-5, -30, 5, 0}, image->measure(image->matrix()));
}

TEST(Images, frameARectangle) {
    const Ref<Sprite> parent = make<Sprite>();
    const Ref<Texture> texture = plain(20, 4);
    auto sides = Routines::createNewFrameAroundRect(texture, {10, 20, 110, 70}, parent);
    // The sides come in the order top, bottom, left, right, each as thick as the texture is high.
    // The lambda refers to sides, so it sees the new value after the second call.
    const auto expectFrame = [&](const Rect& r) {
        expectNear({r.left, r.top, r.right, r.top + 4}, sides[0]->boundsIn(parent));
        expectNear({r.left, r.bottom - 4, r.right, r.bottom}, sides[1]->boundsIn(parent));
        expectNear({r.left, r.top, r.left + 4, r.bottom}, sides[2]->boundsIn(parent));
        expectNear({r.right - 4, r.top, r.right, r.bottom}, sides[3]->boundsIn(parent));
        EXPECT_EQ(4, parent->count());
    };
    expectFrame({10, 20, 110, 70});
    // Handing the old sides back moves them instead of adding four more, which the count of 4
    // confirms.
    sides = Routines::createNewFrameAroundRect(texture, {0, 0, 30, 40}, parent, sides);
    expectFrame({0, 0, 30, 40});
}

TEST(Images, putTeethOnWheels) {
    const Ref<Texture> base = plain(200, 200), tooth = plain(40, 20);
    const auto wheel = [&](double radius, double toothWidth, bool isBaseAbove = false) {
        const Ref<Sprite> parent = make<Sprite>();
        Routines::buildCWOfRadius(parent, base, radius, tooth, toothWidth, isBaseAbove);
        return parent;
    };
    const Ref<Sprite> big = wheel(105, 40);
    // The circumference is about 660, which holds 16 whole teeth of 40 besides the base.
    EXPECT_EQ(1 + 16, big->count());
    EXPECT_EQ(base, as<Image>(big->child(0))->texture());
    EXPECT_EQ(1, big->child(0)->scaleX());
    // The fifth tooth is a quarter of the way round, so it points to the right.
    expectNear({96, -15, 111, 15}, big->child(1 + 4)->boundsIn(big));
    EXPECT_EQ(base, as<Image>(wheel(105, 40, true)->child(16))->texture());
    // A tooth wider than the circumference still gives one tooth, while a width of 0 gives none.
    EXPECT_EQ(1 + 1, wheel(10, 1000)->count());
    EXPECT_EQ(1, wheel(10, 0)->count());
}

TEST(Images, chooseTheFittingCircle) {
    const Ref<Clip> clip = make<Clip>(Textures{plain(1, 1), plain(2, 2), plain(3, 3)});
    // The scale is the radius divided by the size of the chosen frame: 59 stays with 40 and is
    // enlarged, 60 moves on to 80 and is reduced to .75.
    const struct {
        double radius;
        int frame;
        double scale;
    } cases[] = {{10, 0, .5}, {20, 1, .5}, {59, 1, 59 / 40.}, {60, 2, .75}, {160, 2, 2}};
    for (const auto& [radius, frame, scale] : cases) {
        Routines::selectCircleImageFrameAndScaleFromRad(clip, radius, {20, 40, 80});
        EXPECT_EQ(frame, clip->frame()) << radius;
        EXPECT_EQ(scale, clip->scaleX()) << radius;
    }
}

TEST(Texts, sentencesFollowEachOtherAsTheirLanguageHasIt) {
    const struct {
        std::string text;
        std::string_view sentence, together;
    } cases[] = {{"Needs a mine.", "Runs.", "Needs a mine. Runs."},
                 {"광산이 필요해요.", "돌아요.", "광산이 필요해요. 돌아요."},
                 {"鉱山が必要です。", "回ります！", "鉱山が必要です。回ります！"},
                 {"Boosts hammers\n", "Runs.", "Boosts hammers\nRuns."}};
    // Each row is copied because addSentence extends the text in place. A space is put between
    // sentences except after a Japanese full stop or a line break.
    for (auto [text, sentence, together] : cases) {
        Routines::addSentence(text, sentence);
        EXPECT_EQ(together, text);
    }
}
