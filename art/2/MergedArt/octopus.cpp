// The octopus, and the gearbox that speeds its work.
#include "../../shared/sea/sea.h"

constexpr Material SKIN{CORAL.glint, CORAL.light, mix(CORAL.body, CORAL.light, .25), CORAL.shade, CORAL.deep};

// An arm that lies along a cubic curve and tapers to its end.
static void restingArm(Canvas& c, const Material& m, std::array<Two, 4> way, double width) {
    const auto along = [&](double step, const std::function<void(double x, double y, double radius)>& paint) {
        for (double t = 0; t <= 1; t += step) {
            const double u = 1 - t, share[] = {u * u * u, 3 * u * u * t, 3 * u * t * t, t * t * t};
            double x = 0, y = 0;
            for (size_t i = 0; i < 4; i++) x += share[i] * way[i][0], y += share[i] * way[i][1];
            paint(x, y, 4 + (width / 2 - 4) * (1 - t * t));
        }
    };
    along(.008, [&](double x, double y, double r) { c.disc(x, y, r + LINE).fill(INK); });
    along(.008, [&](double x, double y, double r) { c.disc(x, y, r).fill(m.shade); });
    along(.008, [&](double x, double y, double r) { c.disc(x - r * .1, y - r * .2, r * .76).fill(m.body); });
    along(.008, [&](double x, double y, double r) { c.disc(x - r * .25, y - r * .5, r * .22).fill(m.light); });
    along(.11, [&](double x, double y, double r) { c.oval(x, y + r * .55, r * .3, r * .24).fill(PEARL.light, .8); });
}

// Its working arms are pictures of their own; they grow from the resting arms on its left.
PICTURE("w002_octopusBody4deepwick0000", 400, 260) {
    c.at(200, 130, [&] {
        contactShadow(c, 0, 98, 190);
        restingArm(c, FAR_CORAL, {{{60, 30}, {120, 110}, {215, 70}, {165, 30}}}, 42);
        restingArm(c, SKIN, {{{0, 0}, {-110, -40}, {-190, 50}, {-165, -50}}}, 52);
        restingArm(c, SKIN, {{{0, 20}, {-90, 10}, {-190, 105}, {-188, 25}}}, 56);
        restingArm(c, SKIN, {{{10, 40}, {-70, 40}, {-110, 115}, {-168, 92}}}, 50);
        restingArm(c, SKIN, {{{40, 40}, {70, 100}, {120, 115}, {158, 96}}}, 46);
        restingArm(c, SKIN, {{{24, 30}, {4, 90}, {-30, 112}, {-84, 108}}}, 48);

        const auto head = [&]() -> Canvas& {
            return through(c, {{20, 62},
                               {-30, 44},
                               {-56, -6},
                               {-34, -62},
                               {14, -102},
                               {76, -114},
                               {136, -88},
                               {158, -34},
                               {128, 14},
                               {74, 40},
                               {20, 62}})
                .close();
        };
        head().cast(6).solid(SKIN, {.edge = 3, .contrast = 1.7});
        head().inside([&] {
            haze(c, 110, 10, 110, 60, CORAL.shade, .7);
            haze(c, 44, -76, 62, 26, CORAL.glint, .9);
            for (const Circle& spot : {Circle{104, -66, 10}, {128, -44, 7}, {104, -36, 6}, {82, -84, 5}, {124, -16, 5}})
                c.disc(spot.x, spot.y, spot.radius).fill(CORAL.shade, 0, .45);
            c.from(-50, -30).curve(-10, -10, 50, -4, 100, 34).tube(COPPER, 13, SEAM);  // the strap of its goggles
            rivets(c, BRASS, 66, 13, 82, 22, 2, 2.6);
        });
        for (const Circle& eye : {Circle{-30, -22, 24}, {22, -8, 29}}) {
            porthole(c, BRASS, eye.x, eye.y, eye.radius);
            c.box(eye.x - eye.radius * .46, eye.y - 4, eye.radius * .74, 11, 5.5).fill(INK);
            c.disc(eye.x - eye.radius * .28, eye.y - 1, 2.2).fill(WHITE);
        }
        c.from(-12, 28).curve(-2, 42, 18, 46, 32, 36).stroke(3.5, INK, 1, ROUND);
    });
}

// A ninth of a working arm, from its root up, stretched to every length and width. Its end lies on the foot of the next
// ninth, which is a little larger and so draws the outline round both.
PICTURE("w002_octopusTentacle4deepwick0000", 50, 200) {
    const auto arm = [&](double left, double right, double end, double foot) -> Canvas& {
        const double leftOfEnd = std::lerp(left, 25, .17), rightOfEnd = std::lerp(right, 25, .17);
        return c.from(leftOfEnd, 34)
            .curve(leftOfEnd, end, rightOfEnd, end, rightOfEnd, 34)
            .to(right, 142)
            .curve(right, foot, left, foot, left, 142)
            .close();
    };
    arm(1, 49, -3, 217).fill(INK);
    arm(4, 46, -6, 209).fill(SKIN.shade);
    arm(5, 42, -10, 205).inside([&] {
        c.box(0, 0, 50, 200).fill(SKIN.body);
        for (double in = 0; in < 7; in++) arm(8 + in, 25 - in, -280, 195 - 4 * in).fill(SKIN.light, 0, .22);
    });
    for (double y : {22, 100}) c.oval(34.5, y, 4.5, 8).fill(PEARL.light, .9);  // few suckers: joints seldom cut one
}

// Two screws lie aslant behind its window, and a pinion sits at either end.
PICTURE("w002_gearboxBody4deepwick0000", 136, 156) {
    c.at(68, 78, -.55, 1, [&] {
        c.box(-35, -67, 70, 134, 26).box(-26, -33, 52, 66, 16).solid(COPPER);
        c.box(-26, -33, 52, 66, 16).pane();
        c.box(-27, -34, 54, 68, 17).tube(BRASS, 5, SEAM);
        for (double y : {-48., 48.}) rivets(c, BRASS, -21, y, 21, y, 2);
    });
}

PICTURE("w002_archymedesSpiralSmall4deepwick0000", 24, 19) {
    c.box(7, -9, 10, 37).column(STEEL, 1.2);
    for (double y : {-19., 0., 19., 38.}) c.from(4, y + 5).to(20, y - 5).tube(BRASS, 5, 1.2, ROUND);
}
