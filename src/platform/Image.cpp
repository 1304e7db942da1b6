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

    // Three parts along each axis, in shares of the picture: what of it they show, and where. A short middle leaves some
    // of the picture out, as it would blur if it were squeezed.
    struct Part {
        double from, to, start, end;
    };
    const auto cut = [this](double size, double scale) {
        const double border = border_ / size, length = std::max(std::abs(scale), 1e-6);
        const double shown = std::min(.5, border / length), half = std::clamp(length / 2 - border, 0., .5 - border);
        return std::array<Part, 3>{
            {{0, border, 0, shown}, {.5 - half, .5 + half, shown, 1 - shown}, {1 - border, 1, 1 - shown, 1}}};
    };
    const auto within = [](const Rect& all, double left, double top, double right, double bottom) {
        return Rect{all.left + all.width() * left, all.top + all.height() * top, all.left + all.width() * right,
                    all.top + all.height() * bottom};
    };
    for (const Part& row : cut(area.height(), scaleY()))
        for (const Part& column : cut(area.width(), scaleX()))
            painter.quad(texture_->page()->handle(), view, within(area, column.start, row.start, column.end, row.end),
                         within(onPage, column.from, row.from, column.to, row.to), color);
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
