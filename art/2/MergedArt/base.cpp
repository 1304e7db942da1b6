// The captain's base, the clam that holds his money, and the fish that bring it.
#include "../../shared/sea/sea.h"

// Bubbles go in 6 above the bottom.
PICTURE("w002_airGatherer4deepwick0000", 368, 220) {
    c.at(184, 214, [&] { captainsBase(c); });
}

PICTURE("w002_topPorthole4deepwick0000", 136, 84) {
    c.at(68, 73, [&] { dome(c); });
}

PICTURE("w002_gasContainer4deepwick0000", 30, 76) {
    c.box(4, 3, 22, 70, 11).column(COPPER);
    collar(c, BRASS, 15, 20, 24, 6);
}

PICTURE("w002_gasPiston4deepwick0000", 18, 50) {
    rod(c, STEEL, 9, 10, 9, 44, 5);
    knob(c, BRASS, 9, 9, 6, 2);
}

// The hatch of the coin door hangs from the middle of its top.
PICTURE("w002_openedShelf4deepwick0000", 42, 44) {
    c.disc(21, 23, 18).solid(BRASS, SMALL);
    c.disc(21, 23, 13).stroke(SEAM, BRASS.shade, .7);
    c.box(13, 2, 16, 7, 3).barrel(COPPER, SEAM);
}

PICTURE("w002_smallBolt4deepwick0000", 26, 26) { wheel(c, COPPER, 13, 13, 10, 4); }

SERIES("w002_chainLink14deepwick", 2, 24, 36) {
    if (frame == 0)
        c.box(5.5, 5, 13, 26, 6.5).tube(STEEL, 4.5, SEAM);
    else
        c.from(12, 5).to(12, 31).tube(STEEL, 5, SEAM, ROUND);
}

PICTURE("w002_anchor4deepwick0000", 80, 84) {
    c.at(40, 20, [&] {
        c.disc(0, -8, 7).tube(STEEL, 4, SEAM);
        c.from(0, 0).to(0, 54).from(-14, 12).to(14, 12).from(-28, 34).curve(-20, 62, 20, 62, 28, 34);
        c.tube(STEEL, 7, 2, ROUND);
        bothSides(c, [&] { c.poly({{32, 22, 1}, {36, 42, 1}, {20, 36, 1}}).solid(STEEL, FINE); });
    });
}

// Its foot lies 20 above the bottom.
PICTURE("w002_moneyChest4deepwick0000", 260, 130) {
    c.at(130, 110, [&] {
        contactShadow(c, 0, -2, 130);
        hoard(c, 0, -66, 84);
        c.from(-112, -62).to(112, -62).curve(108, -14, 70, 0, 0, 0).curve(-70, 0, -108, -14, -112, -62);
        c.close().solid(PEARL, {.contrast = 1.5});
        for (double x : {-88., -66., 66., 88.})
            c.from(x, -60).curve(x, -30, x * .8, -16, x * .64, -6).stroke(SEAM, PEARL.deep, .6);
        c.box(-116, -66, 232, 11, 5).barrel(BRASS);
        slit(c, 0, -29, 108, 31);
    });
}

// The upper shell; its hinge is the middle of the bottom.
PICTURE("w002_chestCover4deepwick0000", 236, 106) {
    c.at(118, 104, [&] {
        scallop(c, PEARL, 108, -96);
        c.glow(0, -24, 80, FLAME, .7);
    });
}

// It swims to the left, and what it carries hangs at the middle of the bottom.
PICTURE("w002_transportFish4deepwick0000", 84, 66) {
    c.at(40, 26, [&] {
        c.from(2, 10).to(2, 36).stroke(2, STEEL.light);
        c.poly({{20, 0}, {40, -15, 3}, {35, 0}, {40, 15, 3}}).solid(CORAL, FINE);
        c.poly({{-12, -12}, {4, -24, 3}, {14, -8}}).solid(CORAL, FINE);
        c.oval(-4, 0, 30, 16).ball(BRASS, 2);
        c.from(2, -15).curve(7, -6, 7, 6, 2, 15).tube(COPPER, 5, 1);
        knob(c, PEARL, -20, -3, 5, 1);
        c.disc(-21, -3, 2.3).fill(INK);
    });
}
