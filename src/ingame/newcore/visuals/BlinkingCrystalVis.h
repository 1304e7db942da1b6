#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "platform/Timer.h"

/// A crystal that glints now and then, on its face or behind it. Its origin is its upper left corner.
class BlinkingCrystalVis : public Sprite {
public:
    BlinkingCrystalVis(Texture* body, const Textures& blinks);
    void showRandomParticle();  ///< call this at each refresh of the owner's picture: it may glint

private:
    struct Blink {
        Ref<Clip> clip;
        Timer end{0, 1, [this] { clip->setVisible(false); }};
    };
    Blink behind_, inFront_;
};
