// What speeds up a row of cogs.
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/CogEngine.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"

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

static bool drives(const Machine& engine, const Machine* cog) {
    return engine.findConnectedObjectOfType<ClassicCog>() == cog;
}

/// The one that does least where it is; none while one drives that cog.
static CogEngine* findEngine4(const Machine* cog) {
    CogEngine* idlest = nullptr;
    for (Machine* machine : cog->world().objects)
        if (auto* engine = as<CogEngine>(machine)) {
            if (drives(*engine, cog)) return nullptr;
            if (!idlest || std::abs(engine->coefFromSystem) > std::abs(idlest->coefFromSystem)) idlest = engine;
        }
    return idlest;
}

static std::optional<Point> findPlace4(Machine& engine, const Machine* cog) {
    const Ref<DraggedGroup> group = DraggedGroup::buildDraggedGroupFromMachine(&engine);
    const std::optional<DraggedGroup::Seat> seat = group->suggestSeat(cog);
    group->resetInitialPos();
    return seat ? std::optional(seat->place) : std::nullopt;
}

void teachMovingEngine(World& world) {
    if (world.iterationNumber > 0) return;  // he knows it by now
    const auto countCogs = [&world] { return double(findCogsOfRow(world).size()); };
    const auto isLeftBehind = [=, &world] {
        const Machine* const cog = findLastCog(world);
        return cog && countCogs() > world.trigCont->getParamOfId(COGS_WITH_ENGINE) && findEngine4(cog);
    };
    always(world, lasting(world, 3, undisturbed(world, isLeftBehind)), [=, &world] {
        const Ref cog = findLastCog(world);
        CogEngine& engine = *findEngine4(cog);
        const auto findPlace = [=, &engine, place = findPlace4(engine, cog)] {
            return cog->isQueued4Removal || drives(engine, cog) ? std::nullopt : place;
        };
        if (findPlace())
            world.tutController->createMoveTutorial(engine, "Hold the engine, and move it to the last cog", findPlace);
        world.trigCont->setParamOfId(COGS_WITH_ENGINE, countCogs());
        teachMovingEngine(world);
    });
}
}  // namespace Triggers
