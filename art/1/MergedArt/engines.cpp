// What turns the mill: a spring, steam, and the charge of the evening air.
#include "../../shared/mill/mill.h"

// ---- the wind-up engine
PICTURE("w001_windupEngineBase4new0000", 156, 156) {
    hoop(c, STEEL, 78, 78, 64, 75);
    // The disc is 2 larger than the hoop's inner radius, so no gap can show between them.
    c.disc(78, 78, 66).fill(COBALT.deep);
}

PICTURE("w001_windupEngineSpring4new0000", 96, 96) { c.disc(48, 48, 43).tube(STEEL, 6, SEAM); }

PICTURE("w001_windupEngineCover4new0000", 144, 152) {
    // The second disc is a hole in the first and sits off centre, which makes the cover narrower
    // on one side.
    c.disc(72, 80, 67).disc(70, 84, 44).solid(COBALT);
    c.disc(70, 84, 44).tube(BRASS, 4, SEAM);
    // Counting from 1 leaves out the rivet at the top. The circle's centre (71, 82) is halfway
    // between those of cover and hole, which keeps the rivets near the middle of the rim.
    for (int i = 1; i < 6; i++) rivet(c, BRASS, 71 + 56 * std::sin(i * pi / 3), 82 - 56 * std::cos(i * pi / 3), 3.5);
}

PICTURE("w001_windupEngineKey4new0000", 104, 104) {
    c.at(52, 52, [&] {
        bothSides(c, [&] {
            c.from(4, -6).curve(16, -8, 18, -21, 32, -21).curve(54, -21, 54, 21, 32, 21).curve(18, 21, 16, 8, 4, 6);
            // The small disc joins the path of the loop and becomes its hole. The halves leave a
            // gap of 8 between them, which the nut painted last covers.
            c.close().disc(32, 0, 8).even(BRASS, {0, 0, 58});
        });
        nut(c, 0, 0, 12);
    });
}

// ---- the steam engine
PICTURE("w001_engineTank4new0000", 236, 168) {
    // The dome is an upper half circle whose flat side lies at 30, just under the top of the tank
    // at 28.
    c.arc(152, 30, 22, pi, 2 * pi).close().ball(BRASS);
    c.box(8, 28, 220, 96, 36).barrel(COBALT);
    for (double x : {50., 118., 186.}) flange(c, BRASS, x, 76, 11, 102);
    gauge(c, 152, 66, 20, .7);
}

PICTURE("w001_enginePipe4new0000", 56, 72) {
    // The pipe runs 4 past the lower edge of the picture, so no outline closes it there.
    c.poly({{14, 76}, {16, 27}, {4, 3, 2}, {52, 3, 2}, {40, 27}, {42, 76}}).column(IRON);
    collar(c, BRASS, 28, 27, 32, 8);
}

PICTURE("w001_engineBase4new0000", 350, 120) {
    c.at(144, 120, [&] {
        // The second triangle shares the path of the first, so the stand is painted with a hole
        // between its legs.
        c.poly({{132, -8}, {160, -116, 8}, {178, -116, 8}, {202, -8}})
            .poly({{152, -22, 2}, {169, -80, 2}, {184, -22, 2}});
        c.solid(COBALT);
        c.box(30, -56, 44, 50).solid(IRON);
        casting(c, -96, -100, 122, 100, 10).solid(BRICK);
        // The bricks stay 3 inside the casting at the sides, which leaves its border visible.
        bricks(c, -93, -93, 116, 90);
        const Way door{{-62, -76, 30}, {-2, -76, 30}, {-2, -12}, {-62, -12}};
        c.poly(door).fade(0, -76, 0, -12, {{0, NIGHT.deep}, {1, BRICK.shade}});
        c.poly(door).tube(IRON, 7, 2);
        casting(c, -112, -12, 315, 10, 3).solid(IRON, SMALL);
    });
}

PICTURE("w001_engineCylinder4new0000", 116, 56) {
    c.box(8, 7, 100, 42, 5).barrel(COPPER);
    c.box(18, 21, 84, 14, 7).fill(COPPER.deep, SEAM);
    // The flanges come last and cover both ends of the cylinder.
    for (double x : {8., 108.}) flange(c, BRASS, x, 28, 10, 50);
}

PICTURE("w001_engineFire4new0000", 50, 40) {
    const auto flames = [&](double size, Color color) {
        // Scaling about (25, 40) keeps the flames on one base. They must be painted from large to
        // small, as a later one covers the middle of the one before.
        stretched(c, 25, 40, size, size, 0, [&] {
            c.from(-20, 0).curve(-28, -12, -18, -18, -17, -29).curve(-12, -25, -10, -22, -8, -18);
            c.curve(-9, -28, -2, -32, 1, -39).curve(8, -30, 8, -24, 8, -19).curve(12, -22, 15, -26, 17, -31);
            c.curve(20, -20, 28, -12, 20, 0).close().fill(color);
        });
    };
    flames(1, EMBER);
    flames(.72, FLAME);
    flames(.4, CANDLE);
}

// ---- its cableway
PICTURE("w001_cableStand4new0000", 52, 78) {
    c.poly({{7, 72}, {21, 4, 3}, {31, 4, 3}, {45, 72}}).poly({{19, 64}, {26, 32}, {33, 64}}).solid(COBALT, SMALL);
    casting(c, 3, 69, 46, 7, 2).solid(IRON, SMALL);
}

PICTURE("w001_cableRoller4new0000", 34, 34) { wheel(c, BRASS, 17, 17, 14, 4); }
// The rope runs past both ends of the picture, so no outline crosses it where pieces meet.
PICTURE("w001_rope4new0000", 8, 20) { c.box(2.5, -9, 3, 38).column(STEEL, SEAM); }

PICTURE("w001_hook4new0000", 46, 78) {
    c.from(6, 58).to(23, 26).to(40, 58).from(23, 26).to(23, 6).tube(STEEL, 2.5, SEAM);
    c.poly({{3, 57, 1}, {43, 57, 1}, {37, 75, 4}, {9, 75, 4}}).solid(COPPER, SMALL);
    knob(c, BRASS, 23, 7, 5, SEAM);
}

// ---- the generator
PICTURE("w001_electricMachineBase4new0000", 190, 380) {
    c.at(95, 380, [&] {
        bothSides(c, [&] {
            c.from(8, -226).curve(14, -280, 68, -280, 68, -344).tube(COPPER, 6, 2);
            // The shift of -.25 follows the bend of the arm: the upper ring sits at 66, the lower
            // one at 63.25.
            for (double y : {-326., -315.}) c.oval(66 + (y + 326) * -.25, y, 11, 4).solid(ENAMEL, FINE);
            knob(c, STEEL, 68, -350, 14);
        });
        c.box(-6, -224, 12, 20).column(STEEL, 2);
        c.box(-17, -236, 34, 16, 6).column(COBALT);
        housing(c, -40, -58, 80, 55, 16);
    });
}

PICTURE("w001_electricWheel4new0000", 70, 70) { cog(c, COPPER, 35, 35, 26, 12, 4); }

PICTURE("w001_electricArm4new0000", 84, 100) {
    rod(c, STEEL, 6, 6, 76, 92, 7);
    knob(c, BRASS, 9, 9, 6, 2);
}

PICTURE("w001_electricBall4new0000", 50, 50) {
    c.disc(25, 25, 22).ball(BRASS);
    c.from(4, 28).curve(14, 34, 36, 34, 46, 28).stroke(2, BRASS.deep, .6);
}

PICTURE("w001_electricBallBlink4new0000", 22, 32) { c.arc(0, 16, 16, -.8, .8).stroke(3, COBALT.glint, .7, ROUND); }

// ---- the screw of the generator and the coal mine; its ends run under two caps
PICTURE("w001_electricArchymedesSegment4new0000", 36, 39) {
    c.box(10, -9, 16, 57).column(STEEL, 2);
    // The pitch of 19.5 is half the picture's height of 39, so stacked segments join without a
    // break. The loop starts one turn above the picture and ends one below, which completes the
    // turns cut by its edges.
    for (double y = -19.5; y < 60; y += 19.5) c.from(6, y + 6).to(30, y - 6).tube(COPPER, 6.5, 2, ROUND);
}

PICTURE("w001_electricCone14new0000", 58, 46) {
    c.poly({{9, 3, 3}, {49, 3, 3}, {55, 43, 2}, {3, 43, 2}}).column(COBALT);
}

PICTURE("w001_electricCone24new0000", 50, 46) {
    c.poly({{7, 3, 6}, {43, 3, 6}, {45, 40}, {5, 40}}).column(COBALT);
    // The collar covers the open lower edge of the cone at 40.
    collar(c, BRASS, 25, 39, 44, 8);
}
