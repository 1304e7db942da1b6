/*
 * Builds cogwheels, plain wheels, nuts and coins from circles and polygons, and smears a picture
 * as if it spun. A cog and a plain wheel each lay their outline as the current path and hand over
 * to one shared body, which adds the openings to that path before filling it, so that they stay
 * empty. Rim, hub and steel cap then go on top, in that order. The smear works apart from these,
 * on the pixels of whatever it is given to paint.
 */
#include "turning.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using std::numbers::pi;

// Goes once round in growing angle, with 14 corners to a tooth: foot, five up the flank, tip, five
// down, foot, and the middle of the gap. With a radius of 92 and 22 teeth, module is 8.36, the
// tips reach 98.0 and the roots 84.3.
Canvas& cogPath(Canvas& c, double x, double y, double radius, int teeth, double turn, double gap) {
    constexpr double pressure = 14.5 * pi / 180;
    constexpr int steps = 5;  // along a tooth's flank
    const double module = 2 * radius / teeth, tip = radius + module * .72, root = radius - module * .92;
    // The flank starts half a module inside the radius up to 31 teeth, at the base circle from 32
    // on, and at the root from 58 on, so it never dips below the root.
    const double base = radius * std::cos(pressure), flank = std::max(root, std::min(base, radius - module / 2));
    const auto involute = [](double a) { return std::tan(a) - a; };
    // Half the angle that a tooth fills at distance r. At the radius itself the two involutes
    // cancel out, which leaves a quarter of the pitch less the gap. Inside the base circle acos
    // would have no value, so the angle stays as it is there.
    const auto halfTooth = [&](double r) {
        const double a = r <= base ? 0 : std::acos(base / r);
        return pi / (2 * teeth) - gap / radius + involute(pressure) - involute(a);
    };
    std::vector<Corner> outside;
    const auto add = [&](double r, double angle, double rounding) {
        outside.push_back({x + r * std::cos(angle), y + r * std::sin(angle), rounding});
    };
    for (int i = 0; i < teeth; i++) {
        const double middle = turn + 2 * pi * i / teeth;
        const auto along = [&](int step) { return flank + (tip - flank) * step / steps; };
        add(root, middle - halfTooth(root) - .012, module * .22);
        for (int s = 1; s <= steps; s++) add(along(s), middle - halfTooth(along(s)), s == steps ? module * .16 : 0);
        add(tip, middle, 0);
        for (int s = steps; s > 0; s--) add(along(s), middle + halfTooth(along(s)), s == steps ? module * .16 : 0);
        add(root, middle + halfTooth(root) + .012, module * .22);
        add(root, middle + pi / teeth, 0);
    }
    return c.poly(outside);
}

void nut(Canvas& c, double x, double y, double radius) {
    std::vector<Corner> corners;
    for (int i = 0; i < 6; i++)
        corners.push_back({x + radius * std::cos(i * pi / 3), y + radius * std::sin(i * pi / 3), 2});
    c.poly(corners).even(STEEL, {x, y, radius + 2});
    hoop(c, STEEL, x, y, .3 * radius, .73 * radius);
}

// The stops count from the inner edge to the outer one: in a nut of radius 14 the ring runs from
// 4.2 to 10.2 and is brightest near 7.5.
void hoop(Canvas& c, const Material& m, double x, double y, double inner, double outer) {
    c.disc(x, y, inner).disc(x, y, outer);
    c.fade({x, y, inner}, {x, y, outer},
           {{0, m.shade, .85},
            {.22, m.body, .9},
            {.46, m.light},
            {.54, mix(m.light, m.glint, .55)},
            {.62, m.light},
            {.82, m.body, .9},
            {1, m.shade, .85}});
}

// The openings between tapered spokes, as a path.
static void openings(Canvas& c, double x, double y, double radius, double hub, double rim, int spokes, double turn) {
    const double inner = hub + radius * .055, half = pi / spokes;
    // Taking off an arcsine keeps each spoke's width a length, not an angle: at radius 97.5 about
    // 18 by the hub and 12.5 by the rim. With the hub at .28 of the radius, 11 spokes fit; 12
    // would make innerHalf negative.
    const double innerHalf = half - std::asin(radius * .092 / inner), outerHalf = half - std::asin(radius * .064 / rim);
    for (int i = 0; i < spokes; i++) {
        const double middle = turn + 2 * pi * (i + .5) / spokes;
        std::vector<Corner> opening;
        const auto arc = [&](double r, double reach, int steps, double rounding) {
            for (int s = 0; s <= steps; s++) {
                const double angle = middle - reach + 2 * reach * s / steps;
                opening.push_back(
                    {x + r * std::cos(angle), y + r * std::sin(angle), s == 0 || s == steps ? rounding : 0});
            }
        };
        arc(rim, outerHalf, 14, radius * .07);
        // The negative reach runs this arc backwards, so both arcs join in one loop that does not
        // cross itself.
        arc(inner, -innerHalf, 6, radius * .05);
        c.poly(opening);
    }
}

// Expects the wheel's outline as the current path, and fills it with a rim, spokes and a hub.
static void wheelBody(Canvas& c, const Material& m, double x, double y, double radius, double outside, double rimOut,
                      int spokes, double turn) {
    // Below a radius of about 39 the hub stops shrinking and stays at 11.
    const double rimIn = rimOut - radius * .155, hub = std::max(radius * .28, 11.0);
    if (spokes > 0) openings(c, x, y, radius, hub, rimIn, spokes, turn);
    c.even(m, {x, y, outside});
    if (spokes > 0) {  // spokes lie a little deeper than rim and hub
        // The fill has used up the path, so the openings are laid again, now cut out of the ring
        // between hub and rim; what remains is the spokes.
        c.disc(x, y, rimIn).disc(x, y, hub).inside([&] {
            c.disc(x, y, rimIn).disc(x, y, hub);
            openings(c, x, y, radius, hub, rimIn, spokes, turn);
            c.fade({x, y, hub}, {x, y, rimIn},
                   {{0, m.deep, .75}, {.22, m.shade, .30}, {.75, m.shade, .22}, {1, m.deep, .70}});
        });
    }
    hoop(c, m, x, y, rimIn + 1.2, rimOut - .5);
    c.disc(x, y, hub).even(m, {x, y, hub * 1.3}, SEAM);
    hoop(c, m, x, y, hub * .44, hub - 1);
    // The dots sit on the spokes' axes, midway across the hub's ring, which runs from .44 to 1.
    if (radius > 70)
        for (int i = 0; i < spokes; i++) {
            const double angle = turn + 2 * pi * i / spokes;
            c.disc(x + hub * .72 * std::cos(angle), y + hub * .72 * std::sin(angle), 2.4).fill(m.deep);
        }
    c.disc(x, y, hub * .40).even(STEEL, {x, y, hub * .5}, SEAM);
}

void cog(Canvas& c, const Material& m, double x, double y, double radius, int teeth, int spokes, double turn) {
    // Must agree with cogPath, for the rim's outer edge is set at the roots of its teeth.
    const double module = 2 * radius / teeth;
    cogPath(c, x, y, radius, teeth, turn);
    wheelBody(c, m, x, y, radius, radius + module, radius - module * .92, spokes, turn);
}

void wheel(Canvas& c, const Material& m, double x, double y, double radius, int spokes) {
    c.disc(x, y, radius);
    wheelBody(c, m, x, y, radius, radius, radius, spokes, 0);
}

void coin(Canvas& c, const Material& m, double x, double y, double radius) { coin(c, m, m, x, y, radius); }

void coin(Canvas& c, const Material& rim, const Material& field, double x, double y, double radius) {
    const double inner = radius * .77;
    c.disc(x, y, radius).even(rim, {x, y, radius});
    hoop(c, rim, x, y, inner, radius - 1);
    c.disc(x, y, inner).fill(mix(field.body, field.shade, .42), SEAM);
}

void axleCap(Canvas& c, const Material& m, double x, double y, double radius) {
    c.disc(x, y, radius).cast(3).ball(m, SEAM);
}

// Averages 72 poses spread evenly about the unturned one, so the smear leans to neither side.
// Those in the middle weigh about 1.25 and the outermost .27, which lets the ends fade. The still
// picture must be square, as its width serves for its height too.
void spun(Canvas& c, double x, double y, double radius, double arc, const std::function<void(Canvas&)>& paint) {
    constexpr int poses = 72;
    Canvas still(c, radius);
    paint(still);
    const int size = still.width();

    std::vector<float> sum(size_t(size) * size * 4);
    float total = 0;
    for (int i = 0; i < poses; i++) {
        const double t = (i + .5) / poses;
        const float weight = float(.25 + std::sin(pi * t));
        total += weight;
        // Each pose needs an empty canvas, or the earlier ones would show through and count again.
        Canvas pose(size, size, 1, 1);
        pose.stamp(still, size / 2.0, size / 2.0, (t - .5) * arc);
        for (int row = 0; row < size; row++) {
            const auto* channels = reinterpret_cast<const uint8_t*>(pose.row(row));
            for (int k = 0; k < size * 4; k++) sum[size_t(row) * size * 4 + k] += weight * channels[k];
        }
    }
    Canvas smear(size, size, 1, 1);
    for (int row = 0; row < size; row++) {
        auto* channels = reinterpret_cast<uint8_t*>(smear.row(row));
        // Dividing by the sum of the weights keeps a channel within 255, so the cast cannot wrap.
        for (int k = 0; k < size * 4; k++) channels[k] = uint8_t(std::lround(sum[size_t(row) * size * 4 + k] / total));
    }
    c.stamp(smear, x, y);
}
