/*
 * Paints a series of six tab icons: the frame picks a symbol from a table, which paint then
 * centres and enlarges.
 */
#include "symbols.h"

static void cart(Sign& s) {
    s.c.disc(4, -11, 9).disc(4, -11, 5.5);
    s.c.box(2.5, -14, 3, 6);
    s.face(FLAME);
    s.c.from(-21, -14).to(-14, -14).to(-8, 10).to(14, 10);
    s.line(3.6, CREAM, ROUND);
    s.c.poly({{-12, -7}, {19, -7, 1.5}, {15, 5, 1.5}, {-9, 5}});
    s.face();
    s.c.disc(-5, 16.5, 3.6).disc(11, 16.5, 3.6);
    s.face(BRASS.light);
}

SERIES("w000_newintBigTabIcons4deepwick", 6, 76, 60) {
    // Needs one entry for each of the 6 frames, in their order.
    constexpr Symbol icons[] = {gear, globe, gift, menuBars, upgrade, cart};
    paint(c, icons[frame], 38, 30, 1.2);
}
