#include "paintbox.h"

// A jet that stands on its lower edge; the cloud is another picture.
PICTURE("w004_steamBase4new0000", 40, 70) {
    c.from(17, 70).curve(14, 44, 8, 24, 3, 6).curve(14, 0, 26, 0, 37, 6).curve(32, 24, 26, 44, 23, 70).close();
    c.fade(0, 0, 0, 70, {{0, PALE.light, .35}, {.5, PALE.light, .7}, {1, PALE.glint, .9}});
}
