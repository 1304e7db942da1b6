// What happens in the mill as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/assembly/BalloonPumper.h"
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/CoinStomper.h"
#include "ingame/newcore/descendants/machines/assembly/ElectricEnergyGenerator.h"
#include "ingame/newcore/descendants/machines/assembly/ExpandableDrill.h"
#include "ingame/newcore/descendants/machines/assembly/FlyingWinder.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"
#include "ingame/newcore/descendants/machines/assembly/ScoutBalloon.h"
#include "ingame/newcore/descendants/machines/assembly/buildings.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "service/plane.h"

class NarrativiumMachine;
class Portal;
class SimpleSteamEngine;
class StomperAdjacency;

using namespace Triggers;

namespace {
/// What the player has been told. Saved.
enum MillFlag {
    TOLD_SHOP,
    TOLD_UPGRADE,
    TOLD_WINDING,
    TOLD_COIN_TAP,
    TOLD_LONG_TAP,
    TOLD_MINES_COG,
    TOLD_FIRST_COG,
    TOLD_PRODUCER,
    TOLD_FIRST_COIN,
    TOLD_PINS,
    TOLD_ENGINE,
    TOLD_STOMPER,
    TOLD_NEIGHBOURS,
    TOLD_FINGERS,
    TOLD_TRAPDOOR,
    TOLD_ROOMS,
    TOLD_ENGINE_UPGRADE,
    TOLD_COAL,
    TOLD_CAVERN,
    TOLD_DRONE,
    TOLD_STEAM,
    TOLD_BALLOON,
    TOLD_PORTAL,
    TOLD_NARRATIVIUM,
    TOLD_MISSING_PART,
    TOLD_BALLOON_TAP,
    TOLD_LUMPS,
    END_OF_MILL_FLAGS
};
static_assert(int(END_OF_MILL_FLAGS) <= SHOWN_OFFERS);
}  // namespace

static constexpr Unlock UNLOCKS[] = {
    {classOf<Cogwheel>(), 2, "PURC_COG21BIG"},
    {classOf<BuildingRoom>(), 2, "PURCH_MONEYPRODUCER"},
    {classOf<BuildingBalcony>(), 1, "PURC_BALLOONPUMP"},
    {classOf<BuildingTower>(), 1, "PURC_ELECTRICGEN"},
    {classOf<ElectricEnergyGenerator>(), 1, "PURC_GLASS"},
    {classOf<ElectricEnergyGenerator>(), 1, "PURC_TELEPORT"},
    {classOf<BuildingCellar>(), 2, "PURC_PORTAL"},
};

static const Machine* findFirst(const World& world, const ObjectClass* type) {
    return as<Machine>(world.factory->findObjectOfType(type));
}

/// Whatever screen it is shown on now, the first one began at 0.
static bool hasWidened(const World& world) { return world.maxShownRect.left < 0; }

// ---- lessons -------------------------------------------------------------------------------------------------------

constexpr std::string_view TRAPDOOR_LESSON = "You can close or open the trapdoor by tapping on it";

/// With all the others in its floor.
static bool holdsUpCoins(const HoleInFloor& hole) {
    const auto* const room = hole.findConnectedObjectOfType<BuildingRoom>();
    const auto isOpen = [](const Connection* link) {
        const auto* const one = as<const HoleInFloor>(link->obTo);
        return one && !one->isClosed;
    };
    if (!room || std::ranges::any_of(room->outgoingConnections(), isOpen)) return false;
    for (const ItemTransported* item : hole.world().items)
        if (item->isMoney() && !item->isPooled() && room->getIntersectingRect().contains(item->position())) return true;
    return false;
}

static HoleInFloor* findHinderingTrapdoor(const World& world) {
    for (HoleInFloor* hole : world.factory->findAll<HoleInFloor>())
        if (holdsUpCoins(*hole)) return hole;
    return nullptr;
}

/// Whoever leaves it closed all the same hears no more of it until he has opened it.
static void teachOpening(World& world, Ref<const HoleInFloor> told = nullptr) {
    constexpr double PATIENCE = 10;
    if (world.trigCont->getParamOfId(TOLD_TRAPDOOR) >= getTimes2Repeat(world)) return;
    const auto isForgotten = [&world, told]() mutable {
        if (told && (!told->isClosed || told->isQueued4Removal)) told = nullptr;
        return !told && findHinderingTrapdoor(world);
    };
    const auto teach = [&world] {
        HoleInFloor* const hole = findHinderingTrapdoor(world);
        world.tutController->createObjectTapTutorial(*hole, TRAPDOOR_LESSON, [hole] { return !hole->isClosed; });
        teachOpening(world, hole);
    };
    world.trigCont->registerTrigger(
        {lasting(world, PATIENCE, urgent(world, TOLD_TRAPDOOR, isForgotten)), teach, false, TOLD_TRAPDOOR});
}

static void teachTrapdoor(World& world) {
    const Condition hasMinted = first<ProducerOfCoin>(world, [](auto& mint) { return mint.lifetimeEarnings > 10; });
    const auto isShutAndOpened = [wasClosed = std::make_shared<bool>()](const HoleInFloor& hole) {
        *wasClosed |= hole.isClosed;
        return *wasClosed && !hole.isClosed;
    };
    registerOnce(world, TOLD_TRAPDOOR, until([&world] { return world.money > 10'000; }, undisturbed(world, hasMinted)),
                 trigAct_TapOnObjTutorial<HoleInFloor>(world, TRAPDOOR_LESSON, isShutAndOpened));
}

/// Once the player can pay for so many levels of the first of a class, unless he has bought one already.
static void teachUpgrade(World& world, MillFlag flag, const ObjectClass* type, int levels, std::string_view text) {
    registerOnce(world, flag, undisturbed(world, affordableFirstLevels(world, type, levels)),
                 trigAct_TutSayAboutNewUpgrade(world, type, text));
}

static void teachEngine(World& world) {
    static constexpr std::string_view ENGINE = "PURC_WINDUPENG";
    const auto hasShopped = [&world] {
        return world.factory->find<WindupClockworkEngine>() || world.factory->find<CoinStomper>();
    };
    registerOnce(world, TOLD_SHOP, until(hasShopped, undisturbed(world, affordable(world, ENGINE))),
                 teachBuying(world, ENGINE));
}

/// It has no coal left, nor a drill that brings it more.
static bool isMinedOut(const CoalMine& mine) {
    const auto* const drill = mine.findConnectedObjectOfType<ExpandableDrill>();
    return mine.getCoalUnderground() <= 0 && (!drill || !drill->willBringCoal());
}

/// It drives a machine that could work.
static bool isOfUse(const ProcessorOfItems& cog) {
    return std::ranges::any_of(cog.outgoingConnections(), [](const Connection* link) {
        const auto* const mine = as<const CoalMine>(link->obTo);
        return is<Machine>(link->obTo) && !is<Cogwheel>(link->obTo) && !(mine && isMinedOut(*mine));
    });
}

/// Through a chain.
static bool hasSteam(const ProcessorOfItems& cog) {
    return findFirst(cog.world(), classOf<SimpleSteamEngine>()) && cog.phiGeneratedByThisFrame != 0;
}

static bool lacksEngine(const Machine& cog) {
    return is<const Cogwheel>(&cog) && isOfUse(cog) && !hasSteam(cog) && findEnginesOf(cog).empty();
}

/// From a money machine, from balloons that land on a balcony, or through the trapdoor above.
static bool getsCoins(const Machine& room) {
    return std::ranges::any_of(room.outgoingConnections(), [&room](const Connection* link) {
        const auto* const other = as<const Machine>(link->obTo);
        return is<const ProducerOfCoin>(other) ||
               (is<const BuildingBalcony>(other) && other->findConnectedObjectOfType<BalloonPumper>()) ||
               (is<const BuildingRoom>(other) && other->y() < room.y() && getsCoins(*other));
    });
}

/// A room whose coins can't leave it.
static bool lacksTrapdoor(const Machine& machine) {
    const auto* const room = as<const BuildingRoom>(&machine);
    return room && room->hasStoreyBelow() && getsCoins(*room) && !room->findConnectedObjectOfType<Passage>();
}

/// What is cheap, and without it a machine earns nothing.
struct Part {
    std::string_view kit;
    bool (*isMissing)(const Machine&);
};
constexpr Part ENGINE{"PURC_WINDUPENG", lacksEngine}, TRAPDOOR{"PURC_HOLE", lacksTrapdoor};

using Machines = std::vector<Ref<const Machine>>;

static const Machine* findNeedy(const World& world, const Part& part, const Machines& told = {}) {
    for (const Machine* machine : world.objects)
        if (part.isMissing(*machine) && std::ranges::count(told, machine, &Ref<const Machine>::get) == 0)
            return machine;
    return nullptr;
}

/// It turns what could work, or a train.
static bool isWorthTurning(const ProcessorOfItems& cog) {
    return isOfUse(cog) || cog.findConnectedObjectOfType<Cogwheel>();
}

/// An engine that has nothing to do, as over an empty mine. A new one would cost many times as much as the last.
static WindupClockworkEngine* findSpare(const World& world, const Part& part) {
    const auto isOfNoUse = [](const Connection* link) { return !isWorthTurning(*link->obTo); };
    if (part.kit == ENGINE.kit)
        for (WindupClockworkEngine* engine : world.factory->findAll<WindupClockworkEngine>())
            if (std::ranges::all_of(engine->outgoingConnections(), isOfNoUse)) return engine;
    return nullptr;
}

/// Unless the machine gets it in another way, say from a train that now reaches it.
static Action teachGetting(Part part, const Machine& needy) {
    return [part, machine = Ref(&needy)] {
        World& world = machine->world();
        WindupClockworkEngine* const spare = findSpare(world, part);
        const Cogwheel* const last = findLastCog(*machine);  // none where it has no row yet
        const Machine& goal = last ? *last : *machine;
        if (spare && tryToLead(*spare, goal, "This engine has nothing to do: hold it, and move it")) return;
        const auto isNeeded = [=] { return part.isMissing(*machine); };
        world.tutController->createOpenShopTutorial(part.kit, machine, isNeeded);
    };
}

/// At once, and once for each machine.
static void teachPart(World& world, const Part& part, const Machines& told = {}) {
    if (world.trigCont->getParamOfId(TOLD_MISSING_PART) >= getTimes2Repeat(world)) return;
    const auto isDue = [=, &world] {
        return (canAfford(world, part.kit) || findSpare(world, part)) && findNeedy(world, part, told);
    };
    world.trigCont->registerTrigger({lasting(world, 5, undisturbed(world, isDue)),
                                     [=, &world] {
                                         Machines all = told;
                                         const Machine* const needy = all.emplace_back(findNeedy(world, part, told));
                                         teachGetting(part, *needy)();
                                         teachPart(world, part, all);
                                     },
                                     false, TOLD_MISSING_PART});
}

/// Again, while he has nothing better to do, or has to save for it.
static FindOffer offerPart(const Part& part) {
    return [part](World& world) -> std::optional<Offer> {
        const Machine* const needy = findNeedy(world, part);
        if (!needy) return {};
        std::optional<Offer> offer = offerKit(world, part.kit, 2, needy);
        if (!offer) return {};
        offer->teach = teachGetting(part, *needy);
        if (findSpare(world, part)) offer->price = 0;
        return offer;
    };
}

/// It would turn what could work, and nothing else does.
static bool isMissed(const ClockworkEngine& engine) {
    return std::ranges::any_of(engine.outgoingConnections(), [](const Connection* link) {
        const ProcessorOfItems& cog = *link->obTo;
        return !hasSteam(cog) && std::ranges::all_of(findEnginesOf(cog), &ClockworkEngine::hasRunDown) &&
               isWorthTurning(cog);
    });
}

static bool hasDrone(const World& world) {
    return first<FlyingWinder>(world, [](auto& drone) { return !drone.isOutOfCoal(); })();
}

/// Nothing else is offered before its lesson comes, as long as there is one.
static std::optional<Offer> awaitWinding(World& world) {
    const bool isStillTaught = world.trigCont->getParamOfId(TOLD_WINDING) < getTimes2Repeat(world);
    if (!isStillTaught || hasDrone(world) || !findStoppedEngine(world, isMissed)) return {};
    return Offer{std::numeric_limits<double>::max(), {}, {}, INFINITY};
}

/// The drone winds them all, but it may have too much to do, or no coal.
static double getPatience(const World& world) { return hasDrone(world) ? 50 : 10; }

/// In a minute. Each balloon keeps flying, and brings a coin every time.
static double findIncome(const Machine& machine) {
    constexpr double FLIGHTS = 50;
    const double ofCycle = (is<const BalloonPumper>(&machine) ? FLIGHTS : 1) * machine.getOutputCoefFromParams();
    return machine.getCyclesPerMinute() * ofCycle;
}

/// Coins are what all the rest is there for: their worth comes first, even for those who buy levels on their own. After some
/// nights nearly all of them come from balloons, and levels of the mint cost billions for little.
static std::optional<Offer> offerCoins(World& world) {
    const bool doMintsEarn =
        earned(world, Earning::FIRST_MACHINE) > .1 * world.coinsStatsController->totalEarningsThisRound;
    std::optional<Offer> best = doMintsEarn ? offerBestLevels<ProducerOfCoin>(world, findIncome)
                                            : offerBestLevels<BalloonPumper>(world, findIncome);
    if (best) best->growth = INFINITY;
    return best;
}

/// The safe's levels add to every coin, a little each, and the eleventh as much as all before.
static std::optional<Offer> offerSafe(World& world) {
    constexpr int MOST_LEVELS = 11;
    auto* const safe = world.factory->find<ReceiverOfCoins>();
    const int levels = safe ? std::min(MOST_LEVELS, safe->calcMaxNumberOfUpgrades4Money(world.money / 10)) : 0;
    if (levels == 0) return {};
    const auto teach = [=] {
        safe->world().tutController->createNewUpgradeTutorial(*safe, "You can upgrade the machine", levels);
    };
    return Offer{safe->getNextUpgradePrice(levels), teach, nameLevels(*safe, levels), world.findGrowth(*safe, levels),
                 safe};
}

// ---- trains of cogs --------------------------------------------------------------------------------------------------

static constexpr Driven EARNERS{
    .cog = "PURC_COG21BIG", .findAll = findAllOf<ProducerOfCoin, BalloonPumper>, .findIncome = findIncome};

/// As good as the poorest of its kind, once it has as many levels, which he must have the money for. It needs a seat of its
/// own.
template <class Earner, class Seat>
static FindOffer offerAnother(std::string_view kit, std::string_view seatKit) {
    return [=](World& world) -> std::optional<Offer> {
        constexpr double LEVELS_SO_FAR = 2;  // cost so many times the next one
        const std::vector<Earner*> likes = world.factory->findAll<Earner>();
        if (likes.empty()) return {};
        const Earner& poorest = **std::ranges::min_element(likes, {}, [](auto* one) { return findIncome(*one); });
        const double income = EARNERS.findWholeIncome(world);
        if (income == 0) return {};
        const double growth = 1 + findIncome(poorest) / income;
        const std::vector<Seat*> seats = world.factory->findAll<Seat>();
        const auto free = std::ranges::find_if(seats, [](const Seat* seat) {
            const auto* const storey = as<const Storey>(seat);
            return !seat->template findConnectedObjectOfType<Earner>() && !(storey && storey->isDeadEnd());
        });
        std::optional<Offer> offer =
            free != seats.end() ? offerKit(world, kit, growth, *free) : offerKit(world, seatKit, growth);
        if (offer) offer->price += LEVELS_SO_FAR * poorest.getNextUpgradePrice();
        return offer && offer->price <= world.money ? offer : std::nullopt;
    };
}

static constexpr std::string_view MINE = "PURC_COALMINE", DRONE = "PURC_DRONE";

/// And what its coal is good for.
static void teachMining(World& world) {
    if (!findFirst(world, classOf<CoalMine>())) teachBuying(world, MINE)();
    trigAct_TutShowCharacterComic(world, 29, classOf<SurfaceDeposit>())();
}

/// A coal deposit that nothing keeps a new mine from. Deeper ones are for drills.
static bool hasPlace4Mine(const World& world, const std::vector<CoalMine*>& mines) {
    constexpr double DEPTH = 100, WIDTH = 300;
    return std::ranges::any_of(world.factory->findAll<SurfaceDeposit>(), [&](const Machine* deposit) {
        const auto isInTheWay = [=](const Machine* mine) { return std::abs(mine->x() - deposit->x()) < WIDTH; };
        return deposit->y() <= mines[0]->y() + DEPTH && world.maxShownRect.contains(deposit->position()) &&
               std::ranges::none_of(mines, isInTheWay);
    });
}

/// Without coal the drone winds nothing, and at night all stands still: the first mine, and a new one once all are empty and
/// their heaps won't last for a night.
static std::optional<Offer> offerCoal(World& world) {
    constexpr double FOR_A_NIGHT = 2000;
    const std::vector<CoalMine*> mines = world.factory->findAll<CoalMine>();
    if (mines.empty()) {
        constexpr double GROWTH = 3;  // more than another money machine, as the nights begin to pay
        std::optional<Offer> first = offerKit(world, MINE, GROWTH);
        if (first) first->teach = [&world] { teachMining(world); };
        return first;
    }
    double dug = 0;
    for (const CoalHeap* heap : world.factory->findAll<CoalHeap>()) dug += heap->storedResources;
    const auto isEmpty = [](const CoalMine* mine) { return isMinedOut(*mine); };
    if (dug > FOR_A_NIGHT || !std::ranges::all_of(mines, isEmpty) || !hasPlace4Mine(world, mines)) return {};
    return offerKit(world, MINE, canAfford(world, MINE) ? INFINITY : 2);
}

/// Before all else: it makes every night pay many times as much.
static std::optional<Offer> offerDrone(World& world) {
    if (!canAfford(world, DRONE) || findFirst(world, classOf<FlyingWinder>())) return {};
    return offerKit(world, DRONE, INFINITY);
}

/// And the nearest coal for it.
static std::optional<Aimless> findIdleDrill(const World& world) {
    const std::vector drills = world.factory->findAll<ExpandableDrill>();
    if (drills.empty() || drills.back()->drillMode() != ExpandableDrill::AIMING) return {};
    std::vector<SurfaceDeposit*> deposits = world.factory->findAll<SurfaceDeposit>();
    std::erase_if(deposits, [](const SurfaceDeposit* one) { return !one->outgoingConnections().empty(); });
    const auto nearest = std::ranges::min_element(deposits, {}, [from = drills.back()->position()](auto* one) {
        return Routines::getDistBetweenPoints(from, one->position());
    });
    if (nearest == deposits.end()) return {};
    return Aimless{drills.back(), (*nearest)->position()};
}

/// Each brings the coins of a long way at once: in between it looks as if the income fell.
static void explainBalloonsPauses(World& world) {
    constexpr int COIN = 31;
    const auto hasFallen = [&world, before = 0.]() mutable {
        constexpr double FORGOTTEN = .001, FIRST_MINUTES = 180;  // each second, and after a night
        if (world.timeController->getSteadyPlayTime() < FIRST_MINUTES) return false;
        before = std::max(MenuController::menu->income(), (1 - FORGOTTEN) * before);
        return hasIncomeFallen(before) && earnsByBalloons(world);
    };
    registerOnce(world, TOLD_LUMPS, undisturbed(world, hasFallen), [] {
        Messages::announce({.name = "Balloons!",
                            .description = "They come home in turns: your income goes up and down.",
                            .symbol = COIN});
    });
}

static void teachTaps(World& world) {
    TutorSpritesController& tutor = *world.tutController;
    teachTappingBalloons<ScoutBalloon>(world, TOLD_BALLOON_TAP, "Tap a balloon that comes home: it pays double",
                                       [](const ScoutBalloon& balloon) { return balloon.isHomeward; });
    registerOnce(world, TOLD_COIN_TAP, trigCond_MustShowTapTutor(world),
                 withFirst<ProducerOfCoin>(world, [&tutor](auto& mint) { tutor.createTapCoinTutorial(mint); }));
    registerOnce(world, TOLD_LONG_TAP,
                 undisturbed(world, first<CoinStomper>(world, [](auto& one) { return one.totalLifeTime > 60; })),
                 withFirst<CoinStomper>(world, [&tutor](auto& stomper) {
                     tutor.createObjectLongTapTutorialExpanded(stomper);
                     tutor.createComicsPage(27);
                 }));
}

static void teachCogs(World& world) {
    const auto findIdleCogOfMine = [&world] {
        const Machine* const mine = findFirst(world, classOf<CoalMine>());
        Cogwheel* const cog = mine ? mine->findConnectedObjectOfType<Cogwheel>(true, false) : nullptr;
        return cog && std::abs(cog->totalPhiGeneratedByLifetime) < 4 * PI ? cog : nullptr;
    };
    registerOnce(world, TOLD_MINES_COG, undisturbed(world, findIdleCogOfMine),
                 [=, &world] { world.tutController->createWheelTutorial(*findIdleCogOfMine()); });
    registerOnce(world, TOLD_FIRST_COG, trigCond_HasSingleUnrotatedCog(world), trigAct_CreateRotationCogTut(world));
}

static void introduceMachines(World& world) {
    introduce(world, TOLD_PORTAL, classOf<Portal>(), 34);
    introduce(world, TOLD_BALLOON, classOf<ScoutBalloon>(), 33);
    introduce(world, TOLD_STEAM, classOf<SimpleSteamEngine>(), 32);
    introduce(world, TOLD_DRONE, classOf<FlyingWinder>(), 31);
    introduce(world, TOLD_CAVERN, classOf<UndergroundCavern>(), 30);
    const auto isWorthMining = [&world](const SurfaceDeposit& deposit) {
        return deposit.totalLifeTime > 60 && canAfford(world, MINE);
    };
    registerOnce(world, TOLD_COAL, undisturbed(world, first<SurfaceDeposit>(world, isWorthMining)),
                 [&world] { teachMining(world); });
    tell(world, TOLD_ROOMS, exists(world, classOf<BuildingRoom>(), 2), [&world] {
        if (!findFirst(world, classOf<BuildingBalcony>())) teachBuying(world, "PURC_BALCONY")();
        trigAct_TutShowCharacterComic(world, 28, classOf<BuildingRoom>(), false)();
    });
    tell(world, TOLD_NEIGHBOURS, exists(world, classOf<StomperAdjacency>()),
         trigAct_TutShowCharacterComic(world, 26, classOf<CoinStomper>()));
    introduce(world, TOLD_STOMPER, classOf<CoinStomper>(), 25);
    introduce(world, TOLD_ENGINE, classOf<WindupClockworkEngine>(), 24);
    registerOnce(world, TOLD_FIRST_COIN,
                 undisturbed(world, [&world] { return earned(world, Earning::FIRST_MACHINE) >= 1; }),
                 trigAct_TutShowCharacterComic(world, 23, classOf<ProducerOfCoin>()));
    introduce(world, TOLD_PRODUCER, classOf<ProducerOfCoin>(), 22);
    introduce(world, TOLD_NARRATIVIUM, classOf<NarrativiumMachine>(), 10);
}

// ---- more room, and more to buy ------------------------------------------------------------------------------------

static void widenForSecondRoom(World& world) {
    const PurchaseParam* const room = world.shop->getPurchaseParamOfCode("PURC_ROOM");
    always(
        world,
        until([&world] { return hasWidened(world); }, [room] { return room->unlockStatus != PurchaseParam::HIDDEN; }),
        [&world] {
            const Rect was = world.maxShownRect;
            const double aside = 1.5 * was.width();
            world.setMaxShownRect({was.left - aside, was.top - was.height(), was.right + aside, was.bottom + 350});
        });
}

static void unlockKits(FactoryWorld& world) {
    const auto hasHeapOf = [&world](double coal) {
        return trigCond_NumOfObjOfClassExists(world, classOf<CoalHeap>(), 1, std::greater_equal(), {coal});
    };
    const auto hasStoreysAboveFirst = [&world](int storeys) {
        return [=, &world] {
            return std::ranges::any_of(world.factory->findAll<BuildingRoom>(), [&](const Machine* room) {
                return world.groundLevel - room->y() > storeys * room->intersectionRect.height();
            });
        };
    };
    const auto hasRoomLinkedBy = [&world](ConnectionType type) {
        return [=, &world] {
            for (const Machine* room : world.factory->findAll<BuildingRoom>())
                for (const Connection* link : room->incomingConnections())
                    if (link->obFromPin() && link->obFromPin()->connectionType == type) return true;
            return false;
        };
    };
    const auto canDrill = [&world] {
        const int caverns = world.calcObjectsOfType<UndergroundCavern>();
        return caverns > 1 || (caverns == 1 && world.factory->find<SurfaceDeposit>());
    };
    const std::pair<Condition, std::string_view> byShape[] = {
        {hasHeapOf(5), "PURC_DRONE"},
        {hasHeapOf(100), "PURCH_STEAMENGINE"},
        {hasStoreysAboveFirst(1), "PURC_BALCONY"},
        {hasStoreysAboveFirst(2), "PURC_TOWER"},
        {hasRoomLinkedBy(CONN_BASEMENT4BUILDINS), "PURC_HOLE"},
        {hasRoomLinkedBy(CONN_BLDG_VERT), "PURC_DOOR"},
        {canDrill, "PURC_DRILLMECH"},
    };
    for (const auto& [condition, kit] : byShape) always(world, condition, trigAct_UnlockPurchaseByName(world, kit));
    registerUnlocks(world, UNLOCKS);
}

/// What a stomper or a magnifying glass adds counts by its share of the income, and nothing where no coin has passed it.
static double findShare(const CoinRaiser& raiser) {
    if (raiser.lifetimeEarnings == 0) return 0;
    const double added = 60 * raiser.getOutputCoefFromParams() / raiser.rechargeFullTime();
    return added / (added + EARNERS.findWholeIncome(raiser.world()));
}

/// An engine's levels do as much as their speed does for what it turns, which may be fast enough.
double FactoryWorld::findGrowth(Machine& machine, int levels) {
    const double growth = World::findGrowth(machine, levels);
    if (const auto* raiser = as<CoinRaiser>(&machine)) return 1 + (growth - 1) * findShare(*raiser);
    if (const auto* safe = as<ReceiverOfCoins>(&machine)) return safe->findGrowth(levels);
    if (!is<ClockworkEngine>(&machine) && !is<ElectricEnergyGenerator>(&machine)) return growth;
    double most = 1;
    for (const Machine* driven : objects) {
        const auto* const cog = driven->optimalOmegaChecker ? driven->findConnectedObjectOfType<Cogwheel>() : nullptr;
        if (cog && drivesRowOf(machine, *cog)) most = std::max(most, findGrowthWithSpeed(*driven, growth));
    }
    return most;
}

std::string_view FactoryWorld::findWhatStoodStill() const {
    if (first<FlyingWinder>(*this, [](auto& drone) { return drone.isOutOfCoal(); })())
        return "The drone ran out of coal. Upgraded, it winds more with less.";
    if (factory->findObjectOfType(classOf<SimpleSteamEngine>())) return "";
    const std::vector<WindupClockworkEngine*> engines = factory->findAll<WindupClockworkEngine>();
    if (engines.empty()) return "Without an engine nothing turns while you are away.";
    if (!std::ranges::all_of(engines, &WindupClockworkEngine::hasRunDown)) return "";
    return factory->find<FlyingWinder>() ? "The engines ran down while you were away."
                                         : "The engines ran down. A drone, fed with coal, keeps them wound.";
}

// ---- all of them ---------------------------------------------------------------------------------------------------

void FactoryWorld::createTriggers4World() {
    adviseSaver(*this,
                {"PURC_ROOM", "PURCH_MONEYPRODUCER", "PURC_BALCONY", "PURC_BALLOONPUMP", "PURC_CELLAR", "PURC_PORTAL"},
                {awaitWinding, offerDrone, offerCoal, offerCoins, offerSafe, offerCogs(EARNERS), offerPart(ENGINE),
                 offerPart(TRAPDOOR), offerAnother<BalloonPumper, BuildingBalcony>("PURC_BALLOONPUMP", "PURC_BALCONY"),
                 offerAnother<ProducerOfCoin, BuildingRoom>("PURCH_MONEYPRODUCER", "PURC_ROOM")});
    registerOnce(*this, TOLD_FINGERS, undisturbed(*this, [this] { return hasWidened(*this); }),
                 [this] { tutController->createFullFingerDragTutorial(); });
    teachTrapdoor(*this);
    teachOpening(*this);
    registerOnce(*this, TOLD_PINS, trigCond_IsPlacing(classOf<WindupClockworkEngine>()),
                 [this] { tutController->createFullPinsTutorial4Factory(); });
    teachUpgrade(*this, TOLD_ENGINE_UPGRADE, classOf<WindupClockworkEngine>(), 2, "Don't forget about upgrades");
    teachUpgrade(*this, TOLD_UPGRADE, classOf<ProducerOfCoin>(), 1, "You can upgrade the machine");
    teachMovingEngine(*this, EARNERS);
    teachAiming(*this, [this] { return findIdleDrill(*this); });
    teachPart(*this, ENGINE);
    teachPart(*this, TRAPDOOR);
    teachEngine(*this);
    teachWinding(
        *this, TOLD_WINDING, 0, [this] { return findStoppedEngine(*this, isMissed); },
        [this] { return getPatience(*this); });
    teachTaps(*this);
    teachCogs(*this);
    introduceMachines(*this);
    widenForSecondRoom(*this);
    unlockKits(*this);
    explainBalloonsPauses(*this);
    openAllMusic(*this, [this] { return money > 0; });
}

// The second run repeats every lesson; later ones only tell the story.
void FactoryWorld::resetTrigContProps() {
    World::resetTrigContProps();
    if (iterationNumber == 0) return;
    static const std::set<int> TOLD_AGAIN{TOLD_PRODUCER,       TOLD_FIRST_COIN, TOLD_NEIGHBOURS, TOLD_ROOMS,
                                          TOLD_ENGINE_UPGRADE, TOLD_COAL,       TOLD_CAVERN,     TOLD_DRONE,
                                          TOLD_STEAM,          TOLD_BALLOON,    TOLD_PORTAL,     TOLD_NARRATIVIUM};
    for (int flag = 0; flag < END_OF_MILL_FLAGS; ++flag)
        if (!TOLD_AGAIN.contains(flag)) trigCont->setParamOfId(flag, 1);
}
