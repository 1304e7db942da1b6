// What the player sees before anything else is loaded.
#include "paintbox.h"

// The box reaches 9 past either side of the picture, so its ends are cut off and only the straight
// barrel shows.
PICTURE("w000_preloaderGauge4new0000", 40, 26) { c.box(-9, 2.5, 58, 21).barrel(VERDIGRIS); }

// The makers' medal.
PICTURE("w000_preloaderBadge4new0000", 150, 150) {
    cogPath(c, 75, 75, 62, 24).cast(4).solid(BRASS);
    c.disc(75, 75, 50).solid(NIGHT, {.line = SEAM});
    c.disc(75, 75, 44).stroke(SEAM, BRASS.light, .8);
    // The tools are turned 45 degrees to either side and so cross; the spanner comes second and
    // lies over the hammer.
    for (double side : {-1.0, 1.0})
        c.at(75, 78, side * pi / 4, 1, [&] {
            if (side < 0) {  // a hammer
                c.box(-4, -18, 8, 52, 3).solid(OAK, {.line = 2});
                c.box(-15, -30, 30, 16, 3).solid(STEEL, {.line = 2});
            } else {  // a spanner
                c.poly({{-4, 34, 3},
                        {-4, -12},
                        {-12, -20, 2},
                        {-12, -34, 2},
                        {-5, -25},
                        {5, -25},
                        {12, -34, 2},
                        {12, -20, 2},
                        {4, -12},
                        {4, 34, 3}})
                    .solid(BRASS, {.line = 2});
            }
        });
}

// The studio's logo: a weathercock that is a crow.
PICTURE("wadd_makerLogo4new0000", 320, 230) {
    constexpr Color chalk = PARCHMENT.body;
    c.at(160, 110, [&] {
        c.from(78, -60)
            .curve(66, -72, 58, -82, 42, -82)
            .curve(28, -82, 22, -70, 12, -62)
            .curve(-12, -52, -40, -34, -60, -14)
            .to(-104, 8)
            .to(-98, 15)
            .to(-84, 13)
            .to(-86, 19)
            .to(-52, 4)
            .curve(-36, 8, -8, 8, 14, -2)
            .curve(38, -12, 48, -30, 51, -52)
            .close()
            .disc(47, -68, 3.2);
        // Fills the path gathered by the statement before. The wing's line must come after it, or
        // the body would cover it.
        c.fill(chalk);
        c.from(6, -46).curve(-6, -18, -34, -10, -66, 4).stroke(3, NIGHT.body);
        c.from(-6, 2).to(-2, 18).from(10, -2).to(8, 18).stroke(4, chalk);
        c.box(-92, 18, 180, 5).fill(chalk);
        // Tail and point share one path and one fill. The rod spans y 18 to 23, so the point's tip
        // at 20.5 lies on its middle line.
        c.poly({{-90, 12}, {-112, 5}, {-104, 20.5}, {-112, 36}, {-90, 29}}).poly({{112, 20.5}, {84, 8}, {84, 33}});
        c.fill(chalk);
        c.box(0, 22, 5, 26).fill(chalk);
        c.disc(2.5, 52, 7).fill(chalk);
    });
    static const Font slab(SLAB);
    double x = 28;
    // Letters are written one at a time to set them wider: the first starts at 28, and each later
    // one 9 beyond the advance of the one before.
    for (char letter : std::string("CORVANE")) {
        const std::string one(1, letter);
        slab.write(c, one, x, 212, 42).fill(chalk);
        x += slab.advance(one, 42) + 9;
    }
}
