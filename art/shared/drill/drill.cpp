// What the drills of the mill and of the sea have in common: the hole, the screw in it and the head.
#include "paintbox.h"

// A length of a hole with ragged walls. It joins the next, mirrored or not.
static void borehole(Canvas& c, Color wall, Color depth) {
    for (const auto& [half, color] : {std::pair{58., wall}, {49., depth}})
        c.poly({{60 - half, -4},
                {60 + half, -4},
                {60 + half, 6},
                {54 + half, 30, 12},
                {61 + half, 56, 12},
                {60 + half, 80},
                {60 + half, 90},
                {60 - half, 90},
                {60 - half, 80},
                {67 - half, 58, 12},
                {59 - half, 28, 12},
                {60 - half, 6}})
            .fill(color);
}

PICTURE("w999_drillShaft4deepwick0000", 120, 85) { borehole(c, rgb(0x40345A), rgb(0x1C1638)); }
PICTURE("w999_drillShaft4deepwick0001", 120, 85) { borehole(c, NIGHT.body, NIGHT.deep); }

static void auger(Canvas& c, double width, double height) {
    const double line = width / 22, pitch = height / 2;
    c.box(width * .3, -9, width * .4, height + 18).column(STEEL, line);
    for (double y = -pitch; y <= height + pitch; y += pitch)
        c.from(width * .13, y - pitch * .3).to(width * .87, y + pitch * .3).tube(BRASS, width * .16, line, ROUND);
}

PICTURE("w002_drillScrew4deepwick0000", 60, 65) { auger(c, 60, 65); }
PICTURE("w999_drillScrewSmall4deepwick0000", 32, 32) { auger(c, 32, 32); }

PICTURE("w999_drillRing4deepwick0000", 112, 40) {
    c.poly({{34, 3, 3}, {78, 3, 3}, {96, 24}, {16, 24}}).column(COPPER);
    c.box(3, 20, 106, 18, 5).column(BRASS);
    rivets(c, BRASS, 16, 29, 96, 29, 5);
}

PICTURE("w999_drillDrill4deepwick0000", 104, 108) { c.poly({{3, 0}, {101, 0}, {52, 106, 3}}).column(STEEL); }

PICTURE("w999_drillBlade4deepwick0000", 44, 26) {
    c.from(6, 6).curve(14, 16, 26, 20, 39, 21).tube(BRASS, 6, 1.5, ROUND);
}
