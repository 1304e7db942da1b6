// What the worlds beyond the workshop are painted with: their materials, weather and light, and the parts that they share.
#pragma once

#include <array>

#include "paintbox.h"

constexpr Finish FINE{.edge = 1.2, .line = SEAM}, SMALL{.edge = 1.4, .line = 2};
constexpr Color WHITE = PALE.glint, CANDLE = rgb(0xFFEDB0);

// Two for each: the city, the islands, the earliest edition, the assembly line, the sea
constexpr Material PLASTER{rgb(0xFFFDF2), rgb(0xFFF1D2), rgb(0xF2DBB0), rgb(0xC9A488), rgb(0x86626A)};
constexpr Material TILE{rgb(0xFFD9A8), rgb(0xF2A060), rgb(0xD9743A), rgb(0x9C4830), rgb(0x5A2828)};
constexpr Material CRAG{rgb(0xFCDCA8), rgb(0xE4A86C), rgb(0xB87650), rgb(0x784650), rgb(0x40283E)};
constexpr Material TURF{rgb(0xF0F8B4), rgb(0xB6DC62), rgb(0x70B244), rgb(0x3C7E44), rgb(0x22503C)};
constexpr Material LIMEWOOD{rgb(0xFFFAE4), rgb(0xFCE8B8), rgb(0xEECC90), rgb(0xB88854), rgb(0x6C4630)};
constexpr Material HEMP{rgb(0xFFF0B8), rgb(0xE8C868), rgb(0xC09C48), rgb(0x846434), rgb(0x4C3824)};
constexpr Material COBALT{rgb(0xE0F0FF), rgb(0x88BCEC), rgb(0x4480C8), rgb(0x2C5094), rgb(0x1C2850)};
constexpr Material BRICK{rgb(0xF0B490), rgb(0xB86C50), rgb(0x8C4438), rgb(0x602C30), rgb(0x3C1E28)};
constexpr Material CORAL{rgb(0xFFE0D0), rgb(0xFCA498), rgb(0xE06C80), rgb(0x984470), rgb(0x502C58)};
constexpr Material PEARL{WHITE, rgb(0xF4ECF4), rgb(0xCCC8E4), rgb(0x8888BC), rgb(0x4C4C84)};

using Two = std::array<double, 2>;  // rows of small tables
using Three = std::array<double, 3>;
using Paint = std::function<void()>;
using Way = std::vector<Corner>;

// The same in every build.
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
struct Swell {  // rolling ground
    double y, height, length, phase;
    double at(double x) const;
    Canvas& trace(Canvas&, double width, double bottom) const;
};

// Ways to paint
void stretched(Canvas&, double x, double y, double scaleX, double scaleY, double skew, const Paint&);
void around(Canvas&, int count, double turn, const std::function<void(int)>& paint);
void bothSides(Canvas&, const Paint&);
void united(Canvas&, const Paint&);  // paths laid into one another unite and cut no holes
void faint(Canvas&, double alpha, const Paint&);
// Both straight runs of a belt round two wheels, each along the x axis, with its length.
void belt(Canvas&, Circle a, Circle b, const std::function<void(double)>& paint);

// Weather and light
void haze(Canvas&, double x, double y, double radiusX, double radiusY, Color, double strength);
// A beam that widens and dies away. Without a lean it falls straight down.
void shaft(Canvas&, double x, double y, double lean, double width, double length, Color, double strength);
// Cloud, smoke or a far tree: puffs that melt into one body, each with its own lit cheek.
void billows(Canvas&, const std::vector<Circle>& puffs, const Material&, double line = 0);
void sparkle(Canvas&, double x, double y, double radius, Color, double alpha = 1);

// Parts
void hoard(Canvas&, double x, double y, double halfWidth);  // coins heaped on (x, y); they lie still, so they may shine
void litPane(Canvas&, double x, double y, double reach);    // uses up the path: a pane with lamp light behind it
void porthole(Canvas&, const Material&, double x, double y, double radius);
void coinDoor(Canvas&, const Material&, double x, double y, double radius);  // ajar
void crystal(Canvas&, double x, double y, double turn, const Material&);     // 44 x 76, between two claws
