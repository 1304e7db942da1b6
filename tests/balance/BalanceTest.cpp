// The short form of weeks of play, in every world; docs/stage.md tells how to run the long one.
#include "globals/WorldsController.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/UndergroundSearcher.h"
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "ingame/spoiledSaves.h"
#include "stage/PlayedWorld.h"

class ClassicPortal;
class ScoutBalloon;

namespace {
// 28,800 seconds.
constexpr double NIGHT = 8 * 3600;

/// How a player gets on in a world.
struct Career {
    // PrintTo writes it out and the test names are made from that, so it has to consist of
    // characters allowed in a test name.
    const char* name;
    int idOfWorld;

    // As a newcomer
    struct Milestone {
        double seconds;  ///< after the milestone before
        std::vector<std::string_view> bought;
        // The default lets a milestone consist of purchases alone; ISLANDS does the reverse and
        // names a condition without purchases.
        bool (*isReached)(const PlayedWorld&) = [](const PlayedWorld&) { return true; };
    };
    std::vector<Milestone> milestones;
    // In seconds, and a limit that must be undercut: a wait of exactly this length fails.
    double longestWait = 120;

    // As one who comes into money
    std::vector<double> fortunes;
    double secondsAfterEach = 4;
    void (*hurry)(PlayedWorld&) = [](PlayedWorld&) {};       ///< skips what takes days, and opens the rest of the shop
    void (*removeLuck)(PlayedWorld&) = [](PlayedWorld&) {};  ///< sells what earns more or less by chance
    // Played after growing and before the save from which the earnings are compared.
    double secondsToSettle = 100;
    double leastShareOfNight = .5;  ///< a night must pay more than this share of what playing on would

    // Its save
    bool isMeltedByALoad = false;  ///< what crowds a floor or a caravan becomes one item
    // Tells by its value whether a cell may differ after a load. By default none may.
    bool (*isDrawnAnew)(double cell) = [](double) { return false; };
    size_t numCellsToSpoil = 12;
};

// It stands in the namespace of Career, where the test library finds it by the type of its
// argument.
void PrintTo(const Career& career, std::ostream* to) { *to << career.name; }

bool hasGoodsFromAfar(const PlayedWorld& place) { return place.the<FloatingIsland>()->cachedOutBoost > 1.2; }
// Holds for values strictly between .99 and 1.01, whichever cell they are in.
bool isPaceOfWagon(double cell) { return std::abs(cell - 1) < .01; }

/// Again and again, until luck has brought an island for each trade.
void hurryPlanes(PlayedWorld& place) {
    constexpr std::string_view TRADES[] = {"PURC_ICEPYRAMID", "PURC_WHEATFARM", "PURC_OILWELL"};
    const auto isMissing = [&place](std::string_view trade) { return !place.isInShop(trade); };
    int tries = 0;
    // The body runs at least once and at most 20 times, and it stops as soon as all three trades
    // are in the shop.
    do {
        // There may be no target at the moment, in which case only time passes. The points are far
        // more than needed: a need of 50,000 gets 1.5 million, and a small need still gets 1e6.
        if (auto* target = place.the<DiscoveryTarget>())
            target->receiveSentryPoints(std::max(1e6, 30 * target->ptsNeeded));
        place.play(1.1);  // the shop hears of what was found
    } while (std::ranges::any_of(TRADES, isMissing) && ++tries < 20);
}

void hurryUnderground(PlayedWorld& place) {
    // The angle of 2,000 cycles is added to what is gathered, and the 48 short steps below let the
    // machines use it.
    for (Machine* machine : place.world->objects)
        if (is<CoalMine>(machine) || is<UndergroundSearcher>(machine))
            machine->gatheredPhiInCurrentState += 2'000 * machine->neededPhi2ChangeState;
    place.play(12, .25);
}

void hurryScouts(PlayedWorld& place) {
    // Both directions are reported, so that what lies to the left and to the right is discovered
    // alike.
    for (int heading : {-1, 1}) as<DeepwickWorld>(place.world)->reportToSentry(heading, 1e12);
    place.play(1.1);
}

/// A full tank makes the next bubble worth more, and by chance that is a small one or all the air of a whale.
void sellGasTanks(PlayedWorld& place) {
    for (const Machine* tank : place.factory->findAll<ExpandedAirConvertor>()) place.sell(tank);
}

// The late prices are made for rich nights: what boosters gather in one long step enriches all cycles of that step.
const Career WORKSHOP{.name = "workshop",
                      .idOfWorld = 4,
                      .milestones = {{90, {"PURC_CLAS_ENGINE"}}, {600, {"PURC_CLAS_MINE"}}},
                      .fortunes = {1e2, 1e4, 1e7, 3e9},
                      .secondsToSettle = 400,
                      .leastShareOfNight = 3,
                      .isDrawnAnew = isPaceOfWagon};

// The second milestone counts from the first, so the pump is due 1,260 seconds after the
// beginning. With such long gaps the permitted wait is longer too.
const Career EARLIEST{.name = "earliest",
                      .idOfWorld = 31,
                      .milestones = {{60, {"PURC_OLDENGINE"}}, {1200, {"PURC_OLDBALLOONSPUMP"}}},
                      .longestWait = 720,
                      .fortunes = {1e2, 1e5, 1e8, 1e10}};

// The first fortune is 0, a stage in which the world has to manage on what it already has.
const Career CITY{.name = "city",
                  .idOfWorld = 7,
                  .milestones = {{600, {"PURC_PLANET"}}},
                  .fortunes = {0, 1e3, 1e6, 1e9},
                  .secondsAfterEach = 20,
                  .secondsToSettle = 0};

// Luck decides which islands turn up, so this row has the longest time to settle.
const Career ISLANDS{.name = "islands",
                     .idOfWorld = 8,
                     .milestones = {{600, {}, hasGoodsFromAfar}},
                     .longestWait = 200,
                     .fortunes = {1e3, 1e6, 1e9, 1e11},
                     .hurry = hurryPlanes,
                     .secondsToSettle = 600,
                     .numCellsToSpoil = 30};

const Career ASSEMBLY{.name = "assembly",
                      .idOfWorld = 1,
                      .milestones = {{600, {"PURC_WINDUPENG", "PURC_STOMPER", "PURC_ROOM"}}},
                      .fortunes = {1e3, 1e5, 1e7, 1e8, 1e9},
                      .hurry = hurryUnderground,
                      .isMeltedByALoad = true};

const Career UNDERWATER{.name = "underwater",
                        .idOfWorld = 2,
                        .milestones = {{300, {"PURC_SMALLENGINE", "PURC_CRAB", "UPGD_AIRCOLLECTOR"}}},
                        .fortunes = {1e2, 1e5, 1e8, 1e11},
                        .hurry = hurryScouts,
                        .removeLuck = sellGasTanks,
                        .secondsToSettle = 200,
                        .isMeltedByALoad = true};

struct PlayedCareer : PlayedWorld {
    // findWorldClassById gives a maker that is called at once, so the id must belong to a world
    // that can be built.
    explicit PlayedCareer(const Career& played)
        : PlayedWorld(ConstLibrary::findWorldClassById(played.idOfWorld)()), career(played) {}

    void grow(const std::function<void()>& afterEach = [] {}) {
        // The comma keeps the order: the world is hurried on first, and the caller's check then
        // sees the result.
        PlayedWorld::grow(career.fortunes, career.secondsAfterEach, [&] { career.hurry(*this), afterEach(); });
    }

    // Only a reference, so the career has to outlive the game. The constants above do, and so does
    // a test's parameter.
    const Career& career;
};

struct Balance : testing::TestWithParam<Career>, PlayedCareer {
    // GetParam() can be used here because the test library sets the parameter before it constructs
    // the fixture.
    Balance() : PlayedCareer(GetParam()) {}
};
}  // namespace

TEST_P(Balance, itIsExploredWholeOnceAllIsSeen) {
    // Nothing has been played yet, so the points left are still the whole amount.
    EXPECT_EQ(ConstLibrary::findWorldsPropsObjectByWorldId(career.idOfWorld)->worldMaxExplorationValue,
              world->explPercController->pointsLeft())
        << "its row of worldsData has to say 10 for each of its sights";
}

TEST_P(Balance, aNewcomerNeverWaitsLongForHisNextPurchase) {
    begin();
    for (const auto& [seconds, bought, isReached] : career.milestones) {
        // The time of each milestone is added to that of the ones before; the game is not begun
        // anew.
        player.play(seconds);
        for (std::string_view code : bought) EXPECT_TRUE(player.bought.contains(code)) << code;
        EXPECT_TRUE(isReached(*this));
    }
    EXPECT_LT(player.longestWait, career.longestWait);
    EXPECT_EQ(player.failures, std::set<std::string>());
}

TEST_P(Balance, allThatIsForSaleFindsItsPlaceAndEveryStageIsReadBackAsItWas) {
    grow([this] {
        // The merging happens in this load, so that the comparison after it starts from a world
        // already merged.
        if (career.isMeltedByALoad) load(save());
        expectReadBackAsItWas(career.isDrawnAnew);
    });
    // An entry counts as used if the player bought it or if its purchase number has moved on in
    // some other way, as with machines given at the start.
    for (const Ref<PurchaseParam>& entry : world->shop->purchaseParams)
        EXPECT_TRUE(player.bought.contains(entry->textCodeInPurchaser) || entry->nextIdOfPurchase() > 0)
            << entry->textCodeInPurchaser << " finds no place, or no use in the wishes for its world";
    for (Machine* machine : world->objects) {
        // The main machine decides for its whole purchase, so parts of an unsellable kit are
        // skipped.
        if (!machine->getMainMachineInPurchase()->isSellable()) continue;
        const Ref<PurchaseParam> entry =
            world->shop->getPurchaseParamOfCode(Purchaser::getKitOfPurchase(machine->purchaseCode));
        EXPECT_TRUE(entry && !entry->isUnlockedByTriggerOnly)
            << machine->myClass->name << " can be sold, but not be bought again";
    }
    EXPECT_EQ(player.failures, std::set<std::string>()) << "has no room where the wishes for its world plan it";
}

TEST_P(Balance, itEarnsOnAfterALoadAsItWouldHaveAndThroughTheNight) {
    constexpr double WHILE = 200;
    grow();
    career.removeLuck(*this);
    play(career.secondsToSettle, .8);
    const std::vector<double> cells = save();
    const double savedAt = Clock::seconds();
    // The same seed is set before both runs, so that chance does not make them differ.
    const auto goOn = [this] {
        Chance::seed(1);
        return measureGain([this] { play(WHILE, .25); });
    };
    const double unbroken = goOn();
    // It is the divisor further down, so a world that earns nothing has to stop the test here.
    ASSERT_GT(unbroken, 0);

    // The first run has moved the clock on. Putting it back to the moment of the save lets the
    // loaded world start at the same time, with no absence to make up for.
    Clock::takeOver(savedAt);
    load(cells);
    ASSERT_FALSE(world->loadController->hasFailed());
    EXPECT_NEAR(goOn() / unbroken, 1, .05);

    const double played = measureGain([this] { play(WHILE, .8); }) / WHILE;
    // Both gains are per second. For a share of 3 and 10 coins a second awake, the night must
    // bring more than 28,800 * 10 * 3 = 864,000.
    const double slept = measureGain([this] { stayAway(NIGHT), play(6, .25); }) / NIGHT;  // a bank pays out late
    EXPECT_GT(slept / played, career.leastShareOfNight) << "what pays most does not gain enough by a long step";
}

TEST_P(Balance, itSurvivesAnyNumbersInItsSave) {
    grow();
    play(30, .5);
    // A world that survives the load is also hurried on, so that spoiled numbers get used and not
    // just read.
    expectToSurviveAnyNumbers(*this, 100, career.numCellsToSpoil, [this] { career.hurry(*this); });
}

const Career CAREERS[] = {WORKSHOP, EARLIEST, CITY, ISLANDS, ASSEMBLY, UNDERWATER};

// The empty prefix leaves the names short, and the last argument adds the career's name to them.
INSTANTIATE_TEST_SUITE_P(, Balance, testing::ValuesIn(CAREERS), testing::PrintToStringParamName());

TEST(Careers, areThereForEveryWorld) {
    for (const WorldProps& world : ConstLibrary::worldsData) {
        // A world without a maker is listed but cannot be played. A row for it here is an error,
        // just as a missing or doubled row is for one that can.
        const bool isBuilt = ConstLibrary::findWorldClassById(world.idOfWorld);
        EXPECT_EQ(isBuilt, std::ranges::count(CAREERS, world.idOfWorld, &Career::idOfWorld) == 1)
            << world.worldName << " needs its row here, in mischief/, in hearing/ and in bench/";
        if (!isBuilt) continue;
        EXPECT_TRUE(ShopContents::purchasesDataArray.contains(world.idOfWorld)) << world.worldName << " needs a shop";
        EXPECT_TRUE(std::ranges::count(WorldsController::worldsStatistics, world.idOfWorld,
                                       &WorldsController::WorldStatistics::idOfWorld))
            << world.worldName << " needs its statistics in WorldsController.cpp";
    }
}

TEST(Restart, ofTheWorkshopKeepsTheNarrativiumAndPaysForThePortals) {
    PlayedCareer place(WORKSHOP);
    place.grow();
    place.stayAway(NIGHT);
    const World& world = *place.world;
    // These are copies, because world is a reference and shows the new run's values after the
    // restart.
    const double narrativium = world.narrativium4NextRun, ever = world.coinsStatsController->totalEarningsAllRuns;
    const int portals = world.calcObjectsOfType<ClassicPortal>();
    ASSERT_GT(narrativium, 1000);

    place.player.restart();
    // The checks below read a loaded world, so they cover the save as well as the restart.
    place.load(place.save());
    // The payment grows with the square of the portals: three of them would bring 2000 * 9 =
    // 18,000. It also counts towards the earnings of all runs.
    EXPECT_EQ(world.money, 2000 * portals * portals);
    EXPECT_EQ(world.coinsStatsController->totalEarningsAllRuns, ever + world.money);
    EXPECT_EQ(place.the<ClassicNarrMachine>()->narrativiumStored(), narrativium);
    // The amount has moved into the machine and must not stay in the bank, or the next restart
    // would pay it again.
    EXPECT_EQ(world.narrativium4NextRun, 0);
    EXPECT_EQ(world.numOfPortalRestarts, 1);
    EXPECT_EQ(world.calcObjectsOfType<ClassicPortal>(), 0);
    place.player.play(60);
    EXPECT_GT(place.row("PURC_CLAS_ENGINE").nextIdOfPurchase(), 0);
}

TEST(Restart, ofTheMillLeavesNothingThatWasWaitingToBeLetOut) {
    PlayedCareer place(ASSEMBLY);
    place.grow();
    // Outputs are filled by hand, so that there is surely something waiting when the restart
    // comes. A leak would show as money above 1000 or as items in the new run.
    for (Machine* machine : place.world->objects)
        if (machine->output) machine->output->add(1, 1e6);
    place.player.restart();
    EXPECT_LE(place.world->money, 1000);
    EXPECT_EQ(place.world->items.size(), 0);
    EXPECT_EQ(place.world->calcObjectsOfType<ScoutBalloon>(), 0);
}
