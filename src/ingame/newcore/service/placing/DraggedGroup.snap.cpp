// The search for a place.
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/service/placing/ConditionalProperties.h"
#include "ingame/newcore/service/placing/snapSearch.h"
#include "service/plane.h"

using Routines::addFrameAroundRect;
using Routines::getDistBetweenPoints;
using SnapSearch::findBest;

// ---- what is around ------------------------------------------------------------------------------------------------

/// One of each kind: enough to know what fits any of them.
static std::vector<ConnectorPin*> findKinds(const std::vector<ConnectorPin*>& pins) {
    // Two pins are of one kind if both connectionType and pinType agree, and the first of each
    // kind stands for the rest. Five pins of two kinds give a list of two, which shortens the
    // compatibility tests in lookAround.
    std::vector<ConnectorPin*> kinds;
    for (ConnectorPin* pin : pins)
        if (std::ranges::none_of(kinds, [&](const ConnectorPin* kind) {
                return kind->connectionType == pin->connectionType && kind->pinType == pin->pinType;
            }))
            kinds.push_back(pin);
    return kinds;
}

// Collects the group's free pins, then the machines and pins outside it that matter to them, and
// at last drops the dragged pins without any partner. Nothing is cached: each call reads the world
// as it is now.
DraggedGroup::Surroundings DraggedGroup::lookAround() const {
    Surroundings all;
    std::vector<const ProcessorOfItems*> members;
    for (const Ref<BasicGameObject>& object : draggedGroup) {
        const ProcessorOfItems* member = as<ProcessorOfItems>(object);
        if (!member) continue;
        members.push_back(member);
        std::ranges::copy_if(
            member->connectionPins(), std::back_inserter(all.draggedPins),
            [](const ConnectorPin* pin) { return !pin->isDistantConnection && pin->available4Connections; });
    }
    const Pins kinds = findKinds(all.draggedPins);
    uint32_t flags = 0;
    // The union of the members' flags. A machine outside counts as a possible obstacle if it
    // shares at least one bit with it, whichever member the bit came from.
    for (const Machine* member : draggedMachines) flags |= member->intersectionFlags;

    // A group that the world places by itself joins what the player holds only when he lets go of it.
    if (const DraggedGroup* held = game().theOnlyDraggedGroup; held && held != this)
        members.insert(members.end(), held->draggedMachines.begin(), held->draggedMachines.end());
    // The machine whose pin is being dragged is still changing, so it is treated like a member and
    // offers neither pins nor obstacles.
    if (const PointDragActor* drag = game().theOnlyPointDrag) members.push_back(&drag->host());
    const auto isStranger = [&](const ProcessorOfItems* one) {
        return !one->isQueued4Removal && std::ranges::find(members, one) == members.end();
    };
    const auto suits = [&](const ConnectorPin* pin) {
        return pin->available4Connections && pin->isCompatibleWithAny(kinds);
    };
    for (Machine* machine : world_.objects) {
        if (!isStranger(machine)) continue;
        // Obstacles and partners are gathered independently: a machine may be in both lists, in
        // one or in neither.
        if (machine->intersectionFlags & flags) all.machines.push_back(machine);
        for (const Ref<ConnectorPin>& pin : machine->connectionPins())
            if (suits(pin) && world_.isAdditionalStaticPinCheckOK(pin, mainMachine)) all.pins.push_back(pin);
    }
    for (const Mover* track : world_.tracks)
        if (isStranger(track)) std::ranges::copy_if(track->connectionPins(), std::back_inserter(all.pins), suits);
    for (const BGDObject* background : world_.bgds) background->pushCompatibleStaticPins2Vec(kinds, all.pins);

    // Must wait until all.pins is complete. It also has to precede the copy below, so that
    // basementPins holds just the basements with a partner somewhere; canStick2Pins counts on
    // that.
    std::erase_if(all.draggedPins, [&](const ConnectorPin* pin) { return !pin->isCompatibleWithAny(all.pins); });
    std::ranges::copy_if(all.draggedPins, std::back_inserter(all.basementPins),
                         [this](const ConnectorPin* pin) { return isBasement(*pin); });
    return all;
}

Rect DraggedGroup::findPinsRect(const Pins& pins) const {
    // Starting at the main machine keeps the result near the group when the list of pins is empty.
    Rect area = Rect{} + mainMachine->position();
    for (const ConnectorPin* pin : pins) pin->expandRect2GetInside(area);
    return addFrameAroundRect(area, MARGIN);
}

Rect DraggedGroup::findIntersectRect() const {
    Rect area = Rect{} + mainMachine->position();
    for (const Machine* member : draggedMachines) member->expandIntersectionRect(area);
    return addFrameAroundRect(area, MARGIN);
}

// Narrows the surroundings to what the group could touch within `reach`, so that judging many
// places stays cheap. Pairs are formed here once, from compatible pins only, and are then shared
// by all the places judged.
Neighbourhood DraggedGroup::findNeighbourhood(const Surroundings& all, double reach) const {
    Neighbourhood near;
    const Rect own = findIntersectRect();
    // The group may be mirrored about its main machine when it lands, so machines on the other
    // side count too. With the main machine at x = 100 and bodies from 80 to 150, axis is 200 and
    // the mirrored span is 50 to 120; joined, they cover 50 to 150.
    const double axis = 2 * mainMachine->x();
    const Rect mirrored{axis - own.right, own.top, axis - own.left, own.bottom};
    const Rect bodies = addFrameAroundRect(own.joined(mirrored), reach);
    std::ranges::copy_if(all.machines, std::back_inserter(near.machines),
                         [&](const Machine* machine) { return machine->doesIntersectRect(bodies); });
    const Rect zones = addFrameAroundRect(findPinsRect(all.draggedPins), reach);
    Pins pins;
    std::ranges::copy_if(all.pins, std::back_inserter(pins),
                         [&](const ConnectorPin* pin) { return pin->doesIntersectRect(zones); });
    for (ConnectorPin* moved : all.draggedPins)
        for (ConnectorPin* still : pins)
            if (moved->isCompatibleWith(*still)) near.pairs.push_back({moved, still});
    return near;
}

// ---- the search ----------------------------------------------------------------------------------------------------

void DraggedGroup::snap2ConnectedPosition(const Snapping& how) {
    // One look around serves the search, the move and the verdict, so all three judge the same
    // pins and machines.
    Surroundings all = lookAround();
    // Only the obstacles go; the pins remain, so the group can still find partners.
    if (how.ignoreIntersections) all.machines.clear();
    const Landing landing = findLanding(all, how.connectAsIs);
    // A position from an earlier place must not survive a search that finds none, or confirming
    // would use pins the group has left.
    position2BAppliedOnConfirm_.reset();
    if (landing.position) goTo(landing, all);
    // Set before showVerdict, which reads it together with the position that goTo has stored.
    isHanging_ = landing.isHanging;
    if (frame_) showVerdict(all, landing.inTheWay);
    if (!isHanging_) tellThatItStands();
}

// Checks the extra pairs as well as the leading one: a single dead partner is enough. Without a
// prepared position there is nothing to lose, and the answer is false.
bool DraggedGroup::hasLostItsPlace() const {
    return position2BAppliedOnConfirm_ &&
           std::ranges::any_of(position2BAppliedOnConfirm_->allPairs(),
                               [](const PinPair& pair) { return !pair.staticPin->isAlive(); });
}

// Tries four outcomes in order: the best connected place on the grid, an exact fit farther off,
// standing free where it is, and hanging. With mustStay the reach is 0, the farther search is
// skipped and the group keeps its place.
DraggedGroup::Landing DraggedGroup::findLanding(const Surroundings& all, bool mustStay) const {
    const Point from = mainMachine->position();
    const double reach = mustStay ? 0 : SnapSearch::REACH;
    const Neighbourhood near = findNeighbourhood(all, reach);
    const auto grid = SnapSearch::judgePlacesAround(
        from, [&](Point place) { return ConditionalProperties(*this, place, near); }, reach);

    const auto landAt = [&](const ConditionalProperties& best) {
        const std::optional<PossiblePosition> position = best.buildAggregatedPosition();
        // The grid gives a rough place and the aggregated correction makes it exact: a place of
        // (110, 50) with a correction of (-3, 0) lands at (107, 50).
        return Landing{mustStay ? from : best.place + position->correctionPt, position};
    };
    if (const auto* best = findBest(grid, from, &ConditionalProperties::maxNumOfChosenPositions)) return landAt(*best);
    if (const auto farther = mustStay ? std::nullopt : findExactFit(all, near)) return landAt(*farther);
    // The middle verdict of the grid stands for the group's present place. A group that needs no
    // basement may stay there unconnected if nothing is overlapped, so the landing has no position
    // and yet is not hanging.
    if (mainMachine->numRequiredBasements == 0 && !grid[grid.size() / 2].errIntersection()) return {from, {}};
    // Reached when the group can't stand. A place that failed for its intersections tells which
    // machines to blame; if there is none, the list is empty and the player is told to look for
    // the pins instead.
    const auto* blocked = findBest(grid, from, &ConditionalProperties::errIntersection);
    return {from, {}, true, blocked ? blocked->condSurroundingMachines : std::vector<Machine*>()};
}

/// Tries the places where the group would stand exactly on one of the pins nearby. What can stand free is drawn only to
/// those near its main machine: a bubble switch would fly to whatever the ends of its tubes reach.
std::optional<ConditionalProperties> DraggedGroup::findExactFit(const Surroundings& all,
                                                                const Neighbourhood& near) const {
    // Each place is worked out from a pair of pins instead of a grid, then judged in full like the
    // grid's places, since a fitting pin says nothing about obstacles.
    const Point from = mainMachine->position();
    Pins own, tried;
    std::ranges::copy_if(all.draggedPins, std::back_inserter(own),
                         [this](const ConnectorPin* pin) { return pin->host == mainMachine; });
    const Rect around = addFrameAroundRect(findPinsRect(own), SnapSearch::REACH);
    std::vector<Point> places;
    double reach = 0;
    for (const auto& [moved, still] : near.pairs) {
        // Only a basement can carry the group. Each still pin is tried once, with the first
        // basement paired with it, so several basements don't yield several places for one
        // partner.
        if (!isBasement(*moved) || std::ranges::find(tried, still.get()) != tried.end()) continue;
        if (mainMachine->numRequiredBasements == 0 && !still->doesIntersectRect(around)) continue;
        tried.push_back(still);
        const auto [x, y] = correctionToFit(*still, *moved, placeIfHostWereAt(*moved, *still, from));
        // An axis without a correction stays as it is: from (100, 40), a correction of 12 on x
        // alone gives (112, 40).
        places.push_back(from + Point{x.value_or(0), y.value_or(0)});
        // The farthest place sets how wide the second look must be. The neighbourhood passed in
        // was gathered for a smaller area and could miss obstacles there.
        reach = std::max(reach, getDistBetweenPoints(from, places.back()));
    }
    if (places.empty()) return {};
    const Neighbourhood wider = findNeighbourhood(all, reach);  // other machines may stand there
    std::vector<ConditionalProperties> verdicts;
    for (const Point place : places) verdicts.emplace_back(*this, place, wider);
    const ConditionalProperties* best = findBest(verdicts, from, &ConditionalProperties::maxNumOfChosenPositions);
    return best ? std::optional(*best) : std::nullopt;
}

// The order matters: move, turn, mirror, then store. The turn is measured after the move, hence
// the zero shift given to findTurn.
void DraggedGroup::goTo(const Landing& landing, const Surroundings& all) {
    std::optional<PossiblePosition> position = landing.position;
    if (landing.place != mainMachine->position()) setMainMachine2Coords(landing.place);
    const double turn = position->findTurn({});
    if (turn != 0) getRotatedBy(turn);
    const bool mustMirror = position->mustMirror();
    if (mustMirror) getReflected();
    // With one dragged pin there are no others to meet, so the second judgement is left out.
    if ((turn != 0 || mustMirror) && all.draggedPins.size() > 1) {
        // The group's other pins have moved, and may meet others now.
        const ConditionalProperties turned(*this, mainMachine->position(), findNeighbourhood(all, 0));
        // If the new judgement finds no pairs, the position from the search is kept, so turning
        // never leaves the group with nothing to connect.
        if (turned.maxNumOfChosenPositions() > 0) position = turned.buildAggregatedPosition();
    }
    // Stored last, after all the moves, so that it describes the group where it finally stands.
    position2BAppliedOnConfirm_ = std::move(position);
}

// ---- where it could stand at all -----------------------------------------------------------------------------------

bool DraggedGroup::canStick2Pins() const {
    // Compares numbers alone: it tells that enough basements have some compatible partner in the
    // world, not that one place suits them all at once.
    return int(lookAround().basementPins.size()) >= mainMachine->numRequiredBasements;
}

/// Calls `found` with the intersection of each set of `needed` zones that come from different lists.
static void intersectZones(std::span<const std::vector<Rect>> lists, int needed, const Rect& common,
                           const std::function<void(const Rect&)>& found) {
    // An empty intersection can't grow again, so the whole branch is dropped here.
    if (common.isEmpty()) return;
    if (needed == 0) return found(common);
    // Going on with the lists after i uses each list at most once and meets each set of lists
    // once. For lists A, B, C and two needed, that is AB, AC and BC; C alone runs out of lists and
    // reports nothing.
    for (size_t i = 0; i < lists.size(); ++i)
        for (const Rect& zone : lists[i])
            intersectZones(lists.subspan(i + 1), needed - 1, Routines::intersectRects(common, zone), found);
}

// The result is a point in the world on which the screen could be centred, not a distance. It is
// empty when enough basements already see a partner on the screen, or when no common zone exists.
std::optional<Point> DraggedGroup::defineScreenShift2HaveBasements() const {
    const Surroundings all = lookAround();
    const Rect& screen = world_.visualization->screenRectInWorld;
    const int needed = mainMachine->numRequiredBasements;
    std::vector<std::vector<Rect>> zones;  // for each basement: the area within a screen of each partner
    int numOnScreen = 0;
    for (const ConnectorPin* basement : all.basementPins) {
        zones.emplace_back();
        bool isOnScreen = false;
        for (const ConnectorPin* pin : all.pins) {
            if (!pin->isCompatibleWith(*basement)) continue;
            isOnScreen |= pin->doesIntersectRect(screen);
            // Widened by a full screen on each side: with a screen 800 wide, a pin zone from 100
            // to 120 becomes -700 to 920. Zones of partners that lie too far apart then have no
            // intersection.
            const Rect zone = pin->outerZone();
            zones.back().push_back({zone.left - screen.width(), zone.top - screen.height(), zone.right + screen.width(),
                                    zone.bottom + screen.height()});
        }
        // Adds one per basement, however many of its partners are on the screen.
        numOnScreen += isOnScreen;
    }
    if (numOnScreen >= needed) return {};

    // One basement: the nearest. Several: where they lie closest together.
    std::optional<Point> best;
    double highest = -INFINITY;
    intersectZones(zones, needed, {-INFINITY, -INFINITY, INFINITY, INFINITY}, [&](const Rect& common) {
        // A higher score wins in both cases. For one basement the distance is negated, so 300 away
        // (-300) beats 500 away (-500). For several, partners that lie closer together share a
        // larger area.
        const double score =
            needed > 1 ? common.width() * common.height() : -getDistBetweenPoints(common.center(), screen.center());
        // On a tie the zone found first stays.
        if (score <= highest) return;
        highest = score;
        best = common.center();
    });
    return best;
}
