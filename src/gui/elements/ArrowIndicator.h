/*
 * Shows a value's share of its maximum by an arrow.
 */
#pragma once

#include "platform/Sprite.h"

/// A dial.
class ArrowIndicator : public Sprite {
public:
    ArrowIndicator();

    void showValue(double value, double max);

private:
    Ref<DisplayObject> arrow_;
};
