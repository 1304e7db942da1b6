// The land around the mill. Pictures that are stretched over the world consist of bands only.
#include "../../shared/mill/mill.h"

constexpr Color NIGHTFALL = rgb(0x281838);

PICTURE("w001_bgdSky4new0000", 4, 600) {
    wash(c, 4, 600,
         {{0, NIGHTFALL},
          {.2, rgb(0x50224E)},
          {.42, rgb(0x983454)},
          {.62, rgb(0xDC5C48)},
          {.8, rgb(0xF89848)},
          {1, rgb(0xFFD880)}});
}

// The night above that sky
PICTURE("w001_bgdNight4new0000", 4, 4) { wash(c, 4, 4, {{0, NIGHTFALL}, {1, NIGHTFALL}}); }

// The sun and the clouds are shown twice as large.
PICTURE("w001_bgdSun4new0000", 480, 480) {
    haze(c, 240, 240, 238, 238, rgb(0xFFD070), .8);
    c.disc(240, 240, 58).fade(0, 182, 0, 298, {{0, rgb(0xFFFCE0)}, {1, rgb(0xFFE49C)}});
}

// Half transparent, so that it suits every height of the sky.
PICTURE("w001_bgdSkyCloud4new0000", 264, 54) {
    const auto shape = [&](double y) -> Canvas& {
        c.box(2, y + 4, 220, 9, 5).box(52, y - 8, 210, 10, 5).box(36, y - 3, 150, 12, 6).box(102, y + 12, 140, 6, 3);
        return c.oval(102, y - 9, 34, 13).oval(146, y - 12, 26, 15).oval(184, y - 8, 30, 9);
    };
    united(c, [&] {
        faint(c, .62, [&] {
            shape(31.5).fill(rgb(0xFFC078));
            shape(29).fade(0, 3, 0, 47, {{0, rgb(0x6C2C58)}, {1, rgb(0xD8605C)}});
        });
    });
}

// The game stretches the mountains at random. Upright things survive that: chimneys, not wheels. They are painted
// as low as they are mostly shown, for a picture that is squeezed a lot blurs into its neighbours in the atlas.
PICTURE("w001_bgdMountainBack4new0000", 372, 220) {
    stretched(c, 186, 220, 4, 2, 0, [&] {
        united(c, [&] {
            c.poly({{-46, 0}, {-8, -62, 4}, {6, -54, 2}, {14, -57, 3}, {46, 0}});
            c.poly({{18.6, 0}, {19.4, -108}, {21.6, -108}, {22.4, 0}}).box(18.8, -109, 3.4, 2.6);
            c.poly({{-19.6, 0}, {-19, -84}, {-17, -84}, {-16.4, 0}}).box(-19.5, -85, 3, 2.4);
            c.poly({{-26.6, 0}, {-26, -68}, {-24, -68}, {-23.4, 0}}).box(-26.5, -69, 3, 2.4);
            c.fade(0, -110, 0, 0, {{0, rgb(0xA03C54)}, {.5, rgb(0xC05058)}, {1, rgb(0xF08C5C)}});
        });
    });
}

PICTURE("w001_bgdMountainFront4new0000", 372, 110) {
    stretched(c, 186, 110, 4, 1, 0, [&] {
        c.poly({{-46, 0}, {-4, -108, 5}, {4, -100, 3}, {46, 0}})
            .fade(0, -110, 0, 0, {{0, rgb(0x602848)}, {1, rgb(0x8C3C50)}});
        c.poly({{-46, 0}, {-4, -105, 3}, {-12, -56}, {-10, -42}, {-22, 0}}).fill(rgb(0xD86C54), 0, .4);
    });
}

// A stratum, which the game tints
PICTURE("w001_bgdGround4new0000", 4, 200) { wash(c, 4, 200, {{0, PALE.body}, {.5, rgb(0xCCC0B8)}, {1, PALE.shade}}); }

// Cinders and slag, trodden flat. The ground begins at the picture's upper edge.
PICTURE("w001_bgdTopsoil4new0000", 752, 60) {
    constexpr Color SOIL = rgb(0x3C2430);
    const auto low = [](double x) { return 34 + 6 * std::sin(x * pi / 120) + 3 * std::sin(x * pi / 45 + 1); };
    for (double x = -16; x <= 768; x += 4) c.to(x, low(x - 16));
    c.to(768, 0).to(-16, 0).close().fade(0, 0, 0, 40, {{0, rgb(0x54303A)}, {.3, SOIL}, {1, SOIL}});
    bandTile(c, [&] {
        Chance chance{4};
        for (int i = 0; i < 46; i++) {
            const double x = chance(0, 720), y = chance(8, low(x) + 8), size = chance(2, 5.5);
            c.poly({{x - size, y + size * .6},
                    {x - size * .5, y - size * .6},
                    {x + size * .7, y - size * .5},
                    {x + size, y + size * .6}});
            c.fill(i % 4 ? rgb(0x28161F) : rgb(0x7A4A44));
        }
    });
    c.box(-4, 0, 760, 3).fill(EMBER, 0, .8);  // the sunset's last light
}

// A bank of fog that lies along one side of a cell. It is dense in the middle, where the cover's straight edge runs.
// It is shown four times as large.
PICTURE("w001_groundFogOfWar4new0000", 76, 56) {
    constexpr Color BANK = rgb(0x362428);
    Chance chance{11};
    for (double x = 20; x <= 56; x += 6) {
        haze(c, x, 28, 15, 12, BANK, 1);
        for (int side : {-1, 1}) haze(c, x + chance(-2, 2), 28 + side * chance(2, 11), 16, chance(11, 16), BANK, .5);
    }
}

// ---- coal

PICTURE("w001_coalStatic4new0000", 84, 84) {
    Chance chance{5};
    lump(c, 42, 42, 39, chance);
    sparkle(c, 30, 28, 10, WHITE, .9);
}

PICTURE("w001_coalItem4new0000", 36, 36) {
    Chance chance{9};
    lump(c, 18, 18, 16, chance, 2);
}

PICTURE("w001_coalHeap4new0000", 124, 58) {
    Chance chance{3};
    c.poly({{6, 55}, {62, 10, 8}, {118, 55}}).fill(COAL.deep, SEAM);
    for (int row = 0; row < 4; row++)
        for (int i = 0; i <= 2 * row; i++)
            lump(c, 62 + (i - row) * 15.5 + chance(-2, 2), 15 + row * 10.5, 12, chance, SEAM);
}

PICTURE("w001_Cavern4new0000", 240, 130) {
    const Way hollow{{6, 106, 8},   {12, 52, 20},  {52, 14, 24}, {112, 4, 30},
                     {182, 12, 26}, {228, 50, 20}, {234, 106, 8}};
    c.poly(hollow).fill(INK, LINE);
    c.poly(hollow).fade(0, 4, 0, 106, {{0, FOG}, {1, rgb(0x48343E)}});
    haze(c, 120, 62, 80, 42, EMBER, .25);
    faint(c, .8, [&] {  // pit props
        for (double x : {38., 194.}) board(c, x, 32, 8, 73);
        board(c, 34, 28, 172, 8);
    });
    Chance chance{7};
    for (double x : {18., 58., 180., 220.}) lump(c, x, 102, 9, chance, SEAM);
}
