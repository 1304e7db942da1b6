/*
 * Moves a front along the row and shares the swelling between the two objects around it, so that
 * one shrinks as the next grows. `startAnimation` places the front, and `doStep` moves it until it
 * has passed the row.
 */
#include "service/WaveMover.h"

#include "service/numbers.h"

void WaveMover::startAnimation(int imId) {
    currentImageId_ = imId;
    // A speed of zero or less starts at 0 instead of dividing by it.
    front_ = animationSpeedCoef > 0 ? (imId + 1) / animationSpeedCoef : 0;
    isAnimationRunning = true;
}

void WaveMover::doStep(double dt) {
    if (!isAnimationRunning) return;
    front_ += dt * animationSpeedCoef;
    // The cap keeps a far-off front at the index just past the row, which `setSize` ignores.
    const int index = toWhole(std::min(std::floor(front_), double(imgs_.size())));
    const double share = front_ - index;
    // With the front at 2.25 and a coefficient of .1, object 2 gets size 1.075 and object 3 gets
    // 1.025.
    setSize(index, 1 + sectionSizeAddCoef * (1 - share));
    setSize(index + 1, 1 + sectionSizeAddCoef * share);
    if (index == currentImageId_) return;
    // Without this, the object that the front has left would keep a remnant of its swelling.
    setSize(currentImageId_, 1);
    currentImageId_ = index;
    isAnimationRunning = index < int(imgs_.size());
}

void WaveMover::setSize(int index, double size) {
    if (index < 0 || index >= int(imgs_.size())) return;
    DisplayObject& img = *imgs_[size_t(index)];  // may be mirrored, and stays so
    img.setScale(std::copysign(size, img.scaleX()), std::copysign(size, img.scaleY()));
}
