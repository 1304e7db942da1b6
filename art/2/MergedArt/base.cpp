// The captain's base, the clam that holds his money, and the fish that bring it.
#include "../../shared/sea/sea.h"

// Bubbles enter it 6 above the lower edge.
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

// The hatch of the coin door, which hangs from the middle of its upper edge.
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

// Its foot lies 20 above the lower edge.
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

// The upper shell; its hinge is the middle of the lower edge.
PICTURE("w002_chestCover4deepwick0000", 236, 106) {
    c.at(118, 104, [&] {
        scallop(c, PEARL, 108, -96);
        c.glow(0, -24, 80, FLAME, .7);
    });
}

// It swims to the left, and what it carries hangs from the middle of the lower edge.
PICTURE("w002_transportFish4deepwick0000", 84, 66) {
    const auto fin = [&](const Corner& root, const Way& tips) {
        Way edge{root};
        for (const Corner& tip : tips) edge.push_back({tip.x, tip.y, 2});
        c.poly(edge).solid(CORAL, FINE);
        for (const Corner& tip : tips) c.from(root.x, root.y).to(tip.x, tip.y).stroke(1, CORAL.deep, .6, ROUND);
    };
    const auto body = [&]() -> Canvas& {
        c.from(-37, 1).curve(-32, -16, -12, -20, 4, -15).curve(16, -11, 22, -5, 29, -3);
        return c.to(29, 4).curve(20, 8, 14, 15, -2, 17).curve(-18, 19, -33, 15, -37, 1).close();
    };
    c.at(40, 26, [&] {
        rod(c, STEEL, 2, 14, 2, 36, 3);
        fin({24, 0}, {{37, -18}, {40, -8}, {36, 0}, {40, 9}, {36, 19}});
        fin({-2, -10}, {{-9, -22}, {0, -23.5}, {9, -22}, {16, -15}, {17, -8}});
        body().solid(BRASS, {.edge = 1.4, .line = 2, .contrast = 1.4});
        body().inside([&] {
            for (double x = -6; x < 28; x += 7)
                for (double y = std::fmod(x + 6, 14) > 1 ? -20 : -16; y < 20; y += 8)
                    c.from(x, y - 4).arc(x, y, 4, -pi / 2, pi / 2).stroke(1, BRASS.shade, .7);
            haze(c, 0, 17, 34, 10, BRASS.deep, .7);
            haze(c, -8, -15, 20, 5, BRASS.glint, .8);
            c.from(-50, -30).to(-16, -30).curve(-8, -10, -8, 10, -16, 30).to(-50, 30).close().solid(COPPER, FINE);
            c.from(-38, 5).curve(-32, 9, -28, 9, -24, 5).stroke(2, INK, 1, ROUND);
        });
        knob(c, PEARL, -22, -4, 7, SEAM);
        c.disc(-24, -4, 3.4).fill(INK);
        c.disc(-25.2, -5.2, 1.2).fill(WHITE);
        fin({-6, 5}, {{3, 15}, {9, 12}, {11, 6}});
    });
}
