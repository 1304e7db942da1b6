/*
 * Runs a world whose islands and clouds float on a hidden slanted grid. Kits are bought at the
 * centre of a cell, and the creation callbacks turn the position of the new machine back into that
 * cell and mark it as taken. A discovery target waits on a free cell beside the taken ones; once
 * completed, it gives way to an island or a cloud and moves on to another free cell. Since the
 * grid is not saved, it is rebuilt from the loaded machines.
 */
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/bgds/islands/Sky4IslandsBGD.h"
#include "ingame/newcore/descendants/connectors/islands/islandMarkers.h"
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/descendants/machines/islands/OrnivanPlane.h"
#include "ingame/newcore/descendants/machines/islands/ThunderCloud.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"
#include "managers/EnhanceWrapper.h"
#include "platform/Clock.h"

class BridgeBetweenIslands;
class CableWayBetweenIslands;
class IceHammer;
class IcePyramid;
class IslandBank;
class IslandEngine;
class IslandWindmill;
class OilRefinery;
class OilWell;
class OrnivanPlaneFactory;
class ThunderReceiver;
class WheatFarm;
class WheatField;

static const RegisteredWorld<FloatingIslandsWorld> floatingIslandsWorld(WorldId::FLOATING_ISLANDS);

// The three island rows share one class and are told apart only by their kit. Grass alone has 2,
// and createInitialObjects already buys one grass island.
static const WorldTools::Sight SIGHTS[] = {
    {classOf<FloatingIsland>(), {1}, {}, "PURC_SNOWISLAND"},
    {classOf<FloatingIsland>(), {2}, {}, "PURC_GRASSISLAND"},
    {classOf<FloatingIsland>(), {1}, {}, "PURC_DESERTISLAND"},
    {classOf<IslandWindmill>()},
    {classOf<ThunderCloud>()},
    {classOf<ThunderReceiver>()},
    {classOf<OrnivanPlaneFactory>()},
    {classOf<OrnivanPlane>()},
    {classOf<BridgeBetweenIslands>()},
    {classOf<IslandEngine>()},
    {classOf<IslandBank>()},
    {classOf<IcePyramid>()},
    {classOf<IceHammer>()},
    {classOf<OilRefinery>()},
    {classOf<OilWell>()},
    {classOf<WheatFarm>()},
    {classOf<WheatField>()},
    {classOf<CableWayBetweenIslands>()},
};

FloatingIslandsWorld::FloatingIslandsWorld() : World(WorldId::FLOATING_ISLANDS) {
    // Serves islands and clouds alike. The discovery target is left out, because its cell has to
    // count as free until something is found there.
    const auto takeCell = [this](ElementOnHexCellGrid* found) { defineIslandHexCellCoords(found); };
    callBacksCreations4Machines.add<FloatingIsland>(takeCell);
    callBacksCreations4Machines.add<ThunderCloud>(takeCell);
    // A plane created while no target is found stays without this connection.
    callBacksCreations4Machines.add<OrnivanPlane>([this](const OrnivanPlane* plane) {
        if (const Machine* target = factory->find<DiscoveryTarget>())
            factory->link<ScoutPlaneTargetConnection>(plane, target);
    });
    callBacksCompletions4Machines.add<DiscoveryTarget>(
        [this](DiscoveryTarget* target) { handleDiscoveryCompletion(target); });
    WorldTools::registerSights(*this, SIGHTS);
}

// ---- life ----------------------------------------------------------------------------------------------------------

void FloatingIslandsWorld::createInitialObjects() {
    const Point screen = visualization->screenSize();
    // Ten screens are added on each side of the first: with a width of 1000 the rectangle runs
    // from -10000 to 11000.
    setMaxShownRect({-10 * screen.x, -10 * screen.y, 11 * screen.x, 11 * screen.y});
    // The cells are cleared and the origin is set before the purchases below, because the creation
    // callback of the island measures from the origin and adds to the cells.
    hmp.clear();
    hmp.origin = {std::trunc(screen.x / 2), std::trunc(screen.y / 2)};

    WorldTools::buy("PURC_GRASSISLAND", hmp.origin);
    WorldTools::buy("PURC_ISLBANK", hmp.origin + Point{0, -135});
    WorldTools::buy("PURC_ISLCHEST", hmp.origin + Point{0, 179});
    // Only the cell (0, 0) is taken by now, so the choice falls evenly on its six neighbours.
    const HexCell unknown = hmp.findNextPoint4Discovery();
    const Point at = hmp.getHexCenterOnScreen(unknown);
    // The cell is handed over directly, since no creation callback here works it out for a target.
    factory->create<DiscoveryTarget>({at.x, at.y})->cell = unknown;
    World::createInitialObjects();
}

void FloatingIslandsWorld::createUnmovedParBGDs() {
    unMovedBackObjects = {make<Sky4IslandsBGD>()};
    World::createUnmovedParBGDs();
}

// The grid hangs on the first island, not on the screen, which may have been turned since.
void FloatingIslandsWorld::afterLoadFunctions(std::string_view loadedVersion) {
    // The reset drops both the cells and the old origin. With the origin at zero,
    // getHexCenterOnScreen gives the bare offset of a cell, which the next step relies on: a first
    // island in cell (1, 0) at (1100, 400) has the offset (600, 0), so the origin becomes (500,
    // 400).
    hmp = {};
    if (const FloatingIsland* first = factory->find<FloatingIsland>())
        hmp.origin = first->position() - hmp.getHexCenterOnScreen(first->cell);
    // Cells are taken over from the machines rather than measured again. Discovery targets are
    // skipped, as their cells are still free.
    for (const Machine* machine : objects)
        if (const auto* found = as<const ElementOnHexCellGrid>(machine); found && !is<const DiscoveryTarget>(found))
            hmp.registerHexCellTaken(found->cell);
    World::afterLoadFunctions(loadedVersion);
}

// The origin stays in the middle of the screen even after a turn: with the origin (500, 400) and a
// screen of 800 by 1000 the corner is (100, -100).
Point FloatingIslandsWorld::getHomeCorner() const { return hmp.origin - visualization->screenSize() * .5; }

void FloatingIslandsWorld::submitZozaStats() {
    EnhanceWrapper::submitStatistic("islands", calcObjectsOfType<FloatingIsland>());
}

// ---- discoveries ---------------------------------------------------------------------------------------------------

void FloatingIslandsWorld::defineIslandHexCellCoords(ElementOnHexCellGrid* found) {
    // The position is rounded to the nearest cell, and the result must be stored before it is
    // registered.
    found->cell = hmp.getHexPoint4ScreenCoords(found->position());
    hmp.registerHexCellTaken(found->cell);
}

// What comes out of the fog must not catch hold of whatever the player is carrying there.
bool FloatingIslandsWorld::isAdditionalStaticPinCheckOK(const ConnectorPin*, const Machine* placed) const {
    return !is<const ElementOnHexCellGrid>(placed);
}

// Shares are compared as whole percentages without dividing. Four islands and no cloud give 0 <
// 60, so a cloud is certain; five islands and one cloud give 100, between 90 and 150, so the
// chance is .2; four islands and two clouds give 200 > 150, so none comes. Shares of exactly 15 or
// 25 percent also get .2.
double FloatingIslandsWorld::calcChanceOfCloud(int islands, int clouds) {
    if (islands < 4) return 0;
    const int all = islands + clouds;
    return 100 * clouds < 15 * all ? 1 : 100 * clouds > 25 * all ? 0 : .2;
}

void FloatingIslandsWorld::discoverNewIslandAt(HexCell cell) {
    constexpr std::string_view ISLANDS[] = {"PURC_GRASSISLAND", "PURC_SNOWISLAND", "PURC_DESERTISLAND"};
    const bool isCloud =
        Chance::next() < calcChanceOfCloud(calcObjectsOfType<FloatingIsland>(), calcObjectsOfType<ThunderCloud>());
    // A draw of .5 gives the index 1, the snow island. The index stays within the list only as
    // long as the draw is below 1.
    const std::string_view kit = isCloud ? "PURC_THUNDERCLOUD" : ISLANDS[size_t(Chance::next() * std::size(ISLANDS))];
    WorldTools::buy(kit, hmp.getHexCenterOnScreen(cell));
    if (!isCloud) countPlayersAct("discover_islands");
    if (game().theOnlyDraggedGroup) game().theOnlyDraggedGroup->showPins();  // what the player carries may fit there
}

// The found cell must be taken before the next one is sought, or the target could land on the new
// island. The same target is moved on instead of being replaced.
void FloatingIslandsWorld::handleDiscoveryCompletion(DiscoveryTarget* target) {
    discoverNewIslandAt(target->cell);
    const HexCell next = hmp.findNextPoint4Discovery();
    target->place2NewHexCoords(next, hmp.getHexCenterOnScreen(next));
}
