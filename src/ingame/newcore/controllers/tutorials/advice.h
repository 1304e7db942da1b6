// What the butler recommends: to whoever lets his money lie, waits for more, or lays another cog.
#pragma once

#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"

class Cogwheel;

namespace Triggers {
/// What every world remembers of his advice. Saved, like the flags of its own lessons, which end below these. 32 is taken by
/// what older saves hold.
enum AdviceFlag { SHOWN_OFFERS = 31, NAMED_AT = 33, SHOWN_AT, LEVELS_AGAIN_AT, COGS_WITH_ENGINE };

/// What the butler can recommend: a planned place, a kit, levels of a machine, or what only one world knows of.
struct Offer {
    double price;
    Action teach;
    std::string name = {};  ///< what it is about
    /// How many times as much comes of it. What is new may double the income; INFINITY: before it, nothing else is of use.
    double growth = 2;
    const Machine* machine = nullptr;  ///< that grows
    int kit = 0;                       ///< that is bought

    double worth(double trifle = 1) const { return (growth - 1) / std::max(price, trifle); }
    /// The same, whatever the price and however many levels.
    std::pair<const Machine*, std::string> subject() const { return {machine, machine ? "" : name}; }
};
using FindOffer = std::function<std::optional<Offer>(World&)>;
constexpr double GOOD_GROWTH = 1.2;  ///< that one more of the same is recommended for
/// For a good while, whoever has bought some by himself, or has not taken those that he was shown.
bool isLeftAloneWithLevels(const World& world);
/// As many as the player can pay, if they do much; or else, to save for, as few as do.
std::optional<Offer> planLevels(Machine& machine, std::string_view text = "You can upgrade the machine",
                                double leastGrowth = GOOD_GROWTH);
/// Only those that he can pay.
std::optional<Offer> offerLevels(Machine& machine, std::string_view text = "You can upgrade the machine");
/// That he can pay and that do a little, where those that do much are hours away: better than money that lies idle.
std::optional<Offer> offerStep(Machine& machine);
std::string nameLevels(const Machine& machine, int levels);  ///< what he will have then
/// Of the machine of this class where they do most for their price. `weigh`: how much it does by now. `canWait`: also those
/// that are worth saving for.
template <class T>
std::optional<Offer> offerBestLevels(const World& world, double (*weigh)(const Machine&) = nullptr,
                                     bool canWait = false) {
    std::optional<Offer> best;
    double most = 0;
    for (T* machine : world.factory->findAll<T>()) {
        const std::optional<Offer> levels = canWait ? planLevels(*machine) : offerLevels(*machine);
        const double gain = levels ? levels->worth() * (weigh ? weigh(*machine) : 1) : 0;
        if (gain <= most) continue;
        most = gain;
        best = levels;
    }
    return best;
}
/// Also if he has some: to be placed on a machine, or where it fits best. `choice`: what he reads in the shop.
std::optional<Offer> offerKit(World& world, std::string_view kit, double growth, const Machine* on = nullptr,
                              std::string_view choice = "Choose this one");
/// The slowest of those that turn this machine: what drives it is geared up by all others.
const Cogwheel* findLastCog(const Machine& driven);
/// How many times as much a machine does at so many times its speed. Beyond its best one it gains less and less.
double findGrowthWithSpeed(const Machine& driven, double speedUp);
bool drivesRowOf(const Machine& engine, const ProcessorOfItems& cog);  ///< that cog, or another one of its row

/// Asks him to move it to that cog; false: there is no place for it.
bool tryToLead(Machine& engine, const Machine& cog, std::string_view text);

/// What rows of cogs drive in a world, each machine the faster the longer its row is.
struct Driven {
    std::string_view cog;  ///< the kit that makes a row longer
    std::vector<Machine*> (*findAll)(const World&);
    double (*findIncome)(const Machine&) = nullptr;  ///< of one of them, in a minute
    /// The next cogs are better spent on others.
    bool (*hasEnough)(const Machine&) = [](const Machine&) { return false; };

    double findWholeIncome(const World& world) const;
};
template <class... Classes>
std::vector<Machine*> findAllOf(const World& world) {
    std::vector<Machine*> all;
    for (Machine* machine : world.objects)
        if ((is<Classes>(machine) || ...)) all.push_back(machine);
    return all;
}
std::vector<ClockworkEngine*> findEnginesOf(const ProcessorOfItems& cog);  ///< that drive its row
void teachCogs(const Machine& driven, std::string_view kit, int number);   ///< one after the other, while he takes them
FindOffer offerCogs(const Driven& driven);  ///< some for the row where they raise the income most

/// An engine that would do more on the last cog.
struct Laggard {
    Machine* engine;
    const Cogwheel* cog;
};
std::optional<Laggard> findLaggard(const World& world, const Driven& driven);

/// In the first run, whoever lays another cog is led to let the engine follow, but only once for each.
void teachMovingEngine(World& world, const Driven& driven);

/// He has bought nothing for a while, and heard of no goal.
Condition isReady4Goal(const World& world);
/// In the first run, whoever lets his money lie is shown what raises his income most for its price. Whoever waits is told
/// what is worth saving for, and when he will have it. `offers`: what only this world knows of.
void adviseSaver(World& world, const std::vector<std::string_view>& kits, const std::vector<FindOffer>& offers = {});

/// Whoever buys them without being led there is offered none for a good while; whoever is led there soon hears of more.
void react2BoughtLevels(const World& world);
}  // namespace Triggers
