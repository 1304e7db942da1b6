#pragma once

#include "platform/DisplayObject.h"

/// Wobbles an image sideways around x = 0, stronger and weaker in turn.
class ShakeController {
public:
    void registerImage(DisplayObject* img) { img_ = img; }
    void defineImgPosition();  ///< once a step

private:
    Ref<DisplayObject> img_;
    double seconds_ = 0;
};
