// The volcano and the hammers that sit on it.
#include "sea.h"

// Its foot lies 30 above the bottom. The upper hammers sit on its shoulders.
PICTURE("w002_volcanoBottom4deepwick0000", 400, 196) {
    c.at(200, 166, [&] {
        contactShadow(c, 0, 9, 200);
        reefRock(c, FAR_CORAL,
                 {{-160, 0}, {-146, -52, 14}, {-136, -70, 10}, {-132, -132, 14}, {-72, -136, 14}, {-40, -80}, {-40, 0}},
                 14);
        reefRock(c, FAR_CORAL,
                 {{40, 0}, {40, -80}, {72, -136, 14}, {132, -132, 14}, {134, -92, 10}, {146, -66, 14}, {160, 0}}, 15);
        c.oval(0, -146, 44, 13).fill(CORAL.shade, LINE);
        // clang-format off
        reefRock(c, CORAL, {{-138, 6, 4}, {-104, -36, 14}, {-80, -56, 10}, {-62, -98, 10}, {-52, -110, 6}, {-45, -148, 3},
                            {-28, -137, 4}, {-16, -141, 3}, {-4, -130, 4}, {14, -140, 3}, {28, -136, 4}, {45, -148, 3},
                            {56, -100, 8}, {70, -86, 8}, {84, -52, 10}, {108, -34, 12}, {140, 6, 4}}, 40);
        c.poly({{28, -134}, {44, -143}, {54, -99}, {69, -85}, {83, -51}, {107, -33}, {134, 4}, {66, 4}, {44, -50}, {40, -90}})
            .fill(CORAL.deep, 0, .3);
        // clang-format on
        reefRock(c, CORAL, {{-164, 10, 6}, {-152, -28, 16}, {-120, -32, 16}, {-96, 12, 8}}, 6);
        reefRock(c, CORAL, {{102, 12, 8}, {122, -24, 14}, {152, -22, 14}, {164, 10, 6}}, 5);
        for (auto [x, y, radius] : {Three{-76, 6, 11}, {-57, 11, 7}, {76, 8, 9}}) knob(c, PEARL, x, y, radius, SEAM);
        slit(c, 0, -12, 48, 8);
    });
}

// The light in the crater and its cracks, which the game tints with the gas. The crater lies 20 below the top.
PICTURE("w002_volcanoTop4deepwick0000", 140, 130) {
    c.at(70, 166, [&] {
        c.from(-38, -147).curve(-26, -158, 26, -158, 38, -147);
        c.to(27, -139).to(14, -143).to(-4, -133).to(-16, -144).to(-28, -140).close().fill(WHITE);
        for (const Way& crack : {Way{{-27, -136}, {-34, -112}, {-30, -100}, {-48, -70}, {-46, -56}, {-56, -42}},
                                 {{-4, -130}, {-1, -116}, {-7, -100}},
                                 {{27, -135}, {30, -110}, {42, -92}, {42, -72}, {58, -46}}})
            for (auto [width, alpha] : {Two{12, .35}, {6.5, 1}})
                for (size_t i = 0; i + 1 < crack.size(); i++)
                    c.from(crack[i].x, crack[i].y)
                        .to(crack[i + 1].x, crack[i + 1].y)
                        .stroke(width * (1 - double(i) / double(crack.size())), WHITE, alpha, ROUND);
    });
}

SERIES("w002_volcanoTypeMarker4deepwick", 3, 56, 56) {
    c.disc(28, 28, 21).cast(3);
    bezel(c, BRASS, 28, 28, 21, 7);
    c.disc(28, 28, 13.5).fill(mix(ABYSS, GASES[frame], .2));
    bubble(c, 28, 28, 9, GASES[frame]);
}

// It turns about the middle of its bottom.
PICTURE("w002_hammerBig4deepwick0000", 66, 90) {
    rod(c, STEEL, 33, 84, 33, 24, 9);
    c.box(3, 6, 60, 34, 15).barrel(COPPER);
    for (double x : {18., 48.}) flange(c, BRASS, x, 23, 8, 39);
}

PICTURE("w002_hammerBaseCover4deepwick0000", 86, 70) {
    c.at(43, 35, [&] {
        c.from(-34, 20).curve(-36, -40, 36, -40, 34, 20).close().ball(BRASS);
        c.box(-40, 17, 80, 14, 6).barrel(COPPER);
        c.box(-23, 20.5, 46, 7, 2).fill(ABYSS);
    });
}
