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

Sprite::~Sprite() {
    for (const Ref<DisplayObject>& child : children_) child->parent_ = nullptr;
}

void Sprite::addAt(DisplayObject* child, int index) {
    const Ref<DisplayObject> kept = child;
    child->removeFromParent();
    children_.insert(children_.begin() + std::clamp(index, 0, count()), kept);
    child->parent_ = this;
    child->changed();
}

void Sprite::addBelow(DisplayObject* child, const DisplayObject* sibling) {
    const Ref<DisplayObject> kept = child;
    child->removeFromParent();
    const int index = indexOf(sibling);
    addAt(child, index < 0 ? count() : index);
}

void Sprite::remove(DisplayObject* child) {
    const int index = indexOf(child);
    if (index < 0) return;
    child->changed();
    child->parent_ = nullptr;
    const Ref<DisplayObject> kept = child;  // its end may look at this list
    children_.erase(children_.begin() + index);
}

void Sprite::removeAll() {
    while (!children_.empty()) remove(children_.back());
}

void Sprite::swap(DisplayObject* one, DisplayObject* other) {
    const int i = indexOf(one), k = indexOf(other);
    if (i < 0 || k < 0) return;
    std::swap(children_[size_t(i)], children_[size_t(k)]);
    one->changed();
}

int Sprite::indexOf(const DisplayObject* child) const {
    if (!child || child->parent_ != this) return -1;
    // The latest arrivals come and go most.
    for (int i = count() - 1; i >= 0; --i)
        if (this->child(i) == child) return i;
    return -1;
}

Rect Sprite::measure(const Matrix& view) const {
    return joinVisible(children_, view, [](const DisplayObject& child, const Matrix& m) { return child.measure(m); });
}

Rect Sprite::cover(const Matrix& view) const {
    return joinVisible(children_, view, [](const DisplayObject& child, const Matrix& m) { return child.cover(m); });
}

DisplayObject* Sprite::hitTest(Point own) {
    if (!touchable || !visible()) return nullptr;
    for (int i = count() - 1; i >= 0; --i) {
        DisplayObject* hit = child(i)->hitTest(child(i)->matrix().inverse()(own));
        if (hit) return isOneTarget ? this : hit;
    }
    return nullptr;
}

void Sprite::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    if (hasChanged_) {
        hasChanged_ = false;
        box_.reset();
        // All at once: the processor reckons several side by side, which it can't between the steps of drawing.
        for (const Ref<DisplayObject>& child : children_) child->matrix();
    } else {
        if (!box_) box_ = cover({});
        if (!painter.sees(view(*box_))) return;
    }
    for (const Ref<DisplayObject>& child : children_) child->draw(painter, view, alpha);
}
