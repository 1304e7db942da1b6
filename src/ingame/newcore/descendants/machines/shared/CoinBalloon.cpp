/*
 * Gathers coins flight by flight and speeds up with taps. `pickUpCoins` adds the yield of finished
 * expeditions to the load and spends as many taps, `reaction2MouseDown` adds taps, and the taps
 * feed the speed through `getOmegaCoefFromParams`. When flocks meet, `absorb` joins their loads. A
 * subclass has to call `buildSilk` before a tap can arrive and `buildCoin` before `showLoad`.
 */
#include "ingame/newcore/descendants/machines/shared/CoinBalloon.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "service/display.h"

CoinBalloon::CoinBalloon() {
    ownOmega = 100;
    canHostGremlin = false;
}

CoinBalloon::~CoinBalloon() = default;

void CoinBalloon::pickUpCoins(double expeditions) {
    // The yield already counts every merged balloon: 3 expeditions of a flock of 2 with an
    // `outputVal` of 5 bring 3 * 2 * 2 * 5 = 60.
    const double value = expeditions * getYieldOfFlight();
    world().countEarning(value, Earning::BALLOONS_BROUGHT);
    draggedCoinVal += value;
    draggedCoinItems += expeditions;
    numFlightsMade += expeditions;
    boostTaps_ = std::max(0., boostTaps_ - expeditions);
}

void CoinBalloon::rewardTap(double bonusCoef) {
    const double bonus = draggedCoinVal * bonusCoef;
    world().countEarning(bonus, Earning::TAPS_ON_BALLOONS);
    // The bonus joins the load, so repeated rewards compound: 100 with a coefficient of .1 becomes
    // 110, then 121.
    draggedCoinVal += bonus;
    initiateSound("airBlow", 0, 0, .5);
    world().countPlayersAct("manual_bloons_coins");
}

bool CoinBalloon::reaction2MouseDown() {
    squash_->startAnimation(1);
    boostTaps_ += world().getTapCoef();
    initiateSound("balloonTap", 0, 0, 1.5);
    return false;
}

void CoinBalloon::absorb(const Flock& other, double share) {
    Flock::absorb(other, share);
    const auto& balloon = static_cast<const CoinBalloon&>(other);
    draggedCoinVal += balloon.draggedCoinVal;
    draggedCoinItems += balloon.draggedCoinItems;
    // Loads add up, but taps are a speed and so are averaged: 4 taps of a single balloon that
    // absorbs three untapped ones, a share of .75, leave 1.
    boostTaps_ = std::lerp(boostTaps_, balloon.boostTaps_, share);
    showLoad();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void CoinBalloon::buildSilk(Texture* silk, Sprite* parent, double y) {
    initMouseController();
    squash_ = addGesture(Routines::buildImageFromTexture(silk, parent, 0, y, BOTTOM_CENTER), .5,
                         {{1. / 3, {.scaleX = 1.1, .scaleY = .9}}, {2. / 3, {.scaleX = .9, .scaleY = 1.2}}});
}

void CoinBalloon::buildCoin(Sprite* parent, Point at) {
    broughtCoin_ = as<Coin>(myFactory->createDecorativeObject(classOf<Coin>(), {at.x, at.y}, parent));
}

void CoinBalloon::showLoad() {
    broughtCoin_->setTransportedValue(draggedCoinVal);
    broughtCoin_->actualizeVisualsFromCurrentPhaseAndState();
}
