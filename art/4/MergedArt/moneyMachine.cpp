#include "paintbox.h"

// A porthole with warm light behind it, in which little wheels are seen.
static void porthole(Canvas& c, double x, double y) {
    c.disc(x, y, 46).cast(4);
    bezel(c, BRASS, x, y, 46, 9);
    c.disc(x, y, 37).fade({x - 4, y - 5, 4}, {x, y, 38}, {{0, rgb(0xFFE9A8)}, {.6, rgb(0xF2AE4E)}, {1, rgb(0xB5642B)}});
    c.disc(x, y, 36.5).inside([&] {
        constexpr double turn = -.62;
        const auto wheel = [&](double cx, double cy, double radius, int teeth, double angle) {
            cogPath(c, cx, cy, radius, teeth, angle, -.4).disc(cx, cy, radius * .34).fill(rgb(0x7A4024));
        };
        wheel(x - 13, y + 10, 21, 9, turn);
        wheel(x - 13 + 35.5 * std::cos(turn), y + 10 + 35.5 * std::sin(turn), 14, 6, turn + pi + pi / 6);
    });
    c.disc(x, y, 36.5).pane(0, .22);
}

static void press(Canvas& c) {
    c.box(266, 60, 112, 138, 4).solid(NIGHT, {.edge = 1.5});
    for (double x : {276.0, 368.0}) {
        rod(c, STEEL, x, 196, x, 60, 13);
        collar(c, BRASS, x, 192, 24, 10);
    }
    rod(c, STEEL, 322, 60, 322, 116, 15);
    spring(c, STEEL, 322, 64, 102, 34, 3);
    c.poly({{304, 124}, {340, 124}, {340, 144, 2}, {304, 144, 2}}).solid(IRON);
    c.box(262, 102, 120, 24, 6).cast(4).solid(BRASS);
    for (double x : {276.0, 368.0}) rivet(c, BRASS, x, 114, 4);
    c.poly({{298, 174, 3}, {346, 174, 3}, {356, 197}, {288, 197}}).solid(IRON);
    c.box(303, 166, 38, 7, 3).barrel(BRASS);
    c.box(257, 30, 130, 32, 7).cast(5).solid(BRASS);
    rivets(c, BRASS, 268, 46, 376, 46, 2, 4);
    lamp(c, 322, 48, 9.5, true);
}

static void cabinet(Canvas& c) {
    c.box(20, 58, 222, 140, 8).cast(6).solid(VERDIGRIS, {.edge = 2.2});
    c.ticket(32, 72, 198, 114, 9).stroke(2, BRASS.light, .75);
    c.box(12, 46, 234, 16, 4).cast(4).barrel(BRASS);
    porthole(c, 92, 129);
    gauge(c, 192, 108, 25, .62);
    c.ticket(154, 148, 70, 28, 5).solid(ENAMEL, {.edge = 1.2, .line = SEAM});
}

// Stands on its lower edge.
PICTURE("w004_moneyMachineBase4new0000", 400, 236) {
    c.box(6, 207.5, 388, 26, 4).solid(IRON);
    rivets(c, IRON, 20, 222, 380, 222, 9, 3);
    c.box(3, 198, 394, 11, 3).barrel(BRASS);
    press(c);
    cabinet(c);
    for (double x : {64.0, 116.0, 90.0}) c.disc(x, 15, 12).even(BRASS, {x, 15, 13});
    c.poly({{40, 20, 2}, {140, 20, 2}, {112, 48, 2}, {68, 48, 2}}).barrel(COPPER);
    c.box(36, 16, 108, 8, 3).barrel(BRASS);
    pipe(c, COPPER, {{210, 46}, {210, 14, 12}, {322, 14, 12}, {322, 30}}, 14);
    collar(c, BRASS, 210, 43, 24, 8);
    collar(c, BRASS, 322, 27, 24, 8);
}
