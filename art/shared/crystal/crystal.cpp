// The shaking crystal. The pictures of its glints are as large as that of its body, and are laid exactly over it.
#include "paintbox.h"

constexpr double WIDE = 64, TALL = 76;

PICTURE("w478_smallCrystalBody4new0000", WIDE, TALL) {
    c.at(WIDE / 2, TALL / 2, [&] { gem(c, {BLAZE, CANDLE, FLAME, EMBER, EMBER}); });
}

SERIES("w478_crystalBlink4new", 4, WIDE, TALL) {
    constexpr Three GLINTS[] = {{20, 26, 18}, {45, 30, 15}, {18, 48, 14}, {44, 48, 18}};
    const auto [x, y, size] = GLINTS[frame];
    sparkle(c, x, y, size, WHITE);
}

// The upper one of two claws.
PICTURE("w478_crystalTeeth4new0000", 28, 28) {
    c.poly({{3, 17, 1}, {9, 3, 2}, {19, 3, 2}, {25, 17, 1}}).solid(BRASS, FINE);
}

// Shown twice as large.
PICTURE("w478_smallCrystalGlow4new0000", 74, 74) { c.glow(37, 37, 37, CANDLE, .75); }
