// The portal, and the shell that keeps what the portal made in the last run.
#include "../../shared/sea/sea.h"

// The whirl shows through its middle.
PICTURE("w002_portalBody4deepwick0000", 360, 360) {
    c.at(180, 180, [&] {
        c.at(0, -142, [&] { scallop(c, CORAL, 46, -36); });
        hoop(c, BRASS, 0, 0, 120, 152);
        hoop(c, COPPER, 0, 0, 114, 123);
        around(c, 16, pi / 16, [&](int) { rivet(c, COPPER, 0, -138, 3.4); });
        bothSides(c, [&] { porthole(c, COPPER, 146, 0, 24); });
        knob(c, PEARL, 0, -140, 15, 2);
        slit(c, 0, 137, 104, 30);
    });
}

// A float, tied on at the middle of its lower edge
PICTURE("w002_portalFloat4deepwick0000", 100, 200) {
    rod(c, STEEL, 50, 100, 50, 194, 4);
    c.oval(50, 56, 45, 51).ball(PEARL);
    collar(c, BRASS, 50, 58, 92, 10);
    collar(c, COPPER, 50, 108, 28, 14);
}

PICTURE("w002_portalReceiver4deepwick0000", 380, 84) {
    c.at(190, 72, [&] {
        c.from(-80, -68).curve(-90, -30, -150, -28, -176, -4).to(176, -4).curve(150, -28, 90, -30, 80, -68);
        c.close().column(COPPER);
        c.box(-184, -8, 368, 14, 7).barrel(BRASS);
        rivets(c, COPPER, -164, -1, 164, -1, 9, 2.6);
    });
}

// A nautilus with a chamber for each lamp; its mouth opens towards the cogs that the machine turns. Its foot lies 20
// above the lower edge.
PICTURE("w002_narrMachine4deepwick0000", 236, 240) {
    c.at(118, 220, [&] {
        contactShadow(c, 0, 0, 118);
        reefRock(c, CORAL, {{-98, 6, 6}, {-80, -46, 16}, {70, -54, 18}, {98, 6, 6}}, 18);
        c.at(-8, -122, [&] {
            const auto reach = [](double chamber) { return 66 + 3.6 * chamber; };
            for (int i = 0; i < 10; i++) {
                const double from = 3.3 + .56 * (i - .5) - pi / 2, to = from + .56;
                c.from(0, 0).to(reach(i - .5) * std::cos(from), reach(i - .5) * std::sin(from));
                const double bulge = reach(i) + 9;
                c.curve(bulge * std::cos(from + .16), bulge * std::sin(from + .16), bulge * std::cos(to - .16),
                        bulge * std::sin(to - .16), reach(i + .5) * std::cos(to), reach(i + .5) * std::sin(to));
                c.close().solid(i == 9 ? BRASS : PEARL, SMALL);
            }
            c.disc(0, 0, 26).cast(3).solid(BRASS);
            c.disc(0, 0, 17).fill(ABYSS);
        });
        slit(c, 0, -22, 100, 27);
    });
}
