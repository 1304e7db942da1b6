// The platforms that climb the drill's shaft.
#include "paintbox.h"

PICTURE("w002_mineShelf4deepwick0000", 96, 18) {
    c.box(3, 4, 90, 11, 5).barrel(COPPER);
    rivets(c, BRASS, 20, 9.5, 76, 9.5, 3, 2.5);
}

PICTURE("w002_oreMined4deepwick0000", 70, 48) {
    // The lumps are painted in this order, so the small one at (35, 35) comes last and lies in
    // front. Together they span x 4 to 66 and y 4 to 44.9, which leaves the outline some room
    // inside the picture.
    for (const auto& [x, y, radius] : {Three{35, 19, 15}, {18, 32, 14}, {52, 32, 14}, {35, 35, 11}})
        c.poly({{x - radius, y, 3},
                {x - radius * .4, y - radius, 3},
                {x + radius * .7, y - radius * .7, 3},
                {x + radius, y + radius * .4, 3},
                {x - radius * .2, y + radius * .9, 3}})
            .solid(BRASS, SMALL);
    sparkle(c, 30, 13, 7, WHITE);
}

PICTURE("w002_tinyCog4deepwick0000", 34, 34) { cog(c, BRASS, 17, 17, 11, 8, 0); }
