// What lies behind the portal: a whirl of stars, and the rings of the great gate, which come in pieces.
#include "paintbox.h"

constexpr Color DEEP = rgb(0x0C0E22), VIOLET = rgb(0x6A3C8C), ROSE = rgb(0xC0607C), TEAL = rgb(0x2C9C9C);

// Shown several times as large. Writing stands on its middle, so the light is in its arms.
PICTURE("w000_skyWhirl4new0000", 520, 520) {
    c.box(0, 0, 520, 520).fill(DEEP);
    c.at(260, 260, [&] {
        Chance chance{11};
        haze(c, 0, 0, 250, 250, rgb(0x2A1C4C), .8);
        constexpr Color ARMS[] = {TEAL, VIOLET, COBALT.body, ROSE};
        for (int puff = 0; puff < 1700; ++puff) {
            const int arm = puff % 4;
            const double radius = chance(22, 262), size = chance(5, 14 + radius * .11);
            const double angle = arm * pi / 2 + 2.1 * std::log(radius) + chance(-.34, .34) + chance(-.22, .22);
            const double strength = std::min(.13, radius * .0009);
            c.at(radius * std::cos(angle), radius * std::sin(angle), angle + 1.13, 1,
                 [&] { haze(c, 0, 0, size * 1.5, size * .5, ARMS[arm], strength); });
        }
        haze(c, 0, 0, 46, 46, TEAL, .4);
    });
}

SERIES("w000_skyStar4new", 3, 40, 40) {
    constexpr Color TONES[] = {CANDLE, VERDIGRIS.glint, PEARL.light};
    haze(c, 20, 20, 17, 17, TONES[frame], .3);
    if (frame < 2) sparkle(c, 20, 20, 17 - 5 * frame, TONES[frame]);
    c.disc(20, 20, 2.6).fill(WHITE);
}

// A twelfth of a ring, as it stands at the top; the ring's middle line passes through the middle of the picture. It is cut
// along the radius a little beyond both ends.
static void twelfth(Canvas& c, Two middle, double radius, const Paint& paint) {
    c.at(middle[0], middle[1] + radius, [&] {
        const double far = radius + middle[1], half = far * std::tan(pi / 12);
        c.poly({{-1, 0}, {-half - 1, -far}, {half + 1, -far}, {1, 0}}).inside(paint);
    });
}

static void band(Canvas& c, const Material& m, double inner, double outer) {
    c.disc(0, 0, outer).disc(0, 0, inner).fill(m.body, LINE);
    c.disc(0, 0, outer).disc(0, 0, inner);
    c.fade({0, 0, inner}, {0, 0, outer}, {{0, m.shade}, {.25, m.light}, {.4, m.glint}, {.6, m.body}, {1, m.deep}});
}

PICTURE("w000_skyGate4new0000", 460, 190) {
    twelfth(c, {230, 95}, 760, [&] {
        cogPath(c, 0, 0, 822, 120).disc(0, 0, 800).fill(BRASS.shade, LINE);
        c.disc(0, 0, 800).disc(0, 0, 720).fill(GLASS.shade);
        c.disc(0, 0, 800).disc(0, 0, 720).fade({0, 0, 720}, {0, 0, 800},
                                               {{0, GLASS.deep}, {.5, GLASS.body}, {1, GLASS.deep}});
        for (int mark = -16; mark <= 16; ++mark)
            c.at(0, 0, mark * pi / 180, 1, [&] {
                c.from(0, -790).to(0, mark % 5 ? -782 : -774).stroke(2.2, BRASS.light, .9);
                if (mark % 3 == 0) c.disc(0, -737, 2.4).fill(BRASS.light);
            });
        band(c, BRASS, 790, 812);
        band(c, BRASS, 712, 730);
        for (const double side : {-1, 1}) {
            c.at(0, 0, side * pi / 12, 1, [&] {
                c.box(-13, -818, 26, 112, 5).column(COPPER);
                for (const double y : {-802, -762, -722}) rivet(c, BRASS, 0, y, 5);
            });
            c.at(0, 0, side * pi / 23, 1, [&] { sparkle(c, 0, -757, 13, BRASS.light); });
        }
        hoop(c, BRASS, 0, -760, 24, 38);
        c.disc(0, -760, 23)
            .fade({0, -760, 0}, {0, -760, 23}, {{0, VERDIGRIS.glint}, {.5, VERDIGRIS.light}, {1, VERDIGRIS.shade}});
    });
}

PICTURE("w000_skyOrbit4new0000", 380, 70) {
    twelfth(c, {190, 35}, 670, [&] {
        band(c, COPPER, 666, 674);
        hoop(c, BRASS, 0, -670, 3, 9);
    });
}

// Little worlds that ride on the inner ring; they stay upright.
SERIES("w000_skyGlobe4new", 4, 110, 76) {
    constexpr Material KINDS[] = {BRASS, COBALT, CORAL, VERDIGRIS};
    const double radius = frame % 2 ? 21 : 27;
    const auto ring = [&](double from) {
        if (frame % 2) return;
        c.at(55, 38, -.3, 1, [&] {
            stretched(c, 0, 0, 1, .3, 0, [&] { c.arc(0, 0, 46, from, from + pi); });
            c.tube(STEEL, 4, SEAM);
        });
    };
    ring(pi);
    c.disc(55, 38, radius).ball(KINDS[frame]);
    ring(0);
}

// Holds a row of worlds: a bead for each of the six places, and a knob where a wide screen shows its ends.
PICTURE("w000_skyRail4new0000", 1040, 48) {
    c.box(20, 20, 1000, 8).solid(COPPER);
    for (int place = 0; place < 6; ++place) hoop(c, BRASS, 120 + 160 * place, 24, 4, 10);
    for (const double end : {18, 1022}) c.disc(end, 24, 14).ball(VERDIGRIS);
}
