#include "paintbox.h"

// Coins stand on the lip, in front of the guard. The picture is stretched to the track's length.
PICTURE("w004_coinTrackClassic4new0000", 260, 18) {
    c.box(3, 2.5, 254, 10, 2).barrel(IRON);
    c.box(2, 11.5, 256, 5, 2).barrel(BRASS, SEAM);
}
