// The octopus, and the gearbox that speeds its work.
#include "sea.h"

constexpr Material SKIN{CORAL.glint, CORAL.light, mix(CORAL.body, CORAL.light, .25), CORAL.shade, CORAL.deep};

// Its working arms are pictures of their own; they grow from the web at its left.
PICTURE("w002_octopusBody4deepwick0000", 370, 260) {
    c.at(185, 130, [&] {
        contactShadow(c, 0, 98, 180);
        const auto curl = [&](const Way& way, double width, const Material& m) {
            through(c, way).tube(m, width, LINE, ROUND);
        };
        curl({{50, 50}, {100, 80}, {150, 74}, {162, 48}, {142, 42}}, 19, FAR_CORAL);
        curl({{20, 60}, {52, 88}, {96, 94}}, 24, FAR_CORAL);

        const auto body = [&]() -> Canvas& {
            through(c, {{-40, -42}, {-8, -88}, {62, -112}, {132, -92}, {160, -34}, {132, 16}, {76, 36}, {56, 66}});
            return through(c, {{56, 66},
                               {20, 96},
                               {-50, 92},
                               {-110, 88},
                               {-166, 68},
                               {-160, 22},
                               {-134, -22},
                               {-84, -32},
                               {-40, -42}})
                .close();
        };
        body().solid(SKIN, {.edge = 3, .contrast = 1.7});
        body().inside([&] {
            haze(c, 110, 10, 110, 60, CORAL.shade, .7);
            haze(c, -50, 100, 170, 46, CORAL.shade, .7);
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
        c.from(-8, 36).curve(2, 48, 20, 50, 32, 40).stroke(3.5, INK, 1, ROUND);
    });
}

// One joint of an arm; stretched to any length and width.
PICTURE("w002_octopusTentacle4deepwick0000", 40, 66) {
    c.box(3, 3, 34, 60, 17).column(SKIN);
    c.oval(28, 30, 6, 7).fill(PEARL.light, 1);
    c.oval(28, 30, 2.6, 3.2).fill(CORAL.shade);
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
