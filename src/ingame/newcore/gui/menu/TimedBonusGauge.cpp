/*
 * Builds the plate for one type of bonus and, at each call of showBonusVisual, fills in its
 * strength, remaining time and pause sign.
 */
#include "ingame/newcore/gui/menu/TimedBonusGauge.h"

#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/service/TimedBonus.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

using namespace MenuLook;

TimedBonusGauge::TimedBonusGauge(int type) : bonCode(type) {
    const bool isTime = type == TimedBonus::BON_TIMEFASTER;
    // Has to be built first: VisualInformers::findAreas measures child(0).
    Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_BONUSPLATE"), this);
    Routines::buildImageFromTexture(Assets::NEW_BONTIMEGAUGE, this, 28, 0, LEFT)->setTint(isTime ? 0x6666CC : 0x66CC66);
    Routines::buildMCFromTextures(Assets::NEX_ICONBONINFORMER, this)->setFrame(isTime ? 0 : 1);
    pauseSymbol_ = Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_PAUSESYMBOL"), this);
    value_ = addShadowedText(*this, "", line(24, 76, WHITE), {3, -46});
    time_ = addShadowedText(*this, "", line(20, 76, WHITE), {3, 46});
    setVisible(false);
}

TimedBonusGauge::~TimedBonusGauge() = default;

void TimedBonusGauge::showBonusVisual(const TimedBonus* bonus, double moment) {
    setVisible(bonus);
    if (!bonus) return;
    value_->showText('x' + Routines::showNumberInAAFormat(bonus->bonusVal));
    // A paused bonus is measured from the moment of its pause, so its time stands still. With an
    // end at 500 and a pause at 440 it shows 60, even when the moment is 470. An overdue bonus
    // shows zero.
    const double left = bonus->timeOfEnd - (bonus->isPaused() ? bonus->momentOfPause : moment);
    time_->showText(Routines::convertSeconds2SmallTimeString(std::max(0., left)));
    pauseSymbol_->setVisible(bonus->isPaused());
}
