/*
 * Paints the flag of a language into a box of any size. Each painter covers a unit sheet, mostly
 * by laying bands first and then putting crosses, discs or stars on top, so later shapes hide
 * earlier ones. The entry point picks the painter by number, scales the sheet to a square that
 * covers the box, clips it there and finally lays a common sheen over it. Nothing is kept between
 * calls.
 */
#include "flags.h"

#include "paintbox.h"

// Flags keep their own colours, but under the workshop's light.
constexpr Color IVORY = ENAMEL.light, RED = rgb(0xB83A30), BLUE = rgb(0x35568C), SKY = rgb(0x4A7FAE),
                YELLOW = BRASS.light, GREEN = rgb(0x3D7F58), BLACK = INK;

// Every flag is painted on a sheet of 1 x 1.
struct Band {
    Color color;
    // A weight against the other bands, not a fraction: {RED}, {YELLOW, 2}, {RED} add up to 4 and
    // take .25, .5 and .25 of the sheet.
    double share = 1;
};
static void bands(Canvas& c, const std::vector<Band>& all, bool upright) {
    double sum = 0, at = 0;
    for (const Band& band : all) sum += band.share;
    for (const Band& band : all) {
        const double share = band.share / sum, rest = 1 - at;  // each band reaches the end, so that no gap shows
        upright ? c.box(at, 0, rest, 1).fill(band.color) : c.box(0, at, 1, rest).fill(band.color);
        at += share;
    }
}
static void lying(Canvas& c, const std::vector<Band>& all) { bands(c, all, false); }
static void upright(Canvas& c, const std::vector<Band>& all) { bands(c, all, true); }

static void cross(Canvas& c, double middle, double width, Color color) {
    // Only the upright bar follows `middle`; the level one is always centred on the sheet.
    c.box(middle - width / 2, 0, width, 1).fill(color);
    c.box(0, .5 - width / 2, 1, width).fill(color);
}
static void nordic(Canvas& c, Color ground, Color outer, Color inner) {
    lying(c, {{ground}});
    cross(c, .38, .26, outer);
    // Lies within the outer cross and is half as wide, so passing the same colour twice gives a
    // plain cross.
    cross(c, .38, .13, inner);
}
static void star(Canvas& c, double x, double y, double radius, Color color) {
    starPath(c, x, y, 5, radius, radius * .4).fill(color);
}

static void british(Canvas& c) {
    lying(c, {{BLUE}});
    for (bool thin : {false, true}) {
        // The wide ivory diagonals must come before the thin red ones, which leave an ivory rim.
        c.from(0, 0).to(1, 1).from(1, 0).to(0, 1).stroke(thin ? .08 : .2, thin ? RED : IVORY);
    }
    cross(c, .5, .34, IVORY);
    cross(c, .5, .2, RED);
}
static void russian(Canvas& c) { lying(c, {{IVORY}, {BLUE}, {RED}}); }
static void ukrainian(Canvas& c) { lying(c, {{SKY}, {YELLOW}}); }
static void spanish(Canvas& c) { lying(c, {{RED}, {YELLOW, 2}, {RED}}); }
static void italian(Canvas& c) { upright(c, {{GREEN}, {IVORY}, {RED}}); }
static void german(Canvas& c) { lying(c, {{BLACK}, {RED}, {YELLOW}}); }
static void french(Canvas& c) { upright(c, {{BLUE}, {IVORY}, {RED}}); }
static void portuguese(Canvas& c) {
    upright(c, {{GREEN, 2}, {RED, 3}});
    // Centred on the seam, since shares of 2 and 3 put it at 2 / 5 = .4.
    c.disc(.4, .5, .2).fill(YELLOW);
    c.box(.31, .38, .18, .24, .06).fill(IVORY);
    c.box(.35, .43, .10, .14, .03).fill(RED);
}
static void polish(Canvas& c) { lying(c, {{IVORY}, {RED}}); }
static void czech(Canvas& c) {
    polish(c);
    c.poly({{0, 0}, {.5, .5}, {0, 1}}).fill(BLUE);
}
static void chinese(Canvas& c) {
    lying(c, {{RED}});
    star(c, .32, .38, .22, YELLOW);
    for (const Corner& s : {Corner{.62, .16}, {.75, .32}, {.75, .54}, {.62, .70}}) star(c, s.x, s.y, .08, YELLOW);
}
static void dutch(Canvas& c) { lying(c, {{RED}, {IVORY}, {BLUE}}); }
static void romanian(Canvas& c) { upright(c, {{BLUE}, {YELLOW}, {RED}}); }
static void danish(Canvas& c) { nordic(c, RED, IVORY, IVORY); }
static void swedish(Canvas& c) { nordic(c, SKY, YELLOW, YELLOW); }
static void korean(Canvas& c) {
    lying(c, {{IVORY}});
    c.at(.5, .5, .6, 1, [&] {
        c.disc(0, 0, .25).fill(BLUE);
        // The upper half disc, with a bulge below it on the right and a hollow on the left. The
        // blue disc beneath shows wherever this shape does not reach.
        c.arc(0, 0, .25, pi, 2 * pi).arc(.125, 0, .125, 0, pi).arc(-.125, 0, .125, 2 * pi, pi).close().fill(RED);
    });
    for (int i = 0; i < 4; i++)
        c.at(.5, .5, pi / 4 + i * pi / 2, 1, [&] {
            for (double x : {.39, .46, .53}) c.box(x, -.1, .045, .2).fill(BLACK);
        });
}
static void japanese(Canvas& c) {
    lying(c, {{IVORY}});
    c.disc(.5, .5, .28).fill(RED);
}
static void norwegian(Canvas& c) { nordic(c, RED, IVORY, BLUE); }
static void finnish(Canvas& c) { nordic(c, IVORY, BLUE, BLUE); }
static void turkish(Canvas& c) {
    lying(c, {{RED}});
    c.disc(.40, .5, .27).fill(IVORY);
    // Shifted by .07, this disc cuts the ivory one to a crescent, .13 thick on the left and only
    // .01 on the right.
    c.disc(.47, .5, .21).fill(RED);
    star(c, .70, .5, .13, IVORY);
}

void flag(Canvas& c, int language, double x, double y, double width, double height) {
    // The language is used as an index unchecked, so it must lie from 0 to FLAGS - 1. Order
    // matters here, and FLAGS has to grow with the list: a shorter list would leave null pointers
    // at its end.
    constexpr void (*all[FLAGS])(Canvas&) = {british,    russian, ukrainian, spanish,   italian, german,   french,
                                             portuguese, polish,  czech,     chinese,   dutch,   romanian, danish,
                                             swedish,    korean,  japanese,  norwegian, finnish, turkish};
    // The longer side sets the scale, so the sheet is never distorted but loses its margins. In a
    // box of 60 x 40 it is 60 square and starts 10 above the box, hiding a sixth at the top and at
    // the bottom.
    const double size = std::max(width, height);
    c.box(x, y, width, height).inside([&] {
        c.at(x + width / 2 - size / 2, y + height / 2 - size / 2, 0, size, [&] { all[language](c); });
    });
    c.box(x, y, width, height)
        .fade(x, y, x + width * .6, y + height, {{0, IVORY, .22}, {.4, IVORY, 0}, {1, SHADOW, .3}});
}
