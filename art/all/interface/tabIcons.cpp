#include "symbols.h"

// The game lays the balance over the shop's picture, so that one is only stamped into the tab.
static void stamped(Canvas& c, Symbol symbol) { paint(c, symbol, 38, 30, 1.2); }

SERIES("w000_newintBigTabIcons4deepwick", 6, 76, 60) {
    constexpr Symbol icons[] = {gear, globe, gift, menuBars, upgrade};
    if (frame < 5)
        stamped(c, icons[frame]);
    else
        for (double x : {20.0, 38.0, 56.0}) {
            c.disc(x, 30, 17).fill(NIGHT.shade, 0, .55);
            c.disc(x, 30, 15).disc(x, 30, 10).fill(BRASS.shade, 0, .5);
        }
}
