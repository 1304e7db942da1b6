// The machines that find gold: the drill in the bed, the filter in the water.
#include "../../shared/sea/sea.h"

// A diving bell. Its cog covers the left shoulder; pistons rise from the right one.
PICTURE("w002_drillBody4deepwick0000", 420, 170) {
    c.at(210, 170, [&] {
        // The pistons are painted before the bell, which covers their lower ends. Their tops step
        // down to the right along its shoulder.
        for (Two at : {Two{122, -50}, {77, -90}, {32, -130}}) {
            c.box(at[0] - 15, at[1] - 16, 30, 60, 8).column(COPPER);
            collar(c, BRASS, at[0], at[1] - 14, 36, 9);
        }
        // Lays the outline anew for each use: once to paint the bell, once to clip the ribs.
        const auto bell = [&]() -> Canvas& {
            c.from(-188, -12).curve(-160, -40, -150, -150, -36, -148);
            return c.curve(50, -146, 80, -50, 188, -12).close();
        };
        bell().cast(4).solid(PEARL, {.edge = 3, .contrast = 1.8});
        bell().inside([&] {
            // The ribs fan out from a point above the bell's top and end just below its rim; the
            // clip trims both ends.
            for (double x : {-150., -96., -36., 60., 130.})
                c.from(-36, -156).curve(x * .7, -130, x * .9, -60, x, -10).stroke(SEAM, PEARL.deep, .5);
            haze(c, 0, -6, 220, 50, PEARL.deep, .6);
        });
        c.disc(-63, -122, 20).cast(2);
        // litPane paints the outline that is laid when it is called, so the disc is laid a second
        // time after its shadow.
        litPane(c.disc(-63, -122, 20), -63, -122, 20);
        c.disc(0, -70, 45).cast(4).ball(COPPER);
        // The eighth of a turn leans the strut to the left. Its upper end comes to about (54,
        // -72), next to the ball, whose edge is at x = 45.
        c.at(98, -28, -pi / 4, 1, [&] { c.box(-11, -62, 22, 68, 9).cast(2).solid(BRASS, FINE); });
        c.box(-202, -24, 404, 21, 10).cast(3).barrel(COPPER);
        for (double side : {-1., 1.}) rivets(c, BRASS, side * 84, -13, side * 186, -13, 4);
        c.box(-66, -33, 132, 30, 13).cast(3).barrel(BRASS);
    });
}
PICTURE("w002_drillCoinDoor4deepwick0000", 54, 54) { coinDoor(c, COPPER, 27, 27, 24); }

// The sand that the drill's point has loosened, and stands in.
PICTURE("w002_drillHeap4deepwick0000", 190, 64) {
    const auto heap = [&]() -> Canvas& {
        return through(c.from(2, 62), {{2, 62}, {34, 46}, {62, 20}, {95, 9}, {130, 22}, {154, 44}, {188, 62}}).close();
    };
    // The sand fades to nothing at its foot, so that no edge shows against the bed.
    heap().fade(0, 6, 0, 62, {{0, SAND.light}, {.4, SAND.body}, {.8, SAND.shade}, {1, SAND.shade, 0}});
    heap().inside([&] {
        Chance chance{6};
        // Grains are strewn over a rectangle and the clip drops those beside the slope. Each
        // shadow is painted before its grain and peeps out at the lower right.
        for (int i = 0; i < 40; i++) {
            const double x = chance(10, 180), y = chance(16, 62), size = chance(1, 2.6);
            c.disc(x + .6, y + 1, size).fill(SAND.deep, 0, .5);
            c.disc(x, y, size).fill(SAND.glint, 0, .7);
        }
    });
}

PICTURE("w002_oreGround4deepwick0000", 120, 100) {
    c.glow(60, 50, 50, FLAME, .6);
    c.poly({{22, 52, 6}, {38, 24, 7}, {76, 20, 6}, {100, 46, 7}, {84, 78, 7}, {44, 80, 6}})
        .solid(BRASS, {.contrast = 1.6});
    c.poly({{40, 30}, {72, 26}, {64, 48}, {32, 52}}).fill(BRASS.glint, 0, .55);
    c.poly({{66, 52}, {96, 48}, {82, 74}, {50, 76}}).fill(BRASS.shade, 0, .45);
    sparkle(c, 44, 36, 15, WHITE);
}

// A net on hoops over a bowl; it rides on the squirrels' wheel, with a dial on either arm.
PICTURE("w002_wakeMachineBody4deepwick0000", 340, 450) {
    c.at(170, 330, [&] {
        const auto net = [&]() -> Canvas& {
            c.from(-64, -84).curve(-70, -160, -96, -230, -128, -300).to(128, -300);
            return c.curve(96, -230, 70, -160, 64, -84).close();
        };
        net().fade(0, -300, 0, -84, {{0, FOAM, .1}, {.6, CANDLE, .25}, {1, FLAME, .7}});
        net().inside([&] {
            // The threads rise by 216 and move sideways by 216, so they cross at right angles. One
            // that ends in the upper left corner at -128 starts at -344, which is why the loop
            // begins far outside the net.
            for (double x = -360; x < 360; x += 24) c.from(x, -84).to(x + 216, -300).from(x, -84).to(x - 216, -300);
            c.stroke(1.2, PEARL.light, .45);
            Chance chance{4};
            for (int i = 0; i < 16; i++)
                sparkle(c, chance(-70, 70), -100 - 170 * chance() * chance(), chance(4, 9), CANDLE);
        });
        bothSides(c, [&] { c.from(64, -84).curve(70, -160, 96, -230, 128, -300).tube(COPPER, 7, 2); });
        // Each hoop is 6 to 8 wider on either side than the net at its height: at -222 the net
        // reaches 96 and the hoop 102. Whoever changes the net's curve must change these too.
        for (auto [y, half] : {Two{-300, 136}, {-222, 102}, {-152, 81}})
            c.box(-half, y - 6, 2 * half, 12, 6).barrel(BRASS, 2);
        for (double side : {-1., 1.}) {
            knob(c, PEARL, side * 136, -300, 13);
            // The pipe ends in the centre of the ball, which is painted over it; the bowl that
            // follows hides its inner end.
            pipe(c, COPPER, {{side * 50, -58}, {side * 116, -58, 20}, {side * 116, -22}}, 15);
            c.disc(side * 116, -22, 44).ball(COPPER);
        }
        c.from(-76, -98).to(76, -98).curve(80, -40, 50, -14, 0, -14).curve(-50, -14, -80, -40, -76, -98).close();
        c.cast(4).solid(PEARL, {.contrast = 1.6});
        c.from(-62, -96).to(62, -96).curve(62, -50, 40, -28, 0, -28).curve(-40, -28, -62, -50, -62, -96).close();
        litPane(c, 0, -70, 70);
        // The band covers the upper edges of the bowl and its pane, at -98 and -96.
        c.box(-84, -108, 168, 14, 7).barrel(BRASS);
    });
}
PICTURE("w002_wakeMachineRotor4deepwick0000", 60, 30) {
    c.box(3, 4, 54, 22, 10).column(BRASS);
    for (double x : {15., 25., 35., 45.}) c.from(x, 6).to(x, 24).stroke(SEAM, BRASS.deep, .6);
}
PICTURE("w002_wakeMachineBottomRotator4deepwick0000", 16, 36) { c.box(3, 3, 10, 30, 5).column(STEEL, 2); }
PICTURE("w002_wakeMachineMasher4deepwick0000", 26, 44) { c.oval(13, 22, 9, 19).ball(COPPER, 2); }
