// The shop of the clockwork city.
#include "kits.h"

KIT(97, house) {
    c.box(-22, -4, 44, 32, 1).solid(STONE);
    roof(c, -2, 56, 26);
    for (double x : {-10.0, 10.0}) litWindow(c, x, 10);
}
KIT(98, bank) {
    roof(c, -8, 64, 22, PARCHMENT);
    c.box(-28, -8, 56, 34, 1).solid(NIGHT, {.edge = 0});
    for (double x : {-21.0, 0.0, 21.0}) c.box(x - 5, -8, 10, 32, 2).column(PARCHMENT, 2);
    base(c, 64, PARCHMENT);
}
KIT(102, storey) {
    c.box(-26, -16, 52, 34, 1).solid(STONE);
    for (double y : {-24.0, 18.0}) c.box(-30, y, 60, 8, 2).solid(OAK, FINE);
    for (double x : {-15.0, 0.0, 15.0}) litWindow(c, x, 1);
}
KIT(103, tower) {
    c.box(-13, -10, 26, 40, 1).solid(STONE);
    roof(c, -8, 38, 24);
    for (double y : {2.0, 19.0}) litWindow(c, 0, y);
}
KIT(104, windmill) {
    c.poly({{-11, -10, 2}, {11, -10, 2}, {17, 30, 1}, {-17, 30, 1}}).solid(STONE);
    sails(c, 0, -6, PARCHMENT);
}
KIT(105, sunPropeller) {
    for (int i = 0; i < 3; i++) c.at(0, 3, i * 2 * pi / 3, 1, [&] { c.oval(0, -19, 8, 15).solid(COPPER); });
    c.disc(0, 3, 11).fill(FLAME, 2);
    glowing(c, 0, 3, 10, FLAME);
}
KIT(106, planet) {
    const auto ring = [&](double from) {
        c.at(0, 0, -.35, 1, [&] { c.from(-33, 0).curve(-33, from, 33, from, 33, 0).tube(BRASS, 5, 2, ROUND); });
    };
    ring(-14);
    c.disc(0, 0, 21).ball(COPPER);
    ring(14);
}
KIT(111, knocker) {
    c.box(-30, 6, 40, 24, 3).solid(OAK);
    c.box(-14, 12, 8, 9, 2).solid(BRASS, FINE);
    c.from(28, 30).to(28, -20).to(0, -16).tube(STEEL, 6, 2, ROUND);
    c.box(-18, -28, 18, 26, 4).column(BRASS);
}
KIT(196, knockerBooster) {
    base(c);
    c.box(-28, -14, 56, 38, 8).barrel(COPPER);
    for (double x : {-16.0, 16.0}) knob(c, STEEL, x, -20, 7);
    c.disc(0, 5, 14).solid(NIGHT, FINE);
    bolt(c, 0, 5, .7);
}
KIT(113, bellows) {
    c.poly({{12, 0}, {-26, -20}, {-19, -10}, {-27, 0}, {-19, 10}, {-26, 20}}).solid(PARCHMENT);
    for (double side : {-1.0, 1.0}) c.from(12, side * 3).to(-32, side * 26).tube(OAK, 7, 2, ROUND);
    c.poly({{10, -7, 1}, {33, -3, 1}, {33, 3, 1}, {10, 7, 1}}).solid(BRASS);
}
KIT(194, taxCollector) {
    c.poly({{-11, -28, 2}, {11, -28, 2}, {5, -14}, {-5, -14}}).solid(PARCHMENT);
    c.from(-6, -14).curve(-36, 6, -32, 30, 0, 30).curve(32, 30, 36, 6, 6, -14).close().solid(PARCHMENT);
    c.box(-9, -18, 18, 6, 3).solid(OAK, FINE);
    money(c, 0, 11, 12);
}
