// The mine, its ore and the wagons that carry it away.
#include "paintbox.h"

constexpr Material ROCK{rgb(0xCDB9AA), rgb(0x97837B), rgb(0x6E5C5A), rgb(0x4A3A3F), rgb(0x30242B)};
// Mixed from COPPER and NIGHT, so a change to either also recolours the ore.
constexpr Material ORE{COPPER.light, mix(COPPER.shade, COPPER.body, .5), mix(COPPER.shade, NIGHT.light, .5),
                       COPPER.deep, NIGHT.shade};
// Shared by the unlit lamp in the adit and the burning one in the light picture. Both pictures put
// their origin at the middle of the lower edge, so the lamps coincide when overlaid.
constexpr double LAMP_Y = -98;

static void nugget(Canvas& c, const Material& m, double x, double y, double radius, double turn, double line) {
    c.at(x, y, turn, 1, [&] {
        // Corners are fractions of the radius, so one shape serves all sizes. The edge shrinks
        // below a radius of 7.2: a radius of 3 gets .75 instead of 1.8.
        const double r = radius;
        c.poly({{-r, -.2 * r, 1},
                {-.4 * r, -.9 * r, 1},
                {.6 * r, -.8 * r, 1},
                {r, .2 * r, 1},
                {.3 * r, .9 * r, 1},
                {-.7 * r, .7 * r, 1}})
            .solid(m, {.edge = std::min(1.8, r / 4), .line = line, .contrast = 1.4});
    });
}

// A hammer can stand on it.
static void platform(Canvas& c, double x, double y, double ground) {
    // Caps the braces' drop on tall platforms: a height of 90 counts as 62. Below, a height of
    // 26.5 still gets braces, one of 16.5 does not.
    const double depth = std::min(ground - y, 62.);
    for (double side : {-1, 1})
        if (depth > 25) c.from(x + side * 22, y + 8).to(x - side * 22, y + depth - 4).tube(OAK, 4.5, 2);
    // Starting 4 below y and 4 shorter than the height, the legs end exactly on the ground line.
    for (double side : {-1, 1}) board(c, x + side * 23 - 4, y + 4, 8, ground - y - 4);
    board(c, x - 31, y + 1.5, 62, 8);
    rivets(c, BRASS, x - 23, y + 5.5, x + 23, y + 5.5, 2, 2.2);
}

static void hill(Canvas& c) {
    const auto crag = [&](const Way& corners) { c.poly(corners).cast(5).solid(ROCK, {.edge = 2.6}); };
    // Crags are painted from back to front: the peak, the two flanks, then the low rock at the
    // left. Cracks follow the crag they lie on, or it would cover them.
    crag({{-72, -3}, {-58, -98, 5}, {-28, -122, 4}, {-14, -140, 5}, {18, -136, 5}, {44, -106, 5}, {72, -3}});
    c.from(-28, -120).to(-20, -108).to(-30, -96).stroke(SEAM, ROCK.deep, .8);
    c.from(18, -134).to(20, -116).to(34, -102).stroke(SEAM, ROCK.deep, .8);
    crag({{20, -3}, {36, -88, 4}, {58, -98, 5}, {82, -76, 5}, {90, -42, 4}, {106, -3, 2}});
    crag({{-108, -3, 2}, {-96, -52, 4}, {-84, -84, 5}, {-58, -94, 5}, {-36, -74, 4}, {-20, -3}});
    c.from(-96, -52).to(-78, -56).to(-66, -42).stroke(SEAM, ROCK.deep, .8);
    c.from(82, -74).to(68, -62).to(70, -46).stroke(SEAM, ROCK.deep, .8);
    crag({{-98, -3, 2}, {-88, -26, 4}, {-66, -33, 4}, {-46, -20, 4}, {-42, -3, 2}});
    const Circle veins[] = {{-72, -72, 6}, {-60, -64, 4},  {-74, -16, 4.5}, {60, -78, 5.5},
                            {70, -36, 6},  {58, -48, 3.5}, {-4, -126, 4.5}, {6, -121, 3}};
    // The x position doubles as the angle, which turns the nuggets differently yet identically at
    // every painting.
    for (const Circle& vein : veins) nugget(c, BRASS, vein.x, vein.y, vein.radius, vein.x, SEAM);
}

static void adit(Canvas& c) {
    c.box(-33, -70, 66, 67).fade({0, -20, 4}, {0, -24, 52}, {{0, SHADOW}, {1, NIGHT.body}});
    // Two frames deeper in the shaft, the further one first: at .46 its top lies at about -35, at
    // .72 at about -50.
    for (double scale : {.46, .72})
        c.from(-30 * scale, -3)
            .to(-28 * scale, -8 - 58 * scale)
            .to(28 * scale, -8 - 58 * scale)
            .to(30 * scale, -3)
            .stroke(7 * scale, OAK.shade, scale);
    for (double x : {-42, 30}) board(c, x, -70, 12, 67.5);
    c.box(-50, -82, 100, 15, 2).cast(5).fill(OAK.body);
    board(c, -50, -82, 100, 15);
    for (double x : {-36, 36}) {
        c.box(x - 8, -83, 16, 24, 2).solid(VERDIGRIS, STOUT);
        rivets(c, BRASS, x, -76, x, -65, 2, 2.2);
    }
    lamp(c, 0, LAMP_Y, 12, false);
}

// Stands on its lower edge.
PICTURE("w004_mineBody4new0000", 336, 152) {
    c.at(168, 152, [&] {
        // The first two platforms end above the ground, at -60 and -10; the hill must follow to
        // hide their feet.
        platform(c, -65, -150, -60);
        platform(c, 72, -131, -10);
        platform(c, -132, -29, -2.5);
        platform(c, 120, -19, -2.5);
        hill(c);
        adit(c);
    });
}

// Laid over the mine, on the same lower edge: the lamp burns, and so does one far down the shaft.
PICTURE("w004_mineLight4new0000", 90, 142) {
    c.at(45, 142, [&] {
        // Keeps the glow inside the shaft: its radius of 58 would otherwise spill over the posts
        // at 30 and the beam.
        c.box(-28, -65, 56, 62).inside([&] {
            c.glow(0, -22, 58, EMBER, .85);
            c.glow(0, -22, 26, FLAME, .9);
        });
        lamp(c, 0, LAMP_Y, 12, true);
    });
}

// Stands on its lower edge. Dark, for its amount is written on it in gold.
SERIES("w004_ore4new", 1, 68, 48) {
    const Circle lumps[] = {{34, 13, 10}, {22, 23, 10}, {46, 22, 10}, {13, 36, 10},
                            {55, 36, 10}, {34, 27, 11}, {26, 37, 9},  {42, 37, 9}};
    // Later lumps overlap earlier ones, so the pile builds from the top down, and the gold grains
    // go on last.
    for (const Circle& lump : lumps) nugget(c, ORE, lump.x, lump.y, lump.radius, lump.x + frame, 2);
    const Circle gold[] = {{32, 9, 5}, {49, 17, 4.5}, {18, 19, 4}, {41, 12, 2.5}, {26, 17, 2.5}};
    for (const Circle& grain : gold) nugget(c, BRASS, grain.x, grain.y, grain.radius, grain.y, 1);
}

// Stands on the rail with its lower edge; its wheels are pictures of their own.
PICTURE("w004_wagonBody4new0000", 78, 48) {
    c.box(7, 33, 64, 6, 2).barrel(IRON, 2);
    c.poly({{6, 7}, {72, 7}, {65, 34, 4}, {13, 34, 4}}).solid(VERDIGRIS, {.contrast = 1.3});
    c.box(3, 3, 72, 6.5, 3).barrel(BRASS);
    for (double x : {13.5, 64.5}) rivet(c, BRASS, x, 16, 1.8);
}

PICTURE("w999_mineTrackWheel4new0000", 24, 24) {
    c.disc(12, 12, 9.5).even(BRASS, {12, 12, 10}, 2);
    // Three holes a third of a turn apart; they reach 7.4 from the axle, inside the rim at 9.5.
    for (int i = 0; i < 3; i++) c.at(12, 12, i * 2 * pi / 3, 1, [&] { c.disc(5, 0, 2.4).fill(INK); });
}
