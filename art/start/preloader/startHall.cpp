// The hall as the start screen shows it: darker, so that the writing stands out, and with machinery of its own.
#include "../../shared/hall/hall.h"

// The hall is drawn in its own measures and shrunk by ENLARGED: a height of 2016 becomes a picture
// of 1120.
constexpr double HALL_HEIGHT = 2016, ENLARGED = 1.8;

// Here x is the middle of the window. The beams lean away from 0: at x = 230 the right one starts
// at 269 and lands at 511.
static void windowWithMoonlight(Canvas& c, double x) {
    constexpr double TOP = 70, SILL = TOP + 510;
    c.at(x - 90, TOP - 20, [&] { hallWindow(c); });
    for (double side : {-1., 1.}) {
        for (double y : {-2., 76., 154., 210., 308., 406.}) c.at(x + 39 * side - 25, TOP + y, [&] { hallPane(c); });
        const double from = x + 39 * side, to = from * 1.9;
        // Nine strips, with half-widths from 14 to 38, lie on top of each other, so a beam is
        // strongest in its middle and soft at its edges.
        for (double half = 14; half <= 38; half += 3)
            c.poly({{from - half, SILL}, {from + half, SILL}, {to + 2.4 * half, 1500}, {to - 2.4 * half, 1500}})
                .fade(0, SILL, 0, 1500, {{0, GLASS.glint, 0}, {.05, GLASS.glint, .022}, {1, GLASS.light, 0}});
    }
}

// The right half of the hall.
PICTURE("w000_preloaderBackground4new0000", REACH / ENLARGED, HALL_HEIGHT / ENLARGED) {
    c.at(0, 0, 0, 1 / ENLARGED, [&] {
        // Lays the path afresh for each coat. Without the written return type the lambda would
        // return a Canvas by value.
        const auto all = [&]() -> Canvas& { return c.box(-9, -9, REACH + 18, HALL_HEIGHT + 18); };
        all().fill(rgb(0x0E5265));
        for (double x : {0., 230.}) windowWithMoonlight(c, x);
        // This coat dims the windows but not the arches, which are drawn later; the last coat
        // darkens both.
        all().fade(0, 60, 0, 1500,
                   {{0, GLASS.deep, .2},
                    {.1, GLASS.deep, .55},
                    {.25, GLASS.deep, .78},
                    {.45, GLASS.deep, .6},
                    {1, NIGHT.deep, .9}});
        for (int k = 3; k >= 0; --k) {
            Arch(k).head(c);
            // The same stretch of pier is repeated downwards. Clipping at y keeps a piece from
            // painting over the one above it.
            for (double y = BELOW; y < HALL_HEIGHT; y += COURSES * COURSE)
                c.box(0, y, REACH, HALL_HEIGHT).inside([&] { c.at(0, y, [&] { Arch(k).pier(c); }); });
        }
        all().fade(0, 0, 0, HALL_HEIGHT, {{0, NIGHT.deep, .15}, {.35, NIGHT.deep, .38}, {1, NIGHT.deep, .7}});
    });
}

// ---- at its foot

static void hallWheel(Canvas& c, const Material& m, int teeth, int spokes) {
    // The radius grows with the teeth, so they are equally wide on all three wheels. A picture
    // must measure 2 * (radius + 15): 26 teeth give 189.8, hence 409.6.
    const double radius = 7.3 * teeth;
    cog(c, m, radius + 15, radius + 15, radius, teeth, spokes);
}

PICTURE("w000_startWheel26Teeth4new0000", 409.6, 409.6) { hallWheel(c, BRASS, 26, 6); }
PICTURE("w000_startWheel20Teeth4new0000", 322, 322) { hallWheel(c, COPPER, 20, 5); }
PICTURE("w000_startWheel11Teeth4new0000", 190.6, 190.6) { hallWheel(c, BRASS, 11, 5); }
PICTURE("w000_startAxle4new0000", 56, 56) { axleCap(c, STEEL, 28, 28, 20); }

// Laid end to end, as is the rail.
PICTURE("w000_startFloor4new0000", 320, 120) {
    c.box(-9, 2.5, 338, 130).fill(OAK.body, LINE);
    c.box(-9, 2.5, 338, 130)
        .fade(0, 2.5, 0, 120, {{0, OAK.glint}, {.04, OAK.light}, {.18, OAK.body}, {.7, OAK.shade}, {1, OAK.deep}});
    for (double y : {36., 76.}) {  // ever wider boards towards us
        c.from(-9, y).to(330, y).stroke(2, OAK.deep, .8);
        c.from(-9, y + 2).to(330, y + 2).stroke(1.2, OAK.light, .35);
    }
    // This path is stroked by the next statement, together with the second lot of grain.
    c.from(14, 21).curve(70, 17, 120, 26, 210, 20).from(120, 54).curve(180, 60, 240, 49, 306, 55);
    c.from(30, 98).curve(80, 93, 120, 102, 170, 97).stroke(1.2, OAK.deep, .4, ROUND);
}

PICTURE("w000_startRail4new0000", 200, 90) {
    // Half a post stands at either end; two pictures side by side make it whole.
    for (double joint : {0., 200.}) {
        c.box(joint - 6, 30, 12, 60).column(IRON, 2);
        c.box(joint - 15, 76, 30, 16, 3).solid(IRON, STOUT);
    }
    rail(c, 0, 2.5, 200);
}

SERIES("w000_startCoin4new", 3, 60, 60) {
    coin(c, frame == 0 ? COPPER : frame == 1 ? BRASS : STEEL, 30, 30, 27);
    // Copper gets 1, brass 5 and steel 2. More frames would need more digits here.
    number(c, std::string(1, "152"[frame]), 30, 30, 24, BRASS.glint);
}

// ---- on its walls; the middle of each lies 60 from a lower corner of its picture

PICTURE("w000_startLamp4new0000", 240, 180) {
    pipe(c, COPPER, {{-9, 20}, {180, 20, 26}, {180, 90}}, 22);
    flange(c, BRASS, 90, 20, 14, 32);
    collar(c, BRASS, 180, 82, 40, 16);
    c.disc(180, 120, 35).inside([&] { lamp(c, 180, 120, 32, true); });
}

PICTURE("w000_startLampLight4new0000", 120, 120) {
    c.glow(60, 60, 60, EMBER, .3);
    c.glow(60, 60, 13, FLAME, .4);
}

PICTURE("w000_startDial4new0000", 240, 300) {
    pipe(c, IRON, {{249, 240}, {60, 240, 26}, {60, -9}}, 22);
    flange(c, BRASS, 150, 240, 14, 32);
    dial(c, 60, 240, 46);
}

PICTURE("w000_startNeedle4new0000", 70, 20) {
    // The hub sits at the picture's centre, so turning the picture about its centre turns the
    // needle about the hub.
    c.poly({{66, 10}, {26, 12.2, 1}, {26, 7.8, 1}}).fill(INK);
    c.disc(35, 10, 5).even(BRASS, {35, 10, 5}, SEAM);
}

// Stretched over the hall's walls in the mill's game. It stays dark where the writing is.
PICTURE("w000_startSunset4new0000", 200, 320) {
    wash(c, 200, 320,
         {{0, rgb(0x6C2458), .55}, {.3, rgb(0xA03848), .5}, {.62, rgb(0x70243C), .55}, {1, rgb(0xF08C48), .6}});
    c.glow(100, 300, 110, rgb(0xFFC070), .55);
}
