#include "ingame/newcore/controllers/tutorials/advice.h"

#include "globals/Translator.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "service/formatting.h"

namespace Triggers {
bool isLeftAloneWithLevels(const World& world) {
    return world.getCorrespondingIngameTime() < world.trigCont->getParamOfId(LEVELS_AGAIN_AT);
}

std::string nameLevels(const Machine& machine, int levels) {
    return machine.getLocalizedName() + say(": Level ") + std::to_string(machine.upgradeLevel + levels);
}

/// What he can spend at once. Whoever has less than is needed later had better raise his income first.
static double findBudget(const World& world) {
    const double rest = world.money - world.findReserve();
    return rest >= 0 ? rest : world.money;
}

std::optional<Offer> planLevels(Machine& machine, std::string_view text, double leastGrowth) {
    constexpr int MOST_LEVELS = 10;
    if (!machine.isNewUpgradeSystem || machine.hasSomething2DefineBeforeItCanWork) return {};
    const auto findGrowth = [&machine](int levels) { return machine.world().findGrowth(machine, levels); };
    const double most = findGrowth(MOST_LEVELS);
    if (most < leastGrowth) return {};
    int levels = std::min(MOST_LEVELS, machine.calcMaxNumberOfUpgrades4Money(findBudget(machine.world())));
    double growth = levels == MOST_LEVELS ? most : findGrowth(levels);
    while (growth < leastGrowth) growth = findGrowth(++levels);
    const auto teach = [=, &machine] {
        machine.world().tutController->createNewUpgradeTutorial(machine, text, levels);
    };
    return Offer{machine.getNextUpgradePrice(levels), teach, nameLevels(machine, levels), growth, &machine};
}

std::optional<Offer> offerLevels(Machine& machine, std::string_view text) {
    std::optional<Offer> levels = planLevels(machine, text);
    return levels && levels->price <= findBudget(machine.world()) ? levels : std::nullopt;
}

/// Seconds until the player has the money.
static double findWait(const World& world, const Offer& offer) {
    const double income = MenuController::menu->income();
    return income > 0 ? (offer.price - world.money) / income : INFINITY;
}

static bool willSoonBePaid(const World& world, const Offer& offer) { return findWait(world, offer) < 2 * 3600; }

std::optional<Offer> offerStep(Machine& machine) {
    constexpr std::string_view TEXT = "You can upgrade the machine";
    const std::optional<Offer> leap = planLevels(machine, TEXT);
    if (!leap || willSoonBePaid(machine.world(), *leap)) return {};
    const std::optional<Offer> step = planLevels(machine, TEXT, 1.05);
    return step && step->price <= findBudget(machine.world()) ? step : std::nullopt;
}

/// Unless it was refused lately.
static const PurchaseParam* findOnSale(const World& world, std::string_view kit) {
    constexpr double LATELY = 600;
    const PurchaseParam* const entry = world.shop->getPurchaseParamOfCode(kit);
    const bool isSold = entry && !entry->isUnlockedByTriggerOnly && world.getRealTime() - entry->refusedAt > LATELY;
    return isSold ? entry : nullptr;
}

std::optional<Offer> offerKit(World& world, std::string_view kit, double growth, const Machine* on,
                              std::string_view choice) {
    const PurchaseParam* const entry = findOnSale(world, kit);
    if (!entry) return {};
    const auto teach = [=, &world] { world.tutController->createOpenShopTutorial(kit, on, {}, choice); };
    const int id = entry->codeInPurchaser;
    return Offer{.price = entry->getMachineCurrentPrice(),
                 .teach = teach,
                 .name = Purchaser::getNameOfPurchaseLoc(id),
                 .growth = growth,
                 .kit = id};
}

/// For so long, all of which he was here.
static Condition hasBoughtNothing(const World& world, double seconds) {
    const auto isSaving = [&world, had = 0.]() mutable { return std::exchange(had, world.money) <= world.money; };
    return [&world, seconds, isPatient = lasting(world, seconds, isSaving)] {
        return isPatient() && world.timeController->getSteadyPlayTime() > seconds;
    };
}

static double findPauseOfGoals(const World& world) {
    return world.getCorrespondingIngameTime() - world.trigCont->getParamOfId(NAMED_AT);
}

Condition isReady4Goal(const World& world) {
    constexpr double PATIENCE = 60, PAUSE = 180;
    return [&world, isPatient = hasBoughtNothing(world, PATIENCE)] {
        return isPatient() && findPauseOfGoals(world) > PAUSE;
    };
}

namespace {
constexpr double LONG_TIME = 3600;  // after which advice begins anew
constexpr double FIRST_DAYS = 2 * 24 * 3600;

struct Sources {
    std::vector<std::string_view> kits;
    std::vector<FindOffer> offers;
};

/// They raise the income by little, or for moments: good for those who hardly feel their price.
constexpr std::string_view LUXURIES[] = {"PURC_CLAS_PUMP", "PURC_KNOCKERBOOSTER", "PURC_CELLAR",
                                         "PURC_PORTAL",    "PURC_CLAS_INTEREST",  "PURC_CLAS_PORTAL"};

bool isSensible(const World& world, std::string_view kit, double price) {
    return price < .1 * world.money || !std::ranges::count(LUXURIES, kit);
}

/// What a run begins with was there in its first moment.
bool hasBought(const World& world, int kit) {
    for (const Machine* machine : world.objects)
        if (machine->purchaseCode != 0 && machine->timeOfCreation > 1 &&
            Purchaser::getKitOfPurchase(machine->purchaseCode) == kit)
            return true;
    return false;
}

/// All but levels: what is new, and what the world itself can offer.
std::vector<Offer> listThings(World& world, const Sources& from) {
    std::vector<Offer> offers;
    const auto add = [&](int id, double price, const Action& teach) {
        if (isSensible(world, Purchaser::getKit(id).code, price))
            offers.push_back({.price = price,
                              .teach = teach,
                              .name = Purchaser::getNameOfPurchaseLoc(id),
                              .growth = world.findGrowthWithKit(id),
                              .kit = id});
    };
    for (Machine* machine : world.objects)
        if (auto* slot = as<PlannedMachineSlot>(machine); slot && slot->canBUncovered())
            add(slot->plannedPurchaseId, slot->getPrice(), teachBuying(*slot));
    for (const std::string_view kit : from.kits) {
        const int id = Purchaser::findIdOfStringCode(kit);
        const PurchaseParam* const entry = findOnSale(world, kit);
        if (entry && !hasBought(world, id)) add(id, entry->getMachineCurrentPrice(), teachBuying(world, kit));
    }
    for (const FindOffer& find : from.offers)
        if (const std::optional<Offer> offer = find(world)) offers.push_back(*offer);
    return offers;
}

/// By whoever chooses his levels himself: the first ones of a machine, if they do much.
bool areOverlooked(const World& world, const Offer& levels) {
    return levels.growth >= 2 && levels.price <= world.money;
}

/// Those that raise the income most for their price come first. What he hardly feels has no price.
std::vector<Offer> listOffers(World& world, const Sources& from) {
    std::vector<Offer> offers = listThings(world, from);
    const bool isLeftAlone = isLeftAloneWithLevels(world);
    for (Machine* machine : world.objects) {
        if (!machine->doLevelsEarn || (isLeftAlone && machine->upgradeLevel > 0)) continue;
        const auto levels = planLevels(*machine);
        if (levels && (!isLeftAlone || areOverlooked(world, *levels))) offers.push_back(*levels);
    }
    std::erase_if(offers, [](const Offer& one) { return one.growth <= 1; });
    const double trifle = std::max(1., .01 * world.money);
    std::ranges::stable_sort(offers, std::greater(), [=](const Offer& one) { return one.worth(trifle); });
    return offers;
}

void leaveAloneWithLevels(const World& world) {
    world.trigCont->setParamOfId(LEVELS_AGAIN_AT, world.getCorrespondingIngameTime() + LONG_TIME);
}

/// The best that the player can pay, unless he will soon have the money for a better one. What he was shown last comes after
/// all others: the same machine, or what he has not bought since, as it still has its price.
std::optional<Offer> findGoodOffer(World& world, const Sources& from, const std::optional<Offer>& last = {}) {
    constexpr double NEAR = 3;  // times what he has
    std::vector<Offer> offers = listOffers(world, from);
    std::ranges::stable_partition(offers, [&last](const Offer& one) {
        return !last || one.subject() != last->subject() || (!one.machine && one.price != last->price);
    });
    bool isSaving = false;
    for (const Offer& offer : offers) {
        if (offer.price == 0 || (!isSaving && offer.price <= findBudget(world))) return offer;
        const bool isNear = offer.price < NEAR * world.money && willSoonBePaid(world, offer);
        isSaving = isSaving || (offer.price > world.money && (std::isinf(offer.growth) || isNear));
    }
    return {};
}

/// The best that the player can't pay yet, but soon; or else, in his first days, the nearest that a night will bring.
std::optional<Offer> findGoal(World& world, const Sources& from) {
    std::vector<Offer> offers = listOffers(world, from);
    std::erase_if(offers, [&world](const Offer& one) { return one.price <= world.money; });
    const auto soon = std::ranges::find_if(offers, [&](const Offer& one) { return willSoonBePaid(world, one); });
    if (soon != offers.end()) return *soon;
    const auto nearest = std::ranges::min_element(offers, {}, &Offer::price);
    const bool isInSight = nearest != offers.end() && findWait(world, *nearest) < 12 * 3600;
    return isInSight && world.getCorrespondingIngameTime() < FIRST_DAYS ? std::optional(*nearest) : std::nullopt;
}

/// In his first days. The more often he was shown one since he came, the longer he is left alone; but whoever takes what he
/// is shown never waits long.
void showOffers(World& world, const Sources& from, const std::optional<Offer>& last = {}) {
    constexpr double MOST_4_TAKER = 1;
    const auto countShown = [&world] {
        const double pause = world.getCorrespondingIngameTime() - world.trigCont->getParamOfId(SHOWN_AT);
        return pause > LONG_TIME ? 0 : world.trigCont->getParamOfId(SHOWN_OFFERS);
    };
    // Other lessons interrupt his leisure, but don't end it: whoever is taught often would never hear of an offer.
    const auto isHoarding = [=, &world, had = 0., then = world.getRealTime(), leisure = 0., wasLed = false]() mutable {
        const double passed = world.getRealTime() - std::exchange(then, world.getRealTime());
        const bool isLed = std::exchange(wasLed, world.tutController->hasActiveTutSprite()) || wasLed;  // until he paid
        if (const double paid = std::exchange(had, world.money) - world.money; paid > 0) {
            leisure = 0;
            const bool hadOtherPlans = last && paid > 2 * last->price;
            if (isLed && !hadOtherPlans)
                world.trigCont->setParamOfId(SHOWN_OFFERS, std::min(MOST_4_TAKER, countShown()));
        }
        if (hasSomethingPreventingTutorial(world)) return false;
        leisure += passed;
        const double patience = 30 * std::pow(1.5, std::max(0., countShown() - MOST_4_TAKER));
        return world.getCorrespondingIngameTime() < FIRST_DAYS && leisure > patience &&
               findGoodOffer(world, from, last);
    };
    always(world, isHoarding, [=, &world] {
        const Offer offer = *findGoodOffer(world, from, last);
        offer.teach();
        if (offer.machine) leaveAloneWithLevels(world);                              // until he takes them
        const bool isInShop = MenuController::menu->isPanelWithSliderShopVisible();  // about to spend it anyway
        if (world.trigCont->getParamOfId(SHOWN_OFFERS) == 0 && !isInShop) world.tutController->createComicsPage(55);
        world.trigCont->setParamOfId(SHOWN_OFFERS, countShown() + 1);
        world.trigCont->setParamOfId(SHOWN_AT, world.getCorrespondingIngameTime());
        showOffers(world, from, offer);
    });
}

/// What brings it sooner, or what a thing that he has never had is good for.
std::string explainGoal(const World& world, const Offer& goal) {
    if (const std::string_view way = world.findQuickerWay(); !way.empty()) return say(way);
    if (goal.kit != 0 && !hasBought(world, goal.kit)) return Purchaser::getExplOfPurchaseLoc(goal.kit);
    const bool areBalloonsIdle =
        earned(world, Earning::TAPS_ON_BALLOONS) < .5 * earned(world, Earning::BALLOONS_BROUGHT);
    if (areBalloonsIdle && earnsByBalloons(world)) return say("Sooner if you tap balloons.");
    const bool areCoinsIdle = earned(world, Earning::COINS_CASHED_BY_TAPS) > 0 && !earnsByTaps(world);
    return areCoinsIdle ? say("Sooner if you tap coins.") : "";
}

/// To whoever has bought nothing for a while. Now and then he is told how much nearer the same goal has come.
void nameGoals(World& world, const Sources& from, const std::optional<Offer>& last = {}) {
    constexpr int PRICE_TAG = 67;
    constexpr double LONG_PAUSE = 420, MOMENT = 15;  // he would have the money before he has read of it
    const auto findNextGoal = [=, &world]() -> std::optional<Offer> {
        if (world.isSpeedingTime()) return {};  // the night's money is still to come
        const std::optional<Offer> goal = findGoal(world, from);
        const bool isDue = goal && findWait(world, *goal) > MOMENT &&
                           (!last || goal->subject() != last->subject() || findPauseOfGoals(world) > LONG_PAUSE);
        return isDue ? goal : std::nullopt;
    };
    const auto hasGoal = rarely(world, [=] { return findNextGoal().has_value(); });
    const auto isWaiting = [=, isReady = isReady4Goal(world)] { return isReady() && hasGoal(); };
    always(world, undisturbed(world, isWaiting), [=, &world] {
        const Offer goal = *findNextGoal();
        const int minutes = std::ceil(findWait(world, goal) / 60);
        const std::string price = Routines::showNumberInAAFormat(goal.price);
        std::string text = goal.name + "\n" + say("_0_, yours in _1_ min", {price, std::to_string(minutes)});
        if (const std::string more = explainGoal(world, goal); !more.empty()) text += '\n' + more;
        Messages::announce({.name = "Worth saving for", .description = text, .symbol = PRICE_TAG, .seconds = 7});
        world.trigCont->setParamOfId(NAMED_AT, world.getCorrespondingIngameTime());
        nameGoals(world, from, goal);
    });
}

/// To whoever, in his first days, has nothing to buy and nothing to save for.
void suggestBreak(World& world, const Sources& from, double earliest = 0) {
    constexpr int COG = 10;
    constexpr double PATIENCE = 300;
    const auto hasNoPlans =
        rarely(world, [=, &world] { return !findGoal(world, from) && !findGoodOffer(world, from); });
    const auto isIdle = [=, &world, isPatient = hasBoughtNothing(world, PATIENCE)] {
        return isPatient() && world.getRealTime() > earliest && world.getCorrespondingIngameTime() < FIRST_DAYS &&
               !world.isSpeedingTime() && MenuController::menu->income() > 0 && !isLeftAloneWithLevels(world) &&
               hasNoPlans();
    };
    always(world, undisturbed(world, isIdle), [=, &world] {
        Messages::announce(
            {.name = "All is running well", .description = "Take a break: it earns without you.", .symbol = COG});
        suggestBreak(world, from, world.getRealTime() + LONG_TIME / 2);
    });
}
}  // namespace

void adviseSaver(World& world, const std::vector<std::string_view>& kits, const std::vector<FindOffer>& offers) {
    if (world.iterationNumber > 0) return;
    showOffers(world, {kits, offers});
    nameGoals(world, {kits, offers});
    suggestBreak(world, {kits, offers});
}

void react2BoughtLevels(const World& world) {
    if (!world.tutController->hasActiveTutSprite()) return leaveAloneWithLevels(world);
    world.trigCont->setParamOfId(LEVELS_AGAIN_AT, 0);
}
}  // namespace Triggers
