// The way from the workshop's portal into the wood, and back.
#include <gtest/gtest.h>

#include <filesystem>

#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/messages/backups.h"
#include "ingame/newcore/messages/travel.h"
#include "managers/PlayersAccount.h"
#include "platform/Image.h"
#include "platform/Later.h"
#include "platform/Timer.h"
#include "screens/PlayedGame.h"

class Journey : public PlayedGame {
protected:
    /// A portal works through a night, and the player asks it for the way.
    void SetUp() override {
        play({"screen 480 850", "start", "wait .5", "tapon Accept & Start!", "tapon Start", "veteran", "money 1e12",
              "slot PURC_CLAS_INTEREST", "slot PURC_CLAS_PORTAL", "away 86400", "wait 7", "tapon Continue"});
        // More than 1000 must have gathered to pay for the new world; the kill test uses the same
        // limit to tell whether the price was taken.
        ASSERT_GT(world().narrativium4NextRun, 1000);
        const std::string portal = words(world().factory->find<ClassicPortal>()->position() - Point{0, 100});
        play({"look" + portal + " 1", "pick" + portal, "press enterPortal 2", "wait .1"});
        chooseInPortal(31);
        // Stops with the question still open, so each test begins by answering it.
        play({"tapon Unlock!", "wait .5", "see Open new world!"});
    }
    // A failed assertion here ends only this helper, and the calling test runs on.
    void travelTo(int id) {
        Messages::ask2SwapWorld(id);
        play({"wait .3", "tapon Go!", "wait 7", "tapon Continue"});
        ASSERT_EQ(world().worldTypeId, id);
    }
};

TEST_F(Journey, bothWorldsGoOnWhileThePlayerIsInTheOther) {
    const int lacking = Image::numLacking;
    play({"answer Unlock!", "wait 1"});
    ASSERT_EQ(world().worldTypeId, 31);
    EXPECT_EQ(world().money, 0);
    // Money is set to zero after the spending, so what is found later comes from the machines
    // alone.
    play({"money 1000", "spend", "money 0", "wait 2", "away 3600", "wait 7", "tapon Continue"});
    const double inAnHour = world().money;
    ASSERT_GT(inAnHour, 0);

    travelTo(4);
    EXPECT_NEAR(world().narrativium4NextRun, 72, 3) << "all was spent, and the portal has worked for an hour";
    play({"away 7200", "wait 7", "tapon Continue"});
    travelTo(31);
    // One hour was earned before leaving and two more pass in the other world, so the total should
    // be three times the first hour.
    EXPECT_NEAR(world().money / inAnHour, 3, .1);
    EXPECT_EQ(Image::numLacking, lacking);
}

TEST_F(Journey, aKillOnTheWayLosesNeitherThePriceNorTheWorld) {
    namespace fs = std::filesystem;
    // The copies are kept beside the game's own folder, not in it, or each copy would take in the
    // earlier ones.
    const fs::path own = Folder::own().path(), wrecks = own.string() + "-killed";
    fs::create_directories(wrecks);
    const auto keepWhatAKillLeaves = [&] {  // once for each state of the disk
        // The latest write time names the copy, so an unchanged disk is copied once. Logs are left
        // out, as a new log line alone makes no new state.
        fs::file_time_type written = fs::file_time_type::min();
        for (const fs::directory_entry& file : fs::recursive_directory_iterator(own))
            if (file.path().extension() != ".log") written = std::max(written, file.last_write_time());
        const fs::path wreck = wrecks / std::to_string(written.time_since_epoch().count());
        if (!fs::exists(wreck)) fs::copy(own, wreck, fs::copy_options::recursive);
    };
    Timer everyFrame{16, 20, keepWhatAKillLeaves};
    everyFrame.start();
    play({"answer Unlock!", "wait .3"});
    ASSERT_EQ(world().worldTypeId, 31);

    std::set<bool> outcomes;
    for (const fs::directory_entry& wreck : fs::directory_iterator(wrecks)) {
        play({"quit"});
        // Pending work is finished before the folder is emptied, or a late write could mix with
        // the restored state.
        Later::finish();
        fs::remove_all(own);
        fs::copy(wreck, own, fs::copy_options::recursive);
        play({"start", "world 4", "wait .2"});
        const bool isOpen = PlayersAccount::account->miscSaveData->isWorldUnlockedInCurrentGame(31);
        while (world().isSpeedingTime()) play({"wait .5"});
        // The two must agree: either the world is open and the price is gone, or it is closed and
        // the price is still there.
        EXPECT_EQ(isOpen, world().narrativium4NextRun < 1000) << wreck;
        outcomes.insert(isOpen);
    }
    // Both outcomes must occur, otherwise the copies missed the moment of payment and the loop
    // proved little.
    EXPECT_EQ(outcomes.size(), 2u) << "some before he has paid, and some after";
    fs::remove_all(wrecks);
}

TEST_F(Journey, aBackupOfTheWoodIsListedAndRestored) {
    play({"answer Unlock!", "wait 1", "money 1e8", "spend", "wait 1"});
    // Counted after the spending, so the bought machines are included. The restart comes after the
    // backup, and restoring must bring back at least this many objects.
    const int machines = world().objects.size();
    Messages::makeBkp();
    world().doRestart();
    play({"wait 1"});
    Messages::initLoadingSelectionDialogue();
    play({"wait .5", "see Select backup file", "tap 240 225", "wait 1"});
    EXPECT_EQ(world().worldTypeId, 31);
    EXPECT_GE(world().objects.size(), machines);
}
