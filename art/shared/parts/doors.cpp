// Iris doors, and the whirl that leads to other worlds.
#include "paintbox.h"

// An eighth of a closed door, hinged at the middle of the picture's upper edge.
static void claw(Canvas& c, const Material& metal, double radius) {
    const double slant = std::sqrt(.5);
    // Turns a point by an eighth of a circle, anticlockwise on the screen, and scales it by the
    // radius: (0, -1) lands at -3/4 pi on the rim, where the arc of the blade begins.
    const auto turned = [&](double x, double y) { return Corner{(x + y) * slant * radius, (y - x) * slant * radius}; };
    // These are the control points of the blade's other edge, turned by an eighth. Both edges thus
    // have the same curve, and eight blades close without a gap. Change the numbers here and in
    // the curve below together.
    const Corner near = turned(.26, -.22), far = turned(.28, -.68), rim = turned(0, -1);
    const auto blade = [&]() -> Canvas& {
        c.arc(0, 0, radius, -pi * .75, -pi / 2).curve(.28 * radius, -.68 * radius, .26 * radius, -.22 * radius, 0, 0);
        return c.curve(near.x, near.y, far.x, far.y, rim.x, rim.y).close();
    };
    // The origin is the door's middle. For radius 53 it lies at 39.75, half the picture's width,
    // and 53 down, which leaves 3 below for the outline.
    c.at(.75 * radius, radius, [&] {
        blade().fade(-.4 * radius, -.4 * radius, .2 * radius, -.6 * radius,
                     {{0, metal.shade}, {.45, metal.body}, {1, metal.light}});
        blade().stroke(SEAM, INK, 1, ROUND);
    });
}

PICTURE("w478_doorClaw4new0000", 53 * 1.5, 56) { claw(c, STEEL, 53); }
PICTURE("w004_portalClaw4new0000", 100 * 1.5, 103) { claw(c, COPPER, 100); }

PICTURE("w478_moneyRoundDoorRim4new0000", 128, 128) {
    c.box(0, 0, 128, 128).disc(64, 64, 49.5).inside([&] { bezel(c, BRASS, 64, 64, 61.5, 11); });
    // Starting at pi / 8 puts the eight rivets between the axes, at 22.5, 67.5 degrees and so on.
    for (double turn = pi / 8; turn < 2 * pi; turn += pi / 4)
        rivet(c, BRASS, 64 + 57 * std::cos(turn), 64 + 57 * std::sin(turn), 2.3);
}

// The uppermost of eight segments; its upper edge is 116 above the ring's middle.
PICTURE("w478_portalRoundSegment4new0000", 96, 34) {
    c.at(48, 116, [&] {
        // The segment spans .24 pi, or 43.2 degrees. An eighth of the ring is 45, so a narrow
        // joint is left between neighbours.
        constexpr double left = -pi * .62, right = -pi * .38;
        const auto stone = [&]() -> Canvas& {
            c.arc(0, 0, 113, left, right);
            // The outer arc runs from left to right, so the inner edge has to come back from right
            // to left, in 16 short straight pieces.
            for (int i = 0; i <= 16; i++) {
                const double turn = std::lerp(right, left, i / 16.);
                c.to(97 * std::cos(turn), 97 * std::sin(turn));
            }
            return c.close();
        };
        stone().fill(BRASS.body, LINE);
        stone().fade({0, 0, 97}, {0, 0, 113},
                     {{0, BRASS.shade}, {.3, BRASS.body}, {.62, BRASS.light}, {.8, BRASS.body}, {1, BRASS.shade}});
        // The angles are in radians about the ring's middle. The studs sit at 105, halfway between
        // the edges at 97 and 113.
        for (double turn : {-.24, 0., .24})
            c.at(0, 0, turn, 1, [&] { c.disc(0, -105, 2.8).even(STEEL, {0, -105, 3.4}, 1); });
    });
}

// Arms that wind outwards from the origin, thin at both ends.
static void arms(Canvas& c, int count, double radius, double winding, double width, const std::vector<Stop>& tones) {
    constexpr int POINTS = 40;
    for (int arm = 0; arm < count; arm++) {
        Way edge;
        for (int i = 0; i < 2 * POINTS; i++) {
            // Climbs from 0 to 1 over the first 40 points and falls back over the others, so the
            // outline runs out along one edge and home along the other.
            const double along = 1 - std::abs(1 - double(i) / POINTS);
            // Only the way out gets the extra angle, and the sine makes it vanish at both ends.
            // With a width of .6, points 20 and 60 both lie at half the radius but .6 radians
            // apart, where the arm is broadest in angle.
            const double turn = arm * 2 * pi / count - winding * along + (i < POINTS) * width * std::sin(pi * along);
            edge.push_back({radius * along * std::cos(turn), radius * along * std::sin(turn)});
        }
        c.poly(edge).fade({0, 0, 0}, {0, 0, radius}, tones);
    }
}

PICTURE("w999_portal4new0000", 220, 220) {
    c.at(110, 110, [&] {
        c.disc(0, 0, 108).fade({0, 0, 0}, {0, 0, 108},
                               {{0, VERDIGRIS.body}, {.5, GLASS.body, .9}, {.8, GLASS.shade, .7}, {1, GLASS.deep, 0}});
        arms(c, 5, 107, 3.6, .6,
             {{0, ENAMEL.glint}, {.3, VERDIGRIS.glint}, {.6, VERDIGRIS.light}, {1, VERDIGRIS.body}});
    });
}

// What boosters send along their links.
PICTURE("w999_spiralWakeCircle4deepwick0000", 64, 64) {
    c.glow(32, 32, 31, VERDIGRIS.light, .45);
    c.at(32, 32, [&] { arms(c, 3, 29, 4.2, .9, {{0, ENAMEL.glint}, {.6, VERDIGRIS.glint}, {1, VERDIGRIS.light}}); });
}
