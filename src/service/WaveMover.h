#pragma once

#include "platform/DisplayObject.h"

/// Sends a swelling along a row of display objects.
class WaveMover {
public:
    double animationSpeedCoef = 20;  ///< objects a second
    double sectionSizeAddCoef = .1;  ///< how much an object grows at most, as a share of its size
    bool isAnimationRunning = true;  ///< until the wave has passed the last object

    explicit WaveMover(std::vector<Ref<DisplayObject>> imgs) : imgs_(std::move(imgs)) {}

    /// An index far below -1 delays the wave: `front_` then starts at (index + 1) / speed.
    void startAnimation(int imId = -1);
    void doStep(double dt);

private:
    void setSize(int index, double size);

    std::vector<Ref<DisplayObject>> imgs_;
    int currentImageId_ = -1;
    double front_ = 0;  // its whole part is the index of the object that shrinks; the next one grows
};
