#include "paintbox.h"

PICTURE("w004_gasTank4new0000", 26, 44) {
    c.box(3, 3, 20, 38, 9).column(COPPER);
    gauge(c, 13, 20, 8, .4);
}
