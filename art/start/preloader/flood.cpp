// What the start screen of the underwater game lays over the hall.
#include "paintbox.h"

// Stretched over the screen. It stays dark where the writing is.
PICTURE("w000_startWater4new0000", 160, 280) {
    wash(c, 160, 280,
         {{0, rgb(0x14A8BC), .6}, {.25, rgb(0x0C5C98), .5}, {.6, rgb(0x103470), .55}, {1, rgb(0x14407C), .4}});
    for (auto [x, width] : {Two{-6, 12}, {26, 20}, {62, 10}, {92, 18}, {126, 9}})
        shaft(c, x, -4, .2, width, 170, FOAM, .2);
}

PICTURE("w000_startBubble4new0000", 52, 52) {
    c.disc(26, 26, 23).fade({21, 21, 0}, {26, 26, 23}, {{0, FOAM, .05}, {.65, FOAM, .15}, {1, FOAM, .6}});
    gloss(c, 26, 26, 23, .7);
}
