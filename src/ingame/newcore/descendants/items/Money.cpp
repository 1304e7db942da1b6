/*
 * Handles taps on coins, pays them out and draws their faces. A tap is first offered to whatever
 * carries the coin, and react2Tap runs only if there is no carrier or it declines. CoinFace needs
 * build before show, as show draws on the sprite kept there.
 */
#include "ingame/newcore/descendants/items/Money.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/visuals/effects/InstantTimesMarker.h"
#include "managers/Assets.h"
#include "service/display.h"

bool Money::reaction2MouseDown() {
    if (isPooled()) return false;  // it has been paid already
    world().countPlayersAct("manual_tap_coins");
    const Ref<ProcessorOfItems> carrier = getMoverObject();
    if (!carrier || !carrier->processedSpecificTapOnItem(this)) react2Tap();
    return false;
}

void Money::cashIn(double bonusCoef, Earning source, Point markerEnd) {
    // A coin of 100 with a coefficient of .5 pays its 100 and a bonus of 50; only the bonus goes
    // through earn.
    const double bonus = transportedValue() * bonusCoef;
    world().fixMoneyEarnings(transportedValue());  // not `earn`: it was counted when the coin was struck
    world().earn(bonus, source);
    mustGo2Pool = true;
    InstantTimesMarker::showBonus(world(), bonusCoef, position(), markerEnd);
}

void CoinFace::build(Sprite* coin) {
    coin_ = coin;
    base_ = Routines::buildMCFromTextures(Assets::NEX_COIN_BASES, coin);
}

void CoinFace::show(double value, int digitsInGroup) {
    const double whole = std::floor(value + .5);
    // With groups of two, 1234 gives one group, so the base shows frame 1 and the digits are 12;
    // 12345 gives two groups and the digit 1. Values below 10 skip the logarithm, which has no
    // finite result for 0.
    const int groups = whole < 10 ? 0 : int(std::log10(whole)) / digitsInGroup;
    base_->setFrame(groups % std::max(1, base_->numFrames()));

    const std::string shown = std::to_string(int(whole / std::pow(10, groups * digitsInGroup)));
    // Digit clips are added when a longer number needs them and hidden, not removed, when a
    // shorter one follows.
    while (digits_.size() < shown.size())
        digits_.push_back(Routines::buildMCFromTextures(Assets::NEX_COIN_DIGS, coin_));
    constexpr double DIGIT = 20;                                   // its width
    const double scale = std::min(1., 2. / double(shown.size()));  // two digits fill the coin
    for (size_t i = 0; i < digits_.size(); ++i) {
        digits_[i]->setVisible(i < shown.size());
        if (i >= shown.size()) continue;
        digits_[i]->setFrame(shown[i] - '0');
        // Centres the row on the coin: two digits stand at -10 and 10.
        digits_[i]->setX((double(i) - double(shown.size() - 1) / 2) * DIGIT * scale);
        digits_[i]->setScale(scale);
    }
}
