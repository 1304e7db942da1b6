/*
 * Runs a loop of goods and boost between islands. In each step the angle turned joins the stock, a
 * share of the stock leaves along the working ways, received goods wear off, and about once a
 * second the boost is worked out anew from what is left of them. The boost feeds back as the
 * coefficient of the island's own speed, and machines standing on it read it through
 * getBoostUnder. Their link to the island is an incoming one, which is how findUnder gets from
 * machine to island.
 */
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<FloatingIsland> floatingIsland("FloatingIsland");

static constexpr double STOCK_HALF_LIFE = 10, BONUS_HALF_LIFE = 100;  // seconds

/// Clockwise from the top.
static constexpr Point RIM[FloatingIsland::NUM_RIM_POINTS] = {{0, -135},  {93, -135},  {150, -130},  {130, -62},
                                                              {100, 17},  {52, 89},    {0, 121},     {-55, 90},
                                                              {-100, 11}, {-135, -62}, {-150, -130}, {-93, -135}};

static FloatingIsland::Kind toKind(int number) {
    // Numbers outside the range become the nearest kind, because the kind later serves as an array
    // index and a picture frame.
    return FloatingIsland::Kind(std::clamp<int>(number, FloatingIsland::SNOW, FloatingIsland::DESERT));
}

FloatingIsland::FloatingIsland() {
    layersIds = {3, 1, 6};  // its heart beats between rock and base; its boost is written over the engines
    ownOmega = 1;
    strengthInPurchaseGroup = 3;
    eftRect = Rect::at(-100, -120, 200, 240);
    initLongTapController(eftRect);
}

FloatingIsland::~FloatingIsland() = default;

FloatingIsland* FloatingIsland::findUnder(const ProcessorOfItems& machine) {
    // The class must match exactly, which is what makes the static cast valid. The first such link
    // wins.
    for (const Connection* link : machine.incomingConnections())
        if (link->obFrom->myClass == classOf<FloatingIsland>()) return static_cast<FloatingIsland*>(link->obFrom.get());
    return nullptr;
}

double FloatingIsland::getBoostUnder(const ProcessorOfItems& machine) {
    const FloatingIsland* island = findUnder(machine);
    return island ? island->cachedOutBoost : 1;
}

void FloatingIsland::initProperties(Arguments& from) {
    Machine::initProperties(from);
    environmentType = toKind(from.whole());
}

void FloatingIsland::saveProperties(SaveWriter& to) const {
    ElementOnHexCellGrid::saveProperties(to);
    to.write(environmentType);
    // Holds a place that loadProperties skips; both must change together or the values after it
    // shift.
    to.write(0);
    to.write(ownGoodsStored);
    to.write(double(additionalGoodsByTypes_.size()));
    // The fresh part is not saved, so after a load all held goods count as old ones.
    for (const BonusGoods& goods : additionalGoodsByTypes_) to.write(goods.held);
}

void FloatingIsland::loadProperties(SaveReader& from) {
    ElementOnHexCellGrid::loadProperties(from);
    environmentType = toKind(from.whole());
    from.skip(1);
    ownGoodsStored = from.amount();
    const std::vector<double> held = from.numbers();
    // Taking the shorter length lets a save with fewer or more kinds load: missing ones stay at
    // zero, surplus ones are ignored.
    for (size_t i = 0; i < std::min(held.size(), additionalGoodsByTypes_.size()); ++i)
        additionalGoodsByTypes_[i].held = std::max(0., held[i]);
}

bool FloatingIsland::hasActualParams(const std::vector<double>& params) const {
    return params.empty() || params[0] == int(environmentType);
}

// Saves refer to pins by number, so their order is fixed; the first twelve also number the rim points.
void FloatingIsland::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    std::array<std::vector<ConnectorPin*>, NUM_RIM_POINTS> groups;
    const auto pinAt = [&](size_t point, ConnectionType type, PinType side) {
        return groups[point].emplace_back(makeOneConnectionPin(RIM[point].x, RIM[point].y, type, side, 1));
    };
    const auto allRound = [&](ConnectionType type, PinType side) {
        for (size_t point = 0; point < NUM_RIM_POINTS; ++point) {
            ConnectorPin* pin = pinAt(point, type, side);
            // Zero faces down and PI up. The flat top edge faces straight up; the other points
            // face away from (0, -35). The lowest point, (0, 121), gets atan2(0, 156) = 0.
            pin->face(RIM[point].y == RIM[0].y ? PI : std::atan2(-RIM[point].x, RIM[point].y + 35));
        }
    };
    // This round has to come first: getRimPointOf takes the smallest number in a pin's group as
    // the rim point, and that is the pin made here.
    allRound(CONN_ENERGY2ISLAND, TYPE_ACCEPTOR);
    for (size_t point : {2u, 3u, 4u, 5u, 7u, 8u, 9u, 10u}) {
        ConnectorPin* side = pinAt(point, CONN_ENERGYFROMISLAND, TYPE_DONOR);
        side->reflectConnectedObject = true;
        // Points 7 to 10 lie on the left, so what is attached there is mirrored.
        side->scaleXAfterSetup = RIM[point].x > 0 ? 1 : -1;
    }
    pinAt(0, CONN_TOPISLANDBUILDINGS, TYPE_DONOR);
    for (size_t point : {2u, 3u, 4u, 5u}) pinAt(point, CONN_BRIDGEBUILDER, TYPE_ACCEPTOR);
    pinAt(6, CONN_JUSTPOSITION5, TYPE_DONOR);
    for (size_t point : {7u, 8u, 9u, 10u}) pinAt(point, CONN_BRIDGEBUILDER, TYPE_ACCEPTOR);
    // The three seats along the flat top. Their type is taken from the kind at this moment, so
    // environmentType must be set before the pins are made.
    for (size_t point : {0u, 1u, 11u}) pinAt(point, getProducerPinType(environmentType), TYPE_DONOR);
    allRound(CONN_CABLEWAYFROMISLAND, TYPE_DONOR);
    allRound(CONN_CABLEWAYTOISLAND, TYPE_ACCEPTOR);
    for (const std::vector<ConnectorPin*>& group : groups) ConnectorPin::initPinsOfSameGroup(group);

    // Pins take a centre and half sizes: the upper block becomes (0, -70) with 148 by 70, the
    // lower one (0, 63) with 126 by 63.
    for (const Rect& rock : {Rect{-148, -140, 148, 0}, Rect{-126, 0, 126, 126}}) {
        makeFieldPin({0, rock.center().y}, CONN_ISLANDBODY, {rock.width() / 2, rock.height() / 2});
    }
}

// ---- goods ---------------------------------------------------------------------------------------------------------

void FloatingIsland::receiveBonusGoods(double amount, Kind goods) {
    // Fresh goods are part of the held ones, so both sums grow together; wearBonusGoods subtracts
    // one from the other.
    additionalGoodsByTypes_[goods].held += amount;
    additionalGoodsByTypes_[goods].fresh += amount;
}

void FloatingIsland::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    receiveOwnGoodsProduction(phiGeneratedByThisFrame);
    sendOwnGoods();
    wearBonusGoods();
    if (betweenBoosts_.isDue(world().getCurrentModelledMomentInWorldTime())) renewBoost();
}

/// Together, k ways carry only sqrt(k) times as much as one.
void FloatingIsland::sendOwnGoods() {
    // Counting and sending share this test, so the divisor fits the number of ways that really
    // receive goods.
    const auto findWay = [](const Connection* link) {
        auto* way = as<GoodsTransferrerBetweenIslands>(link->obTo);
        return way && !way->hasSomething2DefineBeforeItCanWork ? way : nullptr;
    };
    const auto numWays = std::ranges::count_if(outgoingConnections(), findWay);
    if (numWays == 0) return;
    // Half of the stock leaves in 10 seconds, however the time is cut into steps. With 100 stored,
    // 10 seconds and 4 ways, 50 leave the stock and each way gets 25, which makes 100 in all.
    // Without a working way the stock just grows.
    const double released = ownGoodsStored * (1 - std::exp2(-timePassedSinceLastCheck / STOCK_HALF_LIFE));
    ownGoodsStored -= released;
    for (const Connection* link : outgoingConnections())
        if (auto* way = findWay(link)) way->receiveGoods2Transfer(released / std::sqrt(numWays));
}

// Fresh goods count as if they had come evenly over the step, or the long steps of an absence would leave none of them.
void FloatingIsland::wearBonusGoods() {
    const double wear = std::log(2) * timePassedSinceLastCheck / BONUS_HALF_LIFE;
    // An empty step would divide by zero below; fresh goods then wait for the next step.
    if (wear <= 0) return;
    // The same as 1 - exp(-wear), but it stays exact for very short steps.
    const double lost = -std::expm1(-wear);
    // Over a step of 100 seconds old goods keep 50%, while fresh ones keep the average over the
    // step, .5 / .693 or about 72%. The new value leaves out the fresh part, which resets it to
    // zero.
    for (BonusGoods& goods : additionalGoodsByTypes_)
        goods = {(goods.held - goods.fresh) * (1 - lost) + goods.fresh * lost / wear};
}

void FloatingIsland::renewBoost() {
    cachedOutBoost = 1;
    // Kinds multiply, so a mix beats a heap of one: 100 of one kind give 1.69, 100 each of two
    // kinds 2.87. Less than one unit counts as nothing.
    for (const BonusGoods& goods : additionalGoodsByTypes_)
        if (goods.held >= 1) cachedOutBoost *= 1 + std::log1p(.01 * goods.held);
    boostLabel_->parent()->setVisible(cachedOutBoost >= 1.01);
    boostLabel_->showText('x' + Routines::showNumberInAAFormat(cachedOutBoost));
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void FloatingIsland::insideInitVisuals() {
    Sprite* behind = addDistributedSprite();
    Routines::buildMCFromTextures(Assets::ARX_ISLAND_GROWTH, behind, 0, -120, BOTTOM_CENTER)->setFrame(environmentType);
    Routines::buildImageFromTexture(Assets::ART_ISLAND_BASE, behind);

    Routines::buildImageFromTexture(Assets::ART_ISLAND_ROCKS, this);
    Routines::buildMCFromTextures(Assets::ARX_ISLAND_COVERS, this, 0, -145, TOP_CENTER)->setFrame(environmentType);

    Sprite* plate = addDistributedSprite()->add(make<Sprite>(), {0, 100});
    plate->setVisible(false);
    Routines::buildImageFromTexture(Assets::ART_BOOSTPLATE, plate);
    // The label has to be a direct child of the plate, since renewBoost shows and hides the plate
    // through the label's parent.
    boostLabel_ = plate->add(make<ShadowedTextFieldOld>(104, "", 28));
}
