/*
 * Draws paths on a cairo surface and gives them the look of lit materials. Path methods add to the
 * current path in the units of the current matrix; a material then takes that path up through a
 * Shape, paints outline, body and edges in pixels, and leaves the canvas without a path. The
 * matrix is the state they share: what depends on a part's own units must be worked out before the
 * Shape is made. Light comes from the upper left throughout, however a part is turned, and shadows
 * fall the other way.
 */
#include "canvas.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <numbers>

using std::numbers::pi;

// Of length 1 (.36 + .64), so multiplying by a distance moves exactly that far.
static constexpr double LIGHT_X = .6, LIGHT_Y = .8;  // the way the light travels: right and down

// The root of the determinant, which turning leaves alone; abs() is for mirrored parts, where it
// is negative. Unequal scales of 2 and 8 give 4.
static double pixelsPerUnit(cairo_t* cairo) {
    cairo_matrix_t m;
    cairo_get_matrix(cairo, &m);
    return std::sqrt(std::abs(m.xx * m.yy - m.xy * m.yx));
}

static void ink(cairo_t* cairo, Color color, double alpha = 1) {
    cairo_set_source_rgba(cairo, color.r, color.g, color.b, alpha);
}

// Takes over the pattern and destroys it, so callers can pass a new one directly. The fill uses up
// the path.
static void fillWith(cairo_t* cairo, cairo_pattern_t* pattern, const std::vector<Stop>& stops) {
    for (const Stop& s : stops)
        cairo_pattern_add_color_stop_rgba(pattern, s.at, s.color.r, s.color.g, s.color.b, s.alpha);
    cairo_set_source(cairo, pattern);
    cairo_fill(cairo);
    cairo_pattern_destroy(pattern);
}

// Takes the path off the canvas. As long as the Shape lives, the canvas measures in pixels of the picture, not in
// units of a turned part: that is why neither light nor shadow turns with the part.
class Shape {
public:
    // The order matters: the scale is read before the matrix is reset, and the path is copied
    // after it, so that its points come out in pixels.
    explicit Shape(cairo_t* cairo) : scale(pixelsPerUnit(cairo)), cairo_(cairo) {
        cairo_save(cairo);
        cairo_identity_matrix(cairo);
        path_ = cairo_copy_path(cairo);
        cairo_path_extents(cairo, &left, &top, &right, &bottom);
        cairo_new_path(cairo);
    }
    // The restore also drops clips, line caps and widths set while the Shape lived; even() and
    // pane() rely on this for their clips.
    ~Shape() {
        cairo_path_destroy(path_);
        cairo_restore(cairo_);
    }
    Shape(const Shape&) = delete;
    Shape& operator=(const Shape&) = delete;

    // Adds the path to the canvas, moved by units. Points are fixed when they are appended, so
    // resetting the matrix afterwards does not move them back. An earlier path stays, which edge()
    // needs.
    void trace(double dx = 0, double dy = 0) const {
        cairo_translate(cairo_, dx * scale, dy * scale);
        cairo_append_path(cairo_, path_);
        cairo_identity_matrix(cairo_);
    }
    void stroke(double width, Color color, double alpha = 1) const {
        trace();
        cairo_set_line_width(cairo_, width * scale);
        ink(cairo_, color, alpha);
        cairo_stroke(cairo_);
    }
    // A stroke lies half on either side of the path, hence twice the width. The body is filled
    // afterwards and covers the inner half.
    void outline(double width) const {
        if (width > 0) stroke(2 * width, INK);
    }
    // The edge that faces the light when `width` is positive, else the one that turns away from it.
    void edge(double width, Color color, double alpha) const {
        cairo_save(cairo_);
        trace();
        cairo_clip(cairo_);
        // Under the even-odd rule the rectangle with the moved shape inside fills everything but
        // that shape, and the clip keeps the sliver it has left. A width of 5 moves it 3 right and
        // 4 down, which bares the left and top edges.
        trace(width * LIGHT_X, width * LIGHT_Y);
        cairo_rectangle(cairo_, left - 99, top - 99, right - left + 198, bottom - top + 198);
        ink(cairo_, color, alpha);
        cairo_fill(cairo_);
        cairo_restore(cairo_);
    }

    const double scale;
    double left, top, right, bottom;

private:
    cairo_t* cairo_;
    cairo_path_t* path_;
};

// ---- canvas
// ----------------------------------------------------------------------------------------------------

Canvas::Canvas(int widthInPixels, int heightInPixels, double scaleX, double scaleY) {
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, widthInPixels, heightInPixels);
    cairo_ = cairo_create(surface);
    // The context holds its own reference, so the surface lives until the context goes.
    cairo_surface_destroy(surface);
    cairo_scale(cairo_, scaleX, scaleY);
    cairo_set_antialias(cairo_, CAIRO_ANTIALIAS_BEST);
    // A path inside another cuts a hole, whichever way the two run. Shape::edge() depends on this
    // rule too.
    cairo_set_fill_rule(cairo_, CAIRO_FILL_RULE_EVEN_ODD);
    cairo_set_line_join(cairo_, CAIRO_LINE_JOIN_ROUND);
}
Canvas::Canvas(const Canvas& below, double radius)
    : Canvas(2 * int(std::ceil(radius * below.scale())) + 2, 2 * int(std::ceil(radius * below.scale())) + 2,
             below.scale(), below.scale()) {
    cairo_translate(cairo_, width() / 2 / scale(), height() / 2 / scale());
}
Canvas::~Canvas() { cairo_destroy(cairo_); }

double Canvas::scale() const { return pixelsPerUnit(cairo_); }
int Canvas::width() const { return cairo_image_surface_get_width(cairo_get_target(cairo_)); }
int Canvas::height() const { return cairo_image_surface_get_height(cairo_get_target(cairo_)); }
uint32_t* Canvas::row(int y) {
    cairo_surface_t* surface = cairo_get_target(cairo_);
    // Cairo may hold drawing back, so it must finish before the memory is read. Whoever writes
    // through the pointer has to mark the surface dirty, as glow() does.
    cairo_surface_flush(surface);
    return reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface) +
                                       size_t(y) * cairo_image_surface_get_stride(surface));
}

// ---- paths
// -----------------------------------------------------------------------------------------------------

Canvas& Canvas::box(double x, double y, double width, double height, double radius) {
    // The radius stops at half the shorter side, where the ends become half circles: a box of 40
    // by 10 with radius 8 gets 5.
    const double r = std::min({radius, width / 2, height / 2});
    if (r <= 0) {
        cairo_rectangle(cairo_, x, y, width, height);
        return *this;
    }
    // Without a new sub-path the first arc would be joined by a line to whatever was drawn before.
    cairo_new_sub_path(cairo_);
    cairo_arc(cairo_, x + width - r, y + r, r, -pi / 2, 0);
    cairo_arc(cairo_, x + width - r, y + height - r, r, 0, pi / 2);
    cairo_arc(cairo_, x + r, y + height - r, r, pi / 2, pi);
    cairo_arc(cairo_, x + r, y + r, r, pi, pi * 1.5);
    return close();
}

// The arcs are centred on the corners themselves and run backwards, so they bend into the box and
// take a quarter disc out of each corner.
Canvas& Canvas::ticket(double x, double y, double width, double height, double bite) {
    cairo_new_sub_path(cairo_);
    cairo_arc_negative(cairo_, x + width, y, bite, pi, pi / 2);
    cairo_arc_negative(cairo_, x + width, y + height, bite, pi * 1.5, pi);
    cairo_arc_negative(cairo_, x, y + height, bite, 0, -pi / 2);
    cairo_arc_negative(cairo_, x, y, bite, pi / 2, 0);
    return close();
}

Canvas& Canvas::disc(double x, double y, double radius) { return oval(x, y, radius, radius); }

// A unit circle under a stretched matrix. The matrix is restored before anything is stroked, so
// the line keeps an even width. Neither radius may be 0, since cairo refuses such a scale and
// stays in error.
Canvas& Canvas::oval(double x, double y, double radiusX, double radiusY) {
    cairo_save(cairo_);
    cairo_translate(cairo_, x, y);
    cairo_scale(cairo_, radiusX, radiusY);
    cairo_new_sub_path(cairo_);
    cairo_arc(cairo_, 0, 0, 1, 0, 2 * pi);
    cairo_restore(cairo_);
    return close();
}

Canvas& Canvas::poly(const std::vector<Corner>& corners) {
    constexpr double round = .56;  // how far a curve's handles reach towards the corner
    cairo_new_sub_path(cairo_);
    for (size_t i = 0, n = corners.size(); i < n; i++) {
        const Corner &before = corners[(i + n - 1) % n], &here = corners[i], &after = corners[(i + 1) % n];
        const double in = std::hypot(before.x - here.x, before.y - here.y);
        const double out = std::hypot(after.x - here.x, after.y - here.y);
        // Half the shorter side at most, so that the curves of two neighbouring corners cannot
        // overlap: with sides of 10 and 20, a radius of 8 becomes 5.
        const double r = std::min(here.radius, std::min(in, out) / 2);
        // Sharp corners leave here, and so do doubled ones, whose side of length 0 would otherwise
        // be divided by below.
        if (r < .05) {
            to(here.x, here.y);
            continue;
        }
        const double x1 = here.x + (before.x - here.x) / in * r, y1 = here.y + (before.y - here.y) / in * r;
        const double x2 = here.x + (after.x - here.x) / out * r, y2 = here.y + (after.y - here.y) / out * r;
        // The first call finds no current point after the new sub-path and so acts as a move.
        to(x1, y1);
        curve(x1 + (here.x - x1) * round, y1 + (here.y - y1) * round, x2 + (here.x - x2) * round,
              y2 + (here.y - y2) * round, x2, y2);
    }
    return close();
}

Canvas& Canvas::from(double x, double y) {
    cairo_move_to(cairo_, x, y);
    return *this;
}
Canvas& Canvas::to(double x, double y) {
    cairo_line_to(cairo_, x, y);
    return *this;
}
Canvas& Canvas::curve(double x1, double y1, double x2, double y2, double x, double y) {
    cairo_curve_to(cairo_, x1, y1, x2, y2, x, y);
    return *this;
}
// The order of the angles sets the direction. From pi to pi / 2 this goes back a quarter turn,
// where cairo_arc alone would go on for three quarters.
Canvas& Canvas::arc(double x, double y, double radius, double fromAngle, double toAngle) {
    (toAngle > fromAngle ? cairo_arc : cairo_arc_negative)(cairo_, x, y, radius, fromAngle, toAngle);
    return *this;
}
Canvas& Canvas::close() {
    cairo_close_path(cairo_);
    return *this;
}

// ---- shadow and light
// ------------------------------------------------------------------------------------------

// Three box blurs in a row come close to a Gaussian one.
static void blur(cairo_surface_t* mask, double sigma) {
    cairo_surface_flush(mask);
    const int width = cairo_image_surface_get_width(mask), height = cairo_image_surface_get_height(mask);
    const int stride = cairo_image_surface_get_stride(mask);
    // Three boxes of 2r + 1 pixels have the variance ((2r + 1)^2 - 1) / 4; set equal to sigma
    // squared and solved for r. Sigma 6 gives 5.52, so r = 6 and a box of 13 pixels.
    const int r = std::max(1, int(std::lround((std::sqrt(4 * sigma * sigma + 1) - 1) / 2)));
    unsigned char* data = cairo_image_surface_get_data(mask);
    std::vector<float> a, b;
    // Blurs one line in place; `step` is the distance between its pixels, 1 along a row and the
    // stride down a column. Floats keep the three rounds free of rounding.
    auto pass = [&](unsigned char* line, int n, int step) {
        a.resize(n);
        b.resize(n);
        for (int i = 0; i < n; i++) a[i] = line[i * step];
        for (int k = 0; k < 3; k++) {
            float sum = 0;
            // The sum starts as the window just before pixel 0; the loop then adds the pixel that
            // enters and takes off the one that leaves. Beyond the ends counts as 0, so the mask
            // needs a clear margin.
            for (int i = 0; i < std::min(r, n); i++) sum += a[i];
            for (int i = 0; i < n; i++) {
                if (i + r < n) sum += a[i + r];
                if (i - r - 1 >= 0) sum -= a[i - r - 1];
                b[i] = sum / float(2 * r + 1);
            }
            a.swap(b);
        }
        for (int i = 0; i < n; i++) line[i * step] = (unsigned char)std::lround(std::clamp(a[i], 0.f, 255.f));
    };
    for (int y = 0; y < height; y++) pass(data + y * stride, width, 1);
    for (int x = 0; x < width; x++) pass(data + x, height, stride);
    cairo_surface_mark_dirty(mask);
}

Canvas& Canvas::cast(double height, double strength) {
    const Shape shape(cairo_);
    // The higher the part, the softer its shadow. The margin gives the three blurs room to run
    // out; with less, the shadow would end in a straight cut.
    const double sigma = std::max(.6, height * .55 * shape.scale), margin = std::ceil(sigma * 3) + 2;
    const double left = std::floor(shape.left - margin), top = std::floor(shape.top - margin);
    cairo_surface_t* mask = cairo_image_surface_create(CAIRO_FORMAT_A8, int(shape.right - left + margin) + 1,
                                                       int(shape.bottom - top + margin) + 1);
    cairo_t* onMask = cairo_create(mask);
    cairo_translate(onMask, -left, -top);
    // Puts the path back on the canvas. It is copied to the mask from there and stays, so a
    // material can be called right after cast().
    shape.trace();
    cairo_path_t* path = cairo_copy_path(cairo_);
    cairo_append_path(onMask, path);
    cairo_path_destroy(path);
    cairo_set_fill_rule(onMask, CAIRO_FILL_RULE_EVEN_ODD);
    cairo_fill(onMask);
    cairo_destroy(onMask);
    blur(mask, sigma);
    ink(cairo_, SHADOW, strength);
    const double shift = height * shape.scale;
    // The mask is moved the way the light travels: height 10 at scale 2 shifts it 12 pixels right
    // and 16 down, with a sigma of 11.
    cairo_mask_surface(cairo_, mask, left + shift * LIGHT_X, top + shift * LIGHT_Y);
    cairo_surface_destroy(mask);
    return *this;
}

void Canvas::glow(double x, double y, double radius, Color color, double strength) {
    // From here on the centre is in pixels, since the light is computed pixel by pixel and laid on
    // unscaled.
    cairo_user_to_device(cairo_, &x, &y);
    const double r = radius * scale(), left = std::floor(x - r), top = std::floor(y - r);
    const int size = int(std::ceil(2 * r)) + 1;
    Canvas light(size, size, 1, 1);
    unsigned seed = 99;  // for noise of less than one colour step, so that wide glows show no rings
    for (int j = 0; j < size; j++) {
        uint32_t* row = light.row(j);
        for (int i = 0; i < size; i++) {
            const double q = std::hypot(left + i + .5 - x, top + j + .5 - y) / r;
            if (q >= 1) continue;
            // Unsigned overflow is the modulus here. The fixed first seed makes a picture come out
            // the same on each run.
            seed = seed * 1664525u + 1013904223u;
            const double noise = (seed >> 8) / 16777216.0;
            const double value = 255 * strength * std::pow(1 - q * q, 2) * (1 - .45 * q);
            // Noise from 0 to just under 1 is added before the fraction is cut off, so 10.3
            // becomes 11 in about three pixels of ten and 10 in the others.
            const auto part = [&](double share) { return uint32_t(std::min(255.0, share * value + noise)); };
            const uint32_t alpha = part(1);
            // Cairo expects colours multiplied by alpha, and none of them may be greater than it.
            row[i] = alpha << 24 | std::min(alpha, part(color.r)) << 16 | std::min(alpha, part(color.g)) << 8 |
                     std::min(alpha, part(color.b));
        }
    }
    // The pixels were written without cairo's knowledge, so it must be told before it uses them as
    // a source.
    cairo_surface_mark_dirty(cairo_get_target(light.cairo_));
    cairo_save(cairo_);
    cairo_identity_matrix(cairo_);
    cairo_set_source_surface(cairo_, cairo_get_target(light.cairo_), left, top);
    cairo_paint(cairo_);
    cairo_restore(cairo_);
}

// ---- materials
// -------------------------------------------------------------------------------------------------

void Canvas::solid(const Material& m, const Finish& finish) {
    const Shape shape(cairo_);
    shape.outline(finish.line);

    const auto lit = [&](double share) { return mix(m.body, m.light, share * finish.contrast); };
    // Stops run from the lit corner to the shaded one. Those inserted below go between these two
    // and must stay in rising order; polish adds a second bright band at .33.
    std::vector<Stop> stops{{0, lit(.52)}, {1, mix(m.body, m.shade, .62 * finish.contrast)}};
    if (m.polish > 0)
        stops.insert(stops.begin() + 1, {{.20, lit(.14)}, {.33, lit(.14 + .34 * m.polish)}, {.50, m.body}});
    else
        stops.insert(stops.begin() + 1, {.42, m.body});
    // How far the box reaches along the light, so that the last stop falls on its lower right
    // corner. For 100 by 50 this is 60 + 40 = 100.
    const double reach = (shape.right - shape.left) * LIGHT_X + (shape.bottom - shape.top) * LIGHT_Y;
    shape.trace();
    fillWith(
        cairo_,
        cairo_pattern_create_linear(shape.left, shape.top, shape.left + reach * LIGHT_X, shape.top + reach * LIGHT_Y),
        stops);

    if (finish.edge <= 0) return;
    // A wide faint sliver under a narrow strong one makes a soft edge. The dark side goes first,
    // so the light wins where they meet.
    shape.edge(-finish.edge * 1.5, m.deep, .38);
    shape.edge(-finish.edge * .8, m.deep, .45);
    shape.edge(finish.edge * 1.5, m.light, .40);
    shape.edge(finish.edge * .8, m.glint, .80);
}

// A round body, its light falling across from (x1, y1) to (x2, y2).
static void roundBody(cairo_t* cairo, const Material& m, double x1, double y1, double x2, double y2, double line) {
    // Must come before the Shape, which resets the matrix these points are measured in.
    cairo_user_to_device(cairo, &x1, &y1);
    cairo_user_to_device(cairo, &x2, &y2);
    // The points run against the light when a part is turned or mirrored; swapping them keeps the
    // highlight on the lit side.
    if ((x2 - x1) * LIGHT_X + (y2 - y1) * LIGHT_Y < 0) {
        std::swap(x1, x2);
        std::swap(y1, y2);
    }
    const Shape shape(cairo);
    shape.outline(line);
    shape.trace();
    fillWith(cairo, cairo_pattern_create_linear(x1, y1, x2, y2),
             {{0, mix(m.body, m.shade, .5)},
              {.10, m.body},
              {.23, m.light},
              {.29, m.glint},
              {.35, m.light},
              {.56, m.body},
              {.82, m.shade},
              {.94, m.deep},
              {1, mix(m.deep, m.shade, .7)}});
}

// The bounds of the path in the current, perhaps turned, units.
static void bounds(cairo_t* cairo, double& left, double& top, double& right, double& bottom) {
    // Flattened, because the handles of a curve can lie outside it and would make the bounds too
    // large.
    cairo_path_t* path = cairo_copy_path_flat(cairo);
    // An empty path leaves these infinite, so there must be one before barrel() or column().
    left = top = HUGE_VAL;
    right = bottom = -HUGE_VAL;
    for (int i = 0; i < path->num_data; i += path->data[i].header.length)
        for (int k = 1; k < path->data[i].header.length; k++) {
            const auto& p = path->data[i + k].point;
            left = std::min(left, p.x);
            right = std::max(right, p.x);
            top = std::min(top, p.y);
            bottom = std::max(bottom, p.y);
        }
    cairo_path_destroy(path);
}

void Canvas::barrel(const Material& material, double line) {
    double left, top, right, bottom;
    bounds(cairo_, left, top, right, bottom);
    // The tones run from top to bottom of the part, as on a lying cylinder; column() runs them
    // from left to right. Both measure in the part's own units, so the bands turn with it.
    roundBody(cairo_, material, left, top, left, bottom, line);
}

void Canvas::column(const Material& material, double line) {
    double left, top, right, bottom;
    bounds(cairo_, left, top, right, bottom);
    roundBody(cairo_, material, left, top, right, top, line);
}

void Canvas::ball(const Material& m, double line) {
    const Shape shape(cairo_);
    shape.outline(line);
    const double x = (shape.left + shape.right) / 2, y = (shape.top + shape.bottom) / 2;
    const double r = std::max(shape.right - shape.left, shape.bottom - shape.top) / 2;
    shape.trace();
    // Both circles are moved towards the light, the inner one further. The outer still reaches
    // 1.14 - .12 = 1.02 radii on the far side, so the darkest tone falls just at the rim.
    fillWith(cairo_,
             cairo_pattern_create_radial(x - r * LIGHT_X * .55, y - r * LIGHT_Y * .55, 0, x - r * LIGHT_X * .12,
                                         y - r * LIGHT_Y * .12, r * 1.14),
             {{0, m.glint},
              {.14, mix(m.glint, m.light, .7)},
              {.34, mix(m.light, m.body, .5)},
              {.60, m.body},
              {.86, m.shade},
              {1, m.deep}});
}

void Canvas::tube(const Material& m, double width, double line, Ends ends) {
    const Shape shape(cairo_);
    cairo_set_line_cap(cairo_, ends == ROUND ? CAIRO_LINE_CAP_ROUND : CAIRO_LINE_CAP_BUTT);
    if (line > 0) shape.stroke(width + 2 * line, INK);

    // Ever thinner and brighter strokes, creeping towards the light.
    constexpr int strokes = 14;
    const Color tones[] = {mix(m.deep, m.shade, .6), m.shade, m.body, m.light, m.glint};
    for (int i = 0; i < strokes; i++) {
        // At width 10 the strokes go from 10 down to .7, the last one moved by 2.3. A quarter of
        // the difference keeps them within the first stroke.
        const double t = i / (strokes - 1.0), thin = width * (1 - .93 * t), shift = (width - thin) / 4;
        // At the last stroke t * 4 is 4; held at 3, it mixes fully to tones[4] instead of reading
        // past the end.
        const int tone = std::min(3, int(t * 4));
        shape.trace(-LIGHT_X * shift, -LIGHT_Y * shift);
        cairo_set_line_width(cairo_, thin * shape.scale);
        ink(cairo_, mix(tones[tone], tones[tone + 1], t * 4 - tone));
        cairo_stroke(cairo_);
    }
}

// Tones go in rings round the turning point and the rim is lit evenly, so no side looks brighter
// and the picture still fits when it is turned.
void Canvas::even(const Material& m, const Circle& turning, double line) {
    double x = turning.x, y = turning.y;
    cairo_user_to_device(cairo_, &x, &y);
    const Shape shape(cairo_);
    shape.outline(line);
    shape.trace();
    fillWith(cairo_, cairo_pattern_create_radial(x, y, 0, x, y, turning.radius * shape.scale),
             {{0, mix(m.body, m.light, .42)},
              {.50, m.body},
              {.78, mix(m.body, m.light, .06)},
              {.87, mix(m.body, m.shade, .16)},
              {1, mix(m.body, m.light, .40)}});
    // The clip hides the outer half of both strokes, leaving rims of 2.6 and 1.2 units. It holds
    // until the Shape is gone.
    shape.trace();
    cairo_clip(cairo_);
    shape.stroke(5.2, m.light, .50);
    shape.stroke(2.4, m.glint, .70);
}

void Canvas::pane(double tint, double shine) {
    const Shape shape(cairo_);
    const double width = shape.right - shape.left, height = shape.bottom - shape.top;
    shape.trace();
    cairo_clip(cairo_);
    ink(cairo_, GLASS.body, tint);
    cairo_paint(cairo_);
    for (int i = 0; i < 2; i++) {
        // Two slanted streaks, the second thinner. On a pane of 100 by 50 pixels their middles are
        // at 34 and 49, and they lean 22.5 to either side; the clip cuts off the ends.
        const double middle = shape.left + width * .34 + std::min(width, height) * .30 * i;
        cairo_move_to(cairo_, middle + height * .45, shape.top - 9);
        cairo_line_to(cairo_, middle - height * .45, shape.bottom + 9);
        cairo_set_line_width(cairo_, std::min(width, height) * (i ? .06 : .17));
        ink(cairo_, GLASS.glint, shine);
        cairo_stroke(cairo_);
    }
    // A positive width darkens the edges that face the light, as if the pane lay deeper than its
    // frame.
    shape.edge(5, SHADOW, .30);
    shape.edge(2.5, SHADOW, .30);
}

void Canvas::fill(Color color, double line, double alpha) {
    const Shape shape(cairo_);
    // With an alpha below 1 the inner half of this line shows through the fill.
    shape.outline(line);
    shape.trace();
    ink(cairo_, color, alpha);
    cairo_fill(cairo_);
}

void Canvas::fade(double x1, double y1, double x2, double y2, const std::vector<Stop>& stops) {
    // No Shape here: the points are in the current units, so unlike the materials a fade turns
    // with its part.
    fillWith(cairo_, cairo_pattern_create_linear(x1, y1, x2, y2), stops);
}

void Canvas::fade(const Circle& inner, const Circle& outer, const std::vector<Stop>& stops) {
    fillWith(cairo_, cairo_pattern_create_radial(inner.x, inner.y, inner.radius, outer.x, outer.y, outer.radius),
             stops);
}

void Canvas::stroke(double width, Color color, double alpha, Ends ends) {
    const Shape shape(cairo_);
    cairo_set_line_cap(cairo_, ends == ROUND ? CAIRO_LINE_CAP_ROUND : CAIRO_LINE_CAP_BUTT);
    shape.stroke(width, color, alpha);
}

void Canvas::inside(const std::function<void()>& paint) {
    cairo_save(cairo_);
    // Clipping uses up the path, so `paint` starts with an empty one, and the clip narrows any
    // that is already set.
    cairo_clip(cairo_);
    paint();
    cairo_restore(cairo_);
}

// ---- places
// ----------------------------------------------------------------------------------------------------

void Canvas::at(double x, double y, const std::function<void()>& paint) { at(x, y, 0, 1, paint); }

void Canvas::at(double x, double y, double turn, double scale, const std::function<void()>& paint) {
    cairo_save(cairo_);
    // A point is scaled first, then turned, then moved: at (10, 0) with a turn of pi / 2 and scale
    // 2, (1, 0) lands on (10, 2).
    cairo_translate(cairo_, x, y);
    cairo_rotate(cairo_, turn);
    cairo_scale(cairo_, scale, scale);
    paint();
    cairo_restore(cairo_);
}

void Canvas::mirrored(double axisX, const std::function<void()>& paint) {
    cairo_save(cairo_);
    // Sends x to 2 * axisX - x, so with the axis at 50 a point at 30 goes to 70. Materials are
    // still lit from the left.
    cairo_translate(cairo_, 2 * axisX, 0);
    cairo_scale(cairo_, -1, 1);
    paint();
    cairo_restore(cairo_);
}

void Canvas::stamp(const Canvas& other, double x, double y, double turn) {
    cairo_save(cairo_);
    cairo_user_to_device(cairo_, &x, &y);
    // Only the place follows the current matrix. The other canvas is laid on pixel for pixel, and
    // `turn` counts from the upright page, not from a turned part.
    cairo_identity_matrix(cairo_);
    cairo_translate(cairo_, x, y);
    cairo_rotate(cairo_, turn);
    cairo_surface_t* surface = cairo_get_target(other.cairo_);
    cairo_surface_mark_dirty(surface);
    // Its middle comes to (x, y), which is where the canvas made for a radius has its origin.
    cairo_set_source_surface(cairo_, surface, -other.width() / 2.0, -other.height() / 2.0);
    cairo_paint(cairo_);
    cairo_restore(cairo_);
}
