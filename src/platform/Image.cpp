#include "platform/Image.h"

#include "platform/Clock.h"
#include "platform/Painter.h"

void Image::setTexture(Ref<Texture> texture) {
    if (texture == texture_) return;
    texture_ = std::move(texture);
    changed();
}

Rect Image::cover(const Matrix& view) const {
    return view(texture_ ? Rect{0, 0, texture_->width(), texture_->height()} : Rect{0, 0, 1, 1});
}

void Image::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    const uint32_t color = Painter::tinted(tint_, alpha);
    if (!texture_) return painter.quad(nullptr, view, {0, 0, 1, 1}, {}, color);
    const Rect &area = texture_->filled(), &onPage = texture_->onPage();
    if (border_ == 0) return painter.quad(texture_->page()->handle(), view, area, onPage, color);

    // Cuts across each axis, in shares of the picture: where they lie on the page, and where the scale puts them.
    const auto cuts = [this](double size, double scale) {
        const double from = border_ / size, to = std::min(.5, from / std::max(std::abs(scale), 1e-6));
        return std::array{std::array{0., from, 1 - from, 1.}, std::array{0., to, 1 - to, 1.}};
    };
    const auto [fromX, toX] = cuts(area.width(), scaleX());
    const auto [fromY, toY] = cuts(area.height(), scaleY());
    const auto part = [](const Rect& all, const auto& x, const auto& y, size_t i, size_t k) {
        return Rect{all.left + all.width() * x[i], all.top + all.height() * y[k], all.left + all.width() * x[i + 1],
                    all.top + all.height() * y[k + 1]};
    };
    for (size_t k = 0; k < 3; ++k)
        for (size_t i = 0; i < 3; ++i)
            painter.quad(texture_->page()->handle(), view, part(area, toX, toY, i, k), part(onPage, fromX, fromY, i, k), color);
}

Clip::Clip(const Textures& frames) : Image(frames.empty() ? nullptr : frames[0]), frames_(frames) {}

void Clip::setFrame(int frame) {
    frame_ = std::clamp(frame, 0, std::max(0, numFrames() - 1));
    setTexture(frames_.empty() ? nullptr : frames_[size_t(frame_)]);
}

void Clip::setFrames(const Textures& frames) {
    frames_ = frames;
    setFrame(frame_);
}

void Clip::play(double framesPerSecond) {
    framesPerSecond_ = framesPerSecond;
    startedAt_ = double(Clock::milliseconds()) - frame_ * 1000 / framesPerSecond;
}

void Clip::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    if (isPlaying() && numFrames() > 1)
        setFrame(int((double(Clock::milliseconds()) - startedAt_) * framesPerSecond_ / 1000) % numFrames());
    Image::drawSelf(painter, view, alpha);
}
