/*
 * Supplies the shapes and effects that scenery is composed of. Some functions only lay a path and
 * hand the canvas back for the caller to paint; others run a `paint` function in a changed frame,
 * fill rule or layer; the rest paint finished things such as puffs, coins and portholes, using the
 * first two kinds and the machine parts. Direct changes to cairo's transform and fill rule are
 * made inside c.at(), so that they end with it.
 */
#include "scenery.h"

#include <cairo.h>

#include <algorithm>

#include "paintbox.h"

double Swell::at(double x) const {
    // The curve stays within 1.4 times `height` of y, and `phase` shifts just the longer of its
    // two waves.
    return y + height * (std::sin(x / length + phase) + .4 * std::sin(2.3 * x / length));
}

Canvas& Swell::trace(Canvas& c, double width, double bottom) const {
    for (double x = -12; x <= width + 12; x += 6) c.to(x, at(x));
    return c.to(width + 12, bottom).to(-12, bottom).close();
}

Canvas& through(Canvas& c, const Way& way) {
    c.to(way[0].x, way[0].y);
    for (size_t i = 0; i + 1 < way.size(); i++) {
        // Each handle is a sixth of the line between the points on either side, so pieces meet
        // without a kink; at the ends the end point stands in for its missing neighbour. Through
        // (0, 0), (30, 0) and (60, 30) the first handles are (5, 0) and (20, -5).
        const Corner &a = way[i ? i - 1 : 0], &b = way[i], &d = way[i + 1], &e = way[std::min(i + 2, way.size() - 1)];
        c.curve(b.x + (d.x - a.x) / 6, b.y + (d.y - a.y) / 6, d.x - (e.x - b.x) / 6, d.y - (e.y - b.y) / 6, d.x, d.y);
    }
    return c;
}

Canvas& leaf(Canvas& c, double x, double y, double turn, double length, double width) {
    c.at(x, y, turn, 1, [&] {
        c.from(0, 0).curve(length * .2, -width, length * .7, -width * .7, length, 0);
        c.curve(length * .7, width * .7, length * .2, width, 0, 0).close();
    });
    return c;
}

Canvas& starPath(Canvas& c, double x, double y, int points, double outer, double inner, double rounding) {
    Way corners;
    for (int i = 0; i < 2 * points; i++) {
        // Starts at the top, outer and inner corners by turns: 5 points make 10 corners, 36
        // degrees apart.
        const double radius = i % 2 ? inner : outer, turn = i * pi / points - pi / 2;
        corners.push_back({x + radius * std::cos(turn), y + radius * std::sin(turn), rounding});
    }
    return c.poly(corners);
}

void stretched(Canvas& c, double x, double y, double scaleX, double scaleY, double skew, const Paint& paint) {
    c.at(x, y, [&] {
        // Skew moves x by -skew * scaleY * y, so with positive values what lies above the origin
        // leans right. Neither scale may be 0, as cairo needs a matrix it can invert.
        const cairo_matrix_t m{scaleX, 0, -skew * scaleY, scaleY, 0, 0};
        cairo_transform(c.cairo(), &m);
        paint();
    });
}

void around(Canvas& c, int count, double turn, const std::function<void(int)>& paint) {
    for (int i = 0; i < count; i++) c.at(0, 0, turn + 2 * pi * i / count, 1, [&] { paint(i); });
}

void bothSides(Canvas& c, const Paint& paint) {
    paint();
    c.mirrored(0, paint);
}

void united(Canvas& c, const Paint& paint) {
    c.at(0, 0, [&] {
        // Overlapping shapes would otherwise cut holes into each other; drawn the same way round,
        // they merge.
        cairo_set_fill_rule(c.cairo(), CAIRO_FILL_RULE_WINDING);
        paint();
    });
}

void faint(Canvas& c, double alpha, const Paint& paint) {
    // Painted on a layer of its own and then laid down as a whole, so that overlapping parts do
    // not show through one another.
    cairo_push_group(c.cairo());
    paint();
    cairo_pop_group_to_source(c.cairo());
    cairo_paint_with_alpha(c.cairo(), alpha);
}

void seamless(Canvas& c, double width, const Paint& paint) {
    // What overhangs one edge comes in again at the other. `paint` runs three times and must paint
    // the same each time.
    for (double x : {-width, 0., width}) c.at(x, 0, paint);
}

void bandTile(Canvas& c, const Paint& paint) {
    c.at(16, 0, [&] { seamless(c, 720, paint); });
}

void wash(Canvas& c, double width, double height, const std::vector<Stop>& stops) {
    c.box(0, 0, width, height).fade(0, 0, 0, height, stops);
}

void haze(Canvas& c, double x, double y, double radiusX, double radiusY, Color color, double strength) {
    std::vector<Stop> stops;
    // The bound just above 1 lets the summed steps of .1 reach the last stop in spite of rounding.
    // There the strength falls to 0, so the rim does not show.
    for (double q = 0; q < 1.01; q += .1)
        stops.push_back({q, color, strength * std::pow(1 - q * q, 2) * (1 - .45 * q)});
    stretched(c, x, y, radiusX, radiusY, 0, [&] { c.disc(0, 0, 1).fade({0, 0, 0}, {0, 0, 1}, stops); });
}

void shaft(Canvas& c, double x, double y, double lean, double width, double length, Color color, double strength) {
    cairo_pattern_t* mesh = cairo_pattern_create_mesh();
    const struct {
        double at, strength;
    } across[] = {{-.5, 0}, {-.28, 1}, {.28, 1}, {.5, 0}}, along[] = {{0, 1}, {.45, .55}, {1, 0}};
    for (int i = 0; i < 3; i++)
        for (int j = 0; j < 2; j++) {
            cairo_mesh_pattern_begin_patch(mesh);
            for (int k = 0; k < 4; k++) {
                // k walks round the patch: corners 1 and 2 take the next step across, 2 and 3 the
                // next step along. The beam widens from .6 to 1.5 times `width` and fades to 0 at
                // both sides and at its end.
                const auto a = across[i + (k == 1 || k == 2)], b = along[j + k / 2];
                cairo_mesh_pattern_line_to(mesh, a.at * width * (.6 + .9 * b.at), b.at * length);
                cairo_mesh_pattern_set_corner_color_rgba(mesh, k, color.r, color.g, color.b,
                                                         strength * a.strength * b.strength);
            }
            cairo_mesh_pattern_end_patch(mesh);
        }
    c.at(x, y, -lean, 1, [&] {
        cairo_set_source(c.cairo(), mesh);
        cairo_paint(c.cairo());
    });
    cairo_pattern_destroy(mesh);
}

void billows(Canvas& c, const std::vector<Circle>& puffs, const Material& m, double line) {
    double top = HUGE_VAL, bottom = -HUGE_VAL;
    for (const Circle& p : puffs) top = std::min(top, p.y - p.radius), bottom = std::max(bottom, p.y + p.radius);
    // All outlines go down before the puffs are filled, so only the outer contour of the heap
    // remains visible.
    if (line > 0)
        for (const Circle& p : puffs) c.disc(p.x, p.y, p.radius + line).fill(INK);
    const std::vector<Stop> body{{0, m.light}, {.35, m.body}, {.75, m.shade}, {1, m.deep}};
    for (const Circle& p : puffs) {
        // The puffs share one fade from the top of the heap to its bottom, and higher ones get
        // more light: 1 for the topmost, .625 for one whose top lies halfway down.
        const double r = p.radius, lit = 1 - .75 * (p.y - r - top) / (bottom - top);
        c.disc(p.x, p.y, r).fade(0, top, 0, bottom, body);
        // This light is centred towards the lower right and clear up to .7 of the radius, so it
        // gathers on the upper left rim, about 1.58 radii away.
        c.disc(p.x, p.y, r)
            .fade({p.x + r * .3, p.y + r * .5, r * .7}, {p.x + r * .3, p.y + r * .5, r * 1.58},
                  {{0, m.light, 0}, {.55, m.light, .55 * lit}, {1, m.glint, lit}});
    }
}

// A line that follows the upper edge of a puff and then curls inwards, ever thinner.
static void curl(Canvas& c, const Circle& puff, double side, Color color) {
    const auto at = [&](double way) {
        // The line turns by 6.6 radians, a little over a full circle, while its distance shrinks
        // from the radius to .28 of it.
        const double turn = -pi / 2 + side * (way * 6.6 - 1.5), reach = puff.radius * (1 - .72 * std::pow(way, 1.2));
        return Corner{puff.x + reach * std::cos(turn), puff.y + reach * std::sin(turn)};
    };
    for (double way = 0; way < 1; way += .04) {
        const Corner from = at(way), to = at(way + .04);
        c.from(from.x, from.y).to(to.x, to.y).stroke(1.8 - way, color, 1, ROUND);
    }
}

void vapour(Canvas& c, const std::vector<Circle>& puffs, const Material& m, double alpha) {
    faint(c, alpha, [&] {
        for (const Circle& p : puffs) c.disc(p.x, p.y, p.radius + 2).fill(m.deep);
        billows(c, puffs, {m.glint, m.glint, m.light, m.body, m.shade});
        // Needs at least two puffs, since the last two get a curl each, in opposite directions.
        for (const double side : {-1., 1.})
            curl(c, puffs[puffs.size() - (side < 0 ? 2 : 1)], side, mix(m.shade, m.deep, .3));
    });
}

void sparkle(Canvas& c, double x, double y, double r, Color color, double alpha) {
    const double s = r * .18;
    c.poly({{x, y - r},
            {x + s, y - s},
            {x + r, y},
            {x + s, y + s},
            {x, y + r},
            {x - s, y + s},
            {x - r, y},
            {x - s, y - s}});
    c.fill(color, 0, alpha);
}

void hoard(Canvas& c, double x, double y, double half) {
    constexpr Material gold{BRASS.glint, rgb(0xFFE080), rgb(0xF4BC40), BRASS.body, BRASS.shade, 1};
    Chance chance{unsigned(half)};
    // The short back row goes first and lies 14 units higher, apart from the chance added. At
    // `half` 50 it has 3 coins and the front row 6.
    for (double reach : {half * .45, half})
        for (double dx = -reach; dx <= reach; dx += 18) {
            const double up = y - (reach < half ? 15 : 1) + chance(-4, 3);
            c.disc(x + dx, up, 11.5).solid(gold, FINE);
            c.disc(x + dx, up, 7).stroke(SEAM, BRASS.shade, .6);
        }
    sparkle(c, x - half * .3, y - 22, 12, WHITE);
}

void litPane(Canvas& c, double x, double y, double reach) {
    c.fade({x - reach * .15, y, 0}, {x, y, reach}, {{0, BLAZE}, {.4, CANDLE}, {.8, FLAME}, {1, EMBER}});
}

void porthole(Canvas& c, const Material& m, double x, double y, double radius) {
    c.disc(x, y, radius).cast(3);
    bezel(c, m, x, y, radius, radius * .3);
    // The glass stops .7 short of the opening, which leaves the bezel's seam visible round it.
    litPane(c.disc(x, y, radius * .7 - .7), x, y, radius * .7);
    gloss(c, x, y, radius * .7, .5);
}

void coinDoor(Canvas& c, const Material& m, double x, double y, double radius) {
    const double r = radius * .8;
    c.disc(x, y, radius).cast(3);
    bezel(c, m, x, y, radius, radius - r);
    c.disc(x, y, r - .7).inside([&] {
        litPane(c.disc(x, y, r), x, y, r * 1.1);
        // The two leaves leave .8 * r open in the middle, from -.4 * r to .4 * r; their outer
        // sides overhang and are cut round by the clip.
        for (double left : {x - r * 1.4, x + r * .4}) c.box(left, y - r, r, 2 * r).solid(OAK, FINE);
    });
}

// Painted round the origin at a fixed size of 38 by 64, so callers place and scale it through the
// canvas's frame. The outlined stone comes first and the facets go over it.
void gem(Canvas& c, const Material& m) {
    c.poly({{0, -32}, {19, -14}, {19, 14}, {0, 32}, {-19, 14}, {-19, -14}}).fill(m.body, 2);
    c.poly({{0, -32}, {-7, -10}, {-7, 10}, {0, 32}, {-19, 14}, {-19, -14}}).fill(m.light);
    c.poly({{0, -32}, {8, -10}, {8, 10}, {0, 32}, {-7, 10}, {-7, -10}}).fill(m.glint);
    c.poly({{8, 10}, {19, 14}, {0, 32}}).fill(m.shade);
}
