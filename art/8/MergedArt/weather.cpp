// Thunder clouds and their rods, and the fog over the unknown.
#include "islands.h"

// The outline sets it off from the weather behind it.
static void thunderCloud(Canvas& c) {
    constexpr Material storm{rgb(0xE0DCF4), rgb(0xA4A0D0), rgb(0x706CA8), rgb(0x4C447C), rgb(0x342850)};
    const std::vector<Circle> puffs{{-14, -50, 52}, {48, -34, 42}, {-72, -18, 42}, {96, 2, 36},
                                    {-114, 16, 30}, {126, 26, 22}, {10, 0, 40}};
    united(c, [&] {
        // Puts the outline on the path and returns the canvas, so that fill, inside or fade can
        // follow. The return type is spelled out because a deduced one would be a copy of the
        // canvas.
        const auto shape = [&]() -> Canvas& {
            for (const Circle& p : puffs) c.disc(p.x, p.y, p.radius);
            return c.box(-134, 0, 266, 62, 30);
        };
        shape().fill(storm.glint, LINE);
        shape().inside([&] {
            // The same outline, moved by (4, 6) inside the clip, leaves a light rim at the upper
            // left.
            c.at(4, 6, [&] { shape().fade(0, -100, 0, 60, {{0, storm.light}, {.5, storm.body}, {1, storm.shade}}); });
            for (const Circle& p : {Circle{-84, 52, 40}, {78, 56, 40}, {-30, 36, 46}, {28, 46, 40}})
                c.disc(p.x, p.y, p.radius);
            // Fills the four discs that the loop left on the path.
            c.fade(0, -10, 0, 62, {{0, storm.shade}, {1, storm.deep}});
            haze(c, 24, 66, 70, 34, FLAME, .7);
        });
    });
    // A curl winds inwards from its full radius to about a fifth of it, through 8 radians, some
    // one and a quarter turns. The stroke inside this loop ends the path, so no line joins two
    // curls.
    for (const Circle& curl : {Circle{-12, -44, 26}, {-74, -12, 19}, {56, -22, 19}}) {
        for (double t = 0; t < 1; t += .03)
            c.to(curl.x + curl.radius * (1 - .8 * t) * std::cos(2.6 + 8 * t),
                 curl.y + curl.radius * (1 - .8 * t) * std::sin(2.6 + 8 * t));
        c.stroke(3, storm.glint, .55, ROUND);
    }
}

PICTURE("w008_cloud4new0000", 310, 220) {
    c.at(155, 110, [&] { thunderCloud(c); });
}

PICTURE("w008_cloudBolt4new0000", 160, 160) {
    c.glow(80, 80, 80, CANDLE, .7);
    c.poly({{64, 20}, {104, 20}, {88, 62}, {112, 60}, {60, 138}, {72, 86}, {46, 88}})
        .solid({WHITE, CANDLE, FLAME, EMBER, BRASS.shade});
}

// Its middle sits on the trestle, and the lightning strikes 30 above that.
PICTURE("w008_thunderReceiver4new0000", 64, 124) {
    c.at(32, 62, [&] {
        c.glow(0, -30, 31, ICE.light, .9);
        c.poly({{-4, -34}, {0, -57}, {4, -34}}).solid(STEEL, FINE);
        rod(c, COPPER, 0, -30, 0, 30, 6);
        // Each plate is 6 wider than the last and starts 3 further left, so the three stay
        // centred; at 7 high and 11 apart they leave gaps of 4.
        for (int i = 0; i < 3; i++) c.box(-11 - 3 * i, -12 + 11 * i, 22 + 6 * i, 7, 3.5).column(ENAMEL, 2);
        knob(c, COPPER, 0, -30, 12);
    });
}

PICTURE("w008_hidingCloudPart4new0000", 220, 170) {
    vapour(c,
           {{30, 108, 16},
            {192, 108, 18},
            {106, 50, 40},
            {156, 70, 30},
            {106, 96, 46},
            {84, 126, 32},
            {176, 118, 26},
            {58, 84, 32},
            {134, 112, 42}},
           {WHITE, rgb(0xFCF8FC), rgb(0xE4E0F4), rgb(0xB4B4E4), rgb(0x8484C8)}, 1);
}

// A compass rose over the plate on which the game writes the points.
PICTURE("w008_sentryCentralMark4new0000", 210, 190) {
    c.at(105, 95, [&] {
        c.box(-98, 40, 196, 40, 10).solid(BRASS);
        c.box(-93, 45, 186, 30, 6).fill(GLASS.deep, SEAM);
        c.at(0, -26, [&] {
            bezel(c, BRASS, 0, 0, 58, 9);
            c.disc(0, 0, 48).solid(PARCHMENT, FINE);
            c.disc(0, 0, 34).stroke(SEAM, PARCHMENT.deep, .7);
            // The short points come first, turned by an eighth of a circle, so that the long ones
            // cover their feet.
            for (const bool isMain : {false, true}) {
                // 46 keeps the long points on the parchment of 48, and 32 keeps the short ones
                // inside the thin circle of 34.
                const double length = isMain ? 46 : 32;
                around(c, 4, isMain ? 0 : pi / 4, [&](int i) {
                    const Material& m = !isMain ? BRASS : i == 0 ? COPPER : VERDIGRIS;
                    c.poly({{0, 0}, {-8, -8}, {0, -length}, {8, -8}}).fill(m.light, 1.2);
                    // Darkens one half of the point, which makes it look folded along its length.
                    c.poly({{0, 0}, {0, -length}, {8, -8}}).fill(m.shade);
                });
            }
            knob(c, BRASS, 0, 0, 5, SEAM);
            gloss(c, 0, 0, 48);
        });
    });
}
