// What speeds up a row of cogs.
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/CogEngine.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"

namespace Triggers {
/// Without those built into machines.
static std::vector<ClassicCog*> findCogsOfRow(const World& world) {
    std::vector<ClassicCog*> cogs = world.factory->findAll<ClassicCog>();
    std::erase_if(cogs, [](const ClassicCog* cog) {
        return cog->baseMode != ClassicCog::PLAYERS && cog->baseMode != ClassicCog::OLD;
    });
    return cogs;
}

const Machine* findLastCog(const World& world) {
    const std::vector<ClassicCog*> cogs = findCogsOfRow(world);
    const auto last = std::ranges::min_element(cogs, {}, [&](const ClassicCog* cog) {
        return cog->parentMechSystem == cogs[0]->parentMechSystem ? std::abs(cog->coefFromSystem) : INFINITY;
    });
    return last != cogs.end() ? *last : nullptr;
}

const Cogwheel* findLastCog(const Machine& driven) {
    const auto* const own = driven.findConnectedObjectOfType<Cogwheel>();
    const Cogwheel* last = own;
    if (own && own->parentMechSystem)
        for (const Cogwheel* cog : own->world().factory->findAll<Cogwheel>())
            if (cog->parentMechSystem == own->parentMechSystem &&
                std::abs(cog->coefFromSystem) < std::abs(last->coefFromSystem))
                last = cog;
    return last;
}

double findGrowthWithSpeed(const Machine& driven, double speedUp) {
    const OptimalOmegaChecker& speed = *driven.optimalOmegaChecker;
    const double now = std::max(1., speed.adjustedOmega);
    return speed.bend(speedUp * now) / speed.bend(now);
}

bool drives(const Machine& engine, const Machine* cog) {
    return std::ranges::any_of(engine.outgoingConnections(),
                               [cog](const Connection* link) { return link->obTo == cog; });
}

static std::optional<Point> findPlace4(Machine& engine, const Machine* cog) {
    const Ref<DraggedGroup> group = DraggedGroup::buildDraggedGroupFromMachine(&engine);
    const std::optional<DraggedGroup::Seat> seat = group->suggestSeat(cog);
    group->resetInitialPos();
    return seat ? std::optional(seat->place) : std::nullopt;
}

bool tryToLead(Machine& engine, const Machine& cog, std::string_view text) {
    const auto findPlace = [&engine, cog = Ref(&cog), place = findPlace4(engine, &cog)] {
        return cog->isQueued4Removal || drives(engine, cog) ? std::nullopt : place;
    };
    if (!findPlace()) return false;
    engine.world().tutController->createMoveTutorial(engine, text, findPlace);
    return true;
}

std::optional<Laggard> findLaggard(const World& world) {
    const Machine* const cog = findLastCog(world);
    Machine* idlest = nullptr;
    for (Machine* machine : world.objects)
        if (auto* engine = cog ? as<CogEngine>(machine) : nullptr) {
            if (drives(*engine, cog)) return {};
            if (!idlest || std::abs(engine->coefFromSystem) > std::abs(idlest->coefFromSystem)) idlest = engine;
        }
    return idlest ? std::optional(Laggard{idlest, cog, findCogsOfRow(world).size()}) : std::nullopt;
}

void teachMovingEngine(World& world, const FindLaggard& find) {
    if (world.iterationNumber > 0) return;  // he knows it by now
    const auto isLeftBehind = [=, &world] {
        const std::optional<Laggard> found = find(world);
        return found && double(found->numCogs) > world.trigCont->getParamOfId(COGS_WITH_ENGINE);
    };
    always(world, lasting(world, 3, undisturbed(world, isLeftBehind)), [=, &world] {
        const Laggard found = *find(world);
        tryToLead(*found.engine, *found.cog, "Hold the engine, and move it to the last cog");
        world.trigCont->setParamOfId(COGS_WITH_ENGINE, double(found.numCogs));
        teachMovingEngine(world, find);
    });
}
}  // namespace Triggers
