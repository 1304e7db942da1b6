/*
 * Anchors the cloth at its left edge, so that scale and skew move the rest while the knot stays
 * put. The random figure, 1.2 to 1.6, keeps streamers from being all alike.
 */
#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"
#include "platform/Clock.h"
#include "service/display.h"

/// A pennant or a windsock, tied at its left end. It flutters.
class Streamer : public BasicMachineVisual {
public:
    Streamer(Texture* cloth, Point knot) {
        moveTo(knot);
        ImageModifier* flutter = createImageModifier(Routines::buildImageFromTexture(cloth, this, 0, 0, LEFT).get(),
                                                     1.2 + .4 * Chance::next());
        flutter->addAnimNode(.3, {.scaleX = .9, .skewY = .14});
        flutter->addAnimNode(.7, {.scaleX = 1.04, .skewY = -.1});
        runAnimations(ImageModifier::FOREVER);
    }
};
