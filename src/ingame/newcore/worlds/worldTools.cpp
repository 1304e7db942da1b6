/*
 * Builds worlds from kit names and offsets, and answers questions about what stands in them. Kit
 * names are turned into numeric ids through Purchaser; planned slots carry that id among their
 * arguments, which is how they are found again later. A slot planned from another slot is linked
 * to it, so chains of plans become chains of dependence. The remaining functions widen the shown
 * area, register what counts as explored and word the portal summary.
 */
#include "ingame/newcore/worlds/worldTools.h"

#include "globals/Translator.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/machines/shared/cloningSlots.h"
#include "service/formatting.h"

namespace WorldTools {
Machine* buy(std::string_view kit, Point at, const PurchaseOptions& how) {
    return Purchaser::purchaser->makePurchaseAndFinalize(Purchaser::findIdOfStringCode(kit), at, how);
}

Machine* planSlot(const Plan& plan, const Machine* from) {
    MainFactory& factory = *from->myFactory;
    const Point at = from->position() + plan.way, step = plan.step.value_or(Point{});
    const Rect& zone = plan.zone;
    const int kit = Purchaser::findIdOfStringCode(plan.kit);
    // The order is fixed by position: place, zone, kit, step. A plan without a step passes zeros
    // for the last two, and the class chosen below tells the two cases apart.
    const Arguments arguments{at.x, at.y, zone.left, zone.top, zone.width(), zone.height(), kit, step.x, step.y};
    Machine* slot =
        plan.step ? factory.create<PlannedSlotWithCloning>(arguments) : factory.create<PlannedMachineSlot>(arguments);
    if (is<const PlannedMachineSlot>(from)) factory.link<SlotDependancyConnection>(from, slot);
    return slot;
}

const Machine* findBuiltOrPlanned(const MainFactory& factory, const ObjectClass* type, const Plan& plan) {
    // A built machine wins over a slot. If neither exists the result is null, which callers have
    // to test.
    if (const Machine* built = as<Machine>(factory.findObjectOfType(type))) return built;
    const std::vector kit{double(Purchaser::findIdOfStringCode(plan.kit))};
    return plan.step ? factory.find<PlannedSlotWithCloning>(-1, &kit) : factory.find<PlannedMachineSlot>(-1, &kit);
}

void makeRoomAround(World& world, Point at, const Rect& margins, std::optional<double> room) {
    // With a margin of 200 and a side 120 away, the side moves out by 200, or by 380 if `room` is
    // 500. A side 201 away stays where it is.
    const auto widen = [&](std::string_view side, double distance, double margin) {
        if (distance <= margin) world.expandMaxShownRect(side, room ? *room - distance : margin);
    };
    // A copy, so all four distances are measured on the world as it was, whatever the earlier
    // calls have already widened.
    const Rect before = world.maxShownRect;
    widen("right", before.right - at.x, margins.right);
    widen("bottom", before.bottom - at.y, margins.bottom);
    widen("left", at.x - before.left, margins.left);
    widen("top", at.y - before.top, margins.top);
}

void registerSights(World& world, std::span<const Sight> sights) {
    std::vector<ExplorationRequirement> all;
    for (const auto& [type, counts, levels, kit] : sights) {
        // An empty kit becomes no code at all rather than a lookup of an empty name. Counts {1, 5}
        // with levels {2} give three requirements, the counts first.
        const auto code = kit.empty() ? std::nullopt : std::optional(Purchaser::findIdOfStringCode(kit));
        for (int count : counts) all.push_back({type, count, code});
        for (int level : levels) all.push_back({.requiredClass = type, .purchCode = code, .requiredLevel = level});
    }
    world.explPercController->registerExplorationRequirements(std::move(all));
}

std::string describePortals(const World& world, const ObjectClass* portal) {
    const int portals = world.calcObjectsOfType(portal);
    const std::string narrativium = Routines::showNumberInAAFormat(world.narrativium4NextRun);
    if (portals == 0)
        return say("You have no Portals and _0_ narrativium.", {narrativium}) + "\n" +
               say("Portals boost your progress after restart");
    return say("You have _0_ Portals and they generated _1_ narrativium. ", {std::to_string(portals), narrativium}) +
           say("They will give you an instant reward after restart");
}
}  // namespace WorldTools
