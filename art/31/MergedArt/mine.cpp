// The mine, with its hammers, its wagon and their rail.
#include "../../shared/woodwork/woodwork.h"

using namespace woodwork;

constexpr Two LANTERN{10, -32};

// Draws both the dark lantern in the mine and the lit one in its own picture, so a change of shape
// here keeps the two alike.
static void lantern(Canvas& c, double x, double y, bool isLit) {
    lamp(c, x, y, 11, isLit);
    c.poly({{x - 14, y - 9, 1}, {x, y - 19, 2}, {x + 14, y - 9, 1}}).solid(SEASONED, FINE);
}

// Stakes are driven in where hammers can sit.
PICTURE("w031_Mine4new0000", 340, 212) {
    c.at(170, 182, [&] {
        for (auto [x, y, turn] : {Three{-139, -92, -1.1}, {-28, -166, -pi / 6}, {97, -151, pi / 6}, {153, -19, pi / 2}})
            c.at(x, y, turn, 1, [&] {
                timber(c, 0, -2, 0, 44, 13, SEASONED);
                peg(c, 0, 1, 2.6);
            });
        boulders(c);
        // The cord ends at the lantern's middle and is drawn first, so that the lantern covers its
        // end.
        c.from(LANTERN[0], -64).to(LANTERN[0], LANTERN[1]).stroke(2, HEMP.light);
        lantern(c, LANTERN[0], LANTERN[1], false);
    });
}

PICTURE("w031_MineLight4new0000", 100, 124) {
    c.box(16, 32, 68, 92).inside([&] { c.glow(50, 70, 66, EMBER, .9); });
    lantern(c, 50, 62, true);
}

static void trestle(Canvas& c, double x, double length) {
    // Boards are 50 apart, the width of one rail part, so that parts laid side by side keep the
    // rhythm.
    for (double at = x + 14; at < x + length - 22; at += 50) board(c, at, 8, 22, 12, SEASONED);
    c.box(x, 2, length, 8).solid(LIMEWOOD, {.edge = 1.2, .line = 2, .contrast = 0});
}

// The rail overshoots the picture by 50 at both ends, so no end line shows at a join. Of its
// boards at -36, 14 and 64, just the middle one is in view.
PICTURE("w031_RailPart4new0000", 50, 24) { trestle(c, -50, 150); }
// Boards run from 17 to 267, which leaves 14 of bare rail at either end.
PICTURE("w031_MineFloor4new0000", 306, 24) { trestle(c, 3, 300); }

PICTURE("w031_Ore4new0000", 74, 48) { ore(c, 37, 34); }

PICTURE("w031_Wagon4new0000", 88, 50) {
    c.at(44, 50, [&] { tub(c); });
}

PICTURE("w031_WagonWheel4new0000", 28, 28) { wagonWheel(c, 14, 14); }

// ---- hammers -------------------------------------------------------------------------------------------------------

PICTURE("w031_Hammer4new0000", 68, 106) {
    c.at(34, 106, [&] { mallet(c); });
}

SERIES("w031_SmalHammerlTank4new", 2, 24, 26) {
    c.box(3, 3, 18, 20, 5).column(frame ? SEASONED : LIMEWOOD, 2);
    c.from(3, 10).to(21, 10).tube(HEMP, 3, 1);
}

SERIES("w031_HammerEngine4new", 6, 56, 56) {
    c.at(28, 28, [&] { plainWheel(c, std::array{SEASONED, LIMEWOOD, OAK, COPPER, STEEL, BRASS}[size_t(frame)], 24); });
}
