/*
 * Shows a level by stretching a liquid picture upwards over a dark copy of itself, with the glass
 * and a glow on top. The order of building is the order of layers.
 */
#include "ingame/newcore/visuals/gauges/WaterInformer.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

static constexpr double FOOT = 10;
static constexpr uint32_t EMPTY_TINT = 0x2A2630;

WaterInformer::WaterInformer(int liquid)
    : WaterInformer(liquid, Assets::ARX_WATERINFBASE, Assets::ART_WATERINFOVERLAY) {}

WaterInformer::WaterInformer(int liquid, const Textures& liquids, Texture* glassPicture) {
    touchable = false;
    Routines::buildMCFromTextures(liquids, this, 0, -FOOT, BOTTOM_CENTER)->setTint(EMPTY_TINT);
    liquid_ = Routines::buildMCFromTextures(liquids, this, 0, -FOOT, BOTTOM_CENTER);
    // It is anchored at its foot, so scaling raises the surface and leaves the bottom in place.
    liquid_->setScaleY(0);
    setBaseMCFrame(liquid);
    const Ref<Image> glass = Routines::buildImageFromTexture(glassPicture, this, 0, 0, BOTTOM_CENTER);
    glow_ = Routines::buildImageFromTexture(Assets::ART_WATERINFGLOW, this, 0, -glass->height() / 2);
    // A glass 90 high has the glow at its natural size.
    glow_->setScale(glass->height() / 90);
    glow_->setAlpha(0);
    glowing_.setTwnMode(UltimateTweener::MODE_THEREANDBACK);
}

// With four frames, 5 gives frame 1. The max keeps an empty set of frames from dividing by zero.
void WaterInformer::setBaseMCFrame(int liquid) { liquid_->setFrame(liquid % std::max(1, liquid_->numFrames())); }

void WaterInformer::showValue(double value, double max) { liquid_->setScaleY(Routines::shareOf(value, max)); }

void WaterInformer::showCompletion() {
    glow_->setAlpha(0);  // a pulse ends where it began: one begun in the middle of another would never go out
    glowing_.tweenItem2State(glow_, 30, {.alpha = 1});
}
