#include "symbols.h"

// Captions are dark on the two brass faces and pale on the two iron ones. In the order of the game's view modes:
// normal, highlighted, unavailable, blocked.
struct Look {
    Material frame, face;
};
static const Look LOOKS[] = {
    {BRASS, {BRASS.glint, BRASS.light, rgb(0xDAA444), rgb(0xB87E30), BRASS.shade, .8}},
    {{rgb(0xFFFBE6), rgb(0xFFE9A6), rgb(0xF5C55E), rgb(0xC98633), rgb(0x8C531F), 1},
     {rgb(0xFFFBE6), rgb(0xFFE9A6), rgb(0xF8CE6C), rgb(0xE0A444), rgb(0xB87E30), .8}},
    {IRON, {IRON.light, rgb(0x7A6C6A), rgb(0x6A5D5D), rgb(0x544849), rgb(0x3A3035)}},
    {IRON, NIGHT},
};

// The plate that a finger pushes down, and the front below it, of which only the lower edge shows.
static void top(Canvas& c, const Look& look) {
    c.box(2.5, 2.5, 265, 62, 12).solid(look.frame);
    c.ticket(8, 8, 254, 51, 7).solid(look.face, {.edge = 1.5, .line = SEAM, .contrast = .8});
}
static void front(Canvas& c, const Look& look) {
    c.box(2.5, 2.5, 265, 35, 12).fill(mix(look.frame.shade, look.frame.deep, .5), LINE);
    c.box(14, 35, 242, 1.5, 1).fill(look.frame.body, 0, .6);
}
SERIES("w000_newBitBtnTop4new", 4, 270, 67) {
    top(c, LOOKS[frame]);
    if (frame == 1) c.box(4, 4, 262, 59, 10.5).stroke(2.5, BRIGHT);
}
SERIES("w000_newBitBtnFront4new", 4, 270, 40) { front(c, LOOKS[frame]); }

// A seal at the left end of the plate. The usual one is a mere ornament, as it stands beside a yes and a no alike.
static const Symbol SEALS[] = {nullptr,  upgrade, videoLarge, gift, achievements, restart,
                               question, play,    cross,      next, back,         coinSign};
SERIES("w000_bitBtnIcons4new", std::size(SEALS), 50, 50) {
    c.disc(25, 25, 21).cast(2).solid(BRASS, {.line = SEAM});
    c.disc(25, 25, 17.5).solid(NIGHT, SUNK);
    if (SEALS[frame]) return paint(c, SEALS[frame], 25, 25, .68);
    cogPath(c, 25, 25, 12, 8).solid(BRASS, {.edge = 1, .line = SEAM});
    c.disc(25, 25, 4).solid(NIGHT, SUNK);
}

// One of seven rays that turn behind a highlighted button; the middle of its lower edge lies on the button's (0, 0).
PICTURE("w000_buttonHighlightRay4new0000", 60, 190) {
    c.poly({{30, 190}, {2, 0}, {58, 0}}).fade(30, 190, 30, 0, {{0, FLAME, .75}, {.55, FLAME, .35}, {1, EMBER, 0}});
}
