#include "paintbox.h"

PICTURE("w999_steamCloud4new0000", 90, 70) {
    const Circle puffs[] = {{26, 42, 20}, {62, 44, 21}, {44, 27, 24}, {44, 46, 22}};
    for (const Circle& puff : puffs)
        c.disc(puff.x, puff.y, puff.radius)
            .fade({puff.x, puff.y, 0}, {puff.x, puff.y, puff.radius},
                  {{0, PALE.glint, .75}, {.6, PALE.light, .55}, {1, PALE.light, 0}});
}

PICTURE("w999_electricChargeLightning4new0000", 30, 120) {
    const std::vector<Corner> bolt{{17, 2},  {7, 40},  {14, 42}, {5, 78},  {13, 80},
                                   {9, 118}, {24, 68}, {16, 66}, {26, 32}, {18, 30}};
    c.poly(bolt).fill(GLASS.glint, 4, .35);
    c.poly(bolt).fill(ENAMEL.glint);
}

// Shines up behind a coin, at twice its size.
PICTURE("w999_greenVerticalLight4new0000", 44, 30) {
    c.disc(22, 28, 22)
        .fade({22, 28, 0}, {22, 28, 22},
              {{0, VERDIGRIS.glint, .9}, {.5, VERDIGRIS.light, .6}, {1, VERDIGRIS.light, 0}});
}

// Stands; the coin roller lays it along its rail.
PICTURE("w999_magnifyingGlassInductivity4new0000", 16, 60) {
    c.box(5, 3, 6, 54, 2).column(STEEL, 2);
    for (double y = 11; y < 48; y += 5.5) c.box(2.5, y, 11, 4.5, 2).barrel(COPPER, 1);
}

// It strikes from its upper left corner.
PICTURE("w999_electricLightning4new0000", 90, 180) {
    const std::vector<Corner> bolt{{4, 4},    {40, 50},  {30, 60},  {66, 110}, {54, 120},
                                   {84, 176}, {38, 124}, {50, 114}, {16, 68},  {28, 58}};
    c.poly(bolt).fill(GLASS.glint, 5, .35);
    c.poly(bolt).fill(ENAMEL.glint);
}
