#include "symbols.h"

// The game lays the balance over the shop's picture, so that one is only stamped into the tab.
static void stampedCoin(Canvas& c) {
    c.disc(38, 30, 25).disc(38, 30, 19).fill(SHADOW, 0, .22);
    c.box(34.5, 19, 7, 22, 1).fill(SHADOW, 0, .22);
}

SERIES("w000_newintBigTabIcons4deepwick", 6, 76, 60) {
    constexpr Symbol icons[] = {gear, globe, gift, menuBars, upgrade};
    if (frame == 5)
        stampedCoin(c);
    else
        paint(c, icons[frame], 38, 30, 1.2);
}
