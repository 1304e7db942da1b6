/*
 * Carries vegetables from a pile to stands and turns them into money. The pile catches falling
 * items and passes their value to the stand of that kind, or stores it until such a stand is
 * linked. A stand sells on taps and, while it has a seller, at the end of its cycles; both ways go
 * through the same sale, which books the money at once and leaves its display for the next visual
 * update. Kinds follow the order in which stands are linked to the pile, so that order decides
 * what each stand sells. Linking and receiving also touch the pictures, which must exist by then.
 */
#include "ingame/newcore/descendants/machines/retired/market.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/retired/oldGoods.h"
#include "ingame/newcore/visuals/effects/SteamPuffEffect.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "service/MyPool.h"
#include "service/formatting.h"
#include "service/numbers.h"

static const Registered<MarketSeller> marketSeller("MarketSeller");
static const Registered<MarketStand> marketStand("MarketStand");
static const Registered<VegetablePile> vegetablePile("VegetablePile");

// Brings a kind from a save or an item into 0 to 3, so that it can serve as an index or a power of
// ten: 7 becomes 3 and -1 becomes 0.
static int toKnownKind(int kind) { return std::clamp(kind, 0, VegetablePile::NUM_KINDS - 1); }

// ---- the seller ----------------------------------------------------------------------------------------------------

void MarketSeller::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // This pin has the same type as the upper pin of MarketStand, whereas the foot of a stand has
    // the type of the pile's field. That gives the stacking order of pile, stand, seller.
    makeFootPin({}, CONN_JUSTPOSITION2);
}

void MarketSeller::insideInitVisuals() {
    addGesture(showPicture("TEX_MARKET_SELLER", this, {}, {.5, .8}), .5,
               {{.15, {.scaleX = 1.1, .scaleY = 1.1}}, {.3, {}}, {.45, {.y = -5}}, {.6, {}}, {.75, {.y = -5}}});
}

// ---- the stand -----------------------------------------------------------------------------------------------------

enum StandAnimation { STAND_RECEIVES, VEGETABLE_IS_SOLD, STAND_SELLS };

MarketStand::MarketStand() {
    layersIds = {4};
    ownOmega = 1;
    // The phase advances only with a seller, because getOmegaCoefFromParams is 0 without one. An
    // unmanned stand therefore completes no cycles and sells by taps alone.
    neededPhi2ChangeState = 3;
    initMouseController();
}

void MarketStand::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(vegTypeId);
    to.write(vegQuantity);
}

void MarketStand::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    vegTypeId = from.whole();
    vegQuantity = from.number();
}

void MarketStand::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION);
    makeOneConnectionPin(0, -80, CONN_JUSTPOSITION2, TYPE_DONOR, 1);
}

void MarketStand::registerOutgoingConnection(Connection* link, bool isFirstTime) {
    Machine::registerOutgoingConnection(link, isFirstTime);
    // Links to anything but a seller leave seller_ as it was.
    if (MarketSeller* seller = as<MarketSeller>(link->obTo)) seller_ = seller;
}

// Needs vegetable_, so it can't be called before insideInitVisuals has built the clip. The pile
// calls it on linking, which replaces a kind loaded from a save.
void MarketStand::setVegId(int kind) {
    vegTypeId = kind;
    vegetable_->setFrame(kind);
    vegetable_->setRotation(kind == 2 ? PI / 4 : kind == 3 ? PI / 2 : 0);
}

void MarketStand::receiveVegetable(double number) {
    vegQuantity += number;
    // The text is only marked as outdated here. react2NewRealTime redraws it once more than 1 unit
    // of real time has passed since the last redraw, so a quick run of arrivals doesn't rebuild it
    // each time.
    isInformerStale_ = true;
    runAnimId(STAND_RECEIVES, 1);
}

bool MarketStand::reaction2MouseDown() {
    sell(world().getTapCoef());
    return false;
}

void MarketStand::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // One check can cover several cycles, and each counts as one vegetable wanted: after 5 cycles
    // with 3 in stock, 3 are sold.
    sell(numCyclesBetweenChecks);
}

void MarketStand::sell(double wanted) {
    // The limit keeps vegQuantity from falling below zero, and an empty stand returns before any
    // money or animation.
    const double sold = std::min(wanted, vegQuantity);
    if (sold <= 0) return;
    // One vegetable of kind 0 earns 0.1, one of kind 3 earns 100, so three of kind 3 earn 300.
    const double earned = sold * .1 * std::pow(10, toKnownKind(vegTypeId));
    world().fixMoneyEarnings(earned);
    unshownEarnings_ += earned;
    vegQuantity -= sold;
    for (int animation : {VEGETABLE_IS_SOLD, STAND_SELLS}) runAnimId(animation, 1);
    if (seller_) seller_->animateSell();
    updateInformers();
}

void MarketStand::insideInitVisuals() {
    constexpr double COUNTER = -75;
    Sprite* stall = add(make<Sprite>());
    showPicture("TEX_MARKETSTAND", stall, {}, BOTTOM_CENTER);
    Sprite* scales = stall->add(make<Sprite>(), {0, COUNTER});
    vegetable_ = Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_GRNDFOOD"), scales).get();
    countText_ = stall->add(make<ShadowedTextFieldOld>(90, "", 36), {0, -30});
    earnings_ = add(make<EarningsShowerVisMod>(Point{0, -100}), {0, COUNTER});
    embedVisual(earnings_);

    // The modifiers are created in the order of StandAnimation: receiving, the vegetable's hop,
    // the stall's squeeze. Keep both in step, as runAnimId picks them by number.
    createModifier4Dob(stall, .4)->addAnimNode(.4, {.scaleX = 1.1});
    // The nodes hold absolute heights taken from where the part stands now, so a part must be
    // placed before this call. The scales rest at -75, dip to -70 and jump to -85.
    const auto bounce = [this](Sprite* part, double down, double up) {
        ImageModifier* modifier = createModifier4Dob(part, .4);
        modifier->addAnimNode(.4, {.y = part->y() + down, .scaleX = 1.1, .scaleY = .9});
        modifier->addAnimNode(.8, {.y = part->y() - up, .scaleX = .9, .scaleY = 1.1});
    };
    bounce(scales, 5, 10);
    bounce(stall, 0, 0);
    setVegId(vegTypeId);
    updateInformers();
}

void MarketStand::updateInformers() {
    vegetable_->setVisible(vegQuantity > 0);
    countText_->showText(Routines::showNumberInAAFormat(vegQuantity));
    informedAt_ = lastCalculatedRealTimeMoment;
    isInformerStale_ = false;
}

void MarketStand::react2NewRealTime(double realMoment) {
    Machine::react2NewRealTime(realMoment);
    if (isInformerStale_ && realMoment - informedAt_ > 1) updateInformers();
}

void MarketStand::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Sales since the last update are shown as one sum. Setting it to 0 in the same step keeps it
    // from being shown again.
    if (unshownEarnings_ > 0) earnings_->showEarningAnimOfVal(std::exchange(unshownEarnings_, 0));
}

// ---- the pile ------------------------------------------------------------------------------------------------------

VegetablePile::VegetablePile() {
    enterZoneRect = Rect::at(-200, -1, 400, 1);
    canReceiveItemsFromDrop = omitStateChangeFunction = true;
    canHostGremlin = false;
    numRequiredBasements = 0;
}

void VegetablePile::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.writeNumbers(storagesByVegTypes_);
}

void VegetablePile::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // The list may be shorter than NUM_KINDS, as it grows only up to the highest kind caught;
    // getStored answers 0 for the rest.
    storagesByVegTypes_ = from.numbers();
}

void VegetablePile::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFieldPin({0, -5}, CONN_JUSTPOSITION, {200, 10});
}

void VegetablePile::registerOutgoingConnection(Connection* link, bool isFirstTime) {
    Machine::registerOutgoingConnection(link, isFirstTime);
    MarketStand* stand = as<MarketStand>(link->obTo);
    if (!stand) return;
    // The number is taken before the stand is added, so the first gets 0.
    const int kind = int(connectedMarkets_.size());
    connectedMarkets_.emplace_back() = stand;
    stand->setVegId(kind);
    // Stock that waited for this kind moves to the stand and its slot is emptied, so it isn't
    // counted twice. With 5, 0 and 2 stored, the third stand receives 2. The check for more than 0
    // also proves that the slot exists.
    if (getStored(kind) > 0) stand->receiveVegetable(std::exchange(storagesByVegTypes_[size_t(kind)], 0));
    showStored();
}

MarketStand* VegetablePile::findStand(int kind) const {
    // A negative kind turns into a huge size_t and fails the comparison, so it gives null just
    // like a kind without a stand.
    return size_t(kind) < connectedMarkets_.size() ? connectedMarkets_[size_t(kind)].get() : nullptr;
}

Point VegetablePile::loadPoint2DropVegetable(int kind) const {
    const MarketStand* stand = findStand(kind);
    return stand ? stand->position() - Point{0, 20} : position() - Point{0, 50};
}

bool VegetablePile::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    return item->myClass == classOf<VegetableItem>();
}

void VegetablePile::receiveEnteringItem(ItemTransported* item, bool) {
    const int kind = toKnownKind(item->objType);
    // Makes room up to this kind without ever shrinking, which would drop stored stock: with one
    // slot, kind 3 extends the list to four, the new ones at 0.
    storagesByVegTypes_.resize(std::max(storagesByVegTypes_.size(), size_t(kind) + 1));
    if (MarketStand* stand = findStand(kind))
        stand->receiveVegetable(item->transportedValue());
    else
        storagesByVegTypes_[size_t(kind)] += item->transportedValue();
    if (connectedMarkets_.empty()) removeOutgoingSlotDependancyConnections();

    showStored();
    MyPool::show<SteamPuffEffect>(Point{item->getVerticalOfFall(), y()}, world().visualization->getTopLayer());
    runAnimId(0, 1);
    // Must stay last, as the puff above still reads the item.
    consumeItem(item);
}

// Two of each kind: the second grows half as fast.
void VegetablePile::insideInitVisuals() {
    constexpr std::array<double, 3> LAID[] = {{-40, -28, 0}, {-24, -24, 0}, {7, -27, -30}, {26, -21, 60},
                                              {-57, -16, 0}, {-8, -14, 0},  {33, -21, 45}, {33, -10, 90}};
    heap_ = add(make<Sprite>(), {-100, 20});
    for (int i = 0; const auto& [x, y, degrees] : LAID) {
        const Ref<Clip> one = Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_GRNDFOOD"), heap_, x, y);
        // Child i shows kind i % 4. showStored relies on this order and on the heap holding these
        // eight clips first.
        one->setFrame(i++ % NUM_KINDS);
        one->setRotation(degrees * PI / 180);
    }
    addGesture(heap_, .3, {{.5, {.scaleX = 1.1, .scaleY = 1.1}}});
    showStored();
}

void VegetablePile::showStored() {
    // Stock of kind 2 sizes children 2 and 6, with 4 and 8 as their growth parameters.
    for (int i = 0; i < 2 * NUM_KINDS; ++i)
        heap_->child(i)->setScale(
            Routines::buildLinearAndAsymptoticGrowth(getStored(i % NUM_KINDS), i < NUM_KINDS ? 4 : 8, 0, 1, .75));
    initBorderRect();
}
