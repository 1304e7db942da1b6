/*
 * Builds machine parts and instruments out of canvas paths and materials, working from back to
 * front, because what is painted later covers what lies beneath. Small parts serve larger ones:
 * rivets sit on the rail's joints, the bezel frames dial and lamp, and a gauge is a dial with a
 * needle and a knob. Slanting parts are painted level in a turned frame, so their shading turns
 * with them.
 */
#include "parts.h"

#include <algorithm>

#include "paintbox.h"

void plate(Canvas& c, const Material& m, double x, double y, double width, double height, double radius) {
    c.box(x, y, width, height, radius).solid(m);
}

void board(Canvas& c, double x, double y, double width, double height, const Material& m) {
    c.box(x, y, width, height, 2).solid(m, {.edge = 1.6});
    const bool lies = width >= height;
    const double length = lies ? width : height, thickness = lies ? height : width;
    // The seed depends on size and x alone, so boards that differ only in y or material get the
    // same one.
    Chance chance{unsigned(width * 7 + height * 13 + x)};
    // One row of grain for every 7 units of thickness, rounded down but at least one: 30 gives 4
    // rows, 5 gives 1.
    const int lines = std::max(1, int(thickness / 7));
    c.box(x + 1, y + 1, width - 2, height - 2, 2).inside([&] {
        for (int i = 0; i < lines; i++)
            for (double s = chance() * 60 - 30; s < length;) {
                const double grain = 60 + chance() * 110, bend = (chance() - .5) * 3;
                const double t = thickness * (i + .35 + .3 * chance()) / lines;
                if (lies)
                    c.from(x + s, y + t)
                        .curve(x + s + grain * .3, y + t + bend, x + s + grain * .7, y + t + bend, x + s + grain,
                               y + t);
                else
                    c.from(x + t, y + s)
                        .curve(x + t + bend, y + s + grain * .3, x + t + bend, y + s + grain * .7, x + t,
                               y + s + grain);
                c.stroke(1.2, m.deep, .3, ROUND);
                s += grain + 30 + chance() * 70;
            }
    });
}

void rivet(Canvas& c, const Material& m, double x, double y, double radius) {
    c.disc(x, y, radius).cast(1.6).ball(m, 1);
}

void rivets(Canvas& c, const Material& m, double x1, double y1, double x2, double y2, int count, double radius) {
    for (int i = 0; i < count; i++) {
        // Both ends get a rivet: three sit at 0, .5 and 1 of the way. A single one goes in the
        // middle, which also avoids dividing by zero.
        const double t = count > 1 ? i / (count - 1.0) : .5;
        rivet(c, m, x1 + (x2 - x1) * t, y1 + (y2 - y1) * t, radius);
    }
}

void knob(Canvas& c, const Material& m, double x, double y, double radius, double line) {
    c.disc(x, y, radius).ball(m, line);
}

void rod(Canvas& c, const Material& m, double x1, double y1, double x2, double y2, double width) {
    c.at(x1, y1, std::atan2(y2 - y1, x2 - x1), 1,
         [&] { c.box(0, -width / 2, std::hypot(x2 - x1, y2 - y1), width, 1).barrel(m); });
}

void pipe(Canvas& c, const Material& m, const std::vector<Corner>& way, double width) {
    c.from(way.front().x, way.front().y);
    // Only the inner corners are bent; the radius of the first and the last is ignored.
    // Neighbouring corners must lie apart, since `in` and `out` are divisors.
    for (size_t i = 1; i + 1 < way.size(); i++) {
        const Corner &before = way[i - 1], &bend = way[i], &after = way[i + 1];
        const double in = std::hypot(before.x - bend.x, before.y - bend.y);
        const double out = std::hypot(after.x - bend.x, after.y - bend.y);
        const double x1 = bend.x + (before.x - bend.x) / in * bend.radius;
        const double y1 = bend.y + (before.y - bend.y) / in * bend.radius;
        const double x2 = bend.x + (after.x - bend.x) / out * bend.radius;
        const double y2 = bend.y + (after.y - bend.y) / out * bend.radius;
        // Handles of .56 of the radius make a right-angled bend nearly a quarter circle. From (0,
        // 0) round (100, 0) with radius 20 to (100, 50), the curve runs from (80, 0) to (100, 20)
        // with handles at (91.2, 0) and (100, 8.8).
        c.to(x1, y1).curve(x1 + (bend.x - x1) * .56, y1 + (bend.y - y1) * .56, x2 + (bend.x - x2) * .56,
                           y2 + (bend.y - y2) * .56, x2, y2);
    }
    c.to(way.back().x, way.back().y).tube(m, width);
}

void collar(Canvas& c, const Material& m, double x, double y, double width, double height) {
    c.box(x - width / 2, y - height / 2, width, height, 2.5).column(m);
}

void flange(Canvas& c, const Material& m, double x, double y, double width, double height) {
    c.box(x - width / 2, y - height / 2, width, height, 2.5).barrel(m);
}

void spring(Canvas& c, const Material& m, double x, double top, double bottom, double width, int coils) {
    constexpr double wire = 4.5;
    const double pitch = (bottom - top) / coils;
    const Material behind{m.shade, m.shade, m.shade, m.deep, m.deep};
    // The far halves of the coils go first, thinner and darker, so that the near ones cross over
    // them. With a pitch of 20 the first near wire falls from 0 to 10 and its far one goes on from
    // 10 to 20.
    for (int i = 0; i < coils; i++)
        c.from(x + width / 2, top + pitch * (i + .5))
            .to(x - width / 2, top + pitch * (i + 1))
            .tube(behind, wire * .8, SEAM, ROUND);
    for (int i = 0; i < coils; i++)
        c.from(x - width / 2, top + pitch * i).to(x + width / 2, top + pitch * (i + .5)).tube(m, wire, 1.8, ROUND);
}

void chain(Canvas& c, const Material& m, double x, double top, int links, double length) {
    const double wire = length * .32, width = length * .8;
    // Every other link is seen from the front and reaches .2 of a length beyond its place at both
    // ends; the links between are seen edge on and painted over those ends. At length 10, link 0
    // spans -2 to 12, link 1 runs from 10 to 20 and link 2 spans 18 to 32.
    for (int i = 0; i < links; i += 2)
        c.box(x - width / 2, top + i * length - length * .2, width, length * 1.4, width / 2)
            .cast(2.5, .35)
            .tube(m, wire, 2);
    for (int i = 1; i < links; i += 2)
        c.from(x, top + i * length).to(x, top + (i + 1) * length).tube(m, wire * 1.2, 2, ROUND);
}

void rail(Canvas& c, double x, double y, double length) {
    // The clip halves the joints at both ends, so that another rail laid at x + length supplies
    // the other half.
    c.box(x, y - 99, length, 198).inside([&] {
        // A whole number of braces, each close to 25 wide: a length of 180 gives 7 of about 25.7.
        const int fields = std::max(2, int(std::lround(length / 25)));
        const double field = length / fields;
        for (int i = 0; i < fields; i++) {
            const double left = x + i * field;
            c.from(left, y + (i % 2 ? 8 : 30)).to(left + field, y + (i % 2 ? 30 : 8)).tube(IRON, 4.5, 2);
        }
        c.box(x - 9, y + 27, length + 18, 6).barrel(IRON);
        for (double joint : {x, x + length}) {
            c.box(joint - 11, y + 9, 22, 27, 3).solid(BRASS, {.edge = 1.6});
            rivet(c, BRASS, joint, y + 23, 2.8);
        }
        c.box(x - 9, y, length + 18, 10).barrel(BRASS);
    });
}

// ---- instruments ---------------------------------------------------------------------------------------------------

void bezel(Canvas& c, const Material& m, double x, double y, double radius, double width) {
    const double inner = radius - width, lip = radius - width * .62;
    // The middle is filled too, so what the frame surrounds has to be painted after it.
    c.disc(x, y, radius).fill(m.body, LINE);
    const auto across = [&](double outer, const std::vector<Stop>& tones) {
        // The inner disc cuts a hole, which leaves a ring. The narrower second ring runs from dark
        // to light instead, so it reads as sloping inwards.
        c.disc(x, y, outer).disc(x, y, inner);
        c.fade(x - radius * .6, y - radius * .8, x + radius * .6, y + radius * .8, tones);
    };
    across(radius, {{0, m.glint}, {.16, m.light}, {.48, m.body}, {.84, m.shade}, {1, mix(m.shade, m.body, .35)}});
    across(lip, {{0, m.deep}, {.35, m.shade}, {.75, m.body}, {1, m.light}});
    c.disc(x, y, inner).stroke(SEAM, INK);
}

void gloss(Canvas& c, double x, double y, double radius, double strength) {
    c.disc(x, y, radius * .93).inside([&] {
        c.arc(x, y, radius * .84, pi * .98, pi * 1.62)
            .arc(x + radius * .22, y + radius * .30, radius * .92, pi * 1.52, pi * 1.08)
            .close()
            .fill(ENAMEL.glint, 0, strength);
    });
}

// 0 lies at the lower left, .5 at 1.5 * pi, which is straight up, and 1 at 2.22 * pi, at the lower
// right. Values outside 0 to 1 run on past the scale.
static double angle(double value) { return pi * (.78 + 1.44 * value); }

void dial(Canvas& c, double x, double y, double radius) {
    c.disc(x, y, radius).cast(6);
    bezel(c, BRASS, x, y, radius, radius * .17);
    c.at(x, y, [&] {
        // .83 is what the bezel's width of .17 leaves; gauge() uses the same factor for its
        // needle, so the three have to change together.
        const double r = radius * .83;
        c.disc(0, 0, r - .5).fade({0, 0, r * .5}, {0, 0, r}, {{0, ENAMEL.light}, {.8, ENAMEL.body}, {1, ENAMEL.shade}});
        c.arc(0, 0, r * .8, angle(0), angle(.72)).stroke(radius * .09, VERDIGRIS.body);
        c.arc(0, 0, r * .8, angle(.75), angle(1)).stroke(radius * .09, SIGNAL.body);
        for (int i = 0; i <= 8; i++) {
            const double a = angle(i / 8.0), in = r * (i % 2 ? .64 : .56);
            c.from(r * .7 * std::cos(a), r * .7 * std::sin(a)).to(in * std::cos(a), in * std::sin(a));
            c.stroke(radius * (i % 2 ? .03 : .05), INK);
        }
    });
}

void gauge(Canvas& c, double x, double y, double radius, double value) {
    dial(c, x, y, radius);
    c.at(x, y, [&] {
        const double r = radius * .83;
        c.at(0, 0, angle(value), 1, [&] {
            c.poly({{r * .8, 0}, {-r * .22, r * .05, 1}, {-r * .22, -r * .05, 1}}).cast(2.5, .4).fill(INK);
        });
        knob(c, BRASS, 0, 0, radius * .11, SEAM);
    });
}

void lamp(Canvas& c, double x, double y, double radius, bool lit) {
    const double r = radius * .74;
    // The wide halo goes beneath the lamp; the smaller glow at the end lies over its glass and
    // frame.
    if (lit) c.glow(x, y, radius * 3.4, EMBER, .62);
    c.disc(x, y, radius).cast(4, lit ? .25 : .5);
    bezel(c, BRASS, x, y, radius, radius * .26);
    const std::vector<Stop> on{{0, BLAZE}, {.45, CANDLE}, {.82, FLAME}, {1, EMBER}};
    const std::vector<Stop> off{{0, rgb(0x6B4634)}, {.7, rgb(0x4A2E2A)}, {1, rgb(0x2E1B1E)}};
    c.disc(x, y, r - .6).fade({x - r * .15, y - r * .2, 0}, {x, y, r}, lit ? on : off);
    gloss(c, x, y, r, lit ? .55 : .28);
    if (lit) c.glow(x, y, radius * 1.5, FLAME, .28);
}
