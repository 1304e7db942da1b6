/*
 * Draws a background, a fill that follows the value and a wave that runs over it, all anchored at
 * the bottom. The fill and the wave have a tweener each, so neither interrupts the other.
 */
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

RectSliderInformer::RectSliderInformer(double width, int maxHeight, uint32_t backgroundColor, uint32_t fillColor)
    : maxHeight_(maxHeight) {
    const auto bar = [&](Texture* picture, double height, uint32_t color) {
        const Ref<Image> image = Routines::buildImageFromTexture(picture, this, 0, 0, BOTTOM_CENTER);
        image->setSize(width, height);
        image->setTint(color);
        return image;
    };
    bar(Assets::NEW_TMP_SQUARE, maxHeight, backgroundColor);
    fill_ = bar(Assets::ART_GAUGEFILL, 0, fillColor);
    wave_ = bar(Assets::ART_GAUGEFILL, 0, fillColor);
    waving_.onComplete = [this] { endWavePhase(); };
}

void RectSliderInformer::showValue(double value, double max) {
    const int height = toWhole(maxHeight_ * std::clamp(value / max, 0., 1.));
    // A repeated height leaves the running tween alone.
    if (height == std::exchange(targetHeight_, height)) return;
    // During a wave the fill hurries to its new height.
    filling_.tweenItem2State(fill_, wavePhase_ == Wave::None ? 20 : 5, {.height = height});
}

void RectSliderInformer::showCompletion() {
    if (wavePhase_ != Wave::None) return;
    wavePhase_ = Wave::Flooding;
    wave_->setY(0);
    wave_->setHeight(fill_->height());
    // The less there is to flood, the shorter it takes: from 40 of 100, 20 * 60 / 100 = 12.
    waving_.tweenItem2State(wave_, toWhole(20 * (maxHeight_ - fill_->height()) / maxHeight_), {.height = maxHeight_});
}

void RectSliderInformer::endWavePhase() {
    wavePhase_ = wavePhase_ == Wave::Flooding ? Wave::Draining : Wave::None;
    // The foot rises as the height shrinks, so the wave drains upwards.
    if (wavePhase_ == Wave::Draining) waving_.tweenItem2State(wave_, 30, {.y = -maxHeight_, .height = 0});
}
