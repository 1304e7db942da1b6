/*
 * Arranges puffs in rings and moves them by a density between 0 and 1, which sets both their
 * opacity and their spread. gather and lift only set the direction of change, and doAnimStep
 * carries it out.
 */
#include "ingame/newcore/visuals/islands/HidingClouds.h"

#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

// From the outside in: six small puffs, six large ones between them, one in the middle.
HidingClouds::HidingClouds() {
    using Routines::randomNumberFromToIncl;
    touchable = false;
    for (size_t i = 0; i < homes_.size(); ++i) {
        const bool isSmall = i < 6;
        const double radius = isSmall  ? randomNumberFromToIncl(200, 240)
                              : i < 12 ? randomNumberFromToIncl(100, 120)
                                       : randomNumberFromToIncl(0, 20);
        // Small puffs stand 60 degrees apart and large ones halfway between, each up to 7.5
        // degrees off.
        const double angle = PI / 3 * (double(i) + (isSmall ? 0 : .5)) + randomNumberFromToIncl(-PI / 24, PI / 24);
        homes_[i] = Routines::rotatePointByAngle({0, -radius}, angle);
        const Ref<Image> puff =
            Routines::buildImageFromTexture(Assets::ART_HIDINGCLOUDPART, this, homes_[i].x, homes_[i].y);
        puff->setScale(isSmall ? randomNumberFromToIncl(.4, .6) : randomNumberFromToIncl(.9, 1.2));
        puff->setRotation(randomNumberFromToIncl(-.2, .2));  // no more, or the light would come from below
    }
}

void HidingClouds::gather() {
    moveTo({});
    setVisible(true);
    density_ = 0;
    growth_ = 1;
    // A step of no time applies the new density at once.
    doAnimStep(0);
}

void HidingClouds::lift(Point at) {
    moveTo(at);
    // Full fog takes 2.5 seconds to go.
    growth_ = -.4;
}

void HidingClouds::doAnimStep(double seconds) {
    if (!visible()) return;
    age_ += seconds;
    density_ = std::clamp(density_ + growth_ * seconds, 0., 1.);
    // Fog that grows from 0 must stay visible, or the next step would return early and it would
    // never appear.
    setVisible(density_ > 0 || growth_ > 0);
    setAlpha(std::min(1., 2 * density_));
    // The spread falls from 2.2 at density 0 to 1 at full density; at .5 it is 1.9.
    const double spread = 2.2 - 1.2 * density_ * density_;
    for (size_t i = 0; i < homes_.size(); ++i) {
        const auto [sine, cosine] = SineAndCosine(.6 * age_ + 2 * double(i));
        child(int(i))->moveTo(homes_[i] * spread + Point{9 * cosine, 5 * sine});
    }
}
