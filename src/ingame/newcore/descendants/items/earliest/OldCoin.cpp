/*
 * Shows a coin by one picture per doubling of its value and, on a tap, cashes it at once with a
 * large bonus.
 */
#include "ingame/newcore/descendants/items/earliest/OldCoin.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "service/display.h"

static const Registered<OldCoin> oldCoin("OldCoin");

void OldCoin::initVisuals() {
    Money::initVisuals();
    picture_ = Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_COIN"), this);
}

void OldCoin::showValue(Clip& picture, double value) {
    // The exponent of two picks the frame: 1 gives 0, 8 gives 3 and 1000 gives 9. Past the last
    // frame the pictures start over.
    picture.setFrame((value < 1 ? 0 : std::ilogb(value)) % std::max(1, picture.numFrames()));
}

void OldCoin::actualizeVisualsFromCurrentPhaseAndState() { showValue(*picture_, transportedValue()); }

void OldCoin::react2Tap() {
    // The bonus comes on top of the value, so a coefficient of 1 makes ten times the value in all.
    cashIn(9 * world().getTapCoef(), Earning::COINS_CASHED_BY_TAPS, position());
    showTap();
    if (SoundPlayer::player) SoundPlayer::player->playNewSound("coinBoosted");
}
