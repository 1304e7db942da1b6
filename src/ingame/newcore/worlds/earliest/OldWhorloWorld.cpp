#include "ingame/newcore/worlds/earliest/OldWhorloWorld.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/bgds/earliest/wood.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloon.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloonPump.h"
#include "ingame/newcore/descendants/machines/earliest/OldEngine.h"
#include "ingame/newcore/descendants/machines/earliest/OldHammer.h"
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"
#include "ingame/newcore/descendants/machines/earliest/OldWagon.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"

static const RegisteredWorld<OldWhorloWorld> oldWhorloWorld(WorldId::EARLIEST_EDITION);

static const WorldTools::Sight SIGHTS[] = {
    {classOf<OldEngine>(), {1, 2, 3}, {15}},      {classOf<ClassicCog>(), {3, 5, 9, 17, 33}},
    {classOf<OldBalloonPump>(), {1, 2, 3, 4, 5}}, {classOf<OldMine>(), {1, 2, 3, 4, 5}},
    {classOf<OldMoneyMachine>(), {}, {1, 2, 5}},  {classOf<OldWagon>(), {}, {10}},
};

OldWhorloWorld::OldWhorloWorld() : World(WorldId::EARLIEST_EDITION) {
    const auto makeRoom = [this](const Machine* machine) {
        WorldTools::makeRoomAround(*this, machine->position(), {.left = 500, .top = 800, .right = 400, .bottom = 400});
    };
    callBacksCreations4Machines.add<OldEngine>(makeRoom);
    callBacksCreations4Machines.add<OldMine>(makeRoom);
    callBacksCreations4Machines.add<OldBalloonPump>(makeRoom);
    WorldTools::registerSights(*this, SIGHTS);
}

void OldWhorloWorld::createInitialObjects() {
    const Point screen = visualization->screenSize();
    setMaxShownRect({0, 0, screen.x, screen.y});

    const Machine* machine = WorldTools::buy("PURC_OLDMONMACH", screen * .5);
    const Machine* box = WorldTools::buy("PURC_OLDMONBOX", machine->position() + Point{142, 136});
    const Point outlet = machine->position() + Point{-14, 23};
    const Mover* track = factory->create<OldCoinsTrack>({outlet.x, outlet.y, box->x(), box->y()});
    factory->joint<EmptyJoint>(machine, track);
    factory->joint<EmptyJoint>(track, box);
    World::createInitialObjects();
}

Point OldWhorloWorld::getHomeCorner() const {
    const Machine* machine = factory->find<OldMoneyMachine>();
    return machine ? machine->position() - visualization->screenSize() * .5 : Point{};
}

void OldWhorloWorld::createUnmovedParBGDs() {
    unMovedBackObjects = {make<OldGreenBGDRect>(), make<OldArcsOnBGD>()};
    World::createUnmovedParBGDs();
}

// ---- what the butler recommends ------------------------------------------------------------------------------------

static constexpr Triggers::Driven MINT{.cog = "PURC_OLDCOG", .findAll = Triggers::findAllOf<OldMoneyMachine>};

namespace {
/// What the player could do for his income.
struct Plan {
    double speedUp = 1;  ///< of the money machine
    const Machine* grown = nullptr;
    double growth = 1;  ///< of that one
    int newHammers = 0;
};
}  // namespace

/// That reaches the money machine in a second. Hammers and wagons pay only together: the scarcer ones count most.
static double findOre(const World& world, const Plan& plan) {
    constexpr double NEW_HAMMER = 2. / 3, NEW_MINE = .4, NEW_WAGON = 1.2;
    const auto grow = [&plan](const Machine& machine) { return &machine == plan.grown ? plan.growth : 1; };
    const auto measure = [&](const Machine& machine, double output) {
        return grow(machine) * output * machine.getCyclesPerMinute() / 60;
    };
    double ofHit = NEW_MINE, dug = 0, carried = 0;
    for (const OldMine* mine : world.factory->findAll<OldMine>()) {
        ofHit = grow(*mine) * mine->getUpgradedParams()[0]->getViewedValue4Level(mine->upgradeLevel);
        for (const Connection* link : mine->incomingConnections())
            if (const auto* hammer = as<const OldHammer>(link->obFrom))
                dug += ofHit * measure(*hammer, hammer->outputVal * hammer->getOutputCoefFromParams());
    }
    for (const OldWagon* wagon : world.factory->findAll<OldWagon>())
        carried += measure(*wagon, wagon->getMaxOreInside());
    dug += ofHit * plan.newHammers * NEW_HAMMER;
    return dug > 0 ? 1 / std::hypot(1 / dug, 1 / (carried > 0 ? carried : NEW_WAGON)) : 0;
}

/// The ore settles where coins use up as much of it as comes, and each is worth more by its root.
static double findGrowthWith(const World& world, const Plan& plan) {
    const auto* const mint = world.factory->find<OldMoneyMachine>();
    if (!mint) return 1;
    const auto findIncome = [&](const Plan& with) {
        const double coins =
            std::max(.01, mint->getCyclesPerMinute() / 60) * Triggers::findGrowthWithSpeed(*mint, with.speedUp);
        return coins + std::sqrt(coins * findOre(world, with) / OldMoneyMachine::ORE_USED_BY_COIN);
    };
    return findIncome(plan) / findIncome({});
}

double OldWhorloWorld::findGrowth(Machine& machine, int levels) {
    const double growth = World::findGrowth(machine, levels);
    if (is<OldEngine>(&machine)) return findGrowthWith(*this, {.speedUp = growth});
    const bool isForOre = is<OldMine>(&machine) || is<OldHammer>(&machine) || is<OldWagon>(&machine);
    return isForOre ? findGrowthWith(*this, {.grown = &machine, .growth = growth}) : growth;
}

static std::optional<Triggers::Offer> offerOnLastCog(World& world, std::string_view kit, double speedUp) {
    const auto* const mint = world.factory->find<OldMoneyMachine>();
    const double growth = findGrowthWith(world, {.speedUp = speedUp});
    return mint ? Triggers::offerKit(world, kit, growth, Triggers::findLastCog(*mint)) : std::nullopt;
}
static std::optional<Triggers::Offer> offerCog(World& world) { return offerOnLastCog(world, MINT.cog, 2); }
static std::optional<Triggers::Offer> offerBigCog(World& world) { return offerOnLastCog(world, "PURC_OLDCOG31", 3); }

/// Another one does little until it has the levels of the others.
static std::optional<Triggers::Offer> offerEngine(World& world) {
    return offerOnLastCog(world, "PURC_OLDENGINE", 1 + .3 / std::max(1, world.calcObjectsOfType<OldEngine>()));
}

/// Above the money machine or the highest pump, whose rope drives it. As its balloons stay, it will bring far more than
/// the others have so far.
static std::optional<Triggers::Offer> offerPump(World& world) {
    constexpr double FIRST = .6, STILL_TO_COME = 3;
    const ClassicCog* driver = nullptr;
    for (const ClassicCog* cog : world.factory->findAll<ClassicCog>())
        if (cog->baseMode == ClassicCog::OLD_CHAIN_DONOR && (!driver || cog->y() < driver->y())) driver = cog;
    const int pumps = std::max(1, world.calcObjectsOfType<OldBalloonPump>());  // he may have sold them
    const double share =
        Triggers::earned(world, Earning::BALLOONS_BROUGHT) / world.coinsStatsController->totalEarningsThisRound;
    return Triggers::offerKit(world, "PURC_OLDBALLOONSPUMP", 1 + (share > 0 ? STILL_TO_COME * share / pumps : FIRST),
                              driver);
}

static std::optional<Triggers::Offer> offerMine(World& world) {
    return Triggers::offerKit(world, "PURC_OLDMINE", findGrowthWith(world, {.newHammers = 1}));
}

static std::optional<Triggers::Offer> offerHammer(World& world) {
    for (const OldMine* mine : world.factory->findAll<OldMine>())
        if (mine->hasRoomForHammer())
            return Triggers::offerKit(world, "PURC_OLDHAMMER", findGrowthWith(world, {.newHammers = 1}), mine);
    return {};
}

/// What the player has been told. Saved.
enum OldWhorloFlag { TOLD_COIN_TAP, TOLD_BALLOONS, REMINDED_OF_COINS, TOLD_BALLOON_TAP, TOLD_MINE, TOLD_MINE_TAP };

void OldWhorloWorld::createTriggers4World() {
    using namespace Triggers;
    adviseSaver(*this, {}, {offerCog, offerBigCog, offerEngine, offerPump, offerMine, offerHammer});
    introduce(*this, TOLD_BALLOONS, classOf<OldBalloonPump>(), 5);
    introduce(*this, TOLD_MINE, classOf<OldMine>(), 56);
    tell(*this, TOLD_MINE_TAP, exists(*this, classOf<OldMine>()),
         trigAct_TapOnObjTutorial<OldMine>(*this, "Tap the mine to mine for ore",
                                           [](const OldMine& mine) { return mine.lifetimeEarnings > 0; }));
    tell(*this, TOLD_COIN_TAP, isNewToTappingCoins(*this), teachTappingCoins<OldCoinsTrack>(*this));
    remindOfTappingCoins<OldCoinsTrack, OldMoneyMachine>(*this, REMINDED_OF_COINS);
    teachTappingBalloons<OldBalloon>(*this, TOLD_BALLOON_TAP, "Tap a balloon that comes home: it pays tenfold",
                                     [](const OldBalloon& one) { return one.stage() == OldBalloon::BRINGING; });
    teachMovingEngine(*this, MINT);
    always(*this, whenTutorialFree(*this, first<ClassicCog>(*this, isUnrotated)),
           [this] { tutController->createWheelTutorial(*factory->findAll<ClassicCog>().back()); });
    always(*this, exists(*this, classOf<OldMine>()), trigAct_UnlockPurchaseByName(*this, "PURC_OLDHAMMER"));
}
