// The workshop's brass butler and his moods.
#include "paintbox.h"

struct Mood {
    double brows;  // how high the inner ends are raised
    double eyes;   // how wide they are open
    double smile;  // below 0 a frown
    double hat;    // how far it is lifted
};
// One row for each frame, in frame order. The series takes its length from this table, so a new
// row adds a picture; the hat's tilt below is tied to frame 1.
constexpr Mood MOODS[] = {{0, .8, .5, 0}, {2, 1, 1, 7}, {4, 1.15, .2, 4}, {9, .7, -.7, 0}, {-4, .45, .8, 0}};

SERIES("wadd_faces4new", std::size(MOODS), 200, 240) {
    const Mood& mood = MOODS[frame];
    // collar and neck
    c.box(72, 190, 56, 30, 4).barrel(IRON);
    c.poly({{20, 240}, {34, 214, 10}, {166, 214, 10}, {180, 240}}).solid(VERDIGRIS);
    c.poly({{100, 216, 2}, {70, 202, 3}, {70, 234, 3}})
        .poly({{100, 216, 2}, {130, 202, 3}, {130, 234, 3}})
        .solid(SIGNAL);
    knob(c, BRASS, 100, 217, 7);
    // head
    for (double x : {28.0, 172.0}) c.box(x - 9, 112, 18, 36, 6).solid(COPPER);
    c.box(34, 66, 132, 134, 44).solid(BRASS);
    // eyes
    for (double side : {-1.0, 1.0}) {
        const double x = 100 + side * 30;
        bezel(c, COPPER, x, 116, 23, 6);
        c.disc(x, 116, 17).fill(GLASS.deep);
        c.disc(x, 116, 17).inside([&] {
            // The opening stops at the full 15 however wide the mood, while the pupil keeps
            // growing: eyes at 1.15 give a pupil of 6.3, and .45 an opening of 6.75.
            c.oval(x, 116, 15, 15 * std::min(1.0, mood.eyes))
                .fade({x, 114, 0}, {x, 116, 15}, {{0, BLAZE}, {.6, CANDLE}, {1, FLAME}});
            c.disc(x + 2, 118, 5.5 * mood.eyes).fill(INK);
        });
        gloss(c, x, 116, 17, .4);
        // Only the inner end and the handle beside it move with the mood; the outer end stays at
        // 91. At -4 the inner end sinks to 95.
        c.from(x - side * 17, 91 - mood.brows)
            .curve(x - side * 6, 80 - mood.brows, x + side * 8, 82, x + side * 19, 91)
            .tube(OAK, 7, 2, ROUND);
    }
    // mouth, moustache and nose
    const double corners = mood.smile < 0 ? pi : 0;
    // With y pointing down, these angles give the lower part of a circle, a smile; adding pi takes
    // the upper part instead. The centre shifts against the bend, so the mouth stays near its
    // place.
    c.arc(100, 176 - mood.smile * 9, 17, corners + .15 * pi, corners + .85 * pi).stroke(5, INK, 1, ROUND);
    for (double side : {-1.0, 1.0})
        c.from(100, 152)
            .curve(100 + side * 12, 142, 100 + side * 30, 150, 100 + side * 36, 164 - mood.smile * 5)
            .curve(100 + side * 44, 168, 100 + side * 52, 160, 100 + side * 50, 152 - mood.smile * 6)
            .curve(100 + side * 62, 170, 100 + side * 40, 184, 100 + side * 22, 174)
            .curve(100 + side * 10, 168, 100, 166, 100, 164)
            .close()
            .solid(OAK);
    knob(c, COPPER, 100, 144, 12);
    // hat
    c.at(100, 71 - mood.hat, frame == 1 ? -.12 : 0, 1, [&] {
        // Drawn about the foot of the crown, so that lifting and tilting move the hat as a whole.
        c.box(-46, -56, 92, 56, 6).solid(NIGHT);
        c.box(-46, -20, 92, 14).solid(SIGNAL, {.line = SEAM});
        c.box(-70, -8, 140, 14, 7).solid(NIGHT);
        cog(c, BRASS, 28, -18, 12, 9, 0);
    });
}
