// Shafts and screws.
#include "paintbox.h"

// An upright length of an endless screw, which joins the next one without a seam.
static void screw(Canvas& c, double width, double height, int turns) {
    const double pitch = height / turns, line = width / 15;
    c.box(width * .27, -9, width * .46, height + 18).column(STEEL, line);
    for (double y = -pitch; y <= height + pitch; y += pitch)
        c.from(width * .16, y + pitch * .3).to(width * .84, y - pitch * .3).tube(BRASS, width * .19, line, ROUND);
}

PICTURE("w999_archymedesScrew4new0000", 30, 40) { screw(c, 30, 40, 2); }
PICTURE("w004_vaporCollectorShortArchymedesSpiral4new0000", 22, 19) { screw(c, 22, 19, 1); }

// Couples two stompers.
PICTURE("w001_adjacencyLink4new0000", 60, 30) {
    c.box(3, 10, 54, 10).barrel(STEEL);
    for (double x : {7., 53.}) flange(c, BRASS, x, 15, 8, 24);
    flange(c, VERDIGRIS, 30, 15, 18, 20);
}

// A piston rod; it is stretched to its length.
PICTURE("w999_engineShaker4new0000", 16, 40) { c.box(3, -9, 10, 58).column(STEEL); }

PICTURE("w001_axisCoverSmall4new0000", 24, 24) { axleCap(c, BRASS, 12, 12, 9); }
