// What scenes are painted with: paths, weather and light, and the parts that the worlds share.
#pragma once

#include <array>

#include "canvas.h"
#include "worldMaterials.h"

using Two = std::array<double, 2>;  // rows of small tables
using Three = std::array<double, 3>;
using Paint = std::function<void()>;
using Way = std::vector<Corner>;

// Random numbers, the same in every build.
struct Chance {
    unsigned seed;
    double operator()(double from = 0, double to = 1) {
        seed = seed * 1664525u + 1013904223u;
        return from + (to - from) * (seed >> 8) / 16777216.0;
    }
};

// Paths
Canvas& through(Canvas&, const Way&);  // goes on with the path, in a smooth line through the points
Canvas& leaf(Canvas&, double x, double y, double turn, double length, double width);
Canvas& starPath(Canvas&, double x, double y, int points, double outer, double inner, double rounding = 0);
struct Swell {  // rolling ground
    double y, height, length, phase;
    double at(double x) const;
    Canvas& trace(Canvas&, double width, double bottom) const;
};

// Ways to paint
void stretched(Canvas&, double x, double y, double scaleX, double scaleY, double skew, const Paint&);
void around(Canvas&, int count, double turn, const std::function<void(int)>& paint);
void bothSides(Canvas&, const Paint&);
void united(Canvas&, const Paint&);  // overlapping paths unite instead of cutting holes
void faint(Canvas&, double alpha, const Paint&);
void seamless(Canvas&, double width, const Paint&);  // what leaves the tile on one side comes in on the other
// Paints a seamless tile, 720 wide, in a picture with a margin of 16 on either side. The game cuts the margins off, for
// seen from afar, the edge of a picture blends with its neighbours in the atlas.
void bandTile(Canvas&, const Paint&);

// Weather and light
void wash(Canvas&, double width, double height, const std::vector<Stop>&);  // bands of colour, from the origin down
void haze(Canvas&, double x, double y, double radiusX, double radiusY, Color, double strength);
// A beam that widens and dies away. Without a lean it falls straight down.
void shaft(Canvas&, double x, double y, double lean, double width, double length, Color, double strength);
// Cloud, smoke or a far tree: puffs that melt into one body, each with its own lit cheek.
void billows(Canvas&, const std::vector<Circle>& puffs, const Material&, double line = 0);
// Steam and smoke close by: one body in one outline, a little transparent, with a curl in each of the last two puffs.
void vapour(Canvas&, const std::vector<Circle>& puffs, const Material&, double alpha = .85);
void sparkle(Canvas&, double x, double y, double radius, Color, double alpha = 1);

// Parts
void hoard(Canvas&, double x, double y, double halfWidth);  // coins heaped on (x, y); they lie still, so they may shine
void litPane(Canvas&, double x, double y, double reach);    // uses up the path: a pane with lamp light behind it
void porthole(Canvas&, const Material&, double x, double y, double radius);
void coinDoor(Canvas&, const Material&, double x, double y, double radius);  // ajar
void gem(Canvas&, const Material&);                                          // 38 x 64, about the origin
