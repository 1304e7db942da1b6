// Statistics and achievements, gift codes and news.
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "globals/Translator.h"
#include "globals/controllers/PlayerRankController.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/CodeBonusController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/NewsReader.h"
#include "localparams/ConstLibrary.h"
#include "managers/GameService.h"
#include "platform/Clock.h"
#include "platform/Value.h"
#include "screens/NewGameScreen.h"
#include "service/SavedNumbers.h"

namespace {
// Checks how statistics become achievements, how gift codes are judged and how news is chosen. The
// first tests drive a PlayerRankController directly with reports and read the steps back through
// find and stepsOf, which need an id that is in achData because the search result is dereferenced
// unchecked. The Play tests run a whole game by script instead and reach its controllers through
// the screen and the menu. What must outlast a run is tested by quitting and starting again within
// the same test. The last test needs no game, since it hands hand-made records to findLatest.
const Achievement& find(const PlayerRankController& ranks, std::string_view id) {
    return *std::ranges::find(ranks.achData, id, [](const Achievement& one) { return one.props->id; });
}
double stepsOf(const PlayerRankController& ranks, std::string_view id) { return find(ranks, id).currentUnlockSteps; }

// One report may move several counts, so a single event is checked both on its own achievements
// and on the aggregate that it feeds.
TEST(Ranks, areAwardedOnceAndFeedTheirAggregates) {
    PlayerRankController ranks(4);
    std::string won;
    // Each award adds its id to the string, so an achievement that was awarded twice would show up
    // as a repeated word.
    ranks.onAwarded = [&](const Achievement& one) { (won += one.props->id) += ' '; };
    // Nine is one short of the first award. NaN and infinity have to leave the count at 9, or the
    // sums below could not come to 15.
    for (double caught : {9., double(NAN), double(INFINITY)})
        ranks.receiveStatisticsIncrement("manual_tap_gremlin", caught);
    // A code that no statistic bears is ignored, however large its number.
    ranks.receiveStatisticsIncrement("no_such_thing", 1e9);
    EXPECT_EQ("", won);
    // 9 + 1 reaches ten and gives the award; the further 5 makes 15 and must not give it again.
    for (double caught : {1, 5}) ranks.receiveStatisticsIncrement("manual_tap_gremlin", caught);
    // Two different kits are reported with 5 each. Neither reaches ten alone, so the award for
    // cogs proves that both flow into one count.
    for (const char* kit : {"purchevent_PURC_CLAS_COG21", "purchevent_PURC_OLDCOG"})
        ranks.receiveStatisticsIncrement(kit, 5);
    EXPECT_EQ("ach_gremlin10 ach_cogs10 ", won);
    EXPECT_EQ(15, stepsOf(ranks, "ach_gremlin1000"));
    EXPECT_EQ(15, stepsOf(ranks, "ach_taps"));
}

// Events keep the highest value, while money adds up its increases within one run of a world.
TEST(Ranks, countTheBestEventAndOnlyTheGrowthOfMoney) {
    PlayerRankController ranks(4);
    // The result is the largest of 3, 4 and 2, not their sum 9 and not the last value.
    for (double kinds : {3, 4, 2}) ranks.receiveStatisticsEvent("event_planets_series", kinds);
    EXPECT_EQ(4, stepsOf(ranks, "ach_planets"));

    // Both numbers are 0, so their addresses are all that tells the two worlds apart.
    const int played = 0, loadedAgain = 0;
    // The first report is just a starting point. 500 to 600 gives 100, the fall to 50 gives
    // nothing, and 50 to 80 gives 30, which makes 130.
    for (double money : {500, 600, 50, 80}) ranks.receiveWorldReport(4, money, 7, &played);
    // A different address begins a new comparison, so the 9000 itself earns nothing and the step
    // to 9001 adds the last 1 of the 131.
    for (double money : {9000, 9001}) ranks.receiveWorldReport(4, money, 7, &loadedAgain);
    ranks.receiveWorldReport(4, 2e6, 7, &played);  // a backup's world, in the memory that the first one has left
    EXPECT_EQ(131, stepsOf(ranks, "ach_million"));
    // Eight reports have named 7, and the count is still 7: this value is kept as a level and not
    // added up.
    EXPECT_EQ(7, stepsOf(ranks, "ach_workshop"));
}

// Saved cells are read back into a second controller, first as they were written and then with
// nonsense in them.
TEST(Ranks, areSavedWholeAndSurviveAnyNumbers) {
    PlayerRankController before(4), after(4);
    before.receiveStatisticsIncrement("money_workshop", 6e11);
    std::vector<double> cells;
    SaveWriter to(cells);
    before.save2Ar(to);
    SaveReader from(cells, std::string(ConstLibrary::NGsaveNum));
    after.loadFromAr(from);
    EXPECT_EQ(6e11, stepsOf(after, "ach_trillion"));
    int numAwarded = 0;
    // Listening begins after the load, so what is counted is the award that the next report
    // brings: 6e11 + 4e11 is the full 1e12.
    after.onAwarded = [&](const Achievement&) { ++numAwarded; };
    after.receiveStatisticsIncrement("money_workshop", 4e11);
    EXPECT_EQ(1, numAwarded);

    for (double nonsense : {-5., 1e300}) {
        std::vector<double> damaged = cells;
        // Overwrites the tail of the save, five cells for each achievement. The save must be at
        // least that long, or the start of the range would lie before the vector.
        std::fill(damaged.end() - 5 * std::ssize(after.achData), damaged.end(), nonsense);
        SaveReader again(damaged, std::string(ConstLibrary::NGsaveNum));
        after.loadFromAr(again);
        // Loaded steps are held between nothing and the goal: -5 becomes 0, and 1e300 becomes the
        // 10 that this achievement asks for.
        EXPECT_EQ(nonsense < 0 ? 0 : 10, stepsOf(after, "ach_cogs10"));
    }
}

// Begins each test inside world 4 with the messages of the start cleared away, so that they cannot
// stand in the way of what a test opens.
class Play : public PlayedGame {
protected:
    void SetUp() override {
        play({"screen 960 1700", "start", "world 4"});
        Messages::clear();
    }
    // Looked up on every call, because a script may quit and start the game between two calls. Do
    // not keep the reference across a quit.
    static PlayerRankController& ranks() { return *NewGameScreen::screen->playerRankController; }
};

TEST_F(Play, everyAchievementHasItsWordsItsMedalAndSomethingThatCounts) {
    using namespace WorldsController;
    for (const AchievementProps& props : achData) {
        const Achievement achievement{&props};
        // A code without a translation would come back from say unchanged, so a difference proves
        // that there are words for it.
        for (const std::string& code : {achievement.name(), achievement.description()}) EXPECT_NE(code, say(code));
        EXPECT_TRUE(achievement.medal()) << props.id;
        // Exactly one entry is wanted: with none the achievement could not count, and a double
        // would make its source ambiguous.
        EXPECT_EQ(1, std::ranges::count(statsData, props.statsCode)) << props.id;
    }
    constexpr std::string_view PURCHASE = "purchevent_";
    // The target of an aggregate has to be a statistic. Its source is either a statistic too or a
    // purchase, whose kit code follows the prefix and must be known to the Purchaser.
    for (const auto& [from, to, factor] : eventAggregators) {
        EXPECT_EQ(1, std::ranges::count(statsData, to)) << to;
        EXPECT_TRUE(from.starts_with(PURCHASE) ? Purchaser::findIdOfStringCode(from.substr(PURCHASE.size())) >= 0
                                               : std::ranges::count(statsData, from) == 1)
            << from;
    }
}

// A portal that is always available. Declaring one is enough for the game to use it, and it has to
// live as long as the game may report to it.
struct Portal : GameService {
    std::vector<std::string> won;
    int numScores = 0;

    bool isAvailable() const override { return true; }
    void reportAchievement(std::string_view id, double share) override {
        // Progress below the full share is left out, so the list holds finished achievements in
        // the order of their reports, repeats included.
        if (share == 1) won.emplace_back(id);
    }
    void submitLeaderboardsScore(std::string_view, double) override { ++numScores; }
    // Answers at once, within the call, with the score and rank that the window is then expected
    // to show.
    void askForStanding(std::string_view, std::function<void(Standing)> answer) override { answer({70, 12}); }
};

TEST_F(Play, anAchievementIsAnnouncedShownAndKept) {
    Portal portal;
    play({"wait 1.2", "money 5000", "wait 2", "see TXID_ACH_ITWORKS_NAME"});
    MenuController::menu->runCommand("achievements");
    play({"wait .1", "see TXID_CAP_ACHIEVEMENTS  1 / 30", "see TXID_CAP_YOURSCORE: 70; TXID_CAP_YOURRANK: 12"});
    EXPECT_TRUE(MenuController::menu->hasBigScreenOpen());
    // Scores sent while the achievement was being won are forgotten, so the check below speaks of
    // the synchronisation.
    portal.numScores = 0;
    play({"tapon TXID_CAP_SYNC", "wait .1", "tap 480 1500"});  // beside the cabinet
    EXPECT_TRUE(MenuController::menu->hasBigScreenOpen());
    play({"tap 890 336"});
    // The same id stands here twice: it was reported once when it was won and once more by the tap
    // on the synchronising button.
    EXPECT_EQ((std::vector<std::string>{"ach_itworks", "ach_itworks"}), portal.won);
    EXPECT_GE(portal.numScores, 1);
    EXPECT_FALSE(MenuController::menu->hasBigScreenOpen());

    play({"quit", "start", "world 4"});
    EXPECT_TRUE(find(ranks(), "ach_itworks").isAwarded);
}

// Closing the achievements, by button or by key, must uncover the statistics below and leave the
// shop panel open.
TEST_F(Play, achievementsOpenOverWhatIsOpen) {
    play({"tap 110 30", "press stats", "wait .5", "press achievements", "wait .5", "tapon OK", "see Statistics"});
    play({"press achievements", "wait .5", "key back", "see Statistics"});
    EXPECT_TRUE(MenuController::menu->isPanelWithSliderShopVisible());
}

TEST_F(Play, aCodeIsRefusedForEachOfItsFaults) {
    // Each entry but the last has one fault for a game in world 4: another world, a version out of
    // reach in the fourth or the third field, or an end that passed a second ago.
    const LocalParams::GiftCode codes[] = {
        {1, 7, 1}, {2, 4, 1, "99.0"}, {3, 4, 99}, {4, 4, 1, "0", Clock::seconds() - 1}, {5, 4, 1}};
    // The order matters, since "005" is the same number as the "5" accepted just before it. "5e0"
    // would be 5 to a lenient number parser, and the twenty digits are 2^64 + 5, which would wrap
    // round to 5 in 64 bits.
    const std::pair<std::string_view, std::string_view> cases[] = {{"", "TXID_CODEERR_ONLYNUMBERS"},
                                                                   {"5e0", "TXID_CODEERR_ONLYNUMBERS"},
                                                                   {"6", "There is no such code"},
                                                                   {"18446744073709551621", "There is no such code"},
                                                                   {"1", "TXID_CODEERR_WRONGWORLD"},
                                                                   {"2", "TXID_CODEERR_WRONGVERSION"},
                                                                   {"3", "TXID_CODEERR_WRONGVERSION"},
                                                                   {"4", "TXID_CODEERR_EXPIRED"},
                                                                   {"5", ""},
                                                                   {"005", "TXID_CODEERR_ALREADYUSED"}};
    const double money = world().money;
    // Every case gets a new controller, so the memory of a used code must lie outside it.
    for (const auto& [digits, fault] : cases)
        EXPECT_EQ(fault, CodeBonusController(world(), codes).enterCode(digits)) << digits;
    // One gift of 1000 for the whole table: the refused codes have paid nothing, and the repeated
    // one has not paid again.
    EXPECT_EQ(money + 1000, world().money);
}

TEST_F(Play, aTypedCodeIsGoodOnceEvenAfterARestart) {
    // Enters the first real code through the buttons of the dialogue, digit by digit, so it works
    // for a number of any length.
    const auto type = [this] {
        MenuController::menu->runCommand("codeboost");
        play({"wait .1"});
        for (char digit : std::to_string(LocalParams::giftCodes[0].number))
            play({std::string("tapon ") + digit, "wait .1"});
        play({"tapon OK", "wait .1"});
    };
    type();
    play({"see Gift received!"});
    // Both ways of beginning again are taken, a new run of the world and a new start of the game,
    // and neither may make the code good again.
    world().doRestart();
    play({"quit", "start", "world 4", "wait .5"});
    type();
    play({"see TXID_CODEERR_ALREADYUSED"});
}

TEST_F(Play, newsIsToldOnceAndNotOverOtherWords) {
    const NewsReader news("");
    double lastRead = 0;
    Messages::notify("Hello");
    // The notice is still on the screen, so the news has to hold back; the same call succeeds once
    // the notice has gone.
    EXPECT_FALSE(news.showNewerThan(lastRead));
    play({"wait 2.5"});
    EXPECT_TRUE(news.showNewerThan(lastRead));
    play({"see Word from the workshop", "key back"});
    // The window was closed by the key, so this refusal comes from the news having been told and
    // not from other words in its place.
    EXPECT_FALSE(news.showNewerThan(lastRead));
}

// Each case spoils or changes one part of a newer record. If that record is refused, the older
// good one must be found instead.
TEST(News, aFeedIsNotTrusted) {
    const Value good = *Json::parse(R"({"id": 5, "caption": {"en": "New"}, "message": {"en": "Cogs", "ru": "Да"},
                                        "answer": {"en": "Look"}, "link": "https://corvane.example/cogs"})");
    // The number is the id that should win: 6 where the changed record is acceptable, 5 where the
    // older one has to serve.
    const struct {
        const char* part;
        Value value;
        double latest;
    } CASES[] = {{"link", "https://corvane.example/more", 6},
                 {"id", 4, 5},
                 {"id", 1e300, 5},
                 {"id", "7", 5},
                 {"link", "file:///etc/passwd", 5},
                 {"link", "https://corvane.example/ --flag", 5},
                 {"links", Value::Record{{std::string(LocalParams::platform), "javascript:0"}}, 5},
                 {"caption", Value::Record{{"ru", "Да"}}, 5},
                 {"message", Value::Record{{"en", "Cogs"}, {"de", std::string(100'000, 'x')}}, 5}};
    for (const auto& [part, value, latest] : CASES) {
        Value other = good;
        // Set before the part is replaced, so that the cases which test the id itself can
        // overwrite it.
        other["id"] = 6;
        other[part] = value;
        // The bare 3 between the records is no record at all and must be passed over without
        // spoiling the search.
        EXPECT_EQ(latest, NewsReader::findLatest(Value::Record{{"news", Value::List{other, 3, good}}})["id"].number())
            << part;
    }
}
}  // namespace
