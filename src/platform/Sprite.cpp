/*
 * Keeps the children in one list, where each knows its own place, so that a removal only empties
 * that place and shifts nothing. Places count the gaps and indices don't, so whatever works with
 * an index closes the gaps first. Drawing depends on how long the sprite has been still: after a
 * change the children are drawn one by one, the next time the covered box is measured as well, and
 * from the third time on a recorded row is played if the painter could make one.
 */
#include "platform/Sprite.h"

#include "platform/Painter.h"

namespace {
template <class BoxOf>
Rect joinVisible(const std::vector<Ref<DisplayObject>>& children, const Matrix& view, BoxOf boxOf) {
    std::optional<Rect> all;
    for (const Ref<DisplayObject>& child : children) {
        if (!child->visible()) continue;
        const Rect box = boxOf(*child, view * child->matrix());
        all = all ? all->joined(box) : box;
    }
    return all.value_or(Rect{});
}
}  // namespace

Sprite::Sprite() = default;

Sprite::~Sprite() {
    // Others may still hold the children, which would be left pointing to a dead parent.
    for (const Ref<DisplayObject>& child : children()) child->parent_ = nullptr;
}

void Sprite::add(DisplayObject* child) {
    // The old parent may hold the last reference, and removal would destroy the child.
    Ref<DisplayObject> kept = child;
    child->removeFromParent();
    child->parent_ = this;
    child->place_ = children_.size();
    children_.push_back(std::move(kept));
    child->changed();
}

void Sprite::addAt(DisplayObject* child, int index) {
    add(child);
    if (numGaps_ > 0) closeGaps();
    // The child itself is already counted. D added at 1 to A B C first makes A B C D, then the
    // rotation gives A D B C, and places are renumbered from 1.
    const size_t place = size_t(std::clamp(index, 0, count() - 1));
    std::rotate(children_.begin() + ptrdiff_t(place), children_.end() - 1, children_.end());
    renumberFrom(place);
}

void Sprite::addBelow(DisplayObject* child, const DisplayObject* sibling) {
    const Ref<DisplayObject> kept = child;
    child->removeFromParent();
    // Asked only after the removal, which may shift the sibling: A put below C in A B C finds C at
    // 1 and gives B A C.
    const int index = indexOf(sibling);
    addAt(child, index < 0 ? count() : index);
}

void Sprite::remove(DisplayObject* child) {
    if (!child || child->parent_ != this) return;
    child->changed();
    child->parent_ = nullptr;
    const Ref<DisplayObject> kept = std::move(children_[child->place_]);  // its destructor may look at this list
    // With five places, the third gap closes them all, so gaps can't pile up while nobody looks.
    if (++numGaps_ > children_.size() / 2) closeGaps();
}

void Sprite::closeGaps() const {
    std::erase_if(children_, [](const Ref<DisplayObject>& child) { return !child; });
    numGaps_ = 0;
    renumberFrom(0);
}

void Sprite::renumberFrom(size_t first) const {
    for (size_t i = first; i < children_.size(); ++i) children_[i]->place_ = i;
}

void Sprite::removeAll() {
    // Goes through a copy, because remove changes the list.
    for (const Ref<DisplayObject>& child : std::vector(children())) remove(child);
}

void Sprite::swap(DisplayObject* one, DisplayObject* other) {
    if (!one || !other || one->parent_ != this || other->parent_ != this) return;
    std::swap(children_[one->place_], children_[other->place_]);
    std::swap(one->place_, other->place_);
    one->changed();
}

int Sprite::indexOf(const DisplayObject* child) const {
    if (!child || child->parent_ != this) return -1;
    if (numGaps_ > 0) closeGaps();
    return int(child->place_);
}

Rect Sprite::measure(const Matrix& view) const {
    return joinVisible(children(), view, [](const DisplayObject& child, const Matrix& m) { return child.measure(m); });
}

Rect Sprite::cover(const Matrix& view) const {
    return joinVisible(children(), view, [](const DisplayObject& child, const Matrix& m) { return child.cover(m); });
}

DisplayObject* Sprite::hitTest(Point own) {
    if (!touchable || !visible()) return nullptr;
    // From the top down, so that what is drawn last is touched first.
    for (int i = count() - 1; i >= 0; --i) {
        if (child(i)->scaleX() == 0 || child(i)->scaleY() == 0) continue;  // every point would count as its origin
        DisplayObject* hit = child(i)->hitTest(child(i)->matrix().inverse()(own));
        if (hit) return isOneTarget ? this : hit;
    }
    return nullptr;
}

void Sprite::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    const auto drawChildren = [&](const Matrix& through, double opacity) {
        for (const Ref<DisplayObject>& child : children()) child->draw(painter, through, opacity);
    };
    if (painter.isRecording()) {
        // A parent's recording leaves this sprite's own box, row and change flag as they were.
        if (!painter.isRowSpoilt()) drawChildren(view, alpha);
        return;
    }
    if (std::exchange(hasChanged_, false)) {
        box_.reset();
        rowState_ = Row::Untried;
        // All matrices at once: the processor computes several side by side, which it can't in the midst of drawing.
        for (const Ref<DisplayObject>& child : children()) child->matrix();
        return drawChildren(view, alpha);
    }
    // The box is missing on the first still drawing, so a sprite that changes every other frame is
    // never recorded in vain.
    const bool hasLongBeenStill = box_.has_value();
    if (!box_) box_ = cover({});
    const Rect pixels = view(*box_);
    if (!painter.sees(pixels)) return;
    if (hasLongBeenStill && rowState_ == Row::Untried)
        rowState_ = painter.record(row_, [&] { drawChildren({}, 1); }) ? Row::Kept : Row::Unfit;
    if (rowState_ == Row::Kept)
        painter.play(row_, view, alpha, pixels);
    else
        drawChildren(view, alpha);
}
