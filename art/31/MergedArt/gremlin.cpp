/*
 * Paints one fixed picture from back to front about a middle line at x = 85: ears, body, head and
 * face first, then the cap, and the wheel and arms last. Later shapes cover the joins of earlier
 * ones, so the order matters. The cap's outline comes from a lambda, as it is traced once to be
 * painted and again to clip its scales.
 */
#include "../../shared/woodwork/woodwork.h"

// The gremlin's forefather: red as a squirrel, so that he shows in the green, with an acorn's cup for a cap.
PICTURE("w031_Gremlin4new0000", 170, 180) {
    c.at(85, 0, [&] {
        bothSides(c, [&] {
            leaf(c, 38, 84, -.85, 64, 26).solid(TILE);
            leaf(c, 44, 78, -.85, 42, 11).fill(TILE.shade);
        });
        c.box(-43, 112, 86, 64, 26).solid(TILE);
        c.oval(0, 84, 54, 46).solid(TILE);
        c.oval(0, 108, 34, 19).fill(LIMEWOOD.light);
        bothSides(c, [&] {
            c.disc(21, 80, 14).fill(ENAMEL.light, 2);
            c.disc(17, 82, 6).fill(INK);
        });
        c.oval(0, 97, 6, 4).fill(INK);
        c.from(-28, 104).curve(-14, 124, 14, 124, 28, 104).curve(14, 111, -14, 111, -28, 104).close().fill(INK);
        for (double x : {-8., 1.}) c.box(x, 109, 7, 9, 1.5).fill(ENAMEL.light);

        const auto cap = [&]() -> Canvas& {
            return c.from(-48, 58).curve(-50, 12, 50, 12, 48, 58).curve(20, 50, -20, 50, -48, 58).close();
        };
        c.from(0, 28).curve(0, 16, 3, 12, 9, 8).tube(OAK, 7, 2, ROUND);
        cap().cast(4).solid(OAK);
        cap().inside([&] {
            // Rows alternate by half a step: y = 26 starts at -40.5 and y = 34 at -46.5, while
            // scales are 12 apart.
            for (double y = 26; y < 56; y += 8)
                for (double x = -48 + std::fmod(y, 16) * .75; x < 50; x += 12)
                    c.arc(x, y, 6, 0, pi).stroke(1.3, OAK.glint, .6);
        });
        c.at(0, 150, [&] {
            woodwork::pegs(c, 15, 8);
            woodwork::plainWheel(c, LIMEWOOD, 15);
        });
        bothSides(c, [&] { c.from(44, 134).curve(50, 156, 36, 160, 24, 152).tube(TILE, 13, LINE, ROUND); });
    });
}
