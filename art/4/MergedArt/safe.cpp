// Where the money ends up: the money box, and the safe that pays interest on it.
#include "paintbox.h"

static void corners(Canvas& c, double width, double top) {
    for (double x : {-width / 2 + 2.5, width / 2 - 24.5})
        for (double y : {top, -29.0}) {
            c.box(x, y, 22, 22, 8).solid(BRASS, {.edge = 1.6, .line = SEAM});
            rivet(c, BRASS, x + 11, y + 11, 2.6);
        }
}

static void feet(Canvas& c, double width) {
    for (double x : {-width / 2 + 16, width / 2 - 46}) c.box(x, -12.5, 30, 10, 3).solid(BRASS);
}

// Stands on its lower edge; the counter lies in its frame.
PICTURE("w004_moneyBoxBase4new0000", 204, 92) {
    c.at(102, 92, [&] {
        feet(c, 204);
        c.box(-99.5, -86, 199, 79, 8).solid(IRON, {.edge = 2.4});
        corners(c, 204, -86);
        c.box(-84, -66, 168, 54, 7).cast(4).solid(BRASS, {.edge = 1.6});
        c.box(-78.5, -60.5, 157, 43, 3).fill(NIGHT.deep, SEAM);
    });
}

// The hood on the money box. Coins roll into its side or fall into its top.
PICTURE("w004_moneyBoxEntrance4new0000", 184, 102) {
    c.at(92, 102, [&] {
        c.poly({{-50, -92, 2}, {50, -92, 2}, {34, -70}, {-34, -70}}).column(COPPER);
        c.box(-55, -99, 110, 9, 3).barrel(BRASS);
        c.poly({{-80, -10}, {-80, -80, 4}, {80, -80, 46}, {80, -10}}).cast(4).solid(VERDIGRIS, {.edge = 2.2});
        c.poly({{-64, -20, 3}, {-64, -71, 3}, {71, -71, 38}, {71, -20, 3}}).stroke(2, BRASS.light, .75);
        c.disc(0, -46, 19).cast(3).solid(BRASS, {.edge = 1.4, .line = SEAM});
        c.disc(0, -50, 5).fill(INK);
        c.poly({{-2.5, -48}, {2.5, -48}, {5, -35}, {-5, -35}}).fill(INK);
        c.box(-89, -86, 15, 78, 5).cast(4).barrel(BRASS);
        c.box(-88, -13, 173, 10.5, 3).barrel(BRASS);
    });
}

// Stands on its lower edge. A screw runs behind the window, the wheel sits beside it, the time is written below.
PICTURE("w004_safeBase4new0000", 160, 164) {
    c.at(80, 164, [&] {
        feet(c, 160);
        for (double x : {-36.0, 0.0, 36.0}) collar(c, COPPER, x, -155, 27, 12);
        const auto window = [&]() -> Canvas& { return c.box(-46, -108, 50, 24, 6); };
        c.box(-77.5, -151, 155, 144, 8);
        window().solid(IRON, {.edge = 2.4});
        corners(c, 160, -151);
        c.ticket(-64, -136, 128, 116, 7);
        window().cast(3).solid(VERDIGRIS, {.edge = 1.8});
        window().pane(.05, .12);
        c.box(-51, -113, 60, 34, 10);
        window().solid(BRASS, FINE);
        for (double y : {-108.0, -48.0}) collar(c, BRASS, -66, y, 10, 22);
        c.box(-52, -63, 104, 36, 6).cast(3).solid(BRASS, FINE);
        c.box(-48, -59, 96, 28, 3).fill(NIGHT.deep, 1);
    });
}

PICTURE("w004_safeWheel4new0000", 58, 58) {
    for (int i = 0; i < 3; i++)
        c.at(29, 29, i * pi / 3, 1, [&] { c.box(-22, -2.2, 44, 4.4, 2).even(BRASS, {0, 0, 28}, 2); });
    for (int i = 0; i < 6; i++) {
        const double x = 29 + 22.5 * std::cos(i * pi / 3), y = 29 + 22.5 * std::sin(i * pi / 3);
        c.disc(x, y, 4).even(BRASS, {x, y, 4}, 2);
    }
    hoop(c, BRASS, 29, 29, 10, 15);
    c.disc(29, 29, 6).even(BRASS, {29, 29, 7}, SEAM);
}
