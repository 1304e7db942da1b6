/*
 * Turns pictures given in local coordinates into four screen vertices each and hands them to the
 * pile, which batches them by texture. While record runs, quad keeps the pictures in the caller's
 * row instead, and play can later send them through another view without running the drawing code
 * again. What glows is first drawn onto a canvas, whose one-coloured shape is laid down in rings
 * before the thing itself is drawn on top. The pile has to be flushed before the target changes,
 * because its vertices and screen_ belong to one target.
 */
#include "platform/Painter.h"

static constexpr size_t LONGEST_ROW = 256;  // beyond that it pays to skip the parts that are off screen
static constexpr double SPECK = 16;         // pixels: a thing this small shows no details
static constexpr float SMALLEST_DETAIL = 2, SMALLEST_LINE = 6;

// The corners go round the outline from the upper left: the pile's triangles (0, 1, 2 and 0, 2, 3)
// and its sums of areas rely on this order.
static void write(Vertex* vertex, const Quad& quad) {
    const float rightX = quad.x + quad.rightX, rightY = quad.y + quad.rightY;
    vertex[0] = {quad.x, quad.y, quad.color, quad.left, quad.top};
    vertex[1] = {rightX, rightY, quad.color, quad.right, quad.top};
    vertex[2] = {rightX + quad.downX, rightY + quad.downY, quad.color, quad.right, quad.bottom};
    vertex[3] = {quad.x + quad.downX, quad.y + quad.downY, quad.color, quad.left, quad.bottom};
}

void Painter::quad(SDL_Texture* texture, const Matrix& view, const Rect& area, const Rect& from, uint32_t color,
                   double lineHeight) {
    // During a recording this lets everything through, since the row may be played through a view
    // that shows other parts of it.
    if (!sees(view(area))) return;
    const Point corner = view(Point{area.left, area.top});
    Quad made{float(corner.x),
              float(corner.y),  //
              float(view.a * area.width()),
              float(view.b * area.width()),  //
              float(view.c * area.height()),
              float(view.d * area.height()),  //
              float(from.left),
              float(from.top),
              float(from.right),
              float(from.bottom),  //
              color,
              0,
              lineHeight > 0 ? float(lineHeight * std::hypot(view.c, view.d)) : 0,  // only letters need it
              texture};
    if (!row_) {
        // Tested before add, which claims four vertices at once: left unwritten, they would show
        // stale data. A line height of 12 at a scale of .4 makes 4.8 pixels, so those letters are
        // dropped.
        if (lineHeight == 0 || made.lineHeight >= SMALLEST_LINE) write(pile_.add(texture), made);
        return;
    }
    // The 257th picture is not stored, so the row is incomplete once record returns false.
    if (row_->size() == LONGEST_ROW) return spoilRow();
    made.size = std::max(std::hypot(made.rightX, made.rightY), std::hypot(made.downX, made.downY));
    row_->push_back(made);
}

bool Painter::record(std::vector<Quad>& row, const std::function<void()>& draw) {
    row.clear();
    row_ = &row;
    isRowSpoilt_ = false;
    draw();
    row_ = nullptr;
    return !isRowSpoilt_;
}

// Scales two channels per multiplication, with a free byte above each to take the product: 255 at
// 128 of 256 becomes 127. Alpha shrinks along with the colours, which keeps them premultiplied.
static uint32_t faded(uint32_t color, uint32_t of256) {
    return ((color & 0xFF00FF) * of256 >> 8 & 0xFF00FF) | ((color >> 8 & 0xFF00FF) * of256 & 0xFF00FF00);
}

void Painter::play(const std::vector<Quad>& row, const Matrix& view, double alpha, const Rect& pixels) {
    const float a = float(view.a), b = float(view.b), c = float(view.c), d = float(view.d);
    const float tx = float(view.tx), ty = float(view.ty);
    const bool isSpeck = pixels.width() < SPECK && pixels.height() < SPECK;
    // The length of one screen pixel in the row's own units, along the more stretched axis. At a
    // scale of .5 it is 2, so lines under 12 units are skipped; comparing in these units spares
    // measuring each transformed picture.
    const float pixel = 1 / std::sqrt(std::max(a * a + b * b, c * c + d * d));
    const float smallest = isSpeck ? SMALLEST_DETAIL * pixel : 0, smallestLine = SMALLEST_LINE * pixel;
    const uint32_t opacity = uint32_t(std::min(alpha, 1.) * 256 + .5);
    // exchange hands back the old x, which the new y still needs. The sides are directions, so
    // only the corner is shifted by tx and ty afterwards.
    const auto turn = [=](float& x, float& y) { y = b * std::exchange(x, a * x + c * y) + d * y; };
    for (Quad quad : row) {
        if (quad.size < smallest || (quad.lineHeight > 0 && quad.lineHeight < smallestLine)) continue;
        turn(quad.x, quad.y);
        turn(quad.rightX, quad.rightY);
        turn(quad.downX, quad.downY);
        quad.x += tx;
        quad.y += ty;
        if (opacity < 256) quad.color = faded(quad.color, opacity);
        write(pile_.add(quad.texture), quad);
    }
}

void Painter::glowing(const Rect& pixels, const Matrix& view, uint32_t rgb, double alpha, double width,
                      const std::function<void(const Matrix&)>& draw) {
    if (row_) return spoilRow();
    // The root of the determinant is the mean scale of the view, so the halo's width in pixels
    // grows with the zoom. Things off screen by less than this still cast a halo onto it.
    const double reach = width * std::sqrt(std::abs(view.a * view.d - view.b * view.c));
    const Rect frame{std::floor(std::max(pixels.left, screen_.left - reach)) - 1,
                     std::floor(std::max(pixels.top, screen_.top - reach)) - 1,
                     std::ceil(std::min(pixels.right, screen_.right + reach)) + 1,
                     std::ceil(std::min(pixels.bottom, screen_.bottom + reach)) + 1};
    if (frame.isEmpty()) return draw(view);  // so that its sprites know that they have been drawn

    // What was gathered so far lies below the halo and must reach the screen first. This paint may
    // also use the pile's own canvas, which resets the render target when done.
    flush();
    const Rect screen = std::exchange(screen_, {0, 0, frame.width(), frame.height()});
    Renderer::beginCanvas(canvas_, int(frame.width()), int(frame.height()));
    draw(Matrix{1, 0, 0, 1, -frame.left, -frame.top} * view);
    flush();
    Renderer::endCanvas(rgb);
    screen_ = screen;

    // Two rings of copies: the outer one is fainter, so that the halo fades.
    for (const auto& [share, strength] : {std::pair{1., .35}, std::pair{.55, .8}})
        for (int i = 0; i < 12; ++i) {
            const double angle = i * PI / 6;
            const Matrix moved{1, 0, 0, 1, reach * share * std::sin(angle), reach * share * std::cos(angle)};
            // The frame is already in pixels, so each copy is only shifted, by 30 degrees more
            // each time, and not seen through the view again.
            quad(canvas_.texture, moved, frame, canvas_.filled, tinted(0xFFFFFF, alpha * strength));
        }
    flush();  // the canvas may be drawn into again before the frame ends
    draw(view);
}

// Takes 0xRRGGBB and swaps red and blue, as a vertex has red in its lowest byte. With 0xFF8000 and
// an alpha of .5, a is 128 and the result 0x80004080.
uint32_t Painter::tinted(uint32_t rgb, double alpha) {
    const uint32_t a = alpha >= 1 ? 255 : uint32_t(std::max(alpha, 0.) * 255 + .5);
    if (a == 255) return 0xFF000000 | (rgb & 255) << 16 | (rgb & 0xFF00) | rgb >> 16;
    const auto channel = [&](int shift) { return ((rgb >> shift & 255) * a + 127) / 255; };
    return a << 24 | channel(0) << 16 | channel(8) << 8 | channel(16);
}
