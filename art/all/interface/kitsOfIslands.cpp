// The shop of the floating islands.
#include "kits.h"

// The colours of the islands' world, adapted to the shop's darker background
constexpr Material STORM{rgb(0xF0ECFC), rgb(0xC4C0E8), rgb(0x908CC8), rgb(0x605898), rgb(0x40346C)};
// The tones run from light to dark. Each of oak's moves one place down, so its light becomes the
// body here; the glint fills the first two places and oak's deepest tone drops out.
constexpr Material TIMBER{OAK.glint, OAK.glint, OAK.light, OAK.body, OAK.shade};

// Call this after whatever stands on the island: the ground begins at -2 and so covers feet that
// end at 0. It also hides the upper edge of the earth at 4.
static void island(Canvas& c, const Material& ground) {
    c.poly({{-30, 4}, {30, 4}, {18, 18, 3}, {5, 33, 3}, {-8, 22, 2}, {-22, 16, 3}}).solid(TIMBER);
    c.box(-33, -2, 66, 9, 4).solid(ground);
}
KIT(115, snowIsland) {
    c.poly({{-22, 0}, {-8, -30, 2}, {2, -12}, {10, -20, 2}, {22, 0}}).solid(ICE);
    island(c, ENAMEL);
}
KIT(116, grassIsland) {
    c.box(-3, -14, 6, 14).column(OAK, 2);
    puff(c, 0, -20, .85, VERDIGRIS);
    island(c, VERDIGRIS);
}
KIT(117, desertIsland) {
    c.poly({{-20, 0}, {0, -28, 1}, {20, 0}}).solid(BRASS);
    island(c, PARCHMENT);
}

// ---- power
KIT(118, windmill) {
    c.from(-13, 32).to(0, -6).to(13, 32).tube(TIMBER, 5, 2, ROUND);
    // Six sails, a sixth of a turn apart. Each fills about 43 of its 60 degrees, which leaves
    // gaps, and the even count lets the two colours alternate all the way round.
    for (int i = 0; i < 6; i++)
        c.at(0, -5, i * pi / 3, 1, [&] {
            c.poly({{2, 0}, {29, 0, 1}, {17, 16, 1}}).fill(i % 2 ? COPPER.light : ENAMEL.light, 2);
        });
    knob(c, BRASS, 0, -5, 5, 2);
}
KIT(119, thunderCloud) {
    // The cloud is painted over the top of the bolt, which then seems to come out of it.
    bolt(c, 0, 16, 1);
    puff(c, 0, -10, 1.45, STORM);
}
KIT(120, thunderRod) {
    c.from(-22, 31).to(-10, 0).to(2, 31).tube(TIMBER, 5, 2, ROUND);
    // Each disc is 6 wider than the one above and starts 3 further left, so both stay centred on
    // the rod at -10: from -20 to 0, then from -23 to 3.
    for (double i : {0, 1}) c.box(-20 - 3 * i, -7 + 9 * i, 20 + 6 * i, 6, 3).column(ENAMEL, 2);
    knob(c, COPPER, -10, -19, 10);
    bolt(c, 17, -10, 1);
}
KIT(123, engine) {
    cog(c, BRASS, 0, 0, 28, 10, 5);
    c.box(4, -27, 7, 16).column(COPPER, 2);
    // The dome hides the foot of the pipe, which ends at -11, well within its radius of 16.
    knob(c, COPPER, 0, 0, 16);
    glowing(c, 0, 0, 7, FLAME);
}

// ---- traffic and money
KIT(121, planeFactory) {
    c.poly({{-20, 10}, {-29, -6, 2}, {-34, -5, 2}, {-30, 14, 2}}).solid(VERDIGRIS, STOUT);
    c.poly({{-31, 10, 4}, {18, 2, 8}, {31, 11, 6}, {18, 21, 8}, {-30, 15, 3}}).barrel(COPPER);
    // This only traces the sail; the outline stays current until the next statement paints it.
    c.from(12, 8).curve(16, -10, 8, -22, -8, -30).to(-9, -18).to(-19, -14).to(-14, -5).to(-20, 1).to(-10, 8).close();
    c.solid(ENAMEL, STOUT);
    c.from(-8, -28).to(7, 6).to(-17, -13).stroke(2, OAK.body);
    c.oval(33, 11, 2.5, 14).solid(STEEL, STOUT);
}
KIT(122, bridge) {
    // Both parts go into a single path and are painted as one tube, so that no outline cuts
    // through their joints.
    c.from(-31, 10).to(-16, 27).to(0, 10).to(16, 27).to(31, 10).from(-16, 27).to(16, 27).tube(TIMBER, 4, 2, ROUND);
    c.box(-35, 5, 70, 7, 2).barrel(BRASS);
    lumps(c, ICE, 0, -14);
    c.poly({{-19, -17}, {19, -17}, {15, -1, 2}, {-15, -1, 2}}).solid(TIMBER);
    // The wheels' lower edge at 4.5 just meets the bridge, which begins at 5.
    for (double x : {-9.0, 9.0}) knob(c, BRASS, x, 0, 4.5, 2);
}
KIT(132, cableway) {
    c.from(-34, -16).to(34, -31).tube(PARCHMENT, 3, SEAM);
    c.from(-19, 10).to(0, -22).to(19, 10).tube(PARCHMENT, 2.5, SEAM);
    // The wheel rides on the cable, which passes x = 0 at -23.5.
    knob(c, BRASS, 0, -23, 6, 2);
    lumps(c, ICE, 0, 12);
    c.poly({{-22, 10}, {22, 10}, {16, 31, 6}, {-16, 31, 6}}).solid(TIMBER);
    // The rim covers the ends of the ropes at 10 as well as the tub's upper edge.
    c.box(-24, 8, 48, 6, 3).barrel(BRASS, 2);
}
KIT(124, bank) {
    c.arc(0, -6, 22, pi, 2 * pi).close().ball(COPPER);
    c.box(-27, -6, 54, 31, 1).solid(PARCHMENT);
    base(c, 64, STONE);
    money(c, 0, 9, 11);
}
KIT(125, chest) {
    c.poly({{-30, -22, 14}, {30, -22, 14}, {30, 28, 2}, {-30, 28, 2}}).solid(OAK);
    c.from(-30, 0).to(30, 0).stroke(2.5, INK);
    for (double x : {-22.0, 15.0}) c.box(x, -21, 7, 49).column(BRASS, SEAM);
    c.box(-6, -6, 12, 16, 3).solid(BRASS, STOUT);
}

// ---- water, oil and bread
static void ice(Canvas& c) {
    c.poly({{-31, 30, 2}, {-26, 12, 2}, {-8, 17}, {6, 11, 1}, {27, 14, 2}, {31, 30, 2}}).solid(ICE);
}
KIT(126, iceDrill) {
    c.from(-30, 30).to(-12, -24).from(30, 30).to(12, -24).tube(TIMBER, 5, 2, ROUND);
    drillBit(c, 0, -20, .6, BRASS);
    // The ice is painted over the bit, which then appears to be stuck in it. The head comes last
    // and covers the tops of the legs.
    c.poly({{-24, 31}, {0, -2, 2}, {24, 31}}).solid(ICE);
    c.box(-16, -32, 32, 14, 4).barrel(COPPER);
}
KIT(127, iceHammer) {
    c.from(-27, 28).to(-23, -28).to(23, -28).to(27, 28).tube(TIMBER, 5, 2, ROUND);
    ice(c);
    c.poly({{-13, -5}, {13, -5}, {0, 9, 1}}).solid(STEEL, STOUT);
    c.box(-14, -22, 28, 17, 3).column(COPPER);
}
// The point given is not the middle: the drop reaches 13 up and 10 down. Its two sides use
// mirrored control points, so a change to one needs the same on the other.
static void oilDrop(Canvas& c, double x, double y) {
    c.from(x, y - 13)
        .curve(x - 15, y + 10, x - 4, y + 10, x, y + 10)
        .curve(x + 4, y + 10, x + 15, y + 10, x, y - 13)
        .close();
    c.ball(NIGHT, 2);
}
KIT(128, oilRefinery) {
    // The pipe's ends run into the column and the round vessel, which are painted later and hide
    // them.
    pipe(c, BRASS, {{-18, -20}, {13, -20, 8}, {13, -2}}, 5);
    c.box(-29, -30, 18, 56, 7).column(COPPER);
    knob(c, STEEL, 13, 8, 18);
    base(c, 66, TIMBER);
    oilDrop(c, 13, 8);
}
KIT(129, oilWell) {
    c.from(-18, 30).to(-3, -12).to(12, 30).from(-12, 15).to(6, 15).tube(TIMBER, 5, 2, ROUND);
    c.box(23, -16, 4, 46).column(STEEL, 2);
    // The beam and all that hangs on it are drawn level and tilted together about the bearing,
    // with the right end up. The head then covers the top of the rod.
    c.at(-3, -14, -.2, 1, [&] {
        c.box(-24, -4, 48, 8, 2).solid(BRASS, STOUT);
        c.from(22, -12).curve(36, -8, 36, 9, 22, 14).close().solid(COPPER, STOUT);
        knob(c, STEEL, -23, 1, 8, 2);
    });
}
KIT(130, farm) {
    c.poly({{-25, 30}, {-25, -4}, {0, -25}, {25, -4}, {25, 30}}).solid(PARCHMENT);
    c.poly({{-8, 8, 7}, {8, 8, 7}, {8, 30}, {-8, 30}}).solid(OAK, STOUT);
    c.from(-29, 1).to(-16, -19).to(0, -28).to(16, -19).to(29, 1).tube(COPPER, 7, 2, ROUND);
    glowing(c, 0, -6, 5, FLAME);
}
KIT(131, field) {
    // The upright ear comes last and stands in front. All three turn about their root at (0, 28),
    // which the base covers in the end.
    for (double turn : {-.42, .42, 0.0})
        c.at(0, 28, turn, 1, [&] {
            c.from(0, 0).to(0, -30).tube(BRASS, 3, SEAM);
            c.oval(0, -53, 3.5, 6).ball(BRASS, SEAM);
            // The rows are 8 apart and the grains 10 high, so they overlap by 2.
            for (double y : {-45.0, -37.0, -29.0})
                for (double x : {-4.0, 4.0}) c.oval(x, y, 3.5, 5).ball(BRASS, SEAM);
        });
    base(c, 56, OAK);
}
