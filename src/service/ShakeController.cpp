/*
 * Each step moves the time on by .03 seconds and puts the image on a slow sine, whose amplitude
 * swells from 0 to 20 and back every half second.
 */
#include "service/ShakeController.h"

void ShakeController::defineImgPosition() {
    constexpr double STEP = .03, MAX_AMPLITUDE = 20, AMPLITUDE_PERIOD = .5;
    seconds_ += STEP;
    const double amplitude = MAX_AMPLITUDE * (1 - std::cos(2 * PI * seconds_ / AMPLITUDE_PERIOD)) / 2;
    img_->setX(amplitude * std::sin(seconds_));
}
