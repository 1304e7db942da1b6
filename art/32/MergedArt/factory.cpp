// What there is of the conveyor factory: the hand of its manipulator, and its gremlin.
#include "paintbox.h"

// The bar overshoots both ends of the picture, so its end lines stay out of sight.
PICTURE("w032_handSegment4new0000", 22, 40) { c.box(4, -9, 14, 58).column(STEEL); }
PICTURE("w032_jointBlueCircle4new0000", 36, 36) { axleCap(c, COBALT, 18, 18, 15); }

PICTURE("w032_clawMiddle4new0000", 26, 80) {
    plate(c, COBALT, 3, 3, 20, 74, 9);
    rivets(c, BRASS, 13, 11, 13, 69, 3, 4);
}

PICTURE("w032_clawMovePart4new0000", 70, 40) { c.from(6, 20).curve(24, 4, 54, 6, 62, 32).tube(BRASS, 8, 2, ROUND); }

// A tin gremlin, with a key in his head.
PICTURE("w032_gremlin4new0000", 170, 180) {
    // Traced twice, once to paint the head and once to clip what lies on it, so both uses keep the
    // same outline.
    const auto skull = [&]() -> Canvas& {
        c.from(-47, 106).to(-49, 64).curve(-49, 24, 49, 24, 49, 64).to(47, 106);
        return c.curve(44, 132, -44, 132, -47, 106).close();
    };
    const auto grin = [&]() -> Canvas& {
        return c.from(-33, 98).curve(-16, 105, 18, 105, 35, 94).curve(32, 126, -24, 128, -33, 98).close();
    };
    c.at(85, 0, [&] {
        bothSides(c, [&] {
            leaf(c, 36, 82, -.62, 58, 24).solid(COPPER);
            leaf(c, 44, 77, -.62, 38, 10).fill(COPPER.deep);
            c.from(1, 16).curve(6, 2, 26, 2, 24, 12).curve(22, 22, 8, 22, 1, 16).tube(BRASS, 5, 2);
        });
        // The rod's lower end is at 40, below the crown at about 34, so the skull painted later
        // covers it.
        rod(c, STEEL, 0, 40, 0, 18, 5);
        c.box(-38, 116, 76, 61, 20).column(IRON);

        skull().cast(5).solid(COBALT, {.edge = 2.5, .contrast = 1.4});
        skull().inside([&] {
            haze(c, -14, 40, 30, 10, COBALT.glint, .7);
            // The jaw plate is wider than the head and is cut to shape by the clip.
            c.from(-52, 88).curve(-20, 96, 20, 96, 52, 88).to(52, 140).to(-52, 140).close().solid(IRON, FINE);
        });
        bothSides(c, [&] {
            rivet(c, BRASS, 41, 97, 2.6);
            rivet(c, BRASS, 10, 40, 2.6);
            bezel(c, BRASS, 20, 72, 20, 5.5);
            // The clip's 14.5 is the bezel's 20 less its 5.5, and the pane is slightly larger, so
            // no gap shows between them.
            c.disc(20, 72, 14.5).inside([&] {
                litPane(c.disc(20, 72, 15), 20, 72, 15);
                c.disc(16, 76, 5.5).fill(INK);
                c.disc(14.2, 74, 1.8).fill(WHITE);
                // The eyelid's lower edge slants from 75 at the nose to 59 outside, which makes
                // him scowl.
                c.poly({{0, 75}, {40, 59}, {40, 50}, {0, 50}}).solid(COBALT, FINE);
            });
        });
        knob(c, COPPER, 0, 90, 7, 2);
        grin().fill(NIGHT.deep, 2);
        grin().inside([&] {
            // The glow goes in before the teeth, so they stand dark against it.
            c.glow(2, 122, 26, EMBER, .9);
            // Seven teeth start above the lip, where the clip cuts them. Their tips hang lowest
            // near the middle: 111 at x = 0, but 106.4 at x = -33.
            for (double x = -33; x < 36; x += 11)
                c.poly({{x, 90}, {x + 11, 90}, {x + 5.5, 112 - std::abs(x + 5) * .2}}).solid(STEEL, SUNK);
        });

        cog(c, BRASS, 0, 152, 21, 10, 4);
        bothSides(c, [&] {
            pipe(c, STEEL, {{40, 132}, {56, 150, 10}, {36, 160}}, 9);
            knob(c, BRASS, 41, 132, 8, 2);
            c.from(38, 159).curve(30, 150, 22, 148, 18, 152).tube(BRASS, 6, 2, ROUND);
            c.from(38, 160).curve(32, 168, 24, 169, 20, 165).tube(BRASS, 6, 2, ROUND);
        });
    });
}
