#pragma once

#include "platform/DisplayObject.h"

/// Shows objects once more, pale and somewhere else: where they would be. Its own space is that of their parents.
class Ghost : public DisplayObject {
public:
    explicit Ghost(std::vector<Ref<DisplayObject>> originals);

private:
    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;
    Rect cover(const Matrix& view) const override;

    const std::vector<Ref<DisplayObject>> originals_;
};
