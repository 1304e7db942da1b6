/*
 * Draws a texture as one quad, or as nine if it has a border, and plays clips by choosing a
 * texture from the clock at each draw. With a border, cut() divides each axis into three parts,
 * and each row is paired with each column.
 */
#include "platform/Image.h"

#include "platform/Clock.h"
#include "platform/Painter.h"

void Image::setTexture(Ref<Texture> texture) {
    if (texture == texture_) return;
    texture_ = std::move(texture);
    changed();
}

void Image::setTint(uint32_t rgb) {
    // The top byte is dropped before comparing, so a difference there alone is no change.
    rgb &= 0xFFFFFF;
    if (std::exchange(tint_, rgb) != rgb) changed();
}

Rect Image::cover(const Matrix& view) const {
    return view(texture_ ? Rect{0, 0, texture_->width(), texture_->height()} : Rect{0, 0, 1, 1});
}

namespace {
/// A stretch of a picture, and where it is shown.
struct Part {
    // `from` and `to` lie in the picture, `start` and `end` in the object's own space, before
    // scaling.
    double from, to, start, end;
};

/// Borders and middle along one axis of a picture that is filled from `first` to `last`. A short middle leaves some of
/// the picture out, as it would blur if it were squeezed.
std::array<Part, 3> cut(double size, double first, double last, double border, double scale) {
    border = std::min(border, size / 2);
    // Dividing by the scale cancels it later: border 20 at scale 2 is shown 10 long. The lower
    // limit avoids dividing by zero, and a mirrored picture counts by its absolute scale.
    const double length = std::max(std::abs(scale), 1e-6), shown = std::min(size / 2, border / length);
    // Half of the middle to be used. For size 100, border 20 and scale .5 it is 5: the picture's
    // 45 to 55 fills 40 to 60, which scales to 10, so nothing is squeezed.
    const double half = std::clamp(size * length / 2 - border, 0., size / 2 - border);
    std::array<Part, 3> parts{{{0, border, 0, shown},
                               {size / 2 - half, size / 2 + half, shown, size - shown},
                               {size - border, size, size - shown, size}}};
    for (auto& [from, to, start, end] : parts) {
        const double stretch = to > from ? (end - start) / (to - from) : 0;
        // Trims the part to the filled stretch and moves its shown ends in proportion. A part
        // wholly outside shrinks to no length.
        const double left = std::clamp(first, from, to), right = std::clamp(last, from, to);
        start += (left - from) * stretch;
        end -= (to - right) * stretch;
        from = left;
        to = right;
    }
    return parts;
}
}  // namespace

void Image::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    const uint32_t color = Painter::tinted(tint_, alpha);
    if (!texture_) return painter.quad(nullptr, view, {0, 0, 1, 1}, {}, color);
    const Rect &area = texture_->filled(), &onPage = texture_->onPage();
    if (border_ == 0) return painter.quad(texture_->page()->handle(), view, area, onPage, color);

    const auto onPagePart = [&](const Part& column, const Part& row) {
        const Point scale{onPage.width() / area.width(), onPage.height() / area.height()};
        // Where the picture's own zero point would fall on the page, even if the filled area
        // begins further in.
        const Point corner{onPage.left - area.left * scale.x, onPage.top - area.top * scale.y};
        return Rect{corner.x + column.from * scale.x, corner.y + row.from * scale.y, corner.x + column.to * scale.x,
                    corner.y + row.to * scale.y};
    };
    // Just the object's own scale is made up for; scaling by a parent still stretches the corners.
    const auto columns = cut(texture_->width(), area.left, area.right, border_, scaleX());
    const auto rows = cut(texture_->height(), area.top, area.bottom, border_, scaleY());
    for (const Part& row : rows)
        for (const Part& column : columns)
            painter.quad(texture_->page()->handle(), view, {column.start, row.start, column.end, row.end},
                         onPagePart(column, row), color);
}

Clip::Clip(const Textures& frames) : Image(frames.empty() ? nullptr : frames[0]), frames_(frames) {}

void Clip::setFrame(int frame) {
    // Without frames the index stays 0 and the texture becomes null.
    frame_ = std::clamp(frame, 0, std::max(0, numFrames() - 1));
    setTexture(frames_.empty() ? nullptr : frames_[size_t(frame_)]);
}

void Clip::play(double framesPerSecond) {
    framesPerSecond_ = framesPerSecond;
    // Dates the start back so that the current frame comes out again: frame 6 at 12 per second
    // began 500 ms ago.
    startedAt_ = double(Clock::milliseconds()) - frame_ * 1000 / framesPerSecond;
    changed();
}

void Clip::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    // A playing clip chooses its frame anew at each draw, so while the painter records it calls
    // spoilRow and draws nothing.
    if (isPlaying() && painter.isRecording()) return painter.spoilRow();
    if (isPlaying() && numFrames() > 1)
        setFrame(int((double(Clock::milliseconds()) - startedAt_) * framesPerSecond_ / 1000) % numFrames());
    Image::drawSelf(painter, view, alpha);
}
