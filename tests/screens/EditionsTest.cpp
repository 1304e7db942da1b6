/*
 * Plays the same game as different editions, named by a number, a store and a kind of device, and
 * checks what each shows, allows, saves and sends. A test starts an edition through the puppet,
 * which performs written steps such as taps and waits, and then reads the world, the menu or the
 * files. Saves lie in a folder that outlasts a restart within a test, so tests about newcomers
 * quit first and then empty it. Whatever world() returns belongs to the game that runs and has to
 * be asked for again after each start.
 */
#include <filesystem>

#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/backups.h"
#include "ingame/newcore/messages/sharing.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/PlayersAccount.h"
#include "managers/WebPortal.h"
#include "platform/Store.h"
#include "screens/PlayedGame.h"

namespace {
class Editions : public PlayedGame {
protected:
    // The page is static and would carry its address and its callback, which refers to a local
    // map, into the next test.
    void TearDown() override { WebPortal::page = {}; }

    /// Ends the game that runs, and starts this edition on a small, upright phone.
    void startAs(const std::string& edition) {
        // Performed directly, with the answer ignored, because there may be no game to quit yet.
        puppet.perform("quit");
        play({"screen 270 480", "edition " + edition, "start"});
    }
    static std::vector<std::string_view> listMachines() {
        std::vector<std::string_view> names;
        for (const Machine* machine : world().objects) names.push_back(machine->myClass->name);
        return names;
    }
    static InterfaceButton* button(std::string_view code) { return MenuController::menu->findButton(code); }
};
}  // namespace

TEST_F(Editions, aNewcomerEarnsBuysAndFindsItAllAgain) {
    const struct {
        std::string edition, screen, consent, lessonAfterBuying;
    } cases[] = {{"1 Kongregate Web", "400 300", "", "Tap the engine to wind it up"},
                 {"2 Itch PC", "480 270", "Accept & Start!", "Automation!"},
                 {"4 iOS Mobile", "222 481", "Accept & Continue", "Twice as fast"}};
    for (const auto& [edition, screen, consent, lessonAfterBuying] : cases) {
        SCOPED_TRACE(edition);
        play({"edition " + edition, "screen " + screen, "start", "wait 1"});
        if (!consent.empty()) play({"tapon " + consent, "wait 1"});
        ASSERT_NO_FATAL_FAILURE(play({"tapon Start", "wait 1"}));
        // Listed before and after the lessons are followed: the two must differ, which shows that
        // the newcomer has built something.
        const auto given = listMachines();
        play({"follow 300 " + lessonAfterBuying, "follow 3"});
        const auto built = listMachines();
        const double money = world().money, earned = world().coinsStatsController->totalEarningsThisRound;
        EXPECT_NE(given, built);
        // More earned than left in hand means that some of it was spent.
        EXPECT_GT(earned, money);

        // A setting that changes at the last moment: in all else, an older save would catch up.
        const bool areLabelsShown = world().viewSettings.areSpeedLabelsShown ^= true;
        ASSERT_NO_FATAL_FAILURE(play({"quit", "start", "wait 1", "tapon Start", "wait 1"}));
        EXPECT_EQ(areLabelsShown, world().viewSettings.areSpeedLabelsShown);
        EXPECT_EQ(built, listMachines());
        // The machines must be the same, but money may have grown, since the world runs on during
        // the waits after the start.
        EXPECT_GE(world().money, money);
        EXPECT_GE(world().coinsStatsController->totalEarningsThisRound, earned);
        play({"quit"});
        // Emptied after quitting, when the game no longer needs its saves.
        std::filesystem::remove_all(Folder::own().path());  // the next one is a newcomer too
    }
}

TEST_F(Editions, eachGameOffersItsOwnWorldsAndRemembersItsOwnProgress) {
    // World 1 is made known to the library, so the refusal below comes from the edition and not
    // from a missing class.
    ConstLibrary::registerWorldClass(1, [] { return make<World>(1); });
    startAs("4 Kongregate Web");
    play({"see Workshop: Expand the money-making machine", "world 4", "wait 1"});
    // A step that fails answers with a text, an empty one means success. The world that was open
    // must stay open.
    EXPECT_NE("", puppet.perform("world 1"));
    EXPECT_EQ(4, world().worldTypeId);

    startAs("1 Kongregate Web");
    play({"see Assembly line: Build a money factory", "see Start"});
    // World 4 was played just before in the other game, and yet this one reports none saved.
    EXPECT_EQ(-1, PlayersAccount::account->miscSaveData->getLastSavedWorldIDInCurrentGame());
    EXPECT_EQ((std::vector{1, 32}), ConstLibrary::getIdsOfExistingWorldsInCurrentGame());
}

TEST_F(Editions, consentIsAskedInTheWordsOfTheStoreAndNotOnTheWeb) {
    // Two stores with two wordings, and the web, where the choice of a world is shown without any
    // question.
    for (const auto& [edition, text] : {std::pair{"4 iOS Mobile", "Accept & Continue"},
                                        {"4 Itch PC", "Accept & Start!"},
                                        {"4 Newgrounds Web", "Select the game world"}}) {
        startAs(edition);
        play({"wait 1", std::string("see ") + text});
    }
}

TEST_F(Editions, theMenuAndTheDragFitTheDevice) {
    const struct {
        std::string edition;
        std::vector<std::string_view> present, absent;
        bool hasMouse;
    } cases[] = {{"4", {"GDPR", "oneFingerDrag"}, {"quit", "fullscreen", "mobile"}, false},
                 {"4 Itch PC", {"GDPR", "quit", "fullscreen", "oneFingerDrag"}, {"mobile"}, true},
                 {"4 Kongregate Web", {"mobile"}, {"GDPR", "bkp", "quit", "oneFingerDrag"}, true}};
    for (const auto& [edition, present, absent, hasMouse] : cases) {
        SCOPED_TRACE(edition);
        startAs(edition);
        play({"world 4", "wait 1"});
        for (std::string_view code : present) EXPECT_TRUE(button(code)) << code;
        for (std::string_view code : absent) EXPECT_FALSE(button(code)) << code;
        // The right edge of the one button must not pass the left edge of the other, even on a
        // screen 270 wide.
        const Rect left = button("achievements")->boundsIn(nullptr), right = button("stats")->boundsIn(nullptr);
        EXPECT_LE(left.right, right.left);

        // Switched off before the restart: with a mouse the game switches it on again, on a touch
        // device the player's choice stays.
        world().viewSettings.is1FingerDrag = false;
        play({"quit", "start", "world 4", "wait 1"});
        EXPECT_EQ(hasMouse, world().viewSettings.is1FingerDrag);
    }
}

TEST_F(Editions, friendsHearOfTheGameThatIsPlayed) {
    startAs("2 Itch PC");
    Messages::tweet();
    // The text is written as part of a web address, where %20 is a space and %23 the hash sign, so
    // it has to be looked for in that form.
    EXPECT_NE(std::string::npos, Folder::own().readText("analytics.log")->find("building%20a%20%23Deepwick"));
}

TEST_F(Editions, aPCMakesBackupsThatWindowsAllowsAndReadsThem) {
    startAs("4 Itch PC");
    play({"world 4", "veteran", "money 777"});
    Messages::makeBkp();
    // With the money gone, 777 can only come back out of the backup.
    play({"money 0"});
    // None of these characters may stand in a Windows file name. With no backup at all, at(0)
    // throws and the test fails.
    EXPECT_EQ(std::string::npos, Folder::own().list("bkps").at(0).find_first_of(R"(<>:"\|?*)"));
    Messages::initLoadingSelectionDialogue();
    // The first wait lets the dialogue open; 135 is the middle of a screen 270 wide.
    play({"wait .5", "tap 135 127", "wait .5"});
    EXPECT_EQ(777, world().money);
}

TEST_F(Editions, aPCEarnsTheMinuteInWhichItsWindowRested) {
    const auto earnIn = [this](std::initializer_list<std::string> steps) {
        const double before = world().money;
        play(steps);
        return world().money - before;
    };
    startAs("4 Itch PC");
    play({"world proving-ground", "wait 20 .1"});
    const double watched = earnIn({"wait 80 .1"});
    // Without this, two idle stretches would agree at zero and prove nothing.
    ASSERT_GT(watched, 0);
    // Both stretches are 80 seconds long, 80 watched against 60 away and 20 watched, so they
    // should earn about the same, give or take 15 percent.
    EXPECT_NEAR(watched, earnIn({"away 60", "wait 20 .1"}), .15 * watched);
}

TEST_F(Editions, theWorkshopGreetsAPlayerOfTheEarlierEditionOnce) {
    // The earlier player's mark is written once the game has started but before the workshop
    // opens, as the greeting is decided there. Quitting leaves a saved workshop behind for the
    // next call.
    const auto isGreeted = [this](const std::string& edition, const std::string& earlierPlayer) {
        startAs(edition);
        (*make<Store>("Whorlo2/Saves"))["playerUID"] = earlierPlayer;
        play({"world 4", "wait .5"});
        const bool hasGreeting = isShown("Ready for release!");
        play({"quit"});
        return hasGreeting;
    };
    EXPECT_FALSE(isGreeted("4 GooglePlay Mobile", ""));
    // The first call has left a workshop, which would keep the greeting away. The third call keeps
    // the folder for just that reason.
    std::filesystem::remove_all(Folder::own().path());
    EXPECT_TRUE(isGreeted("4 GooglePlay Mobile", "17"));
    EXPECT_FALSE(isGreeted("4 GooglePlay Mobile", "17")) << "his workshop stands already";
}

TEST_F(Editions, statisticsGoOnlyToThePortalThatTakesThem) {
    const std::string portal = "https://games." + std::string(LocalParams::kongregateDomain) + "/gyrelore";
    // Address and edition must both fit: the second case has a strange address, the third the
    // right one in an edition that is not for the web.
    for (const auto& [edition, address, isSent] : {std::tuple{"4 Kongregate Web", portal, true},
                                                   {"4 Kongregate Web", "https://copycat.example", false},
                                                   {"4 Itch PC", portal, false}}) {
        std::map<std::string, double> sent;
        // Set before the start, so the game finds its page from the beginning. The callback writes
        // into the map of this round.
        WebPortal::page = {address, [&](std::string_view name, double value) { sent[std::string(name)] = value; }};
        startAs(edition);
        play({"world 4", "wait 1", "quit"});
        // Asking for a name that was not sent adds it with 0, so the comparison simply gives
        // false.
        EXPECT_EQ(isSent, sent["cogs"] > 0) << edition << ' ' << address;
    }
}

TEST_F(Editions, theMenuKeepsClearOfTheNotch) {
    const struct {
        std::string edition, screen;
        double delta;
    } cases[] = {{"4", "270 600 27", 96}, {"4 iOS", "375 812", 95.588}, {"4 iOS", "250 540", 0}};
    for (const auto& [edition, screen, delta] : cases) {
        play({"edition " + edition, "screen " + screen, "start"});
        EXPECT_NEAR(delta, ConstLibrary::topMenuDelta(), .1) << screen;
        play({"quit"});
    }
}
