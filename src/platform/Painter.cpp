#include "platform/Painter.h"

void Painter::quad(SDL_Texture* texture, const Matrix& view, const Rect& area, const Rect& from, uint32_t color) {
    if (!sees(view(area))) return;
    if (texture != texture_ || used_ + 4 > vertices_.size()) {
        flush();
        texture_ = texture;
    }
    const Point corner = view(Point{area.left, area.top});
    const float x = float(corner.x), y = float(corner.y);
    const float rightX = float(view.a * area.width()), rightY = float(view.b * area.width());
    const float downX = float(view.c * area.height()), downY = float(view.d * area.height());
    const float left = float(from.left), top = float(from.top), right = float(from.right), bottom = float(from.bottom);
    Vertex* vertex = &vertices_[used_];
    vertex[0] = {x, y, color, left, top};
    vertex[1] = {x + rightX, y + rightY, color, right, top};
    vertex[2] = {x + rightX + downX, y + rightY + downY, color, right, bottom};
    vertex[3] = {x + downX, y + downY, color, left, bottom};
    used_ += 4;
}

void Painter::setMaxVertices(size_t count) {
    flush();
    vertices_.resize(count);
    corners_.clear();
    for (int first = 0; first + 4 <= int(count); first += 4)
        corners_.insert(corners_.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Painter::flush() { Renderer::draw(texture_, vertices_.data(), std::exchange(used_, 0), corners_.data()); }

void Painter::glowing(const Rect& pixels, const Matrix& view, uint32_t rgb, double alpha, double width,
                      const std::function<void(const Matrix&)>& draw) {
    const double reach = width * std::sqrt(std::abs(view.a * view.d - view.b * view.c));
    const Rect frame{std::floor(std::max(pixels.left, screen_.left - reach)) - 1,
                     std::floor(std::max(pixels.top, screen_.top - reach)) - 1,
                     std::ceil(std::min(pixels.right, screen_.right + reach)) + 1,
                     std::ceil(std::min(pixels.bottom, screen_.bottom + reach)) + 1};
    if (frame.isEmpty()) return draw(view);  // so that its sprites know that they have been drawn

    flush();
    const Rect screen = std::exchange(screen_, {0, 0, frame.width(), frame.height()});
    Renderer::beginCanvas(int(frame.width()), int(frame.height()));
    draw(Matrix{1, 0, 0, 1, -frame.left, -frame.top} * view);
    flush();
    const Canvas shape = Renderer::endCanvas(rgb);
    screen_ = screen;

    // Two rings of copies: the outer one is fainter, so that the halo fades.
    for (const auto& [share, strength] : {std::pair{1., .35}, std::pair{.55, .8}})
        for (int i = 0; i < 12; ++i) {
            const double angle = i * PI / 6;
            const Matrix moved{1, 0, 0, 1, reach * share * std::sin(angle), reach * share * std::cos(angle)};
            quad(shape.texture, moved, frame, shape.filled, tinted(0xFFFFFF, alpha * strength));
        }
    flush();  // the canvas may be drawn into again before the frame ends
    draw(view);
}

uint32_t Painter::tinted(uint32_t rgb, double alpha) {
    const uint32_t a = alpha >= 1 ? 255 : uint32_t(std::max(alpha, 0.) * 255 + .5);
    if (a == 255) return 0xFF000000 | (rgb & 255) << 16 | (rgb & 0xFF00) | rgb >> 16;
    const auto channel = [&](int shift) { return ((rgb >> shift & 255) * a + 127) / 255; };
    return a << 24 | channel(0) << 16 | channel(8) << 8 | channel(16);
}
