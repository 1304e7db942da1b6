#include "ingame/newcore/worlds/earliest/OldWhorloWorld.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/bgds/earliest/wood.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloonPump.h"
#include "ingame/newcore/descendants/machines/earliest/OldEngine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"

class OldWagon;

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

static constexpr Triggers::Driven MINT{.cog = "PURC_OLDCOG", .findAll = Triggers::findAllOf<OldMoneyMachine>};

static std::optional<Triggers::Offer> offerOnLastCog(World& world, std::string_view kit, double growth) {
    const auto* const mint = world.factory->find<OldMoneyMachine>();
    return mint ? Triggers::offerKit(world, kit, growth, Triggers::findLastCog(*mint)) : std::nullopt;
}
/// It doubles what the engine on the last one earns.
static std::optional<Triggers::Offer> offerCog(World& world) { return offerOnLastCog(world, MINT.cog, 2); }
static std::optional<Triggers::Offer> offerEngine(World& world) { return offerOnLastCog(world, "PURC_OLDENGINE", 1.7); }

/// Above the money machine or the highest pump, whose rope drives it.
static std::optional<Triggers::Offer> offerPump(World& world) {
    const ClassicCog* driver = nullptr;
    for (const ClassicCog* cog : world.factory->findAll<ClassicCog>())
        if (cog->baseMode == ClassicCog::OLD_CHAIN_DONOR && (!driver || cog->y() < driver->y())) driver = cog;
    const int pumps = std::max(1, world.calcObjectsOfType<OldBalloonPump>());  // he may have sold them
    const double earned = Triggers::earned(world, Earning::BALLOONS_BROUGHT);
    const double growth = earned > 0 ? earned / pumps / world.coinsStatsController->totalEarningsThisRound : .2;
    return Triggers::offerKit(world, "PURC_OLDBALLOONSPUMP", 1 + growth, driver);
}

/// What the player has been told. Saved.
enum OldWhorloFlag { TOLD_COIN_TAP, TOLD_BALLOONS, REMINDED_OF_COINS };

void OldWhorloWorld::createTriggers4World() {
    using namespace Triggers;
    adviseSaver(*this, {"PURC_OLDMINE", "PURC_OLDCOG31"}, {offerCog, offerEngine, offerPump});
    introduce(*this, TOLD_BALLOONS, classOf<OldBalloonPump>(), 5);
    tell(*this, TOLD_COIN_TAP, isNewToTappingCoins(*this), teachTappingCoins<OldCoinsTrack>(*this));
    remindOfTappingCoins<OldCoinsTrack, OldMoneyMachine>(*this, REMINDED_OF_COINS);
    teachMovingEngine(*this, findLaggardOf(MINT));
    always(*this, whenTutorialFree(*this, first<ClassicCog>(*this, isUnrotated)),
           [this] { tutController->createWheelTutorial(*factory->findAll<ClassicCog>().back()); });
    always(*this, exists(*this, classOf<OldMine>()), trigAct_UnlockPurchaseByName(*this, "PURC_OLDHAMMER"));
}
