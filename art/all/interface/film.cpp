// The silent-film frame round big messages. It is painted at the size at which the game shows it, twice that of the
// pictures. Its strips are stretched to the screen, so their ends cross in little squares at the corners.
#include "paintbox.h"

PIXELS_PER_UNIT(3);

constexpr Color CHALK = mix(PARCHMENT.light, PARCHMENT.body, .35);
constexpr double OUTER = 6, INNER = 2, GAP = 20;  // the thick line, the thin one, the space between

static void shown(Canvas& c, const Paint& paint) { c.at(0, 0, 0, .5, paint); }

static void lines(Canvas& c, double x, double outer, double length,
                  double inward) {  // level ones; `inward` is 1 for down, -1 for up
    c.box(x, outer, length, OUTER).fill(CHALK);
    c.box(x, outer + (inward > 0 ? OUTER + GAP : -GAP - INNER), length, INNER).fill(CHALK);
}
static void diamond(Canvas& c, double x, double y, double size) {
    c.poly({{x, y - size}, {x + size, y}, {x, y + size}, {x - size, y}}).fill(CHALK);
}

// The middle of the upper edge: a wheel of the projector.
PICTURE("w000_SFElem14new0000", 50, 46) {
    shown(c, [&] {
        cogPath(c, 50, 46, 36, 16).disc(50, 46, 28).fill(CHALK);
        c.disc(50, 46, 24).disc(50, 46, 6);
        for (int i = 0; i < 5; i++) {
            const double turn = 2 * pi * i / 5 - pi / 2;
            c.disc(50 + 14.5 * std::cos(turn), 46 + 14.5 * std::sin(turn), 6);
        }
        c.fill(CHALK);
    });
}

// From that wheel to the right corner; the left half is its mirror image.
PICTURE("w000_SFElem24new0000", 215, 30) {
    shown(c, [&] {
        constexpr double start = 26, corner = 400;  // the outer side of the upright lines
        lines(c, start, 0, corner - start, 1);
        c.box(corner - OUTER, 0, OUTER, 60).box(corner - OUTER - GAP - INNER, 0, INNER, 60).fill(CHALK);
        diamond(c, corner - OUTER - GAP / 2, OUTER + GAP / 2, 6);
        c.arc(corner - OUTER - GAP - INNER, OUTER + GAP + INNER, 22, pi / 2, pi).stroke(2, CHALK);
        diamond(c, corner - 40, 40, 4);
        diamond(c, start + 12, OUTER + GAP / 2, 6);
        for (double x : {30.0, 44.0, 56.0}) c.disc(start + x, OUTER + GAP / 2, 2.2).fill(CHALK);
    });
}

// The right side, stretched downwards.
PICTURE("w000_SFElem34new0000", 15, 100) {
    shown(c, [&] { c.box(2, 0, INNER, 200).box(24, 0, OUTER, 200).fill(CHALK); });
}

PICTURE("w000_SFElem44new0000", 430, 30) {
    shown(c, [&] {
        lines(c, 0, 54, 860, -1);
        for (double x : {16.0, 844.0}) diamond(c, x, 44, 6);
        c.disc(430, 44, 5).fill(CHALK);
        for (double side : {-1.0, 1.0}) {
            diamond(c, 430 + side * 22, 44, 6);
            for (double x : {40.0, 54.0, 66.0}) c.disc(430 + side * x, 44, 2.2).fill(CHALK);
        }
    });
}

// Dust, hairs and scratches on the film.
SERIES("w000_SFDebris4new", 8, 40, 40) {
    shown(c, [&] {
        switch (frame) {
            case 0: c.from(10, 40).curve(20, 10, 50, 15, 70, 50).stroke(1.6, CHALK, .8, ROUND); break;
            case 1: c.disc(40, 40, 4).disc(50, 47, 2).fill(CHALK, 0, .8); break;
            case 2: c.from(40, 4).to(41, 76).stroke(1.4, CHALK, .7, ROUND); break;
            case 3:
                c.from(20, 60).curve(5, 30, 60, 5, 55, 30).curve(50, 55, 25, 40, 40, 25).stroke(1.6, CHALK, .8, ROUND);
                break;
            case 4: c.poly({{36, 34, 2}, {46, 38, 2}, {42, 48, 3}, {33, 44, 2}}).fill(CHALK, 0, .75); break;
            case 5: c.from(34, 10).to(36, 50).from(44, 24).to(45, 72).stroke(1.2, CHALK, .6, ROUND); break;
            case 6: c.disc(30, 36, 1.8).disc(44, 30, 2.6).disc(49, 49, 1.4).disc(36, 52, 1.6).fill(CHALK, 0, .8); break;
            case 7: c.from(28, 44).curve(36, 36, 44, 52, 52, 40).stroke(2.2, CHALK, .8, ROUND); break;
        }
    });
}

// Lies over the text of an answer and shows where to tap.
PICTURE("w000_SFButton4deepwick0000", 300, 46) {
    shown(c, [&] {
        c.box(6, 6, 588, 80, 12).fill(CHALK, 0, .07);
        c.ticket(6, 6, 588, 80, 14).stroke(2.5, CHALK);
        c.ticket(12, 12, 576, 68, 12).stroke(1.2, CHALK, .7);
        for (double x : {6.0, 594.0}) diamond(c, x, 46, 6);
    });
}

PICTURE("w000_tooltipBgd4new0000", 300, 95) {
    shown(c, [&] {
        c.ticket(4, 4, 592, 182, 18).fill(rgb(0x1A1518), 2);
        c.ticket(10, 10, 580, 170, 16).stroke(3, CHALK);
        c.ticket(17, 17, 566, 156, 14).stroke(1.2, CHALK, .7);
        for (double x : {10.0, 590.0}) diamond(c, x, 95, 7);
    });
}

// The machine's panel: a band across the whole screen, its lower part stretched more than its upper one.
PICTURE("w000_machineDetailsBgd4new0000", 60, 20) { wash(c, 60, 20, {{0, NIGHT.deep}, {1, NIGHT.body}}); }
PICTURE("w000_machineDetailsBgdDown4new0000", 60, 31) {
    c.box(0, 0, 60, 31).fade(0, 0, 0, 29.5, {{0, NIGHT.body}, {1, mix(NIGHT.body, NIGHT.shade, .7)}});
    c.box(0, 29, 60, 2).fill(INK);
    c.box(0, 29.4, 60, 1).fade(0, 29.4, 0, 30.4, {{0, BRASS.glint}, {.4, BRASS.light}, {1, BRASS.shade}});
}
