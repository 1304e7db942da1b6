// What the world gives to the player, and upgrades that he buys for all machines of a kind at once.
#include "ingame/newcore/basics/World.h"
#include "ingame/Gift.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/descendants/machines/shared/BasicPortal.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/rewards.h"
#include "service/chance.h"

// Gifts and bulk upgrades come through here too. What the values mean depends on the type: for
// money a is the sum; for a timed bonus a is its strength and b its duration; for the shop a is a
// purchase code and b a count or a price factor; for an upgrade b is the price and rewardVal3 the
// number of levels.
void World::receiveReward(const RewardDesc& reward) {
    const double a = reward.rewardVal1, b = reward.rewardVal2;
    // An object that waits for removal counts as absent, so no upgrade is paid for on something
    // about to vanish.
    const bool isGone = reward.associatedObject && reward.associatedObject->isQueued4Removal;
    const Ref<ProcessorOfItems> processor = isGone ? nullptr : as<ProcessorOfItems>(reward.associatedObject);
    const auto giveBonus = [&](int bonusType) {
        const double now = getCurrentModelledMomentInWorldTime();
        // Running bonuses are brought up to date before the new one joins. It ends b after now:
        // given at 1000 with b = 60, it runs out at 1060.
        timedBonusesController->calcBonusesExpirationAtMoment(now, timeController->hasMissedTime());
        timedBonusesController->createTimedBonus({bonusType, a, now, now + b});
    };
    Machine* machine = as<Machine>(processor);
    timeController->keepProgress();
    switch (reward.type) {
        case REW_MORE_MONEY: earn(a, Earning::REWARDS); break;
        case REW_MORE_NARR: narrativium4NextRun += a; break;
        case REW_TIME_QUICKER: giveBonus(TimedBonus::BON_TIMEFASTER); break;
        case REW_TAP_BOOST: giveBonus(TimedBonus::BON_CLICKMOREPOWERFUL); break;
        case REW_TIME_FORWARD: timeController->cheatForwardTime(a); break;
        case REW_PURC_FREE:
            shop->giveFreePurchases(toWhole(a), toWhole(b));
            fixMoneyEarnings(0);
            break;
        case REW_PURC_PRICE_DEC:
            shop->modPurchasePrice(toWhole(a), b);
            fixMoneyEarnings(0);
            break;
        case REW_MACHINE_BOOST:
            if (!machine) break;
            machine->receiveBoost(b);
            machinesEffectsController.showEffectOnMachine(*machine, MachineEffect::Boosted);
            break;
        case REW_MACHINE_UPGRADE:
            if (!processor) break;
            // The upgrade is paid for here: b is taken from the money and added to purchasedPrice.
            // A processor that is not a machine can be upgraded too, but shows no effect.
            fixMoneyEarnings(-b);
            processor->purchasedPrice += b;
            processor->upgrade(toWhole(reward.rewardVal3));
            if (machine) machinesEffectsController.showEffectOnMachine(*machine, MachineEffect::JustUpgraded);
            if (MenuController::menu) MenuController::menu->updateMachinesUpgradePanelIfNeeded(machine);
            break;
        case REW_MACHINE_ADSVIEW:
            if (processor) processor->receiveAdsView("");
            break;
        case REW_MCHRESET:
            if (processor) processor->prestigeReset(b);
            break;
        case REW_NONE: break;
    }
    // These two show themselves by an effect on the machine, so no message follows.
    const bool isSeenOnMachine = reward.type == REW_MACHINE_BOOST || reward.type == REW_MACHINE_UPGRADE;
    if (reward.type != REW_NONE && !isSeenOnMachine) Messages::tellOfRewards(*this, {reward});
}

bool World::processGiftObject(const Gift& gift) {
    switch (gift.action) {
        case Gift::FREE_PURCHASE:
            receiveReward({REW_PURC_FREE, double(Purchaser::findIdOfStringCode(gift.kit)), 1});
            break;
        case Gift::TIME_FORWARD: timeController->cheatForwardTime(gift.amount); break;
        // Turns a factor into the sum that is missing: with 200 in hand and an amount of 1.5, the
        // reward is 100.
        case Gift::COEF_MONEY: receiveReward({REW_MORE_MONEY, money * (gift.amount - 1)}); break;
        case Gift::ADD_NARR: receiveReward({REW_MORE_NARR, gift.amount}); break;
        default: return false;
    }
    return true;
}

void World::spendNarrativium2UnlockNewWorld() {
    narrativium4NextRun = 0;
    for (Machine* machine : objects)
        if (BasicPortal* portal = as<BasicPortal>(machine)) portal->clearNarrativium();
}

std::optional<RewardDesc> World::getReward4Restart() const { return {}; }

// ---- rewards drawn by lot ------------------------------------------------------------------------------------------

/// Draws until there is something that the world can give: a shop may have nothing to offer.
template <class Build>
static RewardDesc draw(const std::array<double, 6>& weights, Build build) {
    // The order must match the weights that both callers pass: the sixth weight belongs to
    // REW_TIME_FORWARD.
    constexpr RewardType TYPES[] = {REW_MORE_MONEY, REW_PURC_FREE,    REW_PURC_PRICE_DEC,
                                    REW_TAP_BOOST,  REW_TIME_QUICKER, REW_TIME_FORWARD};
    // The loop can end because in both builders the money, tap boost and time rewards need nothing
    // from the shop and give a value whenever they are drawn.
    while (true)
        if (const std::optional<RewardDesc> reward = build(TYPES[Routines::findCellOfWeightedArray(weights)]))
            return *reward;
}

// A negative kit means that there is nothing to offer; the empty result makes draw try again.
static std::optional<RewardDesc> forKit(RewardType type, int kit, double value) {
    return kit >= 0 ? std::optional(RewardDesc{type, double(kit), value}) : std::nullopt;
}

// For draws from 0 to 1, a power of 2 gives a factor between .8 and .95, and a power of 10 about
// .33 to .77. Very high powers stop at .05, so a price is not lowered to nothing.
static double drawPriceFactor(double power) { return std::max(.05, std::pow(.8 + .15 * Chance::next(), power / 2)); }

RewardDesc World::buildRandomNarrativiumReward(double power, double minPrice) const {
    // -1 asks for the default, a hundredth of the money in hand.
    if (minPrice == -1) minPrice = money / 100;
    return draw({10, 1, 8, 12, 20, 30}, [&](RewardType type) -> std::optional<RewardDesc> {
        const double root = std::sqrt(power);
        switch (type) {
            // With 10000 in hand and a power of 4 this is 1000 times .5 to 1.5; a poor world still
            // gets 100.
            case REW_MORE_MONEY: return RewardDesc{type, std::max(100., money * .05 * root * (.5 + Chance::next()))};
            case REW_PURC_FREE:
                // Below a power of 5 the count would round down to 0, so the kit is refused and a
                // new type is drawn; a power of 12 gives 2 purchases.
                return forKit(type, power < 5 ? -1 : shop->getRandomAvailablePurchaseCode(), std::floor(power / 5));
            case REW_PURC_PRICE_DEC:
                return forKit(type, shop->getRandomAvailablePurchaseCode(minPrice), drawPriceFactor(power));
            case REW_TAP_BOOST: return RewardDesc{type, 1 + power, 10 + 10 * std::sqrt(6 * power)};
            case REW_TIME_QUICKER: return RewardDesc{type, 1 + root, 60 * power};
            default: return RewardDesc{type, 600 * (1 + root)};
        }
    });
}

RewardDesc World::buildRandomGremlinReward(std::optional<RewardType> wanted, double power, double minPrice) const {
    if (minPrice == -1) minPrice = money / 100;
    return draw({10, 1, 8, 20, 12, 10}, [&](RewardType drawn) -> std::optional<RewardDesc> {
        // The wanted type is tried once. The exchange empties it, so if the shop has nothing for
        // it, the next round takes the drawn type instead of asking for the same again without
        // end.
        const RewardType type = std::exchange(wanted, std::nullopt).value_or(drawn);
        const double root = std::sqrt(power);
        switch (type) {
            case REW_MORE_MONEY:
                // Grows with the root of the money: 1000000 in hand gives 5000 to 15000, times
                // power. The minimum of 100 is multiplied by power too.
                return RewardDesc{type, std::max(100., 100 * std::sqrt(money) * (.05 + .1 * Chance::next())) * power};
            case REW_PURC_FREE:
                return forKit(type, shop->getRandomAvailablePurchaseCode(minPrice), std::ceil(power / 5));
            case REW_PURC_PRICE_DEC:
                return forKit(type, shop->getRandomAvailablePurchaseCode(minPrice), drawPriceFactor(power));
            case REW_TAP_BOOST: return RewardDesc{type, 2 * root, 30 * power};
            case REW_TIME_QUICKER: return RewardDesc{type, 2 * root, 60 * power};
            case REW_TIME_FORWARD: return RewardDesc{type, 1200 * power};
            default: return RewardDesc{type};
        }
    });
}

Machine* World::getMachine2Boost() const {
    return Routines::chooseAny(objects, [](const Machine& machine) { return machine.isBoostable; });
}

Machine* World::getUpgradableMachine() const {
    return Routines::chooseAny(objects, [](const Machine& machine) { return machine.getNextUpgradePrice() >= 0; });
}

Machine* World::getRandomMachine4Gremlin() const {
    return Routines::chooseAny(objects,
                               [](const Machine& machine) { return machine.canHostGremlin && machine.visible(); });
}

// ---- upgrades of all machines of a kind ----------------------------------------------------------------------------

namespace {
struct PlannedUpgrade {
    Ref<Machine> machine;
    // The first level not yet planned, so after planning it holds the price of the level that
    // would follow.
    PriceSteps next;
    int levels = 0;
    double spent = 0;
    bool isNextTooDear = false;
};

/// The lowest machines come first, level by level. With a share of 0, all the money may be spent, but each machine gets
/// one level at most.
std::vector<PlannedUpgrade> planUpgrades(const World& world, const Machine& like, double share) {
    const PurchaseParam* upgrades = world.shop->getUpgradePurchase4Machine(like);
    if (!upgrades) return {};
    std::vector<PlannedUpgrade> plan;
    for (Machine* machine : world.objects)
        if (machine->myClass == like.myClass)
            plan.push_back({machine, upgrades->getPricesFromLevel(machine->upgradeLevel)});
    // Stable, so machines of equal level keep the order of objects, and the same money gives the
    // same plan for the price shown and for the purchase.
    std::ranges::stable_sort(plan, {}, [](const PlannedUpgrade& one) { return one.machine->upgradeLevel; });

    double budget = share > 0 ? share * world.money : world.money;
    const int passes = share > 0 ? BasicGameObject::MAX_UPGRADE_LEVEL : 1;
    bool isAnyBought = true;
    // Take 100 to spend, with A asking 30 then 50 and B 40 then 60: the first pass buys both and
    // leaves 30, the second finds both too dear and ends the loop. When one machine is too dear,
    // cheaper ones behind it still get their turn.
    for (int pass = 0; pass < passes && isAnyBought; ++pass) {
        isAnyBought = false;
        for (PlannedUpgrade& one : plan) {
            one.isNextTooDear = one.next.price > budget;
            if (one.isNextTooDear) continue;
            budget -= one.next.price;
            one.spent += one.next.price;
            one.next.next();
            ++one.levels;
            isAnyBought = true;
        }
    }
    return plan;
}
}  // namespace

World::UpgradeOfAll World::calcPrice2UpgradeAllMachinesLikeThis(const Machine& like, double share) const {
    UpgradeOfAll all;
    for (const PlannedUpgrade& one : planUpgrades(*this, like, share)) {
        ++all.total;
        all.price += one.spent;
        all.lvls += one.levels;
        // The extras are what the machines that ran out of money would need for one more level
        // each. In the example in planUpgrades the price is 70 for 2 levels, and the extra price
        // 110 for 2 more.
        if (!one.isNextTooDear) continue;
        all.extraprice += one.next.price;
        ++all.extralvls;
    }
    return all;
}

void World::upgradeAllMachinesLikeThis(Machine& like, double share) {
    // The plan is complete before the first payment, so paying does not shift it. All levels of
    // one machine go into a single reward.
    for (const PlannedUpgrade& one : planUpgrades(*this, like, share))
        if (one.levels > 0) receiveReward({REW_MACHINE_UPGRADE, 0, one.spent, double(one.levels), one.machine});
    // The panel was last updated before the other machines were paid for.
    if (MenuController::menu) MenuController::menu->updateMachinesUpgradePanelIfNeeded(&like);
}
