// What speeds up a row of cogs.
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/shared/CogEngine.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"

namespace Triggers {
// Plain ones gear up nothing: as soon as there is another, the row goes on from there.
const Cogwheel* findLastCog(const Machine& driven) {
    const auto* const own = driven.findConnectedObjectOfType<Cogwheel>();
    // Pairs compare in order, so a cog with two or more radii beats any plain one, and only then
    // does the smaller coefficient win. A plain cog at .25 ranks as (true, .25) and loses to a
    // geared one at .5, ranked (false, .5).
    const auto rank = [](const Cogwheel* cog) {
        return std::pair(cog->radiuses.size() < 2, std::abs(cog->coefFromSystem));
    };
    const Cogwheel* last = own;
    // Without a cog the result is null, and a cog outside a system is its own last one. On a tie
    // the cog next to the machine stays.
    if (own && own->parentMechSystem)
        for (const Machine* machine : own->world().objects) {
            if (machine->parentMechSystem != own->parentMechSystem || is<const CogEngine>(machine)) continue;
            if (const auto* cog = as<const Cogwheel>(machine); cog && rank(cog) < rank(last)) last = cog;
        }
    return last;
}

// Only the speed that comes from outside is multiplied, not the machine's own part. With now 10,
// own 4 and speedUp 2, the result is bend(16) / bend(10). The floor of 1 keeps a standing machine
// from being compared with speed 0.
double findGrowthWithSpeed(const Machine& driven, double speedUp) {
    const OptimalOmegaChecker& speed = *driven.optimalOmegaChecker;
    const double now = std::max(1., speed.adjustedOmega), own = driven.ownOmega * driven.getOmegaCoefFromParams();
    return speed.bend(own + speedUp * std::max(0., now - own)) / speed.bend(now);
}

// The group is built only to ask for a seat. The seat is held by value, so its place can still be
// read after the group has been reset.
static std::optional<Point> findPlace4(Machine& engine, const Machine* cog) {
    const Ref<DraggedGroup> group = DraggedGroup::buildDraggedGroupFromMachine(&engine);
    const std::optional<DraggedGroup::Seat> seat = group->suggestSeat(cog);
    group->resetInitialPos();
    return seat ? std::optional(seat->place) : std::nullopt;
}

static bool isEngine(const ProcessorOfItems* object) {
    return is<const ClockworkEngine>(object) || is<const CogEngine>(object);
}

// Counts only an engine linked straight to this cog, not one elsewhere in the row.
static bool hasEngine(const Machine& cog) {
    return std::ranges::any_of(cog.incomingConnections(),
                               [](const Connection* link) { return isEngine(link->obFrom.get()); });
}

// False for whatever is not a Cogwheel. The comparison is strict, so a cog that is itself the last
// one has nothing behind it.
static bool hasMoreBehind(const Machine& cog) {
    const Cogwheel* const last = is<const Cogwheel>(&cog) ? findLastCog(cog) : nullptr;
    return last && std::abs(last->coefFromSystem) < std::abs(cog.coefFromSystem);
}

// The place is worked out once, before the lesson opens, and the tests run again at each call. The
// Ref lets the lambda ask about the cog even after it has been queued for removal.
bool tryToLead(Machine& engine, const Machine& cog, std::string_view text) {
    // The player may bring another one there meanwhile, or lay more cogs.
    const auto findPlace = [cog = Ref(&cog), place = findPlace4(engine, &cog)] {
        return cog->isQueued4Removal || hasEngine(*cog) || hasMoreBehind(*cog) ? std::nullopt : place;
    };
    if (!findPlace()) return false;
    engine.world().tutController->createMoveTutorial(engine, text, findPlace);
    return true;
}

// A link to any member of the row is enough. The null test matters: without it, two objects
// outside any system would pass as one row.
bool drivesRowOf(const Machine& engine, const ProcessorOfItems& cog) {
    return std::ranges::any_of(engine.outgoingConnections(), [&cog](const Connection* link) {
        return link->obTo == &cog || (cog.parentMechSystem && link->obTo->parentMechSystem == cog.parentMechSystem);
    });
}

std::vector<ClockworkEngine*> findEnginesOf(const ProcessorOfItems& cog) {
    std::vector<ClockworkEngine*> engines;
    for (Machine* machine : cog.world().objects)
        if (auto* engine = as<ClockworkEngine>(machine); engine && drivesRowOf(*engine, cog)) engines.push_back(engine);
    return engines;
}

// Teaches one cog per call and counts down: with number 3 it opens up to three lessons, for 3, 2
// and 1. The last cog is looked up anew each time, so the row may have grown in between. The
// number must be at least 1.
void teachCogs(const Machine& driven, std::string_view kit, int number) {
    World& world = driven.world();
    const int before = world.calcObjectsOfType<Cogwheel>();
    // An engine that followed at once would stand in the way of the next cog.
    world.tutController->createOpenShopTutorial(kit, findLastCog(driven), {},
                                                "One more cog. Later, the engine moves to the last one.");
    if (number == 1) return;
    always(world, undisturbed(world, [] { return true; }), [=, &world, machine = Ref(&driven)] {
        // More cogs than before the lesson means that the player took one. If not, or if the next
        // is too dear, the chain ends here without another try.
        const bool isTaking = world.calcObjectsOfType<Cogwheel>() > before && !machine->isQueued4Removal;
        if (isTaking && canAfford(world, kit)) teachCogs(*machine, kit, number - 1);
    });
}

double Driven::findWholeIncome(const World& world) const {
    double income = 0;
    for (const Machine* machine : findAll(world)) income += findIncome(*machine);
    return income;
}

FindOffer offerCogs(const Driven& driven) {
    return [driven](World& world) -> std::optional<Offer> {
        constexpr int MOST = 3;
        const PurchaseParam* const entry = world.shop->getPurchaseParamOfCode(driven.cog);
        if (!entry) return {};
        const int next = entry->nextIdOfPurchase();
        // At least 1 even when the money is short, so an offer can be made before it can be paid.
        const int number = std::clamp(entry->calcMaxNumberOfPurchases4Money(next, world.money), 1, MOST);
        const std::vector<Machine*> all = driven.findAll(world);
        const double income = driven.findWholeIncome(world);
        // The shares below divide by this sum.
        if (income == 0) return {};
        const Machine* best = nullptr;
        double most = GOOD_GROWTH;
        for (const Machine* machine : all) {
            const Cogwheel* const cog = findLastCog(*machine);
            if (!cog || findEnginesOf(*cog).empty() || driven.hasEnough(*machine)) continue;
            // Each cog that gears up doubles the speed: three give 8, but only 4 behind a plain
            // last cog, and a single one there gives 1.
            const double speedUp =
                std::exp2(cog->radiuses.size() > 1 ? number : number - 1);  // a plain one gears up nothing
            // Each machine on the same last cog adds its own gain, weighted by its share of the
            // income. One that earns 30 of 100 and would double adds .3, which makes 1.3.
            double growth = 1;
            for (const Machine* one : all)
                if (findLastCog(*one) == cog)
                    growth += driven.findIncome(*one) / income * (findGrowthWithSpeed(*one, speedUp) - 1);
            if (growth <= most) continue;
            most = growth;
            best = machine;
        }
        std::optional<Offer> offer = best ? offerKit(world, driven.cog, most) : std::nullopt;
        if (offer) {
            offer->price = entry->getNextPurchasesPrice(next, number);
            offer->teach = [=, kit = driven.cog] { teachCogs(*best, kit, number); };
        }
        return offer;
    };
}

/// The first cog behind a plain one only meets it rim to rim.
static bool gearsUp(const Cogwheel& last, const Cogwheel& first) {
    // A last cog at .5 behind a first at 1 passes, one at .8 does not. Signs are dropped, as only
    // the size of the coefficients counts.
    return std::abs(last.coefFromSystem) < .75 * std::abs(first.coefFromSystem);
}

/// The engine of its row that does least, if none is on the last cog.
static Machine* findEngineBehind(const Cogwheel& last) {
    if (hasEngine(last)) return nullptr;
    Machine* idlest = nullptr;
    for (Machine* machine : last.world().objects) {
        if (!isEngine(machine) || !drivesRowOf(*machine, last)) continue;
        // The largest coefficient wins whatever its sign: -1 is taken before .5.
        if (!idlest || std::abs(machine->coefFromSystem) > std::abs(idlest->coefFromSystem)) idlest = machine;
    }
    return idlest;
}

std::optional<Laggard> findLaggard(const World& world, const Driven& driven) {
    for (const Machine* machine : driven.findAll(world)) {
        const Cogwheel* const cog = findLastCog(*machine);
        // The first cog needs no null test, because findLastCog returns null whenever the machine
        // has none.
        if (!cog || !gearsUp(*cog, *machine->findConnectedObjectOfType<Cogwheel>())) continue;
        if (Machine* const engine = findEngineBehind(*cog)) return Laggard{engine, cog};
    }
    return {};
}

void teachMovingEngine(World& world, const Driven& driven) {
    if (world.iterationNumber > 0) return;  // he knows it by now
    const auto isLeftBehind = [=, &world] {
        const std::optional<Laggard> found = findLaggard(world, driven);
        // Asks for more cogs than at the last lesson: with 4 stored, 4 cogs keep quiet and a fifth
        // lets it speak.
        return found && world.calcObjectsOfType(found->cog->myClass) > world.trigCont->getParamOfId(COGS_WITH_ENGINE);
    };
    always(world, lasting(world, 3, undisturbed(world, isLeftBehind)), [=, &world] {
        // Taken without a test, so this relies on isLeftBehind still holding when the action runs.
        const auto [engine, cog] = *findLaggard(world, driven);
        tryToLead(*engine, *cog, "Hold the engine, and move it to the last cog");
        // Stored even when tryToLead found no place, so the same number of cogs does not bring the
        // lesson back. The call below then registers a fresh trigger for the next cog.
        world.trigCont->setParamOfId(COGS_WITH_ENGINE, world.calcObjectsOfType(cog->myClass));
        teachMovingEngine(world, driven);
    });
}
}  // namespace Triggers
