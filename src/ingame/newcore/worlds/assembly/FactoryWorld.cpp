/*
 * Defines the factory world, with its fog over the ground, its rooms and its portals. The
 * constructor registers reactions by class of machine, and most of the behaviour hangs on these
 * callbacks. An underground searcher runs in a cycle: it gets a hidden cell when created, uncovers
 * it on completion and is given the next. The world's fog is saved after its own numbers and has
 * to be ready, from the save or built anew, before the base class's step after loading.
 */
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"

#include "ingame/RewardDesc.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/bgds/assembly/landscape.h"
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/Portal.h"
#include "ingame/newcore/descendants/machines/assembly/ScoutBalloon.h"
#include "ingame/newcore/descendants/machines/assembly/UndergroundSearcher.h"
#include "ingame/newcore/descendants/machines/assembly/buildings.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"
#include "managers/EnhanceWrapper.h"
#include "service/chance.h"

class BalloonPumper;
class BigMagnifyingGlass;
class Cogwheel;
class CoinStomper;
class CoinTeleporter;
class DoorBetweenRooms;
class ElectricEnergyGenerator;
class ExpandableDrill;
class FlyingWinder;
class HoleInFloor;
class NarrativiumMachine;
class ProducerOfCoin;
class SimpleSteamEngine;
class WindupClockworkEngine;

static const RegisteredWorld<FactoryWorld> factoryWorld(WorldId::ASSEMBLY_LINE);

// What there is to see here, with the counts at which a class is listed: {1, 3, 5} names three
// stages for the stomper.
static const WorldTools::Sight SIGHTS[] = {
    {classOf<ProducerOfCoin>(), {2, 4}},
    {classOf<WindupClockworkEngine>()},
    {classOf<CoinStomper>(), {1, 3, 5}},
    {classOf<BuildingBalcony>()},
    {classOf<BuildingRoom>(), {2, 4}},
    {classOf<BuildingCellar>(), {2, 3}},
    {classOf<Portal>()},
    {classOf<NarrativiumMachine>()},
    {classOf<CoalMine>()},
    {classOf<ExpandableDrill>()},
    {classOf<BalloonPumper>(), {1, 3}},
    {classOf<ScoutBalloon>()},
    {classOf<BuildingTower>(), {1, 2}},
    {classOf<DoorBetweenRooms>()},
    {classOf<BigMagnifyingGlass>(), {1, 3}},
    {classOf<CoinTeleporter>()},
    {classOf<ElectricEnergyGenerator>()},
    {classOf<SimpleSteamEngine>()},
    {classOf<UndergroundCavern>()},
    {classOf<Cogwheel>(), {4, 10}},
    {classOf<FlyingWinder>()},
    {classOf<UndergroundSearcher>()},
};

FactoryWorld::FactoryWorld() : World(WorldId::ASSEMBLY_LINE) {
    viewSettings.areSpeedLabelsShown = true;
    resolveFunctions4Machines.add<CoalHeap>([](CoalHeap* heap) {
        if (heap->storedResources <= 0) heap->prepare4Removal();  // a lump may have fallen on it since
    });
    resolveFunctions4Machines.add<SurfaceDeposit>([this](SurfaceDeposit* deposit) { convertDeposit2Cavern(deposit); });

    callBacksCreations4Machines.add<BuildingCellar>([this](const Machine* cellar) {
        // The cells behind a cellar are uncovered without any coal, since the building now takes
        // up that ground.
        depositsFogOfWar.forbidDepositsBehindWorldRect(cellar->getIntersectingRect());
        depositsFogOfWar.actualizeHiddenCellsMarkersAfterDelay();
        // The first cellar leaves the view as it is.
        if (calcObjectsOfType<BuildingCellar>() > 1)
            WorldTools::makeRoomAround(*this, cellar->position(), {-INFINITY, -INFINITY, -INFINITY, 50}, 50);
    });
    callBacksCreations4Machines.add<BuildingRoom>([this](const Machine* room) { makeRoomForRoom(room); });
    callBacksCreations4Machines.add<BuildingTower>([this](const Machine* tower) {
        // The view grows on the side where the tower stands. With a centre at 300.5 the limit is
        // 300, so a tower at x = 300 extends it to the right.
        expandMaxShownRect(tower->x() >= std::trunc(maxShownRect.center().x) ? "right" : "left", 800);
    });
    callBacksCreations4Machines.add<CoalMine>([this](const Machine* mine) {
        constexpr double ROOM = 350;  // for its cog and its heap: coal is found up to the very edge
        WorldTools::makeRoomAround(*this, mine->position(), {ROOM, -INFINITY, ROOM, -INFINITY}, ROOM);
    });
    callBacksCreations4Machines.add<ScoutBalloon>([this](ScoutBalloon* balloon) { defineBalloonsNextAim(balloon); });
    callBacksCreations4Machines.add<Portal>(
        [this](Portal* portal) { portal->defineDepthBonus(portal->y() - groundLevel); });
    callBacksCreations4Machines.add<UndergroundSearcher>([this](auto* sonar) { assignCell2Research(sonar); });
    callBacksCompletions4Machines.add<UndergroundSearcher>(
        [this](auto* sonar) { onNewCellUncoveredByUndergroundSearcher(sonar); });

    WorldTools::registerSights(*this, SIGHTS);
}

// ---- what machines bring about -------------------------------------------------------------------------------------

void FactoryWorld::makeRoomForRoom(const Machine* room) {
    // With the ground at 0, a room at y = -60 raises the top by 600, while one at -50 does not.
    if (room->y() < groundLevel - 50) expandMaxShownRect("top", 600);
    if (calcObjectsOfType<BuildingRoom>() > 1)
        WorldTools::makeRoomAround(*this, room->position(), {600, -INFINITY, 600, -INFINITY});
}

void FactoryWorld::defineBalloonsNextAim(ScoutBalloon* balloon) const {
    // The aim lies 200 outside the shown world, on the side that the sign of the balloon's
    // horizontal scale selects.
    const double x = balloon->objScaleX > 0 ? maxShownRect.right + 200 : maxShownRect.left - 200;
    // The height is drawn between the top of the world and the balloon's own, then raised by 100,
    // so the aim may lie above the top edge.
    const double y = Routines::randomNumberFromToIncl(maxShownRect.top, balloon->y()) - 100;
    balloon->startExploringPoint({std::trunc(x), std::trunc(y)});
}

void FactoryWorld::assignCell2Research(UndergroundSearcher* sonar) const {
    // The cell is not reserved, so two searchers may be given the same one. The later to finish
    // finds it uncovered, changes nothing there and gets another cell.
    const DepositsFogOfWar::Cell cell = depositsFogOfWar.findCellCoords4Machine2Look(sonar->position());
    sonar->startLookingAtCoords(cell, depositsFogOfWar.getCentre(cell));
}

void FactoryWorld::onNewCellUncoveredByUndergroundSearcher(UndergroundSearcher* sonar) {
    // This has to come before assignCell2Research, which would otherwise hand out the same cell
    // again.
    depositsFogOfWar.checkCellWithCoords(sonar->waveTargetPointInGrid, sonar->getDiscoveryProbability());
    // Restarts the timer of the redraw instead of drawing at once, so that changes in quick
    // succession can share one redraw.
    depositsFogOfWar.actualizeHiddenCellsMarkersAfterDelay();
    assignCell2Research(sonar);
    // With the ground at 0 and the bottom at 600, uncovering a cell in row 3 makes the world one
    // cell deeper. Row 2 ends at 450 and does not.
    if (depositsFogOfWar.isUncoveredDownTo(maxShownRect.bottom))
        expandMaxShownRect("bottom", DepositsFogOfWar::CELL_SIDE);
}

void FactoryWorld::convertDeposit2Cavern(SurfaceDeposit* deposit) {
    if (deposit->isQueued4Removal) return;  // done already: two takers have found it empty
    deposit->prepare4Removal();
    auto* cavern = factory->create<UndergroundCavern>({deposit->x(), deposit->y(), deposit->oreType, 0});
    // The cavern takes over place, ore and capacity of the deposit, and its connections are set up
    // once these are in place.
    cavern->maxStored = deposit->maxStored;
    MenuCommandsPerformer::initConnections4PlacedObject(cavern);
}

// A screen that shows more than the world shows more fog, but uncovers nothing.
void FactoryWorld::react2GrownWorld() {
    World::react2GrownWorld();
    // Without backgrounds there is no ground to lay the fog on yet.
    if (bgds.isEmpty()) return;
    // Uncovering comes first, so that the covers drawn next already leave these cells open.
    depositsFogOfWar.react2NewVisibleRect(maxShownRect);
    depositsFogOfWar.actualizeHiddenCellsMarkers();
}

/// A trapdoor needs a storey below.
bool FactoryWorld::isAdditionalStaticPinCheckOK(const ConnectorPin* pin, const Machine* dragged) const {
    // The rule concerns a HoleInFloor over a room's floor pin. Other machines and pins pass.
    if (!dragged || dragged->myClass != classOf<HoleInFloor>() || pin->connectionType != CONN_ROOMFLOOR) return true;
    constexpr double SAME_LEVEL = 50;
    for (Machine* machine : objects)
        if (is<Storey>(machine) && machine->y() > pin->host->y() + SAME_LEVEL) return true;
    return false;
}

// ---- saves ---------------------------------------------------------------------------------------------------------

bool FactoryWorld::isSaveVersionSupported(std::string_view version) const {
    return isSaveVersionIsAtLeast(version, "0.3.7");
}

void FactoryWorld::saveGeneralWorldParams2ar(SaveWriter& to) {
    World::saveGeneralWorldParams2ar(to);
    // loadGeneralWorldParams2ar reads in this same order: the base class's part, the ground level,
    // then the fog.
    to.write(groundLevel);
    depositsFogOfWar.save2Ar(to);
}

void FactoryWorld::loadGeneralWorldParams2ar(SaveReader& from) {
    World::loadGeneralWorldParams2ar(from);
    groundLevel = from.numberSince("0.3.6");
    // Older saves hold no such block, and reading one would swallow the numbers that follow. The
    // fog then has no ground, which sends afterLoadFunctions into its branch for old saves.
    if (from.isAtLeast("0.3.9")) depositsFogOfWar.loadFromAr(from);
}

void FactoryWorld::afterLoadFunctions(std::string_view loadedVersion) {
    if (!depositsFogOfWar.afterLoadActualization()) {
        // The oldest saves have no fog. The ground that was in view there counts as uncovered.
        depositsFogOfWar.setStartParams({0, groundLevel}, factory->find<GroundBGD>());
        // The rectangle has no height: its top and bottom both fall on row 0, so exactly that row
        // is uncovered.
        depositsFogOfWar.forbidDepositsBehindWorldRect(
            {maxShownRect.left, groundLevel, maxShownRect.right, groundLevel});
        // Cellars in such a save get what the creation callback does for new ones.
        for (const Machine* cellar : factory->findAll<BuildingCellar>())
            depositsFogOfWar.forbidDepositsBehindWorldRect(cellar->getIntersectingRect());
    }
    World::afterLoadFunctions(loadedVersion);
}

// ---- the next run --------------------------------------------------------------------------------------------------

std::optional<RewardDesc> FactoryWorld::getReward4Restart() const {
    // The reward changes in kind with the portals, from money to free purchases to a tap boost,
    // and stays the same from the fourth portal on.
    switch (calcObjectsOfType<Portal>()) {
        case 0: return World::getReward4Restart();
        case 1: return RewardDesc{REW_MORE_MONEY, 1000};
        case 2: return RewardDesc{REW_PURC_FREE, double(Purchaser::findIdOfStringCode("PURCH_MONEYPRODUCER")), 3};
        case 3: return RewardDesc{REW_TAP_BOOST, 100, 600};
        default: return RewardDesc{REW_TAP_BOOST, 200, 1200};
    }
}

std::string FactoryWorld::buildRestartMessage() const { return WorldTools::describePortals(*this, classOf<Portal>()); }

void FactoryWorld::submitZozaStats() {
    EnhanceWrapper::submitStatistic("cogs", calcObjectsOfType<Cogwheel>());
    EnhanceWrapper::submitStatistic("rooms", calcObjectsOfType<BuildingRoom>());
    EnhanceWrapper::submitStatistic("portals", calcObjectsOfType<Portal>());
}
