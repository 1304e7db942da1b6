/*
 * Sweeps a glint diagonally across a coin while following it from another place in the display
 * tree. `showOnCoin` starts the sweep, and each step then checks that the coin can still be seen.
 * Once the sweep ends or the coin goes, the reference is dropped and later steps return at once.
 */
#include "ingame/newcore/visuals/effects/CoinBlinkEffect.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "managers/Assets.h"
#include "service/display.h"

static DobViewSnapshot glintAt(double x, double scale, double alpha) {
    return {.x = x, .y = -x, .rotation = PI / 4, .scaleX = scale, .scaleY = scale, .alpha = alpha};
}

CoinBlinkEffect::CoinBlinkEffect() {
    touchable = false;
    setVisible(false);
    const Ref<Image> glint = Routines::buildImageFromTexture(Assets::NEW_MAGNGLASSBLINK, this);
    sweep_ = createImageModifier(glint, .25);
    sweep_->addAnimNode(0, glintAt(-15, .5, .5));
    sweep_->addAnimNode(.25, glintAt(-10, 1, .8));
    sweep_->addAnimNode(.75, glintAt(10, 1, .8));
    sweep_->addAnimNode(1, glintAt(15, .5, .5));
}

CoinBlinkEffect::~CoinBlinkEffect() = default;

void CoinBlinkEffect::showOnCoin(ItemTransported* coin) {
    coin_ = coin;
    runAnimations(1);
    // A step of no length puts the glint on the coin at once.
    doAnimStep(0);
}

void CoinBlinkEffect::doAnimStep(double seconds) {
    if (!coin_) return;
    BasicMachineVisual::doAnimStep(seconds);
    setVisible(sweep_->isAnimationRunning() && !coin_->isPooled() && coin_->parent() && coin_->visible());
    // The coin may have a different parent, so its origin goes through stage coordinates. The
    // effect needs a parent of its own here.
    if (visible())
        moveTo(parent()->fromStage(coin_->toStage({})));
    else
        coin_ = nullptr;
}
