// What a store or a phone may plug in, with a stand-in for each.
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/consent.h"
#include "ingame/newcore/messages/prompts.h"
#include "managers/AnalyticsWrapper.h"
#include "managers/EnhanceWrapper.h"
#include "managers/GameService.h"
#include "managers/NotificationService.h"
#include "managers/PlayersAccount.h"
#include "platform/Clock.h"
#include "screens/PlayedGame.h"
#include "stage/Cinema.h"

namespace {
// Plugs small substitutes for outside services into a running game and checks when the game calls
// them and what it does with their answers. Statistician writes down each call as text, while
// Reminder and Leaderboard keep the callback so that a test can answer late, twice or not at all.
// A substitute works from its declaration until the end of its scope, so where it is declared is
// part of a test. Consent, which is kept in the player's account, decides what the services may
// hear.
struct Statistician : AnalyticsWrapper {
    std::vector<std::string> heard;

    void start(const User& user) override { heard.push_back(user.id + " " + user.platform + " " + user.gameVersion); }
    void stop() override { heard.push_back("stop"); }
    void logEvent(std::string_view name, const Value::Record& data) override {
        heard.push_back(std::string(name) + Json::write(data));
    }
};

struct Reminder : NotificationService {
    std::function<void(bool)> answer;

    // An empty answer means that nobody has asked since it was last reset. Test it before calling,
    // as an empty std::function throws.
    void requestLocalNotificationPermission(std::function<void(bool)> onAnswer) override { answer = onAnswer; }
};

struct Leaderboard : GameService {
    std::function<void(Standing)> answer;

    void askForStanding(std::string_view, std::function<void(Standing)> onAnswer) override { answer = onAnswer; }
};

class Services : public PlayedGame {
protected:
    void SetUp() override { play({"screen 270 480"}); }
    static PlayersAccount& account() { return *PlayersAccount::account; }
};
}  // namespace

TEST_F(Services, analyticsHearOfThePlayerOnlyWhileHeAgrees) {
    Statistician statistician;
    // Hands over what was heard and leaves the list empty, so each look covers just the time since
    // the one before.
    const auto news = [&] { return std::exchange(statistician.heard, {}); };
    play({"start", "wait 1"});
    EXPECT_TRUE(news().empty());
    play({"tapon Accept & Start!"});
    EnhanceWrapper::logEventObject("two words", {{"n", 2}});
    const std::string user = account().playerNewUID + " GooglePlay 2.6.1";
    // Accepting starts the statistics with the user, and the space in the event's name has become
    // an underscore.
    EXPECT_EQ((std::vector<std::string>{user, R"(two_words{"n":2})"}), news());

    play({"world 4", "quit", "start"});
    EXPECT_EQ(user, news().back());
    Messages::updateConsentDialogue();
    // Opening the dialogue already counts as withdrawal: the stop comes before the player has
    // answered.
    EXPECT_EQ("stop", news().back());
    play({"world 4", "wait 1"});
    EXPECT_TRUE(news().empty());
    Messages::updateConsentDialogue();
    play({"wait 1", "tapon Accept & Play!"});
    // The dialogue reports a stop again although nothing was running; the new consent then starts
    // the statistics afresh.
    EXPECT_EQ((std::vector<std::string>{"stop", user}), news());
}

TEST_F(Services, advertsBeginOnlyWithConsentAndAreToldWhetherTheyMayBePersonal) {
    Cinema cinema;
    play({"start", "wait 1"});
    EXPECT_TRUE(cinema.optIns.empty());
    play({"tapon Accept & Start!", "world 4"});
    account().setParamOfName("allowPeronalizedAds", "refuse");
    play({"quit", "start"});
    // One entry for each start of the adverts: personal after the first consent, not personal
    // after the refusal and a new start.
    EXPECT_EQ((std::vector{true, false}), cinema.optIns);

    Messages::updateConsentDialogue();
    EXPECT_EQ(1, cinema.resets);
    play({"wait 1", "tapon Accept & Play!"});
    EXPECT_EQ(3u, cinema.optIns.size());
}

TEST_F(Services, remindersAreAskedForEveryThreeDaysUntilTheyAreAllowed) {
    play({"start", "world 4", "veteran", "wait 100 .5"});
    RetentionController& retention = *world().retController;
    // With the review out of the way, its question cannot take the place of the one about
    // reminders.
    retention.fixReviewGiven();
    {
        // The braces end this service early, so that the long wait which follows runs without one.
        Reminder reminder;
        play({"wait 1"});
        EXPECT_FALSE(reminder.answer);  // he has only just come
    }
    play({"wait 100 .5"});
    EXPECT_EQ(0, account().pushConsentAskTime);  // nobody could remind him

    Reminder reminder;
    double moment = Clock::seconds();
    // Moves the moment on and tells whether that brought a question. The moment adds up over the
    // calls, so 2.9, .2 and .6 stand for 2.9, 3.1 and 3.7 days after the refusal.
    const auto isAskedAfter = [&](double days) {
        reminder.answer = nullptr;
        Messages::clear();
        retention.calcStateInMoment(moment += days * 86'400);
        return bool(reminder.answer);
    };
    ASSERT_TRUE(isAskedAfter(0));
    reminder.answer(false);
    EXPECT_EQ("consentWithdrawn", account().pushConsent);
    EXPECT_FALSE(isAskedAfter(2.9));
    EXPECT_FALSE(isAskedAfter(.2));  // the review's turn comes first
    ASSERT_TRUE(isAskedAfter(.6));
    // A copy, because isAskedAfter empties the original, and this callback is needed once more
    // after the game has quit.
    const auto answer = reminder.answer;
    answer(true);
    for (int day = 0; day < 5; ++day) EXPECT_FALSE(isAskedAfter(1));

    play({"quit"});
    // The callback belongs to a game that has ended. Its refusal must not replace the consent that
    // is already kept.
    answer(false);  // too late
    play({"start"});
    EXPECT_EQ("consentGiven", account().pushConsent);
}

// There is nothing to compare at the end: the test passes if the late answer does no harm to a
// game whose window is gone.
TEST_F(Services, aStandingThatComesAfterTheGameHasEndedIsLeftAlone) {
    Leaderboard leaderboard;
    play({"start", "world 4"});
    MenuController::menu->showAchievements();
    play({"wait .1", "quit"});
    leaderboard.answer({70, 12});
}

TEST_F(Services, aReviewAndTheChangelogLeadToThePagesOfTheGameThatIsPlayed) {
    play({"edition 2 Itch PC", "start", "world 2", "veteran"});
    Messages::initiateAsking4Review();
    play({"wait .3", "tapon Yes!", "wait .3", "tapon OK"});
    Messages::greetPlayerOfEarlierEdition();
    play({"wait .3", "tapon View changelog"});
    // The events name the pages that were opened, so the path of the PC edition has to appear
    // among them.
    for (const char* page : {"deepwick/pc", "deepwick/wiki/main"})
        EXPECT_NE(std::string::npos, EnhanceWrapper::latestEvents().find(page)) << page;

    play({"quit", "edition 4 Kongregate Web", "start", "world 4", "veteran"});
    Messages::initiateAsking4Review();
    // In this edition the review leads to a request in words instead of a page.
    play({"wait .3", "tapon Yes!", "wait 1",
          "see Please, leave your comment below the game to let more people know about it"});
}
