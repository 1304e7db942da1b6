// A small thief of cogs, who peeks in now and then. Under water he wears a helmet.
#include "interface.h"
#include "paintbox.h"

// Mixed from the body's own tones but without its glint, so arms, fingers and hair shine less than
// the head.
constexpr Material LIMB{GREMLIN.light, mix(GREMLIN.light, GREMLIN.body, .5), GREMLIN.body, GREMLIN.shade, GREMLIN.deep};
constexpr Color INNER_EAR = mix(CORAL.shade, GREMLIN.shade, .45);

static void body(Canvas& c) {
    const auto torso = [&]() -> Canvas& { return c.box(-40, 112, 80, 66, 24); };
    torso().solid(GREMLIN);
    torso().inside([&] {
        bothSides(c, [&] { c.poly({{14, 112}, {50, 108}, {50, 182}, {24, 182}, {28, 150, 10}}).solid(OAK); });
    });
}

static void head(Canvas& c) {
    const auto skull = [&]() -> Canvas& {
        c.from(0, 32).curve(32, 32, 47, 52, 47, 82).curve(47, 108, 24, 126, 0, 126);
        return c.curve(-24, 126, -47, 108, -47, 82).curve(-47, 52, -32, 32, 0, 32).close();
    };
    // The hairs are rooted at y 36, below the top of the skull at 32, and the skull painted next
    // hides those ends.
    for (auto [x, y] : {Two{-11, 18}, {3, 12}, {14, 20}})
        c.from(x * .3, 36).curve(x * .3, 28, x * .6, 22, x, y).tube(LIMB, 4, 2, ROUND);
    skull().cast(5).solid(GREMLIN, {.edge = 2.5, .contrast = 1.4});
    skull().inside([&] {
        haze(c, -14, 46, 30, 14, GREMLIN.glint, .55);
        haze(c, 0, 112, 34, 18, GREMLIN.light, .8);
        c.from(-50, 64).curve(-20, 56, 20, 56, 50, 64).tube(OAK, 11, SEAM);
        for (const Circle& wart : {Circle{34, 98, 3}, {39, 91, 2}, {-36, 50, 2.5}})
            c.disc(wart.x, wart.y, wart.radius).fill(GREMLIN.shade, 0, .6);
    });
    bothSides(c, [&] {
        bezel(c, COPPER, 20, 72, 20, 5.5);
        c.disc(20, 72, 14.5).inside([&] {
            c.disc(20, 72, 15).fade({20, 72, 0}, {20, 72, 15}, {{0, BLAZE}, {1, FLAME}});
            // Set 4 towards the nose and 4 down from the eye's middle; with the other side
            // mirrored, both pupils squint at the loot.
            c.disc(16, 76, 6).fill(INK);
            c.disc(14, 74, 1.8).fill(WHITE);
            // A slanting lid, lower at the nose than at the temple, gives the scowl. It reaches
            // past the eye on both sides and is cut by the lens.
            c.poly({{0, 74}, {40, 58}, {40, 50}, {0, 50}}).fill(GREMLIN.shade, SEAM);
        });
    });
    c.oval(0, 93, 9, 7).ball(GREMLIN, 2);
    const auto grin = [&]() -> Canvas& {
        return c.from(-30, 99).curve(-16, 108, 18, 108, 33, 95).curve(28, 124, -16, 126, -30, 99).close();
    };
    grin().fill(INK, 1.5);
    grin().inside([&] {
        c.oval(6, 121, 14, 7).fill(CORAL.body);
        // The teeth start above the lip and are trimmed by the mouth, so their upper edge follows
        // the crooked grin.
        for (double x : {-20., -6., 9., 21.}) c.poly({{x - 1, 94}, {x + 10, 94}, {x + 4, 113, 1}}).fill(ENAMEL.light);
    });
}

static void loot(Canvas& c) {
    cog(c, BRASS, 0, 150, 21, 10, 4);
    bothSides(c, [&] {
        // The arm comes before its fingers, and both after the cog, so that the hands close over
        // its rim.
        c.from(42, 132).curve(54, 152, 42, 164, 27, 156).tube(LIMB, 12, LINE, ROUND);
        for (double y : {147., 154., 161.}) c.from(27, y).to(19, y - 1).tube(LIMB, 5, 1.5, ROUND);
    });
}

static void ear(Canvas& c, double turn, double length) {
    // The ear starts at x 34, behind the head, whose edge lies at 47.
    leaf(c, 34, 80, turn, length, length * .45).solid(GREMLIN);
    leaf(c, 38, 80 + turn * 6, turn, length * .74, length * .22).fill(INNER_EAR, 1);
}

static void helmet(Canvas& c) {
    c.disc(0, 74, 62).pane(.2, .18);
    c.disc(0, 74, 62).tube(BRASS, 6, 2);
    collar(c, COPPER, 0, 13, 22, 10);
    c.box(-46, 122, 92, 18, 8).barrel(BRASS);
    rivets(c, BRASS, -36, 131, 36, 131, 5, 2.6);
}

SERIES("w000_gremlin4new", 2, 170, 180) {
    const bool isDiving = frame == 1;
    c.at(85, 0, [&] {
        // Under the helmet the ears shrink from 58 to 26 and turn the other way, since from x 34
        // the long ones would stick out of a glass of radius 62.
        bothSides(c, [&] { isDiving ? ear(c, .3, 26) : ear(c, -.62, 58); });
        body(c);
        head(c);
        if (isDiving) helmet(c);
        // Comes last so that cog and hands lie over the helmet's lower rim, which reaches down to
        // y 140.
        loot(c);
    });
}
