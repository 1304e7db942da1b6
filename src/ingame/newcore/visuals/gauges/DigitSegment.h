#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// One wheel of a counter: a digit, a magnitude's letter, a minus or a point.
class DigitSegment : public Sprite {
public:
    explicit DigitSegment(double width);  ///< it is 4/3 as high

    void showSymbol(char symbol);  ///< what is not on the wheel leaves it blank
    char symbol() const;

private:
    Ref<Clip> face_;
};
