#include "paintbox.h"

// The game shows these one and a half times as large.
static void sails(Canvas& c) {
    for (int i = 0; i < 4; i++)
        c.at(0, 0, i * pi / 2, .64, [&] {
            c.poly({{38, 3}, {148, 3, 2}, {148, 42, 3}, {38, 28, 3}}).even(PARCHMENT, {0, 0, 170}, 2);
            for (double x = 56; x < 146; x += 18.4) c.from(x, 3).to(x, 23.5 + x * .125);
            c.from(38, 16).to(148, 23).stroke(2, OAK.body);
            c.box(0, -4, 152, 8, 3).even(OAK, {0, 0, 150}, 2);
        });
    c.disc(0, 0, 11).even(BRASS, {0, 0, 11}, 1.6);
    hoop(c, BRASS, 0, 0, 3, 7);
}

static void jibs(Canvas& c) {
    around(c, 6, 0, [&](int) { c.from(92, 0).to(46, 80).stroke(2, INK, .8); });
    around(c, 6, 0, [&](int i) {
        c.from(16, 0).to(92, 0).curve(82, 19, 68, 35, 49, 49).curve(44, 27, 33, 11, 16, 0).close();
        c.even(i % 2 ? COPPER : ENAMEL, {0, 0, 110}, 2);
        c.box(0, -2.5, 96, 5, 2.5).fill(OAK.body, 2);
    });
    c.disc(0, 0, 11).even(BRASS, {0, 0, 14});
}

// Most of these wheels have no teeth: the game sets them round the rim itself, as many as the wheel's radius
// asks for.
static void cogwheel(Canvas& c, int look) {
    switch (look) {
        case 0: wheel(c, BRASS, 0, 0, 97.5, 6); break;  // of engines
        case 1: wheel(c, STEEL, 0, 0, 97.5, 5); break;
        case 2: wheel(c, IRON, 0, 0, 97.5, 6); break;  // a flywheel
        case 3: sails(c); break;                       // of windmills
        case 4:  // of the player's cogs; the shade between its spokes sets it off from a larger wheel behind
            c.disc(0, 0, 88).fill(SHADOW, 0, .25);
            wheel(c, BRASS, 0, 0, 97.5, 6);
            break;
        case 5: cog(c, BRASS, 0, 0, 92, 22, 5); break;  // for a chain
        case 6: wheel(c, BRASS, 0, 0, 97.5, 7); break;  // of machines
        case 7: cog(c, BRASS, 0, 0, 87, 14, 5); break;  // small, with its own teeth
        case 8: jibs(c); break;                         // of the islands' windmills
    }
}

SERIES("w478_Cogwheel4new", 9, 200, 200) {
    c.at(100, 100, [&] { cogwheel(c, frame); });
}

// The game shows these a little larger than the sharp wheels.
SERIES("w478_blurredCogwheels4new", 9, 200, 200) {
    c.at(100, 100, 0, .95, [&] { spun(c, 0, 0, 100, .8, [&](Canvas& still) { cogwheel(still, frame); }); });
}

// One tooth; its foot, on the lower edge, lies under the rim.
SERIES("w478_CogwheelTooth4new", 2, 40, 32) {
    c.poly({{4, 40}, {4, 31}, {8, 25, 5}, {12, 2.5, 3}, {28, 2.5, 3}, {32, 25, 5}, {36, 31}, {36, 40}})
        .even(frame == 0 ? COPPER : BRASS, {20, 150, 148});
}

PICTURE("w478_cogAxis4new0000", 34, 34) { nut(c, 17, 17, 14); }

// A link reaches from the joint on the lower edge to the next joint, 40 above. Only its upper end has a pin,
// which looks the same from every side, so links fit at any angle.
PICTURE("w478_chainLinkClassic4new0000", 20, 50) {
    c.poly({{4, 41}, {7.5, 31, 8}, {7.5, 21, 8}, {4, 12}, {16, 12}, {12.5, 21, 8}, {12.5, 31, 8}, {16, 41}})
        .even(BRASS, {10, 26, 30});
    c.disc(10, 10, 7.5).even(BRASS, {10, 10, 10});
    c.disc(10, 10, 3).even(STEEL, {10, 10, 4}, SEAM);
}
