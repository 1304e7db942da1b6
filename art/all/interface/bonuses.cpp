// What flies, sails or peeks in now and then.
#include "symbols.h"

// An airship; over the sea a flying fish made of the same brass.
static void airship(Canvas& c) {
    c.poly({{196, 40, 3}, {246, 12, 4}, {240, 62}, {246, 112, 4}, {196, 84, 3}}).solid(COPPER);
    c.oval(116, 62, 110, 50).solid(PARCHMENT);
    c.oval(116, 62, 110, 50).inside([&] {
        for (double x : {30.0, 92.0, 154.0})
            c.from(x, 0)
                .curve(x - 22, 40, x - 22, 84, x, 124)
                .to(x + 30, 124)
                .curve(x + 12, 84, x + 12, 40, x + 30, 0)
                .close()
                .fill(COPPER.light, 0, .85);
        c.box(0, 54, 240, 17).solid(VERDIGRIS, {.line = SEAM});
        c.oval(116, 96, 124, 34).fill(SHADOW, 0, .16);
    });
    for (double x : {84.0, 148.0}) c.from(x, 108).to(x + (116 - x) * .3, 124).stroke(3.5, INK);
    c.box(74, 120, 86, 24, 9).solid(OAK);
    for (int i = 0; i < 4; i++) c.box(83 + i * 18, 126, 12, 10, 2).fill(FLAME, SEAM);
}
static void flyingFish(Canvas& c) {
    c.poly({{190, 62, 2}, {246, 20, 6}, {232, 62}, {246, 108, 6}}).solid(COPPER);
    c.from(6, 66).curve(40, 8, 150, 10, 206, 62).curve(150, 116, 40, 122, 6, 66).close().solid(BRASS);
    c.poly({{92, 24, 3}, {140, 2, 4}, {150, 30, 3}}).solid(COPPER);
    for (double x : {96.0, 122.0, 148.0}) c.arc(x, 62, 26, -.38 * pi, .38 * pi).stroke(3, BRASS.deep, .7, ROUND);
    c.poly({{84, 78, 3}, {150, 136, 6}, {126, 78, 3}}).solid(VERDIGRIS);
    bezel(c, COPPER, 50, 56, 16, 5);
    c.disc(50, 56, 11).fill(CANDLE);
    c.disc(47, 56, 5).fill(INK);
}
SERIES("w000_bonusPlane4new", 2, 250, 150) { frame == 0 ? airship(c) : flyingFish(c); }

PICTURE("w000_flyingBanner4new0000", 236, 76) {  // towed on the right side of the airship
    c.from(0, 38).to(16, 38).stroke(3, INK);
    c.poly({{16, 5, 2}, {232, 5, 2}, {214, 38, 1}, {232, 71, 2}, {16, 71, 2}}).solid(VERDIGRIS);
    c.from(24, 12).to(218, 12).from(24, 64).to(218, 64).stroke(2, PARCHMENT.light, .7);
}

// A basket under a propeller.
PICTURE("w000_flyingBonusContainer4new0000", 84, 72) {
    c.box(6, 6, 72, 60, 12).solid(BRASS);
    c.box(13, 13, 58, 46, 8).solid(GLASS, SUNK);
    c.box(13, 13, 58, 46, 8).pane();
}
PICTURE("w000_flyingBonusAxis4new0000", 20, 34) {
    c.box(7, 3, 6, 28).column(STEEL);
    c.box(3, 22, 14, 9, 2).column(BRASS);
}
PICTURE("w000_flyingBonusScrew4new0000", 96, 18) {
    for (double turn : {0.0, pi}) c.at(48, 9, turn, 1, [&] { c.oval(22, 0, 22, 4.6).solid(COPPER, {.edge = 1.4}); });
    knob(c, BRASS, 48, 9, 6);
}

PICTURE("w000_bonusInstaButton4new0000", 72, 73) {
    smallPlate(c, VERDIGRIS);
    paint(c, camera, 36, 34, 1.1);
}

// A small thief of cogs; under water he wears a helmet.
SERIES("w000_gremlin4new", 2, 170, 180) {
    for (double side : {-1.0, 1.0})
        c.poly({{85 + side * 40, 66, 4}, {85 + side * 80, 22, 4}, {85 + side * 62, 92, 6}}).solid(GREMLIN);
    c.box(42, 112, 86, 66, 26).solid(GREMLIN);
    c.oval(85, 80, 54, 48).solid(GREMLIN);
    for (double side : {-1.0, 1.0}) {
        const double x = 85 + side * 22;
        bezel(c, COPPER, x, 72, 21, 6);
        c.disc(x, 72, 15).fade({x, 72, 0}, {x, 72, 15}, {{0, BLAZE}, {1, FLAME}});
        c.disc(x - side * 4, 75, 6).fill(INK);
        gloss(c, x, 72, 15, .5);
    }
    c.from(54, 100).curve(70, 122, 100, 122, 116, 100).curve(100, 108, 70, 108, 54, 100).close().fill(INK);
    for (double x : {68.0, 95.0}) c.poly({{x, 105}, {x + 8, 106}, {x + 4, 114, 1}}).fill(ENAMEL.light);
    if (frame == 0) {
        cog(c, BRASS, 85, 148, 20, 10, 4);
    } else {
        c.disc(85, 76, 66).stroke(7, BRASS.deep);
        c.disc(85, 76, 66).stroke(4, BRASS.light);
        c.disc(85, 76, 63).pane(.18, .16);
        c.box(38, 132, 94, 16, 6).barrel(BRASS);
    }
    for (double side : {-1.0, 1.0})
        c.from(85 + side * 44, 134)
            .curve(85 + side * 50, 156, 85 + side * 36, 160, 85 + side * 22, 152)
            .tube(GREMLIN, 13, LINE, ROUND);
}
