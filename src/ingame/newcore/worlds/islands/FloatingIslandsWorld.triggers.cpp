// What happens in the sky as it fills. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/islands/CableWayBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/IslandEngine.h"
#include "ingame/newcore/descendants/machines/islands/SideCW.h"
#include "ingame/newcore/descendants/machines/islands/ThunderCloud.h"
#include "service/plane.h"

class IcePyramid;
class OilWell;
class WheatFarm;

using namespace Triggers;

static constexpr int TOLD_WELCOME = 3;  // saved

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

/// The first turns the bank's wheel, and each one on the pinion of another turns that three times as fast.
static std::optional<Offer> offerEngine(World& world) {
    constexpr int MOST = 5;  // then the rock ends, and the next ones gear nothing up
    if (world.calcObjectsOfType<IslandEngine>() >= MOST) return {};
    return offerKit(world, "PURC_ISLENGINE", 3);
}

/// Goods of a new kind are worth all that the bank makes, and more.
static std::optional<Offer> offerCableway(World& world) {
    for (const FloatingIsland* island : world.factory->findAll<FloatingIsland>())
        for (const ConnectorPin* rim : island->connectionPins())
            if (CableWayBetweenIslands::rateBase(*rim) > 0) return offerKit(world, "PURC_ISLCABLE", 3);
    return {};
}

static bool hasTrader(const World& world, const std::function<bool(const FloatingIsland&)>& suits) {
    const std::vector islands = world.factory->findAll<FloatingIsland>();
    return std::ranges::any_of(islands, [&](const FloatingIsland* one) { return one->countWays() > 0 && suits(*one); });
}

/// One of each trade, where there is room for it on an island whose goods leave it.
static FindOffer offerTrade(std::string_view kit, FloatingIsland::Kind goods) {
    const auto hasRoom = [=](const FloatingIsland& island) {
        return std::ranges::any_of(island.connectionPins(), [=](const ConnectorPin* pin) {
            return pin->available4Connections && pin->connectionType == FloatingIsland::getProducerPinType(goods);
        });
    };
    return [=](World& world) -> std::optional<Offer> {
        const PurchaseParam* entry = world.shop->getPurchaseParamOfCode(kit);
        const bool isNew = entry && entry->nextIdOfPurchase() == 0;
        return isNew && hasTrader(world, hasRoom) ? offerKit(world, kit, 2) : std::nullopt;
    };
}

static bool isNearCloud(const ConnectorPin& rim) {
    constexpr double REACH = 580;  // also of a rod that leans the other way
    const std::vector clouds = rim.host->myFactory->findAll<ThunderCloud>();
    return std::ranges::any_of(clouds, [&](const ThunderCloud* cloud) {
        return Routines::isDistBetweenPointsSmallerThan(rim.outer(), cloud->position(), REACH);
    });
}

/// For islands whose goods leave them: on the bank's a tower would only stand where a cableway could end. The first is
/// something new. Later ones add little, for those who hardly feel their price.
static FindOffer offerTower(std::string_view kit, std::function<bool(const ConnectorPin&)> suits) {
    const auto hasRoom = [=](const FloatingIsland& island) {
        return std::ranges::any_of(island.connectionPins(), [&](const ConnectorPin* pin) {
            return pin->available4Connections && pin->connectionType == CONN_ENERGY2ISLAND &&
                   !FloatingIsland::isOnTop(*pin) && suits(*pin);
        });
    };
    return [=](World& world) -> std::optional<Offer> {
        const PurchaseParam* entry = world.shop->getPurchaseParamOfCode(kit);
        if (!entry || !hasTrader(world, hasRoom)) return {};
        if (entry->nextIdOfPurchase() == 0) return offerKit(world, kit, 2);
        return entry->getMachineCurrentPrice() < .05 * world.money ? offerKit(world, kit, 1.02) : std::nullopt;
    };
}

/// A cableway carries nothing until its far end is led to an island.
static std::optional<Aimless> findLooseCableway(const World& world) {
    const std::vector ways = world.factory->findAll<CableWayBetweenIslands>();
    if (ways.empty() || !ways.back()->hasSomething2DefineBeforeItCanWork) return {};
    const FloatingIsland* const from = FloatingIsland::findUnder(*ways.back());
    const ConnectorPin* const end =
        from ? CableWayBetweenIslands::findEndAtBank(*ways.back()->findConnectionWithMachine(from)->obFromPin())
             : nullptr;
    return end ? std::optional(Aimless{ways.back(), end->outer()}) : std::nullopt;
}

void FloatingIslandsWorld::createTriggers4World() {
    adviseSaver(
        *this, {"PURC_PLANEFACTORY"},
        {offerEngine, offerCableway, offerTower("PURC_ISL_WINDMILL", [](auto&) { return true; }),
         offerTower("PURC_THUNDERRECEIVER", isNearCloud), offerTrade("PURC_OILWELL", FloatingIsland::DESERT),
         offerTrade("PURC_OILREFINERY", FloatingIsland::DESERT), offerTrade("PURC_WHEATFARM", FloatingIsland::GRASS),
         offerTrade("PURC_WHEATFIELD", FloatingIsland::GRASS), offerTrade("PURC_ICEPYRAMID", FloatingIsland::SNOW),
         offerTrade("PURC_ICEHAMMER", FloatingIsland::SNOW)});
    teachAiming(*this, [this] { return findLooseCableway(*this); });
    showWayHome(*this);
    tell(
        *this, TOLD_WELCOME, [this] { return money > 0; },
        trigAct_TutShowCharacterComic(*this, 12, classOf<FloatingIsland>(), false));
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
    if (iterationNumber >= 1) trigCont->setParamOfId(TOLD_WELCOME, 1);
}
