// The pictures of the worlds, seen through brass windows.
#include "../../shared/woodwork/woodwork.h"
#include "interface.h"

// The worlds are drawn in a square of this size; gameIcon scales it down.
constexpr double SIZE = 200;

// The middle colour is reached at .6 of the way from 10 to 180, at y = 112.
static void sky(Canvas& c, Color top, Color middle, Color bottom) {
    c.box(0, 0, SIZE, SIZE).fade(0, 10, 0, 180, {{0, top}, {.6, middle}, {1, bottom}});
}
// Rows are 13 high and joints 28 apart, with every other row shifted by 14.
static void bricks(Canvas& c, double x, double y, double width, double height, const Material& m) {
    c.box(x, y, width, height).solid(m);
    // Clips the joints to the wall, as the last row and the last bricks may reach beyond it: a
    // height of 82 takes 7 rows, which are 91 high.
    c.box(x, y, width, height).inside([&] {
        for (int row = 0; row * 13 < height; row++) {
            c.from(x, y + row * 13).to(x + width, y + row * 13);
            for (double joint = x + (row % 2 ? 14 : 0); joint < x + width; joint += 28)
                c.from(joint, y + row * 13).to(joint, y + row * 13 + 13);
        }
        // All joints are gathered into one path and stroked once, so that crossings do not get
        // darker.
        c.stroke(1.4, m.deep, .5);
    });
}

static void workshop(Canvas& c) {
    bricks(c, -4, -4, 208, 208, NIGHT);
    c.glow(44, 48, 150, EMBER, .62);
    // The wheels mesh. Their centres are 76.7 apart, the sum of the radii 30.7 and 46, and both
    // have about 2.56 of radius for each tooth. The turn of 5 degrees puts the line between them,
    // at -39.7, one and a half teeth of 30 degrees away, so that a tooth meets a gap. Change
    // radius, teeth, place and turn only together.
    cog(c, COPPER, 66, 126, 30.7, 12, 5, 5 * pi / 180);
    cog(c, BRASS, 125, 77, 46, 18, 6);
    axleCap(c, BRASS, 66, 126, 5);
    axleCap(c, BRASS, 125, 77, 6);
    lamp(c, 42, 48, 14, true);
    rail(c, -20, 163, 120);
    rail(c, 100, 163, 120);
    for (double x : {112.0, 152.0}) {
        coin(c, BRASS, x, 147, 15);
        // The coin on the left, at 112, gets the 2 and the one at 152 the 5.
        number(c, x < 130 ? "2" : "5", x, 147, 14, BRASS.glint, BRASS.deep, 1.4, .2);
    }
}

static void crystal(Canvas& c) {
    c.glow(0, 0, 74, PEARL.light, .6);
    gem(c, PEARL);
    // One brass cap is described at the top, and its copy half a turn on holds the bottom.
    around(c, 2, 0, [&](int) { c.poly({{-11, -24, 1}, {-5, -38, 2}, {5, -38, 2}, {11, -24, 1}}).solid(BRASS, FINE); });
    sparkle(c, -10, -10, 15, WHITE);
}

// Drawn 100 wide about the middle of its ground and then scaled, so a width of 48 shrinks
// everything to .48, the crystal included. The darker rock lies behind and comes first.
static void island(Canvas& c, double x, double y, double width, const Material& ground) {
    c.at(x, y, 0, width / 100, [&] {
        c.poly({{-32, 10}, {32, 10}, {26, 48, 3}, {14, 44}, {-12, 46}, {-22, 54, 3}}).solid(darker(CRAG));
        c.poly(
             {{-48, 0}, {48, 0}, {40, 30, 3}, {28, 22}, {16, 46, 3}, {1, 70, 3}, {-14, 44, 2}, {-28, 24}, {-39, 33, 3}})
            .solid(CRAG);
        c.box(-52, -7, 104, 14, 7).solid(ground);
        c.disc(0, 29, 16).fill(COBALT.shade, 2);
        hoop(c, BRASS, 0, 29, 13, 18);
        c.at(0, 29, .4, .28, [&] { crystal(c); });
    });
}
static void islands(Canvas& c) {
    sky(c, rgb(0x388CE6), rgb(0x88D8FF), rgb(0xFFF0DC));
    haze(c, 10, 10, 130, 130, ENAMEL.light, .9);
    billows(c, {{176, 160, 26}, {20, 168, 28}, {146, 182, 24}, {56, 186, 22}, {100, 200, 28}, {184, 196, 24}}, CLOUD);
    // The rope is painted before both islands, which cover its ends.
    c.from(120, 98).to(150, 62).stroke(2.5, INK);
    island(c, 160, 54, 48, PEARL);
    // The tower stands down to 102, while the ground of the island painted last begins at about
    // 98, so its foot is hidden in the turf.
    c.box(62, 62, 40, 40).column(PARCHMENT);
    c.from(58, 64).curve(58, 44, 76, 46, 82, 36).curve(88, 46, 106, 44, 106, 64).close().ball(COPPER);
    coinDoor(c, BRASS, 82, 82, 11);
    island(c, 82, 106, 108, TURF);
}

static void assemblyLine(Canvas& c) {
    sky(c, rgb(0x50224E), rgb(0xF08C48), rgb(0xFFD880));
    c.glow(34, 84, 70, rgb(0xFFD070), .9);
    c.disc(34, 84, 19).fill(rgb(0xFFF4C8));
    c.box(-5, 150, 210, 60).fade(0, 150, 0, 190, {{0, rgb(0xA06444)}, {1, rgb(0x503034)}});
    // Corner merely holds place and size here. One entry must name the type, as the loop cannot
    // deduce it from bare braces. A lump at (30, 172) of size 10 gets the corners (20, 172), (27,
    // 162), (40, 169) and (34, 180).
    for (const Corner& coal : {Corner{30, 172, 10}, {46, 178, 8}, {160, 174, 10}})
        c.poly({{coal.x - coal.radius, coal.y, 2},
                {coal.x - 3, coal.y - coal.radius, 2},
                {coal.x + coal.radius, coal.y - 3, 2},
                {coal.x + 4, coal.y + coal.radius * .8, 2}})
            .solid(NIGHT, SMALL);

    // The mill, cut open, with a stomper at work
    c.poly({{142, 70}, {146, 20}, {164, 20}, {168, 70}}).column(BRICK);
    collar(c, IRON, 155, 22, 26, 7);
    // Three roofs, each 42 wide and set 42 apart, so they join into a saw-tooth; the wall painted
    // next covers their feet.
    for (double x : {46., 88., 130.}) c.poly({{x, 70}, {x + 9, 46, 1}, {x + 42, 70}}).solid(BRICK, SMALL);
    bricks(c, 44, 68, 130, 82, BRICK);
    c.box(53, 72, 112, 76).fill(rgb(0xE8CCA0), 2);
    // Clipped, since a glow of radius 70 would spill over the walls of the room.
    c.box(53, 72, 112, 76).inside([&] { c.glow(109, 84, 70, ENAMEL.light, .8); });
    for (double x : {78., 130.}) c.box(x, 104, 10, 42).solid(COBALT, STOUT);
    // The rod joins the head and the stamp, which are painted over its ends. The stamp stops at
    // 124, 5 above the coin, whose top is at 137 - 8 = 129.
    rod(c, STEEL, 109, 100, 109, 116, 7);
    c.poly({{101, 114}, {117, 114}, {121, 124}, {97, 124}}).column(BRASS, 2);
    c.poly({{74, 106}, {74, 92}, {82, 84}, {136, 84}, {144, 92}, {144, 106}}).solid(COBALT);
    gauge(c, 91, 95, 7, .7);
    for (double x : {64., 109., 154.}) coin(c, BRASS, x, 137, 8);
    for (double y : {66., 146.}) c.box(40, y, 138, 7, 1).solid(IRON, STOUT);
}

static void underwater(Canvas& c) {
    sky(c, rgb(0x2CC4CC), rgb(0x0C4C8C), rgb(0x103470));
    for (double x : {10., 66., 124.}) shaft(c, x, 0, .3, 22, 170, FOAM, .4);
    c.box(0, 168, SIZE, 40).fade(0, 168, 0, 195, {{0, rgb(0x346490)}, {1, rgb(0x4884A0)}});
    // Each plant is six leaves, 10 apart in height and leaning .6 to alternate sides of upright. i
    // / 5. runs from 0 to 1, from the dark colour at the bottom to the bright one at the top.
    for (double x : {24., 178.})
        for (int i = 0; i < 6; i++)
            leaf(c, x, 176 - 10 * i, -pi / 2 + (i % 2 ? .6 : -.6), 24, 5)
                .fill(mix(rgb(0x14607C), rgb(0x2CA890), i / 5.));

    haze(c, 100, 136, 50, 40, FOAM, .6);
    c.poly({{50, 184, 3}, {76, 164, 6}, {85, 142, 2}, {100, 147, 3}, {115, 142, 2}, {125, 166, 6}, {150, 184, 3}})
        .solid(CORAL);
    c.from(93, 147).to(89, 162).to(82, 172).from(108, 147).to(112, 166).stroke(3, FOAM, 1, ROUND);
    // A faint filling and a stronger rim make a bubble.
    for (auto [x, y, radius] : {Three{98, 130, 6}, {105, 116, 5}}) {
        c.disc(x, y, radius).fill(FOAM, 0, .3);
        c.disc(x, y, radius).stroke(1.6, WHITE, .9);
    }

    // Pipe, dome and keel come before the hull, which covers where they enter it: the pipe starts
    // at 56, below the top of the hull at 50.
    pipe(c, COPPER, {{60, 56}, {60, 32, 6}, {47, 32}}, 6);
    c.arc(102, 52, 24, pi, 2 * pi).close().ball(PEARL);
    c.poly({{80, 92}, {120, 92}, {134, 106, 2}, {66, 106, 2}}).column(COPPER);
    c.box(28, 50, 144, 44, 22).barrel(BRASS);
    for (double x : {82., 118.}) flange(c, COPPER, x, 72, 6, 46);
    for (double x : {62., 100., 138.}) porthole(c, COPPER, x, 72, 13);
}

// How it all began: pegged wheels in a summer wood.
static void earliest(Canvas& c) {
    sky(c, rgb(0xB4D060), rgb(0x3C7840), rgb(0x183C2C));
    c.glow(70, 20, 120, rgb(0xFFF8C0), .7);
    // Trunks narrow to two thirds at the top. Thin ones look distant because they are fainter: a
    // width of 7 gives .35, while 20 and more give 1.
    for (const auto& [x, width] : {std::pair{22., 20.}, {74, 7}, {118, 9}, {176, 24}})
        c.poly({{x - width / 3, 0}, {x + width / 3, 0}, {x + width / 2, 170}, {x - width / 2, 170}})
            .fill(rgb(0x1C4830), 0, std::min(1., width / 20));
    c.oval(110, 196, 140, 40).fade(0, 156, 0, 200, {{0, rgb(0x78B048)}, {1, rgb(0x1C4830)}});
    // The crowns hang lower towards the sides: y is 16 at x = 4 but under 4 at x = 100.
    for (double x = 4; x < SIZE; x += 24) c.disc(x, 2 + std::abs(x - 90) / 6, 20).fill(rgb(0x36521B));
    c.at(54, 64, 0, .46, [&] { woodwork::patchedBalloon(c); });
    // Pegs first, then the wheels that cover their roots. The small plain wheel shares the axle of
    // the large one.
    c.at(124, 106, [&] {
        woodwork::pegs(c, 46, 18);
        woodwork::spokedWheel(c, LIMEWOOD, 46);
        woodwork::plainWheel(c, woodwork::SEASONED, 17);
    });
    // The turn of .1 brings a peg of this wheel close to the line between the two centres, where
    // the 18 pegs of the large wheel, 20 degrees apart, leave a gap.
    c.at(54, 146, .1, 1, [&] {
        woodwork::pegs(c, 26, 11);
        woodwork::plainWheel(c, woodwork::SEASONED, 26);
    });
}

// Runs 20 beyond the picture on both sides, so no end of it is seen.
static void belt(Canvas& c, double y) {
    c.box(-20, y, 240, 17, 8).solid(IRON);
    for (double x = 8; x < SIZE; x += 26) c.disc(x, y + 8.5, 5.5).ball(STEEL, SEAM);
}
// Placed by its lower edge, so it can be stood on a belt. The frame comes last and covers the ends
// of the diagonal.
static void crate(Canvas& c, double x, double bottom, double size) {
    c.box(x, bottom - size, size, size, 2).solid(OAK);
    c.from(x + 5, bottom - 5).to(x + size - 5, bottom - size + 5).stroke(5, OAK.shade);
    c.box(x + 3, bottom - size + 3, size - 6, size - 6, 1).stroke(3.5, OAK.light);
}
static void factory(Canvas& c) {
    c.box(-5, -5, 210, 210).solid({GLASS.glint, GLASS.light, rgb(0x3A6670), GLASS.body, GLASS.shade});
    // Lays the bars of the whole window as one path, stroked once below.
    for (int i = 0; i < 6; i++) c.from(i * 40, 0).to(i * 40, 200).from(0, i * 40 + 6).to(200, i * 40 + 6);
    c.stroke(2, GLASS.shade, .5);
    c.glow(100, 20, 130, FLAME, .35);
    c.box(-10, 18, 220, 11, 2).barrel(BRASS);
    rod(c, STEEL, 112, 28, 112, 58, 8);
    c.box(96, 22, 32, 16, 3).solid(IRON);
    // The claw ends at x = 95 and 129, just outside the crate it holds, which spans 97 to 127 and
    // hangs 8 above the belt.
    for (double side : {-1.0, 1.0})
        c.from(112, 58).to(112 + side * 22, 68).to(112 + side * 17, 88).tube(BRASS, 7, 2, ROUND);
    knob(c, COPPER, 112, 58, 8);
    crate(c, 97, 102, 30);
    belt(c, 110);
    coin(c, BRASS, 34, 96, 13);
    coin(c, BRASS, 168, 96, 13);
    belt(c, 172);
    crate(c, 22, 171, 32);
    crate(c, 128, 171, 32);
    coin(c, COPPER, 91, 157, 13);
}

// Worlds of which nothing is known yet: light falls through closed shutters.
static void shutters(Canvas& c) {
    c.box(0, 0, SIZE, SIZE).fill(FLAME);
    // The two shutters leave a slit of 2, from 99 to 101, through which the flame colour behind
    // them shows.
    for (double x : {8.0, 101.0}) {
        board(c, x, -5, 91, 210);
        for (int i = 0; i < 7; i++) board(c, x + 13, 20 + i * 24, 65, 20);
    }
    c.glow(100, 100, 110, EMBER, .35);
    for (double y : {52.0, 148.0}) {
        c.box(-5, y - 8, 210, 16, 2).cast(4).solid(IRON);
        rivets(c, IRON, 26, y, 174, y, 4, 3.5);
    }
}

// Returns the function that paints a world. Frames 5 to 12 and 14 have no scene of their own and
// fall to the shutters; a new world needs a case here.
static void (*sceneOf(int frame))(Canvas&) {
    switch (frame) {
        case 0: return workshop;
        case 1: return cityAtDawn;
        case 2: return islands;
        case 3: return assemblyLine;
        case 4: return underwater;
        case 13: return earliest;
        case 15: return factory;
        default: return shutters;
    }
}

static void worldWindow(Canvas& c, int world) {
    c.box(2.5, 2.5, 195, 195, 20).solid(BRASS);
    // Scenes paint the full square of 200, but only 10 to 190 is seen, so they can run over the
    // edge freely.
    c.box(10, 10, 180, 180, 13).inside([&] {
        sceneOf(world)(c);
        // Shades the pane towards its frame: the strokes grow from 1 to 18, so all 18 faint layers
        // lie on the edge, and only the widest reaches nearly 9 inwards.
        for (int width = 1; width <= 18; width++) c.box(10, 10, 180, 180, 13).stroke(width, SHADOW, .035);
    });
    // Painted after the clip has ended, so the seam shows on both sides of the edge.
    c.box(10, 10, 180, 180, 13).stroke(SEAM * 2, INK);
}

SERIES("wadd_WorldsIcons4new", 16, SIZE, SIZE) { worldWindow(c, frame); }

// The icons of the three games, by their codes: each shows the game's first world.
constexpr double ICON = 256 / 3.;  // 128 pixels
// Scales the whole window by 85.33 / 200, about .43.
static void gameIcon(Canvas& c, int world) {
    c.at(0, 0, 0, ICON / SIZE, [&] { worldWindow(c, world); });
}
// packAtlas saves pictures whose names begin with "icon" as files of their own, so these names
// must keep that beginning.
PICTURE("icon0004", ICON, ICON) { gameIcon(c, 0); }
PICTURE("icon0001", ICON, ICON) { gameIcon(c, 3); }
PICTURE("icon0002", ICON, ICON) { gameIcon(c, 4); }

// Hangs over a world that is still closed.
PICTURE("wadd_LockOnWorld4new0000", 74, 90) {
    // The shackle goes down to 42, and the body, which starts at 37, is painted over its ends.
    c.from(20, 42).to(20, 26).arc(37, 26, 17, pi, 2 * pi).to(54, 42).tube(STEEL, 10);
    c.box(6, 37, 62, 49, 8).cast(3).solid(BRASS);
    c.box(12, 43, 50, 37, 5).solid(SIGNAL, {.line = SEAM});
    c.disc(37, 57, 6.5).fill(INK);
    c.poly({{34, 58}, {40, 58}, {42, 73, 1}, {32, 73, 1}}).fill(INK);
}
