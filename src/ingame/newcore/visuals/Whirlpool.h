#pragma once

#include "gui/buttons/SoundingSprite.h"
#include "service/ImageModifier.h"

/// Three whirls, one within the other. Once started, they spin up to the same size and stop.
class Whirlpool : public SoundingSprite {
public:
    explicit Whirlpool(Texture* whirl);

    void startAnimation();
    bool isAnimating() const { return spins_[0]->isAnimationRunning(); }
    void doAnimStep(double step = .05);  ///< a run takes steps that add up to 1

private:
    std::array<Ref<ImageModifier>, 3> spins_;
};
