// The one big thing that stands in the hall of each game.
#include "../../shared/mill/mill.h"
#include "../../shared/sea/sea.h"

// Its wheels turn behind it.
PICTURE("w000_startMachine4new0000", 420, 350) {
    // The origin lies at the middle of the foot, 2 above the lower edge, so heights are negative
    // from here on.
    c.at(210, 348, [&] {
        // The hoard goes first, so that the copper funnel and its brass lip cover its lower part
        // and it seems to lie inside.
        hoard(c, 92, -306, 50);
        c.poly({{26, -310, 3}, {158, -310, 3}, {126, -276}, {58, -276}}).solid(COPPER);
        c.box(20, -316, 144, 11, 4).barrel(BRASS);

        c.box(-180, -262, 360, 226, 12).solid(VERDIGRIS);
        c.box(-168, -250, 336, 202, 8).stroke(2, BRASS.light, .8);
        c.box(-194, -282, 388, 24, 5).barrel(BRASS);
        c.box(-194, -40, 388, 44, 4).solid(IRON);
        rivets(c, IRON, -178, -18, 178, -18, 9, 3.4);

        bezel(c, BRASS, -104, -182, 56, 12);
        c.disc(-104, -182, 43).fill(NIGHT.deep);
        // The same disc is the clip, since both cogs reach beyond the glass. The gloss follows
        // outside it, over the cogs.
        c.disc(-104, -182, 43).inside([&] {
            c.glow(-104, -182, 60, FLAME, .8);
            cog(c, COPPER, -124, -166, 28, 12, 5);
            cog(c, BRASS, -84, -200, 25, 11, 5, .2);
        });
        gloss(c, -104, -182, 43);
        gauge(c, 4, -204, 36, .7);
        for (double x : {62., 94.}) lamp(c, x, -222, 10, x < 70);
        c.box(58, -202, 40, 28, 5).solid(ENAMEL, FINE);
        number(c, "5", 78, -188, 17, INK);
        coinDoor(c, BRASS, 136, -196, 28);

        c.box(-40, -140, 200, 76, 12).fill(NIGHT.deep, LINE);
        c.box(-40, -140, 200, 76, 12).inside([&] {
            c.glow(60, -140, 90, FLAME, .7);
            hoard(c, 60, -78, 88);
        });
        // The ledge comes after the tray and hides its lower edge, where the hoard is cut off by
        // the clip.
        c.box(-48, -74, 216, 14, 5).barrel(BRASS);
    });
}

// Stands on y = 0 about x = 0. The upper corners take half the width as their radius and so meet
// in a half circle, which needs a height of at least that half. For 66 by 120 the curve starts at
// -87.
static Way archway(double width, double height) {
    const double half = width / 2;
    return {{-half, 0}, {-half, -height, half}, {half, -height, half}, {half, 0}};
}

static void litWindow(Canvas& c, double x) {
    c.at(x, -60, [&] {
        const Way arch = archway(66, 120);
        c.poly(arch).stroke(16, BRICK.deep);
        c.poly(arch).stroke(11, BRICK.light);
        litPane(c.poly(arch), 0, -50, 80);
        // The bars end at -118 because the arch does so there: 87 plus the root of 33 * 33 - 11 *
        // 11 is about 118. All four bars share the one stroke below.
        for (double bar : {-11., 11.}) c.from(bar, 0).to(bar, -118);
        for (double bar : {-32., -64.}) c.from(-33, bar).to(33, bar);
        c.stroke(3, IRON.deep);
        board(c, -44, -2, 88, 10, BRICK);
    });
}

static void gate(Canvas& c) {
    const Way arch = archway(170, 196);
    c.poly(arch).stroke(22, BRICK.deep);
    c.poly(arch).stroke(16, BRICK.light);
    c.poly(arch).inside([&] {
        c.box(-90, -200, 180, 200).fade(0, -200, 0, 0, {{0, EMBER}, {.5, FLAME}, {1, CANDLE}});
        bothSides(c, [&] { c.poly({{34, -90}, {52, -90}, {64, 4}, {46, 4}}).solid(COBALT, SMALL); });
        // The rod ends at -50, behind the brass piece that starts at -58. The housing, painted
        // later, covers the upper ends of the rod and of the cobalt beams.
        rod(c, STEEL, 0, -90, 0, -50, 12);
        c.poly({{-12, -58, 4}, {12, -58, 4}, {24, -30, 2}, {-24, -30, 2}}).solid(BRASS, SMALL);
        housing(c, -66, -142, 132, 56, 16);
        gauge(c, 0, -114, 15, .7);
        coin(c, BRASS, 0, -14, 15);
    });
}

static void boiler(Canvas& c) {  // with its own short chimney
    // Painted from back to front: the barrel, from -122 to -40, hides the foot of this chimney at
    // -110 and the top of the brick base at -46.
    c.poly({{-44, -110}, {-40, -168}, {-54, -196, 2}, {-6, -196, 2}, {-20, -168}, {-16, -110}}).column(IRON);
    collar(c, BRASS, -30, -168, 34, 9);
    c.box(-66, -46, 132, 50).fill(INK, LINE);
    bricks(c, -66, -46, 132, 50);
    c.box(-90, -122, 180, 82, 30).barrel(COBALT);
    for (double x : {-52., 52.}) flange(c, BRASS, x, -81, 11, 90);
    gauge(c, 0, -81, 19, .6);
}

static void smoke(Canvas& c) {  // drifts to the left
    constexpr Material lit{rgb(0xFFF0C8), rgb(0xFFD0A0), rgb(0xF0A48C), rgb(0xC07078), rgb(0x7C3C58)};
    // The puffs grow from .62 at the origin to 1.25 at the far left. The largest is painted first,
    // so the nearer ones lie over it.
    for (auto [x, y, size] : {Three{-158, -44, 1.25}, {-70, -32, .95}, {0, -16, .62}})
        c.at(x, y, 0, size, [&] {
            vapour(c,
                   {{-34, 8, 7}, {34, 9, 7}, {-2, -14, 15}, {20, -6, 13}, {-12, 12, 13}, {-20, -6, 10}, {12, 10, 15}},
                   lit);
        });
}

PICTURE("w000_startMill4new0000", 672, 532) {
    // At a scale of .7 the 672 of the picture hold 960 units, from -480 to 480. The boiler at -388
    // reaches 90 to the left and just fits.
    c.at(336, 530, 0, .7, [&] {
        haze(c, -40, -390, 430, 360, rgb(0xFFB060), .85);
        c.disc(-40, -400, 216).fade(0, -616, 0, -184, {{0, rgb(0xFFF8D8)}, {.5, rgb(0xFFDC90)}, {1, rgb(0xF89858)}});
        for (auto [x, y, width] : {Three{-300, -470, 260}, {-210, -450, 330}, {60, -350, 300}})
            c.box(x, y, width, 13, 6.5).fill(rgb(0xA83C54), 0, .75);

        c.at(190, -236, 0, .8, [&] { chimney(c); });
        c.at(190, -650, [&] { smoke(c); });
        c.at(-388, 0, [&] { boiler(c); });
        // Four teeth 154 apart make up the wall's width of 616. They stand at -262, where the iron
        // beam from -268 to -244 later hides their feet.
        for (int i = 0; i < 4; i++) c.at(-292 + 154 * i, -262, 0, 1.1, [&] { roofTooth(c); });
        c.box(-294, -256, 616, 260).fill(INK, LINE);
        bricks(c, -294, -256, 616, 260);
        // A wash of light from the left and shade from the right. It is laid before the beam, the
        // windows and the gate, which therefore keep their own colours.
        c.box(-294, -256, 616, 260).fade(-294, 0, 322, 0, {{0, FLAME, .45}, {.3, EMBER, 0}, {1, BRICK.deep, .5}});
        c.box(-306, -268, 640, 24, 2).solid(IRON);
        rivets(c, IRON, -290, -256, 318, -256, 13, 3.4);
        // These places leave room for the gate: its outer stroke spans -82 to 110, while the
        // nearest sills end at -92 and begin at 122.
        for (double x : {-226., -136., 166., 254.}) litWindow(c, x);
        c.at(14, 0, [&] { gate(c); });
    });
}

static void kelp(Canvas& c, double x, double size) {
    constexpr Material blade{rgb(0xC0F4D0), rgb(0x6CD0A0), rgb(0x2C9C84), rgb(0x1C6870), rgb(0x143C50)};
    c.at(x, 4, 0, size, [&] {
        // x is also the phase, so stalks at different places bend differently. The stalk and its
        // leaves both ask this function, which keeps the leaves attached.
        const auto sway = [&](double y) { return 12 * std::sin(y * .028 + x); };
        Way stalk;
        for (double y = 0; y <= 200; y += 20) stalk.push_back({sway(y), -y});
        c.from(stalk[0].x, 0);
        through(c, stalk).tube(blade, 5, 2, ROUND);
        // The remainder is 20 or 0 in turn, so the leaves change sides. Their length shrinks from
        // 48.4 at the lowest to 34 at the top.
        for (double y = 20; y <= 200; y += 20)
            leaf(c, sway(y), -y, -pi / 2 + (std::fmod(y, 40) > 1 ? .8 : -.8), 50 - y * .08, 15).solid(blade, STOUT);
    });
}

PICTURE("w000_startReef4new0000", 672, 532) {
    c.at(336, 520, 0, .7, [&] {
        haze(c, 0, -400, 470, 340, VENT, .45);
        for (auto [x, size] : {Two{-330, 1.15}, {-390, .8}, {318, .9}, {376, 1.3}}) kelp(c, x, size);
        c.at(0, -6, 0, 1.75, [&] {
            volcano(c);
            volcanoLight(c, FOAM);
        });
        c.glow(0, -270, 150, VENT, .7);
        for (const Circle& b : {Circle{-16, -300, 17},
                                {20, -322, 12},
                                {6, -348, 9},
                                {-210, -330, 14},
                                {-236, -386, 9},
                                {262, -330, 11},
                                {286, -420, 16},
                                {-60, -690, 12},
                                {-30, -722, 8}})
            bubble(c, b.x, b.y, b.radius);

        c.glow(0, -470, 330, FLAME, .35);
        c.at(0, -352, 0, 1.5, [&] {
            // The copper pipes are 76 long and come before the base, which hides their lower ends;
            // each also covers the foot of its own rod.
            for (auto [x, top] : {Two{62, -212}, {94, -200}, {126, -186}}) {
                rod(c, STEEL, x, top - 18, x, top + 8, 5);
                knob(c, BRASS, x, top - 18, 6, 2);
                c.box(x - 11, top, 22, 76, 9).column(COPPER);
                collar(c, BRASS, x, top + 16, 24, 6);
            }
            c.at(-16, -142, [&] { dome(c); });
            captainsBase(c);
        });
        c.at(268, 0, [&] {
            scallop(c, PEARL, 74, -70);
            hoard(c, 0, -26, 54);
            // The lower shell is laid over the hoard, so the coins seem to lie in it, and the
            // brass rim then covers the edge between them.
            c.from(-74, -28).to(74, -28).curve(70, 0, 40, 6, 0, 6).curve(-40, 6, -70, 0, -74, -28).close().solid(PEARL);
            c.box(-78, -32, 156, 9, 4).barrel(BRASS);
        });
    });
}
