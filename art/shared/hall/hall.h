// What the hall is built of, in the units of a screen that is 960 wide. The start screen shows the same hall.
#pragma once

#include "paintbox.h"

constexpr double REACH = 720, ABOVE = 130, BELOW = 470;  // how far a head reaches from the middle of the screen's top
constexpr double COURSE = 74, COURSES = 4;               // the height of a course of stones, and how many make a pier

constexpr Color MOON = rgb(0x9FD0C4);

// The right half of an arch; the nearest one has the number 0.
struct Arch {
    explicit Arch(int k) : half(448 - 58 * k), crown(26 + 44 * k), spring(crown + 250), stone(STONES[k]), depth(k) {}

    static constexpr Color STONES[] = {rgb(0x21161C), rgb(0x31242B), rgb(0x34353E), rgb(0x2B4A54)};
    const double half, crown, spring;
    const Color stone;
    const int depth;

    Color lit(double share) const { return mix(stone, depth < 2 ? NIGHT.glint : GLASS.light, share); }
    double outerEdge() const { return depth == 0 ? REACH : half + 150; }  // beyond it, a nearer arch hides this one

    // A point of the arch: `way` runs from 0 at the crown to 1 at the spring, `into` is the depth in the stone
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

    // The moulding round the opening; `edge` lays a line along the opening at a given depth in the stone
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

    void head(Canvas& c) const {
        const double right = outerEdge(), top = depth == 0 ? -ABOVE - 9 : crown - 110;
        trace(c, 0).to(right, BELOW + 9).to(right, top).to(-9, top).close().inside([&] {
            c.box(-9, top, REACH + 9, ABOVE + BELOW + 20).fill(stone);
            for (int row = 1; BELOW - row * COURSE > spring - COURSE; ++row) course(c, BELOW - row * COURSE, row);
            mould([&](double into) -> Canvas& { return trace(c, into); });
            for (double way = .035; way < 1; way += .085) {
                const Corner in = at(way, 3), out = at(way, 74);
                c.from(in.x, in.y).to(out.x, out.y).stroke(2.5, INK, .34);
            }
        });
        c.poly({{-9, crown - 36}, {25, crown - 36, 3}, {17, crown + 8, 3}, {-9, crown + 8}}).fill(lit(.2), SEAM);
        c.box(half - 3, spring + 4, 80, 14, 5).cast(6, .4).fill(lit(.12), SEAM);
        c.box(half - 11, spring - 12, 96, 18, 4).fill(lit(.22), SEAM);
        c.from(half - 8, spring - 9).to(half + 80, spring - 9).stroke(2.5, lit(.5), .7);
    }
    void pier(Canvas& c) const {
        c.box(half, -9, outerEdge() - half, COURSES * COURSE + 18).inside([&] {
            c.box(0, -9, REACH, COURSES * COURSE + 18).fill(stone);
            mould([&](double into) -> Canvas& { return c.from(half + into, -9).to(half + into, 999); });
            for (int row = 0; row <= COURSES; ++row) course(c, row * COURSE, row);
        });
    }
};

// 180 x 530; two columns of panes are laid over it.
inline void hallWindow(Canvas& c) {
    const Color iron = mix(GLASS.deep, GLASS.shade, .7);
    c.box(4, 4, 172, 506, 12).fill(mix(GLASS.shade, rgb(0x0E5265), .55));
    c.box(16, 14, 148, 494, 4).fill(iron);
    c.box(87, 14, 6, 494).fill(GLASS.body, 0, .6);
    for (double y : {309.0, 409.0}) c.box(16, y, 148, 4).fill(GLASS.body, 0, .6);
    c.box(1, 506, 178, 13, 3).cast(5, .4).fill(mix(GLASS.body, GLASS.light, .3));
    c.box(3, 506, 174, 3).fill(GLASS.light, 0, .8);
}

// 50 x 74
inline void hallPane(Canvas& c) {
    c.box(0, 0, 50, 74, 2).fade(0, 0, 34, 74, {{0, MOON}, {.5, GLASS.light}, {1, rgb(0x3A7276)}});
    c.box(0, 0, 50, 74).inside([&] {
        c.poly({{30, 0}, {44, 0}, {0, 62}, {0, 42}}).fill(GLASS.glint, 0, .13);
        c.from(25, 0).to(25, 74).from(0, 37).to(50, 37).stroke(1.5, GLASS.shade, .3);
    });
}
