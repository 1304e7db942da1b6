#include "gui/text/DrawnText.h"

#include "platform/Painter.h"

void DrawnText::setTextColor(uint32_t color) {
    color_ = color;
    for (Letter& letter : letters_) letter.color = color;
    changed();
}

std::span<DrawnText::Letter> DrawnText::visiblePart(size_t first, size_t end) {
    while (first < end && !letters_[first].picture) ++first;
    while (first < end && !letters_[end - 1].picture) --end;
    return {letters_.data() + first, end - first};
}

void DrawnText::lettersMoved() {
    std::optional<Rect> box;
    for (const Letter& letter : letters_) {
        if (!letter.picture) continue;
        const Rect area = Rect::at(letter.position.x, letter.position.y, letter.picture->width() * letterScale_,
                                   letter.picture->height() * letterScale_);
        box = box ? box->joined(area) : area;
    }
    box_ = box.value_or(Rect{});
    if (shadow_.alpha > 0) box_.right += shadow_.offset, box_.bottom += shadow_.offset;
    changed();
}

void DrawnText::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    if (!painter.sees(view(box_))) return;
    const auto draw = [&](const Letter& letter, double offset, uint32_t color) {
        if (!letter.picture) return;
        const Rect& filled = letter.picture->filled();
        const Rect area = Rect::at(letter.position.x + offset + filled.left * letterScale_,
                                   letter.position.y + offset + filled.top * letterScale_,
                                   filled.width() * letterScale_, filled.height() * letterScale_);
        painter.quad(letter.picture->page()->handle(), view, area, letter.picture->onPage(), color,
                     letter.picture->height() * letterScale_);
    };
    if (shadow_.alpha > 0)
        for (const Letter& letter : letters_)
            draw(letter, shadow_.offset, Painter::tinted(shadow_.color, alpha * shadow_.alpha));
    for (const Letter& letter : letters_) draw(letter, 0, Painter::tinted(letter.color, alpha));
}
