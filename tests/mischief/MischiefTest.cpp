// Worlds of two weeks' play, in clumsy hands and with wrong numbers in their saves. Those in saves/ are the backups of a
// `veteran` after `play 3600` and `days 14`.
#include "../screens/PlayedGame.h"
#include "ingame/newcore/basics/Machine.h"
#include "stage/Saboteur.h"

namespace {
// A world to be mistreated. Its name is also that of its save in saves/, except for the scrapyard,
// which is entered directly, and it becomes part of the test's name.
struct Victim {
    std::string name;
    int edition;
    // Handles to be reached here in addition to those that findUnreached wants in all the worlds.
    std::vector<std::string> ownHandles;
    size_t stride;                           ///< between the cases to try, some seventy in all
    std::vector<Saboteur::Case> found = {};  ///< cases that once went wrong
};

// clang-format off
const Victim VICTIMS[] = {
    {"workshop", 4, {"enterPortal", "purchFromPlan"}, 467,
     {{"all", 14, 1e308}, {"all", 16, 1e18}, {"all", 28, 1e-300}, {"head", 4, 1e308},
      {"head", 26, -1e18}, {"head", 27, 1e18}, {"head", 13, 1e18}}},
    {"earliest", 4, {"changeCogConnection", "reflect"}, 181,
     {{"OldBalloon", 2, 262}, {"EmptyJoint", 19, 1e308}}},
    {"city", 4, {"informOfPurchPlan"}, 193, {{"all", 7, 1e18}, {"all", 19, 1e308}}},
    {"islands", 4, {"buildBridge"}, 293, {{"all", 5, 1e308}, {"CableWayBetweenIslands", 35, 1e308}}},
    {"assembly", 1, {"dragChainConnection", "dragDrillAim", "setCoalFeeder", "dragTeleporter", "enterPortal"}, 907,
     {{"all", 18, -1e18}, {"all", 41, 1e18}, {"head", 3, 1e18}}},
    {"underwater", 2, {"dragJointPin", "dragFreeTentacle", "dragExistingTentacleConnection"}, 331,
     {{"Drill", 35, 1e18}, {"all", 27, 1e308}}},
    {"scrapyard", 1, {"boost", "PriceButton"}, 193, {{"SideTrackWithPins4Machines", 14, -1e18}}},
};
// clang-format on

void PrintTo(const Victim& victim, std::ostream* to) { *to << victim.name; }

class Mischief : public PlayedGame, public testing::WithParamInterface<Victim> {
protected:
    void SetUp() override {
        // The edition is set before the start, and the world is opened last.
        play({"edition " + std::to_string(GetParam().edition), "screen 270 480", "start", "away 1213400"});
        openAfresh();
    }

    // Brings the world back to its initial state, in the middle of a test too. The scrapyard has
    // no save to load and is waited for instead.
    void openAfresh() {
        const Victim& victim = GetParam();
        if (victim.name == "scrapyard")
            play({"world scrapyard", "wait 30 .25"});
        else
            play({"load saves/" + victim.name, "wait 5"});
    }

    static bool hasUpgradeWindows() {
        for (const Machine* machine : world().objects)
            if (machine->isNewUpgradeSystem) return true;
        return false;
    }

    // Returns the first wanted handle that the fumbler has not tried yet, or an empty text when
    // none is left. The names must be spelt just as the fumbler notes them.
    std::string findUnreached() const {
        std::vector<std::string> wanted = GetParam().ownHandles;
        wanted.insert(wanted.end(),
                      {"dragEntireObjectGroup", "groupDrag", "sell", "SliderShopButton", "portal", "a restart"});
        // These two are wanted only while some machine has the new upgrade system. A name that is
        // listed twice does no harm, as each is merely looked up.
        if (hasUpgradeWindows()) wanted.insert(wanted.end(), {"newUpgradePanel", "PriceButton"});
        const auto found = std::ranges::find_if(wanted, [&](auto& one) { return !puppet.fumbler.tried.contains(one); });
        return found == wanted.end() ? "" : *found;
    }
};
}  // namespace

TEST_P(Mischief, clumsyFingersReachEverythingAndBreakNothing) {
    // Put together while the world is still open, because `quit` comes before its use.
    const std::string again =
        "world " + (GetParam().name == "scrapyard" ? "scrapyard" : std::to_string(world().worldTypeId));
    play({"seed 1", "fumble 40", "away 28800", "seed 2", "fumble 40", "quit", "start", again, "wait 1"});
    constexpr int HOPELESS = 150;  // the rarest handles take up to forty seeds
    // Seed 3 is always played. After that the loop ends when nothing is left to reach, at the
    // first failure, or after seed 149.
    for (int seed = 3; seed == 3 || (seed < HOPELESS && !findUnreached().empty() && !HasFailure()); ++seed) {
        if (seed % 8 == 0) openAfresh();  // he may have bought or sold the last machine with that handle
        play({"seed " + std::to_string(seed), "fumble 20"});
    }
    // Comparing with an empty text makes the failure show the name of the handle.
    EXPECT_EQ("", findUnreached()) << "is a handle that no finger has found in this world";
}

TEST_P(Mischief, wrongNumbersInTheSaveGiveAMessageOrAWorldThatPlays) {
    Saboteur saboteur;
    // The known troublemakers come first, since the stride below may step over them.
    for (const Saboteur::Case& wrong : GetParam().found) EXPECT_EQ("", saboteur.attempt(wrong));
    const std::vector<Saboteur::Case> all = saboteur.listCases();
    for (size_t i = 0; i < all.size(); i += GetParam().stride) EXPECT_EQ("", saboteur.attempt(all[i]));
    // With a stride of 467, for instance, 32,690 cases give 70 attempts, and fewer than 35 may be
    // refused. A stride of more than half the cases would make the limit 0, which no count can
    // meet.
    EXPECT_LT(saboteur.numRefused, all.size() / GetParam().stride / 2) << "most of them are to be played";
}

// The names come from PrintTo, so they have to be unique and consist of letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(, Mischief, testing::ValuesIn(VICTIMS), testing::PrintToStringParamName());
