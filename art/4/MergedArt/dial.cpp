// The dial of machines that show how far they are: its arrow swings 72 degrees to both sides, about a point 10 below
// the middle.
#include "paintbox.h"

constexpr double SIZE = 80, RADIUS = 37.5, AXIS = 10, SCALE_RADIUS = 31;

// Turns a share from 0 to 1 into radians: 0 gives -162 degrees, .5 gives -90, straight up, and 1
// gives -18.
static double angleOf(double share) { return pi * (-.9 + .8 * share); }

PICTURE("w999_indicatorBackv24new0000", SIZE, SIZE) {
    bezel(c, BRASS, SIZE / 2, SIZE / 2, RADIUS, 6);
    c.disc(SIZE / 2, SIZE / 2, RADIUS - 6.5).inside([&] {
        // The origin moves to the arrow's axis, so scale and marks need only an angle; the enamel
        // disc is shifted back by AXIS to stay centred.
        c.at(SIZE / 2, SIZE / 2 + AXIS, [&] {
            c.disc(0, -AXIS, RADIUS)
                .fade({0, -AXIS, 16}, {0, -AXIS, RADIUS}, {{0, ENAMEL.light}, {.7, ENAMEL.body}, {1, ENAMEL.shade}});
            c.arc(0, 0, SCALE_RADIUS, angleOf(0), angleOf(.74)).stroke(4, VERDIGRIS.body);
            c.arc(0, 0, SCALE_RADIUS, angleOf(.76), angleOf(1)).stroke(4, SIGNAL.body);
            // Nine marks; the even ones start at 21 instead of 24 and so are longer.
            for (int i = 0; i <= 8; i++) {
                const double x = std::cos(angleOf(i / 8.0)), y = std::sin(angleOf(i / 8.0)), from = i % 2 ? 24 : 21;
                c.from(from * x, from * y).to(27 * x, 27 * y).stroke(i % 2 ? 1 : 1.8, INK);
            }
        });
    });
}
PICTURE("w999_indicatorArrow4new0000", 10, 32) { c.poly({{5, 1.5}, {8, 32}, {2, 32}}).fill(INK); }
PICTURE("w999_indicatorButton4new0000", 18, 18) { knob(c, BRASS, 9, 9, 6, SEAM); }
