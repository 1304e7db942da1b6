// What happens in the sky as it fills. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"
#include "globals/Translator.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/islands/CableWayBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "ingame/newcore/descendants/machines/islands/GoodsForecast.h"
#include "ingame/newcore/descendants/machines/islands/IslandBank.h"
#include "ingame/newcore/descendants/machines/islands/IslandEngine.h"
#include "ingame/newcore/descendants/machines/islands/OrnivanPlaneFactory.h"
#include "ingame/newcore/descendants/machines/islands/SideCW.h"
#include "ingame/newcore/descendants/machines/islands/ThunderCloud.h"
#include "ingame/newcore/descendants/machines/islands/rimTowers.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "service/formatting.h"

class IceHammer;
class IcePyramid;
class OilRefinery;
class OilWell;
class WheatFarm;
class WheatField;

using namespace Triggers;

enum : int { TOLD_WELCOME = 3, TOLD_GOODS };  // saved

static constexpr Unlock ISLANDS_UNLOCKS[] = {
    {classOf<ThunderCloud>(), 1, "PURC_THUNDERRECEIVER"}, {classOf<FloatingIsland>(), 2, "PURC_ISLCABLE"},
    {classOf<FloatingIsland>(), 2, "PURC_ISLBRIDGE"},     {classOf<WheatFarm>(), 1, "PURC_WHEATFIELD"},
    {classOf<OilWell>(), 1, "PURC_OILREFINERY"},          {classOf<IcePyramid>(), 1, "PURC_ICEHAMMER"},
};

/// Whoever has lost sight of all his machines is shown the way back, however often.
static void showWayHome(World& world) {
    constexpr double PATIENCE = 5;
    const auto isLost = [&world, seenAt = world.getRealTime()]() mutable {
        if (hasMachineInSight(world)) seenAt = world.getRealTime();
        return world.getRealTime() - seenAt > PATIENCE;
    };
    always(world, undisturbed(world, isLost), [&world] {
        world.tutController->createWayHomeTutorial();
        showWayHome(world);
    });
}

constexpr double LEAST_GROWTH = 1.02;  // that is worth a word

/// A good one, or any where it would be of use as it comes out of the shop.
static bool hasSeat4(World& world, const PurchaseParam& kit) {
    const Point middle = world.visualization->screenRectInWorld.center();
    const Ref<DraggedGroup> group = DraggedGroup::buildDraggedGroupFromPurchase(world, kit.codeInPurchaser, middle);
    if (group) group->snap2ConnectedPosition({.mayWait = true});
    const bool hasSeat = group && (!group->isInVain() || group->suggestSeat());
    world.rollBackPrePurchasedObjects();
    return hasSeat;
}

/// The first turns the bank's wheel, and each one on the pinion of another turns that three times as fast. Whoever has laid
/// his row otherwise may have no room for the next one, which is found out when it would be shown.
static std::optional<Offer> offerEngine(World& world) {
    constexpr std::string_view ENGINE = "PURC_ISLENGINE";
    constexpr int MOST = 10;  // then the rock is full
    const Machine* const bank = world.factory->find<IslandBank>();
    if (!bank || world.calcObjectsOfType<IslandEngine>() >= MOST) return {};
    std::optional<Offer> offer = offerKit(world, ENGINE, findGrowthWithSpeed(*bank, 3));
    if (offer)
        offer->teach = [&world, teach = offer->teach] {
            PurchaseParam& entry = *world.shop->getPurchaseParamOfCode(ENGINE);
            if (hasSeat4(world, entry)) return teach();
            entry.refusedAt = world.getRealTime();
        };
    return offer;
}

/// Where it raises the income most, of all rim points.
static FindOffer offerOnRim(std::string_view kit,
                            std::function<double(const GoodsForecast&, const ConnectorPin&)> findGrowth) {
    return [=](World& world) -> std::optional<Offer> {
        std::optional<Offer> offer = offerKit(world, kit, LEAST_GROWTH);
        if (!offer) return {};
        const GoodsForecast& forecast = static_cast<FloatingIslandsWorld&>(world).forecastGoods();
        for (const FloatingIsland* island : world.factory->findAll<FloatingIsland>())
            for (const ConnectorPin* rim : island->connectionPins())
                if (rim->available4Connections) offer->growth = std::max(offer->growth, findGrowth(forecast, *rim));
        return offer->growth > LEAST_GROWTH ? offer : std::nullopt;
    };
}

static FindOffer offerTrade(std::string_view kit, FloatingIsland::Kind goods, const ObjectClass* trade) {
    return offerOnRim(kit, [=](const GoodsForecast& forecast, const ConnectorPin& rim) {
        const bool fits = rim.connectionType == FloatingIsland::getProducerPinType(goods);
        return fits ? forecast.findGrowthWithTrade(rim, trade) : 1;
    });
}

const GoodsForecast& FloatingIslandsWorld::forecastGoods() {
    if (std::exchange(forecastAt_, getRealTime()) != getRealTime())
        forecast_ = std::make_unique<GoodsForecast>(*factory);
    return *forecast_;
}

double FloatingIslandsWorld::findGrowth(Machine& machine, int levels) {
    if (is<OrnivanPlaneFactory>(&machine)) return World::findGrowth(machine, levels);  // planes earn by what they find
    return forecastGoods().findGrowthWithLevels({{&machine, levels}});
}

static std::optional<Offer> offerBankLevel(World& world) {
    if (isLeftAloneWithLevels(world)) return {};
    Machine* const bank = world.factory->find<IslandBank>();
    return bank ? offerStep(*bank) : std::nullopt;
}

/// Of dozens of ways and towers, each alone does little. Whoever chooses his levels himself only hears of kinds that he has
/// forgotten: none of them has any.
static std::optional<Offer> offerLevels4All(World& world) {
    constexpr double SHARE = .1;
    const bool isLeftAlone = isLeftAloneWithLevels(world);
    const GoodsForecast& forecast = static_cast<FloatingIslandsWorld&>(world).forecastGoods();
    std::set<const ObjectClass*> seen;
    std::optional<Offer> best;
    for (Machine* machine : world.objects) {
        if (!machine->isNewUpgradeSystem || !seen.insert(machine->myClass).second) continue;
        const auto levels = world.findLevels4AllLike(*machine, SHARE);  // the lowest come first
        if (levels.empty() || levels[0].second == 0) continue;
        const bool areForgotten = levels.back().first->upgradeLevel == 0;
        if (isLeftAlone ? !areForgotten : levels.size() < 2) continue;
        const double growth = forecast.findGrowthWithLevels(levels);
        if (growth < LEAST_GROWTH || (best && growth <= best->growth)) continue;
        Machine& lowest = *levels[0].first;
        const auto teach = [&world, &lowest, isOnlyOne = levels.size() == 1, number = levels[0].second] {
            constexpr std::string_view TEXT = "You can upgrade the machine";
            if (isOnlyOne) return world.tutController->createNewUpgradeTutorial(lowest, TEXT, number);
            world.tutController->createUpgradeAllTutorial(lowest, TEXT);
        };
        best = {.price = SHARE * world.money, .teach = teach, .growth = growth, .machine = &lowest};
    }
    return best;
}

/// What he has never had, once he hardly feels its price: he explores more of the world.
static std::optional<Offer> offerSight(World& world) {
    constexpr double TRIFLE = .001;
    for (const PurchaseParam* entry : world.shop->purchaseParams) {
        if (entry->isUpgradePurchase || entry->getMachineCurrentPrice() > TRIFLE * world.money) continue;
        if (world.shop->getNumPurchasesOfType(entry->codeInPurchaser) > 0) continue;
        if (const auto offer = offerKit(world, entry->textCodeInPurchaser, LEAST_GROWTH)) return offer;
    }
    return {};
}

/// A goal that costs nothing, for whoever waits.
static void announceNextFind(World& world, double earliest = 0) {
    constexpr int CROSSHAIRS = 92;
    constexpr double LONG_PAUSE = 480, SOON = 60, LATE = 24 * 3600;
    const auto isWaiting = [=, &world, isReady = isReady4Goal(world)] {
        if (!isReady() || world.getCorrespondingIngameTime() < earliest) return false;
        const auto* const target = world.factory->find<DiscoveryTarget>();  // none in a damaged save
        const double left = target ? target->findTimeLeft() : INFINITY;
        return left > SOON && left < LATE;
    };
    always(world, undisturbed(world, isWaiting), [=, &world] {
        const double left = world.factory->find<DiscoveryTarget>()->findTimeLeft();
        Messages::announce(
            {.name = "What hides in the fog?",
             .description = say("Your planes will know in _0_", {Routines::convertSeconds2SmallTimeString(left)}),
             .symbol = CROSSHAIRS});
        const double now = world.getCorrespondingIngameTime();
        world.trigCont->setParamOfId(NAMED_AT, now);
        announceNextFind(world, now + LONG_PAUSE);
    });
}

/// A way carries nothing until its far end is led to an island.
static std::optional<Aimless> findLooseWay(const World& world) {
    const std::vector ways = findAllOf<GoodsTransferrerBetweenIslands>(world);
    if (ways.empty() || !ways.back()->hasSomething2DefineBeforeItCanWork) return {};
    const ConnectorPin* const end = static_cast<const GoodsTransferrerBetweenIslands*>(ways.back())->findBestEnd();
    return end ? std::optional(Aimless{ways.back(), end->outer()}) : std::nullopt;
}

void FloatingIslandsWorld::createTriggers4World() {
    adviseSaver(*this, {"PURC_PLANEFACTORY"},
                {offerEngine, offerBankLevel, offerLevels4All, offerSight,
                 offerOnRim("PURC_ISLCABLE", CableWayBetweenIslands::findGrowthAt),
                 offerOnRim("PURC_ISL_WINDMILL",
                            [](auto& forecast, auto& rim) { return RimTower::findGrowthAt(forecast, rim, 1); }),
                 offerOnRim("PURC_THUNDERRECEIVER",
                            [](auto& forecast, auto& rim) {
                                return RimTower::findGrowthAt(forecast, rim, ThunderReceiver::findLightning(rim));
                            }),
                 offerTrade("PURC_OILWELL", FloatingIsland::DESERT, classOf<OilWell>()),
                 offerTrade("PURC_OILREFINERY", FloatingIsland::DESERT, classOf<OilRefinery>()),
                 offerTrade("PURC_WHEATFARM", FloatingIsland::GRASS, classOf<WheatFarm>()),
                 offerTrade("PURC_WHEATFIELD", FloatingIsland::GRASS, classOf<WheatField>()),
                 offerTrade("PURC_ICEPYRAMID", FloatingIsland::SNOW, classOf<IcePyramid>()),
                 offerTrade("PURC_ICEHAMMER", FloatingIsland::SNOW, classOf<IceHammer>())});
    teachAiming(*this, [this] { return findLooseWay(*this); });
    showWayHome(*this);
    if (iterationNumber == 0) announceNextFind(*this);
    tell(
        *this, TOLD_WELCOME, [this] { return money > 0; },
        trigAct_TutShowCharacterComic(*this, 12, classOf<FloatingIsland>(), false));
    const auto hasWay = [this] {
        return std::ranges::any_of(factory->findAll<FloatingIsland>(),
                                   [](auto* island) { return island->countWays() > 0; });
    };
    tell(*this, TOLD_GOODS, hasWay, trigAct_TutShowCharacterComic(*this, 57, classOf<FloatingIsland>(), false));
    always(*this, whenTutorialFree(*this, first<SideCW>(*this, isUnrotated)),
           withFirst<SideCW>(*this, [this](SideCW& cog) { tutController->createSwipeTutorial(cog); }));

    registerUnlocks(*this, ISLANDS_UNLOCKS);
    const auto unlockTrade = [this](FloatingIsland::Kind kind, int count, std::string_view kit) {
        always(*this,
               trigCond_NumOfObjOfClassExists(*this, classOf<FloatingIsland>(), count, std::greater_equal(),
                                              {double(kind)}),
               trigAct_UnlockPurchaseByName(*this, kit));
    };
    unlockTrade(FloatingIsland::GRASS, 2, "PURC_WHEATFARM");
    unlockTrade(FloatingIsland::DESERT, 1, "PURC_OILWELL");
    unlockTrade(FloatingIsland::SNOW, 1, "PURC_ICEPYRAMID");
}

void FloatingIslandsWorld::resetTrigContProps() {
    World::resetTrigContProps();
    if (iterationNumber == 0) return;
    for (const int flag : {TOLD_WELCOME, TOLD_GOODS}) trigCont->setParamOfId(flag, 1);
}
