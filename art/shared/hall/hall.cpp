// The hall in which the workshop stands, at night: a glazed wall far away, and four stone arches on the way there.
#include <cairo.h>

#include "paintbox.h"

// ---- the arches, the nearest first

// The game shows them enlarged, as the right halves of a hall that is 960 wide. All is painted in the measures seen there.
constexpr double WIDER = 8. / 3, TALLER = 2;
constexpr double REACH = 720, ABOVE = 130, BELOW = 470;  // of a head: from the middle, and from the screen's upper edge
constexpr double COURSE = 74, COURSES = 4;               // of a pier

namespace {
struct Arch {
    explicit Arch(int k) : half(448 - 58 * k), crown(26 + 44 * k), spring(crown + 250), stone(STONES[k]), depth(k) {}

    static constexpr Color STONES[] = {rgb(0x21161C), rgb(0x31242B), rgb(0x34353E), rgb(0x2B4A54)};
    const double half, crown, spring;
    const Color stone;
    const int depth;

    Color lit(double share) const { return mix(stone, depth < 2 ? NIGHT.glint : GLASS.light, share); }
    double outerEdge() const { return depth == 0 ? REACH : half + 150; }  // beyond it, a nearer arch hides this one

    // On the curve, from the crown at 0 to the spring at 1, and so far into the stone
    Corner at(double way, double into) const {
        const double phi = way * pi / 2;
        return {(half + into) * std::pow(std::sin(phi), .86),
                spring - (spring - crown + into) * std::pow(std::max(0., std::cos(phi)), .86)};
    }
    Canvas& trace(Canvas& c, double into) const {
        c.from(-9, crown - into);
        for (int i = 0; i <= 60; ++i) c.to(at(i / 60., into).x, at(i / 60., into).y);
        return c.to(half + into, BELOW + 9);
    }

    // The moulding round the opening, along any line that `edge` lays at a depth in the stone
    void mould(const std::function<Canvas&(double into)>& edge) const {
        edge(12).stroke(24, lit(.13));
        edge(25).stroke(3, INK, .4);
        edge(8).stroke(2.5, INK, .18);
        edge(1.5).stroke(3, lit(.46));
    }
    void course(Canvas& c, double y, int row) const {
        c.box(half + 26, y, REACH, COURSE).fill(row % 2 ? lit(.3) : SHADOW, 0, .07);
        c.from(half + 3, y).to(REACH, y).stroke(2.5, INK, .36);
        c.from(half + 26, y + 3).to(REACH, y + 3).stroke(2, lit(.4), .16);
        for (double x = half + (row % 2 ? 44 : 92); x < REACH; x += 96)
            c.from(x, y).to(x, y + COURSE).stroke(2.5, INK, .24);
    }
};
}  // namespace

static void enlarged(Canvas& c, double top, const std::function<void()>& paint) {
    c.at(0, 0, [&] {
        cairo_scale(c.cairo(), 1 / WIDER, 1 / TALLER);
        c.at(0, -top, paint);
    });
}

SERIES("w004_bentCeilingArcs4new", 4, REACH / WIDER, (ABOVE + BELOW) / TALLER) {
    const Arch arch(frame);
    enlarged(c, -ABOVE, [&] {
        const double right = arch.outerEdge(), top = frame == 0 ? -ABOVE - 9 : arch.crown - 110;
        arch.trace(c, 0).to(right, BELOW + 9).to(right, top).to(-9, top).close().inside([&] {
            c.box(-9, top, REACH + 9, ABOVE + BELOW + 20).fill(arch.stone);
            for (int row = 1; BELOW - row * COURSE > arch.spring - COURSE; ++row)
                arch.course(c, BELOW - row * COURSE, row);
            arch.mould([&](double into) -> Canvas& { return arch.trace(c, into); });
            for (double way = .035; way < 1; way += .085) {
                const Corner in = arch.at(way, 3), out = arch.at(way, 74);
                c.from(in.x, in.y).to(out.x, out.y).stroke(2.5, INK, .34);
            }
        });
        c.poly({{-9, arch.crown - 36}, {25, arch.crown - 36, 3}, {17, arch.crown + 8, 3}, {-9, arch.crown + 8}})
            .fill(arch.lit(.2), SEAM);
        c.box(arch.half - 3, arch.spring + 4, 80, 14, 5).cast(6, .4).fill(arch.lit(.12), SEAM);
        c.box(arch.half - 11, arch.spring - 12, 96, 18, 4).fill(arch.lit(.22), SEAM);
        c.from(arch.half - 8, arch.spring - 9).to(arch.half + 80, arch.spring - 9).stroke(2.5, arch.lit(.5), .7);
    });
}

// Stacked below the heads, down to any screen's lower edge.
SERIES("w004_hallPier4new", 4, REACH / WIDER, COURSES* COURSE / TALLER) {
    const Arch arch(frame);
    enlarged(c, 0, [&] {
        c.box(arch.half, -9, arch.outerEdge() - arch.half, COURSES * COURSE + 18).inside([&] {
            c.box(0, -9, REACH, COURSES * COURSE + 18).fill(arch.stone);
            arch.mould([&](double into) -> Canvas& { return c.from(arch.half + into, -9).to(arch.half + into, 999); });
            for (int row = 0; row <= COURSES; ++row) arch.course(c, row * COURSE, row);
        });
    });
}

// ---- the windows

// Behind two rows of five panes.
PICTURE("w004_hallWindow4new0000", 180, 530) {
    const Color iron = mix(GLASS.deep, GLASS.shade, .7);
    c.box(4, 4, 172, 506, 12).fill(mix(GLASS.shade, rgb(0x0E5265), .55));
    c.box(16, 14, 148, 494, 4).fill(iron);
    c.box(87, 14, 6, 494).fill(GLASS.body, 0, .6);
    for (double y : {309.0, 409.0}) c.box(16, y, 148, 4).fill(GLASS.body, 0, .6);
    c.box(1, 506, 178, 13, 3).cast(5, .4).fill(mix(GLASS.body, GLASS.light, .3));
    c.box(3, 506, 174, 3).fill(GLASS.light, 0, .8);
}

PICTURE("w004_bgdWindowCell4new0000", 50, 74) {
    c.box(0, 0, 50, 74, 2).fade(0, 0, 34, 74, {{0, rgb(0x9FD0C4)}, {.5, GLASS.light}, {1, rgb(0x3A7276)}});
    c.box(0, 0, 50, 74).inside([&] {
        c.poly({{30, 0}, {44, 0}, {0, 62}, {0, 42}}).fill(GLASS.glint, 0, .13);
        c.from(25, 0).to(25, 74).from(0, 37).to(50, 37).stroke(1.5, GLASS.shade, .3);
    });
}

// A shaft of moonlight, shown five times as long.
PICTURE("w004_bgdLight4new0000", 130, 190) {
    const Color moon = rgb(0x9FD0C4);
    for (double row = 0; row < c.height(); ++row) {
        const double way = row / c.height(), half = 26 + 39 * way, soft = .12 + .25 * way;
        const double strength = .3 * std::min(1., way / .07) * std::pow(1 - way, 2);
        c.box(0, row / c.scale(), 130, 1 / c.scale())
            .fade(65 - half, 0, 65 + half, 0,
                  {{0, moon, 0}, {soft, moon, strength}, {1 - soft, moon, strength}, {1, moon, 0}});
    }
}

// ---- soft light, stretched over the screen

PICTURE("w004_hallDusk4new0000", 4, 200) {
    c.box(0, 0, 4, 200)
        .fade(0, 0, 0, 200, {{0, GLASS.deep, 0}, {.2, GLASS.deep, .25}, {.5, rgb(0x17202A), .7}, {1, NIGHT.deep, .95}});
}

PICTURE("w004_hallGasLight4new0000", 160, 160) { c.glow(80, 80, 80, EMBER, .3); }
