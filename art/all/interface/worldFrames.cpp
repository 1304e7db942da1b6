#include "interface.h"

PIXELS_PER_UNIT(3);  // the game shows these pictures at twice their size or more

// Round the chosen world, and over a closed one.
PICTURE("wadd_higlightFrame4new0000", 108, 108) {
    c.box(4, 4, 100, 100, 11).stroke(4, INK);
    c.box(4, 4, 100, 100, 11).stroke(2.5, BRIGHT);
}
PICTURE("wadd_shadowSquareButton4new0000", 100, 100) { c.box(1, 1, 98, 98, 10).fill(SHADOW); }
