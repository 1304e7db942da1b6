/*
 * Lays out an ocean between a bed and a surface, and looks after its saves, restarts and rewards.
 * The constructor hangs callbacks on the creation and completion of machines, and through them the
 * base climbs, scouts set out and goods are sent home by caravan. The levels of bed and surface
 * come first: regions and machines are placed by them, and they are saved with the run so that a
 * different screen does not shift them. World y grows downwards, so higher things have smaller
 * values.
 */
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"

#include "ingame/RewardDesc.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/descendants/bgds/underwater/ocean.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/WaterNarrativiumMachine.h"
#include "ingame/newcore/descendants/machines/underwater/WaterPortal.h"
#include "ingame/newcore/descendants/machines/underwater/WaterTreasureChest.h"
#include "ingame/newcore/descendants/movers/underwater/SubCaravan.h"
#include "ingame/newcore/visuals/gauges/ScoutProgressInformer.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "localparams/WorldId.h"
#include "managers/EnhanceWrapper.h"
#include "service/display.h"

class AtlantisCrystal;
class BubbleDuplicator;
class BubbleTube;
class Cogwheel;
class ExpandedAirConvertor;
class HittingHammer;
class MixingWhilrPool;
class OctopusMechanic;
class ScoutSubsFactory;
class SmallClockworkEngine;
class SquirrellWheel;
class SwitchDistributor;
class TapAccumulator;
class WaterFilter;

static const RegisteredWorld<DeepwickWorld> deepwickWorld(WorldId::DEEPWICK);

// The two rows for gas tanks share a class and differ only in their kit.
static const WorldTools::Sight SIGHTS[] = {
    {classOf<Cogwheel>(), {4, 10}},
    {classOf<HittingHammer>(), {2, 4, 8}},
    {classOf<OxygenVolcano>(), {2, 6}},
    {classOf<OctopusMechanic>()},
    {classOf<ScoutSubsFactory>()},
    {classOf<SmallClockworkEngine>()},
    {classOf<ScoutCrab>()},
    {classOf<BubbleTube>()},
    {classOf<SwitchDistributor>()},
    {classOf<BubbleDuplicator>()},
    {classOf<TapAccumulator>()},
    {classOf<Drill>()},
    {classOf<WhaleAttractor>()},
    {classOf<SquirrellWheel>()},
    {classOf<WaterFilter>()},
    {classOf<MixingWhilrPool>()},
    {classOf<WaterPortal>()},
    {classOf<WaterNarrativiumMachine>()},
    {classOf<AtlantisCrystal>()},
    {classOf<ExpandedAirConvertor>(), {1}, {}, "PURC_GAS1TANK"},
    {classOf<ExpandedAirConvertor>(), {1}, {}, "PURC_GAS2TANK"},
};

// The rows must keep the order of SentryProgress::Side, because the array is indexed by it.
DeepwickWorld::DeepwickWorld()
    : World(WorldId::DEEPWICK),
      sentryProgresses{{{SentryProgress::LEFT, 3, 3},
                        {SentryProgress::TOP, 100, 2},
                        {SentryProgress::RIGHT, 3, 3},
                        {SentryProgress::BOTTOM, 1, 1.5}}} {
    viewSettings.areSpeedLabelsShown = true;
    callBacksCompletions4Machines.add<AirCollector>([this](AirCollector* base) { scoutUp(base); });
    // The limit is worked out when a caravan is created, not when the callback is added, and keeps
    // it 50 below the surface.
    callBacksCreations4Machines.add<SubCaravan>([this](SubCaravan* caravan) { caravan->setMinY(getWaterTop() + 50); });
    // Bed minus portal gives a positive height: with the bed at 600, a portal at y 200 stands 400
    // above it.
    callBacksCreations4Machines.add<WaterPortal>(
        [this](WaterPortal* portal) { portal->defineHeightFromBed(bedLvl - portal->y()); });
    hookScouts();
    hookWhales();
    hookGold();
    WorldTools::registerSights(*this, SIGHTS);
}

// The gauges hang in the top layer of the display, so they are taken off here and in
// clearEverything.
DeepwickWorld::~DeepwickWorld() { Routines::takeOffDisplay(sentryInformers_); }

void DeepwickWorld::clearEverything() {
    World::clearEverything();
    Routines::takeOffDisplay(sentryInformers_);
}

// ---- the lie of the land -------------------------------------------------------------------------------------------

static int getShownDepthOfBed() { return LocalParams::isWebVersion ? 100 : 200; }

// A screen 800 high puts the bed at 600, or at 700 on the web, while the surface lies at a fixed
// height. Besides new runs, saves from before the levels were stored also use this.
void DeepwickWorld::setLevels4Screen() {
    bedLvl = toWhole(visualization->screenSize().y) - getShownDepthOfBed();
    waterLvl = -3000;
}

void DeepwickWorld::createInitialObjects() {
    constexpr double FAR = SaveReader::ENDLESS;
    const Point screen = visualization->screenSize();
    setMaxShownRect({-screen.x / 2, -screen.y / 2, 1.5 * screen.x, screen.y});
    // The levels must be known before the regions are made from them. Bed, water and air share
    // their borders, so no gap is left between them.
    setLevels4Screen();
    factory->create<OceanBed>({0, 0, -FAR, bedLvl, FAR, FAR});
    factory->create<OceanWater>({0, 0, -FAR, waterLvl, FAR, bedLvl});
    factory->create<OceanAir>({0, 0, -FAR, -FAR, FAR, waterLvl});

    const double middle = screen.x / 2;
    factory->create<OxygenVolcano>({middle, bedLvl, 0});
    factory->create<AirCollector>({middle, bedLvl - 350});
    factory->create<WaterTreasureChest>({middle + 214, bedLvl + 45});
    if (narrativium4NextRun > 0) {
        // Makes room at the sides, as the machine stands 450 left of the middle.
        for (std::string_view side : {"right", "left"}) expandMaxShownRect(side, 300);
        WorldTools::buy("PURC_WNARRMACH", {middle - 450, double(bedLvl)});
        // The lookup relies on the purchase just above having placed the machine, which then
        // receives the amount carried over from the last run.
        factory->find<WaterNarrativiumMachine>()->setNarr(narrativium4NextRun);
    }
    World::createInitialObjects();
}

/// The first screen as it would be laid out now: the device may have been turned since.
Point DeepwickWorld::getHomeCorner() const {
    // Puts the base in the middle across and the bed at its usual depth above the lower edge. With
    // the base at x 500, the bed at 600 and a screen of 800 by 1000 showing 200 of the bed, the
    // corner is (100, -200). Without a base it is the zero point.
    const Machine* base = factory->find<AirCollector>();
    const Point screen = visualization->screenSize();
    return base ? Point{base->x() - screen.x / 2, bedLvl + getShownDepthOfBed() - screen.y} : Point{};
}

double DeepwickWorld::getWaterTop() const {
    // The water itself knows its surface; the stored level stands in only while there is no water.
    const OceanWater* water = factory->find<OceanWater>();
    return water ? water->maxExpansionRect.top : waterLvl;
}

/// The base still stands in the middle of the first screen, which was therefore twice as wide as the base's x.
double DeepwickWorld::getWidthInScreens() const {
    // Without a base, or with one at x 0 or less, the answer is 1, which also keeps the division
    // from meeting a zero.
    const Machine* base = factory->find<AirCollector>();
    return base && base->x() > 0 ? maxShownRect.width() / (2 * base->x()) : 1;
}

/// Bubbles burst at the surface.
double DeepwickWorld::getFallDist2ReachWorldEnd(double fromY, bool isGoingDown) const {
    // Upward distances are negative, so the larger one is the shorter way. From y 400 with the
    // surface at -3000, a distance of -5000 is cut to -3400.
    const double distance = World::getFallDist2ReachWorldEnd(fromY, isGoingDown);
    return isGoingDown ? distance : std::max(distance, waterLvl - fromY);
}

// ---- what machines bring about -------------------------------------------------------------------------------------

void DeepwickWorld::scoutUp(Machine* base) {
    // With the surface at -3000 the base rises for the last time from y -2700 or just below it, so
    // it stops at least 200 short of the surface.
    if (base->y() < getMaxStationHeightBelowWaterSurface2GoUpNext()) return;
    base->changePos(base->position() - Point{0, 100});
    expandMaxShownRect("top", 120);
    // The group is gathered after the base has moved, so react2NewLayout works with the new
    // position.
    Group moved{base};
    expandDraggedGroupWithExpansionSlotsChildren(moved);
    react2NewLayout(moved);
}

// The caravan starts at the outlet of its sender and is joined to it. Creating it also runs the
// callback that sets its upper limit.
Mover* DeepwickWorld::sendCaravan(const Machine* from, Point to) {
    const Point outlet = from->getMovedItemCoords(1);
    SubCaravan* caravan = factory->create<SubCaravan>({outlet.x, outlet.y, to.x, to.y});
    factory->joint<EmptyJoint>(from, caravan);
    return caravan;
}

// ---- saves ---------------------------------------------------------------------------------------------------------

void DeepwickWorld::saveGeneralWorldParams2ar(SaveWriter& to) {
    // The order must match loadGeneralWorldParams2ar exactly, since values are read back by their
    // place. That is why the flag is still written.
    World::saveGeneralWorldParams2ar(to);
    for (const SentryProgress& sentry : sentryProgresses) sentry.save(to);
    for (int cell : {int(hasShownLongTapTut_), bedLvl, waterLvl}) to.write(cell);
}

void DeepwickWorld::loadGeneralWorldParams2ar(SaveReader& from) {
    World::loadGeneralWorldParams2ar(from);
    // Saves older than this hold no sentries, so nothing may be read for them and the values from
    // the constructor or the last reset stay.
    if (from.isAtLeast("0.2.3"))
        for (SentryProgress& sentry : sentryProgresses) sentry.load(from);
    // Older saves lack the last three values. The levels are then taken from the present screen,
    // and the return keeps the reads below from running into other data.
    if (!from.isAtLeast("0.4.7")) return setLevels4Screen();
    hasShownLongTapTut_ = from.flag();
    bedLvl = from.whole();
    waterLvl = from.whole();
}

void DeepwickWorld::afterLoadFunctions(std::string_view loadedVersion) {
    World::afterLoadFunctions(loadedVersion);
    // Both checks bring older saves up to the present state: caravans get their start callback,
    // and deposits the purchase code of their drill.
    if (!isSaveVersionIsAtLeast(loadedVersion, "0.2.8"))
        for (SubCaravan* caravan : factory->findAll<SubCaravan>()) caravan->performStartWorldCallback();
    if (!isSaveVersionIsAtLeast(loadedVersion, "0.4.8")) countDepositsWithTheirDrills();
}

// ---- the next run --------------------------------------------------------------------------------------------------

void DeepwickWorld::doRestart() {
    for (SentryProgress& sentry : sentryProgresses) sentry.reset();
    hasShownLongTapTut_ = false;
    World::doRestart();
}

std::optional<RewardDesc> DeepwickWorld::getReward4Restart() const {
    static const RewardDesc BY_PORTALS[] = {
        {REW_MORE_MONEY, 2'000}, {REW_MORE_MONEY, 20'000}, {REW_TAP_BOOST, 100, 600}, {REW_TAP_BOOST, 200, 1'200}};
    // One portal earns the first row, four or more the last: six give min(6, 4) - 1 = 3. The cap
    // must follow the length of the table, and the test for zero keeps the index from becoming -1.
    const int portals = calcObjectsOfType<WaterPortal>();
    return portals > 0 ? BY_PORTALS[std::min(portals, 4) - 1] : World::getReward4Restart();
}

std::string DeepwickWorld::buildRestartMessage() const {
    return WorldTools::describePortals(*this, classOf<WaterPortal>());
}

void DeepwickWorld::submitZozaStats() {
    EnhanceWrapper::submitStatistic("cogs", calcObjectsOfType<Cogwheel>());
    // Territory is the width in world units, not in screens.
    EnhanceWrapper::submitStatistic("territory", toWhole(maxShownRect.width()));
    EnhanceWrapper::submitStatistic("portals", calcObjectsOfType<WaterPortal>());
}
