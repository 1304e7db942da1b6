#include "paintbox.h"

// Stands on its lower edge; the wheel on its door is a picture of its own.
PICTURE("w004_safeBase4new0000", 230, 133) {
    for (double x : {19.0, 181.0}) c.box(x, 120.5, 30, 10, 3).solid(BRASS);
    c.box(2.5, 2.5, 225, 122, 9).solid(IRON, {.edge = 2.4});
    for (double x : {2.5, 199.5})
        for (double y : {2.5, 96.5}) c.box(x, y, 28, 28, 9).solid(BRASS, {.edge = 1.8});
    c.ticket(18, 16, 194, 95, 8).solid(BRASS, {.edge = 1.6});
    c.ticket(25, 23, 180, 81, 7).solid(IRON, {.edge = 1.6, .line = SEAM});
    for (double y : {39.0, 87.0}) collar(c, BRASS, 15, y, 12, 24);
    c.ticket(163, 49, 30, 28, 5).solid(BRASS, {.edge = 1.4, .line = SEAM});
    c.disc(178, 60, 4).fill(INK);
    c.poly({{176, 61}, {180, 61}, {182, 71}, {174, 71}}).fill(INK);
}

PICTURE("w004_safeWheel4new0000", 84, 84) {
    for (int i = 0; i < 3; i++)
        c.at(42, 42, pi / 6 + i * pi / 3, 1, [&] { c.box(-33, -2.75, 66, 5.5, 2).even(BRASS, {0, 0, 40}); });
    for (int i = 0; i < 6; i++) {
        const double angle = pi / 6 + i * pi / 3, x = 42 + 34 * std::cos(angle), y = 42 + 34 * std::sin(angle);
        c.disc(x, y, 4.8).even(BRASS, {x, y, 5}, 2);
    }
    hoop(c, BRASS, 42, 42, 13, 20);
    c.disc(42, 42, 9.5).even(BRASS, {42, 42, 10}, SEAM);
}

// Coins fall into it from above.
PICTURE("w004_moneyBoxEntrance4new0000", 120, 44) {
    c.poly({{8, 12, 2}, {112, 12, 2}, {84, 41, 2}, {36, 41, 2}}).barrel(COPPER);
    c.box(4, 5, 112, 9, 3).barrel(BRASS);
}
