/*
 * Moves one pin, and those its machine moves with it, while the machine stays put. On construction
 * the links of these pins go to sleep; snapping then judges places around the pin, moves it to the
 * best one and remembers the pairs that meet there. The drag ends either by approving, which
 * removes the old links and creates connections from the remembered pairs, or by resetting, which
 * returns the pin and wakes the old links. Any direct move of the pin discards the remembered
 * pairs.
 */
#include "ingame/newcore/service/placing/DraggedPin.h"

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/service/placing/snapSearch.h"

namespace {
/// The verdict on one place for a dragged pin. No machine is ever in its way.
struct PinConditionalProperties {
    // Needs a non-empty `moving` with the dragged pin first. If the host refuses the place, there
    // are no pairs and the count is 0.
    PinConditionalProperties(Point at, const DraggedPin::Pins& moving, const DraggedPin::Pins& near) : place(at) {
        const ConnectorPin& dragged = *moving.front();
        if (!dragged.host->canPlacePin2WorldPositions(&dragged, place)) return;
        for (ConnectorPin* moved : moving) {
            // The other pins keep their offset from the dragged one. If that goes from (10, 10) to
            // (15, 10), a companion at (40, 10) is tested at (45, 10), with its present direction.
            const PinPlace there{moved->outer() + place - dragged.outer(), moved->outerDirection()};
            for (ConnectorPin* still : near)
                if (doPinsFit(*still, *moved, there)) ppVec.push_back({{moved, still}, there.at, true});
        }
        chosen = PossiblePosition::chooseMost(ppVec);
    }
    int maxNumOfChosenPositions() const { return int(chosen.size()); }

    Point place;
    std::vector<PossiblePosition> ppVec;
    PossiblePosition::Choice chosen;
};
}  // namespace

// The start point is taken before anything moves, as resetInitialPos needs it. Connections and
// joints come in separate lists but are lifted into one, so they are put back or removed together.
DraggedPin::DraggedPin(ConnectorPin& pin) : draggedPin(&pin), startPoint_(pin.outer()) {
    std::vector<Ref<Connection>> connections;
    std::vector<Ref<Joint>> joints;
    pin.host->sleepConnectionsAndJointsFromPins(findMovedPins(), connections, joints);
    for (Link* link : connections) sleepingLinks_.add(*link);
    for (Link* link : joints) sleepingLinks_.add(*link);
}

DraggedPin::Pins DraggedPin::findPinsMovedWith(ConnectorPin& pin) {
    // The pin itself goes in first, because the judging of places takes the front element as the
    // dragged one.
    Pins moving{&pin};
    pin.hostMachine()->loadOtherDraggedPinsTogetherWith(&pin, moving);
    return moving;
}

// Looked up anew for every question, as the world goes on around the pin.
DraggedPin::Pins DraggedPin::findPinsInReach(ConnectorPin& dragged) {
    const Machine& host = *dragged.hostMachine();
    const Pins moving = findPinsMovedWith(dragged);
    Pins found;
    for (const Machine* machine : host.world().objects) {
        // The host is left out so that a pin can't be joined to its own machine.
        if (machine == &host || machine->isQueued4Removal) continue;
        // A pin that takes several ends counts even when it is not available for connections. The
        // host has the last word on what it can reach.
        std::ranges::copy_if(machine->connectionPins(), std::back_inserter(found), [&](const ConnectorPin* pin) {
            return (pin->available4Connections || pin->takesSeveralEnds) && pin->isCompatibleWithAny(moving) &&
                   host.canReachWithPin2OuterPin(&dragged, moving, pin);
        });
    }
    for (const BGDObject* background : host.world().bgds) background->pushCompatibleStaticPins2Vec(moving, found);
    return found;
}

void DraggedPin::setDraggedPin2Coords(Point place) {
    // The prepared pairs belong to the old place. They are dropped even if the host then refuses
    // the new one.
    position2BAppliedOnConfirm_.reset();
    draggedPin->host->try2PlacePin2WorldPositions(draggedPin, place);
}

// Finds the pins nearby, judges a grid of places and corrects the best to fit exactly. When
// nothing fits, it returns before touching the pin or the prepared position.
bool DraggedPin::snap2ConnectedPosition() {
    const Point from = draggedPin->outer();
    const Pins moving = findMovedPins();
    Rect area = Rect{} + from;
    for (const ConnectorPin* pin : moving) pin->expandRect2GetInside(area);
    // Pins outside this area are dropped once, so that each place of the grid is compared with the
    // few near ones alone.
    area = Routines::addFrameAroundRect(area, 2 * SnapSearch::REACH);
    Pins near = findSurroundingPins();
    std::erase_if(near, [&](const ConnectorPin* pin) { return !pin->doesIntersectRect(area); });

    const auto grid =
        SnapSearch::judgePlacesAround(from, [&](Point place) { return PinConditionalProperties(place, moving, near); });
    const auto* best = SnapSearch::findBest(grid, from, &PinConditionalProperties::maxNumOfChosenPositions);
    if (!best) return false;
    const std::optional<PossiblePosition> position = PossiblePosition::aggregate(best->ppVec, best->chosen);
    const Point exact = best->place + position->correctionPt;
    // The correction may lead just outside what the host allows. The uncorrected place is the
    // fallback, as the host accepted it when it was judged.
    setDraggedPin2Coords(draggedPin->host->canPlacePin2WorldPositions(draggedPin, exact) ? exact : best->place);
    // Must follow the move, because setDraggedPin2Coords clears this field.
    position2BAppliedOnConfirm_ = position;
    return true;
}

void DraggedPin::approvePreparedConnections4CurrentPosition() {
    // The old links go before new ones are made, so the moved pins don't hold both. The exchange
    // empties the position, and a second call creates nothing.
    sleepingLinks_.remove();
    if (const auto position = std::exchange(position2BAppliedOnConfirm_, {})) position->createConnections();
}

void DraggedPin::resetInitialPos() {
    if (draggedPin->isAlive()) draggedPin->host->try2PlacePin2WorldPositions(draggedPin, startPoint_, true);
    // The pin returns first, so the links wake with their ends where they were.
    sleepingLinks_.putBack();
}
