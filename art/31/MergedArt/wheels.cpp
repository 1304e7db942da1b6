// Wheels, what passes on their rotation (pegs, ropes and rods), and the engine.
#include "../../shared/woodwork/woodwork.h"

using namespace woodwork;

// The wheels without their pegs: a large and a small one of pale wood, the same of dark wood, and the engine's.
static void wheel(Canvas& c, int look) {
    const Material& wood = look < 2 ? LIMEWOOD : SEASONED;
    if (look == 4) {
        c.disc(0, 0, 94).even(BRASS, {0, 0, 125}, 6);
        c.disc(0, 0, 74).even(OAK, {0, 0, 100}, 4);
        windingKey(c, 2.1);
    } else if (look % 2) {
        plainWheel(c, wood, 94, 2.3);
    } else {
        c.disc(0, 0, 80).fill(SHADOW, 0, .22);  // sets it off from a wheel behind
        spokedWheel(c, wood, 97, 1.1);
    }
}

SERIES("w031_Cogwheel4new", 5, 200, 200) {
    c.at(100, 100, [&] { wheel(c, frame); });
}

SERIES("w031_BlurredCogwheels4new", 5, 200, 200) {
    c.at(100, 100, 0, .95, [&] { spun(c, 0, 0, 100, .45, [&](Canvas& still) { wheel(still, frame); }); });
}

// The feet of these pegs, on the lower edge, lie under the rim.
PICTURE("w031_CogwheelTooth4new0000", 18, 25) { c.box(3, 3, 12, 30, 5.4).even(LIMEWOOD, {9, 130, 140}, 2.6); }
PICTURE("w031_CogwheelToothSmall4new0000", 12, 19) { c.box(2.4, 2.4, 7.2, 30, 3.4).even(LIMEWOOD, {6, 70, 80}, 2.2); }

// A piece of rope, from its lower edge to the next piece, 40 above.
PICTURE("w031_ChailLink4new0000", 12, 44) {
    c.at(6, 48, -pi / 2, 1, [&] { rope(c, 54); });
}

// ---- rods ----------------------------------------------------------------------------------------------------------

PICTURE("w031_Piston4new0000", 14, 40) { c.box(2.5, -9, 9, 58).column(SEASONED, 2); }

PICTURE("w031_PusherAxisCover4new0000", 24, 24) {
    c.disc(12, 12, 9).even(LIMEWOOD, {12, 12, 12}, 2);
    peg(c, 12, 12);
}

PICTURE("w031_Slider4new0000", 30, 22) {
    c.box(3, 3, 24, 16, 4).solid(LIMEWOOD, SMALL);
    peg(c, 15, 11);
}

// ---- the engine ----------------------------------------------------------------------------------------------------

// The yoke that carries the engine's kegs, finer with every frame. The game shows it upside down.
SERIES("w031_Engine4new", 6, 124, 124) {
    const Material m = std::array{LIMEWOOD, SEASONED, OAK, COPPER, STEEL, BRASS}[size_t(frame)];
    c.at(62, 62, pi, 1, [&] {
        c.arc(0, 0, 50, -pi * .9, -pi * .1).tube(m, 13, LINE, ROUND);
        for (double turn : {-1.08, 1.08}) c.at(0, 0, turn, 1, [&] { lashing(c, 0, -50, pi / 2, 15); });
        for (int i = 0; i <= frame; i++) c.at(0, 0, .3 * (i - frame / 2.), 1, [&] { peg(c, 0, -50, 2.2); });
    });
}

// A keg under steam, whose bung hops.
SERIES("w031_Tank4new", 4, 30, 64) {
    const double hop = std::array{0, 3, 5, 2}[size_t(frame)], belly = hop / 5;
    c.box(11, 8 - hop, 8, 14, 2).column(SEASONED, SEAM);
    c.poly({{7, 14, 2}, {23, 14, 2}, {26 + belly, 27, 16}, {23, 40, 2}, {7, 40, 2}, {4 - belly, 27, 16}})
        .column(LIMEWOOD, 2);
    for (double y : {20., 34.}) c.from(5, y).to(25, y).tube(COPPER, 3, 1);
}

PICTURE("w031_SteamBase4new0000", 30, 56) {
    vapour(c, {{15, 51, 3}, {14, 45, 4}, {16, 37, 6}, {8, 20, 5}, {15, 13, 9}, {12, 28, 5}, {19, 20, 8}}, ENAMEL);
}
PICTURE("w031_SteamCloud4new0000", 64, 48) {
    vapour(c, {{8, 31, 5}, {54, 31, 6}, {32, 14, 11}, {16, 22, 8}, {31, 28, 9}, {41, 34, 9}, {46, 21, 8}, {23, 32, 11}},
           ENAMEL);
}
