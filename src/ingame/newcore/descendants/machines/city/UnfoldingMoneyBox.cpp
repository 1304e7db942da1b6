/*
 * Keeps dropped coins as two running totals, money and coin count, and pays them out as flying
 * coins bound for the central bank. Taking a coin in adds to both totals and uses the item up;
 * releasing takes the same share from both, so the average worth of a coin left inside doesn't
 * change. The totals are the only state saved here on top of the machine's own. The counter and
 * the visible hoard are worked out from them at each refresh, while the lid and body gestures are
 * started by the coins that come and go.
 */
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/items/city/FlyingCoin.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingCentralBank.h"
#include "ingame/newcore/visuals/gauges/SegmentedDigInformer.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

static const Registered<UnfoldingMoneyBox> unfoldingMoneyBox("UnfoldingMoneyBox");

UnfoldingMoneyBox::UnfoldingMoneyBox() {
    layersIds = {5};
    canReceiveItemsFromDrop = omitStateChangeFunction = true;
    // The entry strip runs 85 to either side of inPoint and begins at its height, -65, so a coin
    // is taken in at the rim.
    enterZoneRect = Rect::at(-85, -65, 170, 6);
    inPoint = {0, -65};
    outPoint = {87, -67};
    numRequiredBasements = 0;
    unModifiedPoint4MomentaryButtons = {75, -95};
    setFootprint(Rect::at(-115, -133, 230, 133), 511);
}

UnfoldingMoneyBox::~UnfoldingMoneyBox() = default;

void UnfoldingMoneyBox::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(moneyInside);
    to.write(coinsItemsInside);
}

// Reads in the order in which saveProperties writes; a change to one needs the same change in the
// other.
void UnfoldingMoneyBox::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    moneyInside = from.amount();
    coinsItemsInside = from.amount();
}

void UnfoldingMoneyBox::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 87);
    makeFieldPin({0, 60}, CONN_JUSTPOSITION8, {200, 5});
}

// ---- money ---------------------------------------------------------------------------------------------------------

bool UnfoldingMoneyBox::canTakeMovedObjectFromDrop(const ItemTransported* item) const { return is<const Coin>(item); }

void UnfoldingMoneyBox::receiveEnteringItem(ItemTransported* item, bool) {
    moneyInside += item->transportedValue();
    coinsItemsInside += item->numItemsMerged;
    consumeItem(item);
    lidHop_->startAnimation(1);
    gulp_->startAnimation(1);
    initiateSound("coinDropSmall");
}

// A tap asks for 100 times the tap coefficient. The knock sounds even when the box is empty and
// nothing flies.
bool UnfoldingMoneyBox::reaction2MouseDown() {
    releaseFlyingCoin(100 * world().getTapCoef());
    initiateSound("knockWood");
    return false;
}

void UnfoldingMoneyBox::releaseFlyingCoin(double amount, double factor) {
    const Machine* bank = myFactory->find<UnfoldingCentralBank>();
    // Without a bank there is no target, so the money stays put. The test for an empty box also
    // guards the division below.
    if (!bank || moneyInside <= 0) return;
    // Coins leave in proportion to money: with 250 in 10 coins, a request for 100 takes 4 coins
    // and leaves 150 in 6. A request above the contents takes everything, and both totals end at
    // exactly zero.
    const double money = std::min(amount, moneyInside), coins = coinsItemsInside * (money / moneyInside);
    moneyInside -= money;
    coinsItemsInside -= coins;
    // Only the surplus made by the factor is counted here: 40 sent at a factor of 1.5 arrives as
    // 60 and counts 20.
    if (factor > 1) world().countEarning(money * (factor - 1), Earning::MONEY_CHESTS);

    const auto about = [](Point place) {
        return place + Point{Routines::randomNumberFromToIncl(-100, 100), Routines::randomNumberFromToIncl(-100, 100)};
    };
    const Point start = position() + outPoint, end = bank->position() + Point{0, -100};
    // The two middle points are scattered by up to 100 each way, so coins sent one after another
    // take different paths.
    const Point up = about(start + Point{200 * objScaleX, -400});
    const Point over = about(bank->position() + Point{-200 * objScaleX, -400});
    myFactory->create<FlyingCoin>({start.x, start.y, money * factor, coins, 0, 0,  //
                                   4, start.x, start.y, up.x, up.y, over.x, over.y, end.x, end.y});

    counter_->showValue(moneyInside, lastCalculatedRealTimeMoment, !world().isSpeedingTime());
    // The chest is kept unmirrored, so the tilt has to carry the sign of objScaleX itself. It is
    // set before the start because the gesture was built with a lift alone.
    lidLift_->modNodeProperty(1, Property::Rotation, -.2 * objScaleX);
    lidLift_->startAnimation(1);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

static constexpr double RIM = -60;

void UnfoldingMoneyBox::insideInitVisuals() {
    chest_ = add(make<Sprite>());
    // The lid hangs in a sprite of its own so that lidHop_ can move the lid while lidLift_ moves
    // the hinge, without either overwriting the other.
    Sprite* hinge = chest_->add(make<Sprite>(), {0, RIM});
    const Ref<Image> lid = Routines::buildImageFromTexture(Assets::ART_CHEST_COVER, hinge, 0, 0, BOTTOM_CENTER);
    hoard_ = Routines::buildImageFromTexture(Assets::ART_CHEST_HOARD, chest_, 0, RIM, BOTTOM_CENTER);
    Sprite* body = chest_->add(make<Sprite>());
    Routines::buildImageFromTexture(Assets::ART_CHEST_BODY, body, 0, 4, BOTTOM_CENTER);
    counter_ = body->add(make<SegmentedDigInformer>(5, 28), {0, -31});

    lidHop_ = addGesture(lid, .3, {{1. / 3, {.y = -5, .rotation = -.2}}, {2. / 3, {.y = -10, .rotation = .2}}});
    gulp_ = addGesture(body, .3, {{.5, {.scaleX = 1.1, .scaleY = 1.1}}});
    lidLift_ = addGesture(hinge, .3, {{.5, {.y = -5}}});
    initMouseController();
}

void UnfoldingMoneyBox::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    chest_->setScaleX(objScaleX);  // so that its counter stays legible
}

void UnfoldingMoneyBox::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    counter_->showValue(moneyInside, lastCalculatedRealTimeMoment);
    hoard_->setVisible(moneyInside > 0);
    // The offset shrinks with the logarithm of the money: 9 puts the hoard at -49, 999 at -54.5,
    // and no sum lifts it past the rim at -60.
    hoard_->setY(RIM + 22 / (1 + std::log10(1 + moneyInside)));  // it rises out of the chest
}
