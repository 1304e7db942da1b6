// A small piston, and the sleeve that it slides in.
#include "paintbox.h"

PICTURE("w999_PistonMover4new0000", 24, 70) {
    c.box(8, 8, 8, 59, 1).column(STEEL);
    c.box(3, 3, 18, 12, 3).column(BRASS);
}

PICTURE("w999_PistonBase4new0000", 34, 40) { c.box(3, 3, 28, 34, 4).column(COPPER); }
