/*
 * Keeps the register of shop icons and paints them in two ways, as a catalogue icon and as a faint
 * blueprint. Each KIT line declares its number while the program starts, which stores the painter
 * and extends both picture series; when a frame is painted, its number leads back to that painter.
 * The rest is a stock of parts and whole machines, drawn about the origin, from which icons are
 * put together. Parts are layered from back to front, so the order of their calls matters.
 */
#include "kits.h"

#include <algorithm>
#include <map>

struct PaintedKit {
    void (*paint)(Canvas&);
    KitUse use;
};

// The map is made on first use. Kits are declared by initialisers of static variables, possibly
// before those of this file have run, so a plain global map might not exist yet.
static std::map<int, PaintedKit>& kits() {
    static std::map<int, PaintedKit> byNumber;
    return byNumber;
}

// An unknown number makes at() throw, so callers that are not sure must ask contains() first, as
// both frame painters do.
void paintKit(Canvas& c, int number) { kits().at(number).paint(c); }

// The price stands below the machine. Rows of the catalogue that are no kits stay blank.
static void paintIcon(Canvas& c, int frame) {
    if (kits().contains(frame)) c.at(38, 30, 0, .82, [&] { paintKit(c, frame); });
}

// A kit as a drawing on the place that a world has planned for it: the outlines shine, and the faces are faint.
static void paintBlueprint(Canvas& c, int frame) {
    // Numbers without a kit and kits that are merely SOLD leave their frame blank.
    if (!kits().contains(frame) || kits().at(frame).use != PLANNED) return;
    c.at(60, 60, 0, 1.64, [&] { paintKit(c, frame); });
    for (int y = 0; y < c.height(); ++y)
        for (uint32_t* pixel = c.row(y); pixel != c.row(y) + c.width(); ++pixel) {
            const auto channel = [&](int shift) { return int(*pixel >> shift & 255); };
            // Colours are stored already multiplied by cover, so cover minus brightness tells how
            // dark a pixel is, even on a soft edge.
            const int cover = channel(24), brightness = (3 * channel(16) + 5 * channel(8) + 2 * channel(0)) / 10;
            // Every covered pixel keeps 15%. Darkness adds to it once brightness falls below 40%
            // of cover, up to 75% more at 10%. With cover 255, black gives 38.25 + 191.25 = 229.5,
            // and brightness 200 only 38.25.
            const double alpha = .15 * cover + std::clamp(2.5 * (cover - brightness) - 1.5 * cover, 0., .75 * cover);
            *pixel = 0;
            // The new colour is multiplied by alpha as well, to match the format that was read;
            // the factor 1 writes alpha itself.
            for (const auto& [shift, light] :
                 {std::pair{24, 1.}, {16, PALE.light.r}, {8, PALE.light.g}, {0, PALE.light.b}})
                *pixel |= uint32_t(alpha * light) << shift;
        }
}

// Both series end with the highest number that is painted.
bool declareKit(int number, void (*paint)(Canvas&), KitUse use) {
    // One past the highest number so far. After kit 4 it is 5; kit 171 then passes 5 and 172 and
    // raises it to 172. A lower number leaves it unchanged.
    static int end = 0;
    declareSeries("w000_newintPurchaseIcons4deepwick", end, number + 1, 76, 76, paintIcon, __FILE__);
    declareSeries("w000_blueprints4new", end, number + 1, 120, 120, paintBlueprint, __FILE__);
    end = std::max(end, number + 1);
    // A number declared twice keeps its first painter, and the result is false.
    return kits().emplace(number, PaintedKit{paint, use}).second;
}

// Kits that no shop sells borrow the icon of a similar one.
KIT(4, firstBelt) { paintKit(c, 171); }
// The other kit is looked up only when painting, so it may be declared later or in another file.
// It must not borrow in turn from this one, or the calls would never end.
KIT(5, electricAmplifier) { paintKit(c, 57); }
KIT(6, multiplyingDoors) { paintKit(c, 40); }
KIT(43, smallGlass) { paintKit(c, 45); }
KIT(99, tavern) { paintKit(c, 97); }
KIT(100, groundTower) { paintKit(c, 103); }
KIT(101, groundWindmill) { paintKit(c, 104); }

// ---- parts

void base(Canvas& c, double width, const Material& m) { c.box(-width / 2, 24, width, 8, 2).solid(m, STOUT); }

void money(Canvas& c, double x, double y, double radius, const Material& m) {
    coin(c, m, x, y, radius);
    c.box(x - radius * .13, y - radius * .4, radius * .26, radius * .8, 1).fill(m.glint);
}

void glowing(Canvas& c, double x, double y, double radius, Color color) {
    c.glow(x, y, radius * 1.7, color, .8);
    c.disc(x, y, radius).fade({x - 2, y - 2, 0}, {x, y, radius}, {{0, BLAZE}, {1, color}});
}

void bolt(Canvas& c, double x, double y, double size) {
    c.at(x, y, 0, size, [&] {
        // The outline is divided by the size because the canvas is scaled: at size .5 it is 4 wide
        // here and 2 in the picture.
        c.poly({{5, -16, 1}, {-11, 3, 1}, {-2, 3}, {-5, 16, 1}, {11, -4, 1}, {2, -4}}).fill(FLAME, 2 / size);
    });
}

void bubble(Canvas& c, double x, double y, double radius) {
    c.disc(x, y, radius).fill(VERDIGRIS.glint, 2);
    // Shifted down and to the right but still inside the first disc (.19 + .72 is below 1), it
    // leaves a bright crescent at the upper left.
    c.disc(x + radius * .12, y + radius * .15, radius * .72).fill(VERDIGRIS.light);
    c.disc(x - radius * .3, y - radius * .35, radius * .25).fill(ENAMEL.glint);
}

// Three arcs make the humps. The first starts and the last ends at y 11, so closing the path gives
// a flat underside.
void puff(Canvas& c, double x, double y, double size, const Material& m) {
    c.at(x, y, 0, size, [&] {
        c.arc(-13, 3, 8, .5 * pi, 1.45 * pi)
            .arc(-1, -3, 12, 1.1 * pi, 1.95 * pi)
            .arc(13, 3, 8, 1.5 * pi, 2.5 * pi)
            .close()
            .solid(m, {.edge = 1.2 / size, .line = 2 / size});
    });
}

void arrow(Canvas& c, double x, double y, double turn, double size) {
    c.at(x, y, turn, size, [&] {
        c.poly({{12, 0, 1}, {0, 11, 1}, {0, 4}, {-12, 4, 1}, {-12, -4, 1}, {0, -4}, {0, -11, 1}})
            .fill(ENAMEL.light, 2 / size);
    });
}

void balloon(Canvas& c, double x, double y, double size, const Material& silk, const Material& stripe) {
    const auto envelope = [&]() -> Canvas& {
        c.from(-4, 22).curve(-14, 12, -20, 4, -20, -6).curve(-20, -19, -11, -26, 0, -26);
        return c.curve(11, -26, 20, -19, 20, -6).curve(20, 4, 14, 12, 4, 22).close();
    };
    c.at(x, y, 0, size, [&] {
        envelope().solid(silk);
        // The stripes meet just beyond the top and bottom of the silk, and the clip trims their
        // points.
        envelope().inside([&] {
            for (double bow : {-17., 0., 17.})  // gores, seen ever more from the side
                c.from(0, -27)
                    .curve(bow - 5, -20, bow - 5, 6, 0, 24)
                    .curve(bow + 5, 6, bow + 5, -20, 0, -27)
                    .close()
                    .fill(stripe.light, 0, .85);
            haze(c, 16, 8, 14, 20, stripe.deep, .4);
        });
        c.box(-5, 24, 10, 8, 2).solid(OAK, STOUT);
    });
}

void lumps(Canvas& c, const Material& m, double x, double y) {
    // The heap rests roughly on y: its lowest lump reaches 2.5 below. The upper lump comes first,
    // so the lower two lie in front.
    for (const Circle& lump : {Circle{0, -11, 5.5}, {-6, -4, 6}, {6, -4, 6.5}})
        c.disc(x + lump.x, y + lump.y, lump.radius).ball(m, 2);
}

void litWindow(Canvas& c, double x, double y) { c.box(x - 4, y - 5, 8, 11, 3).fill(FLAME, SEAM); }

void roof(Canvas& c, double y, double width, double height, const Material& m) {
    c.poly({{-width / 2, y, 1}, {0, y - height, 1}, {width / 2, y, 1}}).solid(m);
}

// ---- machines

static Canvas& spiral(Canvas& c, double radius) {
    c.from(0, 0);
    // The radius grows evenly over 14 radians, some 2.2 turns. At radius 20 the windings lie about
    // 9 apart, which leaves gaps beside a stroke of 4.
    for (double t = .02; t <= 1; t += .02) c.to(t * radius * std::cos(t * 14), t * radius * std::sin(t * 14));
    return c;
}

void ratioCog(Canvas& c, const Material& m, const char* times, int teeth) {
    cog(c, m, 0, 0, 28, teeth, 5);
    c.disc(0, 0, 14.5).solid(ENAMEL, STOUT);
    number(c, times, 0, 0, 16, INK, INK, 0, .2);
}

void portal(Canvas& c, const Material& ring, Color whirl) {
    c.disc(0, 0, 23).fill(GLASS.deep);
    spiral(c, 20).stroke(4, whirl, 1, ROUND);
    c.disc(0, 0, 25).tube(ring, 8);
}

void narrativiumMachine(Canvas& c, const Material& m) {
    c.poly({{0, -32, 1}, {12, -16, 1}, {7, 4}, {-7, 4}, {-12, -16, 1}}).solid(VERDIGRIS, {.contrast = 1.6});
    c.poly({{0, -30}, {-10, -16}, {-5, 2}, {-1, -14}}).fill(VERDIGRIS.glint, 0, .8);
    c.poly({{-20, 2, 3}, {20, 2, 3}, {28, 30, 2}, {-28, 30, 2}}).solid(m);
    for (double x : {-13.0, 0.0, 13.0}) c.disc(x, 17, 4).fill(FLAME, SEAM);
}

void mallet(Canvas& c, const Material& head) {
    rod(c, OAK, -6, -6, 28, 20, 8);
    c.at(-11, -9, .65, 1, [&] {
        c.box(-11, -20, 22, 40, 4).solid(head);
        for (double y : {-22.0, 15.0}) c.box(-13, y, 26, 7, 2).solid(BRASS, STOUT);
    });
}

void mine(Canvas& c, const Material& hill, const Material& ore) {
    c.poly({{-34, 28, 2}, {-23, -8, 4}, {-4, -28, 5}, {17, -16, 4}, {34, 28, 2}}).solid(hill);
    c.box(-15, 0, 30, 28).fill(NIGHT.deep);
    c.from(-16, 28).to(-16, 0).to(16, 0).to(16, 28).tube(OAK, 6, 2);
    lumps(c, ore, 0, 28);
}

void wagon(Canvas& c, double x, double y, const Material& tub) {
    c.at(x, y, [&] {
        // The load comes before the tub, whose front hides the lower part of the lumps.
        lumps(c, BRASS, 0, -7);
        c.poly({{-22, -10, 2}, {22, -10, 2}, {16, 10, 2}, {-16, 10, 2}}).solid(tub);
        for (double side : {-10.0, 10.0}) knob(c, STEEL, side, 12, 6, 2);
    });
}

void balloonPump(Canvas& c, const Material& pump, const Material& silk, const Material& stripe) {
    base(c);
    c.from(-4, 16).to(12, 16).to(12, 8).tube(BRASS, 6, 2);
    c.box(-28, 2, 26, 22, 5).barrel(pump);
    balloon(c, 12, -12, .8, silk, stripe);
}

void mint(Canvas& c, const Material& cabinet) {
    base(c, 66);
    c.poly({{-24, -28, 2}, {4, -28, 2}, {-2, -16}, {-18, -16}}).solid(COPPER);
    c.box(-30, -16, 40, 40, 4).solid(cabinet);
    cog(c, BRASS, -10, 4, 12, 10, 4);
    c.box(10, 6, 18, 6, 1).solid(IRON, STOUT);
    // With radius 11 the coin's lower edge is at y 5, so it seems to lie on the tray that starts
    // at 6.
    money(c, 23, -6, 11);
}

void safe(Canvas& c, const Material& m) {
    c.box(-31, -16, 62, 46, 5).solid(m);
    for (double x : {-31.0, 22.0})
        for (double y : {-16.0, 21.0}) c.box(x, y, 9, 9, 3).solid(BRASS, STOUT);
    wheel(c, BRASS, 0, 7, 14, 6);
}

void press(Canvas& c, const Material& frame) {
    base(c);
    for (double x : {-22.0, 22.0}) c.box(x - 3, -22, 6, 46).column(STEEL, 2);
    // The ram runs from the beam into the plate; both are painted afterwards and cover its ends.
    c.box(-4, -22, 8, 14).column(STEEL, 2);
    c.box(-29, -31, 58, 11, 3).solid(frame);
    c.box(-13, -12, 26, 10, 2).solid(frame, STOUT);
}

void drillBit(Canvas& c, double x, double y, double size, const Material& m) {
    c.at(x, y, 0, size, [&] {
        // The given point is the middle of the upper edge, and the tip hangs 37 below it, times
        // the size.
        c.poly({{-18, 0, 1}, {18, 0, 1}, {0, 37, 1}}).solid(m);
        c.from(-13, 9).to(14, 5).from(-8, 19).to(9, 15).from(-4, 27).to(5, 24).stroke(2.4, m.deep);
    });
}
