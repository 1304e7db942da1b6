/*
 * Moves a small school of fish about and rocks a plant from side to side. The pack remembers the
 * moment of its last step, so swimUntil takes an absolute moment, while sway takes the seconds
 * that have passed. bob reads the moment swimUntil stored, so it belongs after it in a frame.
 */
#include "ingame/newcore/descendants/bgds/underwater/seaLife.h"

#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

using Routines::randomNumberFromToIncl, Routines::randomSign;

FishPack::FishPack(double moment) : moment_(moment) {
    // A draw of .5 gives 6 fish in 3 columns, which fill two rows.
    const int number = int(3 + 6 * Chance::next()), columns = int(std::ceil(std::sqrt(number)));
    for (int i = 0; i < number; ++i) {
        const int row = i / columns, column = i % columns;
        const Ref<Image> one =
            Routines::buildImageFromTexture(Chance::next() < .5 ? Assets::DPW_BGD_FISH1 : Assets::DPW_BGD_FISH2, this,
                                            int(columns * 37.5) - 60 * row - 40 * column, 20 * (row - column));
        one->setScale(randomNumberFromToIncl(.9, 1.1));
        fish_.push_back({one, one->y(), randomNumberFromToIncl(2, 4)});
    }
    velocity_ = {randomSign() * randomNumberFromToIncl(3, 8), randomSign() * randomNumberFromToIncl(1, 3)};
    setScaleX(std::copysign(1, velocity_.x));
}

void FishPack::swimUntil(double moment, const Rect& within) {
    // exchange stores the new moment and returns the old one: from 10 to 10.5 the pack swims for
    // half a second.
    const double seconds = moment - std::exchange(moment_, moment);
    const auto move = [seconds](double at, double& speed, double from, double to) {
        at += speed * seconds;
        // The sign is set rather than flipped, so a pack still at the edge cannot be turned back
        // outwards on the next step.
        if (at < from) at = from, speed = std::abs(speed);
        if (at > to) at = to, speed = -std::abs(speed);
        return at;
    };
    moveTo(move(x(), velocity_.x, within.left, within.right), move(y(), velocity_.y, within.top, within.bottom));
    setScaleX(std::copysign(1, velocity_.x));
}

void FishPack::bob() {
    for (const auto& [picture, restY, period] : fish_)
        picture->setY(restY + 2.5 * SineAndCosine(2 * PI * moment_ / period).sine);
}

WaterPlant::WaterPlant() : period_(randomNumberFromToIncl(20, 40)), age_(period_ * Chance::next()) {
    for (int side : {-1, 0, 1})
        Routines::buildImageFromTexture(Chance::next() < .4 ? Assets::DPW_BGD_REED1 : Assets::DPW_BGD_REED2, this, 0, 0,
                                        BOTTOM_CENTER)
            ->setRotation(side * PI / 6);
    // Shows the lean of the random starting age before the first real step.
    sway(0);
}

void WaterPlant::sway(double seconds) {
    age_ += seconds;
    setSkew(.25 * SineAndCosine(2 * PI * age_ / period_).sine, 0);
}
