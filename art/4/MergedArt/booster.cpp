// The ore booster: a furnace whose heat rises through a glass column and over to the money machine.
#include "paintbox.h"

// Stands on its lower edge; its middle is 16 to the left of the machine's origin.
PICTURE("w004_boosterBody4new0000", 196, 256) {
    c.at(114, 256, [&] {
        pipe(c, COPPER, {{27, -222}, {27, -242, 10}, {62, -242, 10}, {62, -190}}, 12);
        for (double x : {-76.0, -24.0}) c.box(x - 3, -222, 6, 16).column(STEEL, 2);
        c.box(-94, -251, 88, 34, 6).solid(BRASS, {.edge = 1.4});
        c.box(-90, -247, 80, 26, 3).fill(NIGHT.deep, 1);

        c.box(-100, -206, 104, 74, 6).solid(VERDIGRIS, {.edge = 2.2});
        c.disc(-66, -171, 27).cast(3).fill(VERDIGRIS.deep);
        c.box(-104, -212, 110, 10, 3).cast(3).barrel(BRASS);

        c.poly({{-108, -20}, {-108, -130, 14}, {6, -130}, {6, -20}}).solid(COPPER, {.edge = 2.2});
        c.box(-30, -119, 28, 82, 5).fill(COPPER.deep, 0, .6);
        c.box(-106, -138, 112, 11, 3).cast(3).barrel(BRASS);
        c.disc(-72, -78, 32).cast(4).fill(NIGHT.deep);

        const auto window = [&]() -> Canvas& { return c.box(15, -180, 24, 108, 8); };
        c.box(4, -224, 46, 204, 6);
        window().solid(IRON);
        window().pane(.05, .14);
        c.box(11, -184, 32, 116, 11);
        window().solid(BRASS, FINE);
        collar(c, BRASS, 27, -222, 52, 11);
        rivets(c, BRASS, 16, -201, 38, -201, 2, 2.6);

        c.box(-111, -22, 166, 19.5, 4).solid(IRON);
        rivets(c, BRASS, -98, -12, 42, -12, 5, 2.6);
    });
}

// The grate before the fire.
PICTURE("w004_boosterDoor4new0000", 74, 74) {
    c.disc(37, 37, 29).inside([&] {
        for (double x : {22.0, 37.0, 52.0}) c.box(x - 2.2, 0, 4.4, 74).column(IRON, SEAM);
    });
    c.disc(37, 37, 34).disc(37, 37, 27).solid(BRASS, {.edge = 1.6});
}

PICTURE("w004_boosterLight4new0000", 130, 130) {
    c.disc(65, 65, 64).fade({65, 65, 28}, {65, 65, 64}, {{0, EMBER, .55}, {1, EMBER, 0}});
    c.disc(65, 65, 29).fade({65, 76, 3}, {65, 67, 31}, {{0, BRASS.glint}, {.5, FLAME}, {1, EMBER}});
}

// An arrow that points up, on the dark ground of its column; laid end to end.
PICTURE("w004_greenRectArrow4new0000", 46, 63) {
    c.box(-1, -1, 48, 65).fill(GLASS.deep);
    c.poly({{23, 12, 2}, {39, 32, 2}, {39, 50, 2}, {23, 31}, {7, 50, 2}, {7, 32, 2}})
        .fade(0, 12, 0, 50, {{0, VERDIGRIS.glint}, {1, VERDIGRIS.light}});
}
