/*
 * Sets up three pistons side by side, the middle one on the origin, and starts their endless
 * strokes.
 */
#include "ingame/newcore/visuals/workshop/PistonRow.h"

#include "managers/Assets.h"
#include "service/display.h"

PistonRow::PistonRow(double spacing, double stroke) {
    for (int i = 0; i < 3; ++i) {
        const double x = (i - 1) * spacing;
        const Ref<Image> piston =
            Routines::buildImageFromTexture(Assets::ART_DECORATIVEPISTONCLASSIC, this, x, 0, BOTTOM_CENTER);
        // The cycles are 5, 10 and 20 long, so the pistons meet at their starting places every 20
        // radians.
        createImageModifier(piston, 5 << i)->addAnimNode(.5, {.x = x, .y = stroke});
    }
    runAnimations(ImageModifier::FOREVER);
}
