// The squirrels and their wheel, and the accumulator of taps.
#include "../../shared/sea/sea.h"

PICTURE("w002_squirrelWheel4deepwick0000", 260, 260) {
    c.at(130, 130, [&] {
        c.disc(0, 0, 100).fade({0, 0, 0}, {0, 0, 100}, {{0, CANDLE, .55}, {.45, FLAME, .3}, {1, ABYSS, .6}});
        // The spokes reach 100, past the 96 of the disc in the next step, so their outer ends lie
        // under the rim. The copper hoop from 94 to 108 then covers that seam, and the pearls at
        // 101 run along its middle.
        around(c, 6, 0, [&](int) { c.box(-2.5, -100, 5, 100).even(BRASS, {0, 0, 100}, SEAM); });
        cogPath(c, 0, 0, 121, 34).disc(0, 0, 96).even(BRASS, {0, 0, 126});
        hoop(c, COPPER, 0, 0, 94, 108);
        around(c, 17, 0, [&](int) { c.disc(0, -101, 3).fill(PEARL.light, 1); });
    });
}

// Each part is painted about its pivot. Where a part lies on the next one towards the head, its line stays open: the fur
// runs on, or a squirrel would be a string of sausages.
static void fur(const std::function<Canvas&()>& edge, double top, double bottom) {
    // The edge is inked while still open, so the side where it would close gets no line. The fill
    // comes second and covers the inner half of the stroke, which is why the stroke is twice as
    // wide as the line that remains. The caller passes a function because the path is laid twice.
    edge().stroke(2 * SEAM, INK);
    edge().close().fade(0, top, 0, bottom, {{0, FUR.light}, {.35, FUR.body}, {.75, FUR.body}, {1, FUR.shade}});
}
static void foot(Canvas& c, const Way& leg) {
    // The same path is stroked twice, and the difference of 8 and 5 leaves an ink line of 1.5 on
    // either side. Call it before fur, which hides the top of the leg.
    through(c, leg).stroke(8, INK, 1, ROUND);
    through(c, leg).stroke(5, FUR.shade, 1, ROUND);
}

PICTURE("w002_squirrelBodyFront4deepwick0000", 46, 54) {
    const auto chest = [&]() -> Canvas& {
        // The path starts and ends at x -14, so the open side faces the hindquarters.
        return c.from(-14, -11).curve(4, -15, 20, -10, 19, 2).curve(17, 13, 0, 15, -14, 13);
    };
    c.at(20, 20, [&] {
        foot(c, {{3, 6}, {7, 18}, {15, 23}});
        fur(chest, -13, 14);
        c.from(18, 3).curve(14, 12, 0, 13, -10, 12).curve(0, 6, 8, 4, 18, 3).close().fill(FUR.glint, 0, .9);
    });
}
PICTURE("w002_squirrelBodyBack4deepwick0000", 42, 54) {
    const auto haunch = [&]() -> Canvas& {
        // Open on the right, towards the chest, the mirror of the front part.
        return c.from(16, -11).curve(2, -19, -17, -14, -17, 2).curve(-16, 16, 4, 18, 14, 13);
    };
    c.at(18, 20, [&] {
        foot(c, {{-2, 10}, {-8, 22}, {7, 26}});
        fur(haunch, -15, 16);
        c.from(-5, 14).curve(-8, 0, 6, -6, 11, 6).stroke(SEAM, FUR.deep, .7, ROUND);
    });
}
PICTURE("w002_squirrelTailFront4deepwick0000", 46, 40) {
    const auto root = [&]() -> Canvas& {
        // Open at x -32, where the rest of the tail joins. The short end at x 7 is inked.
        return c.from(-32, -16).curve(-18, -16, -6, -6, 7, -4).to(7, 5).curve(-6, 10, -18, 16, -32, 14);
    };
    c.at(37, 20, [&] { fur(root, -16, 16); });
}
PICTURE("w002_squirrelTailBack4deepwick0000", 60, 50) {
    const auto plume = [&]() -> Canvas& {
        // The straight steps make the ragged tip of the tail. The open side is on the right, at x
        // 12.
        c.from(12, -15).curve(-4, -24, -18, -23, -36, -19).to(-29, -12).to(-39, -6).to(-30, -1).to(-36, 9);
        return c.curve(-22, 19, -4, 20, 12, 14);
    };
    c.at(42, 25, [&] {
        fur(plume, -20, 18);
        plume().close().inside([&] { haze(c, -36, -6, 22, 26, FUR.glint, 1); });
        for (double y : {-9., 0., 8.})
            c.from(8, y).curve(-4, y - 3, -12, y - 2, -19, y).stroke(SEAM, FUR.shade, .7, ROUND);
    });
}
PICTURE("w002_squirrelHead4deepwick0000", 34, 32) {
    c.at(5, 16, [&] {
        // The ears stand behind the head, which is painted next and covers their feet.
        for (double x : {3., 10.})
            c.poly({{x - 3, -7}, {x - 3, -15, 1}, {x + 5, -8}}).solid(FUR, {.edge = 0, .line = 1.2});
        c.from(-3, 2).curve(-3, -14, 17, -14, 22, -1).curve(27, 2, 26, 7, 21, 8).curve(10, 14, -3, 13, -3, 2).close();
        c.solid(FUR, FINE);
        c.from(22, 7).curve(12, 12, 4, 11, 3, 6).curve(8, 2, 16, 4, 22, 3).close().fill(FUR.glint);
        c.disc(13, -2, 4).fill(INK);
        c.disc(14.4, -3.4, 1.4).fill(WHITE);
        c.disc(24, 2.5, 2.2).fill(INK);
    });
}
PICTURE("w002_squirrelHelmet4deepwick0000", 46, 50) {
    bubble(c, 22, 25, 20);
    // The angles are in radians and run clockwise from the right, since y points down. The brass
    // edge thus goes from the lower left at 2 to just above the middle of the left side at 3.5.
    c.arc(22, 25, 19, 2, 3.5).tube(BRASS, 5, SEAM, ROUND);
}

// A jar of sparks between two plates for hammers. Coins drop in at the top and out at the foot.
PICTURE("w002_tapAccumulatorBody4deepwick0000", 130, 100) {
    c.at(65, 50, [&] {
        haze(c, 0, 0, 64, 48, VENT, .45);
        // The foot and the plates come before the hull, which covers their inner ends.
        c.box(-22, 18, 44, 13, 5).column(COPPER, 2);
        bothSides(c, [&] { flange(c, STEEL, 51, 0, 10, 30); });
        hull(c, -48, -24, 96, 48);
        c.box(-33, -16, 66, 32, 15).fill(ABYSS, SEAM);
        c.glow(0, 0, 26, VENT, .9);
        c.poly({{4, -13}, {-8, 3}, {-1, 3}, {-4, 13}, {8, -3}, {1, -3}}).fill(CANDLE);
        // The pane repeats the box of the dark window and goes on last, so that the glow and the
        // spark seem to be behind glass.
        c.box(-33, -16, 66, 32, 15).pane();
    });
}
PICTURE("w002_tapAccumulatorTop4deepwick0000", 100, 30) {
    c.from(8, 8).curve(16, 22, 26, 25, 34, 26).to(66, 26).curve(74, 25, 84, 22, 92, 8).close().column(COPPER, 2);
    // The lid spans y 3 to 11 and covers the funnel's upper edge at 8.
    c.box(3, 3, 94, 8, 4).barrel(BRASS, 2);
}
