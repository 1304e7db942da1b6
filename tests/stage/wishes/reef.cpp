/*
 * Plans the pipes of the sea: which tubes, tanks, duplicators and distributors go where, and at
 * which column each tube ends. The position of the base and of the first volcano found anchor the
 * layout, so both must exist before wishForPlumbing runs. aimTubes matches the open tubes of a gas
 * with the columns that want it, and runs again after each setUp because a new machine can change
 * either list. Handles are worked by simulated drags, which report nothing, so callers check the
 * outcome themselves where they need it.
 */
#include "reef.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleDuplicator.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleTube.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"
#include "ingame/newcore/descendants/machines/underwater/MixingWhilrPool.h"
#include "ingame/newcore/descendants/machines/underwater/OctopusMechanic.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/SquirrellWheel.h"
#include "ingame/newcore/descendants/machines/underwater/SwitchDistributor.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "service/plane.h"

using enum OxygenBubble::Gas;

static constexpr Point OVER_CRATER{0, -250};
static constexpr double TANK_ASIDE = 225;  // from the middle of the base

/// Selects a machine and drags the first of its handles with this sub-code to a point of the world.
static void dragHandle(Machine* machine, std::string_view subCode, Point to) {
    MenuCommandsPerformer& commands = *MenuCommandsPerformer::self;
    commands.select(machine);
    // Without such a handle nothing is dragged, yet the state still goes back to Normal below.
    if (const Ref<InterfaceButton> handle = machine->world().visualization->findInterfaceButtonOfSubCode(subCode)) {
        const Ref<LongTapHandlingActor> actor = LongTapHandlingActor::makeFor(*handle);
        actor->react2ButtonDragStart(*handle);
        // The button has to move between the start and the drag, as the actor is handed the button
        // itself and no target point.
        handle->moveButton2ShowMCAtWorldCoords(to);
        actor->react2ButtonDrag(*handle);
        actor->react2ButtonDragStop(*handle);
    }
    commands.try2ChangeState(GameState::Normal);
}

static bool isOver(const Machine* tube, const OxygenVolcano* volcano) {
    // Height plays no part, only a sideways distance under 30.
    return std::abs(tube->x() - volcano->x()) < 30;
}

// ---- what stands ---------------------------------------------------------------------------------------------------

Machine* ReefWishes::findTank(int gas) const {
    const std::vector<double> kind{double(gas)};
    return factory.find<ExpandedAirConvertor>(-1, &kind);
}

std::vector<BubbleTube*> ReefWishes::findOpenTubes(int gas) const {
    const std::vector volcanoes = findKindOf<OxygenVolcano>();
    std::vector open = findKindOf<BubbleTube>();
    std::erase_if(open, [&](const Machine* tube) {
        // A tube that leads on into something else is not open. For the others, the first incoming
        // joint is followed down to the lowest machine, and the volcano under that one decides the
        // gas. `tube` is a copy of the pointer, so the walk leaves the list as it is.
        if (!tube->outgoingJoints().empty()) return true;
        while (!tube->incomingJoints().empty()) tube = as<Machine>(tube->incomingJoints()[0]->obFrom);
        return std::ranges::none_of(volcanoes,
                                    [=](auto* one) { return one->producedGasType == gas && isOver(tube, one); });
    });
    return open;
}

std::vector<double> ReefWishes::findThirstyColumns(int gas) const {
    std::vector<double> columns;
    // Oxygen goes to the base first, another gas to its tank, which may not stand yet; the list
    // can therefore be empty.
    if (const Machine* first = gas == OXYGEN ? factory.find<AirCollector>() : findTank(gas))
        columns.push_back(first->x());
    // A mixer takes its gases on different sides: one at x 1000 wants neon at 1138 and oxygen at
    // 882.
    for (const Machine* mixer : findKindOf<MixingWhilrPool>())
        columns.push_back(mixer->x() + (gas == NEON ? 138 : -118));
    if (gas == OXYGEN)
        for (const Machine* wheel : findKindOf<SquirrellWheel>()) columns.push_back(wheel->x());
    return columns;
}

// ---- what he wants -------------------------------------------------------------------------------------------------

double ReefWishes::findUseOfKit(std::string_view kit) const {
    // wishForPlumbing asks for these at exact places, so they must not be wanted here as well.
    for (std::string_view planned :
         {"PURC_TUBE", "PURC_SWITCH", "PURC_DUPLICATOR", "PURC_WHIRL", "PURC_GAS1TANK", "PURC_GAS2TANK"})
        if (kit == planned) return NONE;
    // One of each is enough, and even that has little use.
    for (std::string_view extra : {"PURC_GEARBOX", "PURC_TAPACCUM", "PURC_SQWHEEL"})
        if (kit == extra) return player.bought.contains(kit) ? NONE : LITTLE;
    return kit == "PURC_OCTOPUS" || kit == "PURC_DRILL" || kit == "PURC_FILTER" ? SOME : Wishes::findUseOfKit(kit);
}

/// Nothing forbids an octopus or a filter to hide another machine, nor squirrels to breathe the base's air; he knows better.
double ReefWishes::judgeSpot(std::string_view kit, const Player::Spot& spot) const {
    const auto isNear = [&](const Machine* other) {
        return !other->canBRolledBack && Routines::isDistBetweenPointsSmallerThan(other->position(), spot.at, 340);
    };
    const bool hides =
        (kit == "PURC_OCTOPUS" || kit == "PURC_FILTER") && std::ranges::any_of(findKindOf<Machine>(), isNear);
    // Closer than 450 to the middle of the base, to either side.
    const bool steals = (kit == "PURC_SQWHEEL" || kit == "PURC_FILTER") &&
                        std::abs(spot.at.x - factory.find<AirCollector>()->x()) < 2 * TANK_ASIDE;
    // A penalty instead of NEVER keeps the order among spoiled spots. A filter that both hides and
    // steals pays it once.
    return Wishes::judgeSpot(kit, spot) - (hides || steals ? 1e6 : 0);
}

void ReefWishes::wishForMore() {
    wishForPlumbing();
    const std::vector<Train> trains = findTrains();
    for (OctopusMechanic* octopus : findKindOf<OctopusMechanic>()) {
        if (trains.empty() || octopus->getNumFreeTentacles() == 0) continue;
        // Busy tentacles choose the train, which spreads them out: with 2 trains, the first goes
        // to train 0, the second to train 1, the third to train 0 again.
        const Cogwheel* cog = trains[octopus->findConnectedTentacles().size() % trains.size()].last;
        wish({"PURC_OCTOPUS", octopus, 0, VITAL, [=] {
                  // The drag has no result of its own, so success is read from a drop in the
                  // number of free tentacles.
                  const int free = octopus->getNumFreeTentacles();
                  // The target lies 10 inside the upper rim: a cog at y 500 with radius 90 is
                  // grabbed at 420.
                  dragHandle(octopus, "dragFreeTentacle", cog->position() - Point{0, cog->radiuses[0] - 10});
                  return octopus->getNumFreeTentacles() < free;
              }});
    }
}

void ReefWishes::wishForPlumbing() {
    const Machine *base = factory.find<AirCollector>(), *home = factory.find<OxygenVolcano>();
    const auto wishAt = [&](std::string_view kit, double use, Point place) {
        wishForKit(kit, use, base, Player::Places{place});
    };
    const std::vector tubes = findKindOf<BubbleTube>();
    for (const OxygenVolcano* volcano : findKindOf<OxygenVolcano>())
        if (volcano != home && std::ranges::none_of(tubes, [=](const Machine* tube) { return isOver(tube, volcano); }))
            wishForKit("PURC_TUBE", GOOD, volcano, Player::Places{volcano->position() + OVER_CRATER});

    // Duplicators are stacked over the outputs of the tubes, as far up as the base leaves room.
    const Point duplicator = home->position() - Point{0, 560 + 170 * double(findKindOf<BubbleDuplicator>().size())};
    // With the volcano at y 2000 and the base at 1200, the first goes to 1440. The second would be
    // at 1270, above the limit of 1300, and is not wished for.
    if (duplicator.y > base->y() + 100) wishAt("PURC_DUPLICATOR", VITAL, duplicator);

    if (!findTank(NEON)) wishAt("PURC_GAS1TANK", GOOD, base->position() + Point{-TANK_ASIDE, -100});
    if (!findTank(HELIUM)) wishAt("PURC_GAS2TANK", GOOD, base->position() + Point{TANK_ASIDE, -100});
    // This fits only if the first volcano lies more than 1100 below the base: 900 up to the mixer
    // and 200 to spare.
    const Point mixer = home->position() + Point{TANK_ASIDE, -900};
    if (findKindOf<MixingWhilrPool>().empty() && mixer.y > base->y() + 200) wishAt("PURC_WHIRL", GOOD, mixer);

    for (int gas : {OXYGEN, NEON}) {
        const std::vector open = findOpenTubes(gas);
        // A distributor is wanted while there are fewer open tubes than columns, and in any case
        // until the first one stands.
        const bool isShort = open.size() < findThirstyColumns(gas).size() || findKindOf<SwitchDistributor>().empty();
        // Only an open tube with nothing joined below it will do, one that stands on the volcano
        // itself.
        const auto whole = std::ranges::find_if(open, [](const Machine* one) { return one->incomingJoints().empty(); });
        if (!isShort || whole == open.end() || !isOffered("PURC_SWITCH")) continue;
        wish({"PURC_SWITCH", *whole, getPrice("PURC_SWITCH"), SOME, [this, tube = *whole] {
                  // The tube is first pulled straight up, then the distributor is placed over it.
                  // aimTubes follows even if the placing failed, so that the tube doesn't stay
                  // upright when its column is elsewhere.
                  dragHandle(tube, "dragJointPin", tube->position() - Point{0, 90});
                  const Machine* placed = player.place("PURC_SWITCH", Player::Places{tube->position() - Point{0, 133}});
                  aimTubes();
                  return placed != nullptr;
              }});
    }
}

void ReefWishes::aimTubes() {
    for (int gas : {OXYGEN, NEON}) {
        const std::vector<double> columns = findThirstyColumns(gas);
        for (size_t i = 0; BubbleTube * tube : findOpenTubes(gas)) {
            // With no columns, the fallback to index 0 would read past the end.
            if (columns.empty()) break;
            // Tubes left over join the first column: three tubes and columns 100 and 300 give 100,
            // 300, 100.
            const Point aim{columns[i < columns.size() ? i : 0], tube->y() - 120};
            // A tube that already points there is left alone, which saves selecting and dragging
            // it on each setUp.
            if (tube->getMovedItemCoords(1) != aim) dragHandle(tube, "dragJointPin", aim);
            ++i;
        }
    }
}
