/*
 * Sets up the common coin: its layer depends on the world, its face shows its value, and a tap
 * makes it worth more instead of paying it out.
 */
#include "ingame/newcore/descendants/items/Coin.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "localparams/WorldId.h"
#include "managers/SoundPlayer.h"

static const Registered<Coin> coinClass("Coin");

void Coin::setFactory(MainFactory* factory) {
    Money::setFactory(factory);
    const int place = world().worldTypeId;
    layersIds = {place == WorldId::CITY ? 6 : place == WorldId::FLOATING_ISLANDS ? 5 : 3};
}

void Coin::initVisuals() {
    Money::initVisuals();
    face_.build(this);
}

void Coin::react2Tap() {
    // Three merged coins at a tap coefficient of 2 gain 6. The gain is counted here because cashIn
    // does not count a coin's own value again.
    const double bonus = numItemsMerged * world().getTapCoef();
    setTransportedValue(transportedValue() + bonus);
    world().countEarning(bonus, Earning::COINS_FROM_TAPS);
    showTap();
    if (SoundPlayer::player) SoundPlayer::player->playNewSound("coinDropSmall");
}
