// The vapour collector: a boiler so full of steam that it floats on its chains, and sucks in more from below.
#include "paintbox.h"

// Its middle lies 150 above the floor.
PICTURE("w004_vaporCollectorBody4new0000", 350, 190) {
    const auto hull = [&]() -> Canvas& { return c.box(-162, -240, 324, 144, 64); };
    c.at(175, 245, [&] {
        c.poly({{-128, -110}, {128, -110}, {112, -70, 5}, {-112, -70, 5}}).solid(IRON);
        c.box(-118, -76, 236, 9, 4).barrel(BRASS);
        hull().cast(6).barrel(COPPER);
        hull().inside([&] {
            for (double y : {-216, -120}) c.from(-170, y).to(170, y).stroke(SEAM, COPPER.deep, .5);
            rivets(c, COPPER, -70, -226, 70, -226, 8, 2.4);
            rivets(c, COPPER, -70, -110, 70, -110, 8, 2.4);
        });
        for (double x : {-92, 92}) flange(c, BRASS, x, -168, 13, 148);
        for (double x : {-154, 154}) flange(c, BRASS, x, -168, 16, 84);
    });
}

// The window in which the game writes how much it holds.
PICTURE("w004_vaporCollectorCenter4new0000", 156, 78) {
    c.box(3, 3, 150, 72, 36).solid(BRASS);
    c.box(12, 12, 132, 54, 27).solid(GLASS, SUNK);
    c.box(12, 12, 132, 54, 27).inside([&] {
        for (const Circle& puff : {Circle{26, 68, 17}, {52, 73, 19}, {80, 70, 15}, {106, 74, 19}, {132, 66, 17}})
            c.disc(puff.x, puff.y, puff.radius).fill(GLASS.glint, 0, .22);
    });
    c.box(12, 12, 132, 54, 27).pane(0);
}

// The outlet, pointing left.
PICTURE("w004_vaporCollectorSide4new0000", 72, 72) {
    c.poly({{40, 4, 3}, {40, 68, 3}, {12, 50}, {12, 22}}).barrel(VERDIGRIS);
    flange(c, BRASS, 9, 36, 10, 38);
}

// The hood from which the screws lift the vapour.
PICTURE("w004_vaporCollectorScrewCock4new0000", 152, 32) {
    c.poly({{20, 3, 6}, {132, 3, 6}, {144, 23}, {8, 23}}).column(COPPER);
    c.box(3, 21, 146, 8, 4).barrel(BRASS);
}

PICTURE("w004_vaporCollectorAirscrew4new0000", 124, 18) {
    for (double turn : {0.0, pi}) c.at(62, 9, turn, 1, [&] { c.oval(30, 0, 29, 5.5).solid(STEEL, {.edge = 1.4}); });
    knob(c, BRASS, 62, 9, 6);
}

// Stands on its lower edge.
PICTURE("w004_vaporCollectorVerticalChain4new0000", 40, 160) {
    chain(c, BRASS, 20, 8, 9, 15.5);
    c.poly({{10, 143, 5}, {30, 143, 5}, {37, 157, 1}, {3, 157, 1}}).solid(IRON);
    rivet(c, BRASS, 20, 150);
}

PICTURE("w999_bubbleMachinePropeller4deepwick0000", 44, 44) {
    for (int i = 0; i < 3; i++)
        c.at(22, 22, i * 2 * pi / 3, 1, [&] { c.oval(10.5, 0, 9, 5).even(VERDIGRIS, {0, 0, 26}, 2); });
    c.disc(22, 22, 4).even(BRASS, {22, 22, 5}, SEAM);
}
