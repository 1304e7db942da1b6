// The mill, cut open. Its floors are seen a little from above: machines stand 30 above a storey's origin, and coins roll
// along the front edge of the boards.
#include "../../shared/mill/mill.h"

// Paints the backdrops of a storey, the parts that frame them and the passages between storeys.
// Small helpers lay one layer each, and the two storey pictures call them from back to front:
// wall, bricks, fittings, then the shadows. Both put the origin at the middle of the bottom edge,
// so x runs from -415 to 415 and the ceiling is at -372; pendant and shadeEdges rely on that. The
// wall strips near the end reuse limewash and gloom.
constexpr Color LIMEWASH = rgb(0xD8BC98), CELLAR = rgb(0x48343E);

static void limewash(Canvas& c, double top, double bottom) {  // uses up the path
    const auto soiled = [](double share) { return mix(LIMEWASH, BRICK.shade, share); };
    // Stops only .005 apart give the brick band its hard edges. In the room, with top -382 and
    // bottom 0, the band lies from about -120 to -115, and moving either bound moves it.
    c.fade(0, top, 0, bottom,
           {{0, soiled(.42)},
            {.4, LIMEWASH},
            {.68, LIMEWASH},
            {.685, BRICK.body},
            {.7, BRICK.body},
            {.705, soiled(.42)},
            {1, soiled(.6)}});
}

static void gloom(Canvas& c, double top, double bottom) {
    c.fade(0, top, 0, bottom, {{0, mix(CELLAR, FOG, .6)}, {.5, CELLAR}, {1, mix(CELLAR, FOG, .3)}});
}

static void looseBricks(Canvas& c, double x, double y, Color color) {  // where the limewash has come off
    // Steps of 40 and 17 with bricks of 37 by 14 leave joints of 3. The patch reaches from x - 20
    // to x + 97 and from y to y + 48.
    for (const Corner& at : {Corner{0, 0}, {40, 0}, {20, 17}, {60, 17}, {-20, 17}, {40, 34}})
        c.box(x + at.x, y + at.y, 37, 14, 3).fill(color, 0, .34);
}

// The corner value 60 is half the width, so the two upper corners meet in a half circle. Hole,
// glass and frame all take their shape from here.
static Way archAt(double x, double y) { return {{x, y, 60}, {x + 120, y, 60}, {x + 120, y + 150}, {x, y + 150}}; }

static void window(Canvas& c, double x, double y) {
    c.poly(archAt(x, y)).pane(0, .2);
    // At 40 from the side the arch is about 3.4 below its top, so bars that start at 4 begin just
    // inside it.
    for (double bar : {40., 80.}) c.from(x + bar, y + 4).to(x + bar, y + 150);
    for (double bar : {50., 100.}) c.from(x, y + bar).to(x + 120, y + bar);
    c.stroke(4, IRON.deep);
    // The wider dark stroke stays visible as an edge of 2 on both sides of the next one. Together
    // they cover the ends of the bars.
    c.poly(archAt(x, y)).stroke(14, BRICK.deep);
    c.poly(archAt(x, y)).stroke(10, BRICK.body);
    board(c, x - 12, y + 148, 144, 10, BRICK);
}

static void pendant(Canvas& c, double x) {
    haze(c, x, -270, 270, 270, CANDLE, .6);
    shaft(c, x, -322, 0, 130, 380, rgb(0xFFF8D8), .5);
    c.from(x, -372).to(x, -336).stroke(3, INK);
    c.disc(x, -318, 10).fill(WHITE);
    // The shade comes after the bulb and hides its upper half, down to -318.
    c.poly({{x - 30, -318}, {x - 8, -340, 5}, {x + 8, -340, 5}, {x + 30, -318}}).solid(IRON, SMALL);
}

static void shadeEdges(Canvas& c) {  // the shadows of the ceiling and the left wall
    c.box(-415, -372, 830, 44).fade(0, -362, 0, -328, {{0, SHADOW, .4}, {1, SHADOW, 0}});
    c.box(-415, -372, 36, 372).fade(-403, 0, -379, 0, {{0, SHADOW, .4}, {1, SHADOW, 0}});
}

PICTURE("w001_buildingRoom4new0000", 830, 372) {
    c.at(415, 372, [&] {
        // The arch shares the wall's path and so becomes a hole; its corner must match the window
        // call below.
        limewash(c.box(-415, -372, 830, 372).poly(archAt(-366, -332)), -382, 0);
        looseBricks(c, 280, -300, BRICK.body);
        looseBricks(c, 10, -200, BRICK.body);
        window(c, -366, -332);
        for (double x : {-170., 190.}) pendant(c, x);
        shadeEdges(c);
    });
}

PICTURE("w001_buildingCellar4new0000", 830, 372) {
    c.at(415, 372, [&] {
        gloom(c.box(-415, -372, 830, 372), -382, 0);
        for (const Corner& at : {Corner{-160, -340}, {250, -160}}) looseBricks(c, at.x, at.y, STEEL.body);
        for (double x : {-266., 0., 266.})  // blind vaults
            c.poly({{x - 112, -330, 120}, {x + 112, -330, 120}, {x + 112, -20}, {x - 112, -20}})
                .fade(0, -330, 0, -20, {{0, FOG, .5}, {1, FOG, .16}});
        faint(c, .6, [&] {
            for (double y : {-230., -140.}) {
                // The middle vessel is 14 taller and starts 14 higher, so all three stand on the
                // shelf at y.
                for (int i = 0; i < 3; i++)
                    c.box(208 + 42 * i, y - 32 - i % 2 * 14, 30, 32 + i % 2 * 14, 7)
                        .column(i % 2 ? COPPER : STEEL, SEAM);
                board(c, 192, y, 150, 11);
            }
            c.at(-402, -360, [&] {  // a cobweb
                for (double a = .15; a < 1.6; a += .32) c.from(0, 0).to(96 * std::cos(a), 96 * std::sin(a));
                for (double r : {30., 54., 78.}) {
                    c.from(r, 0);
                    // The threads run on to 1.75, past pi / 2, so they reach for the left wall: at
                    // r = 78 the last point is 14 left of the hub, which is 13 from that wall.
                    for (double a = .15; a < 1.8; a += .32) c.to(r * std::cos(a), r * std::sin(a));
                }
                c.stroke(SEAM, STEEL.light, .7);
            });
        });
        faint(c, .55, [&] { pendant(c, 0); });
        shadeEdges(c);
    });
}

PICTURE("w001_floor4new0000", 830, 38) {
    wash(c, 830, 38, {{0, OAK.deep}, {.3, OAK.shade}, {1, OAK.body}});
    // The joints lean outwards towards the front. Those at 440 still show at the back edge, at 19
    // and 811, so the loop must go beyond the half width of 415.
    for (double x = -600; x <= 600; x += 40) c.from(415 + x * .9, 0).to(415 + x, 38);
    c.stroke(SEAM, OAK.deep, .6);
    c.from(0, 1).to(830, 1).stroke(LINE, INK);
}

PICTURE("w001_buildingPier4new0000", 30, 372) {
    c.box(0, 0, 30, 372).fill(INK);
    bricks(c, 2.5, 0, 25, 372);
    c.box(2.5, 0, 9, 372).fade(2.5, 0, 11.5, 0, {{0, FLAME, .6}, {1, EMBER, 0}});
}

PICTURE("w001_buildingGirder4new0000", 868, 28) {
    c.box(3, 3, 862, 22, 2).solid(IRON);
    c.box(7, 8.5, 854, 11).fill(IRON.deep, 0, .6);
    // The end rivets are 830 apart, the width of a storey.
    rivets(c, IRON, 19, 14, 849, 14, 17, 3.4);
}

// One of the roof's six teeth; it reaches down behind the girder.
PICTURE("w001_roofMiddle4new0000", 150, 94) {
    c.at(5, 84, [&] { roofTooth(c); });
}

PICTURE("w001_buildingTower4new0000", 366, 508) {
    c.at(183, 506, [&] { chimney(c); });
}

// Its origin lies on the wall, 16 from the left and 30 from the bottom.
PICTURE("w001_buildingBalcony4new0000", 226, 204) {
    c.at(16, 174, [&] {
        // The posts are only gathered here; the tube call for the rail paints them too.
        for (double x = 44; x < 200; x += 37) c.from(x, -92).to(x, -164);
        c.from(14, -166).to(196, -166).tube(IRON, 5, SEAM, ROUND);
        c.from(16, 20).to(150, -42).from(16, -38).to(74, -8).tube(IRON, 9, 2, ROUND);
        c.box(8, -40, 12, 66, 2).solid(IRON, SMALL);
        c.poly({{12, -94}, {194, -94}, {204, -58}, {12, -58}}).fill(INK, LINE);
        c.poly({{12, -94}, {194, -94}, {204, -58}, {12, -58}}).fade(0, -94, 0, -58, {{0, OAK.shade}, {1, OAK.light}});
        // The factor 1.05 follows the right edge of the boards, which slants from 194 to 204.
        for (double x = 40; x < 190; x += 30) c.from(x, -94).to(x * 1.05, -58);
        c.stroke(SEAM, OAK.deep, .6);
        c.box(-13, -58, 219, 18, 2).solid(IRON);
        rivets(c, IRON, 0, -49, 192, -49, 5, 3.4);
    });
}

// ---- passages

// The hole in the boards, and the funnel that leads through the girder, cut open like the mill.
PICTURE("w001_buildingHoleDown4new0000", 120, 92) {
    c.at(60, 8, [&] {
        c.poly({{-52, 22}, {52, 22}, {36, 76, 3}, {-36, 76, 3}}).column(COPPER);
        c.poly({{-36, 22}, {36, 22}, {25, 76}, {-25, 76}}).fade(0, 22, 0, 76, {{0, NIGHT.deep}, {1, COPPER.deep}});
        collar(c, BRASS, 0, 76, 82, 9);
        c.poly({{-46, -4, 3}, {46, -4, 3}, {56, 26, 3}, {-56, 26, 3}}).solid(BRASS, SMALL);
        c.poly({{-39, 1}, {39, 1}, {45, 20}, {-45, 20}}).fill(NIGHT.deep, SEAM);
    });
}

PICTURE("w001_buildingHoleTrapdoor4new0000", 120, 40) {
    c.at(60, 8, [&] {
        // The lid overlaps the hole's dark mouth but leaves a rim of its brass frame in view. Both
        // pictures share the origin (60, 8), which keeps them aligned.
        c.poly({{-43, -3, 2}, {43, -3, 2}, {51, 23, 2}, {-51, 23, 2}}).solid(COBALT, SMALL);
        bothSides(c, [&] { c.from(26, -2).to(31, 22).tube(BRASS, 5, 1); });
        c.oval(0, 10, 9, 5).tube(BRASS, 3, 1);
    });
}

static Canvas& doorway(Canvas& c, double inset) {
    // The inset moves the sides and the top but not the sill at 129, and takes the same amount off
    // the corner radius. With 8 the opening is 54 wide and its radius 27, still a half circle.
    const double left = 3 + inset, right = 73 - inset;
    return c.poly({{left, left, 35 - inset}, {right, left, 35 - inset}, {right, 129}, {left, 129}});
}

PICTURE("w001_buildingHoleSide4new0000", 76, 130) {
    doorway(c, 0).solid(BRASS);
    doorway(c, 8).fill(INK, SEAM);
    doorway(c, 8).fade(0, 10, 0, 130, {{0, NIGHT.deep}, {.72, NIGHT.light}, {.73, OAK.shade}, {1, OAK.body}});
}

PICTURE("w001_buildingSideDoorClosed4new0000", 76, 130) {
    doorway(c, 8).solid(COBALT, SMALL);
    for (double y : {44., 104.}) c.box(11, y, 54, 7).barrel(BRASS, 1);
    knob(c, BRASS, 54, 78, 5, SEAM);
}

PICTURE("w001_buildingMoveSign4new0000", 48, 42) {
    c.poly({{4, 14, 1}, {24, 14}, {24, 4, 1}, {44, 21, 1}, {24, 38, 1}, {24, 28}, {4, 28, 1}}).solid(ENAMEL, SMALL);
}

// ---- the walls of old saves, which are stretched

PICTURE("w001_bgdWall4new0000", 8, 200) { limewash(c.box(0, 0, 8, 200), 0, 200); }
PICTURE("w001_bgdWallCellar4new0000", 8, 200) { gloom(c.box(0, 0, 8, 200), 0, 200); }
PICTURE("w001_bgdBuildingOutline4new0000", 10, 10) { c.box(0, 0, 10, 10).fill(IRON.shade); }
PICTURE("w001_bgdBrickWall4new0000", 120, 50) { looseBricks(c, 21, 1, BRICK.body); }
PICTURE("w001_bgdBrickCellar4new0000", 120, 50) { looseBricks(c, 21, 1, STEEL.body); }

PICTURE("w001_bgdWindow4new0000", 200, 200) {
    // The fade is stretched to 320 on a wall of 200, so it ends at .625, short of the brick band
    // at .68.
    limewash(c.box(0, 0, 200, 200).poly(archAt(40, 30)), 0, 320);
    window(c, 40, 30);
}
