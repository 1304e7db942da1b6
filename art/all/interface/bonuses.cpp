// What flies, sails or peeks in now and then.
#include "symbols.h"

// An airship; over the sea a flying fish made of the same brass.
static void airship(Canvas& c) {
    // Lays the outline anew at each call, first to be painted and then to clip the trimmings, so
    // that both follow one shape.
    const auto hull = [&]() -> Canvas& { return c.oval(116, 62, 110, 50); };
    // The front corners stand at y 47 and 77, well within the hull. The fins must come first, so
    // that the hull covers their roots.
    for (double y : {12., 112.}) c.poly({{188, 62 + (y - 62) * .3, 3}, {244, y, 5}, {238, 62}}).solid(COPPER);
    hull().solid(PARCHMENT);
    hull().inside([&] {
        for (double x : {-84., -28., 28., 84.}) {  // gores, seen ever more from the side
            // The ends of a gore lie at .7 of x but its sides bend towards 1.25 of x, so the outer
            // ones bow more. The half width falls from about 18.5 at x = 28 to 14 at x = 84.
            const double bow = x * 1.25, wide = 14 + (84 - std::abs(x)) * .08;
            c.from(116 + x * .7, 8).curve(116 + bow - wide, 30, 116 + bow - wide, 94, 116 + x * .7, 116);
            c.curve(116 + bow + wide, 94, 116 + bow + wide, 30, 116 + x * .7, 8).close().fill(COPPER.light, 0, .85);
        }
        haze(c, 124, 118, 130, 44, COPPER.deep, .75);
        haze(c, 84, 26, 70, 16, WHITE, .8);
        c.from(-4, 56).curve(60, 62, 172, 62, 236, 56).to(236, 72).curve(172, 79, 60, 79, -4, 72).close();
        c.solid(VERDIGRIS, {.line = SEAM});
        c.from(-4, 60).curve(60, 66, 172, 66, 236, 60).stroke(1.5, BRASS.light, .9);
    });
    c.poly({{186, 57, 3}, {246, 50, 3}, {246, 74, 3}, {186, 67, 3}}).solid(BRASS, SMALL);
    // Each rope starts a little inside the hull and ends below the gondola's upper edge, which is
    // painted over it. They lean inwards: the one from 70 arrives at 116 - 46 * .8 = 79.2.
    for (double x : {70., 98., 134., 162.})
        c.from(x, 106 - std::abs(x - 116) * .12).to(116 + (x - 116) * .8, 124).stroke(2, INK);
    c.poly({{70, 120, 3}, {162, 120, 3}, {152, 146, 9}, {80, 146, 9}}).solid(OAK);
    c.box(66, 117, 100, 7, 3).barrel(BRASS, 2);
    for (double x : {84., 101., 118., 135.}) c.box(x, 128, 12, 9, 3).fill(FLAME, SEAM);
}

// A fan of cloth between ribs, from its root to the points along its edge.
static void fin(Canvas& c, const Corner& root, const Way& edge) {
    // The outline runs from the root through tip, valley, tip and so on, which makes 2n corners
    // for n points. The points must therefore come in order along the edge.
    Way corners{{root.x, root.y, 6}};
    for (size_t i = 0; i < edge.size(); i++) {
        // The cloth sags between two ribs: the valley is their midpoint, drawn 12% towards the
        // root. For root (110, 34) and tips (112, 6) and (136, 4), the midpoint (124, 5) becomes
        // about (122.3, 8.5).
        if (i > 0)
            corners.push_back({std::lerp((edge[i - 1].x + edge[i].x) / 2, root.x, .12),
                               std::lerp((edge[i - 1].y + edge[i].y) / 2, root.y, .12), 9});
        corners.push_back({edge[i].x, edge[i].y, 3});
    }
    c.poly(corners).solid(CORAL, {.contrast = 1.3});
    for (const Corner& tip : edge) c.from(root.x, root.y).to(tip.x, tip.y).stroke(SEAM, CORAL.deep, .6, ROUND);
}

static void flyingFish(Canvas& c) {
    const auto body = [&]() -> Canvas& {
        c.from(12, 70).curve(30, 26, 84, 16, 122, 22).curve(166, 28, 190, 48, 212, 62);
        return c.to(212, 74).curve(184, 96, 150, 116, 104, 116).curve(58, 116, 24, 100, 12, 70).close();
    };
    fin(c, {204, 68}, {{238, 14}, {246, 40}, {240, 68}, {246, 96}, {236, 124}});
    fin(c, {110, 34}, {{112, 6}, {136, 4}, {158, 12}, {172, 34}});
    body().solid(BRASS, {.edge = 3, .contrast = 1.4});
    body().inside([&] {
        // Columns stand 15 apart, so the remainder is 0 or 15 and every second column starts 9
        // lower, half of the 18 between scales. That staggers the rows.
        for (double x = 92; x < 214; x += 15)  // scales
            for (double y = 8 + (std::fmod(x - 92, 30) > 1 ? 9 : 0); y < 124; y += 18)
                c.from(x, y - 9).arc(x, y, 9, -pi / 2, pi / 2).stroke(SEAM, BRASS.shade, .55);
        haze(c, 110, 112, 110, 40, BRASS.deep, .7);
        haze(c, 96, 30, 70, 14, BRASS.glint, .8);
        c.from(0, 0).to(74, 0).curve(94, 40, 94, 90, 70, 130).to(0, 130).close().solid(COPPER, {.edge = 2, .line = 2});
        // The rivets follow the curved edge of the head plate: at y 52 one sits at about 77.8, at
        // y 104 at about 70.3.
        for (double y : {34., 52., 88., 104.}) rivet(c, BRASS, 79 - (y - 66) * (y - 66) * .006, y, 2.6);
        c.from(0, 80).curve(18, 86, 30, 88, 42, 80).stroke(3.5, INK, 1, ROUND);
    });
    collar(c, BRASS, 208, 68, 11, 26);
    for (double x : {108., 134., 158.}) porthole(c, COPPER, x, 62, 9 - (x - 108) / 25);
    porthole(c, BRASS, 48, 58, 19);
    c.disc(44, 59, 7).fill(INK);
    c.disc(41, 56, 2.2).fill(WHITE);
    // Unlike the other two fins, this one comes after the body and lies on its flank; the knob
    // then hides the root.
    fin(c, {88, 84}, {{112, 134}, {134, 132}, {150, 118}, {154, 102}});
    knob(c, BRASS, 90, 86, 8, 2);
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
    // One blade reaches from the hub 44 to the right, and half a turn gives its twin, so the screw
    // spans 4 to 92 of the 96.
    for (double turn : {0.0, pi}) c.at(48, 9, turn, 1, [&] { c.oval(22, 0, 22, 4.6).solid(COPPER, {.edge = 1.4}); });
    knob(c, BRASS, 48, 9, 6);
}

PICTURE("w000_bonusInstaButton4new0000", 72, 73) {
    smallPlate(c, VERDIGRIS);
    paint(c, camera, 36, 34, 1.1);
}
