#pragma once

#include "platform/Sprite.h"

/// A fan of identical parts that stand on its origin. The first one points up, the others follow clockwise.
class BellowsVis : public Sprite {
public:
    BellowsVis(Texture* part, int numParts);
    void setAnglesInbetween(double angle);
};
