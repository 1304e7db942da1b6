// What the workshop's income is made of, and what the butler recommends for it.
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"
#include "globals/Translator.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/cloningSlots.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicHammer.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortalAmplifier.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"
#include "ingame/newcore/descendants/machines/workshop/ElectricFieldGenerator4Hammers.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"

using namespace Triggers;

// ---- ore -------------------------------------------------------------------------------------------------------------

namespace {
/// What its hammers dig, what could be taken off its pile within the hour, and what its wagons carry on, in a second.
struct Pit {
    const ClassicMine* mine;
    double dug = 0, piled = mine->oreOutside / 3600, carried = 0;
};
}  // namespace

static double measureOutput(const Machine& machine) {
    return machine.getCyclesPerMinute() / 60 * machine.outputVal * machine.getOutputCoefFromParams();
}

/// With each stroke of a hammer.
static double measureYield(const ClassicMine& mine) { return mine.outputVal * mine.getOutputCoefFromParams(); }

static double measureLoad(const ClassicWagon& wagon) { return measureOutput(wagon) / 2; }  // one way it is empty

/// One that is younger than another of its mine catches up step by step: each counts for its share of the way.
static double findMoreLoad(const ClassicWagon& wagon, double growth, int levels) {
    double more = (growth - 1) * measureLoad(wagon);
    for (const ClassicWagon* other : wagon.world().factory->findAll<ClassicWagon>())
        if (const int ahead = other->upgradeLevel - wagon.upgradeLevel;
            other->getObFrom() == wagon.getObFrom() && ahead > 0)
            more = std::max(more, (measureLoad(*other) - measureLoad(wagon)) * std::min(1., double(levels) / ahead));
    return more;
}

/// From the outermost: the ore of each comes through all those before it.
static std::vector<Pit> listPits(const World& world) {
    std::vector<Pit> pits;
    const std::vector<ClassicWagon*> wagons = world.factory->findAll<ClassicWagon>();
    for (const ClassicMine* mine : world.factory->findAll<ClassicMine>()) {
        Pit& pit = pits.emplace_back(Pit{mine});
        for (const Connection* link : mine->incomingConnections())
            if (const auto* hammer = as<const ClassicHammer>(link->obFrom))
                pit.dug += measureOutput(*hammer) * measureYield(*mine);
        for (const ClassicWagon* wagon : wagons)
            if (wagon->getObFrom() == mine) pit.carried += measureLoad(*wagon);
    }
    std::ranges::sort(pits, {}, [](const Pit& pit) { return pit.mine->x(); });
    return pits;
}

static double findOre(const std::vector<Pit>& pits) {
    double ore = 0;
    for (const Pit& pit : pits) ore = std::min(ore + pit.dug + pit.piled, pit.carried);
    return ore;
}

/// Of the whole income, with so much more ore in a second. By day, a piece of ore is worth one turn of the money machine.
/// But most is earned at night, when it counts for all the turns of half a minute.
static double findGrowthWithOre(const World& world, const std::vector<Pit>& pits, double more) {
    constexpr double TURNS = 30;
    const auto* const machine = world.factory->find<ClassicMoneyMachine>();
    const double turns = machine ? machine->getCyclesPerMinute() / 60 : 0;
    return 1 + TURNS * more / (1 + turns + TURNS * findOre(pits));
}

/// What is dug is of no use while it lies about.
static double findGrowthWithDigging(const World& world, const std::vector<Pit>& pits, double more) {
    constexpr double ENOUGH = .8;  // so that there is always something to advise, more digging or larger wagons
    double ore = 0;
    for (const Pit& pit : pits) {
        ore += pit.dug + pit.piled;
        if (pit.carried == 0) continue;  // a mine gets its first wagon with its first level
        if (pit.carried < ENOUGH * ore) return 1;
        ore = std::min(ore, pit.carried);
    }
    return findGrowthWithOre(world, pits, more);
}

static int countHammers(const Pit& pit) {
    return int(std::ranges::count_if(pit.mine->incomingConnections(),
                                     [](const Connection* link) { return is<ClassicHammer>(link->obFrom); }));
}

/// With one more hammer, on a mine with such a yield.
static double findGrowthWithHammer(const World& world, const std::vector<Pit>& pits, double yield) {
    constexpr double STROKES = .2;  // of a new one, in a second
    return findGrowthWithDigging(world, pits, STROKES * yield);
}

/// What a new mine will yield, too, once it has its levels.
static double findBestYield(const std::vector<Pit>& pits) {
    double best = 0;
    for (const Pit& pit : pits) best = std::max(best, measureYield(*pit.mine));
    return best;
}

double WorkshopWorld::findGrowth(Machine& machine, int levels) {
    const double growth = World::findGrowth(machine, levels);
    const auto* const wagon = as<ClassicWagon>(&machine);
    const ClassicMine* const mine = wagon ? wagon->getObFrom() : as<ClassicMine>(&machine);
    if (!mine) return wagon ? 1 : growth;
    const std::vector<Pit> now = listPits(*this);
    std::vector<Pit> then = now;
    Pit& pit = *std::ranges::find(then, mine, &Pit::mine);
    const auto howMuchMore = [&](const UpgradedParam* param) {
        return param->getValue4Level(mine->upgradeLevel + levels) / std::max(1., param->value());
    };
    const auto [ore, wagons] = std::pair(mine->getUpgradedParams()[0], mine->getUpgradedParams()[1]);
    pit.carried += wagon ? findMoreLoad(*wagon, growth, levels) : (howMuchMore(wagons) - 1) * pit.carried;
    const double growthWithWagons = findGrowthWithOre(*this, now, findOre(then) - findOre(now));
    if (wagon) return growthWithWagons;
    const double more = pit.dug * howMuchMore(ore) - std::min(pit.dug, pit.carried);
    return std::max(growthWithWagons, findGrowthWithDigging(*this, now, more));
}

double WorkshopWorld::findGrowthWithKit(int kit) const {
    const bool isAnotherMine = kit == Purchaser::findIdOfStringCode("PURC_CLAS_MINE") && factory->find<ClassicMine>();
    if (!isAnotherMine) return World::findGrowthWithKit(kit);
    const std::vector<Pit> pits = listPits(*this);
    return std::ranges::all_of(pits, countHammers) ? findGrowthWithHammer(*this, pits, findBestYield(pits)) : 1;
}

/// For the mine that has the fewest of its four: without any, it gives no ore.
static std::optional<Offer> offerHammer(World& world) {
    constexpr std::string_view HAMMER = "PURC_CLAS_HAM";
    const std::vector<Pit> pits = listPits(world);
    const auto pit = std::ranges::min_element(pits, {}, countHammers);
    if (pit == pits.end() || countHammers(*pit) >= 4 || !canAfford(world, HAMMER)) return {};
    const double yield = countHammers(*pit) == 0 ? findBestYield(pits) : measureYield(*pit->mine);
    return offerKit(world, HAMMER, findGrowthWithHammer(world, pits, yield), pit->mine);
}

/// The wagons are full, and carry off far more than is dug.
static bool livesOnPiledUpOre(const World& world) {
    double ore = 0;
    for (const Pit& pit : listPits(world)) {
        ore += pit.dug;
        if (pit.carried > 1.5 * ore && pit.mine->oreOutside > 60 * pit.carried) return true;
        ore = std::min(ore, pit.carried);
    }
    return false;
}

// ---- all the rest ----------------------------------------------------------------------------------------------------

/// For what taps bring, and a reminder of them: whoever has stopped tapping is missing most of what he could earn.
static std::optional<Offer> offerRollersLevels(World& world) {
    constexpr double LEAST_SHARE = .1;
    ClassicTrackUpgrader* const handle = world.factory->find<ClassicTrackUpgrader>();
    std::optional<Offer> levels = handle ? offerLevels(*handle) : std::nullopt;
    if (!levels) return {};
    const double all = world.coinsStatsController->totalEarningsThisRound;
    const double byTaps = earned(world, Earning::COINS_CASHED_BY_TAPS) / std::max(1., all);
    levels->growth = std::lerp(1, levels->growth, std::max(LEAST_SHARE, byTaps));
    levels->teach = [buy = levels->teach, tap = teachTappingCoins<ClassicMoneyTrack>(world)] {
        tap();  // once he has bought them
        buy();
    };
    return levels;
}

/// One that drives its row.
static ClassicOldStyleEngine* findEngineOf(const ProcessorOfItems& cog) {
    for (ClassicOldStyleEngine* engine : cog.world().factory->findAll<ClassicOldStyleEngine>())
        if (drivesRowOf(*engine, cog)) return engine;
    return nullptr;
}

/// The one that speeds up a row most for its price. Far beyond the best speed another cog seems to do nothing, yet it is
/// still worth its price, and he hears so.
static std::optional<Offer> offerCogOn(const Machine& last, double growthWithTwo, double growthWithThree) {
    const auto offer = [&last](std::string_view kit, double growth) {
        return growth < GOOD_GROWTH ? offerKit(last.world(), kit, growth, &last, "It brings a little more")
                                    : offerKit(last.world(), kit, growth, &last);
    };
    const std::optional<Offer> small = offer("PURC_CLAS_COG21", growthWithTwo),
                               big = offer("PURC_CLAS_COG31", growthWithThree);
    return big && (!small || big->worth() > small->worth()) ? big : small;
}

static std::optional<Offer> offerCog(World& world) {
    const auto* const mint = world.factory->find<ClassicMoneyMachine>();
    const Cogwheel* const last = mint ? findLastCog(*mint) : nullptr;
    return last ? offerCogOn(*last, findGrowthWithSpeed(*mint, 2), findGrowthWithSpeed(*mint, 3)) : std::nullopt;
}

/// One at the end of the row, or its levels: all others hardly add to it.
static std::optional<Offer> offerEngine(World& world) {
    const auto* const mint = world.factory->find<ClassicMoneyMachine>();
    const Cogwheel* const last = mint ? findLastCog(*mint) : nullptr;
    if (!last) return {};
    auto* const engine = last->findConnectedObjectOfType<ClassicOldStyleEngine>();
    if (!engine) return offerKit(world, "PURC_CLAS_ENGINE", findGrowthWithSpeed(*mint, 1.7), last);
    std::optional<Offer> levels = offerLevels(*engine);
    if (levels) levels->growth = findGrowthWithSpeed(*mint, levels->growth);
    return levels;
}

/// The way to the other worlds, which the interest generator uncovers. Neither brings much money: whoever saved up for them
/// would have earned far more with it elsewhere.
static std::optional<Offer> offerPortal(World& world) {
    constexpr double LITTLE = .25;  // of what he has
    if (world.factory->find<ClassicPortal>()) return {};
    const std::vector interest{double(Purchaser::findIdOfStringCode("PURC_CLAS_INTEREST"))},
        portal{double(Purchaser::findIdOfStringCode("PURC_CLAS_PORTAL"))};
    PlannedMachineSlot* slot = world.factory->find<PlannedMachineSlot>(-1, &interest);
    const std::string_view text = slot ? "It makes room for a portal." : "Tap twice to buy it";
    if (!slot) slot = world.factory->find<PlannedSlotWithCloning>(-1, &portal);
    if (!slot || slot->getPrice() > LITTLE * world.money) return {};
    return Offer{slot->getPrice(), teachBuying(*slot, text), slot->getPurchName(), INFINITY};
}

/// They make the portal many times as fast, once an engine turns them: whoever buys the first one gets that, too.
static std::optional<Offer> offerAmplifier(World& world) {
    constexpr size_t SEATS = 5;  // the sixth is taken by the engine
    constexpr std::string_view ENGINE = "PURC_CLAS_ENGINE";
    const ClassicPortal* const portal = world.factory->find<ClassicPortal>();
    const std::vector<ClassicPortalAmplifier*> amplifiers = world.factory->findAll<ClassicPortalAmplifier>();
    for (const ClassicPortalAmplifier* amplifier : amplifiers) {
        const auto* const cog = amplifier->findConnectedObjectOfType<ClassicCog>();
        if (!cog) continue;  // in a damaged save
        ClassicOldStyleEngine* const engine = findEngineOf(*cog);
        if (!engine) return offerKit(world, ENGINE, 2, cog, "The amplifier needs an engine");
        if (const auto levels = offerLevels(*engine)) return levels;
    }
    const bool isOfUse = portal && amplifiers.size() < SEATS;
    std::optional<Offer> offer = isOfUse ? offerKit(world, "PURC_CLAS_PORTALAMPL", 2, portal) : std::nullopt;
    if (!offer || !amplifiers.empty()) return offer;
    const std::optional<Offer> engine = offerKit(world, ENGINE, 2);
    if (!engine) return {};
    offer->price += engine->price;
    offer->teach = [&world, buy = offer->teach] {
        buy();
        always(world, undisturbed(world, [] { return true; }), [&world] {
            const bool isBought = world.factory->find<ClassicPortalAmplifier>();
            if (const auto next = isBought ? offerAmplifier(world) : std::nullopt) next->teach();
        });
    };
    return offer;
}

/// It multiplies what the hammers below it dig, once a row of cogs turns both its wheels fast.
static std::optional<Offer> offerGenerator(World& world) {
    constexpr double POWER = 20, ENOUGH_GEAR = 50;
    const auto* const generator = world.factory->find<ElectricFieldGenerator4Hammers>();
    const auto* const hammer = world.factory->find<ClassicHammer>();
    if (!generator) return hammer ? offerKit(world, "PURC_CLAS_FIELF4HAMMER", POWER, hammer) : std::nullopt;
    const Connection *const left = generator->findIncomingConnectionOfType<EmptyConnector>(0),
                            *const right = generator->findIncomingConnectionOfType<EmptyConnector>(1);
    const Cogwheel* const last = findLastCog(*generator);
    if (!left || !right || !last) return {};  // in a damaged save
    const ProcessorOfItems& wheel = *left->obFrom;
    if (wheel.parentMechSystem != right->obFrom->parentMechSystem) {
        const bool doBothTurn = findEngineOf(wheel) && findEngineOf(*right->obFrom);
        return doBothTurn
                   ? std::nullopt
                   : offerKit(world, "PURC_CLAS_COG11", POWER, generator, "It joins both wheels of the generator");
    }
    if (auto* engine = last->findConnectedObjectOfType<ClassicOldStyleEngine>()) {
        std::optional<Offer> levels = offerLevels(*engine);
        const std::vector<Pit> pits = listPits(world);
        // Also while the wagons are full: beside the generator its engine's levels cost next to nothing.
        if (levels) levels->growth = findGrowthWithOre(world, pits, (levels->growth - 1) * findOre(pits));
        return levels;
    }
    return std::abs(wheel.coefFromSystem / last->coefFromSystem) < ENOUGH_GEAR
               ? offerCogOn(*last, POWER, 1.5 * POWER)
               : offerKit(world, "PURC_CLAS_ENGINE", POWER, last);
}

void WorkshopWorld::advise() {
    constexpr int COAL = 95;
    explainUsedUpPile(
        *this, livesOnPiledUpOre,
        {.name = "Machine booster", .description = "The piled-up ore is used up. More is on its way.", .symbol = COAL});
    adviseSaver(*this, {},
                {offerRollersLevels, offerCog, offerEngine, offerHammer, offerGenerator, offerPortal, offerAmplifier});
}
