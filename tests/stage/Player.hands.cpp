// His fingers, and how he finds a place for what he holds.
#include "Player.h"

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "ingame/newcore/service/placing/ConditionalProperties.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/service/placing/DraggedPin.h"
#include "platform/Stage.h"
#include "service/plane.h"

using Routines::getDistBetweenPoints;
using Routines::rotatePointByAngle;

// ---- fingers -------------------------------------------------------------------------------------------------------

static void touch(BasicGameObject* object, TouchPhase phase, Point where) {
    // The point is relative to the object and turned into a stage point at each event, so a finger
    // follows an object that moves between two frames.
    TouchInfo finger(0);
    object->react2Touch({0, phase, object->toStage(where), {}, object}, finger);
}

void Player::tap(const Ref<BasicGameObject>& object, Point at) {
    touch(object, TouchPhase::Began, at);
    touch(object, TouchPhase::Ended, at);
}

// Needs at least one point. The moves share half a second: seven points make six frames of 1/12 s;
// a single point makes none, so nothing is divided by zero.
void Player::stroke(const Ref<BasicGameObject>& object, const Places& way) {
    touch(object, TouchPhase::Began, way.front());
    for (size_t step = 1; step < way.size(); ++step) {
        frame_(.5 / double(way.size() - 1));
        touch(object, TouchPhase::Moved, way[step]);
    }
    touch(object, TouchPhase::Ended, way.back());
}

bool Player::dragPin(ConnectorPin& pin, Point to) {
    DraggedPin dragged(pin);
    dragged.setDraggedPin2Coords(to);
    const bool isHeld = dragged.snap2ConnectedPosition();
    dragged.approvePreparedConnections4CurrentPosition();
    return isHeld;
}

void Player::spin(Machine* wheel) {
    // A double, or 200 * step / STEPS would be cut to whole numbers.
    constexpr double STEPS = 6;
    Places way;
    for (int step = 0; step <= STEPS; ++step)
        way.push_back(is<Cogwheel>(wheel) ? rotatePointByAngle({0, -60}, 2 * PI * step / STEPS)
                                          : Point{200 * step / STEPS - 100, 0});
    stroke(wheel, way);
}

// ---- where pins fit ------------------------------------------------------------------------------------------------

/// All that the group could meet in the whole world.
static Neighbourhood lookEverywhere(const World& world, const DraggedGroup& group) {
    std::vector<ConnectorPin*> own, others;
    uint32_t flags = 0;
    // One shared bit is enough for two machines to be in each other's way, so the flags of the
    // whole group are joined.
    for (const Machine* member : group.draggedMachines) flags |= member->intersectionFlags;
    const auto isStranger = [&](const ProcessorOfItems* one) {
        return std::ranges::none_of(group.draggedGroup, [=](const auto& member) { return member.get() == one; });
    };
    // The group's own pins that connect at a distance are left out; those of strangers stay in.
    const auto sortPins = [&](const ProcessorOfItems* host) {
        const bool isOwn = !isStranger(host);
        for (const Ref<ConnectorPin>& pin : host->connectionPins())
            if (pin->available4Connections && !(isOwn && pin->isDistantConnection))
                (isOwn ? own : others).push_back(pin);
    };
    Neighbourhood all;
    for (Machine* machine : world.objects) {
        sortPins(machine);
        if (machine->intersectionFlags & flags && isStranger(machine)) all.machines.push_back(machine);
    }
    for (const Mover* track : world.tracks) sortPins(track);
    for (const BGDObject* background : world.bgds) background->pushCompatibleStaticPins2Vec(own, others);
    for (ConnectorPin* moved : own)
        for (ConnectorPin* still : others)
            if (moved->isCompatibleWith(*still)) all.pairs.push_back({moved, still});
    return all;
}

/// A grid of a few hundred points at most: the smaller the area, the finer the grid.
static Player::Places spreadOver(const Rect& area) {
    // 1200 x 900 gives a step of sqrt(1080000 / 300) = 60, hence 21 x 16 points. A floor 20000
    // wide and 3 high gets 20000 / 200 = 100, hence one row of 201. An area turned inside out, as
    // an empty cut leaves it, yields none.
    const double step = std::max({20., std::sqrt(area.width() * area.height() / 300), area.width() / 200});
    Player::Places all;
    for (double x = area.left; x <= area.right; x += step)
        for (double y = area.top; y <= area.bottom; y += step) all.push_back({x, y});
    return all;
}

/// Where the main machine would stand if these pins met: all round a wheel, all along a floor.
static Player::Places findPlacesToMeet(const PinPair& pair, Point main, const Rect& world) {
    const ConnectorPin &moved = *pair.movedPin, &still = *pair.staticPin;
    // Both lead away from the main machine, so subtracting one from a wanted spot tells where the
    // main machine must stand: with toPin {30, 0}, a pin wanted at {500, 200} puts it at {470,
    // 200}.
    const Point toHost = moved.host->position() - main, toPin = moved.outer() - main;
    Player::Places all;
    if (still.shape() == SHAPE_CIRCUMFERENCE || moved.shape() == SHAPE_CIRCUMFERENCE) {
        const double clear = 50 + getDistBetweenPoints({}, moved.rel());  // or a pin on an arm would overshoot
        for (int side = 0; side < 24; ++side)
            all.push_back(still.outer() + rotatePointByAngle({0, clear}, side * PI / 12) -
                          (moved.adjustRotationFromDirection ? toHost : toPin));
    } else {
        const Rect zone = still.outerZone();
        all = spreadOver(Rect{std::max(zone.left, world.left), std::max(zone.top, world.top),
                              std::min(zone.right, world.right), std::min(zone.bottom, world.bottom)} +
                         toPin * -1);
        // The grid may step over the pin itself, and it is empty when the zone lies outside the
        // world.
        all.push_back(still.outer() - toPin);
    }
    // The guesses are coarse; each is shifted by what the pins still lack to fit, and an axis
    // without a correction stays as it is.
    for (Point& place : all) {
        const auto [x, y] = correctionToFit(still, moved, placeIfHostWereAt(moved, still, place + toHost));
        place = place + Point{x.value_or(0), y.value_or(0)};
    }
    return all;
}

/// The best first.
static Player::Places findPlaces(const World& world, const DraggedGroup& group, const Player::Judge& judge) {
    const Neighbourhood everything = lookEverywhere(world, group);
    const Rect zone = world.getShownZone();
    // Equal verdicts keep the order in which they were found.
    std::multimap<double, Point, std::greater<>> ranked;
    const auto consider = [&](Point place, const ConnectorPin* on) {
        if (judge({place, 1, on}) == Player::NEVER) return;  // before its links are counted, which takes long
        const ConditionalProperties verdict(group, place, everything);
        const int links = verdict.maxNumOfChosenPositions();
        // On a pin, at least one link must come about; free ground only has to be clear. The judge
        // speaks again now that the links are known, and may still say NEVER.
        if (on ? links > 0 : !verdict.errIntersection()) ranked.emplace(judge({place, links, on}), place);
    };
    for (const PinPair& pair : everything.pairs)
        for (Point place : findPlacesToMeet(pair, group.mainMachine->position(), zone)) consider(place, pair.staticPin);
    if (group.mainMachine->numRequiredBasements == 0)
        for (Point place : spreadOver(zone)) consider(place, nullptr);

    Player::Places all;
    for (const auto& [verdict, place] : ranked)
        if (verdict != Player::NEVER) all.push_back(place);
    return all;
}

// ---- placing -------------------------------------------------------------------------------------------------------

static MenuCommandsPerformer& hands() { return *MenuCommandsPerformer::self; }

bool Player::drop(const Where& where) const {
    const Ref<DraggedGroup> group = hands().theOnlyDraggedGroup;
    if (!group) return false;
    const Judge* judge = std::get_if<Judge>(&where);
    // Stops at the first place that holds, and leaves the group standing there.
    return std::ranges::any_of(judge ? findPlaces(*world_, *group, *judge) : std::get<Places>(where), [&](Point place) {
        group->setMainMachine2Coords(place);
        group->snap2ConnectedPosition();
        // Snapping may pull the group away from the place asked for: 20 units off will do, 40 will
        // not, since it would stand somewhere else than planned.
        if (!group->isHangingWithoutBasement() && getDistBetweenPoints(place, group->mainMachine->position()) < 30)
            return true;
        group->setMainMachine2Coords(place);
        return false;
    });
}

Machine* Player::place(std::string_view kit, const Where& where) {
    if (!hands().try2ChangeState(GameState::DragPurchase, Purchaser::findIdOfStringCode(kit))) return nullptr;
    // Held by a Ref, as the change of state below may take the machine out of the world before it
    // is looked at again.
    const Ref<Machine> placed = drop(where) ? hands().theOnlyDraggedGroup->mainMachine : nullptr;
    hands().try2ChangeState(GameState::Normal, placed ? GameState::APPROVE : 0);
    // Even an approved purchase may be on its way out again; only one that stays counts.
    if (!placed || placed->isQueued4Removal) return nullptr;
    crowdedOutAt_.clear();  // there may be room for them on the new machine
    return placed;
}

void Player::carry2Marks() {
    const DraggedGroup* const held = hands().theOnlyDraggedGroup;
    if (!held || !held->isPurchase() || !held->isHangingWithoutBasement()) return;
    // The pin whose host has the highest arId wins; free ground is refused.
    const auto preferNewest = [](const Spot& spot) { return spot.on ? spot.on->host->arId : NEVER; };
    drop(preferNewest) ? hands().dropDraggedGroup() : void(hands().try2ChangeState(GameState::Normal));
}

bool Player::move(Machine* machine, const Where& where) {
    const bool stands = hands().pickUp(machine) && drop(where);
    // Back to Normal in any case, or a failed move would leave the hands full for the next step.
    hands().try2ChangeState(GameState::Normal);
    return stands;
}
