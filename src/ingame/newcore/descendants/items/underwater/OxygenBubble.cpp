/*
 * Lets gas bubbles rise, tremble and be doubled by taps. A bubble's look is worked out from its
 * type and value at each refresh, so a change of value needs no other call. A tap leaves the
 * bubble as it is and creates a new one through the factory.
 */
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "service/chance.h"
#include "service/display.h"

static const Registered<OxygenBubble> oxygenBubble("OxygenBubble");

OxygenBubble::OxygenBubble() {
    isHeavierThanAir = false;
    layersIds = {1};
}

void OxygenBubble::startRising() { startFreeFall(Routines::randomNumberFromToIncl(180, 220)); }

void OxygenBubble::initVisuals() {
    initMouseController();
    skin_ = Routines::buildMCFromTextures(Assets::NEX_OXYGENBUBBLE, this);
    shaker_.registerImage(skin_);
}

void OxygenBubble::calcStateInMoment(double ingameMoment) {
    Goods::calcStateInMoment(ingameMoment);
    // The bubble trembles only while nothing carries it and it is still in play.
    if (!getMoverObject() && !isPooled()) shaker_.defineImgPosition();
}

void OxygenBubble::actualizeVisualsFromCurrentPhaseAndState() {
    static constexpr uint32_t BY_THOUSANDS[] = {0xFFFFFF, 0xB0F4F4, 0xB0D0FF, 0xB4F8D0, 0xD4C4FF, 0xE4F8A8,
                                                0xFFE8A8, 0xFFC8A0, 0xFFB8C0, 0xF0A8E0, 0xC0C0D8};
    // The tint tells the power of a thousand and the size the place within it. A value of 250 gets
    // the first tint and a scale of .75 + .75 * .5 = 1.125. The maximum keeps the logarithm from
    // going below 0.
    const int thousands = toWhole(std::log10(std::max(1., transportedValue()))) / 3;
    skin_->setFrame(objType);
    // Tints repeat after the last one.
    skin_->setTint(BY_THOUSANDS[size_t(thousands) % std::size(BY_THOUSANDS)]);
    skin_->setScale(.75 + .75 * std::sqrt(transportedValue() / std::pow(1000, thousands + 1)));
}

bool OxygenBubble::reaction2MouseDown() {
    if (isPooled()) return false;  // it has been taken in already
    const Point at{x() + Routines::randomNumberFromToIncl(-10, 10), y() + Routines::randomNumberFromToIncl(-10, 10)};
    // The copy has the same value, merge count and type. It is placed up to 10 units off on each
    // axis, so that the two seldom coincide, and has to be set rising by hand.
    myFactory->create<OxygenBubble>({at.x, at.y, transportedValue(), numItemsMerged, objType})->startRising();
    // The copy's whole value is new gas, so all of it counts as earned by the tap.
    world().countEarning(transportedValue(), Earning::AIR_FROM_TAPS);
    world().countPlayersAct("manual_tap_bubbles");
    showTap();
    if (SoundPlayer::player) SoundPlayer::player->playNewSound("waterBubble", .25);
    return false;
}
