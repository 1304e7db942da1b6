// The chain that runs over the pale cogs.
#include "paintbox.h"

PICTURE("w001_chainLink4new0000", 20, 50) {
    c.box(5, 8, 10, 36, 3).even(IRON, {10, 26, 30}, 2);
    c.disc(10, 10, 7.5).even(STEEL, {10, 10, 10});
    c.disc(10, 10, 3).even(BRASS, {10, 10, 4}, SEAM);
}
