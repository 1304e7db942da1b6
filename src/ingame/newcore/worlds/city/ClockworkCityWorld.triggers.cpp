// What happens in the city as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/city/ClockworkCityWorld.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/connectors/city/cityMarkers.h"
#include "ingame/newcore/descendants/machines/city/BigSunPropeller.h"
#include "ingame/newcore/descendants/machines/city/KnockerBooster.h"
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"
#include "ingame/newcore/descendants/machines/city/MoneyChestKnocker.h"
#include "ingame/newcore/descendants/machines/city/TaxCollector.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingCentralBank.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"
#include "ingame/newcore/descendants/machines/city/dwellings.h"
#include "ingame/newcore/descendants/machines/shared/cloningSlots.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"

using namespace Triggers;

/// What the player has been told in this run, and how often. Saved.
enum CityFlag {
    TOLD_MONEY_BOX = 1,
    TOLD_STOREY,
    TOLD_WELCOME,
    TOLD_SLOT,
    TOLD_HOUSE,
    TOLD_PLANET,
    TOLD_ORBIT,
    TOLD_WHEEL,
    TOLD_LAUNCH,
    TOLD_OVERFLOW,
    END_OF_CITY_FLAGS
};
static_assert(int(END_OF_CITY_FLAGS) <= SHOWN_OFFERS);

static constexpr std::string_view FORGOTTEN = "Don't forget to tap the money box to transfer the money to the bank";

static bool isEmpty(const UnfoldingMoneyBox& box) { return box.moneyInside == 0; }

static UnfoldingMoneyBox* findFullestBox(const World& world) {
    const std::vector boxes = world.factory->findAll<UnfoldingMoneyBox>();
    return boxes.empty() ? nullptr : std::ranges::max(boxes, {}, &UnfoldingMoneyBox::moneyInside);
}

/// More lies in it than the player has, and no knocker fetches it.
static bool isWorthTapping(const UnfoldingMoneyBox& box) {
    constexpr double WORTH_A_WORD = 20;
    const World& world = box.world();
    return box.moneyInside > std::max(WORTH_A_WORD, world.money) && !world.factory->find<MoneyChestKnocker>();
}

/// For whoever leaves it there. If he still does after that, he knows why.
static void remindOfMoneyBox(World& world, bool hasActed = true) {
    constexpr double PAUSE = 20;
    constexpr int OFTEN_ENOUGH = 100;
    if (world.iterationNumber > 0) return;  // he knows it by now
    const auto isForgotten = [=, &world, had = world.money]() mutable {
        const bool isIdle = std::exchange(had, world.money) == world.money;
        hasActed |= !isIdle;
        const double timesTold = world.trigCont->getParamOfId(TOLD_MONEY_BOX);
        if (!hasActed || !isIdle || timesTold < 2 || timesTold > OFTEN_ENOUGH) return false;
        const UnfoldingMoneyBox* const box = findFullestBox(world);
        return box && isWorthTapping(*box);
    };
    const auto remind = [&world] {
        UnfoldingMoneyBox& box = *findFullestBox(world);
        world.tutController->createObjectTapTutorial(box, FORGOTTEN, [&box] { return !isWorthTapping(box); });
        remindOfMoneyBox(world, false);
    };
    world.trigCont->registerTrigger(
        {lasting(world, PAUSE, whenTutorialFree(world, isForgotten)), remind, false, TOLD_MONEY_BOX});
}

static void teachMoneyBox(World& world) {
    static constexpr struct {
        double toldBefore, money;
        std::string_view text;
    } LESSONS[] = {{0, 5, "Tap the money box to transfer the money to the bank"}, {1, 20, FORGOTTEN}};
    for (const auto& lesson : LESSONS) {
        const Condition isDue = first<UnfoldingMoneyBox>(world, [&](const auto& box) {
            return world.trigCont->getParamOfId(TOLD_MONEY_BOX) == lesson.toldBefore && box.moneyInside >= lesson.money;
        });
        world.trigCont->registerTrigger({whenTutorialFree(world, isDue),
                                         trigAct_TapOnObjTutorial<UnfoldingMoneyBox>(world, lesson.text, isEmpty),
                                         false, TOLD_MONEY_BOX});
    }
    remindOfMoneyBox(world);
}

/// It runs down until a planet drives it. Whoever leaves it standing after a lesson is not told again.
static void teachSpinning(World& world, bool hasTurned = true) {
    const Condition hasRunDown = first<MechanicalSun>(world, [&world, hasTurned](auto& sun) mutable {
        const bool isTurning = std::abs(sun.newOmegaDamper.smoothedOmega4Inf) > .1;
        hasTurned |= isTurning;
        return hasTurned && !isTurning && world.trigCont->getParamOfId(TOLD_ORBIT) == 0;
    });
    always(world, lasting(world, 3, whenTutorialFree(world, hasRunDown)),
           withFirst<MechanicalSun>(world, [&world](auto& sun) {
               world.tutController->createWheelTutorial(sun);
               teachSpinning(world, false);
           }));
}

static void teachHouses(World& world) {
    tell(world, TOLD_HOUSE, exists(world, classOf<UnfoldingBasicHouse>()),
         trigAct_TutShowCharacterComic(world, 54, classOf<UnfoldingBasicHouse>(), false));
    registerOnce(world, TOLD_SLOT,
                 until(exists(world, classOf<UnfoldingBasicHouse>()),
                       undisturbed(world, first<PlannedSlotWithCloning>(world, &PlannedMachineSlot::canBPurchased))),
                 teachSlot(world));
}

static void teachPlanet(World& world) {
    static constexpr std::string_view PLANET = "PURC_PLANET";
    registerOnce(world, TOLD_ORBIT, undisturbed(world, affordableFirst(world, PLANET, classOf<MechanicalPlanet>())),
                 teachBuying(world, PLANET));
    registerOnce(world, TOLD_PLANET, undisturbed(world, affordableFirstLevels(world, classOf<MechanicalPlanet>())),
                 trigAct_TutSayAboutNewUpgrade(world, classOf<MechanicalPlanet>(),
                                               "Upgrade the planet: it pushes the sun twice as hard"));
}

static void teachGenerator(World& world) {
    const auto findWheel = [&world] {
        const Machine* const generator = world.factory->find<KnockerBooster>();
        return generator ? generator->findConnectedObjectOfType<Cogwheel>() : nullptr;
    };
    const Condition isCharged = first<KnockerBooster>(world, [&world](auto& generator) {
        return generator.getCharges() > 0 && world.factory->find<MoneyChestKnocker>();
    });
    const auto teachLaunch = withFirst<KnockerBooster>(world, [&world](auto& generator) {
        const auto isLaunched = [&generator] { return generator.getCharges() == 0; };
        world.tutController->createObjectTapTutorial(generator, "Provides boost to the money chest knockers",
                                                     isLaunched, KnockerBooster::LAUNCH_BUTTON);
    });
    registerOnce(world, TOLD_WHEEL, undisturbed(world, [=] { return findWheel() && isUnrotated(*findWheel()); }),
                 [=, &world] { world.tutController->createWheelTutorial(*findWheel()); });
    registerOnce(world, TOLD_LAUNCH, undisturbed(world, isCharged), teachLaunch);
}

std::string_view ClockworkCityWorld::findWhatStoodStill() const {
    if (!factory->find<MechanicalPlanet>()) return "The sun ran down while you were away. A planet keeps it turning.";
    return factory->find<MoneyChestKnocker>() ? "" : FORGOTTEN;
}

static void teachGrowth(World& world) {
    always(world, whenTutorialFree(world, affordableFirstLevels(world, classOf<UnfoldingBasicHouse>(), 2)),
           trigAct_TutSayAboutNewUpgrade(world, classOf<UnfoldingBasicHouse>(), "You can upgrade the house"));
    teachMoneyBox(world);

    static constexpr std::string_view STOREY = "PURC_UNFOLDEXP_MONEY";
    const Condition hasHouse = exists(world, classOf<UnfoldingBasicHouse>()),
                    isDue = affordableFirst(world, STOREY, classOf<UnfoldingExpansionMoneyHouse>());
    tell(
        world, TOLD_STOREY, [=] { return hasHouse() && isDue(); }, teachBuying(world, STOREY));
}

/// The lowest, and of these the one that turns fastest.
static const Dwelling* findRoof4Storey(const World& world) {
    const auto rank = [](const Dwelling& house) { return std::pair(house.y(), house.getCyclesPerMinute()); };
    const Dwelling* best = nullptr;
    for (const Machine* machine : world.objects)
        if (const auto* house = as<const Dwelling>(machine);
            house && !house->findOutgoingConnectionOfType<ExpansionBuildingConnection>() &&
            (!best || rank(*house) > rank(*best)))
            best = house;
    return best;
}

static int countHouses(const World& world) {
    return world.calcObjectsOfType<UnfoldingBasicHouse>() + world.calcObjectsOfType<UnfoldingExpansionMoneyHouse>();
}

double ClockworkCityWorld::findGrowth(Machine& machine, int levels) {
    const auto* const knocker = as<MoneyChestKnocker>(&machine);
    return knocker ? knocker->findGrowth(levels) : World::findGrowth(machine, levels);
}

/// Under a propeller the sun shines twice as brightly for all houses, while other offers tell how much comes of one.
double ClockworkCityWorld::findGrowthWithKit(int kit) const {
    return kit == Purchaser::findIdOfStringCode("PURC_SUNPROPELLER") ? 1 + countHouses(*this)
                                                                     : World::findGrowthWithKit(kit);
}

static double findStoredMoney(const World& world) {
    double stored = 0;
    for (const auto* box : world.factory->findAll<UnfoldingMoneyBox>()) stored += box->moneyInside;
    return stored;
}

/// In a minute, while there is something in the boxes.
static double findFetchedMoney(const Machine& knocker) {
    constexpr double KNOCKS = 90;  // of one that turns by a radian in a second
    return KNOCKS * knocker.ownOmega * knocker.getOutputCoefFromParams();
}

static double findFetchedMoney(const World& world) {
    double fetched = 0;
    for (const auto* knocker : world.factory->findAll<MoneyChestKnocker>()) fetched += findFetchedMoney(*knocker);
    return fetched;
}

/// From all houses, in a minute, past their boxes.
static double findTaxes(const World& world) {
    const auto& city = static_cast<const ClockworkCityWorld&>(world);
    double rates = 0;
    for (const auto* ship : city.factory->findAll<TaxCollector>()) rates += ship->getUpgradedParams().front()->value();
    return rates > 0 ? 60 * rates * city.findTaxMoneyFromAllBuildings() / city.findPhi2GoThroughAllBuildings() : 0;
}

/// The houses make more than reaches the bank: more of them, or faster ones, would only fill the boxes. Taxes go past them.
static bool isMoneyPiledUp(const World& world) {
    const bool isFetched = world.factory->find<MoneyChestKnocker>();
    const double inAMinute = isFetched ? findFetchedMoney(world) : 60 * MenuController::menu->income();
    return findStoredMoney(world) > std::max(60., inAMinute);
}

std::string_view ClockworkCityWorld::findQuickerWay() const {
    const UnfoldingMoneyBox* const box = findFullestBox(*this);
    const bool isPileWorthIt = isMoneyPiledUp(*this) && !factory->find<TaxCollector>();
    return isPileWorthIt || (box && isWorthTapping(*box)) ? "Sooner if you tap the money boxes." : "";
}

/// While money piles up, more houses only help at night, when nobody turns the sun: what is fetched counts twice. It is
/// measured by what one house brings, as other offers are, or by its taxes.
static double findGrowthWithFetching(const World& world, double more) {
    const double taxes = findTaxes(world), income = taxes > 0 ? taxes : findFetchedMoney(world);
    return 1 + 2 * more * countHouses(world) / income;
}

static std::optional<Offer> offerKnocker(World& world) {
    constexpr double FETCHED_BY_NEW_ONE = 12'000;  // if it is one of the slower ones
    return isMoneyPiledUp(world) ? offerKit(world, "PURC_KNOCKER", findGrowthWithFetching(world, FETCHED_BY_NEW_ONE))
                                 : std::nullopt;
}

static std::optional<Offer> offerKnockerLevels(World& world) {
    if (!isMoneyPiledUp(world)) return {};
    std::optional<Offer> levels = offerBestLevels<MoneyChestKnocker>(world, findFetchedMoney, true);
    if (levels)
        levels->growth = findGrowthWithFetching(world, (levels->growth - 1) * findFetchedMoney(*levels->machine));
    return levels;
}

/// It takes the houses' coins straight to the bank, so whoever can pay the first one needs nothing else.
static std::optional<Offer> offerTaxCollector(World& world) {
    constexpr std::string_view KIT = "PURC_TAXCOLLECTOR";
    const int ships = world.calcObjectsOfType<TaxCollector>();
    return canAfford(world, KIT) ? offerKit(world, KIT, ships > 0 ? 1 + countHouses(world) / double(ships) : INFINITY)
                                 : std::nullopt;
}

/// And not about to leave it: nobody can tap what flies away, and the view that went after it would lose the city.
static bool isSunInSight(const World& world) {
    const Rect& sight = world.visualization->screenRectWoMenuInWorld;
    const Machine* const sun = world.factory->find<MechanicalSun>();  // none in a damaged save
    return sun && sight.contains(sun->position()) && std::abs(sun->x() - sight.center().x) < sight.width() / 4;
}

/// Another one, or levels of one: whichever does more for its price. It drives all houses at once, while other offers tell
/// how much comes of a single one.
static std::optional<Offer> offerPlanet(World& world) {
    const double planets = world.calcObjectsOfType<MechanicalPlanet>();
    if (planets == 0 || !isSunInSight(world)) return {};
    std::optional<Offer> best = offerKit(world, "PURC_PLANET", 2),
                         levels = offerBestLevels<MechanicalPlanet>(world, nullptr, true);
    if (!best || (levels && levels->worth() > best->worth())) best = levels;
    if (best) best->growth = 1 + (best->growth - 1) * countHouses(world) / planets;
    return best;
}

/// It gives half of the light for all houses.
static std::optional<Offer> offerPropellerLevels(World& world) {
    if (!isSunInSight(world)) return {};
    std::optional<Offer> levels = offerBestLevels<BigSunPropeller>(world);
    if (levels) levels->growth = 1 + (levels->growth - 1) / 2 * countHouses(world);
    return levels;
}

/// It does half as much as one that has grown.
static std::optional<Offer> offerStorey(World& world) {
    return world.factory->find<UnfoldingExpansionMoneyHouse>()
               ? offerKit(world, "PURC_UNFOLDEXP_MONEY", 1.5, findRoof4Storey(world))
               : std::nullopt;
}

/// Once there are knockers, they bring what has been left in the boxes, on top of what the houses make.
static bool livesOnFullBoxes(const World& world) {
    return world.factory->find<MoneyChestKnocker>() && findStoredMoney(world) > 20 * MenuController::menu->income();
}

static void explainBoxes(World& world) {
    const auto tellOfKnocker = [](const std::string& text) {
        constexpr int COIN = 31;
        return AchToast{.name = "Money chest knocker", .description = text, .symbol = COIN};
    };
    const AchToast overflow =
        tellOfKnocker("The money boxes fill faster than they are emptied. Only more knocking brings more money.");
    const auto areFilling = [&world, least = double(INFINITY)](auto&) mutable {
        const double stored = findStoredMoney(world);
        least = std::min(least, stored);  // a night may have left much in them
        return stored - least > findFetchedMoney(world);
    };
    tell(world, TOLD_OVERFLOW, first<MoneyChestKnocker>(world, areFilling), [=] { Messages::announce(overflow); });
    explainUsedUpPile(world, livesOnFullBoxes,
                      tellOfKnocker("The money boxes are empty. Now you get what the houses make."));
}

void ClockworkCityWorld::createTriggers4World() {
    explainBoxes(*this);
    adviseSaver(*this,
                {"PURC_UNFOLDEXP_MONEY", "PURC_PLANET", "PURC_KNOCKER", "PURC_KNOCKERBOOSTER", "PURC_SUNPROPELLER",
                 "PURC_TAXCOLLECTOR"},
                {offerTaxCollector, offerKnocker, offerKnockerLevels, offerPlanet, offerPropellerLevels, offerStorey});
    teachHouses(*this);
    tell(*this, TOLD_WELCOME, first<UnfoldingCentralBank>(*this, [](auto& bank) { return !bank.isInUnfoldingPhase; }),
         trigAct_TutShowCharacterComic(*this, 11, classOf<MechanicalSun>(), false));
    always(*this, whenTutorialFree(*this, first<MechanicalSun>(*this, isUnrotated)),
           withFirst<MechanicalSun>(*this, [this](auto& sun) { tutController->createWheelTutorial(sun); }));
    teachSpinning(*this);
    teachPlanet(*this);
    teachGenerator(*this);
    teachGrowth(*this);
    always(*this, exists(*this, classOf<UnfoldingBasicHouse>(), 2), trigAct_SetWorkingZoneSize(*this));
    always(*this, exists(*this, classOf<UnfoldingExpansionMoneyHouse>()), trigAct_SetWorkingZoneSize(*this));
}

/// The lessons are given in the first two runs; the welcome comes in every one.
void ClockworkCityWorld::resetTrigContProps() {
    World::resetTrigContProps();
    if (iterationNumber == 0) return;
    for (int flag = TOLD_MONEY_BOX; flag < END_OF_CITY_FLAGS; ++flag)
        if (flag != TOLD_WELCOME) trigCont->setParamOfId(flag, 2);
}
