/*
 * Plays the passage in two phases, both driven by move on every tick of the frame timer. While
 * shining_ is 0 the whirl grows, for at least .7 seconds and until the new world has loaded; then
 * the light flares up, the page vanishes behind it, and the fading light uncovers the world. At
 * the end the passage removes itself.
 */
#include "ingame/newcore/gui/dialogues/PortalPassage.h"

#include "gui/Dialogue.h"
#include "ingame/newcore/basics/World.h"
#include "localparams/ConstLibrary.h"
#include "platform/Stage.h"
#include "screens/NewGameScreen.h"

namespace {
constexpr double GROWING = .7, TEXTS_FADING = .2, BRIGHTENING = .1, CLEARING = .6;  // seconds
constexpr double LARGEST_WHIRL = 6;

bool isNewWorldThere() {
    const NewGameScreen* screen = NewGameScreen::screen;
    return screen && !(screen->currentWorld && screen->currentWorld->isLoadingNow());
}
}  // namespace

PortalPassage::PortalPassage(Sprite* page, DisplayObject* sky, DisplayObject* whirl)
    : page_(page), sky_(sky), whirl_(whirl), whirlsPlace_(whirl->position()), light_(make<Image>()) {
    // Counted down in the destructor, so isUnderway holds for as long as the object lives.
    ++numUnderway_;
    const Ref<Image> night = add(Dialogue::buildBackdrop());
    add(page_)->add(whirl_);
    add(light_)->setAlpha(0);
    for (const Ref<Image>& cover : {night, light_})
        cover->setSize(ConstLibrary::gameWidth(), ConstLibrary::gameHeight());
    onTouch = [this](const TouchEvent& event) {
        // A tap skips the rest of the growing, but not the wait for the world.
        if (event.find(this, TouchPhase::Began)) whirling_ = std::max(whirling_, GROWING);
    };
    frameTimer_.start();
}

void PortalPassage::move() {
    const double step = clock_.takeStep();
    if (shining_ == 0) {
        whirling_ += step;
        growWhirl();
        if (whirling_ < GROWING || !isNewWorldThere()) return;
    }
    shining_ += step;
    const double clear = std::clamp((shining_ - BRIGHTENING) / CLEARING, 0., 1.);
    // Full after .1 seconds, then fading by a square: at .4 seconds clear is .5 and the alpha .25,
    // and at .7 it is 0.
    light_->setAlpha(std::min(shining_ / BRIGHTENING, (1 - clear) * (1 - clear)));
    if (shining_ < BRIGHTENING) return;
    // From here on touches pass through to the world, though the light still fades.
    touchable = false;
    for (const Ref<DisplayObject>& part : children()) part->setVisible(part == light_);
    if (clear == 1) removeFromParent();
}

// It turns faster and faster until it is as large as can be, and goes on.
void PortalPassage::growWhirl() {
    // At share .5 the whirl has made a quarter turn at scale 2.25. Past 1 the turning goes on at
    // the speed reached, without a jump: both formulas give 1 there, with the same slope.
    const double share = whirling_ / GROWING, grown = std::min(share * share, 1.);
    whirl_->setRotation(2 * PI * (share < 1 ? share * share : 2 * share - 1));
    whirl_->setScale(std::lerp(1, LARGEST_WHIRL, grown));
    whirl_->moveTo(whirlsPlace_ + (Point{0, ConstLibrary::gameHeight() / 2.} - whirlsPlace_) * grown);
    for (const Ref<DisplayObject>& part : page_->children())
        if (part != sky_ && part != whirl_) part->setAlpha(std::min(part->alpha(), 1 - whirling_ / TEXTS_FADING));
}
