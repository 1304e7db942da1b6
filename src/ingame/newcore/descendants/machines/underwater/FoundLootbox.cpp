/*
 * Gives out a limited stock of coins as it is struck, then removes itself. Taps add phase through
 * receivePhase, completed cycles take coins from moneyLeft in handleCurrentStateCompletion, and
 * the batch later releases them as Coin items. react2NewRealTime watches for the moment when
 * nothing is left to deliver.
 */
#include "ingame/newcore/descendants/machines/underwater/FoundLootbox.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<FoundLootbox> foundLootbox("FoundLootbox");

FoundLootbox::FoundLootbox()
    : coins_(*this, {.hold = .5, .holdWhenCrowded = 10, .isMoney = true}, [this](const auto& load) {
          dropItem2FirstOutJoint(coins_.makeItem<Coin>(load, getMovedItemCoords(1)));
          initiateSound("coinProduced");
      }) {
    layersIds = {4};
    neededPhi2ChangeState = 5;
    outPoint = {0, -5};
    eftRect = Rect::at(-114, -100, 228, 100);
    initLongTapController(eftRect);
}

FoundLootbox::~FoundLootbox() = default;

void FoundLootbox::initProperties(Arguments& from) {
    Machine::initProperties(from);
    // Both start equal, but only moneyLeft falls as coins come out.
    initialMoney = moneyLeft = from.number();
}

void FoundLootbox::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(initialMoney);
    to.write(moneyLeft);
}

void FoundLootbox::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    initialMoney = from.number();
    moneyLeft = from.number();
}

void FoundLootbox::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeHammerSeats(CONN_HAMMERHIT, {{-102, 12}, {102, 12}});
}

bool FoundLootbox::reaction2MouseUp() {
    receivePhase(world().getTapCoef());
    initiateSound("coinDropSmall");
    return false;
}

void FoundLootbox::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // One coin for each completed cycle, limited by the stock: 5 cycles with 3 left give 3 coins.
    // With no cycle or an empty chest, nothing is added to the batch.
    const double coins = std::min(numCyclesBetweenChecks, moneyLeft);
    if (coins <= 0) return;
    moneyLeft -= coins;
    // The earning is counted as soon as the coins leave the stock, though the batch may hold them
    // for a while.
    world().countEarning(coins * outputVal, Earning::TREASURES);
    coins_.add(coins, coins * outputVal);
    chest_->setVisible(moneyLeft > 0);
}

void FoundLootbox::react2NewRealTime(double realMoment) {
    Machine::react2NewRealTime(realMoment);
    // An empty chest is not yet finished: coins may still wait in the batch or ride on the
    // outgoing mover. Without a mover, the empty batch is enough for removal.
    if (moneyLeft > 0 || coins_.waiting().number > 0) return;
    if (const Mover* caravan = findOutgoingMover(); !caravan || caravan->areAllSlotsClear()) prepare4Removal();
}

std::string FoundLootbox::getLocalizedName() const { return say("Lost treasure"); }
std::string FoundLootbox::getLocalizedExplanation() const { return say("Tap it to get gold for your treasury"); }

std::string FoundLootbox::buildInfoTextString() const { return sayAmount("Money inside: ", moneyLeft); }

void FoundLootbox::insideInitVisuals() {
    initMouseController();
    chest_ = Routines::buildImageFromTexture(Assets::DPW_LOSTCHEST, this, 0, 18, BOTTOM_CENTER);
    chest_->setRotation(-.2);
    // A chest loaded after its last coin was taken starts hidden, while its sand is still shown.
    chest_->setVisible(moneyLeft > 0);
    shudder_ = addGesture(chest_, .2, {{.5, {.y = -2, .scaleX = 1.05, .scaleY = 1.05}}});
    Routines::buildImageFromTexture(Assets::DPW_SANDCOVER, this, 0, 56, BOTTOM_CENTER);
}
