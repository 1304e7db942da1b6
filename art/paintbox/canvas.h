#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "palette.h"

typedef struct _cairo cairo_t;

constexpr double LINE = 2.5;  // the outline, outside a shape
constexpr double SEAM = 1.5;  // lines inside a shape

struct Corner {
    double x, y, radius = 0;
};
struct Circle {
    double x, y, radius;
};
struct Stop {
    double at;  // 0 to 1
    Color color;
    double alpha = 1;
};

// How a flat face is finished; only what differs from the usual needs saying: solid(IRON, {.line = SEAM}).
struct Finish {
    double edge = 2;      // width of the bright and the dark edge
    double line = LINE;   // width of the outline
    double contrast = 1;  // of the light that falls across the face
};

// Finishes for ever smaller parts; SUNK is for what lies within a frame
constexpr Finish SMALL{.edge = 1.4, .line = 2}, STOUT{.edge = 1.2, .line = 2}, FINE{.edge = 1.2, .line = SEAM};
constexpr Finish SUNK{.edge = 0, .line = SEAM};

enum Ends { CUT, ROUND };

// What pictures are painted on. Lay down a path, then say what it is made of:
//     c.box(3, 3, 174, 114, 8).solid(IRON);
// Outline, light and edges follow by themselves. The light comes from the upper left, inside a turned part
// too. A path inside another one cuts a hole into it.
class Canvas {
public:
    Canvas(int widthInPixels, int heightInPixels, double scaleX, double scaleY);
    Canvas(const Canvas& below, double radius);  // a square layer of the same scale, the origin in its middle
    ~Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;

    // Closed paths
    Canvas& box(double x, double y, double width, double height, double radius = 0);
    Canvas& ticket(double x, double y, double width, double height, double bite);  // corners bitten out
    Canvas& disc(double x, double y, double radius);
    Canvas& oval(double x, double y, double radiusX, double radiusY);
    Canvas& poly(const std::vector<Corner>& corners);

    // Free paths
    Canvas& from(double x, double y);
    Canvas& to(double x, double y);
    Canvas& curve(double x1, double y1, double x2, double y2, double x, double y);
    Canvas& arc(double x, double y, double radius, double fromAngle, double toAngle);
    Canvas& close();

    // Drops a soft shadow on what is already painted, as if the path's shape stood `height` above it. Keeps the path.
    Canvas& cast(double height, double strength = .5);

    // Each of these uses up the path.
    void solid(const Material&, const Finish& = {});                           // a flat face
    void barrel(const Material&, double line = LINE);                          // a round body that lies
    void column(const Material&, double line = LINE);                          // a round body that stands
    void ball(const Material&, double line = LINE);                            // a ball, a dome, a knob
    void tube(const Material&, double width, double line = LINE, Ends = CUT);  // along the path
    void even(const Material&, const Circle& turning, double line = LINE);     // a flat face that will turn
    void pane(double tint = .12, double shine = .13);                          // clear glass over what is already there
    void fill(Color, double line = 0, double alpha = 1);
    void fade(double x1, double y1, double x2, double y2, const std::vector<Stop>&);
    void fade(const Circle& inner, const Circle& outer, const std::vector<Stop>&);
    void stroke(double width, Color, double alpha = 1, Ends = CUT);
    void inside(const std::function<void()>& paint);  // keeps what `paint` paints inside the path

    // Lamp light on what is already painted.
    void glow(double x, double y, double radius, Color, double strength);

    // Paints with the origin moved to (x, y), turned by `turn` radians and scaled; or mirrored about an
    // upright axis.
    void at(double x, double y, const std::function<void()>& paint);
    void at(double x, double y, double turn, double scale, const std::function<void()>& paint);
    void mirrored(double axisX, const std::function<void()>& paint);

    // Another canvas laid on this one pixel by pixel, its middle at (x, y).
    void stamp(const Canvas&, double x, double y, double turn = 0);

    double scale() const;  // pixels per unit, inside `at` too
    int width() const;     // in pixels
    int height() const;
    uint32_t* row(int y);  // colours multiplied by their alpha, 0xAARRGGBB
    cairo_t* cairo() { return cairo_; }

private:
    cairo_t* cairo_;
};
