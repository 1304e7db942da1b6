/*
 * Checks how connector pins are matched: where a pin stands, whether two pins fit, how far one
 * must shift for exact contact, and which pairs a moved machine can make at once. The tests put
 * bare machines into a ProvingWorld, give them pins through addPin and question the pin functions
 * directly, with the still pin first, the moved pin second and the place proposed for the moved
 * one third. The later tests go through GroupOfPossiblePositions and the view, where obstacles and
 * support count as well as the plain fit.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/placing/GroupOfPossiblePositions.h"
#include "ingame/newcore/service/placing/pinFit.h"

namespace {
/// A machine with whatever pins a test gives it.
class Pegboard : public Machine {
public:
    // The offset x, y is relative to the host. What p1 and p2 mean depends on the shape: a radius
    // for circles, half the width and height for a rectangle, the far end for a line that starts
    // at the pin.
    ConnectorPin* addPin(PinType type, PinShape shape, double p1 = 0, double p2 = 0, double x = 0, double y = 0,
                         ConnectionType connection = CONN_BELLOWS) {
        ConnectorPin* pin = makeOneConnectionPin(x, y, connection, type, 1);
        pin->setShapeParams(shape, p1, p2);
        // A join made by such a pin can hold the machine up. Without it a machine that nothing
        // else holds has no possible position, so the placing tests below would find none.
        pin->isBasementWhenConnected = true;
        return pin;
    }
};
const Registered<Pegboard> pegboard(Unlisted{"Pegboard"});

// A new fixture is built for each test, so machines left standing by one test can't get into the
// searches of another.
struct Pins : testing::Test {
    Pegboard* put(double x, double y) { return place.put<Pegboard>({x, y}); }
    ProvingWorld place;
};
}  // namespace

TEST_F(Pins, standWhereTheirHostHasBeenMirroredAndTurned) {
    Pegboard* host = put(100, 50);
    // The offset loses its fraction towards zero: 10.7 becomes 10 and -.9 becomes 0, which puts
    // the pin at 110, 50 and not at 110.7, 49.1.
    ConnectorPin* pin = host->addPin(TYPE_DONOR, SHAPE_POINT, 0, 0, 10.7, -.9);
    pin->direction = 1;
    EXPECT_EQ((Point{110, 50}), pin->outer());
    // Mirrored in place, the host stays at 100 while the pin's offset turns from 10 to -10 and its
    // direction from 1 to -1.
    host->reflectInsideRect(nullptr);
    EXPECT_EQ((Point{90, 50}), pin->outer());
    EXPECT_EQ(-1, pin->outerDirection());
    // The second mirroring undoes the first, so the quarter turn starts from the offset 10, 0 and
    // takes it to 0, 10.
    host->reflectInsideRect(nullptr);
    host->rotAngle = PI / 2;
    host->changePos({0, 0});
    EXPECT_NEAR(0, pin->outer().x, 1e-9);
    EXPECT_NEAR(10, pin->outer().y, 1e-9);
}

TEST_F(Pins, closeAndOpenAsAGroup) {
    Pegboard* host = put(0, 0);
    ConnectorPin* one = host->addPin(TYPE_DONOR, SHAPE_POINT);
    ConnectorPin* other = host->addPin(TYPE_ACCEPTOR, SHAPE_RECT, 5, 5);
    ConnectorPin* apart = host->addPin(TYPE_BOTH, SHAPE_CIRCUMFERENCE, 20);
    ConnectorPin::initPinsOfSameGroup({one, other});
    other->react2UsingInConnection();  // a rectangle has room for more
    EXPECT_TRUE(one->available4Connections);
    // A point is full after one connection, and that closes the whole group, even the rectangle
    // that still has room. The pin outside the group stays open.
    one->react2UsingInConnection();
    EXPECT_FALSE(other->available4Connections);
    EXPECT_TRUE(apart->available4Connections);
    // Freeing one member opens the others again: here the rectangle is freed and the point becomes
    // available.
    other->react2BeingFree2Connection();
    EXPECT_TRUE(one->available4Connections);
    EXPECT_EQ(0, other->findSmallestArIdInGroup());
}

// Each case stands for both ways round: what fits as the moved pin fits as the still one.
TEST_F(Pins, fitWithinTenUnits) {
    // Rims of 30 and 20 touch at a distance of 50, so at 55 they are 5 off and fit, while at 60
    // they are exactly 10 off and don't. Rectangles are measured on each axis and include the
    // limit: 20 + 10 + 10 allows 40 across, 5 + 10 + 10 allows 25 down but not 25.1. A line
    // without length takes a point at 10, 10 too, although that is 14.1 away. The last four rows
    // are pairs of shapes that are refused even at the spot where they would meet.
    const struct {
        PinShape shape;
        double p1, p2;
        PinShape movedShape;
        double moved1, moved2;
        Point at;
        bool doFit;
    } cases[] = {
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_CIRCUMFERENCE, 20, 0, {55, 0}, true},
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_CIRCUMFERENCE, 20, 0, {60, 0}, false},
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_POINT, 0, 0, {0, -39.9}, true},
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_POINT, 0, 0, {0, -19}, false},
        {SHAPE_POINT, 0, 0, SHAPE_POINT, 0, 0, {9.99, 0}, true},
        {SHAPE_POINT, 0, 0, SHAPE_POINT, 0, 0, {10, 0}, false},
        {SHAPE_RECT, 20, 5, SHAPE_POINT, 0, 0, {-30, 15}, true},
        {SHAPE_RECT, 20, 5, SHAPE_POINT, 0, 0, {-30.01, 0}, false},
        {SHAPE_RECT, 20, 5, SHAPE_RECT, 10, 10, {40, 25}, true},
        {SHAPE_RECT, 20, 5, SHAPE_RECT, 10, 10, {40, 25.1}, false},
        {SHAPE_LINE, 100, 0, SHAPE_POINT, 0, 0, {50, 5}, true},
        {SHAPE_LINE, 100, 0, SHAPE_POINT, 0, 0, {111, 0}, false},
        {SHAPE_LINE, 100, 100, SHAPE_RECT, 10, 10, {80, 50}, true},
        {SHAPE_LINE, 100, 100, SHAPE_RECT, 10, 10, {95, 50}, false},
        {SHAPE_LINE, 0, 0, SHAPE_POINT, 0, 0, {10, 10}, true},
        {SHAPE_CIRCLEINNER, 50, 0, SHAPE_POINT, 0, 0, {60, 0}, true},
        {SHAPE_CIRCLEINNER, 50, 0, SHAPE_POINT, 0, 0, {60.1, 0}, false},
        {SHAPE_CIRCLEINNER, 50, 0, SHAPE_CIRCLEINNER, 50, 0, {0, 0}, false},
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_RECT, 10, 10, {30, 0}, false},
        {SHAPE_LINE, 100, 0, SHAPE_LINE, 100, 0, {0, 0}, false},
        {SHAPE_SECTOR, 30, 0, SHAPE_POINT, 0, 0, {30, 0}, false},
    };
    int number = 0;
    for (const auto& [shape, p1, p2, movedShape, moved1, moved2, at, doFit] : cases) {
        // Rows have no names, so a failure reports the row's index, counted from 0.
        SCOPED_TRACE(number++);
        const ConnectorPin* one = put(0, 0)->addPin(TYPE_DONOR, shape, p1, p2);
        const ConnectorPin* other = put(at.x, at.y)->addPin(TYPE_ACCEPTOR, movedShape, moved1, moved2);
        // The place passed in is the one where the second pin already stands, so swapping the pins
        // asks about the same geometry.
        EXPECT_EQ(doFit, doPinsFit(*one, *other, {other->outer()}));
        EXPECT_EQ(doFit, doPinsFit(*other, *one, {one->outer()}));
    }
    const ConnectorPin* one = put(0, 0)->addPin(TYPE_DONOR, SHAPE_POINT);
    // Both points are on one spot and would fit by shape. Being two donors is what keeps them
    // apart.
    EXPECT_FALSE(doPinsFit(*one, *put(0, 0)->addPin(TYPE_DONOR, SHAPE_POINT), {}));
}

TEST_F(Pins, fitOnlyInTheirDirection) {
    ConnectorPin* ring = put(0, 0)->addPin(TYPE_ACCEPTOR, SHAPE_CIRCUMFERENCE, 100);
    ConnectorPin* point = put(0, 0)->addPin(TYPE_DONOR, SHAPE_POINT);
    ConnectorPin* other = put(0, 0)->addPin(TYPE_ACCEPTOR, SHAPE_POINT);
    point->checkDirection = other->checkDirection = true;
    EXPECT_TRUE(doPinsFit(*ring, *point, {{0, 105}, 0}));  // straight up from there lies the ring's middle
    EXPECT_FALSE(doPinsFit(*ring, *point, {{0, 105}, PI}));
    // Two checked directions may differ by about .2: .199 passes, .21 doesn't.
    EXPECT_TRUE(doPinsFit(*other, *point, {{}, .199}));
    EXPECT_FALSE(doPinsFit(*other, *point, {{}, .21}));
    // From here on the pins have to face each other, so a difference of PI is the exact match.
    point->mustBOppositeDirection = true;
    EXPECT_TRUE(doPinsFit(*other, *point, {{}, PI}));
    // An angle of 1 is far from PI, but a host that turns to suit its pin makes the proposed angle
    // irrelevant.
    point->adjustRotationFromDirection = true;
    EXPECT_TRUE(doPinsFit(*other, *point, {{}, 1}));

    // A host that turns its pin towards another one
    ConnectorPin* turning = put(300, 0)->addPin(TYPE_DONOR, SHAPE_POINT, 0, 0, 50, 0);
    turning->direction = PI / 2;
    turning->adjustRotationFromDirection = true;
    // The pin must look from 0, 200 up to the ring's middle, which is direction 0. It has PI / 2
    // on its host, so the host turns by -PI / 2, the offset 50, 0 becomes 0, -50, and the pin ends
    // at 0, 150.
    const PinPlace turned = placeIfHostWereAt(*turning, *ring, {0, 200});
    EXPECT_NEAR(0, turned.direction, 1e-9);
    EXPECT_NEAR(0, turned.at.x, 1e-9);
    EXPECT_NEAR(150, turned.at.y, 1e-9);
}

TEST_F(Pins, areBroughtIntoExactContact) {
    using Shift = std::optional<double>;
    const Shift none;
    // An empty shift leaves that axis alone. A point at -25, 3 beside a rectangle of 20 by 5 moves
    // 5 across, but 3 is already within its height, so y is empty. Rims with a common centre get
    // no shift at all, as there is no direction to part them in. A rectangle of half height 10
    // lies across the line at a distance of 5, but at 15 it has to come 5 closer.
    const struct {
        PinShape shape;
        double p1, p2;
        PinShape movedShape;
        double moved1, moved2;
        Point at;
        Shift x, y;
    } cases[] = {
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_CIRCUMFERENCE, 20, 0, {-60, 0}, 10, 0},
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_CIRCUMFERENCE, 20, 0, {0, 0}, none, none},
        {SHAPE_CIRCUMFERENCE, 30, 0, SHAPE_POINT, 0, 0, {0, 35}, 0, -5},
        {SHAPE_POINT, 0, 0, SHAPE_POINT, 0, 0, {3, -4}, -3, 4},
        {SHAPE_RECT, 20, 5, SHAPE_POINT, 0, 0, {-25, 3}, 5, none},
        {SHAPE_RECT, 20, 5, SHAPE_RECT, 10, 10, {35, -20}, -5, 5},
        {SHAPE_LINE, 100, 0, SHAPE_POINT, 0, 0, {50, 5}, 0, -5},
        {SHAPE_POINT, 0, 0, SHAPE_LINE, 100, 0, {-50, 5}, 0, -5},
        {SHAPE_LINE, 100, 0, SHAPE_RECT, 10, 10, {50, 5}, none, none},
        {SHAPE_LINE, 100, 0, SHAPE_RECT, 10, 10, {50, 15}, 0, -5},
        {SHAPE_RECT, 10, 10, SHAPE_LINE, 100, 0, {-50, 15}, 0, -5},
        {SHAPE_LINE, 0, 0, SHAPE_POINT, 0, 0, {3, 4}, -3, -4},
        {SHAPE_CIRCLEINNER, 50, 0, SHAPE_POINT, 0, 0, {49, 0}, none, none},
        {SHAPE_CIRCLEINNER, 50, 0, SHAPE_POINT, 0, 0, {55, 0}, -5, 0},
    };
    int number = 0;
    for (const auto& [shape, p1, p2, movedShape, moved1, moved2, at, x, y] : cases) {
        SCOPED_TRACE(number++);
        const ConnectorPin* still = put(0, 0)->addPin(TYPE_DONOR, shape, p1, p2);
        const ConnectorPin* moved = put(0, 0)->addPin(TYPE_ACCEPTOR, movedShape, moved1, moved2);
        const PinCorrection correction = correctionToFit(*still, *moved, {at});
        // Presence is compared separately because value_or(0) below makes an empty shift look like
        // a shift of 0.
        EXPECT_EQ(x.has_value(), correction.x.has_value());
        EXPECT_EQ(y.has_value(), correction.y.has_value());
        EXPECT_NEAR(x.value_or(0), correction.x.value_or(0), 1e-9);
        EXPECT_NEAR(y.value_or(0), correction.y.value_or(0), 1e-9);
    }
}

TEST_F(Pins, tellWhereItemsPass) {
    // The track runs from 0, 0 to 100, 0, and the answer is the fraction of that way at which the
    // other pin is reached.
    const ConnectorPin* track = put(0, 0)->addPin(TYPE_DONOR, SHAPE_LINE, 100, 0);
    const auto passes = [&](Point at, PinShape shape, double half) {
        return fractionTowards(*track, *put(at.x, at.y)->addPin(TYPE_ACCEPTOR, shape, half, half));
    };
    // Only the distance along the track counts, so being 12 to the side changes nothing. Past the
    // end the answer stops at 1.
    EXPECT_DOUBLE_EQ(.3, passes({30, 12}, SHAPE_POINT, 0));
    EXPECT_DOUBLE_EQ(1, passes({130, 0}, SHAPE_POINT, 0));
    // A rectangle is met at its near edge: 50 - 10 = 40, hence .4. For one around the start the
    // edge would be at -10, which is cut to 0.
    EXPECT_DOUBLE_EQ(.4, passes({50, 0}, SHAPE_RECT, 10));
    EXPECT_DOUBLE_EQ(.4, passes({50, 30}, SHAPE_RECT, 10));
    EXPECT_DOUBLE_EQ(0, passes({0, 0}, SHAPE_RECT, 10));
    EXPECT_DOUBLE_EQ(1, passes({30, 0}, SHAPE_CIRCUMFERENCE, 10));
}

TEST_F(Pins, areJoinedByAsManyAsGoTogether) {
    Pegboard* moved = put(500, 500);
    ConnectorPin* left = moved->addPin(TYPE_DONOR, SHAPE_POINT, 0, 0, -50);
    ConnectorPin* right = moved->addPin(TYPE_DONOR, SHAPE_POINT, 0, 0, 50);
    ConnectorPin* leftSeat = put(-50, 0)->addPin(TYPE_ACCEPTOR, SHAPE_POINT);
    ConnectorPin* rightSeat = put(50, 0)->addPin(TYPE_ACCEPTOR, SHAPE_POINT);
    ConnectorPin* otherSeat = put(50, 3)->addPin(TYPE_ACCEPTOR, SHAPE_POINT);
    // Left on leftSeat and right on rightSeat both put the machine at 0, 0. Right on otherSeat
    // puts it at 0, 3, still close enough to go with left. That makes three pairs, but right can
    // be used in only one of them.
    GroupOfPossiblePositions group({0, 0}, {moved}, {left, right}, {}, {leftSeat, rightSeat, otherSeat});
    ASSERT_EQ(3u, group.ppVec().size());
    EXPECT_EQ(2, group.calcMaxUnconflictingPosGroupSize());
    const std::optional<PossiblePosition> best = group.buildAggregatedPosition();
    ASSERT_TRUE(best);
    EXPECT_EQ(leftSeat, best->staticPin);
    ASSERT_EQ(1u, best->morePairs.size());
    EXPECT_EQ(rightSeat, best->morePairs[0].staticPin);

    // With several connections allowed, right takes both seats on its side and all three pairs go
    // together.
    right->canCreateMultipleConnectionsAtMovement = true;
    EXPECT_EQ(3, GroupOfPossiblePositions({0, 0}, {moved}, {left, right}, {}, {leftSeat, rightSeat, otherSeat})
                     .calcMaxUnconflictingPosGroupSize());
}

TEST_F(Pins, areNotJoinedWhereAMachineStandsInTheWay) {
    Pegboard* moved = put(500, 500);
    ConnectorPin* foot = moved->addPin(TYPE_DONOR, SHAPE_POINT);
    Pegboard* host = put(0, 0);
    ConnectorPin* seat = host->addPin(TYPE_ACCEPTOR, SHAPE_POINT);
    Pegboard* wall = put(30, 0);
    // Each body reaches 20 to every side. The moved machine would cover -20 to 20, and the wall at
    // 30 begins at 10, so they overlap.
    for (Pegboard* machine : {moved, host, wall}) machine->intersectionRect = {-20, -20, 20, 20};
    const auto isPossible = [&] {
        GroupOfPossiblePositions group({0, 0}, {moved}, {foot}, {host, wall}, {seat});
        return group.calcMaxUnconflictingPosGroupSize() > 0;
    };
    EXPECT_FALSE(isPossible());
    wall->changePos({40, 0});  // it only touches now
    EXPECT_TRUE(isPossible());
    wall->changePos({30, 0});
    // The wall overlaps again, but with only this bit set it no longer stands in the way.
    wall->intersectionFlags = 1 << 10;
    EXPECT_TRUE(isPossible());
    foot->isBasementWhenConnected = false;  // nothing else holds it
    EXPECT_FALSE(isPossible());
}

TEST_F(Pins, snapToAPlaceNearby) {
    Pegboard* host = put(100, 100);
    ConnectorPin* seat = host->addPin(TYPE_ACCEPTOR, SHAPE_POINT);
    host->addPin(TYPE_ACCEPTOR, SHAPE_POINT, 0, 0, 0, 0, CONN_VAPOR);
    ConnectorPin loose(0, 0, CONN_BELLOWS, TYPE_DONOR, put(800, 800));
    loose.isBasementWhenConnected = true;
    // The answer lies 30.5 left of the point asked about and 8 from the seat, so a find need only
    // be within reach of a fit, not in exact contact. The vapour pin on the same spot adds no
    // pair.
    const auto found = place.view->buildAggregatePosAroundWorldPoint({138.5, 100}, loose);
    ASSERT_TRUE(found);
    EXPECT_EQ(seat, found->staticPin);
    EXPECT_EQ((Point{108, 100}), found->posPt);
    EXPECT_TRUE(found->morePairs.empty());
    EXPECT_FALSE(place.view->buildAggregatePosAroundWorldPoint({170, 100}, loose));

    const ConnectorPin* rim = host->addPin(TYPE_ACCEPTOR, SHAPE_CIRCUMFERENCE, 400);  // far from its body
    // The point is 420 from the host but only 20 outside the rim, so the search has to go by the
    // pin's extent and not by the host's position.
    const auto onRim = place.view->buildAggregatePosAroundWorldPoint({520, 100}, loose);
    ASSERT_TRUE(onRim);
    EXPECT_EQ(rim, onRim->staticPin);
}
