#pragma once

#include "platform/Sprite.h"

/// A glass pipe of any length, laid from segments.
class AirPipeVisual : public Sprite {
public:
    void drawPipeFromTo(Point from, Point to);  ///< in its parent's space
};
