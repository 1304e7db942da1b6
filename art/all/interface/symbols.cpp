/*
 * Paints symbols about the origin from paths on a canvas. A symbol lays a path through s.c, then
 * mostly ends it with face, line or arrow, which choose between ink and colour by the pass their
 * Sign is in. paint runs the whole symbol function once for each pass, so a symbol must lay the
 * same shapes on both runs. Within a pass later parts cover earlier ones, so the order matters
 * wherever parts overlap. y grows downwards, and angles run clockwise from the right.
 */
#include "symbols.h"

// The colour counts only in the second pass; the first fills the same path in ink, whatever colour
// is asked for.
void Sign::face(Color color) {
    if (outline_)
        c.fill(INK, 2);
    else
        c.fill(color);
}

// In the outline pass the stroke is 4 wider, 2 on each side: a width of 8 is first drawn 12 wide
// in ink, which leaves a rim of 2 along the coloured stroke.
void Sign::line(double width, Color color, Ends ends) {
    c.stroke(outline_ ? width + 4 : width, outline_ ? INK : color, 1, ends);
}

// The head is laid with its tip at its own origin and its back 12 behind, 10 to either side, then
// moved, turned and sized. A shaft must end inside the head: with size 1.4 and the tip at 18, the
// back lies at 18 - 16.8 = 1.2.
void Sign::arrow(double x, double y, double turn, double size, Color color) {
    c.at(x, y, turn, size, [&] { c.poly({{0, 0, 1}, {-12, 10, 1}, {-12, -10, 1}}); });
    face(color);
}

void paint(Canvas& c, Symbol symbol, double x, double y, double scale) {
    // The ink pass has to be finished for all parts before the first face is painted, or the
    // outline of a later part would cut across the face of an earlier one.
    for (bool outline : {true, false})
        c.at(x, y, 0, scale, [&] {
            Sign sign(c, outline);
            symbol(sign);
        });
}

// ---- answers and steps

void check(Sign& s) {
    s.c.from(-16, 1).to(-5, 12).to(16, -12);
    s.line(8);
}
void cross(Sign& s) {
    // The second from starts a new stroke within the same path, so one call of line paints both
    // bars.
    s.c.from(-13, -13).to(13, 13).from(13, -13).to(-13, 13);
    s.line(8);
}
void next(Sign& s) {
    // The shaft ends at 6, well past the back of the head at 1.2, so no gap shows between them.
    s.c.from(-17, 0).to(6, 0);
    s.line(9);
    s.arrow(18, 0, 0, 1.4);
}
void back(Sign& s) {
    // Half a turn of next, so a change to that arrow changes this one too.
    s.c.at(0, 0, pi, 1, [&] { next(s); });
}
void play(Sign& s) {
    s.c.poly({{-11, -17, 2}, {18, 0, 2}, {-11, 17, 2}});
    s.face();
}
void restart(Sign& s) {
    // The arc ends at 1.5 pi, the top of the circle at (0, -11), where the back of the head
    // begins: 11 - 12 * .95 = -.4. The open part of the circle, up to -.04 pi, makes room for the
    // head.
    s.c.arc(0, 2, 13, -.04 * pi, 1.5 * pi);
    s.line(7);
    s.arrow(11, -11, 0, .95);
}
void turnAround(Sign& s) {
    // The same arc and head are painted twice, half a turn apart. Each arc spans .62 pi, which
    // leaves .38 pi of its half for the head.
    around(s.c, 2, 0, [&](int) {
        s.c.arc(0, 0, 14, -.92 * pi, -.30 * pi);
        s.line(6.5);
        s.arrow(15, -2, .42 * pi);
    });
}
void exclamation(Sign& s) {
    s.c.poly({{-5.5, -19, 3}, {5.5, -19, 3}, {3.5, 6, 2}, {-3.5, 6, 2}});
    s.face();
    s.c.disc(0, 14.5, 4.8);
    s.face();
}
void question(Sign& s) {
    // The curve goes on from the end of the arc, with two control points before its end at (0, 7),
    // and so bends the hook into the stem.
    s.c.arc(0, -9, 9, -1.05 * pi, .22 * pi).curve(4, 0, 0, 0, 0, 7);
    s.line(7);
    s.c.disc(0, 15.5, 4.6);
    s.face();
}

// ---- machines

void upgrade(Sign& s) {
    s.c.poly({{0, -19, 1.5}, {17, -1, 1.5}, {7, -1}, {7, 8, 1}, {-7, 8, 1}, {-7, -1}, {-17, -1, 1.5}});
    // The bar goes into the same path as the arrow, from which it is 4.5 away, so one face fills
    // both.
    s.c.box(-7, 12.5, 14, 5.5, 1);
    s.face();
}
void boost(Sign& s) {
    s.c.poly({{7, -20, 1}, {-15, 4, 1}, {-3, 4}, {-7, 20, 1}, {15, -5, 1}, {3, -5}});
    s.face(FLAME);
}
// Stacks the chevrons evenly about y, 11 apart.
static void chevrons(Sign& s, int count, double y) {
    for (int i = 0; i < count; i++) {
        // Three chevrons get -11, 0 and 11, two get -5.5 and 5.5. The divisor must be 2.0, as
        // whole numbers would turn the half for two chevrons into 0 and push the pair down.
        const double top = y + 11 * (i - (count - 1) / 2.0);
        s.c.from(-14, top + 6).to(0, top - 6).to(14, top + 6);
        // Measured across the slanting arms, neighbours are only some 8.4 apart, so three get
        // thinner strokes to keep a clear gap.
        s.line(count > 2 ? 6 : 7);
    }
}
void chevron1(Sign& s) { chevrons(s, 1, 0); }
void chevron2(Sign& s) { chevrons(s, 2, 0); }
void chevron3(Sign& s) { chevrons(s, 3, 0); }
void chevronToBar(Sign& s) {
    // The chevron is moved down by 6, which puts its peak at 0 and leaves room below the bar,
    // whose lower edge is at -6.5.
    chevrons(s, 1, 6);
    s.c.box(-14, -13, 28, 6.5, 1);
    s.face();
}
void lowChevron(Sign& s) {
    // At three quarters of the size and 14 down, its middle line runs from 9.5 to 18.5.
    s.c.at(0, 14, 0, .75, [&] { chevrons(s, 1, 0); });
}
void drag(Sign& s) {
    // Four arms start at the origin and so meet in a cross. Each head reaches back to 20.5 - 10.2
    // = 10.3, behind the end of its shaft at 13.
    around(s.c, 4, 0, [&](int) {
        s.c.from(0, 0).to(13, 0);
        s.line(6);
        s.arrow(20.5, 0, 0, .85);
    });
}
void mirror(Sign& s) {
    s.c.poly({{-5, -15, 1.5}, {-5, 15, 1.5}, {-21, 15, 1.5}});
    s.face();
    s.c.poly({{5, -15, 1.5}, {5, 15, 1.5}, {21, 15, 1.5}});
    s.face(BRASS.light);
}
void wrench(Sign& s) {
    s.c.at(0, 0, pi / 4, 1, [&] {
        s.c.from(-1, 0).to(-20, 0);
        s.line(9, CREAM, ROUND);
        // The head is a disc open to the right: over the top, into the jaw at (9, -4), down to (9,
        // 4), and back round the bottom. Closing it gives a flat back at about -.3, which the
        // round end of the handle overlaps.
        s.c.arc(9, 0, 11.5, -.80 * pi, -.22 * pi).to(9, -4).to(9, 4).arc(9, 0, 11.5, .22 * pi, .80 * pi).close();
        s.face();
    });
}
void gear(Sign& s) {
    // A shape inside another in the same path is left out of the fill, so the disc becomes the
    // hole of the wheel. Doors, screens and other openings below are cut in the same way.
    cogPath(s.c, 0, 0, 15, 8, pi / 8, -.4).disc(0, 0, 6.5);
    s.face();
}
void meshing(Sign& s) {
    cogPath(s.c, -8, 7, 10, 8, 0, -.3).disc(-8, 7, 4);
    s.face();
    // Eight teeth are pi / 4 apart, so pi / 8 turns this wheel by half a tooth. The line between
    // the centres lies close to -pi / 4, a whole number of teeth, and so a tooth of one wheel
    // faces a gap of the other.
    cogPath(s.c, 9.5, -9, 10, 8, pi / 8, -.3).disc(9.5, -9, 4);
    s.face(BRASS.light);
}
void chainLinks(Sign& s) {
    s.c.at(0, 0, -pi / 4, 1, [&] {
        s.c.box(-20, -6.5, 20, 13, 6.5).box(0, -6.5, 20, 13, 6.5);
        s.line(5.5);
        // The short bar crosses the point at 0 where both links touch, and is painted last to lie
        // over them.
        s.c.from(-6, 0).to(6, 0);
        s.line(5.5, BRASS.light, ROUND);
    });
}
void clock(Sign& s) {
    s.c.disc(0, 0, 15);
    s.line(5.5);
    s.c.from(0, -9).to(0, 0).to(7, 4);
    s.line(4.5, FLAME, ROUND);
}
void crosshairs(Sign& s) {
    s.c.disc(0, 0, 13);
    s.line(5);
    // Four separate strokes in one path, each from 9 to 21, so that they cross the ring of radius
    // 13.
    s.c.from(-21, 0).to(-9, 0).from(9, 0).to(21, 0).from(0, -21).to(0, -9).from(0, 9).to(0, 21);
    s.line(5);
    s.c.disc(0, 0, 3.5);
    s.face(FLAME);
}
void coal(Sign& s) {
    // Each curve takes two control points and then its end, from which the next one goes on; the
    // last returns to (0, -20) and closes the flame.
    s.c.from(0, -20)
        .curve(3, -9, 15, -5, 13, 7)
        .curve(12, 15, 6, 19, 0, 19)
        .curve(-8, 19, -14, 13, -13, 5)
        .curve(-12, -1, -8, -3, -7, -8)
        .curve(-3, -7, 0, -12, 0, -20)
        .close();
    s.face(FLAME);
}
void bridge(Sign& s) {
    // The arc runs from 0 to -pi, from right to left over the top, and so cuts the arch upwards
    // into the deck. A positive end would bulge it below the feet.
    s.c.from(-21, -7).to(21, -7).to(21, 14).to(15, 14).arc(0, 14, 12.5, 0, -pi).to(-21, 14).close();
    s.face();
    // The posts reach 1 into the deck, from -15 to -6 against its top at -7. They need a fill of
    // their own, as an overlap within one path would be left open.
    for (double x : {-14.0, 0.0, 14.0}) s.c.box(x - 2.5, -15, 5, 9, 1);
    s.face();
}
void socket(Sign& s) {
    s.c.disc(0, 0, 12);
    s.line(6);
    s.c.disc(0, 0, 4);
    // The ring reaches out to 12 + 3 = 15, so the prongs, which start at 14, are joined to it.
    around(s.c, 4, 0, [&](int) { s.c.box(14, -3, 7, 6, 1); });
    s.face();
}
// Only lays the path, which ends at (2, -4); the callers must stroke it before they lay anything
// else.
static void tentacle(Sign& s) { s.c.from(-17, 16).curve(-17, -2, 2, 12, 2, -4); }
void tentacleFree(Sign& s) {
    tentacle(s);
    s.line(7, CREAM, ROUND);
    s.arrow(3, -18, -pi / 2, 1.2);
}
void tentacleHeld(Sign& s) {
    tentacle(s);
    s.line(7, CREAM, ROUND);
    s.c.disc(5, -10, 8);
    s.line(6, BRASS.light);
}
void speedometer(Sign& s) {
    // The scale spans 1.24 pi evenly about the top, and the needle points up to the right.
    s.c.arc(0, 4, 15.5, -1.12 * pi, .12 * pi);
    s.line(6);
    s.c.at(0, 5, -.28 * pi, 1, [&] { s.c.poly({{-3, -4, 2}, {13, -1, .5}, {13, 1, .5}, {-3, 4, 2}}); });
    s.face(FLAME);
}

// ---- money

void coinSign(Sign& s) {
    // Three shapes nested in one path: the inner disc opens the outer one to a ring, and the bar
    // inside the opening is filled again.
    s.c.disc(0, 0, 17).disc(0, 0, 11.5);
    s.c.box(-3, -6.5, 6, 13, 1);
    s.face(FLAME);
}
void lowCoin(Sign& s) {
    s.c.at(0, 16, 0, .42, [&] { s.c.disc(0, 0, 17).disc(0, 0, 7); });
    s.face(FLAME);
}
void priceTag(Sign& s) {
    s.c.at(0, 0, -pi / 4, 1, [&] {
        s.c.poly({{-20, 0, 2}, {-11, -11, 2}, {19, -11, 2}, {19, 11, 2}, {-11, 11, 2}}).disc(-9.5, 0, 3.6);
        s.face();
        s.c.disc(7, 0, 5);
        s.face(BRASS.body);
    });
}
void gift(Sign& s) {
    // Both loops start at (0, -9), just inside the lid painted after them, which hides their ends.
    s.c.from(0, -9).curve(-4, -22, -17, -19, -13, -10).from(0, -9).curve(4, -22, 17, -19, 13, -10);
    s.line(5, BRASS.light);
    s.c.box(-19, -10, 38, 10, 1.5);
    s.c.box(-16, 3, 32, 16, 1.5);
    s.face();
    // The ribbon spans lid and box from -10 to 19 and bridges the gap between them, so it comes
    // last.
    s.c.box(-3.5, -10, 7, 29);
    s.face(BRASS.light);
}

// ---- sound and window

void speaker(Sign& s) {
    s.c.poly({{-19, -7, 1.5}, {-11, -7}, {-1, -16, 1.5}, {-1, 16, 1.5}, {-11, 7}, {-19, 7, 1.5}});
    s.face();
    // Both waves share a centre at (-2, 0), so they stay parallel.
    s.c.arc(-2, 0, 11, -.26 * pi, .26 * pi);
    s.line(5.5);
    s.c.arc(-2, 0, 20.5, -.27 * pi, .27 * pi);
    s.line(5.5);
}
void music(Sign& s) {
    s.c.from(-8.5, 12).to(-8.5, -14).to(13.5, -18).to(13.5, 8);
    s.line(5.5);
    s.c.poly({{-11, -17, 1}, {16, -21, 1}, {16, -12}, {-11, -8}});
    s.face();
    s.c.oval(-12.5, 13, 7, 5.5).oval(9.5, 9, 7, 5.5);
    s.face();
}
void off(Sign& s) {
    s.c.disc(13, 12, 8.5);
    s.face(SIGNAL.body);
    // Stroked directly, so the cross gets no outline. The first pass paints it as well, but the
    // red disc of the second pass covers that before it is painted again.
    s.c.from(9.5, 8.5).to(16.5, 15.5).from(16.5, 8.5).to(9.5, 15.5).stroke(3.5, CREAM);
}
// Paints an angle in each of four corners, with arms of 12. Without a turn they point back to the
// middle, from 15 to 3; with half a turn they point outwards, from 5.5 to 17.5.
static void corners(Sign& s, double reach, double turn) {
    around(s.c, 4, 0, [&](int) {
        s.c.at(reach, reach, turn, 1, [&] { s.c.from(-12, 0).to(0, 0).to(0, -12); });
        s.line(6.5);
    });
}
void fullscreen(Sign& s) { corners(s, 15, 0); }
void windowed(Sign& s) { corners(s, 5.5, pi); }
void zoomIn(Sign& s) {
    zoomOut(s);
    // Crosses the bar of zoomOut at the middle of the lens, (-5, -5), and makes a plus of it. Both
    // bars are 5 by 15 and must be moved together with the lens.
    s.c.box(-7.5, -12.5, 5, 15);
    s.face();
}
void zoomOut(Sign& s) {
    s.c.from(5, 5).to(17, 17);
    s.line(9, BRASS.light, ROUND);
    s.c.disc(-5, -5, 13.5);
    s.line(5.5);
    s.c.box(-12.5, -7.5, 15, 5);
    s.face();
}
void camera(Sign& s) {
    s.c.poly({{-20, -9, 3}, {-10, -9}, {-6, -16, 2}, {6, -16, 2}, {10, -9}, {20, -9, 3}, {20, 15, 3}, {-20, 15, 3}})
        .disc(0, 2.5, 8.5);
    s.face();
    s.c.disc(0, 2.5, 3.5);
    s.face(BRASS.light);
}

// ---- places

void house(Sign& s) {
    s.c.poly({{0, -20, 1.5}, {21, -1, 1.5}, {15, -1}, {15, 17, 1.5}, {-15, 17, 1.5}, {-15, -1}, {-21, -1, 1.5}})
        .poly({{-4.5, 17}, {-4.5, 4, 1}, {4.5, 4, 1}, {4.5, 17}});
    s.face();
}
void spiral(Sign& s) {
    s.c.from(0, 0);
    // Sixty straight steps of 12.6 degrees each look like a curve. They make 2.1 turns while the
    // radius grows to 17.5, so the windings are some 7.9 apart and a stroke of 5 leaves them open.
    for (int i = 1; i <= 60; i++) {
        const double turn = i / 60.0 * 4.2 * pi, r = 1 + 16.5 * i / 60;
        s.c.to(r * std::cos(turn), r * std::sin(turn));
    }
    s.line(5, VERDIGRIS.glint, ROUND);
}
void doorway(Sign& s) {
    s.c.from(4, -17).to(17, -17).to(17, 17).to(4, 17);
    s.line(6.5, VERDIGRIS.glint);
    s.c.from(-20, 0).to(-3, 0);
    s.line(7);
    s.arrow(8, 0, 0, 1.15);
}
void globe(Sign& s) {
    s.c.disc(0, 0, 17).oval(0, 0, 7.5, 17).from(-17, 0).to(17, 0);
    s.line(4.5);
}
void shield(Sign& s) {
    s.c.from(0, -20)
        .curve(5, -16, 11, -14, 17, -14)
        .curve(18, 2, 12, 14, 0, 20)
        .curve(-12, 14, -18, 2, -17, -14)
        .curve(-11, -14, -5, -16, 0, -20)
        .close();
    s.face();
    s.c.from(-8, -1).to(-2, 6).to(8.5, -7);
    s.line(5.5, VERDIGRIS.shade);
}

// ---- papers, people and talk

void book(Sign& s) {
    // The side mirrors x, so both pages come from the same numbers, with 4 between them at the
    // spine.
    for (double side : {-1.0, 1.0})
        s.c.from(side * 2, -11)
            .curve(side * 8, -16, side * 15, -16, side * 20, -13)
            .to(side * 20, 13)
            .curve(side * 15, 10, side * 8, 10, side * 2, 15)
            .close();
    s.face();
}
void letter(Sign& s) {
    s.c.box(-20, -14, 40, 28, 2);
    s.face();
    // The flap is a mere line on the envelope: its wider ink from the first pass vanishes under
    // the box of the second.
    s.c.from(-18, -11).to(0, 4).to(18, -11);
    s.line(4, BRASS.shade);
}
void list(Sign& s) {
    for (double y : {-12.0, 0.0, 12.0}) s.c.disc(-15, y, 4).box(-7, y - 3.2, 26, 6.4, 1);
    s.face();
}
void menuBars(Sign& s) {
    for (double y : {-12.0, 0.0, 12.0}) s.c.box(-18, y - 3.5, 36, 7, 1.5);
    s.face();
}
// A box with a tail at its lower left, which hangs 9 below the given height. For a width of 40
// from -20 the tip is at x = -10.4.
static void speech(Sign& s, double x, double y, double width, double height, Color color) {
    s.c.poly({{x, y, 5},
              {x + width, y, 5},
              {x + width, y + height, 5},
              {x + width * .52, y + height},
              {x + width * .24, y + height + 9, 1},
              {x + width * .24, y + height},
              {x, y + height, 5}});
    s.face(color);
}
void bubble(Sign& s) {
    speech(s, -20, -17, 40, 26, CREAM);
    for (double x : {-10.0, 0.0, 10.0}) s.c.disc(x, -4, 3);
    // Filled directly, so the dots have no outline; the bubble of the second pass covers those of
    // the first.
    s.c.fill(NIGHT.body);
}
void bubbles(Sign& s) {
    // Mirrored about x = 0, the rear bubble spans -5 to 21 with its tail to the right. The front
    // one is painted later and covers the overlap.
    s.c.mirrored(0, [&] { speech(s, -21, -18, 26, 17, BRASS.light); });
    speech(s, -21, -6, 28, 17, CREAM);
}
void volcano(Sign& s) {
    s.c.from(-7, -1).to(7, -1).curve(9, 8, 14, 14, 21, 18).to(-21, 18).curve(-14, 14, -9, 8, -7, -1).close();
    s.face(BRASS.light);
    s.c.disc(-3, -8, 4.5).disc(5, -15, 5.5);
    s.face();
}
void people(Sign& s) {
    const auto person = [&](double x, double y, double size, Color color) {
        s.c.at(x, y, 0, size, [&] {
            s.c.disc(0, -9, 7);
            s.c.from(-12, 17).curve(-12, -1, 12, -1, 12, 17).close();
            s.face(color);
        });
    };
    // The smaller figure stands behind, so it must be painted first.
    person(9.5, -2, .85, BRASS.light);
    person(-7, 1, 1, CREAM);
}
void phone(Sign& s) {
    s.c.box(-12, -20, 24, 40, 4).box(-7.5, -14.5, 15, 24, 1);
    s.face();
}
void heart(Sign& s) {
    s.c.from(0, 18)
        .curve(-10, 9, -20, 2, -20, -7)
        .curve(-20, -18, -5, -20, 0, -9)
        .curve(5, -20, 20, -18, 20, -7)
        .curve(20, 2, 10, 9, 0, 18)
        .close();
    s.face(SIGNAL.light);
}
void share(Sign& s) {
    s.c.from(12, -13).to(-12, 0).to(12, 13);
    s.line(5);
    s.c.disc(12, -13, 6.5).disc(-12, 0, 6.5).disc(12, 13, 6.5);
    s.face();
}
void statistics(Sign& s) {
    s.c.box(-18, 3, 9.5, 15, 1).box(-4.75, -7, 9.5, 25, 1).box(8.5, -18, 9.5, 36, 1);
    s.face();
}
void achievements(Sign& s) {
    s.c.arc(0, -9, 16, .08 * pi, .92 * pi);
    s.line(4.5, BRASS.light);
    s.c.from(-11, -18)
        .to(11, -18)
        .curve(12, -3, 8, 4, 3, 6)
        .to(3, 11)
        .to(10, 13)
        .to(10, 18)
        .to(-10, 18)
        .to(-10, 13)
        .to(-3, 11)
        .to(-3, 6)
        .curve(-8, 4, -12, -3, -11, -18)
        .close();
    s.face(FLAME);
}
// Shared by download and upload, whose arrows differ in height and direction.
static void tray(Sign& s) {
    s.c.from(-17, 6).to(-17, 16).to(17, 16).to(17, 6);
    s.line(6.5);
}
void download(Sign& s) {
    tray(s);
    s.c.from(0, -19).to(0, -3);
    s.line(8);
    s.arrow(0, 9, pi / 2, 1.15);
}
void upload(Sign& s) {
    tray(s);
    s.c.from(0, 8).to(0, -8);
    s.line(8);
    s.arrow(0, -20, -pi / 2, 1.15);
}

// ---- hands and videos

static void hand(Sign& s, bool two) {
    // The fingers lie 2 apart and may share a path, but the palm overlaps them and needs its own
    // fill, or the overlap would be left open.
    if (two) s.c.box(4, -20, 8, 27, 4);
    s.c.box(-6, -20, 8, 30, 4);
    s.face();
    s.c.poly({{-6, -1, 2}, {15, -1, 5}, {16, 10, 4}, {11, 20, 3}, {-6, 20, 4}, {-18, 5, 3.5}, {-13, 0, 3.5}, {-6, 7}});
    s.face();
}
void finger(Sign& s) { hand(s, false); }
void fingers(Sign& s) { hand(s, true); }
void radioOff(Sign& s) {
    s.c.disc(0, 0, 14);
    s.line(6.5);
}
void radioOn(Sign& s) {
    radioOff(s);
    s.c.disc(0, 0, 6);
    s.face(FLAME);
}
void videoLarge(Sign& s) {
    s.c.box(-20, -14, 40, 28, 5).poly({{-5.5, -8, 1}, {9, 0, 1}, {-5.5, 8, 1}});
    s.face();
}
void video(Sign& s) {
    // At .62 of its size the screen is 24.8 wide and spans 1.6 to 26.4 across, which leaves the
    // upper left free.
    s.c.at(14, 13, 0, .62, [&] { videoLarge(s); });
}
