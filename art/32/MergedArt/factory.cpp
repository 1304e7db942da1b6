// What there is of the conveyor factory: the hand of its manipulator, and its gremlin.
#include "paintbox.h"

PICTURE("w032_handSegment4new0000", 22, 40) { c.box(4, -9, 14, 58).column(STEEL); }
PICTURE("w032_jointBlueCircle4new0000", 36, 36) { axleCap(c, COBALT, 18, 18, 15); }

PICTURE("w032_clawMiddle4new0000", 26, 80) {
    plate(c, COBALT, 3, 3, 20, 74, 9);
    rivets(c, BRASS, 13, 11, 13, 69, 3, 4);
}

PICTURE("w032_clawMovePart4new0000", 70, 40) { c.from(6, 20).curve(24, 4, 54, 6, 62, 32).tube(BRASS, 8, 2, ROUND); }

PICTURE("w032_gremlin4new0000", 170, 180) {  // a tin one
    c.at(85, 0, [&] {
        rod(c, STEEL, 0, 50, 0, 20, 5);
        knob(c, SIGNAL, 0, 16, 9);
        bothSides(c, [&] { c.poly({{46, 68, 2}, {82, 36, 3}, {50, 104, 2}}).solid(COPPER); });
        plate(c, IRON, -40, 118, 80, 58, 18);
        plate(c, COBALT, -54, 44, 108, 86, 26);
        bothSides(c, [&] {
            c.disc(22, 78, 14).fill(FLAME, 2);
            c.disc(18, 80, 6).fill(INK);
        });
        c.box(-28, 102, 56, 15, 7).fill(ENAMEL.light, 2);
        for (double x : {-14., 0., 14.}) c.from(x, 102).to(x, 117).stroke(2, INK);
    });
}
