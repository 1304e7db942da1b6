/*
 * Draws shelves at the basement pins of machines and a scaffold that braces cogs against each
 * other. Shelves depend on one machine, so they are redrawn for it alone. The scaffold depends on
 * the order of world_.objects and is redone as a whole. Both maps are keyed by the machine's
 * address, so a machine has to be removed here before its address can be used again.
 */
#include "ingame/newcore/worlds/Basements.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "service/plane.h"

void Basements::drawBasement4Machine(const Machine& machine) {
    drawShelves(machine);
    if (machine.findPinOfType(CONN_FRAMES2COGCENTER)) drawScaffold();
}

void Basements::drawAll() {
    for (const Machine* machine : world_.objects) drawShelves(*machine);
    drawScaffold();
}

void Basements::remove(const Machine& machine) {
    removeShelves(machine);
    // A machine without a scaffold braced no other cog, so the rest can stay as it is.
    const auto scaffold = scaffolds_.extract(&machine);
    if (!scaffold) return;
    scaffold.mapped()->removeFromParent();
    drawScaffold();
}

void Basements::clear() {
    // The maps are emptied before the sprites come down, so a second call finds nothing to do.
    for (const auto& [machine, shelf] : std::exchange(shelves_, {})) shelf->removeFromParent();
    for (const auto& [machine, scaffold] : std::exchange(scaffolds_, {})) scaffold->removeFromParent();
}

void Basements::removeShelves(const Machine& machine) {
    while (const auto shelf = shelves_.extract(&machine)) shelf.mapped()->removeFromParent();
}

/// Behind all that stands in the world, and never in a finger's way.
static void hang(Sprite* drawing, const ConnectorPin& pin, const World& world) {
    // A scaffold that is used again keeps its depth in the layer and is merely moved.
    if (!drawing->parent()) world.visualization->getBottomLayer()->addAt(drawing, 0);
    drawing->touchable = false;
    drawing->moveTo(pin.outer());
}

void Basements::drawShelves(const Machine& machine) {
    // Without this a redrawn machine would stand on its old shelves as well as the new ones.
    removeShelves(machine);
    const auto style = kind_ == ASSEMBLY_SHELVES ? WorkshopBasementVisual::ASSEMBLY : WorkshopBasementVisual::OAK;
    for (const Ref<ConnectorPin>& pin : machine.connectionPins())
        if (pin->connectionType == CONN_WORKSHOPBASEMENTIMG)
            hang(shelves_.emplace(&machine, make<WorkshopBasementVisual>(*pin, style))->second, *pin, world_);
}

static std::vector<const ConnectorPin*> findTwoNearest(const std::vector<const ConnectorPin*>& pins, Point to) {
    const auto distance = [to](const ConnectorPin* pin) { return Routines::getDistBetweenPoints(pin->outer(), to); };
    std::vector<const ConnectorPin*> nearest;
    for (const ConnectorPin* pin : pins) {
        // Keeps the list sorted: distances 50, 30, 40 give {50}, {30, 50}, then {30, 40} once the
        // third is dropped. At equal distance the earlier pin stays in front.
        nearest.insert(std::ranges::upper_bound(nearest, distance(pin), {}, distance), pin);
        if (nearest.size() > 2) nearest.pop_back();
    }
    return nearest;
}

/// Each cog is braced against the two nearest of those that were built before it. All is drawn anew, or a cog that has
/// moved would leave the beams of later ones pointing at nothing.
void Basements::drawScaffold() {
    if (kind_ != SHELVES_AND_SCAFFOLD) return;
    std::vector<const ConnectorPin*> earlier;
    for (const Machine* machine : world_.objects) {
        const ConnectorPin* axle = machine->findPinOfType(CONN_FRAMES2COGCENTER);
        // Such a machine is not put into earlier, so no later cog leans on it.
        if (!axle || machine->canBRolledBack || machine->isQueued4Removal) continue;
        Ref<CogCenterScaffoldVisual>& scaffold = scaffolds_[machine];
        if (!scaffold) scaffold = make<CogCenterScaffoldVisual>();
        scaffold->initialize4MachinePin(*axle, findTwoNearest(earlier, axle->outer()));
        hang(scaffold, *axle, world_);
        earlier.push_back(axle);
    }
}
