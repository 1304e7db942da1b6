// The clockwork engine that clings to a cog.
#include "paintbox.h"

PICTURE("w002_engineSmall4deepwick0000", 104, 76) {
    c.from(16, 59).to(90, 59).tube(STEEL, 6, 2, ROUND);
    c.box(5, 6, 92, 46, 22).cast(3).barrel(COPPER);
    c.disc(21, 29, 17).solid(BRASS, SMALL);
    c.box(42, 16, 46, 26, 12).fill(GLASS.deep);
    // The same box as the glass below it, so the brass tube covers the edge of the fill. Change
    // both boxes together.
    c.box(42, 16, 46, 26, 12).tube(BRASS, 3.5, SEAM);
}

PICTURE("w002_engineSlider4deepwick0000", 26, 24) {
    c.box(3, 3, 20, 18, 8).ball(BRASS, 2);
    rivet(c, STEEL, 13, 12);
}
