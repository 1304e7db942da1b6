/*
 * Plays the first chapter by scripted commands and checks what the player gets out of it: the
 * first coin, what a restart carries over, gifts found in a save, and slots bought with videos.
 * The fixture taps through the opening dialogs, so each test begins in the running chapter. Tests
 * run their commands through play; where a command has to fail, they call puppet.perform and
 * expect a text that is not empty.
 */
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "managers/AdvertService.h"
#include "platform/Folder.h"

class ClassicCog;

namespace {
class FirstChapter : public PlayedGame {
protected:
    void SetUp() override {
        play({"screen 360 640", "start", "wait 1", "tapon Accept & Start!", "wait 1", "tapon Start", "wait 1"});
    }
};
}  // namespace

TEST_F(FirstChapter, aFingerOnTheCogEarnsTheFirstCoin) {
    play({"see Chapter 1.0", "finger down 210 350"});
    // Twelve steps of PI / 6 make one turn, so 299 steps are nearly 25 turns of radius 30 round
    // (180, 350). Step 0 would be (210, 350), where the finger went down.
    for (int step = 1; step < 12 * 25; ++step) {
        const double phi = step * PI / 6;
        play(
            {"finger move " + std::to_string(180 + 30 * std::cos(phi)) + " " + std::to_string(350 + 30 * std::sin(phi)),
             "wait .03"});
    }
    play({"finger up 210 350", "wait 4"});
    EXPECT_GT(world().money, 0);
}

TEST_F(FirstChapter, aRestartWithPortalsPaysInTheNextRunAndSurvivesTheNight) {
    play({"money 1e12", "slot PURC_CLAS_INTEREST", "slot PURC_CLAS_PORTAL", "slot PURC_CLAS_PORTAL", "wait 60"});
    world().ask2Restart();
    play({"wait 1", "tapon Restart!\\n(+8K coins)", "wait 2", "see Reward received:"});
    EXPECT_LE(8000, world().money);
    EXPECT_GT(8100, world().money);

    // Leaving and starting again makes the checks below look at what was saved, not at what was
    // still in memory.
    play({"quit", "start", "wait 1", "tapon Start", "wait 1"});
    EXPECT_EQ(1, world().numOfPortalRestarts);
    EXPECT_GT(world().factory->find<ClassicNarrMachine>()->narrativiumStored(), 0);
    const double before = world().visualization->x();
    play({"drag 180 150 80 150 .2"});
    EXPECT_LT(world().visualization->x(), before - 100) << "the hall lets a finger move the view";
}

TEST_F(FirstChapter, aRestartWhileANightIsPlayedCountsAllThatThePortalsMakeOfIt) {
    play({"money 1e12", "slot PURC_CLAS_INTEREST", "slot PURC_CLAS_PORTAL", "wait 60"});
    const double inAMinute = world().narrativium4NextRun;
    // Needs the restart dialog to be open, since the text found is used without a check.
    const auto question = [this] {
        const auto texts = puppet.shownTexts();
        return std::ranges::find_if(texts, [](auto& one) { return one.text.starts_with("All machines"); })->text;
    };
    world().ask2Restart();
    play({"wait 1"});
    const std::string beforeTheNight = question();
    // Half a second plays only a part of the night, and the open question has to count that part
    // already.
    play({"away 28800", "wait .5"});
    EXPECT_NE(beforeTheNight, question());
    game().pickUp(world().objects[0]);  // so that the rest of the night waits
    play({"wait .1", "tapon Restart!\\n(+2K coins)", "wait .1"});
    // 28800 seconds are 480 minutes, so the night is worth 480 times the first minute, give or
    // take five.
    EXPECT_NEAR(480 * inAMinute, world().factory->find<ClassicNarrMachine>()->narrativiumStored(), 5 * inAMinute);
}

TEST_F(FirstChapter, surplusGiftsOfASaveAreToldOfInOneNote) {
    const std::string saved = Folder::own().path() + "/gifts";
    for (int i = 0; i < 12; ++i) world().factory->create<SingleBonusMachine>({300., 500., REW_TAP_BOOST, 300., 500.});
    play({"keep " + saved, "load " + saved, "wait .5", "see Reward received:"});
    const std::string told = RewardDesc{REW_TAP_BOOST, 2, 30}.getTextDesc();
    EXPECT_TRUE(isShown(told + "\\n" + told));
}

TEST_F(FirstChapter, threeVideosBuyASlotThatThePlayerHasLookedAtForAMinute) {
    struct Videos : AdvertService {
        bool isRewardedAdReady() const override { return true; }
        void showRewardedAd(std::function<void(Outcome)> onEnd) override { onEnd(Outcome::Granted); }
    } videos;
    // Thirty seconds are too few for the offer; the 33 that follow take the wait past a minute.
    play({"money 7", "wait 30"});
    EXPECT_NE("", puppet.perform("see Unlock for ads"));
    play(
        {"wait 33", "tapon 0/3", "wait 1.5", "see Reward received:", "tapon 1/3", "wait 1.5", "tapon 2/3", "wait 1.5"});
    EXPECT_EQ(3, world().calcObjectsOfType<ClassicCog>());
    // The slot was paid for with videos alone.
    EXPECT_EQ(7, world().money);
}

TEST_F(FirstChapter, aSlotOffersVideosOnlyWhereThereCanEverBeAny) {
    play({"money 7", "wait 63"});
    EXPECT_NE("", puppet.perform("see Unlock for ads"));

    // From here on a service exists but has no video ready: the offer appears, yet a tap on it
    // counts nothing.
    const AdvertService withNoneReady;
    play({"wait 1.5", "see Unlock for ads", "tapon 0/3", "wait 1.5", "see 0/3"});
    EXPECT_NE("", puppet.perform("see Your consent is needed"));
}
