// The search for a place.
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/shared/CogEngine.h"
#include "ingame/newcore/service/placing/ConditionalProperties.h"
#include "ingame/newcore/service/placing/snapSearch.h"
#include "service/plane.h"

using Routines::addFrameAroundRect;
using Routines::getDistBetweenPoints;
using SnapSearch::findBest;

// ---- what is around ------------------------------------------------------------------------------------------------

/// One of each kind: enough to know what fits any of them.
static std::vector<ConnectorPin*> findKinds(const std::vector<ConnectorPin*>& pins) {
    std::vector<ConnectorPin*> kinds;
    for (ConnectorPin* pin : pins)
        if (std::ranges::none_of(kinds, [&](const ConnectorPin* kind) {
                return kind->connectionType == pin->connectionType && kind->pinType == pin->pinType;
            }))
            kinds.push_back(pin);
    return kinds;
}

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
    for (const Machine* member : draggedMachines) flags |= member->intersectionFlags;

    // What the world places by itself must not hold on to what the player is carrying past it.
    if (const DraggedGroup* held = game().theOnlyDraggedGroup; held && held != this)
        members.insert(members.end(), held->draggedMachines.begin(), held->draggedMachines.end());
    const auto isStranger = [&](const ProcessorOfItems* one) {
        return !one->isQueued4Removal && std::ranges::find(members, one) == members.end();
    };
    const auto suits = [&](const ConnectorPin* pin) {
        return pin->available4Connections && pin->isCompatibleWithAny(kinds);
    };
    for (Machine* machine : world_.objects) {
        if (!isStranger(machine)) continue;
        if (machine->intersectionFlags & flags) all.machines.push_back(machine);
        for (const Ref<ConnectorPin>& pin : machine->connectionPins())
            if (suits(pin) && world_.isAdditionalStaticPinCheckOK(pin, mainMachine)) all.pins.push_back(pin);
    }
    for (const Mover* track : world_.tracks)
        if (isStranger(track)) std::ranges::copy_if(track->connectionPins(), std::back_inserter(all.pins), suits);
    for (const BGDObject* background : world_.bgds) background->pushCompatibleStaticPins2Vec(kinds, all.pins);

    std::erase_if(all.draggedPins, [&](const ConnectorPin* pin) { return !pin->isCompatibleWithAny(all.pins); });
    std::ranges::copy_if(all.draggedPins, std::back_inserter(all.basementPins),
                         [this](const ConnectorPin* pin) { return isBasement(*pin); });
    return all;
}

Rect DraggedGroup::findPinsRect(const Pins& pins) const {
    Rect area = Rect{} + mainMachine->position();
    for (const ConnectorPin* pin : pins) pin->expandRect2GetInside(area);
    return addFrameAroundRect(area, MARGIN);
}

Rect DraggedGroup::findIntersectRect() const {
    Rect area = Rect{} + mainMachine->position();
    for (const Machine* member : draggedMachines) member->expandIntersectionRect(area);
    return addFrameAroundRect(area, MARGIN);
}

Neighbourhood DraggedGroup::findNeighbourhood(const Surroundings& all, double reach, Point shift) const {
    Neighbourhood near;
    const Rect own = findIntersectRect() + shift;
    const double axis = 2 * (mainMachine->x() + shift.x);
    const Rect mirrored{axis - own.right, own.top, axis - own.left, own.bottom};
    const Rect bodies = addFrameAroundRect(own.joined(mirrored), reach);
    std::ranges::copy_if(all.machines, std::back_inserter(near.machines),
                         [&](const Machine* machine) { return machine->doesIntersectRect(bodies); });
    const Rect zones = addFrameAroundRect(findPinsRect(all.draggedPins) + shift, reach);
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
    Surroundings all = lookAround();
    if (how.ignoreIntersections) all.machines.clear();
    const Landing landing = findLanding(all, how.connectAsIs);
    if (how.mayWait && (!landing.position || landing.position->mustMirror())) return;
    position2BAppliedOnConfirm_.reset();
    if (landing.position) goTo(landing, all);
    isHanging_ = landing.isHanging;
    if (frame_) showVerdict(all, landing.inTheWay);
    if (!isHanging_) tellThatItStands();
}

DraggedGroup::Landing DraggedGroup::findLanding(const Surroundings& all, bool mustStay) const {
    const Point from = mainMachine->position();
    const double reach = mustStay ? 0 : SnapSearch::REACH;
    const Neighbourhood near = findNeighbourhood(all, reach);
    const auto grid = SnapSearch::judgePlacesAround(
        from, [&](Point place) { return ConditionalProperties(*this, place, near); }, reach);

    const auto landAt = [&](const ConditionalProperties& best) {
        const std::optional<PossiblePosition> position = best.buildAggregatedPosition();
        return Landing{mustStay ? from : best.place + position->correctionPt, position};
    };
    if (const auto* best = findBest(grid, from, &ConditionalProperties::maxNumOfChosenPositions)) return landAt(*best);
    if (const auto farther = mustStay ? std::nullopt : findExactFit(all, near)) return landAt(*farther);
    if (mainMachine->numRequiredBasements == 0 && !grid[grid.size() / 2].errIntersection()) return {from, {}};
    const auto* blocked = findBest(grid, from, &ConditionalProperties::errIntersection);
    return {from, {}, true, blocked ? blocked->condSurroundingMachines : std::vector<Machine*>()};
}

/// Tries the places where the group would stand exactly on one of the pins nearby.
std::optional<ConditionalProperties> DraggedGroup::findExactFit(const Surroundings& all,
                                                                const Neighbourhood& near) const {
    const Point from = mainMachine->position();
    Pins tried;
    std::vector<Point> places;
    double reach = 0;
    for (const auto& [moved, still] : near.pairs) {
        if (!isBasement(*moved) || std::ranges::find(tried, still.get()) != tried.end()) continue;
        tried.push_back(still);
        const auto [x, y] = correctionToFit(*still, *moved, placeIfHostWereAt(*moved, *still, from));
        places.push_back(from + Point{x.value_or(0), y.value_or(0)});
        reach = std::max(reach, getDistBetweenPoints(from, places.back()));
    }
    if (places.empty()) return {};
    const Neighbourhood wider = findNeighbourhood(all, reach);  // other machines stand there than here
    std::vector<ConditionalProperties> verdicts;
    for (const Point place : places) verdicts.emplace_back(*this, place, wider);
    const ConditionalProperties* best = findBest(verdicts, from, &ConditionalProperties::maxNumOfChosenPositions);
    return best ? std::optional(*best) : std::nullopt;
}

void DraggedGroup::goTo(const Landing& landing, const Surroundings& all) {
    std::optional<PossiblePosition> position = landing.position;
    if (landing.place != mainMachine->position()) setMainMachine2Coords(landing.place);
    const double turn = position->findTurn({});
    if (turn != 0) getRotatedBy(turn);
    const bool mustMirror = position->mustMirror();
    if (mustMirror) getReflected();
    if ((turn != 0 || mustMirror) && all.draggedPins.size() > 1) {
        // Its other pins have gone elsewhere.
        const ConditionalProperties turned(*this, mainMachine->position(), findNeighbourhood(all, 0));
        if (turned.maxNumOfChosenPositions() > 0) position = turned.buildAggregatedPosition();
    }
    doesBrake_ = brakesAt(*position);
    position2BAppliedOnConfirm_ = std::move(position);
}

// ---- where it could stand at all -----------------------------------------------------------------------------------

bool DraggedGroup::canStick2Pins() const {
    return int(lookAround().basementPins.size()) >= mainMachine->numRequiredBasements;
}

static constexpr double STRIDE = 300;  // along wide ground
static constexpr int SIDES = 12;       // from which a pin is approached

/// Where along a pin to try: in its middle, and on wide ground also beside that, where a machine may stand, and in `columns`.
static std::vector<double> findMiddles(const ConnectorPin& pin, const std::vector<double>& columns) {
    constexpr double MOST_STRIDES = 4;
    const double center = pin.outer().x, reach = pin.halfSize().x;
    const double strides = std::floor(std::min(MOST_STRIDES, reach / STRIDE));
    std::vector<double> middles;
    for (double i = -strides; i <= strides; ++i) middles.push_back(center + i * STRIDE);
    std::ranges::copy_if(columns, std::back_inserter(middles), [=](double x) { return std::abs(x - center) < reach; });
    return middles;
}

static double findRoom(Point place, const std::vector<Machine*>& machines, const ProcessorOfItems* seat) {
    double square = INFINITY;
    for (const Machine* machine : machines) {
        const Point way = machine->position() - place;
        if (machine != seat) square = std::min(square, way.x * way.x + way.y * way.y);
    }
    return std::sqrt(square);
}

/// Where a wheel of its own would mesh with one that turns already.
struct DrivenPlace {
    Point place;
    double speed;
};

/// Along the floor that bears the machine at `foot`, or all around in open water.
static std::vector<DrivenPlace> findDrivenPlaces(const Machine& machine, const PinPair& seat, Point foot,
                                                 const std::vector<PinPair>& pairs) {
    const double side = seat.isReflectionRequired() ? -1 : 1;
    std::vector<DrivenPlace> places;
    for (const PinPair& pair : pairs) {
        const ConnectorPin &moved = *pair.movedPin, &still = *pair.staticPin;
        const double speed = std::abs(still.host->newOmegaDamper.smoothedOmega4Inf) * still.radius() / moved.radius();
        if (moved.host == &machine || !is<Cogwheel>(moved.host) || !is<Cogwheel>(still.host) || !(speed > 0)) continue;
        const Point wheel = moved.host->position() - machine.position();
        const double reach = moved.radius() + still.radius(), height = foot.y + wheel.y - still.outer().y;
        if (seat.staticPin->halfSize().y > STRIDE) {
            const Point center = still.outer() - Point{side * wheel.x, wheel.y};
            for (int i = 0; i < SIDES; ++i)
                places.push_back({center + Routines::rotatePointByAngle({0, reach}, i * 2 * PI / SIDES), speed});
            continue;
        }
        if (std::abs(height) >= reach) continue;
        const double aside = std::sqrt(reach * reach - height * height);
        for (const double way : {-aside, aside})
            places.push_back({{still.outer().x + way - side * wheel.x, foot.y}, speed});
    }
    return places;
}

/// Of two places, the first of these that differs tells which is better.
struct MeritOfSeat {
    double rating;
    double speedUp;  // of the row that it is bought for
    double speed;    // that others would give it
    bool isInSight;
    int hostId;  // the newest machine comes first
    double gear;
    bool isStraight;  // above or below its likes, or a wheel with the one that it meets
    double room;      // around it
    auto operator<=>(const MeritOfSeat&) const = default;
};

// Each pin is approached from all sides. A cog between two others would brake them, unless it bridges the wheels of one
// machine. One that is bought for a row has to gear it up: where the last cog is hemmed in, another one holds it. An engine
// keeps close to the row, whose end stays free.
std::optional<DraggedGroup::Seat> DraggedGroup::suggestSeat(const Machine* on) const {
    constexpr double CHUTE = 170;           // how far from a machine its coins may fall
    constexpr double LEAST_SPEED_UP = 1.3;  // a large wheel reaches 1.2 rim to rim
    const Surroundings all = lookAround();
    const Neighbourhood everything = findNeighbourhood(all, INFINITY);
    const Rect& sight = world_.visualization->screenRectWoMenuInWorld;
    const Rect midst = addFrameAroundRect(sight, -4 * MARGIN);
    Rect reach = world_.maxShownRect;  // the menu covers its upper edge
    reach.top += 4 * MARGIN;
    const bool mustMesh = is<Cogwheel>(mainMachine);
    const bool isDriver = on && is<CogEngine>(mainMachine);
    const auto* const last = as<const Cogwheel>(on);
    const bool isBridge = mustMesh && on && !last;
    const int numBasements = mainMachine->numRequiredBasements, numLinks = numBasements + (isBridge ? 2 : 1);
    const bool mustGearUp = mustMesh && !isDriver && last && last->radiuses.size() > 1;
    const bool isMotor = mainMachine->mustBElementOfSystem && mainMachine->ownOmega != 0;  // it seeks what it can turn
    const bool hasWheel = std::ranges::any_of(all.draggedPins, [this](const ConnectorPin* pin) {
        return pin->host != mainMachine && is<Cogwheel>(pin->host);
    });
    const auto isGood = [&](Point place, const Machine* host, double gear) {
        const bool isExact = !mustMesh && numBasements < 2;  // or it meets only one of them
        const double range = isExact ? 0 : SnapSearch::REACH;
        const Neighbourhood near = findNeighbourhood(all, range, place - mainMachine->position());
        const auto judge = [&](Point at) { return ConditionalProperties(*this, at, near); };
        const bool mustStay = mustMesh && numBasements > 0;  // or the rock's edge would push it aside
        if (mustStay && judge(place).maxNumOfChosenPositions() != numLinks) return false;  // without trying the grid
        const auto grid = SnapSearch::judgePlacesAround(place, judge, range);
        const auto* landing = findBest(grid, place, &ConditionalProperties::maxNumOfChosenPositions);
        if (!landing || (mustMesh && landing->maxNumOfChosenPositions() != numLinks)) return false;
        if (mustStay && landing->place != place) return false;
        const PossiblePosition position = *landing->buildAggregatedPosition();
        return (!on || position.joins(host, gear)) && !isIdleAt(position) && !brakesAt(position);
    };
    std::vector<double> columns;
    for (const Machine* other : world_.objects)
        if (other != mainMachine && other->myClass == mainMachine->myClass && !std::ranges::count(columns, other->x()))
            columns.push_back(other->x());
    const auto isInLine = [&](Point place, const ConnectorPin& seat) {
        const auto isAt = [&place](double x) { return std::abs(x - place.x) < 1; };
        return seat.shape() == SHAPE_CIRCUMFERENCE ? isAt(seat.host->x()) : std::ranges::any_of(columns, isAt);
    };
    std::vector<std::pair<MeritOfSeat, Seat>> seats;
    const auto approach = [&](const PinPair& pair, double turn) {
        const ConnectorPin &moved = *pair.movedPin, &still = *pair.staticPin;
        const Machine* const host = still.hostMachine();
        const bool isInRow = mustGearUp && host && host->parentMechSystem == on->parentMechSystem;
        const bool isWanted = isBridge ? host && host->purchaseCode == on->purchaseCode : host == on || isInRow;
        if (on ? !isWanted : isMotor ? isGround(pair) : !isBasement(moved)) return;
        const double gear = mustMesh ? pair.gearRatio() : 0;
        const double speedUp = on ? gear * std::abs(on->coefFromSystem / host->coefFromSystem) : 0;
        if (mustGearUp && speedUp < LEAST_SPEED_UP) return;
        const double rating = mainMachine->rateSeat(still);
        if (rating == Machine::NO_SEAT) return;
        const auto consider = [&](Point place, double aside, double speed) {
            if (!reach.contains(place)) return;
            double room = findRoom(place, all.machines, still.host);
            if (still.halfSize().x > 0) room -= aside;
            if (still.halfSize().x > STRIDE) {  // at the end of a floor it would drop things beside it
                const double toEnd = still.halfSize().x - std::abs(place.x - still.outer().x);
                if (hasWheel && toEnd < CHUTE) return;
                room = std::min(room, toEnd);
            }
            const bool isStraight = isInLine(place, still);
            const MeritOfSeat merit{.rating = rating,
                                    .speedUp = speedUp,
                                    .speed = speed,
                                    .isInSight = (isStraight ? sight : midst).contains(place),
                                    .hostId = still.host->arId,
                                    .gear = pair.gearRatio(),
                                    .isStraight = isStraight && !isDriver,
                                    .room = isDriver ? -room : room};
            seats.push_back({merit, {place, host, gear, speed}});
        };
        const auto fit = [&](Point from) {
            const auto [x, y] = correctionToFit(still, moved, placeIfHostWereAt(moved, still, from));
            return from + Point{x.value_or(0), y.value_or(0)};
        };
        const double clear = MARGIN + getDistBetweenPoints({}, moved.rel());  // or a pin on an arm would overshoot
        for (const double middle : findMiddles(still, columns))
            for (int side = 0; side < SIDES; ++side) {
                const Point place = fit(Point{middle, still.outer().y} +
                                        Routines::rotatePointByAngle({0, clear}, turn + side * 2 * PI / SIDES));
                consider(place, std::abs(place.x - middle), 0);
            }
        if (still.halfSize().x > 0)
            for (const auto& [place, speed] :
                 findDrivenPlaces(*mainMachine, pair, fit(still.outer()), everything.pairs))
                if (fit(place) == place) consider(place, 0, speed);
    };
    for (const double turn : {0., PI / SIDES}) {  // among others a place may be narrow
        seats.clear();
        for (const PinPair& pair : everything.pairs) approach(pair, turn);
        // Whether one is good takes long to find out: the best comes first.
        std::ranges::stable_sort(seats, std::greater(), &std::pair<MeritOfSeat, Seat>::first);
        for (auto& [merit, seat] : seats) {
            if (!isGood(seat.place, seat.on, seat.gear)) continue;
            if (!on && merit.rating <= 0) seat.on = nullptr;
            return seat;
        }
    }
    return {};
}

/// Calls `found` with what `needed` zones have in common, of which no two are from one list.
static void intersectZones(std::span<const std::vector<Rect>> lists, int needed, const Rect& common,
                           const std::function<void(const Rect&)>& found) {
    if (common.isEmpty()) return;
    if (needed == 0) return found(common);
    for (size_t i = 0; i < lists.size(); ++i)
        for (const Rect& zone : lists[i])
            intersectZones(lists.subspan(i + 1), needed - 1, Routines::intersectRects(common, zone), found);
}

std::optional<Point> DraggedGroup::defineScreenShift2HaveBasements() const {
    const Surroundings all = lookAround();
    const Rect& screen = world_.visualization->screenRectInWorld;
    const int needed = mainMachine->numRequiredBasements;
    std::vector<std::vector<Rect>> zones;  // for each basement: a screen around each of its partners
    int numOnScreen = 0;
    for (const ConnectorPin* basement : all.basementPins) {
        zones.emplace_back();
        bool isOnScreen = false;
        for (const ConnectorPin* pin : all.pins) {
            if (!pin->isCompatibleWith(*basement)) continue;
            isOnScreen |= pin->doesIntersectRect(screen);
            const Rect zone = pin->outerZone();
            zones.back().push_back({zone.left - screen.width(), zone.top - screen.height(), zone.right + screen.width(),
                                    zone.bottom + screen.height()});
        }
        numOnScreen += isOnScreen;
    }
    if (numOnScreen >= needed) return {};

    // One basement: the nearest. Several: where they lie closest together.
    std::optional<Point> best;
    double highest = -INFINITY;
    intersectZones(zones, needed, {-INFINITY, -INFINITY, INFINITY, INFINITY}, [&](const Rect& common) {
        const double score =
            needed > 1 ? common.width() * common.height() : -getDistBetweenPoints(common.center(), screen.center());
        if (score <= highest) return;
        highest = score;
        best = common.center();
    });
    return best;
}
