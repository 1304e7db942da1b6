/*
 * Hangs two jaws on one hinge and gives them mirrored animations, which rest until they are
 * started.
 */
#include "ingame/newcore/visuals/workshop/IronMouth.h"

#include "managers/Assets.h"
#include "service/display.h"

static constexpr double JAW_LENGTH = 48, TEETH = 8;

IronMouth::IronMouth() {
    for (const bool isTop : {false, true}) {
        const Ref<Image> jaw =
            Routines::buildImageFromTexture(isTop ? Assets::ART_IRON_JAW_TOP : Assets::ART_IRON_JAW_BOT, this);
        jaw->setPivot(JAW_LENGTH, isTop ? jaw->height() - TEETH : TEETH);
        ImageModifier* gaping = createImageModifier(jaw, 5);
        // Two equal nodes hold the jaws open: they reach 60 degrees each after one second, stay so
        // until the fourth and close in the fifth.
        for (double moment : {.2, .8}) gaping->addAnimNode(moment, {.rotation = isTop ? PI / 3 : -PI / 3});
    }
    Routines::buildImageFromTexture(Assets::ART_IRON_JAW_RIVET, this);
}
