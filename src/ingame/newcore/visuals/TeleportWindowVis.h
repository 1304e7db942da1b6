#pragma once

#include "platform/Sprite.h"
#include "service/ImageModifier.h"

/// An end of a coin teleporter. While it is ready, arrows drift into the entry or out of the exit; coins make it flare.
class TeleportWindowVis : public Sprite {
public:
    explicit TeleportWindowVis(bool isIn);

    void doAnimStep(double seconds);
    void showFlash() { flare_.startAnimation(1); }
    void showArrows() { arrows_->setVisible(true); }
    void hideArrows() { arrows_->setVisible(false); }  ///< they wait where they are

private:
    const Ref<Sprite> arrows_ = make<Sprite>();
    ImageModifier flare_;
    std::array<ImageModifier, 5> drifts_;
};
