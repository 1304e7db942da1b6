/*
 * Paints the pictures of the tutorial: gloved hands, a ring, arrows and a speech bubble. Each
 * PICTURE names its image and size and draws straight onto its own canvas; both hands share glove,
 * which adds a second finger on demand.
 */
#include "interface.h"

// ---- hands, the tip of the finger at the top

static void glove(Canvas& c, bool two) {
    const auto finger = [&](double x, double y, double length) { c.box(x, y, 20, length, 10).solid(PARCHMENT); };
    // The fingers come before the palm, which covers their lower ends.
    if (two) finger(57, 6, 60);
    finger(35, 6, 66);
    c.poly({{35, 52, 6},
            {56, 48, 6},
            {78, 50, 9},
            {95, 56, 9},
            {96, 84, 12},
            {86, 108, 8},
            {44, 108, 10},
            {20, 78, 9},
            {13, 60, 8},
            {22, 54, 7},
            {35, 66, 5}})
        .solid(PARCHMENT);
    c.from(57, 52).to(57, 66).from(76, 54).to(76, 67).stroke(2.4, PARCHMENT.deep, .7, ROUND);
    c.box(39, 104, 52, 20, 4).cast(2).barrel(BRASS);
}
PICTURE("w000_tutHand4new0000", 108, 130) { glove(c, false); }
PICTURE("w000_tutHandTwoFingers4new0000", 108, 130) { glove(c, true); }
PICTURE("w000_tutRing4new0000", 140, 140) {  // where a finger touches
    // The dark ring is 4 wider, so 2 of it show on each side of the light one.
    c.disc(70, 70, 62).stroke(12, INK, .5);
    c.disc(70, 70, 62).stroke(8, LIT.light);
}

// ---- arrows; the first points right and is tinted

PICTURE("w000_tutSideArrow4new0000", 52, 44) {
    c.poly({{49, 22, 2}, {26, 41, 2}, {26, 29}, {3, 29, 2}, {3, 15, 2}, {26, 15}, {26, 3, 2}})
        .solid(PALE, {.edge = 1.5});
}
PICTURE("w000_tutRotationArrow4new0000", 220, 220) {  // goes round a wheel
    // Collects one closed outline: along the outside at radius 99, round the head with its tip at
    // .32 pi, and back along the inside at 81. Both arcs must run in opposite directions, or the
    // band would cross itself.
    Way bow;
    const auto arc = [&](double radius, double from, double to) {
        for (int i = 0; i <= 24; i++) {
            const double turn = pi * (from + (to - from) * i / 24);
            bow.push_back({110 + radius * std::cos(turn), 110 + radius * std::sin(turn)});
        }
    };
    const auto add = [&](double radius, double turn) {
        bow.push_back({110 + radius * std::cos(turn * pi), 110 + radius * std::sin(turn * pi), 2});
    };
    arc(99, -.95, .12);
    add(107, .12);
    add(91, .32);
    add(73, .12);
    arc(81, .12, -.95);
    c.poly(bow).solid(LIT);
}

// ---- talk

PICTURE("wadd_speechBubble4new0000", 160, 132) {  // stretched within a border of 64, which holds the tail
    // The tail lies between y 76 and 108, below the start of the lower border at 132 - 64 = 68,
    // and so keeps its shape.
    c.poly({{30, 4, 24}, {156, 4, 24}, {156, 128, 24}, {30, 128, 16}, {30, 108}, {3, 104, 2}, {30, 76}})
        .fill(PARCHMENT.light, LINE);
    c.box(39, 13, 108, 106, 16).stroke(SEAM, PARCHMENT.shade);
}
