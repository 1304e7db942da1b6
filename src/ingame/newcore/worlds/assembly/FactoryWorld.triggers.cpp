// What happens in the mill as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/CoinStomper.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/buildings.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"

class ElectricEnergyGenerator;
class FlyingWinder;
class NarrativiumMachine;
class Portal;
class ScoutBalloon;
class SimpleSteamEngine;
class StomperAdjacency;

using namespace Triggers;

namespace {
/// What the player has been told. Saved by these numbers.
enum MillFlag {
    // Numbers start at 0 and follow the order of this list. Add new flags at the end: one inserted
    // higher up would shift the numbers after it, and existing saves would be read wrongly.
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
};
}  // namespace

// One row holds one kit, so a class that opens two kits, such as ElectricEnergyGenerator, takes
// two rows. Conditions that need more than a class and a number are in unlockKits.
static constexpr Unlock UNLOCKS[] = {
    {classOf<Cogwheel>(), 2, "PURC_COG21BIG"},
    {classOf<BuildingRoom>(), 2, "PURCH_MONEYPRODUCER"},
    {classOf<BuildingBalcony>(), 1, "PURC_BALLOONPUMP"},
    {classOf<BuildingTower>(), 1, "PURC_ELECTRICGEN"},
    {classOf<ElectricEnergyGenerator>(), 1, "PURC_GLASS"},
    {classOf<ElectricEnergyGenerator>(), 1, "PURC_TELEPORT"},
    {classOf<BuildingCellar>(), 2, "PURC_PORTAL"},
};

/// The first screen of a run begins at x = 0, whatever screen the world is shown on now.
static bool hasWidened(const World& world) { return world.maxShownRect.left < 0; }

// ---- lessons -------------------------------------------------------------------------------------------------------

static void teachTrapdoor(World& world) {
    // Needs a producer that has earned more than 10 as well as a trapdoor, since the lesson has to
    // have something to tap.
    const Condition hasMinted = first<ProducerOfCoin>(
        world, [&world](auto& mint) { return mint.lifetimeEarnings > 10 && world.factory->find<HoleInFloor>(); });
    // The lesson ends once a hole has been seen shut and is then seen open. One that stands open
    // at first therefore needs two taps, one found shut only one. The shared pointer lets every
    // copy of the lambda remember the same state between checks.
    const auto isShutAndOpened = [wasClosed = std::make_shared<bool>()](const HoleInFloor& hole) {
        *wasClosed |= hole.isClosed;
        return *wasClosed && !hole.isClosed;
    };
    registerOnce(world, TOLD_TRAPDOOR, until([&world] { return world.money > 10'000; }, undisturbed(world, hasMinted)),
                 trigAct_TapOnObjTutorial<HoleInFloor>(world, "You can close or open the trapdoor by tapping on it",
                                                       isShutAndOpened));
}

/// Once the player can pay for `levels` levels of the first machine of a class, unless he has bought one already.
static void teachUpgrade(World& world, MillFlag flag, const ObjectClass* type, int levels, std::string_view text) {
    registerOnce(world, flag, undisturbed(world, affordableFirstLevels(world, type, levels)),
                 trigAct_TutSayAboutNewUpgrade(world, type, text));
}

static void teachEngine(World& world) {
    static constexpr std::string_view ENGINE = "PURC_WINDUPENG";
    // A stomper counts as well as an engine: whoever has found either one has already used the
    // shop.
    const auto hasShopped = [&world] {
        return world.factory->find<WindupClockworkEngine>() || world.factory->find<CoinStomper>();
    };
    registerOnce(world, TOLD_SHOP, until(hasShopped, undisturbed(world, affordable(world, ENGINE))),
                 teachBuying(world, ENGINE));

    // Picks an engine that has stopped but is still young. With a maxWindUpTime() of 60 it must
    // have lived less than 300, so an old engine that runs down no longer sets off the lesson.
    const auto hasJustRunDown = [](const WindupClockworkEngine& engine) {
        return engine.currentWindUpTime <= 0 && engine.totalLifeTime < 5 * engine.maxWindUpTime();
    };
    registerOnce(
        world, TOLD_WINDING, undisturbed(world, first<WindupClockworkEngine>(world, hasJustRunDown)),
        trigAct_TapOnObjTutorial<WindupClockworkEngine>(world, "Tap the engine to wind it up", [](auto& engine) {
            // A full winding is not required: with a maximum of 60, anything above 54 ends the
            // lesson.
            return engine.currentWindUpTime > .9 * engine.maxWindUpTime();
        }));
}

static void teachTaps(World& world) {
    // Read once, at registration. The lambdas below refer to this very controller, so it has to
    // live as long as the triggers do.
    TutorSpritesController& tutor = *world.tutController;
    registerOnce(world, TOLD_COIN_TAP, trigCond_MustShowTapTutor(world),
                 withFirst<ProducerOfCoin>(world, [&tutor](auto& mint) { tutor.createTapCoinTutorial(mint); }));
    // The two triggers below share this condition and the same flag. The comic is registered later
    // and is therefore tried before the long-tap tutorial.
    const Condition hasOldStomper =
        undisturbed(world, first<CoinStomper>(world, [](auto& one) { return one.totalLifeTime > 60; }));
    registerOnce(world, TOLD_LONG_TAP, hasOldStomper, withFirst<CoinStomper>(world, [&tutor](auto& one) {
                     tutor.createObjectLongTapTutorialExpanded(one);
                 }));
    registerOnce(world, TOLD_LONG_TAP, hasOldStomper,
                 trigAct_TutShowCharacterComic(world, 27, classOf<CoinStomper>(), false));
}

static void teachCogs(World& world) {
    // Yields the cog connected to a mine as long as its total turning, in either direction, is
    // below two full rounds (4 * PI radians), and null otherwise. Only the one mine that find
    // returns is examined. The result serves as a condition, where null means no, and as the
    // lookup for the action.
    const auto findIdleCogOfMine = [&world] {
        const Machine* const mine = world.factory->find<CoalMine>();
        Cogwheel* const cog = mine ? mine->findConnectedObjectOfType<Cogwheel>(true, false) : nullptr;
        return cog && std::abs(cog->totalPhiGeneratedByLifetime) < 4 * PI ? cog : nullptr;
    };
    // The action looks the cog up again and dereferences it at once, so it may only run while the
    // condition holds. The lookup is captured by copy because it is a local of this function,
    // which returns long before the trigger fires.
    registerOnce(world, TOLD_MINES_COG, undisturbed(world, findIdleCogOfMine),
                 [=, &world] { world.tutController->createWheelTutorial(*findIdleCogOfMine()); });
    registerOnce(world, TOLD_FIRST_COG, trigCond_HasSingleUnrotatedCog(world), trigAct_CreateRotationCogTut(world));
}

// Registered in reverse order of the story. As later triggers are tried first, comic 10 gets the
// first chance, then 22, 23 and so on up to 34; number 27 is registered in teachTaps. A new comic
// has to be put in at the place that matches its turn.
static void introduceMachines(World& world) {
    introduce(world, TOLD_PORTAL, classOf<Portal>(), 34);
    introduce(world, TOLD_BALLOON, classOf<ScoutBalloon>(), 33);
    introduce(world, TOLD_STEAM, classOf<SimpleSteamEngine>(), 32);
    introduce(world, TOLD_DRONE, classOf<FlyingWinder>(), 31);
    introduce(world, TOLD_CAVERN, classOf<UndergroundCavern>(), 30);
    // The deposit must have existed for more than 60 and a mine must be affordable, so the comic
    // comes when the player can act on it.
    const auto isWorthMining = [&world](const SurfaceDeposit& deposit) {
        return deposit.totalLifeTime > 60 && canAfford(world, "PURC_COALMINE");
    };
    registerOnce(world, TOLD_COAL, undisturbed(world, first<SurfaceDeposit>(world, isWorthMining)),
                 trigAct_TutShowCharacterComic(world, 29, classOf<SurfaceDeposit>()));
    tell(world, TOLD_ROOMS, exists(world, classOf<BuildingRoom>(), 2),
         trigAct_TutShowCharacterComic(world, 28, classOf<BuildingRoom>(), false));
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
    // Looked up once and kept by the condition, so the shop entry must outlive the trigger. Its
    // unlockStatus is still read afresh at each check.
    const PurchaseParam* const room = world.shop->getPurchaseParamOfCode("PURC_ROOM");
    always(
        world,
        until([&world] { return hasWidened(world); }, [room] { return room->unlockStatus != PurchaseParam::HIDDEN; }),
        [&world] {
            // An area from 0 to 1000 grows by 1500 on both sides and ends up from -1500 to 2500.
            // It also gains its own height at the top, but only 350 below. The left edge is now
            // negative, which makes hasWidened true; the finger lesson waits for the same sign.
            const Rect was = world.maxShownRect;
            const double aside = 1.5 * was.width();
            world.setMaxShownRect({was.left - aside, was.top - was.height(), was.right + aside, was.bottom + 350});
        });
}

static void unlockKits(FactoryWorld& world) {
    const auto hasHeapOf = [&world](double coal) {
        return trigCond_NumOfObjOfClassExists(world, classOf<CoalHeap>(), 1, std::greater_equal(), {coal});
    };
    // One room that is high enough will do, whatever stands beneath it. A room on the ground line
    // measures 0; with rooms 300 high, two storeys ask for one more than 600 above the line. The
    // number is captured by copy because the returned condition outlives this call.
    const auto hasStoreysAboveFirst = [&world](int storeys) {
        return [=, &world] {
            return std::ranges::any_of(world.factory->findAll<BuildingRoom>(), [&](const Machine* room) {
                return world.groundLevel - room->y() > storeys * room->intersectionRect.height();
            });
        };
    };
    // A single incoming link of the given type, at any room, is enough. Links without a starting
    // pin are passed over, as there is no type to read from them.
    const auto hasRoomLinkedBy = [&world](ConnectionType type) {
        return [=, &world] {
            for (const Machine* room : world.factory->findAll<BuildingRoom>())
                for (const Connection* link : room->incomingConnections())
                    if (link->obFromPin() && link->obFromPin()->connectionType == type) return true;
            return false;
        };
    };
    // Two caverns are enough by themselves. A single one counts only while a surface deposit
    // exists too, so one cavern and no deposit gives false.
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
    // The table is gone when this function returns, but the kit names are views of string literals
    // and stay valid.
    for (const auto& [condition, kit] : byShape) always(world, condition, trigAct_UnlockPurchaseByName(world, kit));
    registerUnlocks(world, UNLOCKS);
}

// ---- all of them ---------------------------------------------------------------------------------------------------

void FactoryWorld::createTriggers4World() {
    // The order of these calls is an order of precedence, lowest first: the finger lesson is tried
    // after all the others, while music and unlocks are tried before the lessons. Moving a call
    // changes which trigger gets the first chance when several are due.
    registerOnce(*this, TOLD_FINGERS, undisturbed(*this, [this] { return hasWidened(*this); }),
                 [this] { tutController->createFullFingerDragTutorial(); });
    teachTrapdoor(*this);
    registerOnce(*this, TOLD_PINS, trigCond_IsPlacing(classOf<WindupClockworkEngine>()),
                 [this] { tutController->createFullPinsTutorial4Factory(); });
    teachUpgrade(*this, TOLD_ENGINE_UPGRADE, classOf<WindupClockworkEngine>(), 2, "Don't forget about upgrades");
    teachUpgrade(*this, TOLD_UPGRADE, classOf<ProducerOfCoin>(), 1, "You can upgrade the machine");
    teachEngine(*this);
    teachTaps(*this);
    teachCogs(*this);
    introduceMachines(*this);
    widenForSecondRoom(*this);
    unlockKits(*this);
    openAllMusic(*this, [this] { return money > 0; });
}

// The second run repeats every lesson; later ones only tell the story.
void FactoryWorld::resetTrigContProps() {
    // The base class goes first, so that the flags set below are not overwritten by its own reset.
    World::resetTrigContProps();
    if (iterationNumber == 0) return;
    // These flags are marked as already told. Those not listed, such as TOLD_COAL or TOLD_STEAM,
    // keep what the base reset gave them; a new hands-on lesson belongs in this list, a new story
    // comic does not.
    for (const int flag : {TOLD_SHOP, TOLD_UPGRADE, TOLD_WINDING, TOLD_COIN_TAP, TOLD_LONG_TAP, TOLD_MINES_COG,
                           TOLD_FIRST_COG, TOLD_PINS, TOLD_ENGINE, TOLD_STOMPER, TOLD_FINGERS, TOLD_TRAPDOOR})
        trigCont->setParamOfId(flag, 1);
}
