#include "ingame/newcore/visuals/gauges/WaterInformer.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

constexpr double FOOT = 10;
constexpr uint32_t EMPTY_TINT = 0x2A2630;

WaterInformer::WaterInformer(int liquid) {
    touchable = false;
    const Textures& liquids = Assets::ARX_WATERINFBASE;
    Texture* look = liquids.empty() ? nullptr : liquids[size_t(liquid) % liquids.size()].get();
    Routines::buildImageFromTexture(look, this, 0, -FOOT, BOTTOM_CENTER)->setTint(EMPTY_TINT);
    liquid_ = Routines::buildImageFromTexture(look, this, 0, -FOOT, BOTTOM_CENTER);
    liquid_->setScaleY(0);
    const Ref<Image> glass = Routines::buildImageFromTexture(Assets::ART_WATERINFOVERLAY, this, 0, 0, BOTTOM_CENTER);
    glow_ = Routines::buildImageFromTexture(Assets::ART_WATERINFGLOW, this, 0, -glass->height() / 2);
    glow_->setAlpha(0);
    glowing_.setTwnMode(UltimateTweener::MODE_THEREANDBACK);
}

void WaterInformer::showValue(double value, double max) { liquid_->setScaleY(Routines::shareOf(value, max)); }

void WaterInformer::showCompletion() {
    glow_->setAlpha(0);  // a pulse ends where it began: one begun in the middle of another would never go out
    glowing_.tweenItem2State(glow_, 30, {.alpha = 1});
}
