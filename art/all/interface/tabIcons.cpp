#include "symbols.h"

SERIES("w000_newintBigTabIcons4deepwick", 6, 76, 60) {
    constexpr Symbol icons[] = {gear, globe, gift, menuBars, upgrade, coinSign};
    paint(c, icons[frame], 38, 30, 1.2);
}
