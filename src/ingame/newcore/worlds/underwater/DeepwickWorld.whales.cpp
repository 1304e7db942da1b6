// There are as many whales as attractors, and each visits them all.
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/Whale.h"
#include "ingame/newcore/descendants/machines/underwater/WhaleAttractor.h"

// Added to the water top, as y grows downwards.
static constexpr double BREATHING_DEPTH = 100;

// A whale's completion is what sends it on its next leg, so without the second hook it would get
// no new goal from here.
void DeepwickWorld::hookWhales() {
    callBacksCreations4Machines.add<WhaleAttractor>([this](WhaleAttractor* one) { createWhale4Attractor(*one); });
    callBacksCompletions4Machines.add<Whale>([this](Whale* whale) { findNextTarget2BringAir(*whale); });
}

void DeepwickWorld::createWhale4Attractor(const WhaleAttractor& attractor) {
    const Point meeting = attractor.getMeetingPoint();
    factory->create<Whale>({getScoutingGoal(1), getWaterTop() + BREATHING_DEPTH, meeting.x, meeting.y, attractor.arId});
    // Without a base there is no caravan, but the whale comes all the same.
    if (const Machine* base = factory->find<AirCollector>())
        factory->joint<EmptyJoint>(sendCaravan(&attractor, base->getMovedItemCoords(0)), base);
}

// Legs alternate between an attractor and the surface. On arrival at one attractor the next is
// chosen at once, so that the whale can breathe on the way there; the leg after the breath keeps
// that goal. A goal lost meanwhile is replaced in either case.
void DeepwickWorld::findNextTarget2BringAir(Whale& whale) {
    HeldMachine<WhaleAttractor>& attractor = whale.currentTargetAttractor;
    if (whale.isGoing2Machine || !attractor) attractor = factory->findInTurn<WhaleAttractor>(attractor.number());
    if (!attractor) return whale.prepare4Removal();

    whale.isGoing2Machine = !whale.isGoing2Machine;
    if (whale.isGoing2Machine) return whale.swimTo(attractor->getMeetingPoint());
    constexpr double SHORTEST_RISE = 1400;
    // From x 1000 to an attractor at 5000 it rises at 3000. With only 2000 between them, half is
    // 1000 and too steep, so it rises 1400 along its heading instead.
    const double halfWay = (attractor->x() - whale.x()) / 2;
    const double aside = std::abs(halfWay) < SHORTEST_RISE ? SHORTEST_RISE * whale.getHeading() : halfWay;
    whale.swimTo({whale.x() + aside, getWaterTop() + BREATHING_DEPTH});
}

void DeepwickWorld::onMachineRemoved(Machine* machine) {
    if (machine->myClass == classOf<WhaleAttractor>()) dismissSpareWhale();
}

/// Preferably one that has lost its goal.
void DeepwickWorld::dismissSpareWhale() {
    const std::vector whales = factory->findAll<Whale>();
    // Also keeps the list below from being empty: no whales are never more than the attractors, so
    // back() has something to give.
    if (std::ssize(whales) <= calcObjectsOfType<WhaleAttractor>()) return;
    const auto lost = std::ranges::find_if(whales, [](const Whale* one) { return !one->currentTargetAttractor; });
    (lost != whales.end() ? *lost : whales.back())->prepare4Removal();
}
