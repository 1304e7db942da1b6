#include "ingame/newcore/visuals/underwater/AirPipeVisual.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

void AirPipeVisual::drawPipeFromTo(Point from, Point to) {
    const double length = Routines::getDistBetweenPoints(from, to);
    const auto number = size_t(std::min(std::ceil(length / 106), 1000.));
    for (; segments_.size() > number; segments_.pop_back()) segments_.back()->removeFromParent();
    while (segments_.size() < number)
        segments_.push_back(Routines::buildImageFromTexture(Assets::DPW_AIRPIPESEGMENT, this, 0, 0, BOTTOM_CENTER));
    for (size_t i = 0; i < number; ++i) {
        segments_[i]->setY(-length * double(i) / double(number));
        segments_[i]->setHeight(length / double(number) + 1);
    }
    moveTo(from);
    setRotation(Routines::getAngleFromTo(from, to));
}
