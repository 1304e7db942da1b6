/*
 * Draws objects that have other parents a second time, at half opacity and under its own view, and
 * lets touches pass.
 */
#include "ingame/newcore/gui/placing/Ghost.h"

#include "platform/Painter.h"

Ghost::Ghost(std::vector<Ref<DisplayObject>> originals) : originals_(std::move(originals)) {
    touchable = false;
    setAlpha(.5);
}

void Ghost::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    if (painter.isRecording()) return painter.spoilRow();  // the originals do not tell it when they change
    for (const Ref<DisplayObject>& original : originals_) original->draw(painter, view, alpha);
}

// The originals are not children of the ghost, so their bounds are joined here. Without originals,
// an empty rectangle at the pivot is left.
Rect Ghost::cover(const Matrix& view) const {
    Rect all = Rect{} + view(pivot());
    for (const Ref<DisplayObject>& original : originals_)
        all = all.joined(original->measure(view * original->matrix()));
    return all;
}
