/*
 * Moves three puffs through a table of moments, each a share of the cycle with a place and a
 * scale.
 */
#include "ingame/newcore/visuals/SmokeAnimation.h"

#include "managers/Assets.h"
#include "service/display.h"

SmokeAnimation::SmokeAnimation(double cycle, bool doesFirstSwell) {
    constexpr struct {
        double share, x, y, scale;
    } PUFFS[][3]{{{.35, 0, 0, .75}, {.6, 10, -48, 1.2}, {.85, 26, -12, 0}},
                 {{.5, 18, -34, 0}, {.75, 30, -43, 1.2}, {.95, 37, -6, 0}},
                 {{.5, 3, -64, 0}, {.75, 13, -86, 1.3}, {.95, 28, -44, 0}}};
    touchable = false;
    for (const auto& moments : PUFFS) {
        const Ref<Image> puff = Routines::buildImageFromTexture(Assets::NEW_PRT_SMOKE, this, moments->x, moments->y);
        puff->setScale(0);
        ImageModifier* drift = createImageModifier(puff, cycle);
        // An extra node of scale 0 at the share of the first moment keeps the puff unseen until
        // then: the first puff leaps to .75 at .35 of the cycle. The other two have scale 0 there
        // anyway.
        if (!doesFirstSwell)
            drift->addAnimNode(moments->share, {.x = moments->x, .y = moments->y, .scaleX = 0, .scaleY = 0});
        for (const auto& [share, x, y, scale] : moments)
            drift->addAnimNode(share, {.x = x, .y = y, .scaleX = scale, .scaleY = scale});
    }
    restart();
}
