#include "paintbox.h"

// Cogs whose metal the game chooses. It sets the teeth round the rim itself.
static void wheelOfAnyMetal(Canvas& c) {
    wheel(c, PALE, 0, 0, 80.5, 5);
    c.disc(0, 0, 10).even(PALE, {0, 0, 12}, SEAM);
}

PICTURE("w999_cwBase4new0000", 166, 166) {
    c.at(83, 83, [&] { wheelOfAnyMetal(c); });
}

PICTURE("w999_cwBaseBurred4new0000", 166, 166) { spun(c, 83, 83, 83, .8, wheelOfAnyMetal); }

// A tooth, shown at half its size. Its foot, on the lower edge, lies inside the rim and joins it without a seam.
PICTURE("w999_cwTooth4new0000", 32, 30) {
    const auto tooth = [&](double line) {
        c.poly({{3, 40}, {4, 30}, {7.5, 14, 6}, {10.5, 5, 3}, {21.5, 5, 3}, {24.5, 14, 6}, {28, 30}, {29, 40}})
            .even(PALE, {16, 190, 186}, line);
    };
    c.box(0, 0, 32, 24).inside([&] { tooth(3); });
    tooth(0);
}

// For a wheel of radius 87.
PICTURE("w999_hexagonalCwAxis4new0000", 40, 40) { nut(c, 20, 20, 16); }
