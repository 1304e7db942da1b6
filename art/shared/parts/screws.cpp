// Lengths of endless screws. They stand, and join without a seam.
#include "paintbox.h"

static void screw(Canvas& c, double width, double height, int turns) {
    const double pitch = height / turns, line = width / 15;
    c.box(width * .27, -9, width * .46, height + 18).column(STEEL, line);
    for (double y = -pitch; y <= height + pitch; y += pitch)
        c.from(width * .16, y + pitch * .3).to(width * .84, y - pitch * .3).tube(BRASS, width * .19, line, ROUND);
}

PICTURE("w999_archymedesScrew4new0000", 30, 40) { screw(c, 30, 40, 2); }
PICTURE("w004_vaporCollectorShortArchymedesSpiral4new0000", 22, 19) { screw(c, 22, 19, 1); }
