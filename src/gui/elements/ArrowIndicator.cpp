/*
 * Draws a dial and turns its arrow by the share that a value has of its maximum.
 */
#include "gui/elements/ArrowIndicator.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

constexpr double MAX_ANGLE = .4 * PI, AXIS_Y = 10;

ArrowIndicator::ArrowIndicator() {
    Routines::buildImageFromTexture(Assets::NEW_INDICBACKV2, this);
    arrow_ = Routines::buildImageFromTexture(Assets::NEW_INDICATORAR, this, 0, AXIS_Y, BOTTOM_CENTER);
    Routines::buildImageFromTexture(Assets::NEW_INDICBTN, this, 0, AXIS_Y);
}

void ArrowIndicator::showValue(double value, double max) {
    // A share of 0 gives -72 degrees, .5 leaves the arrow unturned, and 1 gives 72.
    arrow_->setRotation((2 * Routines::shareOf(value, max) - 1) * MAX_ANGLE);
}
