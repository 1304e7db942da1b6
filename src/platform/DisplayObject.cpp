/*
 * Keeps an object's properties and works out from them, on demand, how its own space lies in its
 * parent's. Setters note in stale_ how much of the matrix is outdated and report through
 * changed(); matrix() then recomputes just that part. Multiplied along the chain of parents, these
 * matrices lead from one space to another.
 */
#include "platform/DisplayObject.h"

#include "platform/Painter.h"
#include "platform/Sprite.h"

void DisplayObject::set(Property property, double value) {
    double& current = values_[size_t(property)];
    if (current == value) return;
    current = value;
    // A move leaves a to d valid. The maximum keeps a pending All from being lowered to Place.
    // Alpha and Visible, last in the enum, leave the matrix alone.
    if (property == Property::X || property == Property::Y)
        stale_ = std::max(stale_, Stale::Place);
    else if (property < Property::Alpha)
        stale_ = Stale::All;
    changed();
}

void DisplayObject::setPivot(double x, double y) {
    pivot_ = {x, y};
    stale_ = std::max(stale_, Stale::Place);
    changed();
}

void DisplayObject::setPivot(Anchor share) {
    const Rect box = bounds();
    setPivot(box.left + box.width() * share.x, box.top + box.height() * share.y);
}

double DisplayObject::width() const { return bounds().width() * std::abs(scaleX()); }
double DisplayObject::height() const { return bounds().height() * std::abs(scaleY()); }

void DisplayObject::setWidth(double width) {
    const double natural = bounds().width();
    // An object without natural width keeps its scale, as no factor could widen it.
    if (natural > 0) setScaleX(width / natural);
}

void DisplayObject::setHeight(double height) {
    const double natural = bounds().height();
    if (natural > 0) setScaleY(height / natural);
}

void DisplayObject::setGlow(std::optional<Glow> glow) {
    glow_ = glow;
    changed();
}

void DisplayObject::removeFromParent() {
    if (parent_) parent_->remove(this);
}

bool DisplayObject::isWithin(const DisplayObject* ancestor) const {
    const DisplayObject* object = this;
    while (object && object != ancestor) object = object->parent_;
    return object;
}

const Matrix& DisplayObject::matrix() const {
    if (stale_ == Stale::All) {
        const double skewX = get(Property::SkewX), skewY = get(Property::SkewY);
        const SineAndCosine x(rotation() + skewY), y = skewX == skewY ? x : SineAndCosine(rotation() + skewX);
        matrix_.a = scaleX() * x.cosine;
        matrix_.b = scaleX() * x.sine;
        matrix_.c = -scaleY() * y.sine;
        matrix_.d = scaleY() * y.cosine;
    }
    if (stale_ != Stale::Nothing) {
        // Puts the pivot at x: with x 100, pivot 10 and scale 2, unturned, tx is 80, and 80 + 2 *
        // 10 gives 100.
        matrix_.tx = x() - matrix_.a * pivot_.x - matrix_.c * pivot_.y;
        matrix_.ty = y() - matrix_.b * pivot_.x - matrix_.d * pivot_.y;
        stale_ = Stale::Nothing;
    }
    return matrix_;
}

Matrix DisplayObject::matrixTo(const DisplayObject* space) const {
    Matrix way;
    const DisplayObject* object = this;
    for (; object != space && object->parent_; object = object->parent_) way = object->matrix() * way;
    if (object == space || !space) return way;
    // Reached when `space` is no ancestor: `way` then leads to the outermost parent, and the
    // inverse leads down into `space`.
    return space->matrixTo(nullptr).inverse() * way;
}

DisplayObject* DisplayObject::hitTest(Point own) {
    return touchable && visible() && bounds().contains(own) ? this : nullptr;
}

void DisplayObject::draw(Painter& painter, const Matrix& view, double alpha) {
    alpha *= this->alpha();
    if (!visible() || alpha <= 0) return;
    const Matrix own = view * matrix();
    if (!glow_) return drawSelf(painter, own, alpha);
    painter.glowing(cover(own), own, glow_->color, glow_->alpha * alpha, glow_->width,
                    [&](const Matrix& shifted) { drawSelf(painter, shifted, alpha); });
}

void DisplayObject::changed() {
    // Stops at the first marked sprite, which relies on all sprites above a marked one being
    // marked too.
    for (Sprite* sprite = parent_; sprite && !sprite->hasChanged_; sprite = sprite->parent_) sprite->hasChanged_ = true;
}
