#include "interface.h"

// The quiet ground of every panel. Panels are stretched, so no light may run along them: `EVEN`.
static const Material FIELD{rgb(0x6E9490), rgb(0x3E5C5E), rgb(0x22363B), rgb(0x18282D), rgb(0x101B20)};
constexpr Finish EVEN{.contrast = 0}, INNER{.edge = 1.2, .line = SEAM, .contrast = 0};

static void recess(Canvas& c, double x, double y, double width, double height, double radius) {
    c.box(x, y, width, height, radius).solid(FIELD, {.edge = 0, .line = SEAM, .contrast = 0});
    for (int i = 12; i > 0; i -= 2)
        c.box(x + i / 2.0, y + i / 2.0, width - i, height - i, radius).stroke(i, SHADOW, .07);
}

// Cut into nine parts, 45 from each side.
PICTURE("w000_NinePartAll4new0000", 156, 170) {
    c.box(2.5, 2.5, 151, 165, 13).solid(BRASS, EVEN);
    c.box(7, 7, 142, 156, 10).stroke(3.5, BRASS.light, .6);
    c.box(11, 11, 134, 148, 7)
        .solid({BRASS.deep, BRASS.deep, BRASS.shade, BRASS.light, BRASS.light},
               {.edge = 1.2, .line = 0, .contrast = 0});
    recess(c, 15, 15, 126, 140, 5);
    for (double x : {3.0, 119.0})
        for (double y : {3.0, 133.0}) {
            c.box(x, y, 34, 34, 9).cast(3, .4).solid(BRASS);
            knob(c, BRASS, x + 17, y + 17, 7.5, SEAM);
        }
}

// ---- the menu's tabs, closed all round: under a notch they do not touch the screen's edge

static void tab(Canvas& c, double width) {
    constexpr Material leather{rgb(0x9A6E58), rgb(0x6E4A42), rgb(0x4A3030), rgb(0x35222A), NIGHT.deep};
    c.box(2.5, 2.5, width - 5, 61, 12).solid(BRASS, EVEN);
    c.box(6.5, 6.5, width - 13, 53, 8).solid(leather, INNER);
    c.box(6.5, 6.5, width - 13, 53, 8).inside([&] {
        c.box(0, 0, width, 30).fade(0, 0, 0, 30, {{0, SHADOW, .45}, {1, SHADOW, 0}});
    });
}
PICTURE("w000_newintLongTab4deepwick0000", 220, 66) { tab(c, 220); }
PICTURE("w000_newintTabBase4deepwick0000", 80, 66) { tab(c, 80); }

// The lamp light on both sides of the chosen tab.
static void sideLight(Canvas& c, double height) {
    c.box(2.5, height / 2 - 18, 4, 36, 2).fill(BRIGHT);
    c.box(6.5, height / 2 - 25, 27, 50, 8).fade(4, 0, 32, 0, {{0, FLAME, .5}, {1, EMBER, 0}});
}
PICTURE("w000_newintLeftHghlight4deepwick0000", 34, 50) { sideLight(c, 50); }
PICTURE("w000_newintRightHighlight4deepwick0000", 34, 56) {
    c.mirrored(17, [&] { sideLight(c, 56); });
}

// ---- shop

constexpr double SIDE = 96;

PICTURE("w000_newIntShopBase4deepwick0000", SIDE, SIDE) {
    c.box(2.5, 2.5, SIDE - 5, SIDE - 5, 12).solid(BRASS);
    c.box(7, 7, SIDE - 14, SIDE - 14, 8).solid(VERDIGRIS, {.edge = 0, .line = SEAM, .contrast = .7});
    c.box(7, 7, SIDE - 14, SIDE - 14, 8).inside([&] {
        c.box(0, 0, SIDE, SIDE).fade({44, 36, 20}, {48, 44, 66}, {{0, VERDIGRIS.light, .35}, {1, VERDIGRIS.deep, .3}});
        c.box(0, 52, SIDE, 44).fade(0, 52, 0, 72, {{0, VERDIGRIS.deep, 0}, {1, VERDIGRIS.deep, .75}});
    });
}
// Both halves of the bright frame round the chosen tile.
static void chosen(Canvas& c, double top) {
    c.at(0, -top, [&] {
        c.box(4.5, 4.5, SIDE - 9, SIDE - 9, 10).stroke(8, FLAME, .45);
        c.box(4.5, 4.5, SIDE - 9, SIDE - 9, 10).stroke(4, BRIGHT);
    });
}
PICTURE("w000_newintShopButtonTopHighlight4deepwick0000", SIDE, SIDE / 2) { chosen(c, 0); }
PICTURE("w000_newintShopButtonBottomHighlight4deepwick0000", SIDE, SIDE / 2) { chosen(c, SIDE / 2); }
PICTURE("w000_newintFreeItemsHighlight4deepwick0000", 50, 26) {  // a tag for the number of free items
    c.poly({{2.5, 2.5, 10}, {47.5, 2.5, 2}, {41, 12.5, 1}, {47.5, 22.5, 2}, {2.5, 22.5, 2}})
        .solid(PARCHMENT, {.edge = 1.5, .line = 2});
}

PICTURE("w000_newintShopSideBtn4deepwick0000", 54, 112) {  // mirrored at the right edge of the screen
    c.box(-20, 2.5, 71, 107, 14).solid(BRASS, EVEN);
    recess(c, -20, 8, 65.5, 96, 9);
}
static void rowButton(Canvas& c, double turn) {
    c.box(2.5, 2.5, 39, 39, 9).solid(BRASS, {.edge = 1.6});
    c.box(6.5, 6.5, 31, 31, 6).solid(NIGHT, SUNK);
    c.at(22, 22, turn, 1, [&] { c.poly({{11, 0, 1.5}, {-7, 11, 1.5}, {-7, -11, 1.5}}).fill(ENAMEL.light, 2); });
}
PICTURE("w000_newIntMinusRowButton4deepwick0000", 44, 44) { rowButton(c, -pi / 2); }
PICTURE("w000_newintPlusRowButton4deepwick0000", 44, 44) { rowButton(c, pi / 2); }

PICTURE("w000_tab4ShopIconAndPrice4deepwick0000", 250, 94) {
    c.box(2.5, 2.5, 245, 89, 14).solid(BRASS);
    recess(c, 8, 8, 116, 78, 9);
    recess(c, 126, 8, 116, 78, 9);
}
PICTURE("w000_shopAcceptBtn4deepwick0000", 112, 74) {
    c.box(2.5, 2.5, 107, 69, 9).solid(VERDIGRIS, {.line = SEAM});
    c.from(34, 38).to(50, 54).to(80, 20).stroke(15, INK);
    c.from(35.5, 39.5).to(50, 54).to(78.7, 21.5).stroke(11, ENAMEL.light);
}

// ---- the box of an offer or a question: a head and a body, each with two ends and a middle to stretch.
// Sides that join another piece are painted past the picture's edge.

static void head(Canvas& c, double x, double length) {
    c.box(x, 2.5, length, 49, 12).solid(BRASS, EVEN);
    c.box(x + 6, 8.5, length - 12, 37, 7).solid(NIGHT, INNER);
}
static void body(Canvas& c, double x, double length) {
    c.box(x, -30, length, 145.5, 6).solid(BRASS, EVEN);
    c.box(x + 5, -30, length - 10, 141, 3).solid(FIELD, INNER);
    c.box(x, 0, length, 14).fade(0, 0, 0, 14, {{0, SHADOW, .5}, {1, SHADOW, 0}});
}
PICTURE("w000_buyApproveBtnTopLeft4deepwick0000", 34, 54) { head(c, 2.5, 99); }
PICTURE("w000_buyApproveBtnTopMiddle4deepwick0000", 60, 54) { head(c, -99, 258); }
PICTURE("w000_buyApproveBtnTopRight4deepwick0000", 34, 54) { head(c, -67.5, 99); }
PICTURE("w000_buyApproveBtnBottomLeft4deepwick0000", 36, 118) { body(c, 2.5, 99); }
PICTURE("w000_buyApproveBtnBottomMiddle4deepwick0000", 60, 118) { body(c, -99, 258); }
PICTURE("w000_buyApproveBtnBottomRight4deepwick0000", 36, 118) { body(c, -65.5, 99); }

// ---- hints and marks

PICTURE("w000_ButtonHint4new0000", 300, 112) {
    c.ticket(3, 3, 294, 106, 10).solid(BRASS);
    c.ticket(8, 8, 284, 96, 9).solid(NIGHT, {.edge = 0, .line = SEAM, .contrast = .6});
}
PICTURE("w000_preSelectedButtonMarker4new0000", 92,
        92) {  // round a small button that waits for its second tap
    c.box(7, 7, 78, 78, 22).stroke(8, INK);
    c.box(7, 7, 78, 78, 22).stroke(4.5, BRIGHT);
}
PICTURE("w000_buttonShadow4new0000", 90, 90) { c.box(9, 9, 66, 66, 16).cast(5, .8); }
PICTURE("w000_btnOutline4new0000", 8, 40) {  // the line from a button to its machine
    c.box(0, 0, 8, 40).fill(INK);
    c.box(2, 0, 4, 40).fill(BRASS.light);
}

PICTURE("w000_infUpdate4new0000", 40, 40) {
    c.disc(20, 20, 17).solid(SIGNAL, {.line = LINE});
    c.poly({{16.5, 8, 2}, {23.5, 8, 2}, {22, 22, 1}, {18, 22, 1}}).disc(20, 28, 3.4).fill(ENAMEL.light);
}
PICTURE("w000_infArrUpdate4new0000", 80, 100) {
    c.poly({{40, 3, 3}, {76, 46, 3}, {54, 46}, {54, 96, 4}, {26, 96, 4}, {26, 46}, {4, 46, 3}}).solid(LIT);
}

// ---- plain pictures that the game stretches and tints

PICTURE("w000_tmpSquare4new0000", 10, 10) { c.box(0, 0, 10, 10).fill({1, 1, 1}); }

// Marks are tinted in pure colours. Their dark edges keep them visible on brass, among leaves and against a bright sky.
static const struct {
    double width;
    Color color;
    double alpha;
} MARK_LINE[] = {{7, INK, .7}, {3.5, PALE.glint, 1}};

// A frame of dashes is put together from these. The corner is a quarter of a ring about its lower left.
PICTURE("w000_dashedLine4new0000", 30, 7) { c.box(4, 1.5, 22, 4, 2).fill(PALE.light, 1.5); }
PICTURE("w000_dashedCorner4new0000", 22, 22) {
    constexpr double gap = .3;
    const auto dash = [&](double width, Color color) {
        c.arc(0, 22, 18.5, gap - pi / 2, -gap).stroke(width, color, 1, ROUND);
    };
    dash(7, INK), dash(4, PALE.light);
}
// What rises in a gauge: a column of light, brighter on the left.
PICTURE("w000_gaugeFill4new0000", 10, 10) {
    c.box(0, 0, 10, 10).fade(0, 0, 10, 0, {{.2, PALE.glint}, {.3, PALE.body}});
}
// Behind a number that must be legible on any background.
PICTURE("w000_numberPlate4new0000", 40, 34) {
    c.ticket(2.5, 2.5, 35, 29, 5).fill(NIGHT.deep, 1.5, .85);
    c.ticket(4, 4, 32, 26, 5).stroke(1.5, BRASS.body);
}
PICTURE("w000_progressFrame4new0000", 60, 40) {  // round a bar that is 20 high
    c.box(3, 3, 54, 34, 14).box(10, 10, 40, 20, 6).solid(BRASS, SMALL);
}
// Marks wide ground; the game stretches only its length.
PICTURE("w000_groundLight4new0000", 80, 80) {
    c.disc(40, 40, 40).fade({40, 40, 0}, {40, 40, 40}, {{0, PALE.glint, .5}, {.4, PALE.glint, .2}, {1, PALE.glint, 0}});
    c.box(14, 38, 52, 4, 2).fill(PALE.glint);
}
// Light that gathers at the edges of a marked place, and leaves its middle clear.
static void edgeLight(Canvas& c, Color light, double strength) {
    constexpr double corner = 20;
    for (double inset = 2; inset < 30; inset += 2)
        c.box(0, 0, 80, 80, corner)
            .box(inset, inset, 80 - 2 * inset, 80 - 2 * inset, std::max(corner - inset, inset * .3))
            .fill(light, 0, strength);
}
PICTURE("w000_plannedZone4new0000", 80, 80) {  // for a machine that is not bought yet
    c.box(0, 0, 80, 80, 20).fill(mix(BRASS.glint, NIGHT.deep, .8), 0, .7);
    edgeLight(c, BRASS.light, .04);
}
PICTURE("w000_intersection4new0000", 80, 80) {
    c.box(2, 2, 76, 76, 4).fill(PALE.light, 0, .6);
    c.box(2.5, 2.5, 75, 75, 4).stroke(4, PALE.glint);
}
PICTURE("w000_pinRect4deepwick0000", 80, 80) {
    edgeLight(c, PALE.glint, .08);
    for (const auto& [width, color, alpha] : MARK_LINE) c.box(4, 4, 72, 72, 8).stroke(width * 1.4, color, alpha);
}
// A place to join something: a lamp that blinks in a socket. The socket's cool rim stands out among brass.
PICTURE("w000_pinSocket4new0000", 72, 72) {
    c.disc(36, 36, 35).fade({36, 36, 20}, {36, 36, 35}, {{0, INK, .6}, {1, INK, 0}});
    c.disc(36, 36, 20).fill(INK, 0, .85);
    for (const auto& [width, color] : {std::pair{11., INK}, {7., VERDIGRIS.light}, {4., VERDIGRIS.glint}})
        c.disc(36, 36, 20).stroke(width, color);
}
PICTURE("w000_pinPoint4deepwick0000", 42, 42) {
    c.disc(21, 21, 18).fade({21, 21, 8}, {21, 21, 18}, {{0, PALE.glint, .7}, {1, PALE.glint, 0}});
    c.disc(21, 21, 10).fade({18, 17, 0}, {21, 21, 10}, {{0, PALE.glint}, {.5, PALE.light}, {1, PALE.body}});
}

// An eighth of a ring about the picture's upper left corner, in three sizes.
static void eighth(Canvas& c, double radius) {
    for (const auto& [width, color, alpha] : MARK_LINE)
        c.arc(0, 0, radius, 0, pi / 4).stroke(width * 1.4, color, alpha);
}
PICTURE("w000_pinCircleMarker45deg4deepwick0000", 26, 20) { eighth(c, 20); }
PICTURE("w000_pinCircleMarker45deg4deepwick0001", 46, 34) { eighth(c, 40); }
PICTURE("w000_pinCircleMarker45deg4deepwick0002", 86, 62) { eighth(c, 80); }

// Where the digits of a gift code appear
PICTURE("wadd_codeDisplay4new0000", 696, 100) {
    c.box(2.5, 2.5, 691, 95, 14).solid(BRASS);
    c.ticket(12, 12, 672, 76, 10).solid(PARCHMENT, {.line = SEAM});
}
