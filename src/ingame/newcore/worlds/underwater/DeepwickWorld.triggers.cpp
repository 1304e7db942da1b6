// What happens in the ocean as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleDuplicator.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleTube.h"
#include "ingame/newcore/descendants/machines/underwater/HittingHammer.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutCrab.h"
#include "ingame/newcore/descendants/movers/underwater/SubCaravan.h"

class FoundLootbox;
class MixingWhilrPool;
class SmallClockworkEngine;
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
    TOLD_TIRED_VOLCANO = 20,
    TOLD_NARRATIVIUM,
    TOLD_FRESH_VOLCANO,
    TOLD_WASTED_VOLCANO,
    TOLD_TUBE,
    TOLD_TUBE_OUTPUT,
    TOLD_HEIGHT_OF_TUBE,
    TOLD_FRESH_HAMMER,
    TOLD_WINDING,
    END_OF_DEEPWICK_FLAGS
};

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

static OxygenVolcano* findVolcanoOf(const Machine& hammer) {
    return hammer.findConnectedObjectOfType<OxygenVolcano>(false, true);
}

static OxygenVolcano* findTiredVolcano(const World& world) {
    for (const HittingHammer* hammer : world.factory->findAll<HittingHammer>())
        if (OxygenVolcano* const volcano = findVolcanoOf(*hammer); volcano && volcano->isTired()) return volcano;
    return nullptr;
}

/// On the freshest volcano that breathes the same gas into the same machine.
static std::optional<Point> findBetterSeat(OxygenVolcano& tired) {
    const ProcessorOfItems* const receiver = tired.findReceiver();
    std::optional<Point> best;
    double least = tired.neededPhi2ChangeState / 2;
    for (OxygenVolcano* volcano : tired.world().factory->findAll<OxygenVolcano>()) {
        const ConnectorPin* const seat = volcano->findFreeSeat();
        if (!seat || volcano->producedGasType != tired.producedGasType || volcano->neededPhi2ChangeState > least ||
            !receiver || volcano->findReceiver() != receiver)
            continue;
        least = volcano->neededPhi2ChangeState;
        best = seat->outer();
    }
    return best;
}

/// Not one that a cog drives: elsewhere it would do but a part of its work.
static HittingHammer* findHammer2Move(const World& world) {
    for (HittingHammer* hammer : world.factory->findAll<HittingHammer>())
        if (OxygenVolcano* const volcano = findVolcanoOf(*hammer);
            volcano && volcano->isTired() && hammer->incomingConnections().empty() && findBetterSeat(*volcano))
            return hammer;
    return nullptr;
}

/// One whose bubbles are lost, with a tube or without.
static OxygenVolcano* findWastedVolcano(const World& world, bool hasTube) {
    for (OxygenVolcano* volcano : world.factory->findAll<OxygenVolcano>())
        if (volcano->producedGasType == OxygenBubble::OXYGEN && !volcano->findReceiver() &&
            bool(volcano->findConnectedObjectOfType<BubbleTube>()) == hasTube)
            return volcano;
    return nullptr;
}

/// One whose bubbles reach the base, but that nothing strikes.
static OxygenVolcano* findIdleVolcano(const World& world) {
    for (OxygenVolcano* volcano : world.factory->findAll<OxygenVolcano>())
        if (!volcano->findConnectedObjectOfType<HittingHammer>() && is<AirCollector>(volcano->findReceiver()))
            return volcano;
    return nullptr;
}

/// Of the base, until a tube from the volcano fits under it.
static int countLevels4Tube(const World& world, const OxygenVolcano& volcano) {
    constexpr double REACH = 700;  // of one that stands where it is suggested, from the bed
    const Machine* const base = world.factory->find<AirCollector>();
    return base ? int(std::ceil(std::max(0., base->y() - volcano.y() + REACH) / DeepwickWorld::CLIMB_OF_LEVEL)) : 0;
}

struct Lesson {
    DeepwickFlag flag;
    Condition isDue;
    Action teach;
};

/// The way to a fresh volcano, from its end.
static std::vector<Lesson> listWay2FreshVolcano(World& world) {
    TutorSpritesController& tutor = *world.tutController;
    const auto buyHammer = [&] { tutor.createOpenShopTutorial("PURC_HAMMER", findIdleVolcano(world)); };
    const auto moveHammer = [&] {
        HittingHammer& hammer = *findHammer2Move(world);
        const auto findPlace = [&hammer, tired = Ref(findVolcanoOf(hammer))]() -> std::optional<Point> {
            const OxygenVolcano* const now = findVolcanoOf(hammer);
            return now && now != tired ? std::nullopt : findBetterSeat(*tired);
        };
        tutor.createMoveTutorial(hammer, "Hold the hammer, and move it to a fresh volcano", findPlace);
    };
    const auto leadTube = [&] {
        OxygenVolcano& volcano = *findWastedVolcano(world, true);
        const auto findPlace = [&world, &volcano]() -> std::optional<Point> {
            const Machine* const base = world.factory->find<AirCollector>();
            return base && !volcano.findReceiver() ? std::optional(base->position() + Point{0, 80}) : std::nullopt;
        };
        tutor.createMoveTutorial(*volcano.findConnectedObjectOfType<BubbleTube>(),
                                 "Hold the tube, zoom out, and lead its output under the base", findPlace);
    };

    const auto findVolcano4Tube = [&world] {
        return findTiredVolcano(world) && canAfford(world, "PURC_TUBE") ? findWastedVolcano(world, false) : nullptr;
    };
    const auto findVolcanoInReach = [=, &world] {
        OxygenVolcano* const volcano = findVolcano4Tube();
        return volcano && countLevels4Tube(world, *volcano) == 0 ? volcano : nullptr;
    };
    const auto buyTube = [=, &tutor] { tutor.createOpenShopTutorial("PURC_TUBE", findVolcanoInReach()); };
    const auto showVolcano = [=, &world, &tutor] {
        OxygenVolcano& volcano = *findVolcanoInReach();
        tutor.createObjectTapTutorial(volcano, "A fresh volcano! A tube leads its bubbles home.", [&world, &volcano] {
            return world.visualization->screenRectWoMenuInWorld.contains(volcano.position() - Point{0, 300});
        });
    };
    const auto countLevels = [=, &world] {
        const OxygenVolcano* const volcano = findVolcano4Tube();
        return volcano ? countLevels4Tube(world, *volcano) : 0;
    };
    const auto canClimb = [=, &world] {
        const int levels = countLevels();
        return levels > 0 && world.factory->find<AirCollector>()->getNextUpgradePrice(levels) <= world.money;
    };
    const auto climb = [=, &world, &tutor] {
        tutor.createNewUpgradeTutorial(*world.factory->find<AirCollector>(), "Upgrade the base to produce more money",
                                       countLevels());
    };

    const auto canBuyHammer = [&world] {
        return world.calcObjectsOfType<HittingHammer>() > 0 && canAfford(world, "PURC_HAMMER") &&
               findIdleVolcano(world);
    };
    return {{TOLD_FRESH_HAMMER, canBuyHammer, buyHammer},
            {TOLD_FRESH_VOLCANO, [&world] { return findHammer2Move(world); }, moveHammer},
            {TOLD_TUBE_OUTPUT, [&world] { return findWastedVolcano(world, true); }, leadTube},
            {TOLD_TUBE, findVolcanoInReach, buyTube},
            {TOLD_WASTED_VOLCANO, findVolcanoInReach, showVolcano},
            {TOLD_HEIGHT_OF_TUBE, canClimb, climb}};
}

static void teachVolcanoes(World& world) {
    for (const auto& [flag, isDue, teach] : listWay2FreshVolcano(world)) tell(world, flag, isDue, teach);
    tell(
        world, TOLD_TIRED_VOLCANO, [&world] { return findTiredVolcano(world); },
        [&world] {
            OxygenVolcano& volcano = *findTiredVolcano(world);
            world.tutController->createComicsPage(53, &volcano);
            trigAct_HighlightMachineWithScreenCentering(volcano);
        });
}

static constexpr std::string_view VOLCANOES_TIRE = "Volcanoes tire. The crab finds fresh ones. Sideways.";

/// Once a volcano is overdue, the crab finds it on the next side to which it brings enough. Until then a higher base makes
/// more of each bubble.
static std::optional<Offer> offerWhileNoneIsFresh(DeepwickWorld& world) {
    constexpr int TAPS = 12;  // each of them adds the points that it has at first
    AirCollector* const base = world.factory->find<AirCollector>();
    if (!world.isVolcanoOverdue()) return base ? offerLevels(*base) : std::nullopt;
    ScoutCrab* const crab = world.factory->find<ScoutCrab>();
    if (!crab) return {};
    const SentryProgress& side = world.getSentry(crab->getHeading());
    const double points = crab->outputVal * crab->getOutputCoefFromParams();
    const double missing = side.neededPoints - side.storedPoints;
    if (points >= missing) return {};
    if (const auto levels = TAPS * points < missing ? offerLevels(*crab) : std::nullopt) return levels;
    const auto teach = [&world, crab] { world.tutController->createObjectTapTutorial(*crab, VOLCANOES_TIRE); };
    return Offer{.price = 0, .teach = teach};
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

std::string_view DeepwickWorld::findWhatStoodStill() const {
    const OxygenVolcano* const freshest = findFreshestAtWork(*this);
    return freshest && freshest->isTired() ? VOLCANOES_TIRE : "";
}

/// Once all that are at work are tired: the way to another one.
static std::optional<Offer> offerFreshVolcano(DeepwickWorld& world) {
    const OxygenVolcano* const freshest = findFreshestAtWork(world);
    if (!freshest || !freshest->isTired()) return {};

    const std::vector<Lesson> way = listWay2FreshVolcano(world);
    if (std::ranges::none_of(way, [](const Lesson& step) { return step.isDue(); })) return offerWhileNoneIsFresh(world);
    const auto teachAgain = [&world, way] {
        for (const auto& [flag, isDue, teach] : way) {
            if (world.trigCont->getParamOfId(flag) == 0) continue;
            world.trigCont->setParamOfId(flag, 0);
            tell(world, flag, isDue, teach);
        }
    };
    const PurchaseParam& tube = *world.shop->getPurchaseParamOfCode("PURC_TUBE");
    return Offer{
        .price = tube.getMachineCurrentPrice(), .teach = teachAgain, .growth = 1 / (1 - freshest->getTiredness())};
}

/// Where one more does most.
static std::optional<Offer> offerHammer(World& world) {
    const OxygenVolcano* best = nullptr;
    for (OxygenVolcano* volcano : world.factory->findAll<OxygenVolcano>())
        if (volcano->findFreeSeat() && is<AirCollector>(volcano->findReceiver()) &&
            (!best || volcano->getTiredness() < best->getTiredness()))
            best = volcano;
    const int hammers = world.calcObjectsOfType<HittingHammer>();
    return best && hammers > 0 ? offerKit(world, "PURC_HAMMER", 1 + 1. / hammers, best) : std::nullopt;
}

/// Over the volcano at home, once another one is known.
static std::optional<Offer> offerDuplicator(World& world) {
    if (world.calcObjectsOfType<OxygenVolcano>() < 2 || world.factory->find<BubbleDuplicator>()) return {};
    return offerGoal(world, "PURC_DUPLICATOR", 1.5, world.factory->find<OxygenVolcano>());
}

// ---- more to buy ---------------------------------------------------------------------------------------------------

static void openShop(DeepwickWorld& world) {
    registerUnlocks(world, UNLOCKS);
    const auto hasNeon = [&world] {
        return std::ranges::any_of(world.factory->findAll<OxygenVolcano>(),
                                   [](const auto* one) { return one->producedGasType == OxygenBubble::NEON; });
    };
    for (std::string_view kit : {"PURC_GAS1TANK", "PURC_WHIRL"})
        always(world, hasNeon, trigAct_UnlockPurchaseByName(world, kit));
    always(
        world, [&world] { return world.maxShownRect.top - 1500 <= world.getWaterTop(); },
        trigAct_UnlockPurchaseByName(world, "PURC_WHALEATT"));
}

void DeepwickWorld::createTriggers4World() {
    adviseSaver(*this, {"PURC_COG21", "PURC_SMALLENGINE", "PURC_CRAB", "PURC_WHALEATT"},
                {[this](World&) { return offerFreshVolcano(*this); }, offerHammer, offerDuplicator});
    always(
        *this, [this] { return calcObjectsOfType<ScoutCrab>() + calcObjectsOfType<ScoutSub>() > 0; },
        [this] { createSideScoutInformers(); });
    registerOnce(
        *this, TOLD_UPGRADE,
        until(first<AirCollector>(*this, [](const Machine& base) { return base.upgradeLevel > 0; }),
              whenTutorialFree(*this, first<AirCollector>(*this, &Machine::hasMoney4NextUpgrade))),
        trigAct_TutSayAboutNewUpgrade(*this, classOf<AirCollector>(), "Upgrade the base to produce more money"));
    teachCogs(*this);
    teachTaps(*this);
    teachWinding(*this, TOLD_WINDING, 3600);
    teachVolcanoes(*this);
    registerOnce(
        *this, TOLD_SHOP,
        until(exists(*this, classOf<HittingHammer>()), whenTutorialFree(*this, affordable(*this, "PURC_HAMMER"))),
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
