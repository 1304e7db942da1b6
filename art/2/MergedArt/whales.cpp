// The whale, which swims to the left, and the machine that sings to it.
#include "../../shared/sea/sea.h"

constexpr Material HIDE{WHITE, WHITE, mix(PEARL.light, PEARL.body, .3), PEARL.shade, PEARL.deep};
constexpr Material BELLY{WHITE, CORAL.glint, CORAL.light, CORAL.body, CORAL.shade};

static Canvas& whale(Canvas& c) {
    // Only lays the outline and hands back the canvas, so the caller must paint or clip with it
    // before starting another path. The body does both, one call for each.
    c.from(-222, 14).curve(-232, -70, -170, -100, -90, -98).curve(30, -96, 110, -6, 204, -18).to(212, 22);
    return c.curve(130, 84, 20, 110, -80, 104).curve(-160, 100, -216, 74, -222, 14).close();
}

// The lip and the pleats below it
static Canvas& pleat(Canvas& c, double down) {
    // The path stays open, for a stroke or for the caller to close. The shift shrinks towards the
    // tail, so the folds draw together: with down at 50 the left end sinks by 50 but the right end
    // by only 15.
    c.from(-230, 20 + down).curve(-170, 44 + down, -120, 40 + down, -90, 26 + down);
    return c.curve(-10, 64 + down * .7, 110, 60 + down * .5, 220, 6 + down * .3);
}

static void belly(Canvas& c) {
    // The area runs far below and beside the whale, so call this only inside a clip of its
    // outline. The clip also removes the line along the three straight sides and leaves the lip.
    pleat(c, 0).to(220, 120).to(-230, 120).close().solid(BELLY, {.line = 2});
    for (double down : {18., 34., 50.}) pleat(c, down).stroke(SEAM, CORAL.deep, .5);
}

PICTURE("w002_whaleBody4deepwick0000", 460, 228) {
    c.at(230, 114, [&] {
        whale(c).solid(HIDE, {.edge = 3, .contrast = 1.5});
        // Everything in this block is cut to the hide. The bands rely on it: each starts above the
        // back and ends below the belly, so the clip trims it to the outline.
        whale(c).inside([&] {
            c.box(-240, -60, 470, 130).fade(0, -60, 0, 70, {{0, PEARL.shade, 0}, {1, PEARL.shade, .6}});
            belly(c);
            // The dark of the mouth, laid over the belly just below the lip.
            c.from(-230, 20).curve(-170, 44, -120, 40, -90, 26).to(-120, 60).to(-230, 80).close().fill(CORAL.deep);
            haze(c, -120, -70, 110, 30, WHITE, .9);
            for (auto [x, top, bottom] : {Three{-10, -100, 110}, {84, -60, 90}, {156, -30, 60}}) {
                c.from(x - 6, top).curve(x + 18, top / 3, x + 18, bottom / 3, x, bottom).tube(BRASS, 10, SEAM);
                for (double y = top + 20; y < bottom * .5; y += 22) rivet(c, BRASS, x - 1 - y * y / 520, y, 2.6);
            }
        });
        // The lip is drawn again after the clip, so that its whole width shows, and it hooks
        // upwards at the corner of the mouth.
        c.from(-222, 22).curve(-170, 44, -120, 40, -90, 26).curve(-84, 22, -82, 18, -82, 12).stroke(3.5, INK, 1, ROUND);
        porthole(c, BRASS, -108, -10, 16);
        c.disc(-110, -9, 6).fill(INK);
        c.disc(-112, -11, 2).fill(WHITE);
        collar(c, BRASS, -120, -101, 30, 12);
        knob(c, BRASS, 206, 3, 17);
    });
}

// Its hinge lies at (150, 30).
PICTURE("w002_whaleJaw4deepwick0000", 170, 100) {
    // This origin lets the jaw use coordinates close to those of the body: its upper edge follows
    // the lip, and the shared pleat keeps its folds in line with the belly's. Move the lip in one
    // and the other must follow.
    c.at(234, -10, [&] {
        const auto jaw = [&]() -> Canvas& {
            c.from(-221, 24).curve(-170, 45, -120, 41, -90, 27).curve(-70, 40, -76, 90, -100, 102);
            return c.curve(-166, 96, -213, 72, -221, 24).close();
        };
        jaw().solid(BELLY);
        jaw().inside([&] {
            for (double down : {18., 34., 50.}) pleat(c, down).stroke(SEAM, CORAL.deep, .5);
        });
        knob(c, BRASS, -88, 40, 7, SEAM);
    });
}

// It turns about (39, 82).
PICTURE("w002_whaleTail4deepwick0000", 150, 160) {
    c.at(39, 82, [&] {
        // Both ends lie at x -20, left of the pivot, so the closing side is the straight stump
        // that meets the body.
        c.from(-20, -16).curve(20, -18, 30, -30, 46, -52).curve(60, -72, 86, -76, 104, -74);
        c.curve(96, -40, 84, -14, 66, 0).curve(84, 14, 96, 40, 104, 70).curve(80, 72, 58, 64, 46, 48);
        c.curve(30, 26, 20, 20, -20, 18).close().solid(HIDE, {.contrast = 1.4});
    });
}

// It turns about (33, 23).
PICTURE("w002_whaleFin4deepwick0000", 128, 124) {
    // The origin is 4 above the pivot, so the knob at (0, 4) marks the point about which the fin
    // turns.
    c.at(33, 19, [&] {
        c.from(-18, 0).curve(-16, 40, 30, 84, 84, 92).curve(56, 60, 36, 20, 20, -4).close().cast(4).solid(HIDE);
        knob(c, BRASS, 0, 4, 15, 2);
    });
}

// ---- the attractor

PICTURE("w002_whaleCallerBody4deepwick0000", 170, 222) {
    c.at(85, 218, [&] {
        // The neck reaches down to -164, past the top of the ball at -178, so the ball must follow
        // to hide its lower end.
        c.box(-15, -204, 30, 40).column(COPPER);
        collar(c, BRASS, 0, -206, 48, 13);
        c.oval(0, -92, 76, 86).cast(5).ball(BRASS);
        // The two hoops lie 54 above and below the ball's middle at -92.
        for (double y : {-146., -38.}) {
            collar(c, COPPER, 0, y, 128, 13);
            rivets(c, BRASS, -48, y, 48, y, 5, 2.6);
        }
        porthole(c, COPPER, 0, -92, 40);
        c.glow(0, -92, 66, FLAME, .3);
        collar(c, COPPER, 0, -8, 84, 14);
    });
}

PICTURE("w002_whaleCallerCollector4deepwick0000", 516, 88) {
    c.at(258, 16, [&] {
        const auto hood = [&]() -> Canvas& {
            return c.from(-246, 52).curve(-200, 10, -90, -12, 0, -12).curve(90, -12, 200, 10, 246, 52).close();
        };
        hood().solid(PEARL, {.contrast = 1.5});
        hood().inside([&] {
            // Eight ribs, from -210 to 210, fan out from the crown, where each starts at a fifth
            // of its final x: the outermost goes from 42 to 210. The loop only gathers the paths,
            // and the one stroke after it paints them all.
            for (double x = -210; x <= 210; x += 60) c.from(x * .2, -14).curve(x * .7, 6, x * .9, 26, x, 52);
            c.stroke(SEAM, PEARL.deep, .6);
        });
        c.box(-254, 48, 508, 14, 7).barrel(BRASS);
        rivets(c, COPPER, -232, 55, 232, 55, 13, 2.6);
    });
}

// A horn that opens to the right.
PICTURE("w002_whaleCallerSpeaker4deepwick0000", 176, 160) {
    c.at(0, 80, -.1, 1, [&] {
        c.from(4, -12)
            .curve(80, -12, 116, -26, 144, -58)
            .to(144, 58)
            .curve(116, 26, 80, 12, 4, 12)
            .close()
            .barrel(COPPER);
        flange(c, BRASS, 66, 0, 10, 38);
        // The mouth's ring covers the straight cut at x 144, and the dark oval on it makes the
        // horn look hollow.
        c.oval(146, 0, 19, 61).solid(BRASS);
        c.oval(148, 0, 11, 50).fade({144, 0, 0}, {144, 0, 50}, {{0, NIGHT.deep}, {1, COPPER.shade}});
    });
}

PICTURE("w002_soundWave4deepwick0000", 70, 140) {
    // The arcs share a centre 40 left of the picture, so they cross its middle at x 20, 40 and 60.
    // Each is thinner and fainter than the last: widths 5, 4, 3 and opacities .85, .65, .45.
    for (int i = 0; i < 3; i++) c.arc(-40, 70, 60 + 20 * i, -.68, .68).stroke(5 - i, FOAM, .85 - .2 * i, ROUND);
}
