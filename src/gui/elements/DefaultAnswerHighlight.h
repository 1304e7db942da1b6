#pragma once

#include "platform/Image.h"

/// The bar that blinks behind the answer that the game suggests.
class DefaultAnswerHighlight : public Image {
public:
    DefaultAnswerHighlight();

    void startAnim() { timePassed_ = 0; }
    void doStep();

private:
    double timePassed_ = 0;
};
