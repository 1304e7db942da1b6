/*
 * Checks what the player's account remembers from one run of the game to the next, and what it
 * does with missing, empty or damaged data. The fixture plays a new run by dropping the account,
 * starting the Store afresh and making another account, so whatever the new one knows must have
 * come through the Store. Saves of a world are changed in a working copy first and last only once
 * they have been written.
 */
#include "managers/PlayersAccount.h"

#include <gtest/gtest.h>

#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/NewSavedGame.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"

namespace {
constexpr int WORKSHOP = 3;  // a world's index is its id minus one

class PlayersAccountTest : public testing::Test {
protected:
    // Each test begins with a first run, for the folder is still empty then.
    void SetUp() override { startAgain(); }
    void TearDown() override {
        account = nullptr;
        PlayersAccount::account = nullptr;
    }
    /// The next run of the game, which finds what was flushed.
    void startAgain() {
        // Both references must go, the fixture's and the static one, so that nothing of the former
        // run can answer for the new one.
        TearDown();
        Store::startAfresh();
        account = PlayersAccount::account = make<PlayersAccount>();
    }
    // The first number tells one save from another; the version is set before the write, which
    // takes both along.
    void save(double first) {
        account->newSavedGame->getBigSaveArOfId(WORKSHOP) = {first, 2, 3};
        account->newSavedGame->setSaveVersion(WORKSHOP, "0.5.8");
        account->save2DiscNew();
    }

    Ref<PlayersAccount> account;
};
}  // namespace

TEST_F(PlayersAccountTest, WelcomesANewPlayer) {
    EXPECT_EQ(account->getLangId(), -1);
    EXPECT_FALSE(account->isMute());
    EXPECT_TRUE(account->isMusic());
    EXPECT_EQ(account->dataOptInResult, "unknown");
    EXPECT_EQ(account->getLastPlayedMoment(), 1'700'000'000);
    EXPECT_EQ(account->getAdditionalAr(), std::vector<double>(10));
    EXPECT_EQ(account->miscSaveData->getLastSavedWorldIDInCurrentGame(), -1);
    // The uid contains the clock's time in milliseconds, 1'700'000'000 * 1000, so this holds only
    // with the clock that tests/main.cpp sets.
    EXPECT_TRUE(account->playerNewUID.starts_with("PL_GooglePlay_G_4_1700000000000_")) << account->playerNewUID;
    EXPECT_EQ(account->playerName4Score, "Player_" + account->playerNewUID.substr(account->playerNewUID.size() - 8));
}

TEST_F(PlayersAccountTest, RemembersWhatWasThereAtTheLastFlush) {
    const std::string uid = account->playerNewUID;
    account->setMute(true);
    account->setLangId(5);
    account->getAdditionalAr() = {0, 7};
    account->miscSaveData->setLastSavedWorldIDInCurrentGame(7);
    account->setParamOfName("lastModPlayed", "steam");
    // Asking leaves a trace: the fallback -1 is stored, and after the restart it is returned
    // although 3 is offered.
    EXPECT_EQ(account->getIntParamOfName("resets", -1), -1);
    account->pushConsent = "consentGiven";
    account->pushConsentAskTime = 1'700'000'000;
    account->newSavedGame->defaultLoadedWorldId = WORKSHOP;
    save(1);
    account->newSavedGame->getBigSaveArOfId(WORKSHOP).clear();  // a working copy: it needs another save
    // Set after the save, so it is up to saveConsent to bring this answer into the next run.
    account->dataOptInResult = "consentGiven";
    account->saveConsent();

    Clock::takeOver(1'600'000'000);  // the clock was set back
    startAgain();
    EXPECT_EQ(account->playerNewUID, uid);
    EXPECT_TRUE(account->isMute());
    EXPECT_EQ(account->getLangId(), 5);
    EXPECT_EQ(account->getAdditionalAr(), (std::vector<double>{0, 7}));
    EXPECT_EQ(account->miscSaveData->getLastSavedWorldIDInCurrentGame(), 7);
    EXPECT_EQ(account->getParamOfName("lastModPlayed", "none"), "steam");
    EXPECT_EQ(account->getIntParamOfName("resets", 3), -1);
    EXPECT_EQ(account->pushConsent, "consentGiven");
    // The stored moment now lies in the future and is brought down to the present one,
    // 1'600'000'000.
    EXPECT_EQ(account->pushConsentAskTime, 1'600'000'000);
    EXPECT_EQ(account->dataOptInResult, "consentGiven");
    EXPECT_EQ(account->newSavedGame->defaultLoadedWorldId, WORKSHOP);
    // The clearing of the working copy has not reached the stored save, not even through
    // saveConsent.
    EXPECT_EQ(account->newSavedGame->getBigSaveArOfId(WORKSHOP), (std::vector<double>{1, 2, 3}));
    EXPECT_EQ(account->newSavedGame->getSaveVersion(WORKSHOP), "0.5.8");
}

TEST_F(PlayersAccountTest, TakesAnEmptyTextForAMissingOne) {
    account->setParamOfName("lastModPlayed", "");
    EXPECT_EQ(account->getParamOfName("lastModPlayed", "none"), "none");
    // Unlike an empty text, a zero is a value and must not give way to the fallback.
    account->setIntParamOfName("resets", 0);
    EXPECT_EQ(account->getIntParamOfName("resets", -1), 0);
}

TEST_F(PlayersAccountTest, KeepsADamagedFileForRescue) {
    save(1);
    account = nullptr;
    PlayersAccount::account = nullptr;
    Store::startAfresh();
    // Without this the pending write could land after the garbage and repair the file that is
    // meant to be damaged.
    Later::finish();  // the save is still on its way into the file
    const Folder& own = Folder::own();
    const std::vector<std::string> files = own.list("");
    ASSERT_FALSE(files.empty());
    const Bytes garbage(5000, 'x');
    // Every file is spoiled, so the test need not know which of them holds the account.
    for (const std::string& file : files) own.write(file, garbage);

    startAgain();
    EXPECT_TRUE(account->wasSetAside());
    EXPECT_FALSE(account->newSavedGame->doesSaveExist(WORKSHOP));
    const std::vector<std::string> now = own.list("");
    // The garbage must turn up whole under a name that was not there before: the damaged file is
    // moved or copied aside, not just overwritten.
    EXPECT_TRUE(std::ranges::any_of(
        now, [&](const std::string& file) { return !std::ranges::count(files, file) && own.read(file) == garbage; }));
    // A new save has to work after the damage, and the next run must not report the old damage
    // again.
    save(2);
    startAgain();
    EXPECT_FALSE(account->wasSetAside());
    EXPECT_TRUE(account->newSavedGame->doesSaveExist(WORKSHOP));
}

TEST_F(PlayersAccountTest, KeepsTheFactsOfAWorldOnce) {
    MiscSaveData& facts = *account->miscSaveData;
    // The second round repeats everything with other points: 30 replaces 10, so the total is 30 +
    // 100 = 130, without the 1000 of world 1.
    for (const double points : {10, 30}) {
        facts.setWorldUnlockedInCurrentGame(7);
        facts.setWorldExplorationValueInCurrentGame(7, points);
        facts.setLastSavedWorldIDInCurrentGame(7);
    }
    facts.setWorldUnlockedInCurrentGame(8);
    facts.setWorldExplorationValueInCurrentGame(4, 100);
    facts.setWorldExplorationValueInCurrentGame(1, 1000);  // of another game
    EXPECT_TRUE(facts.isWorldUnlockedInCurrentGame(7) && facts.isWorldUnlockedInCurrentGame(8));
    EXPECT_FALSE(facts.isWorldUnlockedInCurrentGame(4));
    EXPECT_EQ(facts.getWorldExplorationValueInCurrentGame(7), 30);
    EXPECT_EQ(facts.getTotalExplorationValue(), 130);

    // The facts are pairs of a key and a value in one flat list, changed in place. The 7 after
    // 1004 becomes 4, the pair 2004, 7 is not entered twice, and the points are appended as 7004,
    // 5.
    std::vector<double> stored{2004, 7, 1004, 7};
    MiscSaveData(stored).setLastSavedWorldIDInCurrentGame(4);
    MiscSaveData(stored).setWorldUnlockedInCurrentGame(7);
    MiscSaveData(stored).setWorldExplorationValueInCurrentGame(4, 5);
    EXPECT_EQ(stored, (std::vector<double>{2004, 7, 1004, 4, 7004, 5}));
}
