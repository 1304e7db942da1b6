/*
 * Works out what to buy in the coal world, where each purchase may stand and how it is joined to
 * the rest. wishForMore asks for mines over shallow deposits and drills at caverns first, then for
 * the machines that go with the heaps and mines already standing. A wish carries its candidate
 * places, and setUp joins up a placed drill or steam engine by dragging its pin.
 * findUntouchedDeposit is used both when a drill is wished for and when it is aimed.
 */
#include "stage/wishes/coal.h"

#include "ingame/newcore/descendants/connectors/resourceLinks.h"
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/ExpandableDrill.h"
#include "ingame/newcore/descendants/machines/assembly/FlyingWinder.h"
#include "ingame/newcore/descendants/machines/assembly/SimpleSteamEngine.h"
#include "ingame/newcore/descendants/machines/assembly/UndergroundSearcher.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "service/plane.h"

static constexpr double LONGEST_SHAFT = 700;

// The cast is unchecked, so these wishes only fit a world that is a FactoryWorld.
static double getGroundLevel(const World& world) { return static_cast<const FactoryWorld&>(world).groundLevel; }

void CoalWishes::wishForMore() {
    wishForMine();
    wishForDrills();
    const std::vector heaps = findKindOf<CoalHeap>();
    const std::vector mines = findKindOf<CoalMine>();
    // The number of winders doubles as the index of the next heap to serve: with 2 winders and 3
    // heaps, heaps[2] gets the wish. The size check also covers the case of no heaps. Since y
    // grows downwards, the place is 86 above the heap.
    if (const size_t next = findKindOf<FlyingWinder>().size(); next < heaps.size())
        wishForKit("PURC_DRONE", GOOD, heaps[next], Player::Places{heaps[next]->position() - Point{0, 86}});
    if (!heaps.empty() && findKindOf<SimpleSteamEngine>().empty())
        wishForKit("PURCH_STEAMENGINE", GOOD, heaps[0], listPlacesOnGround(heaps[0]->x() + 250));
    if (const size_t next = findKindOf<UndergroundSearcher>().size(); next < mines.size())
        wishForKit("PURC_SONAR", SOME, mines[next], listPlacesOnGround(mines[next]->x() - 300));
}

double CoalWishes::findUseOfLevel(const Machine& machine) const {
    if (is<const WindupClockworkEngine>(&machine)) return GOOD;
    if (is<const UndergroundSearcher>(&machine)) return machine.upgradeLevel < 20 ? LITTLE : NONE;
    // Levels are wanted only while consumption is below .1 and stop there.
    if (auto* engine = as<const SimpleSteamEngine>(&machine))  // a mine must be able to keep up with it
        return engine->coalConsumption() < .1 ? SOME : NONE;
    return SOME;
}

void CoalWishes::wishForMine() {
    const double ground = getGroundLevel(world);
    const std::vector mines = findKindOf<CoalMine>();
    Player::Places places;
    for (const SurfaceDeposit* deposit : findKindOf<SurfaceDeposit>()) {
        const auto isInTheWay = [&](const Machine* mine) { return std::abs(mine->x() - deposit->x()) < 800; };
        // Only deposits less than 110 below the ground count. A mine at x 1000 rules out deposits
        // strictly between 200 and 1800.
        if (deposit->y() < ground + 110 && std::ranges::none_of(mines, isInTheWay))
            places.push_back({deposit->x(), ground});
    }
    // Sorted by distance from x 0, so -300 comes before 500.
    std::ranges::sort(places, {}, [](Point place) { return std::abs(place.x); });
    if (!places.empty()) wishForKit("PURC_COALMINE", mines.empty() ? GOOD : SOME, nullptr, places);
}

void CoalWishes::wishForDrills() {
    for (const UndergroundCavern* cavern : findKindOf<UndergroundCavern>())
        if (cavern->findOutgoingConnectionOfType<ResourceSucker>() &&
            !cavern->findIncomingConnectionOfType<ResourceBringer>() &&
            findUntouchedDeposit(cavern->position(), LONGEST_SHAFT))
            wishForKit("PURC_DRILLMECH", GOOD, cavern, Player::Places{cavern->position()});
}

void CoalWishes::setUp(Machine& placed) {
    if (auto* drill = as<ExpandableDrill>(&placed)) {
        // The drill may stand a little off the cavern's position. With 50 more reach, a deposit
        // 690 from the cavern is still found from a drill 50 further away.
        if (const Machine* deposit = findUntouchedDeposit(drill->position(), LONGEST_SHAFT + 50))
            Player::dragPin(*drill->getPin(ExpandableDrill::AIM_PIN), deposit->position());
        drill->startDrillingTowardsConnection();
    } else if (const Machine* heap = factory.find<CoalHeap>(); heap && is<SimpleSteamEngine>(&placed)) {
        Player::dragPin(*placed.findPinOfType(CONN_TRANSITION_COAL_2ENGINE), heap->position());
    }
}

// `reach` shrinks to the distance of the best deposit so far: with 700 and deposits at 500, 600
// and 300, the second is refused and the third wins. Untouched means without outgoing connections.
// Returns null if nothing is in reach.
Machine* CoalWishes::findUntouchedDeposit(Point near, double reach) const {
    Machine* nearest = nullptr;
    for (SurfaceDeposit* deposit : findKindOf<SurfaceDeposit>())
        if (const double distance = Routines::getDistBetweenPoints(near, deposit->position());
            distance < reach && deposit->outgoingConnections().empty())
            nearest = deposit, reach = distance;
    return nearest;
}

Player::Places CoalWishes::listPlacesOnGround(double nearX) const {
    Player::Places places;
    // Places fan out from the middle, nearest first: for 250 they are 250 twice, then 350, 150,
    // 450, 50, up to 900 away on either side.
    for (double away = 0; away < 1000; away += 100)
        for (double side : {1, -1}) places.push_back({nearX + side * away, getGroundLevel(world)});
    return places;
}
