/*
 * Paints steam, a lightning bolt, a rising light and a wound rod from plain shapes; each picture
 * stands alone.
 */
#include "paintbox.h"

PICTURE("w999_steamCloud4new0000", 90, 70) {
    const Circle puffs[] = {{26, 42, 20}, {62, 44, 21}, {44, 27, 24}, {44, 46, 22}};
    // Each puff fades to nothing at its radius, so no edges show where they overlap.
    for (const Circle& puff : puffs)
        c.disc(puff.x, puff.y, puff.radius)
            .fade({puff.x, puff.y, 0}, {puff.x, puff.y, puff.radius},
                  {{0, PALE.glint, .75}, {.6, PALE.light, .55}, {1, PALE.light, 0}});
}

PICTURE("w999_electricChargeLightning4new0000", 30, 120) {
    const std::vector<Corner> bolt{{17, 2},  {7, 40},  {14, 42}, {5, 78},  {13, 80},
                                   {9, 118}, {24, 68}, {16, 66}, {26, 32}, {18, 30}};
    // The faint, wider layer goes first, so the bright bolt lies on top.
    c.poly(bolt).fill(GLASS.glint, 4, .35);
    c.poly(bolt).fill(ENAMEL.glint);
}

// Shown under a coin, at twice its size.
PICTURE("w999_greenVerticalLight4new0000", 16, 30) {
    c.box(0, 0, 16, 30).fade(0, 0, 0, 30, {{0, VERDIGRIS.light, 0}, {1, VERDIGRIS.glint, .6}});
}

PICTURE("w999_magnifyingGlassInductivity4new0000", 30, 60) {
    c.box(9, 4, 12, 52, 3).column(IRON);
    // Six windings, from 12 to 47, with gaps of 1.5.
    for (double y = 12; y < 50; y += 7) c.box(3, y, 24, 5.5, 2.7).barrel(COPPER, SEAM);
}
