// One player's first weeks, from the consent gate through all four worlds. Nobody gives him a coin. The lessons, the
// portal and the menus get his finger; in between, the player of the stage does his shopping.
#include "Tour.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "managers/PlayersAccount.h"

class ClassicOldStyleEngine;

namespace {
/// What a player would be angry to lose in a world.
struct Belongings {
    explicit Belongings(const World& world)
        : money(world.money), narrativium(world.narrativium4NextRun), restarts(world.iterationNumber) {
        for (const Machine* machine : world.objects)
            if (machine->purchasedPrice > 0 || machine->upgradeLevel > 0)
                machines.insert(std::string(machine->myClass->name) + " of level " +
                                std::to_string(machine->upgradeLevel));
    }
    double money, narrativium;
    int restarts;
    std::multiset<std::string> machines;
};

class LongJourney : public Tour {
protected:
    static constexpr double NIGHT = 8 * HOUR;

    /// The world has gone on meanwhile, so there may be more money and narrativium.
    static void expectStillThere(const Belongings& before) {
        const Belongings now(world());
        EXPECT_GE(now.money, before.money);
        EXPECT_GE(now.narrativium, before.narrativium);
        EXPECT_EQ(now.restarts, before.restarts);
        EXPECT_EQ(now.machines, before.machines);
    }

    /// After `deed` he has no less than before, neither in this world nor of what is his in all worlds.
    void expectNoLossBy(const std::function<void()>& deed) {
        const std::vector<Achievement> achieved = ranks().achData;
        left_.insert_or_assign(world().worldTypeId, Belongings(world()));
        deed();
        if (const auto known = left_.find(world().worldTypeId); known != left_.end()) expectStillThere(known->second);
        for (size_t i = 0; i < achieved.size(); ++i) {
            EXPECT_GE(ranks().achData[i].currentUnlockSteps, achieved[i].currentUnlockSteps) << achieved[i].props->id;
            EXPECT_GE(ranks().achData[i].isAwarded, achieved[i].isAwarded) << achieved[i].props->id;
        }
        for (const int id : {WORKSHOP, WHORLO, CITY, ISLANDS})
            EXPECT_EQ(PlayersAccount::account->miscSaveData->isWorldUnlockedInCurrentGame(id),
                      left_.contains(id) || id == world().worldTypeId)
                << id;
    }

    /// Every other time his phone has ended the game.
    void beAway(double seconds) {
        const int id = world().worldTypeId;
        const double money = world().money;
        expectNoLossBy([&] { ++numNights_ % 2 ? sleep(seconds) : sleepWithGameEnded(seconds); });
        EXPECT_EQ(world().worldTypeId, id);
        EXPECT_GT(world().money, money);
    }

    void visit(int seconds) { play({"spend", "play " + std::to_string(seconds)}); }

    void saveUp(double narrativium, double pause) {
        for (int visits = 0; world().narrativium4NextRun < narrativium; ++visits) {
            if (visits == 12) throw std::runtime_error("the portals bring too little");
            visit(100);
            beAway(pause);
        }
    }

    /// Through the portal that stands in the workshop. He comes straight back, to see what it has cost.
    void unlock(int id) {
        const std::string portal = words(world().factory->find<ClassicPortal>()->position() - Point{0, 60});
        play({"follow 10", "look" + portal + " 1", "pick" + portal, "wait .5", "press enterPortal 2"});
        const double paid = world().narrativium4NextRun;
        expectNoLossBy([&] {
            left_.at(WORKSHOP).narrativium = 0;
            travelTo(id, "Unlock!");
        });
        EXPECT_EQ(world().money, 0);
        goTo(WORKSHOP);
        EXPECT_LT(world().narrativium4NextRun, paid / 10);
        goTo(id);
    }

    void settleDown() {
        play({"follow 60"});
        if (world().worldTypeId == CITY) play({"press purchFromPlan 2", "follow 120"});  // the first house is free
        EXPECT_TRUE(world().money > 0 || world().worldTypeId == WHORLO) << "all others have lessons that lead to coins";
        visit(600);
        for (int nights = 0; nights < 2; ++nights) {
            beAway(NIGHT);
            visit(60);
        }
        catchGremlin();
        play({"wait .3", "see You've caught a gremlin!"});
        tapAnswerWithReward("Receive reward");
        arrive();  // the reward may be a leap in time
        regretAndRestore([this] { beAway(NIGHT), visit(10); });
    }

    void regretAndRestore(const std::function<void()>& folly) {
        const Belongings kept(world());
        makeBackup();
        folly();
        EXPECT_NE(Belongings(world()).machines, kept.machines);
        expectNoLossBy([&] {
            left_.at(world().worldTypeId) = kept;
            restoreNewestBackup();
        });
    }

    void goTo(int id) {
        expectNoLossBy([=, this] { travelTo(id); });
    }

    static bool hasWon(std::string_view id) {
        return std::ranges::any_of(ranks().achData, [=](auto& one) { return one.props->id == id && one.isAwarded; });
    }

    std::map<int, Belongings> left_;  // what he had in each world when he last saw it
    int numNights_ = 0;
};
}  // namespace

TEST_F(LongJourney, leadsANewcomerThroughAllWorldsAndLosesNothing) {
    begin(4);
    play({"follow 3 Spin the cog", "follow 120 Room to grow", "follow 110", "press purchFromPlan 2",
          "follow 120 Open the shop", "follow 90"});
    const std::string rim = words(world().factory->findAll<ClassicCog>().back()->position() + Point{0, 150});
    play({"look" + rim + " 1", "buy PURC_CLAS_ENGINE", "follow 8", "carry" + rim, "press groupApprove 2",
          "follow 90 This one sells it", "follow 8"});
    ASSERT_EQ(world().calcObjectsOfType<ClassicOldStyleEngine>(), 1);
    EXPECT_TRUE(hasWon("ach_itworks"));
    askPortalFor(WHORLO);
    play({"tapon Closed...", "key back"});

    for (const auto& [id, pause] : {std::pair{WHORLO, HOUR}, {CITY, NIGHT}, {ISLANDS, 7 * DAY}}) {
        SCOPED_TRACE(ConstLibrary::findWorldNameById(id));
        const double price = ConstLibrary::findWorldsPropsObjectByWorldId(id)->narrUnlockCost;
        saveUp(price, pause);
        unlock(id);
        settleDown();
        goTo(WORKSHOP);
    }

    // A restart that he regrets, and one that he means.
    regretAndRestore([this] { restart(); });
    const double narrativium = world().narrativium4NextRun, portals = world().calcObjectsOfType<ClassicPortal>();
    ASSERT_GT(narrativium * portals, 0);
    askPortalFor(WORKSHOP);
    play({"tapon Restart!", "wait .3"});
    tapAnswerWithReward("Restart!\n");
    EXPECT_NEAR(world().money, 2000 * portals * portals, 10);
    beAway(NIGHT);
    beAway(NIGHT);
    EXPECT_EQ(world().iterationNumber, 1);
    EXPECT_GE(world().factory->find<ClassicNarrMachine>()->narrativiumStored(), narrativium);

    // All worlds have worked while he was elsewhere.
    expectNoLossBy([this] { sleepWithGameEnded(NIGHT, 1); });
    EXPECT_EQ(world().worldTypeId, CITY);
    for (const int id : {ISLANDS, WHORLO, WORKSHOP, CITY}) {
        const double money = left_.at(id).money;
        goTo(id);
        EXPECT_GT(world().money, money) << id;
    }
    for (const char* id : {"ach_trillion", "ach_portal", "ach_old_money", "ach_islands5"})
        EXPECT_TRUE(hasWon(id)) << id;
}
