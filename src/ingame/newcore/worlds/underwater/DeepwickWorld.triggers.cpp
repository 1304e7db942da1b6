// What happens in the ocean as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "globals/Translator.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleDuplicator.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleTube.h"
#include "ingame/newcore/descendants/machines/underwater/Drill.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"
#include "ingame/newcore/descendants/machines/underwater/HittingHammer.h"
#include "ingame/newcore/descendants/machines/underwater/MixingWhilrPool.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutCrab.h"
#include "ingame/newcore/descendants/machines/underwater/TapAccumulator.h"
#include "ingame/newcore/descendants/movers/underwater/SubCaravan.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "localparams/Ballanser.h"
#include "service/formatting.h"

class FoundLootbox;
class WaterNarrativiumMachine;
class WaterPortal;

using namespace Triggers;

/// What the player has been told. Saved.
enum DeepwickFlag {
    TOLD_TUBE_ENDS,
    TOLD_PORTAL_ENTRANCE,
    TOLD_SHOP,
    TOLD_LONG_TAP,
    TOLD_COG_TURN,
    TOLD_VOLCANO_TAP,
    TOLD_SEA,
    TOLD_INCOME,
    TOLD_HAMMER,
    TOLD_PINS,
    TOLD_COGS,
    TOLD_FINGERS,
    TOLD_UPGRADE,
    TOLD_UPGRADED,
    TOLD_CRAB,
    TOLD_ENGINE,
    TOLD_CARAVAN,
    TOLD_TREASURE,
    TOLD_SURFACE,
    TOLD_DRIVE,
    TOLD_TIRED_VOLCANO,
    TOLD_NARRATIVIUM,
    TOLD_FRESH_VOLCANO,
    TOLD_WASTED_VOLCANO,
    TOLD_TUBE,
    TOLD_TUBE_OUTPUT,
    TOLD_HEIGHT_OF_TUBE,
    TOLD_FRESH_HAMMER,
    TOLD_WINDING,
    TOLD_WEAK_HAMMER,
    TOLD_WHY_INCOME_SINKS,
    END_OF_DEEPWICK_FLAGS
};
static_assert(int(END_OF_DEEPWICK_FLAGS) <= SHOWN_OFFERS);

static constexpr Unlock UNLOCKS[] = {
    {classOf<OxygenVolcano>(), 2, "PURC_TUBE"},       {classOf<BubbleTube>(), 1, "PURC_SWITCH"},
    {classOf<MixingWhilrPool>(), 1, "PURC_GAS2TANK"}, {classOf<HittingHammer>(), 1, "PURC_COG21"},
    {classOf<Cogwheel>(), 1, "PURC_SMALLENGINE"},
};

static Action teachLongTap(World& world, const ObjectClass* type, std::string_view text = {}) {
    return [=, &world] {
        if (Machine* machine = as<Machine>(world.factory->findObjectOfType(type)))
            world.tutController->createObjectLongTapTutorial(*machine, text);
    };
}

static void teachCogs(DeepwickWorld& world) {
    TutorSpritesController& tutor = *world.tutController;
    const auto hasTurnedNewCog = [&world] {
        const Machine* newest = world.objects[world.objects.size() - 1];
        return newest->myClass == classOf<Cogwheel>() && std::abs(newest->totalPhiGeneratedByLifetime) > 10;
    };
    tell(
        world, TOLD_FINGERS, [=, &world] { return world.getWidthInScreens() >= 1.5 && hasTurnedNewCog(); },
        [&tutor] { tutor.createFullFingerDragTutorial(); });

    const auto isPlacingCog = [&world, isPlacing = trigCond_IsPlacing(classOf<Cogwheel>())] {
        return !hasBigTutorialOpen(world) && isPlacing();
    };
    registerOnce(
        world, TOLD_COGS, [=, &world] { return isPlacingCog() && world.calcObjectsOfType<Cogwheel>() > 1; },
        [&tutor] { tutor.createFullCogsTutorial4Deepwick(); });
    registerOnce(world, TOLD_PINS, isPlacingCog, [&tutor] { tutor.createFullPinsTutorial4Deepwick(); });
}

static void teachTaps(World& world) {
    const auto hasBreathed = [](OxygenVolcano& volcano) { return volcano.totalPhiGeneratedByLifetime >= 4 * PI; };
    registerOnce(world, TOLD_VOLCANO_TAP,
                 until(first<OxygenVolcano>(world, hasBreathed), [&world] { return isTutorialFree(world); }),
                 trigAct_TapOnObjTutorial<OxygenVolcano>(world, {}, hasBreathed));
    registerOnce(world, TOLD_COG_TURN, trigCond_HasSingleUnrotatedCog(world), trigAct_CreateRotationCogTut(world));
    tell(
        world, TOLD_LONG_TAP, [&world] { return world.getCorrespondingIngameTime() >= 180; },
        teachLongTap(world, classOf<AirCollector>()));
    tell(world, TOLD_TUBE_ENDS, exists(world, classOf<BubbleTube>()),
         teachLongTap(world, classOf<BubbleTube>(), "Press and hold to reposition the input and the output"));
    registerOnce(
        world, TOLD_PORTAL_ENTRANCE,
        [&world] { return world.narrativium4NextRun > 2000 && world.calcObjectsOfType<WaterPortal>() > 0; },
        teachLongTap(world, classOf<WaterPortal>(), "Press and hold to open the Portal entrance button"));
}

static void tellStory(DeepwickWorld& world) {
    const ObjectClass* base = classOf<AirCollector>();
    const auto page = [&world](int number, const ObjectClass* about) {
        return trigAct_TutShowCharacterComic(world, number, about, false);
    };
    introduce(world, TOLD_NARRATIVIUM, classOf<WaterNarrativiumMachine>(), 10);
    tell(world, TOLD_SURFACE,
         first<AirCollector>(
             world,
             [&world](const Machine& one) { return one.y() < world.getMaxStationHeightBelowWaterSurface2GoUpNext(); }),
         trigAct_TutShowCharacterComic(world, 21, base));
    introduce(world, TOLD_TREASURE, classOf<FoundLootbox>(), 19);
    tell(world, TOLD_CARAVAN, first<SubCaravan>(world, [](const Mover& one) { return !one.areAllSlotsClear(); }),
         page(20, nullptr));
    tell(world, TOLD_ENGINE, exists(world, classOf<SmallClockworkEngine>()), page(18, classOf<SmallClockworkEngine>()));
    tell(world, TOLD_CRAB, exists(world, classOf<ScoutCrab>()), page(17, classOf<ScoutCrab>()));
    tell(world, TOLD_UPGRADED, first<AirCollector>(world, [](const Machine& one) { return one.upgradeLevel > 0; }),
         page(16, base));
    tell(world, TOLD_HAMMER, exists(world, classOf<HittingHammer>()), page(15, classOf<HittingHammer>()));
    tell(
        world, TOLD_INCOME, [&world] { return world.money > 0; }, page(14, base));
    tell(world, TOLD_SEA, exists(world, base), page(13, classOf<OxygenVolcano>()));
}

// ---- volcanoes tire ------------------------------------------------------------------------------------------------

static constexpr std::string_view VOLCANOES_TIRE = "Volcanoes tire. The crab finds fresh ones. Sideways.",
                                  FRESH_VOLCANO = "A fresh volcano! A tube leads its bubbles home.",
                                  MOVE_HAMMER = "Hold the hammer, and move it to a fresh volcano";

static OxygenVolcano* findVolcanoOf(const Machine& hammer) {
    return hammer.findConnectedObjectOfType<OxygenVolcano>(false, true);
}

static OxygenVolcano* findTiredVolcano(const World& world) {
    for (const HittingHammer* hammer : world.factory->findAll<HittingHammer>())
        if (OxygenVolcano* const volcano = findVolcanoOf(*hammer); volcano && volcano->isTired()) return volcano;
    return nullptr;
}

static bool hasNeon(const World& world) {
    return std::ranges::any_of(world.factory->findAll<OxygenVolcano>(),
                               [](const OxygenVolcano* one) { return one->producedGasType == OxygenBubble::NEON; });
}

/// On the base: with it, neon makes coins dearer.
static const ExpandedAirConvertor* findNeonTank(const World& world) {
    for (const auto* tank : world.factory->findAll<ExpandedAirConvertor>())
        if (tank->gasTypeId == OxygenBubble::NEON) return tank;
    return nullptr;
}

static bool isWanted(const OxygenVolcano& volcano) {
    return volcano.producedGasType == OxygenBubble::OXYGEN ||
           (volcano.producedGasType == OxygenBubble::NEON && findNeonTank(volcano.world()));
}

static bool areInLine(const Machine& one, const Machine& other) { return std::abs(one.x() - other.x()) < 60; }

/// Its bubbles go where they are of use.
static bool isLedHome(OxygenVolcano& volcano) {
    const ProcessorOfItems* const receiver = volcano.findReceiver();
    const auto* const duplicator = as<const BubbleDuplicator>(receiver);
    if (volcano.producedGasType == OxygenBubble::OXYGEN) return duplicator || is<const AirCollector>(receiver);
    const ExpandedAirConvertor* const tank = findNeonTank(volcano.world());
    return tank && (duplicator ? areInLine(*duplicator, *tank) : receiver == tank);
}

/// One without a tube, whose bubbles are lost.
static OxygenVolcano* findWastedVolcano(const World& world) {
    for (OxygenVolcano* volcano : world.factory->findAll<OxygenVolcano>())
        if (isWanted(*volcano) && !volcano->findReceiver() && !volcano->findConnectedObjectOfType<BubbleTube>())
            return volcano;
    return nullptr;
}

// ---- hammers go where they do most ---------------------------------------------------------------------------------

static Anvil* findAnvilOf(const Machine& hammer) { return hammer.findConnectedObjectOfType<Anvil>(false, true); }

/// It makes no coins, but enriches those that there are.
static bool isEnriching(const Anvil& struck) {
    const auto* const volcano = as<const OxygenVolcano>(&struck);
    return !volcano || volcano->producedGasType != OxygenBubble::OXYGEN;
}

/// That the base or its tank gets of one bubble.
static double findGasOfBubble(OxygenVolcano& volcano) {
    if (!isLedHome(volcano)) return 0;
    const auto* const first = as<const BubbleDuplicator>(volcano.findReceiver());
    const auto numDoublings = std::ranges::count_if(volcano.world().factory->findAll<BubbleDuplicator>(),
                                                    [=](const auto* one) { return first && areInLine(*one, *first); });
    return std::ldexp(volcano.outputVal * volcano.getOutputCoefFromParams(), int(numDoublings));
}

/// The coins that a blow on it brings.
static double findYield(Anvil& struck) {
    constexpr double OF_NEON = 1000;  // they grow with every bubble of it
    if (is<TapAccumulator>(&struck)) return 1;
    auto* const volcano = as<OxygenVolcano>(&struck);
    const double gas = volcano ? findGasOfBubble(*volcano) : 0;
    if (gas == 0 || isEnriching(struck)) return gas * OF_NEON;
    const AirCollector* const base = struck.world().factory->find<AirCollector>();  // none in a damaged save
    return base ? gas / volcano->neededPhi2ChangeState * base->getOutputCoefFromParams() : 0;
}

/// The base has so little left that its coins are not even twice as dear.
static bool isOutOfNeon(const World& world) {
    constexpr double DOUBLING = 10;
    const AirCollector* const base = world.factory->find<AirCollector>();
    return base && findNeonTank(world) && base->getPoints(OxygenBubble::NEON) < DOUBLING;
}

/// Loads that arrive for each coin of the base, which uses up one: while there are more, coins grow dearer and dearer.
static double findNeon4Coin(const World& world) {
    const ExpandedAirConvertor* const tank = findNeonTank(world);
    const AirCollector* const base = world.factory->find<AirCollector>();
    if (!tank || !base) return INFINITY;
    double neon = 0, oxygen = 0;
    for (OxygenVolcano* volcano : world.factory->findAll<OxygenVolcano>())
        (isEnriching(*volcano) ? neon : oxygen) += volcano->getCyclesPerMinute() * findGasOfBubble(*volcano);
    return oxygen > 0 ? neon / tank->gasCapacity * base->paramMaxGasCapacity.value() / oxygen : INFINITY;
}

static constexpr double ENOUGH_NEON = 1.5;  // for a coin: volcanoes tire

/// Much more oxygen would use up what the base has gathered, and with it nearly all of the income.
static bool canNeonBearOxygen(const World& world) {
    return isOutOfNeon(world) || findNeon4Coin(world) >= 2 * ENOUGH_NEON;
}

/// Accumulators make no coins: fewer than half of the hammers may strike them.
static bool canBusyAccumulator(const World& world) {
    const std::vector<HittingHammer*> hammers = world.factory->findAll<HittingHammer>();
    const auto numBusy = std::ranges::count_if(
        hammers, [](const HittingHammer* one) { return one->findConnectedObjectOfType<TapAccumulator>(false, true); });
    return 2 * numBusy + 1 < std::ssize(hammers);
}

static bool needsBlows(const Anvil& struck) {
    if (is<const TapAccumulator>(&struck)) return canBusyAccumulator(struck.world());
    return isEnriching(struck) ? findNeon4Coin(struck.world()) < ENOUGH_NEON : canNeonBearOxygen(struck.world());
}

/// One that is led home, but that nothing strikes.
static OxygenVolcano* findIdleVolcano(const World& world) {
    for (OxygenVolcano* volcano : world.factory->findAll<OxygenVolcano>())
        if (!volcano->findConnectedObjectOfType<HittingHammer>() && isLedHome(*volcano) && needsBlows(*volcano))
            return volcano;
    return nullptr;
}

/// Of those with room for one more hammer.
static Anvil* findBestAnvil(const World& world) {
    Anvil* best = nullptr;
    double most = 0;
    for (Machine* machine : world.objects) {
        auto* const anvil = as<Anvil>(machine);
        const double yield = anvil ? findYield(*anvil) : 0;
        if (yield <= most || !anvil->findFreeSeat() || !needsBlows(*anvil)) continue;
        most = yield;
        best = anvil;
    }
    return best;
}

/// Accumulators pay through the night, when volcanoes are tired: only what is far better is worth leaving them for.
static bool isWorthLeaving(Anvil& now, Anvil& best) {
    return findYield(best) >= (is<TapAccumulator>(&now) ? 10 : 2) * findYield(now);
}

/// None that a cog drives: elsewhere it would do but a part of its work.
static HittingHammer* findHammer2Move(const World& world) {
    Anvil* const best = findBestAnvil(world);
    if (!best) return nullptr;
    for (HittingHammer* hammer : world.factory->findAll<HittingHammer>())
        if (Anvil* const now = findAnvilOf(*hammer);
            now && hammer->incomingConnections().empty() && isWorthLeaving(*now, *best))
            return hammer;
    return nullptr;
}

static void teachMoving(HittingHammer& hammer) {
    const Ref<Anvil> goal = findBestAnvil(hammer.world());
    const auto findPlace = [&hammer, goal]() -> std::optional<Point> {
        Anvil* const now = findAnvilOf(hammer);
        const bool isOver = goal->isQueued4Removal || (now && findYield(*goal) <= findYield(*now));
        const ConnectorPin* const seat = isOver ? nullptr : goal->findFreeSeat();
        return seat ? std::optional(seat->outer()) : std::nullopt;
    };
    const std::string_view text =
        is<TapAccumulator>(goal.get()) ? "Hold the hammer, and move it to the tap accumulator" : MOVE_HAMMER;
    hammer.world().tutController->createMoveTutorial(hammer, text, findPlace);
}

/// The first levels of a hammer cost little, and do more than anything else.
static int countCheapLevels(const HittingHammer& hammer) {
    constexpr int CHEAP = 10;
    return std::max(0, CHEAP - hammer.upgradeLevel);
}

static HittingHammer* findWeakHammer(const World& world) {
    for (HittingHammer* hammer : world.factory->findAll<HittingHammer>())
        if (const int levels = countCheapLevels(*hammer);
            levels > 0 && hammer->getNextUpgradePrice(levels) <= world.money)
            return hammer;
    return nullptr;
}

static void teachWeakHammer(HittingHammer& hammer) {
    hammer.world().tutController->createNewUpgradeTutorial(hammer, "You can upgrade the machine",
                                                           countCheapLevels(hammer));
}

// ---- all bubbles rise in one column --------------------------------------------------------------------------------

static constexpr double HEIGHT_OF_TUBE = 580;   // its end, at least, over the bed that its volcano stands on
static constexpr double LEG = 68, BODY = 110;   // of a duplicator, under and over its middle
static constexpr double ROOM_UNDER_BASE = 120;  // for a duplicator on the end of a tube
static constexpr double ROOM_UNDER_TANK = 280;

/// Of the base, until it stands at this height.
static int countLevels2Reach(const World& world, double height) {
    const Machine* const base = world.factory->find<AirCollector>();
    return base ? int(std::ceil(std::max(0., base->y() - height) / DeepwickWorld::CLIMB_OF_LEVEL)) : 0;
}

/// Until a tube from the volcano fits under the base.
static int countLevels4Tube(const World& world, const OxygenVolcano& volcano) {
    return countLevels2Reach(world, volcano.y() - HEIGHT_OF_TUBE - ROOM_UNDER_BASE);
}

static void teachClimbing(World& world, int levels) {
    world.tutController->createNewUpgradeTutorial(*world.factory->find<AirCollector>(),
                                                  "Upgrade the base to produce more money", levels);
}

static bool isInColumn(const World& world, Point bubble) {
    const AirCollector* const base = world.factory->find<AirCollector>();
    return base && base->isStraightAbove(bubble);
}

/// In the column, but too low for tubes to end under it.
static bool isSunk(const BubbleDuplicator* one) {
    const World& world = one->world();
    return isInColumn(world, one->position()) &&
           one->y() + LEG > world.factory->find<OxygenVolcano>()->y() - HEIGHT_OF_TUBE;
}

static const BubbleDuplicator* findLowestDuplicator(const World& world) {
    const BubbleDuplicator* lowest = nullptr;
    for (const BubbleDuplicator* one : world.factory->findAll<BubbleDuplicator>())
        if (isInColumn(world, one->position()) && !isSunk(one) && (!lowest || one->y() > lowest->y())) lowest = one;
    return lowest;
}

/// Its tube loses the bubbles, or leads them past a duplicator, be it there or still to come.
static bool isAstray(OxygenVolcano* volcano) {
    const World& world = volcano->world();
    const BubbleTube* const tube = volcano->findConnectedObjectOfType<BubbleTube>();
    if (!tube || !isWanted(*volcano) || !tube->outgoingJoints().empty()) return false;
    if (!world.factory->find<AirCollector>()) return false;  // a damaged save
    const ProcessorOfItems* const receiver = volcano->findReceiver();
    if (!receiver) return true;
    if (volcano->producedGasType != OxygenBubble::OXYGEN)
        return !isLedHome(*volcano) && !is<const MixingWhilrPool>(receiver);
    const bool isPassing = findLowestDuplicator(world) || !isInColumn(world, tube->getMovedItemCoords(1));
    return is<const AirCollector>(receiver) && isPassing;
}

static OxygenVolcano* findStrayVolcano(const World& world) {
    const std::vector<OxygenVolcano*> volcanoes = world.factory->findAll<OxygenVolcano>();
    const auto stray = std::ranges::find_if(volcanoes, isAstray);
    return stray == volcanoes.end() ? nullptr : *stray;
}

static void teachLeading(OxygenVolcano& volcano) {
    const World& world = volcano.world();
    const auto findPlace = [&world, &volcano]() -> std::optional<Point> {
        if (!isAstray(&volcano)) return {};
        if (volcano.producedGasType != OxygenBubble::OXYGEN)
            return findNeonTank(world)->position() + Point{0, ROOM_UNDER_TANK};
        if (const Machine* const lowest = findLowestDuplicator(world)) return lowest->position() + Point{0, LEG};
        return world.factory->find<AirCollector>()->position() + Point{0, ROOM_UNDER_BASE};
    };
    const std::string_view text = volcano.producedGasType == OxygenBubble::OXYGEN
                                      ? "Hold the tube, zoom out, and lead its output under the base"
                                      : "Hold the tube, zoom out, and lead its output under the neon collector";
    world.tutController->createMoveTutorial(*volcano.findConnectedObjectOfType<BubbleTube>(), text, findPlace);
}

/// The highest tube or duplicator in the column, and where the next one can stand on it.
static std::pair<const Machine*, double> findTopOfColumn(const World& world) {
    std::pair<const Machine*, double> top{nullptr, INFINITY};
    const auto look = [&](const Machine* one, Point end) {
        if (end.y < top.second && isInColumn(world, end)) top = {one, end.y};
    };
    for (const BubbleTube* one : world.factory->findAll<BubbleTube>()) look(one, one->getMovedItemCoords(1));
    for (const BubbleDuplicator* one : world.factory->findAll<BubbleDuplicator>())
        look(one, one->position() - Point{0, BODY});
    return top;
}

// ---- the way to a fresh volcano ------------------------------------------------------------------------------------

/// The way to a fresh volcano, from its end.
static std::vector<Lesson> listWay2FreshVolcano(World& world) {
    TutorSpritesController& tutor = *world.tutController;
    const auto buyHammer = [&] { tutor.createOpenShopTutorial("PURC_HAMMER", findIdleVolcano(world)); };
    const auto moveHammer = [&world] { teachMoving(*findHammer2Move(world)); };
    const auto leadTube = [&world] { teachLeading(*findStrayVolcano(world)); };

    const auto findVolcano4Tube = [&world] {
        return findTiredVolcano(world) && canAfford(world, "PURC_TUBE") ? findWastedVolcano(world) : nullptr;
    };
    const auto findVolcanoInReach = [=, &world] {
        OxygenVolcano* const volcano = findVolcano4Tube();
        return volcano && countLevels4Tube(world, *volcano) == 0 ? volcano : nullptr;
    };
    const auto buyTube = [=, &tutor] { tutor.createOpenShopTutorial("PURC_TUBE", findVolcanoInReach()); };
    const auto showVolcano = [=, &world, &tutor] {
        OxygenVolcano& volcano = *findVolcanoInReach();
        tutor.createObjectTapTutorial(volcano, FRESH_VOLCANO, [&world, &volcano] {
            return world.visualization->screenRectWoMenuInWorld.contains(volcano.position() - Point{0, 300});
        });
    };
    const auto findLowBase = [=, &world]() -> const Machine* {
        const OxygenVolcano* const volcano = findVolcano4Tube();
        const int levels = volcano ? countLevels4Tube(world, *volcano) : 0;
        const Machine* const base = world.factory->find<AirCollector>();
        return levels > 0 && base->getNextUpgradePrice(levels) <= world.money ? base : nullptr;
    };
    const auto climb = [=, &world] { teachClimbing(world, countLevels4Tube(world, *findVolcano4Tube())); };

    const auto findVolcano4Hammer = [&world] {
        const PurchaseParam* const hammer = world.shop->getPurchaseParamOfCode("PURC_HAMMER");
        const bool canBuy = world.calcObjectsOfType<HittingHammer>() > 0 && hammer &&
                            hammer->getMachineCurrentPrice() < world.money / 2 && !findHammer2Move(world);
        return canBuy ? findIdleVolcano(world) : nullptr;
    };
    return {{TOLD_FRESH_HAMMER, findVolcano4Hammer, buyHammer},
            {TOLD_FRESH_VOLCANO, [&world] { return findHammer2Move(world); }, moveHammer},
            {TOLD_TUBE_OUTPUT, [&world] { return findStrayVolcano(world); }, leadTube},
            {TOLD_TUBE, findVolcanoInReach, buyTube},
            {TOLD_WASTED_VOLCANO, findVolcanoInReach, showVolcano},
            {TOLD_HEIGHT_OF_TUBE, findLowBase, climb}};
}

/// The least tired of those at work.
static const OxygenVolcano* findFreshestAtWork(const World& world) {
    const OxygenVolcano* freshest = nullptr;
    for (const HittingHammer* hammer : world.factory->findAll<HittingHammer>())
        if (const OxygenVolcano* const volcano = findVolcanoOf(*hammer);
            volcano && (!freshest || volcano->getTiredness() < freshest->getTiredness()))
            freshest = volcano;
    return freshest;
}

static bool areAllTired(const World& world) {
    const OxygenVolcano* const freshest = findFreshestAtWork(world);
    return freshest && freshest->isTired();
}

static void teachVolcanoes(DeepwickWorld& world) {
    tellAgain(world, {TOLD_WEAK_HAMMER, [&world] { return findWeakHammer(world); },
                      [&world] { teachWeakHammer(*findWeakHammer(world)); }});
    for (const Lesson& lesson : listWay2FreshVolcano(world)) tellAgain(world, lesson);
    tell(
        world, TOLD_TIRED_VOLCANO, [&world] { return findTiredVolcano(world); },
        [&world] {
            OxygenVolcano& volcano = *findTiredVolcano(world);
            world.tutController->createComicsPage(53, &volcano);
            trigAct_HighlightMachineWithScreenCentering(volcano);
        });
}

/// That the crab still needs to widen one of the sides soon. Each adds a load to what it brings there, but wears off.
static int countTaps4Crab(DeepwickWorld& world, const ScoutCrab& crab) {
    constexpr int WAYS = 4;  // to that side
    const auto findMissing = [&world](int heading) {
        const SentryProgress& side = world.getSentry(heading);
        return side.neededPoints - side.storedPoints;
    };
    const double load = crab.outputVal * crab.getOutputCoefFromParams() / (1 + crab.mouseTapBoost);
    const double loads = std::min(findMissing(-1), findMissing(1)) / load / WAYS;
    return loads > 1 ? int(std::clamp(std::ceil(loads + WAYS - 2 - crab.mouseTapBoost), 0., 1e6)) : 0;
}

/// Neon is worth more than all else, and every volcano after the first three may breathe it.
static bool mayFindNeon(const World& world) {
    constexpr int ALL_OF_OXYGEN = 3;
    return !hasNeon(world) && world.calcObjectsOfType<OxygenVolcano>() >= ALL_OF_OXYGEN;
}

/// Once a volcano is overdue, the crab finds it on the next side that it widens. Until then a higher base makes more of each
/// bubble.
static std::optional<Offer> offerVolcano(DeepwickWorld& world) {
    constexpr int MOST_TAPS = 40;
    const bool isNoneFresh = areAllTired(world);
    if (!world.isVolcanoOverdue()) {
        AirCollector* const base = world.factory->find<AirCollector>();
        return isNoneFresh && base ? offerLevels(*base) : std::nullopt;
    }
    if (!isNoneFresh && !mayFindNeon(world)) return {};
    ScoutCrab* const crab = world.factory->find<ScoutCrab>();
    const int taps = crab ? countTaps4Crab(world, *crab) : 0;
    if (taps == 0) return {};
    if (const auto levels = taps > MOST_TAPS ? offerLevels(*crab, VOLCANOES_TIRE) : std::nullopt) return levels;
    const auto teach = [&world, crab] {
        world.tutController->createObjectTapTutorial(
            *crab, VOLCANOES_TIRE, [=, &world] { return countTaps4Crab(world, *crab) == 0; }, {}, MOST_TAPS);
    };
    return Offer{.price = 0, .teach = teach, .name = crab->getLocalizedName()};
}

static constexpr std::string_view NEON_TANK = "PURC_GAS1TANK";

/// Neon brings more than anything else, once the base has a tank for it.
static std::optional<Offer> offerNeonTank(World& world) {
    if (!hasNeon(world) || findNeonTank(world)) return {};
    return offerKit(world, NEON_TANK, canAfford(world, NEON_TANK) ? INFINITY : 10);
}

/// For that tank, once the next volcano may breathe neon.
double DeepwickWorld::findReserve() const {
    const PurchaseParam* const tank = shop->getPurchaseParamOfCode(NEON_TANK);
    return tank && isVolcanoOverdue() && mayFindNeon(*this) ? tank->getMachineCurrentPrice() : 0;
}

static std::optional<Offer> offerHammer(World& world) {
    if (findHammer2Move(world)) return {};  // costs nothing
    const Anvil* const best = findBestAnvil(world);
    const int hammers = world.calcObjectsOfType<HittingHammer>();
    return best && hammers > 0 ? offerKit(world, "PURC_HAMMER", 1 + 1. / hammers, best) : std::nullopt;
}

/// For hammers that do less than half as much where they are.
static std::optional<Offer> offerAccumulator(World& world) {
    if (!canBusyAccumulator(world) || findHammer2Move(world)) return {};
    const Anvil* best = findBestAnvil(world);
    if (best && is<const TapAccumulator>(best)) return {};
    for (const HittingHammer* hammer : world.factory->findAll<HittingHammer>())
        if (OxygenVolcano* const volcano = findVolcanoOf(*hammer);
            volcano && hammer->incomingConnections().empty() && findYield(*volcano) <= .5)
            return offerKit(world, "PURC_TAPACCUM", 1 + 1. / world.calcObjectsOfType<HittingHammer>());
    return {};
}

/// None once a duplicator stands on it.
static const BubbleTube* findTubeOfNeon(const World& world) {
    for (OxygenVolcano* volcano : world.factory->findAll<OxygenVolcano>())
        if (isEnriching(*volcano) && is<ExpandedAirConvertor>(volcano->findReceiver()))
            return volcano->findConnectedObjectOfType<BubbleTube>();
    return nullptr;
}

/// Where all good bubbles pass: over the tubes, once they end in one column, and under a base that leaves room for it.
static std::optional<Offer> offerDuplicator(World& world) {
    static constexpr std::string_view KIT = "PURC_DUPLICATOR";
    if (world.calcObjectsOfType<OxygenVolcano>() < 2) return {};
    const std::vector<BubbleDuplicator*> duplicators = world.factory->findAll<BubbleDuplicator>();
    if (duplicators.empty() && !canAfford(world, KIT)) return offerKit(world, KIT, 2);
    if (OxygenVolcano* const stray = findStrayVolcano(world))
        return Offer{.price = 0, .teach = [stray] { teachLeading(*stray); }, .name = stray->getLocalizedName()};
    if (findNeon4Coin(world) < 2 * ENOUGH_NEON) {  // coins would grow cheaper again
        const BubbleTube* const tube = findTubeOfNeon(world);
        return tube ? offerKit(world, KIT, 2, tube) : std::nullopt;
    }
    const auto [top, height] = findTopOfColumn(world);
    if (!top) return {};
    if (const int levels = countLevels2Reach(world, height - LEG - 25)) {
        const Machine& base = *world.factory->find<AirCollector>();
        return Offer{.price = base.getNextUpgradePrice(levels),
                     .teach = [=, &world] { teachClimbing(world, levels); },
                     .name = nameLevels(base, levels)};
    }
    const auto sunk = std::ranges::find_if(duplicators, isSunk);
    if (sunk == duplicators.end()) return offerKit(world, KIT, 2, top);
    const auto lift = [&world, one = *sunk, place = Point{top->getMovedItemCoords(1).x, height - LEG}] {
        world.tutController->createMoveTutorial(*one, "Press and hold",
                                                [=] { return isSunk(one) ? std::optional(place) : std::nullopt; });
    };
    return Offer{.price = 0, .teach = lift, .name = (*sunk)->getLocalizedName()};
}

// ---- what cogs drive -----------------------------------------------------------------------------------------------

/// How often it turns for each time that it lifts gold. Each level halves the search for a deposit.
static double findTurns4Gold(const Drill& drill, int levels = 0) {
    const double search = std::ldexp(drill.neededPhi2ChangeState / Ballanser::depositFoundCoef, -levels);
    return 1 + search / std::max(1., 10 * drill.currentDepth);
}

/// In a minute.
static double findIncome(const Machine& driven) {
    const double amount = driven.outputVal * driven.getOutputCoefFromParams();
    if (const auto* const drill = as<const Drill>(&driven))
        return drill->optimalOmegaChecker->outputOmega * 60 * amount / findTurns4Gold(*drill);
    Anvil* const struck = findAnvilOf(driven);
    return struck ? driven.getCyclesPerMinute() * amount * findYield(*struck) : 0;
}

/// The dearer cogs are for drills.
static bool hasEnoughCogs(const Machine& driven) {
    constexpr int CHEAP = 4;
    return is<const HittingHammer>(&driven) && driven.world().calcObjectsOfType<Cogwheel>() >= CHEAP;
}

static constexpr Driven DRIVEN{.cog = "PURC_COG21",
                               .findAll = findAllOf<HittingHammer, Drill>,
                               .findIncome = findIncome,
                               .hasEnough = hasEnoughCogs};

static constexpr double GOLD = 20'000;  // that a fast drill digs up in a minute

static bool isSlow(const Drill& drill) {
    return drill.optimalOmegaChecker->adjustedOmega < drill.optimalOmegaChecker->optimalOmega;
}

/// Until it earns, its drive is worth so much.
static constexpr double MOST_4_DRIVE = 10 * GOLD;

/// Each machine adds but its share.
double DeepwickWorld::findGrowth(Machine& machine, int levels) {
    double growth = World::findGrowth(machine, levels);
    const bool isEngine = is<ClockworkEngine>(&machine);
    if (!isEngine && !is<HittingHammer>(&machine) && !is<Drill>(&machine)) return growth;
    const double income = DRIVEN.findWholeIncome(*this);
    if (income == 0) return growth;
    if (const auto* const drill = as<const Drill>(&machine))
        growth *= findTurns4Gold(*drill) / findTurns4Gold(*drill, levels);
    if (!isEngine) return 1 + (growth - 1) * findIncome(machine) / income;
    double whole = 1;
    for (const Machine* driven : DRIVEN.findAll(*this)) {
        const Cogwheel* const cog = findLastCog(*driven);
        if (!cog || !drivesRowOf(machine, *cog)) continue;
        const auto* const drill = as<const Drill>(driven);
        if (drill && isSlow(*drill) && machine.getNextUpgradePrice(levels) < MOST_4_DRIVE) return growth;
        whole += findIncome(*driven) / income * (findGrowthWithSpeed(*driven, growth) - 1);
    }
    return whole;
}

static const Drill* findSlowDrill(const World& world) {
    for (const Drill* drill : world.factory->findAll<Drill>())
        if (isSlow(*drill) && findLastCog(*drill)) return drill;
    return nullptr;
}

/// Its engine, and then what speeds it up most for its price, until it earns.
static std::optional<Offer> offerDrive(World& world) {
    constexpr int COGS = 3;  // at a time
    const Drill* const drill = findSlowDrill(world);
    if (!drill) return {};
    const Cogwheel* const last = findLastCog(*drill);
    const std::vector<ClockworkEngine*> engines = findEnginesOf(*last);
    if (engines.empty()) return offerKit(world, "PURC_SMALLENGINE", INFINITY, last);
    const std::optional<Offer> levels = offerLevels(*engines[0]);
    const std::optional<Laggard> laggard = findLaggard(world, DRIVEN);
    const bool isBehind = laggard && laggard->engine == engines[0];  // more cogs would only turn beside it
    std::optional<Offer> best = isBehind ? std::nullopt : offerKit(world, DRIVEN.cog, 2);
    if (best) best->teach = [drill] { teachCogs(*drill, DRIVEN.cog, COGS); };
    if (levels && (!best || levels->worth() > best->worth())) best = levels;
    return best && best->price < MOST_4_DRIVE ? best : std::nullopt;
}

/// Beyond an engine that lags behind, more of them would only turn beside it.
static std::optional<Offer> offerCogs(World& world) {
    return findLaggard(world, DRIVEN) ? std::nullopt : Triggers::offerCogs(DRIVEN)(world);
}

/// Whoever has paid for a drill shall not wait for its gold.
static void teachDrive(World& world) {
    const auto findNext = [&world]() -> const Machine* {
        const std::optional<Offer> next = offerDrive(world);
        if (!next || next->price > world.money) return nullptr;
        return next->machine ? next->machine : findLastCog(*findSlowDrill(world));
    };
    tellAgain(world, {TOLD_DRIVE, findNext, [&world] { offerDrive(world)->teach(); }});
    teachMovingEngine(world, DRIVEN);
}

/// It digs up more than the volcanoes breathe. A second one would need a drive of its own, whose cogs are dear by then.
static std::optional<Offer> offerDrill(World& world) {
    if (world.calcObjectsOfType<Drill>() > 0) return {};
    std::optional<Offer> drill = offerKit(world, "PURC_DRILL", 1);
    const std::optional<Offer> engine = offerKit(world, "PURC_SMALLENGINE", 1);
    if (!drill || !engine) return {};
    const double drive = engine->price + GOLD;  // with its levels and cogs
    drill->growth += GOLD / (1 + DRIVEN.findWholeIncome(world)) * drill->price / (drill->price + drive);
    return drill;
}

// ---- why the income sinks ------------------------------------------------------------------------------------------

static constexpr double MISSED_SHARE = .2;  // of the income

/// One that has earned before.
static const Drill* findSearchingDrill(const World& world) {
    const double income = DRIVEN.findWholeIncome(world);
    for (const Drill* one : world.factory->findAll<Drill>())
        if (one->isDigging && one->lifetimeEarnings > 0 &&
            findIncome(*one) * findTurns4Gold(*one) > MISSED_SHARE * income)
            return one;
    return nullptr;
}

std::string_view DeepwickWorld::findWhatStoodStill() const {
    if (findSearchingDrill(*this)) return "The drill is searching for its next deposit.";
    return areAllTired(*this) ? VOLCANOES_TIRE : "";
}

static bool hasRunDown(const Machine& driven) {
    const Cogwheel* const cog = driven.findConnectedObjectOfType<Cogwheel>();
    const std::vector<ClockworkEngine*> engines = cog ? findEnginesOf(*cog) : std::vector<ClockworkEngine*>();
    return !engines.empty() && std::ranges::all_of(engines, &ClockworkEngine::hasRunDown);
}

static bool areEnginesMissed(const World& world) {
    double slowed = 0;
    for (const Machine* driven : DRIVEN.findAll(world))
        if (hasRunDown(*driven)) slowed += findIncome(*driven);
    return slowed > MISSED_SHARE * DRIVEN.findWholeIncome(world);
}

/// How often the least tired of those at work has doubled its taps.
static int measureTiredness(const World& world) {
    constexpr double MOST = 40;  // one of a damaged save may be tired for ever
    const OxygenVolcano* const freshest = findFreshestAtWork(world);
    return freshest ? int(std::min(MOST, -std::log2(1 - freshest->getTiredness()))) : 0;
}

/// Each time that it gets worse, until he has heard it often enough. `measure`: 0 while all is well.
static void explainLowIncome(World& world, int (*measure)(const World&), const Action& announce, int told = 0) {
    constexpr double LASTING = 10, GOOD_WHILE = 30;
    constexpr int OFTEN = 40;
    const auto isWorse = [=, &world, wasBadAt = world.getRealTime()]() mutable {
        const int now = measure(world);
        if (now >= told) wasBadAt = world.getRealTime();
        if (world.getRealTime() - wasBadAt > GOOD_WHILE) told = now;  // what goes up and down is no news each time
        return now > told && world.trigCont->getParamOfId(TOLD_WHY_INCOME_SINKS) < OFTEN && !world.isSpeedingTime();
    };
    const auto explain = [=, &world] {
        announce();
        explainLowIncome(world, measure, announce, measure(world));
    };
    world.trigCont->registerTrigger({lasting(world, LASTING, isWorse), explain, false, TOLD_WHY_INCOME_SINKS});
}

static std::string sayWhatReplacesVolcano(const DeepwickWorld& world) {
    if (findWastedVolcano(world)) return say(FRESH_VOLCANO);
    if (const OxygenVolcano* const idle = findIdleVolcano(world); idle && !idle->isTired()) return say(MOVE_HAMMER);
    const double seconds = world.getTimeOfNextVolcano() - world.getCorrespondingIngameTime();
    if (seconds <= 0) return say(VOLCANOES_TIRE);
    return say("A fresh one is due in _0_", {Routines::convertSeconds2SmallTimeString(seconds)}) + '\n' +
           say("Until then, a drill earns more.");
}

static void explainLowIncome(DeepwickWorld& world) {
    if (world.iterationNumber > 0) return;  // he knows it by now
    constexpr int VOLCANO = 57, WRENCH = 29;
    explainLowIncome(
        world, [](const World& sea) { return int(findSearchingDrill(sea) != nullptr); },
        [&world] {
            const std::string text =
                say("Searching for next deposit") + '\n' + findSearchingDrill(world)->sayHowLongItSearches();
            Messages::announce({.name = "Drill", .description = text, .symbol = WRENCH, .seconds = 7});
        });
    explainLowIncome(
        world, [](const World& sea) { return int(isOutOfNeon(sea)); },
        [] {
            Messages::announce({.name = "Neon collector", .description = "Needs neon bubbles.", .symbol = VOLCANO});
        });
    explainLowIncome(
        world, [](const World& sea) { return int(areEnginesMissed(sea)); },
        [] {
            Messages::announce({.name = "Engine", .description = "Tap the engine to wind it up", .symbol = WRENCH});
        });
    explainLowIncome(world, measureTiredness, [&world] {
        Messages::announce(
            {.name = "A tired volcano", .description = sayWhatReplacesVolcano(world), .symbol = VOLCANO});
    });
}

// ---- more to buy ---------------------------------------------------------------------------------------------------

static void openShop(DeepwickWorld& world) {
    registerUnlocks(world, UNLOCKS);
    for (std::string_view kit : {NEON_TANK, std::string_view("PURC_WHIRL")})
        always(
            world, [&world] { return hasNeon(world); }, trigAct_UnlockPurchaseByName(world, kit));
    always(
        world, [&world] { return world.maxShownRect.top - 1500 <= world.getWaterTop(); },
        trigAct_UnlockPurchaseByName(world, "PURC_WHALEATT"));
}

void DeepwickWorld::createTriggers4World() {
    // No whales: their oxygen uses up in minutes the neon that makes coins dear.
    adviseSaver(*this, {"PURC_COG21", "PURC_SMALLENGINE", "PURC_CRAB"},
                {[this](World&) { return offerVolcano(*this); }, offerNeonTank, offerHammer, offerAccumulator,
                 offerDuplicator, offerDrill, offerDrive, ::offerCogs});
    teachDrive(*this);
    always(
        *this, [this] { return calcObjectsOfType<ScoutCrab>() + calcObjectsOfType<ScoutSub>() > 0; },
        [this] { createSideScoutInformers(); });
    tell(*this, TOLD_UPGRADE, affordableFirstLevels(*this, classOf<AirCollector>()),
         trigAct_TutSayAboutNewUpgrade(*this, classOf<AirCollector>(), "Upgrade the base to produce more money"));
    teachCogs(*this);
    teachTaps(*this);
    teachWinding(*this, TOLD_WINDING, 3600,
                 [this] { return isTutorialFree(*this) ? findStoppedEngine(*this) : nullptr; });
    explainLowIncome(*this);
    teachVolcanoes(*this);
    tell(*this, TOLD_SHOP, affordableFirst(*this, "PURC_HAMMER", classOf<HittingHammer>()),
         teachBuying(*this, "PURC_HAMMER"));
    tellStory(*this);
    openShop(*this);
}

/// The second run teaches everything once more; later ones only tell their story.
void DeepwickWorld::resetTrigContProps() {
    World::resetTrigContProps();
    if (iterationNumber == 0) return;
    static const std::set<int> TOLD_AGAIN{TOLD_SEA,    TOLD_INCOME,  TOLD_HAMMER,   TOLD_UPGRADED, TOLD_CRAB,
                                          TOLD_ENGINE, TOLD_CARAVAN, TOLD_TREASURE, TOLD_SURFACE};
    for (int flag = 0; flag < END_OF_DEEPWICK_FLAGS; ++flag)
        if (!TOLD_AGAIN.contains(flag)) trigCont->setParamOfId(flag, 1);
}
