// The squirrels and their wheel, and the accumulator of taps.
#include "../../shared/sea/sea.h"

PICTURE("w002_squirrelWheel4deepwick0000", 260, 260) {
    c.at(130, 130, [&] {
        c.disc(0, 0, 100).fade({0, 0, 0}, {0, 0, 100}, {{0, CANDLE, .55}, {.45, FLAME, .3}, {1, ABYSS, .6}});
        around(c, 6, 0, [&](int) { c.box(-2.5, -100, 5, 100).even(BRASS, {0, 0, 100}, SEAM); });
        cogPath(c, 0, 0, 121, 34).disc(0, 0, 96).even(BRASS, {0, 0, 126});
        hoop(c, COPPER, 0, 0, 94, 108);
        around(c, 17, 0, [&](int) { c.disc(0, -101, 3).fill(PEARL.light, 1); });
    });
}

// Each part is painted about its pivot.
PICTURE("w002_squirrelBodyFront4deepwick0000", 46, 54) {
    c.at(20, 20, [&] {
        c.from(4, 6).to(9, 20).to(17, 24).tube(FUR, 6, SEAM, ROUND);
        c.oval(0, 0, 17, 13).ball(FUR, SEAM);
        c.oval(4, 7, 10, 5).fill(FUR.glint, 0, .9);
    });
}
PICTURE("w002_squirrelBodyBack4deepwick0000", 42, 54) {
    c.at(18, 20, [&] {
        c.from(2, 8).to(-6, 24).to(8, 27).tube(FUR, 6, SEAM, ROUND);
        c.oval(2, 0, 17, 15).ball(FUR, SEAM);
        c.arc(0, 5, 10, -2.6, .5).stroke(SEAM, FUR.deep, .6, ROUND);
    });
}
PICTURE("w002_squirrelTailFront4deepwick0000", 42, 40) { leaf(c, 39, 20, pi, 37, 20).solid(FUR, FINE); }
PICTURE("w002_squirrelTailBack4deepwick0000", 46, 34) {
    c.from(42, 14).curve(34, 0, 12, 0, 3, 6).curve(9, 9, 8, 14, 5, 18).curve(14, 32, 36, 30, 42, 14).close();
    c.solid(FUR, FINE);
    leaf(c, 10, 12, .2, 20, 7).fill(FUR.glint, 0, .8);
}
PICTURE("w002_squirrelHead4deepwick0000", 32, 28) {
    leaf(c, 10, 11, -1.9, 11, 6).solid(FUR, {.edge = 0, .line = 1});
    c.from(3, 16).curve(4, 4, 20, 4, 27, 17).curve(24, 26, 4, 28, 3, 16).close().solid(FUR, FINE);
    c.oval(17, 21, 6, 2.6).fill(FUR.glint);
    c.disc(17, 14, 2.3).disc(27, 17, 2).fill(INK);
}
PICTURE("w002_squirrelHelmet4deepwick0000", 46, 50) {
    bubble(c, 22, 25, 20);
    c.arc(22, 25, 19, 2, 3.5).tube(BRASS, 5, SEAM, ROUND);
}

// A jar of sparks between two plates for hammers. Coins drop in at the top and out at the foot.
PICTURE("w002_tapAccumulatorBody4deepwick0000", 130, 100) {
    c.at(65, 50, [&] {
        haze(c, 0, 0, 64, 48, VENT, .45);
        c.box(-22, 18, 44, 13, 5).column(COPPER, 2);
        bothSides(c, [&] { flange(c, STEEL, 51, 0, 10, 30); });
        hull(c, -48, -24, 96, 48);
        c.box(-33, -16, 66, 32, 15).fill(ABYSS, SEAM);
        c.glow(0, 0, 26, VENT, .9);
        c.poly({{4, -13}, {-8, 3}, {-1, 3}, {-4, 13}, {8, -3}, {1, -3}}).fill(CANDLE);
        c.box(-33, -16, 66, 32, 15).pane();
    });
}
PICTURE("w002_tapAccumulatorTop4deepwick0000", 100, 30) {
    c.from(8, 8).curve(16, 22, 26, 25, 34, 26).to(66, 26).curve(74, 25, 84, 22, 92, 8).close().column(COPPER, 2);
    c.box(3, 3, 94, 8, 4).barrel(BRASS, 2);
}
