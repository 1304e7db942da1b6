// The backdrop.
#include "../../shared/town/town.h"

// What is left of the night, over the day's sky, from the zenith down to the horizon
PICTURE("w007_night4new0000", 4, 250) {
    c.box(0, 0, 4, 250).fill(rgb(0x00D0FF));
    wash(c, 4, 250,
         {{0, rgb(0x191448)},
          {.25, rgb(0x262678), .98},
          {.48, rgb(0x2C48AC), .92},
          {.64, rgb(0x3480DC), .7},
          {.76, rgb(0x8CC8F0), .45},
          {.88, rgb(0xFFD8C8), .85},
          {1, DAWN}});
}

PICTURE("w007_nightStars4new0000", 480, 480) {
    Chance chance{5};
    for (int i = 0; i < 130; i++) {
        const double x = chance(9, 471), y = chance(9, 471), strength = std::min(1., (540 - y) / 260);
        if (i % 16)
            c.disc(x, y, chance(.6, 1.4)).fill(CANDLE, 0, strength * chance(.3, .9));
        else
            sparkle(c, x, y, chance(5, 8), CANDLE, strength);
    }
}

// Ten degrees of a ring whose middle is 960 below the upper edge.
PICTURE("w007_nightDial4new0000", 172, 80) {
    c.at(86, 960, [&] {
        for (double r : {890., 900., 944., 954.})
            c.arc(0, 0, r, -pi / 2 - pi / 36, -pi / 2 + pi / 36).stroke(2, BRASS.light, .2);
        for (int i = -2; i <= 2; i++)
            c.at(0, 0, i * pi / 90, 1, [&] { c.from(0, -900).to(0, i ? -914 : -944).stroke(2, BRASS.light, .22); });
    });
}

// The game's tint takes the red out, so the mountain is painted in violet and pink.
PICTURE("w007_mountainBackWhite4new0000", 388, 324) {
    c.at(194, 324, 0, 4, [&] { mountain(c); });
}

PICTURE("w007_mist4new0000", 4, 88) {
    wash(c, 4, 88, {{0, rgb(0xFFD0D8), 0}, {.55, rgb(0xFFD0D8), .24}, {1, DAWN, .42}});
}

// Rolling ground, the farthest first, laid end to end. Shown 1.5 times as large, it begins 135 below its upper edge.
SERIES("w007_meadow4new", 5, 640, 300) {
    constexpr double WIDE = 960, WAVE = WIDE / (2 * pi);
    constexpr double DEEP[] = {120, 200, 290, 320, 320};  // down to where the next swell hides it
    constexpr Swell SWELLS[] = {
        {0, 6, WAVE / 2, 1}, {0, 13, WAVE / 2, 4}, {0, 22, WAVE, .4}, {0, 28, WAVE, 3.4}, {0, 30, WAVE, .9}};
    constexpr unsigned CRESTS[] = {0x7CB898, 0x74B874, 0x4C9C5C, 0x2C7C54, 0x1E5C50};
    constexpr unsigned HOLLOWS[] = {0x447C88, 0x2C7070, 0x1A5C58, 0x12404C, 0x103044};
    const double k = frame, size = 26 + 19 * k, depth = 70 + 55 * k;
    const Swell& swell = SWELLS[frame];
    const Color crest = rgb(CRESTS[frame]), hollow = rgb(HOLLOWS[frame]);
    const auto ground = [&](double x) { return swell.y + swell.height * std::sin(x / swell.length + swell.phase); };

    c.at(0, 90, 0, 1 / 1.5, [&] {
        for (double start : {-WIDE, 0., WIDE}) {  // what crosses an edge comes in at the other
            Chance chance{21u + unsigned(frame)};
            for (double x = 0; x < WIDE; x += size * chance(.18, .42))
                if (const double height = size * chance(.6, 1.1);
                    std::sin(x / WAVE * (frame < 2 ? 3 : 1) + k * 2.4) > .3 * k - .3)
                    fir(c, start + x, ground(x) + 4, height, mix(hollow, rgb(0x183860), .3));
        }
        c.from(-8, DEEP[frame]);
        for (double x = -8; x <= WIDE + 8; x += 8) c.to(x, ground(x));
        c.to(WIDE + 8, DEEP[frame]).close().fade(0, -swell.height, 0, depth, {{0, crest}, {1, hollow}});
        Chance chance{8u + unsigned(frame)};
        for (int i = 0; i < 34 * (frame - 1); i++) {
            const double x = chance(20, WIDE - 20), y = ground(x) + chance(20, depth);
            if (i % 3 == 0)
                c.disc(x, y, .7 * k).fill(i % 2 ? CANDLE : rgb(0xB8D0FF), 0, .5);
            else
                for (double turn : {-2.1, -1.6, -1.1})
                    leaf(c, x, y, turn, 4.5 * k, .7 * k).fill(rgb(CRESTS[frame - 1]), 0, .3);
        }
    });
}
