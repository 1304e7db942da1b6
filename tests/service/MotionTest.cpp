/*
 * These tests advance three kinds of motion by hand, step by step, and check positions, sizes and
 * speeds: a shake of one image, a wave of swelling along a row, and a rope of linked points. The
 * expected numbers are worked out for the given settings, so a change of a default or of the step
 * order shows up here. Rope builds the linked points and runs their three phases in order.
 */
#include <gtest/gtest.h>

#include "platform/Image.h"
#include "service/ShakeController.h"
#include "service/TentacleNodePoint.h"
#include "service/WaveMover.h"

// The offset is tiny at first, largest in the middle of the 17 steps and tiny again at the end. Y
// starts at 5 so that a reset to 0 would be noticed.
TEST(Shake, swellsAndFades) {
    const Ref<Image> image = make<Image>();
    image->setY(5);
    ShakeController shake;
    shake.registerImage(image);
    std::vector<double> path;
    for (int step = 0; step < 17; ++step) {
        shake.defineImgPosition();
        path.push_back(image->x());
    }
    EXPECT_NEAR(.021, path[0], 5e-4);
    EXPECT_NEAR(5.251, path[8], 5e-4);
    EXPECT_NEAR(.038, path[16], 5e-4);
    EXPECT_EQ(5, image->y());
}

TEST(Wave, runsAlongTheRowOnce) {
    std::vector<Ref<DisplayObject>> row;
    for (int i = 0; i < 5; ++i) row.push_back(make<Image>());
    // A mirrored item has to grow without losing its sign, so it is expected at -1.05.
    row[1]->setScaleX(-1);
    WaveMover wave(row);
    wave.animationSpeedCoef = 4;
    wave.sectionSizeAddCoef = .2;
    wave.startAnimation(-10);
    const auto expectSizes = [&](std::initializer_list<double> sizes) {
        for (size_t i = 0; i < sizes.size(); ++i) EXPECT_NEAR(sizes.begin()[i], row[i]->scaleY(), 1e-9) << i;
    };
    // The sizes fit a crest of .2 that fades to nothing one place away: a quarter of a place off
    // gives 1.15, three quarters give 1.05. At speed 4, a step of .125 moves it half a place.
    wave.doStep(.25);
    expectSizes({1, 1, 1, 1, 1});
    wave.doStep(.25);
    expectSizes({1.15, 1, 1, 1, 1});
    wave.doStep(.125);
    expectSizes({1.15, 1.05, 1, 1, 1});
    EXPECT_NEAR(-1.05, row[1]->scaleX(), 1e-9);
    wave.doStep(.25);
    expectSizes({1, 1.15, 1.05, 1, 1});
    for (int i = 0; i < 4; ++i) wave.doStep(.25);
    expectSizes({1, 1, 1, 1, 1});
    EXPECT_FALSE(wave.isAnimationRunning);

    wave.startAnimation();
    // One huge step has to end the wave as well.
    wave.doStep(1e12);
    EXPECT_FALSE(wave.isAnimationRunning);
}

namespace {
// The nodes point at each other inside the vector, so it gets its full size up front and must not
// grow, and copying is forbidden because a copy would point into the original. Both ends are
// fixed.
struct Rope {
    explicit Rope(std::initializer_list<Point> points) : nodes(points.size()) {
        for (size_t i = 0; i < nodes.size(); ++i) {
            nodes[i].coords = points.begin()[i];
            if (i == 0) continue;
            nodes[i].prevNode = &nodes[i - 1];
            nodes[i - 1].nextNode = &nodes[i];
        }
        nodes.front().isFixed = nodes.back().isFixed = true;
    }
    Rope(const Rope&) = delete;
    // Each phase runs over all nodes before the next begins, so the forces are computed from
    // positions that no node has changed yet.
    void step() {
        for (auto& node : nodes) node.doStep();
        for (auto& node : nodes) node.changeCoords();
        for (auto& node : nodes) node.adjustCoordsWithThresholds();
    }
    std::vector<TentacleNodePoint> nodes;
};
}  // namespace

TEST(Tentacle, pullsAndPushes) {
    Rope rope{{0, 0}, {30, 0}, {60, 0}};
    rope.step();
    EXPECT_EQ((Point{30, 0}), rope.nodes[1].coords);
    rope.nodes[1].coords = {35, 0};
    rope.step();
    // The neighbours are 35 and 25 away. The result fits a rest length of 20, with pulls of 15 to
    // the left and 5 to the right.
    EXPECT_NEAR(-(15 - 5) * 10 * .03, rope.nodes[1].speed.x, 1e-9);
    EXPECT_EQ((Point{60, 0}), rope.nodes[2].coords);
}

TEST(Tentacle, hasItsLimits) {
    Rope rope{{0, 0}, {30, 0}, {90, 0}};
    rope.nodes[1].adjustCoordsWithThresholds();
    // The next node was 60 away, and moving to 40 brings it to 50.
    EXPECT_EQ((Point{40, 0}), rope.nodes[1].coords);
    rope.nodes[1].speed = {80, -600};
    rope.nodes[1].changeCoords(0);
    // Each axis has its own limit.
    EXPECT_EQ((Point{50, -500}), rope.nodes[1].speed);

    // Points on top of each other have no direction between them, and dividing by their distance
    // would give NaN.
    Rope crumpled{{5, 5}, {5, 5}, {5, 5}};
    crumpled.step();
    EXPECT_EQ((Point{5, 5}), crumpled.nodes[1].coords);
}
