// The portal that gathers narrativium, its amplifier, and the machine that spends it in the next run.
#include "paintbox.h"

// Stands on its lower edge and cradles the ring, whose middle is 130 above.
PICTURE("w004_portalBody4new0000", 272, 248) {
    c.at(136, 118, [&] {
        for (double side : {-1, 1}) {
            c.poly({{side * 40, 70}, {side * 92, 40}, {side * 72, 96, 12}, {side * 80, 114}, {side * 40, 114}})
                .solid(IRON);
        }
        c.arc(0, 0, 122, pi * .04, pi * .96).tube(COPPER, 9);
        for (double side : {-1, 1}) knob(c, BRASS, side * 122, 13, 8);
        c.box(-85, 113, 170, 14.5, 3).solid(IRON);
        rivets(c, BRASS, -73, 120.5, 73, 120.5, 6, 2.6);
        c.disc(0, 0, 98).fill(GLASS.deep, LINE);
    });
}

// Another sky, which winds into itself.
PICTURE("w004_portalSpiral4new0000", 196, 196) {
    c.at(98, 98, [&] {
        c.disc(0, 0, 97).fade({0, 0, 0}, {0, 0, 97}, {{0, VERDIGRIS.light}, {.45, VERDIGRIS.shade}, {1, GLASS.deep}});
        c.disc(0, 0, 97).inside([&] {
            constexpr int STEPS = 60, ARMS = 5;
            around(c, ARMS, 0, [&](int) {
                const auto along = [&](int step, double lag) {
                    const double t = double(step) / STEPS, angle = -5.2 * std::sqrt(t) - lag;
                    c.to(104 * t * std::cos(angle), 104 * t * std::sin(angle));
                };
                for (const auto& [breadth, alpha] : {std::pair{.62, .4}, {.2, .9}}) {
                    c.from(0, 0);
                    for (int i = 0; i <= STEPS; i++) along(i, 0);
                    for (int i = STEPS; i >= 0; i--) along(i, breadth);
                    c.close().fade(
                        {0, 0, 0}, {0, 0, 100},
                        {{0, ENAMEL.glint, alpha}, {.45, VERDIGRIS.glint, alpha}, {1, VERDIGRIS.body, alpha * .6}});
                }
                for (const Circle& star : {Circle{44, 12, 1.3}, {70, -14, 1.9}, {83, 22, 1.4}}) {
                    c.glow(star.x, star.y, star.radius * 4, FLAME, .5);
                    c.disc(star.x, star.y, star.radius).fill(BRASS.glint);
                }
            });
        });
    });
}

// The light in the portal's depth and the dusk at its rim.
PICTURE("w004_portalCircle4new0000", 196, 196) {
    c.disc(98, 98, 97)
        .fade({98, 98, 0}, {98, 98, 97},
              {{0, ENAMEL.glint}, {.12, BRASS.glint, .95}, {.45, FLAME, 0}, {.66, GLASS.deep, 0}, {1, GLASS.deep, .9}});
    gloss(c, 98, 98, 92, .16);
}

PICTURE("w004_portalIndicator4new0000", 124, 44) {
    c.box(2.5, 2.5, 119, 39, 8).solid(BRASS);
    c.ticket(15, 8, 94, 28, 4).solid(GLASS, FINE);
    for (double x : {9.0, 115.0}) rivet(c, BRASS, x, 22, 2.4);
}

// The setting of the crystal, in front of the amplifier's cog, with a plate below for the amplifier's power.
PICTURE("w004_portalAmplifier4new0000", 72, 96) {
    c.disc(36, 48, 31).cast(3);
    bezel(c, BRASS, 36, 48, 31, 6);
    c.disc(36, 48, 24.5).fade({36, 48, 2}, {36, 48, 25}, {{0, VERDIGRIS.body}, {1, GLASS.deep}});
    c.ticket(6, 72, 60, 21, 3).solid(GLASS, STOUT);
}

// ---- the narrativium machine ---------------------------------------------------------------------------------------

// Stands on its lower edge; ten lamps are set into its dark panel.
PICTURE("w004_narrMachineBase4new0000", 330, 130) {
    c.at(165, 130, [&] {
        c.box(92, -88, 46, 66, 4).solid(IRON);
        for (double y : {-74.0, -63.0, -52.0, -41.0}) c.box(108, y, 22, 4, 2).fill(NIGHT.deep);
        c.box(-94, -114, 190, 92, 6).cast(5).solid(VERDIGRIS, {.edge = 2.2});
        c.box(-81, -104, 154, 68, 7).solid(BRASS, {.edge = 1.5, .line = 2});
        c.box(-76, -99, 144, 58, 4).solid(NIGHT, FINE);
        c.box(-100, -126, 202, 13, 4).cast(4).barrel(BRASS);
        c.box(-158, -20, 316, 17.5, 4).solid(IRON);
        rivets(c, IRON, -144, -11, 144, -11, 9, 2.8);
        c.box(-162, -28, 324, 9, 3).barrel(BRASS);
    });
}

// A derrick that stands on its lower left corner and holds the cog's axle 70 to the right and 154 up.
PICTURE("w004_narrMachineTruss4new0000", 94, 176) {
    c.at(0, 176, [&] {
        const auto leg = [](double foot, double t) { return Corner{foot + (70 - foot) * t, -154 * t}; };
        for (int i = 0; i < 5; i++) {
            const Corner from = leg(i % 2 ? 52 : 8, i * .16), to = leg(i % 2 ? 8 : 52, (i + 1) * .16);
            c.from(from.x, from.y).to(to.x, to.y).tube(IRON, 4, 2);
        }
        for (double foot : {8, 52}) rod(c, STEEL, foot, 0, 70, -154, 7);
        c.disc(70, -154, 16).solid(IRON);
    });
}

// A jar of narrativium, with a label across its middle for how much is left.
PICTURE("w004_narrMachineTank4new0000", 88, 112) {
    const auto jar = [&]() -> Canvas& { return c.box(12, 14, 64, 88, 16); };
    jar().fill(GLASS.shade, LINE);
    jar().inside([&] {
        c.box(0, 28, 88, 80)
            .fade({40, 60, 2}, {44, 64, 52}, {{0, VERDIGRIS.glint}, {.5, VERDIGRIS.light}, {1, VERDIGRIS.shade}});
        c.from(0, 28).to(88, 28).stroke(2, VERDIGRIS.glint);
        for (const Circle& spark : {Circle{28, 36, 2}, {56, 38, 1.5}, {34, 84, 2.4}, {52, 78, 1.6}, {62, 88, 2}})
            c.disc(spark.x, spark.y, spark.radius).fill(ENAMEL.glint, 0, .9);
    });
    jar().pane(0, .22);
    collar(c, BRASS, 44, 12, 46, 12);
    collar(c, BRASS, 44, 103, 60, 12);
    c.ticket(3, 44, 82, 25, 4).solid(ENAMEL, STOUT);
}

// From the jar's lid over to the cabinet.
PICTURE("w004_narrMachinePipe4new0000", 100, 52) {
    pipe(c, COPPER, {{14, 44}, {14, 9, 14}, {84, 9, 14}, {84, 48}}, 11);
    collar(c, BRASS, 84, 45, 21, 8);
    flange(c, BRASS, 49, 9, 7, 13);
}
