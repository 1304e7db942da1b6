// Air, water and bed. What is stretched over them consists of bands only; shapes lie on top of it, in rows of tiles.
#include "../../shared/sea/sea.h"

// ---- air

PICTURE("w002_oceanAir4deepwick0000", 4, 200) {
    wash(c, 4, 200, {{0, rgb(0x58A8F0), .9}, {.6, rgb(0xB0E0FF), .85}, {1, rgb(0xFFFBE8), .95}});
}

PICTURE("w002_bgdClouds4deepwick0000", 480, 110) {
    constexpr Material cloud{WHITE, WHITE, rgb(0xF0F8FF), rgb(0xD0E4F8), rgb(0xB8D0F0)};
    // The widest cloud spans 0 to 180 and the others stay well inside, so none crosses the tile's
    // side and needs to be continued there.
    for (auto [x, y, size] : {Three{90, 92, 1}, {260, 46, .6}, {390, 100, .45}})
        c.at(x, y, 0, size, [&] {
            // The clip gives the clouds a flat foot: the first billow would reach 14 below it.
            c.box(-90, -70, 180, 70).inside([&] {
                billows(c, {{-56, -4, 18}, {-30, -14, 26}, {6, -24, 34}, {40, -10, 24}, {64, -2, 15}}, cloud);
            });
        });
}

// The water's surface lies 20 below the upper edge.
PICTURE("w002_bgdWaves4deepwick0000", 480, 130) {
    // The waves are 120 and 240 long, and both fit into 480, so the tiles join. The line starts
    // and ends outside the picture, which hides the ends of the stroke. Its swing is at most 8
    // around 12, so it does not sink below the surface at 20.
    const auto crest = [&]() -> Canvas& {
        for (double x = -8; x <= 488; x += 4) c.to(x, 12 + 5 * std::sin(x * pi / 60) + 3 * std::sin(x * pi / 120));
        return c;
    };
    crest().to(488, 130).to(-8, 130).close().fade(0, 0, 0, 130, {{.15, rgb(0x70E8E0), .9}, {1, FOAM, 0}});
    crest().stroke(3, WHITE, .9);
    seamless(c, 480, [&] {
        // The seed is set inside the painter, so that every run of it strews the same glints.
        Chance chance{2};
        for (int i = 0; i < 36; i++) {
            // The product of two chances crowds the glints near the surface. Deeper ones are
            // shorter, thinner and fainter: at 126, the lowest, a thickness of 1.5 and an opacity
            // of .1 are left, so neither falls to zero.
            const double y = 26 + 100 * chance() * chance(), x = chance(0, 480);
            leaf(c, x, y, 0, chance(70, 150) - y * .4, 5 - y / 36).fill(WHITE, 0, .45 - y / 360);
        }
    });
}

// ---- water

PICTURE("w002_oceanWater4deepwick0000", 4, 400) {
    wash(c, 4, 400,
         {{0, rgb(0x60E4DC)},
          {.2, rgb(0x2CC4CC)},
          {.38, rgb(0x14A4BC)},
          {.55, rgb(0x0C74A8)},
          {.72, rgb(0x0C4C8C)},
          {.88, rgb(0x103470)},
          {1, rgb(0x14407C)}});
}

// A shaft of light, shown many times as large. It swells below the surface, then dies away.
PICTURE("w002_bgdBeams4deepwick0000", 40, 300) {
    // The two shafts stand back to back at 18, and their lengths of 18 and 282 fill the height of
    // 300.
    shaft(c, 20, 18, pi, 26, 18, FOAM, 1);
    shaft(c, 20, 18, 0, 26, 282, FOAM, 1);
}

// Rows of rock needles, the farthest first, tall at the sides of the tile. Shown twice as large.
SERIES("w002_bgdNeedles4deepwick", 3, 560, 460) {
    // All measures below are those of the shown size, twice the picture's; the scale of .5 at the
    // end halves them.
    constexpr double WIDTH = 1120, FOOT = 920;
    constexpr struct {
        double height, step;
        Color top, low;
        unsigned seed;
    } ROWS[] = {{900, 120, rgb(0x0C64A0), rgb(0x18508C), 5},
                {640, 140, rgb(0x0C3878), rgb(0x143C7C), 12},
                {320, 120, rgb(0x0C2058), rgb(0x142C68), 31}};
    const auto& row = ROWS[frame];
    const auto needles = [&] {
        Chance chance{row.seed};
        // Needles are 1.2 to 1.6 steps wide at the foot but at most .9 apart, so neighbours
        // overlap there and leave no gap.
        for (double x = 0; x < WIDTH; x += row.step * chance(.5, .9)) {
            // side is 1 at the tile's edges and 0 in its middle. In the row of 900, a needle can
            // thus be 900 tall at the edge, but only 144 in the middle.
            const double side = std::abs(2 * x / WIDTH - 1);
            const double tall = row.height * (.16 + .84 * side * side) * chance(.62, 1);
            const double half = row.step * chance(.6, .8);
            Way left, right;
            for (int i = 0, steps = 2 + int(tall / 150); i < steps; i++)
                for (Way* way : {&left, &right}) {
                    const double out = (way == &left ? -half : half) * (1 - .8 * i / steps);
                    // The last step takes no random cut, so the left side reaches the full height,
                    // and the right one stops 14 lower for a slanted tip.
                    const double up = tall * (i + 1 - chance(0, .4) * (i + 1 < steps)) / steps;
                    way->push_back({x + out, way->empty() ? FOOT + 20 : way->back().y - 12, 7});
                    way->push_back({x + out * chance(.82, .92), FOOT - up + (way == &right) * 14, 9});
                }
            // left climbs and right is added backwards, which makes one closed outline.
            left.insert(left.end(), right.rbegin(), right.rend());
            const auto face = [&](Color top) {
                c.poly(left).fade(0, FOOT - row.height, 0, FOOT, {{0, top}, {.9, row.low}});
            };
            // The lighter face is painted first, then the darker one shifted by 9 and 7 inside the
            // same outline. What stays uncovered is a lit edge at the left and the top.
            face(mix(row.top, FOAM, .13));
            c.poly(left).inside([&] { c.at(9, 7, [&] { face(row.top); }); });
        }
    };
    c.at(0, 0, 0, .5, [&] { seamless(c, WIDTH, needles); });
}

// Fish swim to the right. They have no outline, for they are no machines.
static void fish(Canvas& c, double half, Color back) {
    c.at(32, 18, [&] {
        c.poly({{-14, 0}, {-30, -half, 2}, {-25, 0}, {-30, half, 2}}).fill(back, 0, .45);
        leaf(c, 22, 0, pi, 42, half * 1.4).fade(0, -half, 0, half, {{0, back, .7}, {1, rgb(0x2C84B4), .6}});
        c.disc(14, -1.5, 1.7).fill(ABYSS, 0, .6);
    });
}

PICTURE("w002_bgdFish14deepwick0000", 56, 36) { fish(c, 15, rgb(0x58C8D0)); }
PICTURE("w002_bgdFish24deepwick0000", 56, 36) { fish(c, 9, rgb(0x98E4E0)); }

static void coralBranch(Canvas& c, int forks) {
    // Each fork starts at the tip of its stem and is .76 as large. Three forks give 1 + 2 + 4 + 8
    // = 15 stems, and the last eight bear a ball. Even in a straight line they would reach only
    // about 128, which fits above the foot at 136.
    c.from(0, 0).to(0, -46).stroke(10, mix(CORAL.shade, rgb(0x302C70), forks / 4.), 1, ROUND);
    if (forks == 0) return c.disc(0, -46, 8).fill(CORAL.light, 0, .9);
    for (double turn : {-.42, .36}) c.at(0, -46, turn, .76, [&] { coralBranch(c, forks - 1); });
}

PICTURE("w002_bgdReed14deepwick0000", 130, 140) {
    c.at(65, 136, [&] { coralBranch(c, 3); });
}

PICTURE("w002_bgdReed24deepwick0000", 90, 280) {
    constexpr double HEIGHT = 245;
    // The sway grows with t, so the root stays in place. Leaves and stem both use it, which keeps
    // the leaves attached.
    const auto bend = [](double t) { return 13 * std::sin(t * 7) * t; };
    c.at(45, 278, [&] {
        for (int i = 1; i <= 11; i++) {
            const double t = i / 11.;
            leaf(c, bend(t), -HEIGHT * t, -pi / 2 + (i % 2 ? .6 : -.6), 58 - 22 * t, 12)
                .fill(mix(rgb(0x0C3C58), rgb(0x2CA890), t));
        }
        for (double t = 0; t < 1; t += .04) c.to(bend(t), -HEIGHT * t);
        c.stroke(3.5, rgb(0x104C60), 1, ROUND);
    });
}

// ---- bed

// The crest of a dune: light on its back, shadow under it.
static void dune(Canvas& c, double x, double y, double length, double height) {
    // The curve rises to three quarters of height. The way back lies three quarters of bulge
    // lower, so bulge sets the thickness.
    const auto lens = [&](double bulge) -> Canvas& {
        c.from(x, y).curve(x + length * .25, y - height, x + length * .6, y - height, x + length, y);
        return c.curve(x + length * .6, y - height + bulge, x + length * .25, y - height + bulge, x, y).close();
    };
    // A bulge of 2.4 heights sags about one height below the line, for the shadow; one of .45
    // stays above it as a thin sickle of light.
    lens(height * 2.4).fade(0, y - height * .7, 0, y + height, {{0, SAND.deep, .5}, {1, SAND.deep, 0}});
    lens(height * .45).fill(SAND.glint, 0, .7);
}

static void pebble(Canvas& c, double x, double y, double half, Color color) {
    c.oval(x + half * .35, y + half * .3, half * 1.2, half * .5).fill(SAND.deep, 0, .5);
    c.oval(x, y, half, half * .62).fade(x, y - half * .6, x, y + half * .6, {{0, mix(color, WHITE, .35)}, {1, color}});
}

static void sunkenShell(Canvas& c, double x, double y, double half, double turn, const Material& m) {
    c.oval(x + half * .2, y, half * 1.3, half * .3).fill(SAND.deep, 0, .5);
    // The clip ends at y while the shell is pushed down by a quarter of half, so its foot seems
    // buried.
    c.box(x - 2 * half, y - 2 * half, 4 * half, 2 * half).inside([&] {
        c.at(x, y + half * .25, turn, 1, [&] { scallop(c, m, half, -half, {.edge = 1, .line = 0}); });
    });
}

// The world's bed begins 50 below the upper edge.
PICTURE("w002_bgdRipples4deepwick0000", 752, 250) {
    // The waves are 720 and 240 long, so the line repeats every 720. The picture adds 16 at either
    // side, hence the shift of x.
    for (double x = -16; x <= 768; x += 4)
        c.to(x, 20 + 7 * std::sin((x - 16) * pi / 360) + 4 * std::sin((x - 16) * pi / 120 + 1));
    c.to(768, 250).to(-16, 250).close();
    c.fade(0, 10, 0, 250,
           {{0, rgb(0x6C80B0)}, {.12, SAND.light}, {.4, SAND.body}, {.75, SAND.shade}, {1, SAND.shade, 0}});
    bandTile(c, [&] {
        Chance chance{3};
        // gap grows before it is added, so the rows stand at 36, 43.2, 51.8 and so on. Length,
        // height and spacing of the dunes all follow gap.
        for (double y = 36, gap = 6; y < 215; y += gap *= 1.2)  // they stand closer together towards the back
            for (double x = chance(0, 90); x < 720; x += gap * chance(5, 11))
                dune(c, x, y + gap * chance(-.35, .35), gap * chance(3, 6), gap * chance(.2, .34));
        for (int i = 0; i < 34; i++) {
            // near sets both place and size: 0 gives a small pebble at 40, 1 a large one at 205.
            const double near = chance(), x = chance(0, 720);
            const Color color = mix(SAND.light, i % 3 ? SAND.shade : CORAL.shade, chance(.2, .7));
            pebble(c, x, 40 + 165 * near, (1.5 + 4 * near) * chance(.6, 1.2), color);
        }
        sunkenShell(c, 96, 118, 13, -.3, darker(PEARL));
        sunkenShell(c, 402, 178, 17, .25, FAR_CORAL);
        sunkenShell(c, 610, 92, 10, .3, darker(PEARL));
    });
}

// A stratum, which the game tints
PICTURE("w002_oceanBed4deepwick0000", 4, 200) {
    wash(c, 4, 200, {{0, PALE.body}, {.5, rgb(0xC8BECC)}, {1, PALE.shade}});
}

// ---- what the game tints

// It ends where it would be too faint to see.
PICTURE("w002_halo4deepwick0000", 96, 96) {
    std::vector<Stop> stops;
    // The limit lies a little above 1, so that rounding cannot drop the eleventh stop, the rim.
    for (double q = 0; q < 1.01; q += .1) {
        const double far = .85 * q;
        // The last term brings the rim to nothing: at q = 1 the product is about .0475, and just
        // that is taken away. Without it the disc would show a faint edge.
        stops.push_back({q, WHITE, std::pow(1 - far * far, 2) * (1 - .45 * far) - .0475 * q});
    }
    c.disc(48, 48, 48).fade({48, 48, 0}, {48, 48, 48}, stops);
}

SERIES("w002_oxygen4deepwick", 3, 60, 60) {
    c.disc(30, 30, 28.3).stroke(2, ABYSS, .45);  // without it, the bubble is lost in the bright water
    bubble(c, 30, 30, 27, GASES[frame]);
}
