#include "Player.h"

#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/workshop/Booster4ClassicPump.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortalAmplifier.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"
#include "ingame/newcore/descendants/machines/workshop/ElectricFieldGenerator4Hammers.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "ingame/newcore/descendants/machines/workshop/WagonsAccelerator.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "platform/Clock.h"
#include "platform/Stage.h"
#include "service/formatting.h"
#include "service/plane.h"

using Generator = ElectricFieldGenerator4Hammers;
using Routines::getDistBetweenPoints;

namespace {
constexpr double HOUR = 3600;
constexpr int TAPS_A_SECOND = 3;  // and as many frames: the world works for moments, so few are enough
constexpr double TEETH = 10;      // between the rings of two cogs that mesh

// How much he likes a thing: he saves for the one whose price, divided by this, is the lowest.
constexpr double NEW = 10, VITAL = 3, GOOD = 1, SOME = .1, LITTLE = .02;

void touch(BasicGameObject* object, TouchPhase phase, Point where = {}) {
    TouchInfo finger(0);
    object->react2Touch({0, phase, object->toStage(where), {}, object}, finger);
}

void tap(const Ref<BasicGameObject>& object) {
    touch(object, TouchPhase::Began);
    touch(object, TouchPhase::Ended);
}

MenuCommandsPerformer& hands() { return *MenuCommandsPerformer::self; }

/// Of the machine whose kit it came with.
std::vector<ClassicCog*> findOwnCogs(const Machine* machine) {
    std::vector cogs = machine->myFactory->findAll<ClassicCog>();
    std::erase_if(cogs, [=](const ClassicCog* cog) { return cog->purchaseCode != machine->purchaseCode; });
    return cogs;
}

bool isOrePiledUp(const ClassicMine* mine) {
    double loads = 0;
    for (const ClassicWagon* wagon : mine->myFactory->findAll<ClassicWagon>())
        if (wagon->getObFrom() == mine) loads += wagon->getOutputCoefFromParams();
    return mine->oreOutside > 3 * loads;
}

/// Puts the group in hand down at the first of these places where it stands.
bool dropAtAny(const std::vector<Point>& places) {
    const Ref<DraggedGroup> group = hands().theOnlyDraggedGroup;
    return group && std::ranges::any_of(places, [&](Point place) {
               group->setMainMachine2Coords(place);
               group->snap2ConnectedPosition();
               if (!group->isHangingWithoutBasement() &&
                   getDistBetweenPoints(place, group->mainMachine->position()) < 30)
                   return true;
               group->setMainMachine2Coords(place);
               return false;
           });
}
}  // namespace

struct Player::Wish {
    std::string_view row;  // of the shop
    const Machine* at;
    double price, use;
    std::function<bool()> fulfil;

    std::string name() const {
        return std::string(row) + " at " + std::to_string(toWhole(at->x())) + " " + std::to_string(toWhole(at->y()));
    }
};

/// The cogs behind a machine. Each turns the one before it faster, so the engines belong on the last.
struct Player::Train {
    Machine* driven;
    double heading, use;
    Cogwheel* last = nullptr;
    std::vector<Cogwheel*> engines = {};
};

Player::Player(World& world, Frame frame) : world_(&world), frame_(std::move(frame)), cameAt_(Clock::seconds()) {}
Player::~Player() = default;

double Player::age() const { return std::round(Clock::seconds() - cameAt_); }

// ---- his days ------------------------------------------------------------------------------------------------------

void Player::play(double seconds) {
    for (const double end = age() + seconds; age() < end;) {
        if (world_->isSpeedingTime()) stayAway(0);
        takeGifts();
        restartIfInvited();
        waited_ = buyNext() ? 0 : waited_ + 1;
        longestWait = std::max(longestWait, waited_);
        if (!world_->factory->find<ClassicOldStyleEngine>()) spin(findTrains()[0].last);
        for (int i = 0; i < TAPS_A_SECOND; ++i) {
            frame_(1. / TAPS_A_SECOND);
            tapWhatPays();
        }
    }
}

void Player::stayAway(double seconds) {
    frame_(seconds);
    while (world_->isSpeedingTime()) frame_(1. / 60);
}

void Player::liveDay() {
    const double end = age() + 24 * HOUR;
    for (double pause : {5 * HOUR, 8 * HOUR}) {
        play(600);
        stayAway(pause);
    }
    play(600);
    stayAway(end - age());
}

void Player::spendAll() {
    for (int idle = 0; idle < 4;) {  // the shop takes a second to hear of what he has built
        idle = buyNext() ? 0 : idle + 1;
        if (idle > 0) frame_(.5);
    }
}

void Player::report() const {
    using Routines::showNumberInAAFormat;
    onNews("money " + showNumberInAAFormat(world_->money) + ", earned in this run " +
           showNumberInAAFormat(world_->coinsStatsController->totalEarningsThisRound) + ", " +
           std::to_string(world_->objects.size()) + " machines, " +
           std::to_string(world_->explPercController->exploredPercents()) + " % explored, longest wait " +
           std::to_string(toWhole(longestWait)) + " s");
}

// ---- what he wants -------------------------------------------------------------------------------------------------

bool Player::buyNext() {
    std::vector<Wish> all = listWishes();
    std::erase_if(all, [this](const Wish& wish) { return !failures.empty() && failures.contains(wish.name()); });
    const Wish& wish = *std::ranges::min_element(
        all, {}, [this](const Wish& one) { return one.price / (bought.contains(one.row) ? one.use : NEW); });
    if (wish.price > world_->money) return false;
    const std::string name = wish.name();
    if (!wish.fulfil()) {
        failures.insert(name);
        onNews("no place for " + name);
    } else if (bought.insert(wish.row).second) {
        onNews(std::string(wish.row) + " for " + Routines::showNumberInAAFormat(wish.price));
    }
    return true;
}

std::vector<Player::Wish> Player::listWishes() const {
    std::vector<Wish> all;
    wishForSlots(all);
    wishForLevels(all);
    wishForHelpers(all);
    wishForTrains(all);
    return all;
}

/// More ore is of use only while the wagons between this mine and the booster keep up.
double Player::findUseOfOre(const ClassicMine* mine) const {
    for (const ClassicMine* other : world_->factory->findAll<ClassicMine>())
        if ((!mine || other->x() >= mine->x()) && isOrePiledUp(other)) return LITTLE;
    return GOOD;
}

void Player::wishForSlots(std::vector<Wish>& all) const {
    for (Machine* machine : world_->objects) {
        auto* slot = as<PlannedMachineSlot>(machine);
        if (!slot || !slot->canBUncovered()) continue;
        const std::string_view row = Purchaser::getKit(slot->plannedPurchaseId).code;
        const double use = slot->myClass == classOf<PlannedMachineSlot>() ? VITAL
                           : row == "PURC_CLAS_MINE"                      ? findUseOfOre(nullptr)
                                                                          : SOME;
        all.push_back({row, slot, slot->getPrice(), use, [slot] { return slot->purchase(); }});
    }
}

double Player::findUseOfLevel(Machine& machine) const {
    if (is<ClassicMoneyMachine>(&machine)) return VITAL;
    if (is<ClassicTrackUpgrader>(&machine)) return GOOD;
    if (const auto* mine = as<ClassicMine>(&machine))  // its levels bring wagons too
        return mine->upgradeLevel == 0 ? VITAL : std::max(findUseOfOre(mine) / 2, isOrePiledUp(mine) ? SOME : 0);
    if (const auto* wagon = as<ClassicWagon>(&machine)) {
        const std::vector mines = world_->factory->findAll<ClassicMine>();
        const auto jam = std::ranges::find_if(mines, isOrePiledUp);
        return jam != mines.end() && *jam == wagon->getObFrom() ? VITAL : LITTLE / 10;
    }
    return is<CogEngine>(&machine) && world_->factory->find<ClassicMine>() ? LITTLE : SOME;
}

void Player::wishForLevels(std::vector<Wish>& all) const {
    for (Machine* machine : world_->objects) {
        const PurchaseParam* entry =
            machine->isNewUpgradeSystem ? world_->shop->getUpgradePurchase4Machine(*machine) : nullptr;
        if (!entry) continue;
        const double use = findUseOfLevel(*machine);
        const auto upgrade = [=, this] {  // levels that he hardly feels he takes in one go
            const int levels = std::max(1, machine->calcMaxNumberOfUpgrades4Money(world_->money * use / 200));
            world_->receiveReward(
                {REW_MACHINE_UPGRADE, 0, machine->getNextUpgradePrice(levels), double(levels), machine});
            return true;
        };
        all.push_back({entry->textCodeInPurchaser, machine, machine->getNextUpgradePrice(), use, upgrade});
    }
}

void Player::wishForKit(std::vector<Wish>& all, std::string_view kit, double use, const Machine* at,
                        std::function<bool()> build) const {
    const int id = Purchaser::findIdOfStringCode(kit);
    if (world_->shop->getPurchaseParamOfCode(id)->isUnlockedByTriggerOnly) return;
    all.push_back({kit, at, world_->shop->getCurrentPrice4Purchase(id), use, std::move(build)});
}

void Player::wishForHelpers(std::vector<Wish>& all) const {
    static constexpr struct {
        ConnectionType pin;
        std::string_view kit;
        double use;  // 0: that of the ore
    } SEATS[] = {{CONN_CLAS_HAMMER_SLOT, "PURC_CLAS_HAM", 0},
                 {CONN_WAGONBOOSTERPOSITION, "PURC_CLAS_WAGACCELERATOR", GOOD},
                 {CONN_PUMPATTACHBOOSTER, "PURC_CLAS_PUMPBOOSTER", LITTLE},
                 {CONN_PORTALAMPLIFIER, "PURC_CLAS_PORTALAMPL", SOME},
                 {CONN_COALFUELBASE, "PURC_CLAS_FUELER", LITTLE}};
    for (Machine* machine : world_->objects)
        for (const auto& seat : SEATS)
            for (const Ref<ConnectorPin>& pin : machine->connectionPins()) {
                if (pin->connectionType != seat.pin || !pin->available4Connections || pin->isBasementWhenConnected)
                    continue;
                const double use = seat.use > 0 ? seat.use : findUseOfOre(as<ClassicMine>(machine));
                wishForKit(all, seat.kit, use, machine,
                           [this, kit = seat.kit, at = pin->outer()] { return place(kit, {at}); });
            }

    // A generator over each mine, high and low in turn, so that their fields overlap.
    const std::vector mines = world_->factory->findAll<ClassicMine>();
    const size_t next = world_->factory->findAll<Generator>().size();
    if (next >= mines.size()) return;
    const Point above = mines[next]->position() - Point{0, next % 2 ? 425. : 165.};
    wishForKit(all, "PURC_CLAS_FIELF4HAMMER", findUseOfOre(nullptr) * VITAL, mines[next],
               [=, this] { return place("PURC_CLAS_FIELF4HAMMER", {above}); });
}

// ---- trains of cogs ------------------------------------------------------------------------------------------------

std::vector<Player::Train> Player::findTrains() const {
    const MainFactory& factory = *world_->factory;
    // Once there is ore, it is the ore that makes the money.
    std::vector<Train> all{{factory.find<ClassicMoneyMachine>(), .9 * PI, factory.find<ClassicWagon>() ? SOME : VITAL}};
    for (Machine* generator : factory.findAll<Generator>())
        all.push_back({generator, 0, std::max(SOME, findUseOfOre(nullptr))});
    for (Machine* accelerator : factory.findAll<WagonsAccelerator>())
        all.push_back({accelerator, PI, accelerator == factory.find<WagonsAccelerator>() ? NEW : GOOD});
    if (Machine* booster = factory.find<Booster4ClassicPump>()) all.push_back({booster, .55 * PI, LITTLE});
    if (Machine* amplifier = factory.find<ClassicPortalAmplifier>()) all.push_back({amplifier, .8 * PI, LITTLE});
    for (Train& train : all) {
        const Cogwheel* first = findOwnCogs(train.driven).back();
        // Trains of neighbours may have grown together, so the newest cog need not be the slowest.
        const auto rank = [](const Cogwheel* cog) {
            return std::pair(cog->radiuses.size(), -std::abs(cog->coefFromSystem));
        };
        for (Machine* machine : world_->objects) {
            auto* cog = as<Cogwheel>(machine);
            if (!cog || cog->parentMechSystem != first->parentMechSystem) continue;
            if (is<CogEngine>(cog))
                train.engines.push_back(cog);
            else if (!train.last || rank(cog) > rank(train.last))
                train.last = cog;
        }
    }
    return all;
}

void Player::wishForTrains(std::vector<Wish>& all) const {
    const std::vector<Train> trains = findTrains();
    const bool areSlotsLeft = world_->calcObjectsOfType<ClassicCog>() < 4;
    for (const Train& train : trains) {
        const std::vector own = findOwnCogs(train.driven);
        if (is<Generator>(train.driven) && own[0]->parentMechSystem != own[1]->parentMechSystem) {
            const Point between = train.driven->position() - Point{0, 319};  // the large wheel just spans its two
            wishForKit(all, "PURC_CLAS_COG11", VITAL, train.driven,
                       [=, this] { return place("PURC_CLAS_COG11", {between}); });
            continue;
        }
        const auto findPlaces4Engine = [=, this] { return findPlacesAround(train, train.last->radiuses[0] + 55, 50); };
        if (train.engines.empty() && trains[0].engines.size() > 1) {
            Machine* spare = trains[0].engines.back();
            all.push_back(
                {"PURC_CLAS_ENGINE", train.last, 0, VITAL, [=, this] { return move(spare, findPlaces4Engine()); }});
        } else if (train.engines.size() < (&train == &trains[0] ? 2 : 1)) {
            wishForKit(all, "PURC_CLAS_ENGINE", train.engines.empty() ? train.use * VITAL : SOME, train.last,
                       [=, this] { return place("PURC_CLAS_ENGINE", findPlaces4Engine()); });
        }
        if (areSlotsLeft || (train.engines.empty() && &train != &trains[0])) continue;

        // Beyond its best speed a machine gains the same from each doubling.
        const double speed = std::abs(own[0]->newOmegaDamper.smoothedOmega4Inf) * (&train == &trains[0] ? .1 : 1);
        const double use = train.use / (1 + std::log2(1 + speed / train.driven->optimalOmegaChecker->optimalOmega));
        for (const auto& [kit, radius] : {std::pair{"PURC_CLAS_COG21", 100.}, {"PURC_CLAS_COG31", 120.}})
            wishForKit(all, kit, use, train.last,
                       [=, this, kit = kit, radius = radius] { return lengthen(train, kit, radius); });
    }
}

/// Where a wheel would touch the last cog of a train and no other. An engine leaves the way on free for the next cog.
Player::Places Player::findPlacesAround(const Train& train, double distance, double radius,
                                        const Cogwheel* moved) const {
    const std::vector cogs =
        world_->findIntersectingMachines<Cogwheel>(Routines::addFrameAroundRect(Rect{} + train.last->position(), 600));
    Places all;
    for (int step = 0; step <= 16; ++step)
        for (int side : {1, -1}) {
            const double turn =
                radius > 50 || train.last->radiuses[0] < 100 ? step * PI / 16 : std::abs(PI * .6 - step * PI / 16);
            const Point at =
                train.last->position() + Routines::rotatePointByAngle({0, -distance}, train.heading + side * turn);
            const auto isNear = [&](const Cogwheel* cog) {
                if (cog == train.last || cog == moved) return false;
                const double room = is<const CogEngine>(cog) || radius <= 50 ? 12 : 25;
                return getDistBetweenPoints(at, cog->position()) < radius + cog->radiuses[0] + room;
            };
            if (std::ranges::none_of(cogs, isNear)) all.push_back(at);
        }
    return all;
}

bool Player::lengthen(Train train, std::string_view kit, double radius) const {
    if (!place(kit, findPlacesAround(train, train.last->radiuses.back() + radius + TEETH, radius))) return false;
    train.last = world_->factory->findAll<ClassicCog>().back();
    for (Cogwheel* engine : train.engines) move(engine, findPlacesAround(train, radius + 55, 50, engine));
    return true;
}

// ---- his hands -----------------------------------------------------------------------------------------------------

bool Player::place(std::string_view kit, const Places& places) const {
    if (!hands().try2ChangeState(GameState::DragPurchase, Purchaser::findIdOfStringCode(kit))) return false;
    const bool stands = dropAtAny(places);
    hands().try2ChangeState(GameState::Normal, stands ? GameState::APPROVE : 0);
    return stands;
}

bool Player::move(Machine* machine, const Places& places) const {
    const bool stands = hands().pickUp(machine) && dropAtAny(places);
    hands().try2ChangeState(GameState::Normal);
    return stands;
}

void Player::takeGifts() {
    if (const Ref<SingleBonusMachine> gift = world_->factory->find<SingleBonusMachine>()) {
        world_->receiveReward(gift->buildAssociatedReward());
        world_->sellDraggedObjects({gift}, false);
    }
    // Narrativium lasts for a dozen rewards, and they grow with his fortune: one in a long while.
    auto* machine = world_->factory->find<ClassicNarrMachine>();
    if (!machine || machine->narrativiumStored() <= 0 || Chance::next() > 1. / 900) return;
    const RewardDesc reward = world_->buildRandomNarrativiumReward(machine->calcPowerOfNextBoost());
    machine->payForCharge(machine->calcNarrPrice4NextCharge());
    world_->receiveReward(reward);
}

void Player::restartIfInvited() {
    const auto* portal = world_->factory->find<ClassicPortal>();
    if (world_->iterationNumber > 0 || !portal || portal->isClosed || world_->narrativium4NextRun <= 1000) return;
    onNews("restart with " + Routines::showNumberInAAFormat(world_->narrativium4NextRun) + " narrativium");
    const RewardDesc reward = *world_->getReward4Restart();
    world_->doRestart();
    world_->receiveReward(reward);
    failures.clear();
}

void Player::tapWhatPays() {
    const MainFactory& factory = *world_->factory;
    for (ItemTransported* coin : world_->items)
        if (!coin->isPooled() && is<ClassicMoneyTrack>(coin->getMoverObject())) return tap(coin);
    for (ClassicBalloon* balloon : factory.findAll<ClassicBalloon>())
        if (balloon->phase() == ClassicBalloon::HOMEWARD && balloon->draggedCoinVal > world_->money / 1000)
            return tap(balloon);
    if (ClassicPortal* portal = factory.find<ClassicPortal>(); portal && portal->isClosed) return tap(portal);
    if (ClassicMine* mine = factory.find<ClassicMine>()) tap(mine);
}

/// One turn of a finger, in half a second.
void Player::spin(Cogwheel* cog) {
    constexpr int STEPS = 6;
    const auto fingerAt = [](int step) { return Routines::rotatePointByAngle({0, -60}, 2 * PI * step / STEPS); };
    touch(cog, TouchPhase::Began, fingerAt(0));
    for (int step = 1; step <= STEPS; ++step) {
        frame_(.5 / STEPS);
        touch(cog, TouchPhase::Moved, fingerAt(step));
    }
    touch(cog, TouchPhase::Ended, fingerAt(STEPS));
}
