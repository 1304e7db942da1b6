/*
 * Builds two shared parts: a tinted glow on a sprite of its own in the machine, and a gauge laid
 * on its side.
 */
#include "ingame/newcore/visuals/underwater/seaLooks.h"

#include "ingame/newcore/basics/Machine.h"
#include "managers/Assets.h"
#include "service/display.h"

namespace SeaLooks {
void addHalo(Machine& machine, Point at, Point size, uint32_t color, double alpha) {
    machine.layersIds.push_back(0);
    const Ref<Image> halo =
        Routines::buildImageFromTexture(Assets::DPW_HALO, machine.addDistributedSprite(), at.x, at.y);
    halo->setSize(size.x, size.y);
    halo->setTint(color);
    halo->setAlpha(alpha);
}

Ref<RectSliderInformer> addBar(Sprite* parent, Point at, int length, double thickness, uint32_t color) {
    // The bar is turned about its starting end, so it starts half its length to the left: 80 long
    // and centred on 100, it runs from 60 to 140.
    const Ref<RectSliderInformer> bar =
        parent->add(make<RectSliderInformer>(thickness, length, SLIT, color), {at.x - length / 2., at.y});
    bar->setRotation(PI / 2);
    return bar;
}

}  // namespace SeaLooks
