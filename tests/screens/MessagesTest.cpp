// What the game says and what comes of the answers, played on the real screen.
#include <gtest/gtest.h>

#include <filesystem>

#include "PlayedGame.h"
#include "StarApp.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/backups.h"
#include "ingame/newcore/messages/consent.h"
#include "ingame/newcore/messages/prompts.h"
#include "ingame/newcore/messages/rewards.h"
#include "ingame/newcore/messages/sharing.h"
#include "ingame/newcore/messages/travel.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/PlayersAccount.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "screens/NewGameScreen.h"
#include "stage/Cinema.h"

using namespace Messages;
using Outcome = AdvertService::Outcome;

namespace {
/// One cog, nothing for sale, and visitors who always bring 40 coins.
template <int ID>
class QuietWorld : public World {
public:
    QuietWorld() : World(ID) {
        maxShownRect = {0, 0, 960, 1600};
        shop->purchaseParams.clear();
    }
    // The cog is created before the base class has its turn, so the tests reach it as objects[0].
    // Those that create a second machine find that one at objects[1].
    void createInitialObjects() override {
        factory->create<Cogwheel>({480., 800., 1., 1., 60.});
        World::createInitialObjects();
    }
    // The fixed amount makes the labels of the answers predictable: 40 coins as they are and 80
    // after a video, whatever type of reward is asked for.
    RewardDesc buildRandomGremlinReward(std::optional<RewardType>, double, double) const override {
        return {REW_MORE_MONEY, 40};
    }
    static Ref<World> create() { return make<QuietWorld>(); }
};

/// As long as it has force, it keeps the device busy for more than a second in each frame.
class Burden : public Machine {
public:
    // This is static, hence shared by all burdens and by the tests that follow. Whoever sets it
    // must put it back to 0.
    static inline int force = 0;
    void calcStateInMoment(double moment) override {
        Machine::calcStateInMoment(moment);
        if (force > 0) --force, Clock::advance(1200);
    }
};
const Registered<Burden> burden(Unlisted{"Burden"});

// The controller is fetched from the current screen at each call, because a step such as "world
// 31" may put another screen in its place. Do not keep the reference across such a step.
ScreenMessagesController& hub() { return NewGameScreen::screen->getMsgController(); }

class Talk : public PlayedGame {
protected:
    // The worlds must be registered before "start", or the game would open with the real ones. The
    // size of the screen matters as well, since later tests tap at fixed points. The final clear()
    // leaves no greeting in the way of a test's first message.
    void SetUp() override {
        ConstLibrary::registerWorldClass(4, QuietWorld<4>::create);
        ConstLibrary::registerWorldClass(31, QuietWorld<31>::create);
        ConstLibrary::registerWorldClass(7, QuietWorld<7>::create);
        ConstLibrary::registerWorldClass(8, QuietWorld<8>::create);
        play({"screen 960 1700", "start", "wait .5", "tapon Accept & Start!", "tapon Start"});
        hub().clear();
    }

    // A message does not take a finger that comes down the moment it opens, so the wait has to
    // precede the tap.
    void answer(const std::string& text) { play({"wait .3", "tapon " + text}); }
    // The log is searched as a whole and grows during a test, so a text written by an earlier step
    // is found too. A log that does not exist yet counts as empty.
    static bool wasLogged(std::string_view text) {
        return Folder::own().readText("analytics.log").value_or("").find(text) != std::string::npos;
    }
    // Money is moved by the difference instead of being assigned: with 1040 in the purse and 1000
    // wanted, the correction is -40.
    static void setMoney(double money) { world().fixMoneyEarnings(money - world().money); }
    // This reads the coins from the save and not from the living world, which lets a test see what
    // would remain if the game ended at this moment.
    static double savedMoney() { return PlayersAccount::account->newSavedGame->getBigSaveArOfId(3)[4]; }
};

void offerTenCoins() {
    offerNarrativiumReward(5, {REW_MORE_MONEY, 10}, [] {
        world().narrativium4NextRun += 1;
        return true;
    });
}
// The callback's answer decides about the reward. With false the 10 coins are withheld and the
// purse stays at 1000, whereas the true of offerTenCoins brings it to 1010.
void offerWhatCannotBePaid() {
    offerNarrativiumReward(5, {REW_MORE_MONEY, 10}, [] { return false; });
}
// Accepting this gift takes the cog out of the world, so objects[0] must still be there when it is
// offered. That is why the table below cancels the offer first and accepts it afterwards.
void offerTheCog() { offerGift(world().objects[0], {REW_MORE_MONEY, 7}); }
void restart() { world().ask2Restart(); }
void beGiven30() { world().receiveReward({REW_MORE_MONEY, 30}); }
void pay30() { world().receiveReward({REW_MACHINE_UPGRADE, 0, 30, 1, world().objects[0]}); }
void sellFor30() { world().earn(30, Earning::SALES); }
// The offer does not come with each award, so awards are repeated until a message appears. The
// step of the loop takes the 40 coins back after the last award as well. The offer therefore meets
// the old 1000, and the 80 of the video make it 1080.
void catchBonusWithOffer() {
    for (hub().clear(); !hub().isMessageShownNow(); world().fixMoneyEarnings(-40))
        giveAwardFromFlyingBonus(REW_MORE_MONEY);
}
}  // namespace

// All rows are played in one world, one after the other, so their order counts and each must clean
// up behind itself. Only the money is set back to 1000 before a row.
TEST_F(Talk, everyAnswerDoesWhatItSays) {
    const struct {
        void (*ask)();
        std::vector<std::string> answers;
        double money;  // afterwards; it is 1000 before
        std::string logged;
        // True where the answer starts a video, so that the reward has to wait for the outcome
        // that the test reports.
        bool isVideo = false;
    } cases[] = {
        {offerTenCoins, {"Get a reward!\\n(+10 coins)"}, 1010, "narrativiumRewardAds"},
        {offerTenCoins, {"Get a better reward after watching moving pictures with ads\\n(+20 coins)"}, 1020, "", true},
        {offerTenCoins, {"Let me reconsider"}, 1000, "cancel"},
        {offerWhatCannotBePaid, {"Get a reward!\\n(+10 coins)"}, 1000, ""},
        {getGremlinReward, {"Receive reward\\n(+40 coins)"}, 1040, "releaseGremlin"},
        {getGremlinReward, {"Receive better reward after watching ads video\\n(+80 coins)"}, 1080, "", true},
        {go2FBGroupWithAward, {"+500 coins"}, 1500, std::string(LocalParams::chatInvite)},
        {catchBonusWithOffer, {"Reward!"}, 1080, "betterRewardAds_ANS_ads", true},
        {offerTheCog, {"Cancel"}, 1000, "singleBonusMachine_ANS_cancel"},
        {offerTheCog, {"Get reward!"}, 1007, "singleBonusMachine_ANS_reward"},
        {restart, {"Wait, I want to reconsider"}, 1000, ""},
        {restart, {"Try other worlds as separate games"}, 1000, "corvane.example/games/play"},
        {restart, {"Restart!"}, 0, "restartConfirmationAds"},
        {restart, {"Watch interesting moving pictures with ads for better reward!\\n(+100 coins)"}, 100, "", true},
        {showCompleteStats, {"Reset", "OK"}, 1000, "stats_ANS_ok"},
        {showCredits, {"See more"}, 1000, "credits_ANS_credits"},
        {ask4Idea, {"Send idea!"}, 1000, "sendMail2Dev_idea"},
        {initiateAsking4Review, {"Yes!", "OK"}, 1000, "gyrelore/play"},
        {initiateAsking4Review, {"No :(", "OK"}, 1000, "sendMail2Dev_notlike"},
        {greetPlayerOfEarlierEdition, {"View changelog"}, 1000, std::string(LocalParams::ownPages().wikiMain)},
        {[] { sendScreenshot2Discord(""); }, {"OK"}, 1000, "screenshotSendError"}};
    // As long as this lives the game has a video service, and the answers that lead to a video are
    // offered. Without it they are missing, as withoutAServiceNoVideoIsOffered shows.
    Cinema cinema;
    for (const auto& [ask, answers, money, logged, isVideo] : cases) {
        SCOPED_TRACE(answers[0]);
        setMoney(1000);
        ask();
        for (const std::string& text : answers) answer(text);
        // This holds in both directions: an answer without a video must not start one. It is an
        // ASSERT because the lines below call cinema.end, which has to be there.
        ASSERT_EQ(isVideo, bool(cinema.end));
        if (isVideo) {
            // Until the video has ended nothing may be paid, nor may a restart have emptied the
            // purse.
            EXPECT_EQ(1000, world().money);
            // The callback is taken out before it is called. Left in place, it would make the next
            // row without a video fail at the check above.
            std::exchange(cinema.end, nullptr)(Outcome::Granted);
        }
        EXPECT_EQ(money, world().money);
        EXPECT_TRUE(wasLogged(logged));
        hub().hideSmallText(true);
        // A message left open here could catch the answer that is meant for the next row.
        EXPECT_FALSE(hub().isShowingSomething() || hub().isMessageShownNow());
    }
}

// The machine holds a single unit, so one accepted reward empties it. The button for spending must
// then disappear, as a further press could offer nothing.
TEST_F(Talk, anEmptiedNarrativiumMachineHasNothingMoreToOffer) {
    ClassicNarrMachine* const machine = world().factory->create<ClassicNarrMachine>({300., 800.});
    machine->setNarr(1);
    game().select(machine);
    play({"press narrSpend 2", "wait 1"});
    const auto texts = puppet.shownTexts();
    // Only the beginning is compared, because the reward itself follows on the next line of the
    // label.
    const auto isReward = [](const Puppet::ShownText& shown) { return shown.text.starts_with("Get a reward!"); };
    tap(std::ranges::find_if(texts, isReward)->middle);
    play({"wait .5"});
    EXPECT_EQ(0, machine->narrativiumStored());
    EXPECT_FALSE(world().visualization->findInterfaceButtonOfSubCode("narrSpend"));
}

TEST_F(Talk, everyTapOnAButtonSendsTheSmallTextAway) {
    // The second round presses a button that has been pressed before, and with a new small text on
    // the screen.
    for (const int tap : {1, 2}) {
        hub().showSmallText({.caption = "Reward received:"});
        play({"wait .5", "see Reward received:", "press informersOnOff", "wait .5"});
        EXPECT_FALSE(isShown("Reward received:")) << tap;
    }
}

// The gift hangs on a second cog. The game ends a tenth of a second into the leap of 1200 seconds;
// after loading, all of the time must have passed, and the only cog left is the world's own.
TEST_F(Talk, whoeverEndsTheGameInALeapInTimeKeepsItButNotTheGiftThatHeldIt) {
    offerGift(world().factory->create<Cogwheel>({480., 400., 1., 1., 60.}), {REW_TIME_FORWARD, 1200});
    answer("Get reward!");
    play({"wait .1", "quit", "start", "world 4", "wait 5"});
    EXPECT_GT(world().getCorrespondingIngameTime(), 1200);
    EXPECT_EQ(1, world().calcObjectsOfType<Cogwheel>());
}

// Here the leap begins while objects[0] is being dragged. That state must not keep the leap from
// being saved when the game ends right after it.
TEST_F(Talk, whoeverEndsTheGameInALeapInTimeKeepsItThoughItBeganWithAMachineInHisHand) {
    game().try2ChangeState(GameState::DragExisting, 0);
    world().receiveReward({REW_TIME_FORWARD, 1200});
    play({"wait .1", "quit", "start", "world 4", "wait 5"});
    EXPECT_GT(world().getCorrespondingIngameTime(), 1200);
}

// Sixteen lines and three answers fit the upright screen, but the turn cuts its height from 1700
// to 960. The last answer is the one that would drop off first.
TEST_F(Talk, aTurnedMessageKeepsItsAnswersOnTheScreen) {
    std::string story;
    for (int line = 0; line < 16; ++line) story += "Once upon a time\n";
    hub().show(FilmMessage{.text = story, .answers = {{"And then?"}, {"Really?"}, {"Enough!"}}});
    play({"wait .3", "screen 960 960", "see Enough!"});
}

TEST_F(Talk, onlyAVideoWatchedToItsEndPaysAndOnlyOnce) {
    Cinema cinema;
    setMoney(5);
    for (const Outcome outcome : {Outcome::Declined, Outcome::Failed}) {
        grantAfterVideo({REW_MORE_MONEY, 1});
        // The coins must be in the save as soon as the video starts, before its outcome is known.
        EXPECT_EQ(5, savedMoney());
        cinema.end(outcome);
        EXPECT_EQ(5, world().money);
    }
    // The service may report the same success twice. The second report must add nothing: 5 and 10
    // make 15, not 25.
    grantAfterVideo({REW_MORE_MONEY, 10});
    cinema.end(Outcome::Granted);
    cinema.end(Outcome::Granted);
    EXPECT_EQ(15, world().money);

    // The world is exchanged while the video runs. The late reward belongs to the world that was
    // left and must not land in the purse of world 31.
    grantAfterVideo({REW_MORE_MONEY, 10});
    play({"world 31"});
    cinema.end(Outcome::Granted);
    EXPECT_EQ(0, world().money);
}

TEST_F(Talk, aPlainAdvertStandsInOnlyForAVideoThatFailed) {
    Cinema cinema;
    cinema.hasInterstitial = true;
    // The members are the outcome, the coins paid and the adverts shown. Failed has to come last,
    // because the count of adverts and the log are never reset between the rounds: after it, a row
    // that expects 0 could not pass.
    for (const auto& [outcome, paid, shown] :
         {std::tuple{Outcome::Declined, 0, 0}, {Outcome::Granted, 1, 0}, {Outcome::Failed, 1, 1}}) {
        setMoney(0);
        grantAfterVideo({REW_MORE_MONEY, 1});
        cinema.end(outcome);
        // The repeated report must neither pay again nor show a second advert.
        cinema.end(outcome);
        EXPECT_EQ(paid, world().money);
        EXPECT_EQ(shown, cinema.interstitialsShown);
        EXPECT_EQ(shown, wasLogged("interstitial"));
    }
}

TEST_F(Talk, withoutAServiceNoVideoIsOffered) {
    getGremlinReward();
    play({"wait .3", "see Receive reward\\n(+40 coins)"});
    // The names under which the video answers are logged contain "Ads", so its absence shows that
    // no such answer was taken or counted.
    EXPECT_FALSE(wasLogged("Ads"));
    EXPECT_FALSE(isShown("Receive better reward after watching ads video\\n(+80 coins)"));
    runBoost4Machine(world().objects[0], true);
    play({"wait .5", "see machine boosted!"});
    EXPECT_TRUE(wasLogged("shareNews_twitter"));
}

TEST_F(Talk, consentForVideosIsAskedForLessAndLessOften) {
    Cinema cinema;
    cinema.isReady = false;
    EXPECT_FALSE(canSeeVideo());
    // No video is ready in either case. What makes the difference is the block: now there is a
    // consent to ask for, and canSeeVideo() turns true so that the question can be reached.
    cinema.isBlocked = true;
    const auto askedSays = [&](const char* text) {
        EXPECT_TRUE(canSeeVideo());
        grantAfterVideo({REW_MORE_MONEY, 10});
        answer(text);
    };
    // Three refusals are accepted during one stay in the world, and then the question rests until
    // the world is opened again.
    for (int i = 0; i < 3; ++i) askedSays("No");
    EXPECT_FALSE(canSeeVideo());
    for (int resets = 1; resets <= 2; ++resets) {
        play({"world 4"});
        askedSays("Yes");
        EXPECT_EQ(resets, cinema.resets);
        EXPECT_FALSE(canSeeVideo());
    }
    // After the first Yes one new opening of the world was enough to bring the question back.
    // After the second it takes two: the first still gives false, the next gives true.
    play({"world 4"});
    EXPECT_FALSE(canSeeVideo());
    play({"world 4"});
    EXPECT_TRUE(canSeeVideo());
    EXPECT_EQ(0, world().money);
}

TEST_F(Talk, aGiftIsGivenOnceAndNotAfterItIsGone) {
    // The Ref keeps the machine alive after the world has dropped it, so the second round can
    // offer a gift on a machine that is gone. The purse must stay at 7 then and not reach 14.
    const Ref<Machine> cog = world().objects[0];
    for (int i = 0; i < 2; ++i) {
        offerGift(cog, {REW_MORE_MONEY, 7});
        answer("Get reward!");
        EXPECT_EQ(7, world().money);
        EXPECT_EQ(0, world().objects.size());
    }
}

// The question about the journey lies over the portal. One tap on the portal's cross in the upper
// right corner must close both, so that no question remains without the portal it came from.
TEST_F(Talk, thePortalsCrossTakesItsQuestionAlong) {
    showWorldTravelDialogue();
    ask2SwapWorld(31);
    play({"wait .3", "see Go!", "tap 908 50"});
    EXPECT_FALSE(isShown("Select the world to travel"));
    EXPECT_FALSE(hub().isMessageShownNow());
}

TEST_F(Talk, ofMessagesThatWaitOnlyTheLastOneComes) {
    const auto showLater = [](std::string text, double seconds) {
        hub().show({.text = std::move(text), .answers = {{.text = "OK"}}}, seconds);
    };
    showLater("Early", 1);
    showLater("Late", 2);
    // After 1.5 seconds "Early" would have been due at 1, but "Late" has taken its place and is
    // not due before 2.
    play({"wait 1.5"});
    EXPECT_FALSE(hub().isAwaitingAnswer());
    play({"wait 1", "see Late"});

    // A message without delay also drives out the one that waits, or "Dropped" would cover it
    // after a second.
    showLater("Dropped", 1);
    showLater("At once", 0);
    play({"wait 1.5", "see At once"});
}

TEST_F(Talk, aStoryStaysForFiveSecondsFromItsLastWords) {
    hub().showStoryMessage("Once", "upon a time", .5);
    play({"wait 5.2 .05"});
    hub().showStoryMessage("Twice", "upon a time", .5);  // while the first one sinks
    // The second story counts its own time: it is still there after 4.8 seconds and gone after
    // 6.3. The end of the first one must not take it along.
    play({"wait 4.8 .05", "see Twice", "wait 1.5"});
    EXPECT_FALSE(isShown("Twice"));
}

TEST_F(Talk, aWorldThatIsPaidForStaysOpenEvenIfThePlayerNeverArrives) {
    const std::string whirl = "tap 720 465";
    // One below a thousand the portal says Closed... and a tap on the whirl asks nothing; with
    // 1500 the same tap leads to the question.
    world().narrativium4NextRun = 999;
    showWorldTravelDialogue();
    chooseInPortal(31);
    play({"see Closed...", whirl});
    EXPECT_FALSE(hub().isMessageShownNow());

    world().narrativium4NextRun = 1500;
    play(
        {"wait 1", "see Unlock!", whirl, "wait .3", "see Unlock the world Good Old Whorlo and spend 1.5K narrativium"});
    const Ref<NewGameScreen> left = NewGameScreen::screen;  // its portal must fall silent
    // Without a creator world 31 cannot be opened. The answer must then cost nothing, so the 1500
    // are still there.
    ConstLibrary::registerWorldClass(31, nullptr);
    play({"answer Unlock!"});
    EXPECT_EQ(1500, world().narrativium4NextRun);  // there is no such world after all

    // The check runs while the world is being created, hence before the player arrives. The
    // unlocking must be on record by then, or a game that ends at this point would have taken the
    // narrativium for nothing.
    ConstLibrary::registerWorldClass(31, [] {
        EXPECT_TRUE(PlayersAccount::account->miscSaveData->isWorldUnlockedInCurrentGame(31));
        return QuietWorld<31>::create();
    });
    play({whirl, "wait .3", "answer Unlock!"});
    EXPECT_EQ(31, world().worldTypeId);
    play({"wait 1.5"});
    ask2SwapWorld(4);
    answer("Go!");
    play({"wait .3"});
    EXPECT_EQ(4, world().worldTypeId);
    EXPECT_EQ(0, world().narrativium4NextRun);
}

// The price is not fixed when the question opens. Asked at 1500 and still open when 2e6 are there,
// it must change its words to 2M.
TEST_F(Talk, theQuestionAboutANewWorldNamesWhatItCostsNow) {
    world().narrativium4NextRun = 1500;
    ask2UnlockNewWorldFromNarr(31);
    world().narrativium4NextRun = 2e6;  // after a night
    play({"wait 1.1", "see Unlock the world Good Old Whorlo and spend 2M narrativium"});
}

// The answer breaks off the catching up of a whole day in world 4. On the way back that day must
// still be owed, and the price must have been taken.
TEST_F(Talk, aWorldUnlockedWhileTimeIsCaughtUpIsPaidForAndTheTimeIsNotLost) {
    world().narrativium4NextRun = 1500;
    ask2UnlockNewWorldFromNarr(31);
    play({"wait .3", "away 86400", "tapon Unlock!"});
    EXPECT_EQ(31, world().worldTypeId);
    StarApp::app->switchMergedArt4World(4);
    // From the first frame of loading to the last of catching up, the progress never blinks.
    std::string seen;
    for (int frame = 0; frame < 600 && !isShown("Welcome back!"); ++frame) {
        play({"wait .017"});
        const char now = isShown("Loading...") ? 'L' : isShown("Calculating offline progress...") ? 'C' : '-';
        // Equal frames in a row are kept as one letter, so a smooth passage reads "LC-". A single
        // frame without progress between the two would give "L-C-".
        if (!seen.ends_with(now)) seen += now;
    }
    EXPECT_EQ("LC-", seen);
    EXPECT_EQ(0, world().narrativium4NextRun);
}

// The finger went down on the first message and is lifted over the second, which must not take
// that as its answer. A new press at the same point does count, even if the finger leaves the
// screen far from it.
TEST_F(Talk, aFingerThatRestsOnAnAnswerDoesNotAnswerTheNextQuestion) {
    ask4Idea();
    play({"wait .3", "finger down 630 530"});
    initiateAsking4Review();
    play({"wait .3", "finger up 630 530", "see Do you like the game?"});
    play({"finger down 630 530", "finger up 100 1500", "see We will work to make it better!"});
}

// The finger comes down before the message takes answers and is lifted over it when it does. The
// movement of 100 in between must not be passed on to the world as a drag of the view.
TEST_F(Talk, aFingerThatIsTooEarlyForAnAnswerGivesNoneAndDoesNotReachTheWorld) {
    play({"look 480 800 2"});
    const Point view = world().visualization->position();
    ask4Idea();
    play({"finger down 630 570", "wait .3", "finger move 630 470", "finger up 630 530", "see Call for ideas!"});
    EXPECT_EQ(view, world().visualization->position());
}

TEST_F(Talk, aPhotoShowsTheWorldAloneAndLeavesTheScreenAsItWas) {
    const auto photo = [] {
        takePhoto();
        return Folder::own().read("photos/" + Folder::own().list("photos").at(0));
    };
    const std::optional<Bytes> plain = photo();
    showCredits();
    // The bytes must be equal although the credits are open this time, so nothing of a message may
    // get into the picture.
    EXPECT_EQ(plain, photo());
    play({"wait .3", "see Game was made by Corvane", "see My #Gyrelore"});
}

TEST_F(Talk, aGiftOfTimeEndsAsAnAbsenceDoes) {
    world().receiveReward({REW_TIME_FORWARD, 1200});
    play({"wait .7", "see Calculating offline progress...", "wait 5", "see Welcome back!",
          "see You were away for 20:03"});
}

// The 28800 seconds are the 08:00:00 of the report, which counts six more. Quitting in the middle
// must not shorten them, and coins received during the catching up must survive it too.
TEST_F(Talk, whoeverLeavesWhileTimeIsCaughtUpMissesNoneOfItAndKeepsWhatHeGot) {
    play({"away 28800", "wait .5", "see Calculating offline progress...", "quit", "start", "world 4", "wait 6",
          "see You were away for 08:00:06", "tapon Continue"});
    play({"away 28800", "wait .5"});
    world().receiveReward({REW_MORE_MONEY, 30});
    play({"quit", "start", "world 4", "wait 6", "see Welcome back!"});
    EXPECT_EQ(30, world().money);
}

TEST_F(Talk, whoeverLeavesWhileTimeIsCaughtUpFindsWhatHeSoldGone) {
    world().factory->create<Cogwheel>({480., 400., 1., 1., 60.})->purchaseCode = 10'000;
    play({"away 28800", "wait .1"});
    game().select(world().objects[1]);
    play({"press sell 2", "quit", "start", "world 4", "wait 6"});
    EXPECT_EQ(1, world().objects.size());
}

// Each deed happens between the start of the catching up and its report. The 50 coins stand for
// what the machines earned; a gift of 30 must not turn the report into $80, nor a payment into
// $20.
TEST_F(Talk, whatThePlayerIsGivenPaysOrSellsWhileTimeIsCaughtUpIsNoEarningOfTheAbsence) {
    const std::pair<std::string, void (*)()> deeds[] = {{"gift", beGiven30}, {"level", pay30}, {"sale", sellFor30}};
    for (const auto& [deed, act] : deeds) {
        SCOPED_TRACE(deed);
        setMoney(100);
        play({"away 1800", "wait .5"});
        world().fixMoneyEarnings(50);
        act();
        EXPECT_NE(150, world().money);
        play({"wait 4", "see You earned $50", "tapon Continue"});
    }
}

TEST_F(Talk, theNoteOfAGiftOfTimeStandsBelowTheProgressOfItsLeap) {
    world().receiveReward({REW_TIME_FORWARD, 3600});
    play({"wait .5"});
    const auto placeOf = [texts = puppet.shownTexts()](std::string_view text) {
        return std::ranges::find(texts, text, &Puppet::ShownText::text)->middle.y;
    };
    // The height grows downwards, so the greater value is the lower place.
    EXPECT_GT(placeOf("Reward received:"), placeOf("Calculating offline progress...") + 120);
}

// A step of two seconds and 120 more make 122, and the world must have lived through them all
// while the machine is held. None of it may be treated as an absence, so no welcome follows.
TEST_F(Talk, theWorldGoesOnWhileAMachineHangsInTheAirThoughAFrameWasLong) {
    game().try2ChangeState(GameState::DragExisting, 0);
    const double before = world().getCorrespondingIngameTime();
    play({"wait 2 2", "wait 120"});
    EXPECT_NEAR(122, world().getCorrespondingIngameTime() - before, 1.1);
    game().cancelCurrentGameState();
    play({"wait 2"});
    EXPECT_FALSE(isShown("Welcome back!"));
}

TEST_F(Talk, aQuestionLiesOverTheProgressOfMissedTime) {
    restart();
    play({"wait .5", "away 28800", "wait .1"});
    const std::vector<Puppet::ShownText> texts = puppet.shownTexts();  // the lowest first
    const auto find = [&](const char* text) { return std::ranges::find(texts, text, &Puppet::ShownText::text); };
    // Both iterators point into the same list, so the smaller one is the text that lies beneath.
    // The question was opened first and must nevertheless stay on top.
    EXPECT_LT(find("Calculating offline progress..."), find("Wait, I want to reconsider"));
}

// An absence of 90 seconds passes without a word. Two of 1800 are joined in one report, with 30
// and 21 making $51. The video pays twice that, 102, on top of the 51 already in the purse: 153.
TEST_F(Talk, absencesAddUpAndAVideoDoublesTheirEarnings) {
    play({"away 90", "wait 3"});
    EXPECT_FALSE(hub().isShowingSomething());
    Cinema cinema;
    for (const double earned : {30, 21}) {
        play({"away 1800", "wait .5", "see Calculating offline progress..."});
        world().fixMoneyEarnings(earned);
        play({"wait 4"});
    }
    EXPECT_FALSE(isShown("Calculating offline progress..."));
    play({"see You were away for 01:00:06", "see You earned $51", "see You are here now", "tapon +$102"});
    cinema.end(Outcome::Granted);
    EXPECT_EQ(153, world().money);

    cinema.isReady = false;
    play({"away 200", "wait 3", "see You earned $0"});
    EXPECT_FALSE(isShown("Earn more after ads"));
    play({"tapon Continue"});
    EXPECT_FALSE(isShown("Welcome back!"));
}

// Four things are open at once, and each key press must undo just one: first the machine in the
// hand, then the menu, then the question, and the portal last.
TEST_F(Talk, theWayBackLeadsFromTheHandOverTheMenuToTheBoxAndThePortalOnly) {
    for (const std::string back : {"key back", "key escape"}) {
        play({"pick 480 800"});
        MenuController::menu->showCodePanel();
        showWorldTravelDialogue();
        ask2SwapWorld(31);
        play({"wait .5", back});
        EXPECT_EQ(GameState::Normal, MenuCommandsPerformer::self->stateCode());
        EXPECT_TRUE(MenuController::menu->hasBigScreenOpen());
        play({back, "see Go!"});
        EXPECT_FALSE(MenuController::menu->hasBigScreenOpen());
        play({back, "see Select the world to travel"});
        EXPECT_FALSE(isShown("Go!"));
        play({back});
        EXPECT_FALSE(hub().isShowingSomething());
    }
    EXPECT_TRUE(wasLogged("ask2SwapWorld_ANS_CancelFromInterface"));
    // The question about a restart does not give way like the others. Escape leaves it standing,
    // and back ends the game, which the stage reports at the next step.
    world().ask2Restart();
    play({"wait .5", "key escape", "see Restart!", "key back"});
    EXPECT_EQ("the game has not started", puppet.perform("wait 1"));
}

TEST_F(Talk, withoutABrowserOrAMailProgramTheAddressIsShown) {
    // visit() only returns the action, hence the second pair of brackets.
    visit("https://corvane.example/help")();
    play({"wait .5", "see https://corvane.example/help"});
    sendMail2Dev();
    play({"wait .5", "see games@corvane.example"});
}

TEST_F(Talk, aReportShowsTheWorldThatThePlayerSees) {
    // World 31 is visited first, so that there is a world left behind which the report could take
    // by mistake. Loading the picture back tells which one it holds.
    play({"world 31", "wait .3", "world 4", "wait .3"});
    setMoney(5);
    play({"tap 920 36", "press report 2", "load " + Folder::own().path() + "/report.png", "wait .3"});
    EXPECT_EQ(4, world().worldTypeId);
    EXPECT_EQ(5, world().money);
}

TEST_F(Talk, noKillUndoesARestart) {
    namespace fs = std::filesystem;
    const fs::path own = Folder::own().path(), wreck = own.string() + "-killed";
    setMoney(500);
    world().ask2Restart();
    play({"wait .5", "tapon Restart!", "wait .1"});
    // The copy is what a process killed a moment after the answer would leave behind. The proper
    // end that follows may write what it likes, since its folder is thrown away for this copy.
    fs::copy(own, wreck, fs::copy_options::recursive);
    play({"quit"});
    // Work that is still pending has to finish before the folder goes, or it could write into the
    // one that replaces it.
    Later::finish();
    fs::remove_all(own);
    fs::rename(wreck, own);

    play({"start", "world 4", "wait .5", "tapon No", "wait .1"});
    EXPECT_EQ(1, world().iterationNumber);
    EXPECT_EQ(0, world().money);
}

TEST_F(Talk, aRestartAlsoComesToItsEndOnADeviceThatLagsBehind) {
    world().factory->create<Burden>({480, 400});
    world().ask2Restart();
    play({"wait .5"});
    // The burden is laid on only when the question is already open. Each calculation uses up one
    // unit and 1200 of the clock; if some of the 50 are left, the restart did not have to wait
    // until the device recovered.
    Burden::force = 50;
    play({"wait .05", "tapon Restart!"});
    EXPECT_LT(0, std::exchange(Burden::force, 0));
    EXPECT_EQ(1, world().iterationNumber);
}

/// The list's first backup lies at the height 450, the next ones 200 lower each.
class Backups : public Talk {
protected:
    // The last wait gives the choice time to take effect, so the caller can look at the world at
    // once.
    void choose(std::initializer_list<std::string> steps) {
        initLoadingSelectionDialogue();
        play(steps);
        play({"wait .5"});
    }
    static Bytes onlyFile() { return *Folder::own().read("bkps/" + Folder::own().list("bkps").at(0)); }
};

TEST_F(Backups, bringARuinedWorldBack) {
    choose({"wait .3", "see no backups yet"});
    for (const double money : {111, 222}) {  // on a Thursday, and on the Friday after it
        setMoney(money);
        makeBkp();
        play({"wait .3", "see backup created!", "away 86400", "wait 6", "tapon Continue"});
    }
    setMoney(0);
    world().factory->create<Cogwheel>({100., 100., 1., 1., 60.});
    // Moving the list by 40 must not choose the backup under the finger. It brings the second
    // entry from 650 to 610, where the next tap finds the older backup with its 111 coins.
    choose({"drag 480 650 480 610", "see Select backup file"});
    EXPECT_EQ(0, world().money);
    play({"tap 480 610", "wait .5"});
    EXPECT_EQ(111, world().money);
    EXPECT_EQ(1, world().objects.size());
    play({"quit", "start", "world 4", "wait 6", "tapon Continue"});
    EXPECT_EQ(111, world().money);
    // Loading a backup first put the ruin on the list, and the newest entry stands on top.
    choose({"tap 480 450"});  // the ruin was kept, too
    EXPECT_EQ(2, world().objects.size());
}

TEST_F(Backups, thatAreDamagedOrForeignChangeNothing) {
    makeBkp();
    const Bytes good = onlyFile();
    // Overwrites one cell of eight bytes in a copy of the good backup. A negative place counts
    // from the end, so -1 is the last cell, while 25 begins at byte 200.
    const auto withNumber = [&](ptrdiff_t place, double number) {
        ByteStream cell;
        cell.writeDouble(number);
        Bytes bytes = good;
        std::ranges::copy(cell.bytes(), (place < 0 ? bytes.end() : bytes.begin()) + 8 * place);
        return bytes;
    };
    const std::string file = "bkps/" + Folder::own().list("bkps")[0];
    setMoney(77);
    // Nine bytes are one whole cell and a piece of the one before, so the length no longer divides
    // into cells either.
    const Bytes cutShort(good.begin(), good.end() - 9),
        ofAnotherGame = withNumber(-1, 0), ofALaterEdition = withNumber(-3, 6), withTooManyJoints = withNumber(-6, 1e6),
        withAWrongCount = withNumber(25, 0);
    for (const Bytes& bytes : {cutShort, ofAnotherGame, ofALaterEdition, withTooManyJoints, withAWrongCount}) {
        hub().clear();
        play({"wait 1"});
        Folder::own().write(file, bytes);
        choose({"tap 480 450", "wait .3", "see This backup cannot be read"});
        EXPECT_EQ(77, world().money);
        EXPECT_EQ(1, world().objects.size());
        EXPECT_FALSE(PlayersAccount::account->newSavedGame->doesSaveExist(30));
    }
}

TEST_F(Backups, openTheirWorldOnAnotherDevice) {
    play({"world 31"});
    setMoney(31);
    makeBkp();
    play({"quit"});
    // The files may go only after the game has ended. The backups stay, as if they alone had been
    // carried over to the new device.
    for (const char* file : {"gyrelore.sqlite", "spares/world-4", "spares/world-31"}) Folder::own().remove(file);
    play({"start", "world 4"});  // on a new phone
    hub().clear();
    choose({"tap 480 450", "wait .3", "see The backup waits for you in the world Good Old Whorlo"});
    play({"quit", "start", "world 4", "wait .5"});
    EXPECT_EQ(WorldOpenCode::JustOpenSaved, ConstLibrary::getWorldOpenCode(31, &world()));
    ask2SwapWorld(31);
    answer("Go!");
    play({"wait .3"});
    EXPECT_EQ(31, world().money);
}

// Three amounts tell the sources apart: 5 is in the backup, 6 in the mailed picture and 31 in the
// other world. Choosing world 4's backup in world 31 changes nothing there but replaces the 6 in
// world 4 by 5.
TEST_F(Backups, ofAnotherWorldWaitThereAndAMailedPictureOpensItsWorld) {
    setMoney(5);
    makeBkp();
    setMoney(6);
    NewGameScreen::screen->saveGame();
    sendSaveBMD2Dev();
    play({"world 31"});
    setMoney(31);
    choose({"tap 480 450"});
    EXPECT_EQ(31, world().money);
    play({"world 4", "wait .3"});
    EXPECT_EQ(5, world().money);
    play({"world 31", "load " + Folder::own().path() + "/report.png", "wait .3"});
    EXPECT_EQ(6, world().money);
}
