#pragma once

#include "platform/Sprite.h"

/// A chain being led away from a wheel at its origin: two straight strands from the rim, which meet at the finger.
class DraggedChainVis : public Sprite {
public:
    DraggedChainVis(Texture* link, double radius);
    void setSecondCenter(Point end);

private:
    void layLineOfLinks(Sprite& line, Point from, Point to);

    const Ref<Texture> link_;
    const double radius_;
    const Ref<Sprite> left_ = add(make<Sprite>()), right_ = add(make<Sprite>());
};
