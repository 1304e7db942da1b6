/*
 * Checks what keeps a world right behind the scenes: its clock and the playing of missed time,
 * timed bonuses, triggers, earnings, exploration, the search for what catches a falling item, and
 * automatic taps. Many tests move the faked calendar with Clock and then play, save, load or
 * restart, as bonuses and absences are reckoned from it. Clock::advance takes milliseconds, while
 * the world and its bonuses count seconds. A machine's totalLifeTime serves as the measure of how
 * much time really passed for it.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "globals/Translator.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "ingame/newcore/service/AutoClicker.h"
#include "managers/PlayersAccount.h"
#include "service/Interval.h"

namespace {
/// Tells how long it worked.
class Sundial : public Machine {};
/// Catches what falls into it.
class Bucket : public Machine {
public:
    Bucket() {
        canReceiveItemsFromDrop = true;
        // The zone is relative to the bucket: 100 wide and 20 high around its position.
        enterZoneRect = {-50, -10, 50, 10};
    }
};
const Registered<Sundial> sundial(Unlisted{"Sundial"});
const Registered<Bucket> bucket(Unlisted{"Bucket"});

double now(const ProvingWorld& place) { return place.world->getCurrentModelledMomentInWorldTime(); }
}  // namespace

// ---- clocks --------------------------------------------------------------------------------------------------------

TEST(Clocks, playMissedTimeOverFramesThatGrowWithIt) {
    // The catching up stretches with the absence but far more slowly: 11 frames for 1.5 seconds,
    // 107 for a minute and 297 for a whole day.
    for (const auto& [missed, frames] : {std::pair{1.5, 11}, {60., 107}, {86'400., 297}}) {
        ProvingWorld place;
        const Sundial* dial = place.put<Sundial>({0., 0.});
        place.begin();
        place.play(.1);
        const double before = dial->totalLifeTime;
        place.world->timeController->cheatForwardTime(missed);
        int played = 0;
        // The frame that ends the catching up is played but not counted, so frames + 1 were played
        // in all. The bound of 1000 keeps a world that never catches up from hanging the test.
        do place.play(.01, .01);
        while (place.world->isSpeedingTime() && ++played < 1000);
        EXPECT_EQ(frames, played) << missed;
        // The missed time comes on top of the .01 seconds that each frame lasts by itself.
        EXPECT_NEAR(missed + .01 * (frames + 1), dial->totalLifeTime - before, 1e-3);
        EXPECT_NEAR(place.world->getRealTime(), now(place), 1e-6);
    }
}

TEST(Clocks, squeezeNoNightIntoTheLastFramesOfAShortAbsence) {
    for (const bool isGift : {false, true}) {
        ProvingWorld place;
        place.begin();
        place.play(.1);
        Clock::advance(60'000);
        // Leaves five frames of the minute's catching up, so that the eight hours below arrive
        // just before its end.
        place.play(1.7);  // 102 of 107 frames
        // The same eight hours, once as a gift in seconds and once as a calendar that moved on in
        // milliseconds.
        isGift ? place.world->timeController->cheatForwardTime(28'800) : Clock::advance(28'800'000);
        int played = 0;
        do place.play(.01, .01);
        while (place.world->isSpeedingTime() && ++played < 1000);
        // The catching up is planned afresh: 268 more frames instead of eight hours pressed into
        // the last five.
        EXPECT_EQ(268, played) << isGift;
    }
}

TEST(Clocks, takeSlowFramesForNoAbsence) {
    ProvingWorld place;
    place.begin();
    // Two hundred frames of 1.2 seconds: slow, yet the player was there all the time.
    place.play(240, 1.2);
    EXPECT_FALSE(place.world->timeController->isAbsenceLong());
}

TEST(Clocks, letTheWorldBeSavedWithWhatThePlayerGotOnHisReturn) {
    ProvingWorld place;
    place.begin();
    for (const bool isRewarded : {true, false}) {
        place.play(1);
        Clock::advance(30'000);  // he watched a video
        if (isRewarded) place.world->receiveReward({REW_MORE_MONEY, 100});
        place.play(.1);
        EXPECT_TRUE(place.world->isSpeedingTime());
        // Missed time may be played over again from an older save only as long as nothing new was
        // given in the meantime; a reward ends that, since it would be lost.
        EXPECT_EQ(!isRewarded, place.world->timeController->isReplayable());
        // Finishes the catching up, so the next round starts in the present.
        place.play(3);
    }
}

TEST(Clocks, goOnWhenTheCalendarWasSetBack) {
    std::vector<double> saved;
    {
        ProvingWorld place;
        place.put<Sundial>({0., 0.});
        place.begin();
        place.play(5);
        place.world->timedBonusesController->createTimedBonus({.bonusType = TimedBonus::BON_TIMEFASTER,
                                                               .bonusVal = 3,
                                                               .timeOfStart = now(place),
                                                               .timeOfEnd = now(place) + 10});
        place.world->save2Ar(saved);
    }
    // Thirty days back: the saved end of the bonus now lies a month ahead.
    Clock::takeOver(Clock::seconds() - 30 * 86'400);
    ProvingWorld place;
    place.load(saved);
    const Machine* dial = place.world->objects[0];
    place.play(4);
    // Five seconds from before the save, then four at triple speed.
    EXPECT_NEAR(5 + 3 * 4, dial->totalLifeTime, .1);
    place.play(16);
    // Twenty seconds have passed since the load, ten of them at triple speed and ten at the usual
    // one, which with the first five makes 45.
    EXPECT_NEAR(5 + 3 * 10 + 10, dial->totalLifeTime, .1);  // the bonus did not last for a month

    Interval second(1);
    EXPECT_TRUE(second.isDue(1000));
    // A clock that jumps back does not fire, but the interval counts on from there: 501 is just
    // one second later and not yet due, 501.1 is. Otherwise it would stay silent until 1001.
    EXPECT_FALSE(second.isDue(500));
    EXPECT_FALSE(second.isDue(501));
    EXPECT_TRUE(second.isDue(501.1));
}

TEST(Clocks, neverCostASaveHoweverWrongTheCalendarWas) {
    constexpr double IN_1969 = -3600, IN_9999 = 2.534e11, TODAY = 1.8e9;
    std::vector<double> saved;
    {
        ProvingWorld place;
        place.put<Sundial>({0., 0.});
        place.begin();
        saved = place.save();
    }
    // Each save is the next load, so harm that a wrong calendar does would add up over the fifteen
    // visits.
    for (int round = 0; round < 5; ++round)
        for (const double calendar : {IN_1969, IN_9999, TODAY}) {
            Clock::takeOver(calendar);
            ProvingWorld place;
            place.load(saved);
            ASSERT_FALSE(place.world->loadController->hasFailed()) << round << ' ' << calendar;
            // Gives the world time to play whatever it takes for missed, so that the two seconds
            // measured next are ordinary ones.
            place.play(20);
            const double before = place.world->objects[0]->totalLifeTime;
            place.play(2);
            EXPECT_NEAR(2, place.world->objects[0]->totalLifeTime - before, .1) << round << ' ' << calendar;
            saved = place.save();
        }
}

TEST(Clocks, reckonNoAbsenceFromOrToADateBeforeTheGameWasMade) {
    constexpr double IN_1970 = 9e4, IN_2000 = 9.47e8, TODAY = 1.8e9, DAY = 86'400, YEAR = 365 * DAY;
    // Three visits in a row, each a load of the save before, and the life time expected at the
    // end. A visit dated too early adds nothing, and the last believable date is kept: after 1970
    // the third visit of the first row still counts one day from the first. From 2000 to today
    // nothing is reckoned, but eleven years between believable dates count in full.
    const struct {
        std::array<double, 3> visits;
        double missed;
    } cases[] = {{{TODAY, IN_1970, TODAY + DAY}, DAY},
                 {{TODAY, IN_2000, TODAY + DAY}, DAY},
                 {{IN_1970, IN_2000, TODAY}, 0},
                 {{IN_2000, TODAY, TODAY + DAY}, DAY},
                 {{TODAY, TODAY + 10 * YEAR, TODAY + 11 * YEAR}, 11 * YEAR}};
    for (const auto& [visits, missed] : cases) {
        std::vector<double> saved;
        double lifeTime = 0;
        for (const double calendar : visits) {
            Clock::takeOver(calendar);
            ProvingWorld place;
            place.put<Sundial>({0., 0.});
            // The first visit begins a new world; the later ones continue from the save.
            saved.empty() ? place.begin() : place.load(saved);
            place.stayAway(1);
            // The life time is part of the save, so the last visit shows the sum of them all.
            lifeTime = place.world->objects[0]->totalLifeTime;
            saved = place.save();
        }
        EXPECT_NEAR(missed, lifeTime, 60) << visits[0] << ' ' << visits[1];
    }

    Clock::takeOver(TODAY);
    ProvingWorld place;
    place.begin();
    // The world has begun at a good date; a restart under a bad one must not take that one over.
    Clock::takeOver(IN_1970);
    place.world->doRestart();
    EXPECT_NEAR(TODAY, now(place), 60) << "or its bonuses would not end for decades";
}

// ---- bonuses -------------------------------------------------------------------------------------------------------

TEST(TimedBonuses, meltAndPauseAndEnd) {
    TimedBonusesController bonuses;
    const TimedBonus tap{
        .bonusType = TimedBonus::BON_CLICKMOREPOWERFUL, .bonusVal = 2, .timeOfStart = 1000, .timeOfEnd = 1600};
    // Two equal bonuses become one, stronger and longer by the root of two: the gain of 1 grows to
    // 1.414, and the 600 seconds to 848.53, which ends it at 1848.53.
    bonuses.createTimedBonus(tap);
    bonuses.createTimedBonus(tap);
    EXPECT_NEAR(1 + std::sqrt(2), bonuses.getTapCoef(), 1e-9);
    EXPECT_NEAR(1848.53, bonuses.findTimedBonusOfType(tap.bonusType)->timeOfEnd, .01);

    bonuses.calcBonusesExpirationAtMoment(1100);
    // Paused at 1100 and resumed at 5000, the bonus has its end moved by those 3900 seconds, from
    // 1848.53 to 5748.53. Meanwhile the coefficient is 1, as if there were none.
    bonuses.toggleBonusPause(tap.bonusType);
    bonuses.calcBonusesExpirationAtMoment(5000);
    EXPECT_EQ(1, bonuses.getTapCoef());
    bonuses.toggleBonusPause(tap.bonusType);
    EXPECT_NEAR(5748.53, bonuses.findTimedBonusOfType(tap.bonusType)->timeOfEnd, .01);
    bonuses.calcBonusesExpirationAtMoment(5749);
    EXPECT_EQ(nullptr, bonuses.findTimedBonusOfType(tap.bonusType));
}

TEST(TimedBonuses, keepTheirLengthWhenTheWorldIsRestartedAfterTheCalendarWasCorrected) {
    ProvingWorld place;
    place.begin();
    place.world->timedBonusesController->createTimedBonus({.timeOfStart = now(place), .timeOfEnd = now(place) + 30});
    const double milliseconds = double(Clock::milliseconds());
    // What the next line adds is taken off here beforehand, so the calendar ends up exactly two
    // hours back.
    Clock::takeOver(Clock::seconds() - 7200 - milliseconds / 1000);
    Clock::advance(milliseconds);
    place.world->doRestart();
    const TimedBonus& bonus = *place.world->timedBonusesController->findTimedBonusOfType(TimedBonus::BON_TIMEFASTER);
    // The end must move with the calendar, or the bonus would last two hours longer.
    EXPECT_NEAR(now(place) + 30, bonus.timeOfEnd, .01);
}

TEST(TimedBonuses, givenWhileMissedTimeIsPlayedWaitForThePresent) {
    TimedBonusesController bonuses;
    // The second argument says that missed time is being played. A bonus created now is held back
    // until a call without it.
    bonuses.calcBonusesExpirationAtMoment(1000, true);
    for (int type : {TimedBonus::BON_TIMEFASTER, TimedBonus::BON_CLICKMOREPOWERFUL})
        bonuses.createTimedBonus({.bonusType = type, .bonusVal = 3, .timeOfStart = 1000, .timeOfEnd = 1030});
    // Though the bonuses were to run from 1000 to 1030, they have no effect on the missed time.
    EXPECT_EQ(1, bonuses.getSpeedCoefActingFromTo(1000, 9000));
    bonuses.calcBonusesExpirationAtMoment(9000, true);

    std::vector<double> cells;
    SaveWriter to(cells);
    bonuses.save2Ar(to);
    SaveReader from(cells, std::string(ConstLibrary::NGsaveNum));
    TimedBonusesController reopened;
    reopened.loadFromAr(from);
    reopened.calcBonusesExpirationAtMoment(20'000, true);
    // A bonus that was still waiting when saved comes back paused, so the toggle sets it going
    // rather than stopping it.
    reopened.toggleBonusPause(TimedBonus::BON_CLICKMOREPOWERFUL);
    EXPECT_EQ(3, reopened.getTapCoef()) << "whoever leaves now finds it paused";

    // The first call in the present starts both bonuses: from 9100 they have their full 30
    // seconds.
    bonuses.calcBonusesExpirationAtMoment(9100);
    EXPECT_EQ(3, bonuses.getTapCoef()) << "nor may the last of the missed time use it up";
    EXPECT_EQ(3, bonuses.getSpeedCoefActingFromTo(9101, 9129));
    // Only waiting bonuses are spared. These already ran, so they end at 9130 even though time is
    // being missed again.
    bonuses.calcBonusesExpirationAtMoment(9130, true);
    EXPECT_EQ(1, bonuses.getTapCoef()) << "what ran before the time was missed runs out in it";
}

TEST(TimedBonuses, givenWhileMissedTimeIsPlayedRunAsSoonAsTheWorldIsRestarted) {
    ProvingWorld place;
    place.begin();
    place.world->timeController->cheatForwardTime(3600);
    // Half a second is too short to catch up with an hour, so the bonus below is given in the
    // midst of it.
    place.play(.5);
    place.world->timedBonusesController->createTimedBonus({.timeOfStart = now(place), .timeOfEnd = now(place) + 30});
    place.world->doRestart();
    const TimedBonus& bonus = *place.world->timedBonusesController->findTimedBonusOfType(TimedBonus::BON_TIMEFASTER);
    // The restart drops the rest of the missed time, so there is nothing left to wait for.
    EXPECT_FALSE(bonus.isWaiting) << "or the save that follows would keep it paused";
    EXPECT_NEAR(now(place) + 30, bonus.timeOfEnd, 1e-3);
}

TEST(TimedBonuses, givenJustBeforeMissedTimeIsPlayedWaitForThePresentToo) {
    ProvingWorld place;
    place.begin();
    for (const bool wasAway : {false, true}) {
        place.play(1);
        // Either way the missed time is already due, but no frame has played any of it when the
        // boost arrives.
        if (wasAway)
            Clock::advance(50'000);  // he watched a video for the second reward
        else
            place.world->receiveReward({REW_TIME_FORWARD, 3600});
        place.world->receiveReward({REW_TAP_BOOST, 3, 60});
        place.play(20);
        // An hour is caught up in fewer than 297 frames, under 5 of these 20 seconds, and the
        // boost lasts 60. Had it run through the missed hour, it would be gone by now.
        EXPECT_EQ(3, place.world->getTapCoef());
        place.play(60);
        EXPECT_EQ(1, place.world->getTapCoef());
    }
}

TEST(TimedBonuses, countForTheirShareOfAStep) {
    // The bonus is multiplied by its share of the step and never falls below 1. From 50 to 150 it
    // covers half, and 4 times .5 is 2; from 90 to 190 it covers a tenth, and .4 is raised to 1.
    const struct { double from, to, value; } steps[] = {{0, 100, 4}, {50, 150, 2}, {90, 190, 1}, {100, 150, 1}};
    TimedBonusesController bonuses;
    bonuses.createTimedBonus({.bonusVal = 4, .timeOfEnd = 100});
    for (const auto& [from, to, value] : steps)
        EXPECT_DOUBLE_EQ(value, bonuses.getSpeedCoefActingFromTo(from, to)) << from;
}

// ---- triggers ------------------------------------------------------------------------------------------------------

TEST(Triggers, fireOnceTheNewestFirst) {
    TriggerController triggers;
    std::string told;
    bool isTime = false;
    const auto always = [] { return true; };
    triggers.registerTrigger({always, [&] { told += "a"; }, false, 3});
    triggers.registerTrigger({[&] { return isTime; }, [&] { told += "b"; }});
    // With its third value true this one never acts, not even when its condition holds.
    triggers.registerTrigger({[&] { return isTime; }, [&] { told += "c"; }, true});
    triggers.registerTrigger({always, [&] {
                                  told += "d";
                                  triggers.registerTrigger({always, [&] { told += "e"; }});
                              }});
    // The check runs from the newest back to the oldest, so d comes before a. What d registers
    // meanwhile waits for the next check.
    triggers.doChecking();
    EXPECT_EQ("da", told);
    isTime = true;
    triggers.doChecking();
    // Another check changes nothing, as triggers that have acted do not act again.
    triggers.doChecking();
    EXPECT_EQ("daeb", told);
    // The trigger with number 3 has acted and gives 1; an unknown number gives 0 instead of
    // failing.
    EXPECT_EQ(1, triggers.getParamOfId(3));
    EXPECT_EQ(0, triggers.getParamOfId(40));
}

TEST(Triggers, areForgottenWhenAnActionBeginsANewRun) {
    TriggerController triggers;
    std::string told;
    const auto always = [] { return true; };
    triggers.registerTrigger({always, [&] { told += "old"; }});
    // Registered last, so it acts first and clears the older one before its turn comes.
    triggers.registerTrigger({always, [&] {
                                  triggers.clearAll();
                                  triggers.registerTrigger({always, [&] { told += "new"; }});
                              }});
    triggers.doChecking();
    // The check that was under way must neither go on to the forgotten trigger nor start on the
    // new one.
    EXPECT_EQ("", told);
    triggers.doChecking();
    EXPECT_EQ("new", told);
}

// ---- statistics ----------------------------------------------------------------------------------------------------

TEST(Statistics, tellRunsApart) {
    // The report takes its words from this global, so it has to exist first.
    Translator::translator = make<Translator>();
    CoinsStatsController statistics;
    statistics.registerEarning(100, Earning::COINS_FROM_TAPS);
    statistics.registerEarning(7, Earning::ITEMS_LOST);
    // Begins a new run: the current earnings start from zero, while the total and the session's
    // list keep the 100 from before.
    statistics.reset();
    statistics.registerEarning(50, Earning::REWARDS);
    // The 7 lost items are listed in the report but are not earnings, so the total is 100 plus 50.
    EXPECT_EQ(150, statistics.totalEarningsAllRuns);
    EXPECT_EQ(50, statistics.totalEarningsThisRound);
    EXPECT_EQ(
        "Total earnings: 150; Current earnings: 50; Coins from rewards: 50; \n\n------Current session-------\n"
        "Coins from taps: 100; Coins from rewards: 50; Items lost: 7; ",
        statistics.generateEarningReport(false));
}

// ---- exploration ---------------------------------------------------------------------------------------------------

TEST(Exploration, growsByOneRequirementASecond) {
    PlayersAccount::account = make<PlayersAccount>();
    const MiscSaveData& progress = *PlayersAccount::account->miscSaveData;
    ProvingWorld place;
    const ObjectClass* cog = classOf<Cogwheel>();
    const auto isLarge = [](const ProcessorOfItems& object) { return as<const Cogwheel>(&object)->radiuses[0] > 100; };
    ExplorationPercentageController& explored = *place.world->explPercController;
    // A fulfilled requirement is worth 10 points and a half fulfilled one nothing: of two cogs
    // wanted, one does not count.
    explored.registerExplorationRequirements({{.requiredClass = cog, .requiredMatches = 2},
                                              {.requiredClass = classOf<TrackWithRolling>()},
                                              {.requiredClass = cog, .purchCode = 12},
                                              {.requiredClass = cog, .checkerFunction = isLarge},
                                              {.requiredClass = cog, .requiredLevel = 5}});
    Cogwheel* first = place.put<Cogwheel>({0., 0., 1., 1., 30.});
    // An object that can still be rolled back is in the world but must not count yet, or the pair
    // and the large cog would be fulfilled at once.
    Cogwheel* ghost = static_cast<Cogwheel*>(place.factory->createObjectOfClass(cog, {0., 0., 1., 1., 200.}, true));
    // Level and code just miss: the level must be 5 exactly, and of 30'013 the last digits are
    // compared with 12.
    first->upgradeLevel = 6;
    first->purchaseCode = 30'013;
    place.put<TrackWithRolling>({0., 0., 100., 0.});
    place.begin();
    place.play(8);
    // Only the track counts so far.
    EXPECT_EQ(10, explored.progressExplorationScore());
    ghost->canBRolledBack = false;
    first->upgradeLevel = 5;
    first->purchaseCode = 30'012;
    // One requirement is granted a second, so eight seconds are ample for the remaining four.
    place.play(8);
    EXPECT_EQ(50, explored.progressExplorationScore());
    EXPECT_EQ(50, progress.getWorldExplorationValueInCurrentGame(4));
    // The account is global, and progress refers into it, so it is let go only after the last
    // check.
    PlayersAccount::account = nullptr;
}

// ---- the drop grid -------------------------------------------------------------------------------------------------

TEST(DropGrid, findsTheNearestThatCatches) {
    ProvingWorld place;
    TrackWithRolling* slope = place.put<TrackWithRolling>({200., 400., 300., 500.});
    place.put<TrackWithRolling>({250., 410., 250., 440.});  // upright, so nothing can land on it
    // The lower bucket is put first, so the order of building cannot pass for the order of height.
    Bucket* low = place.put<Bucket>({250., 900.});
    Bucket* high = place.put<Bucket>({250., 700.});
    place.begin();
    const Coin* coin = place.put<Coin>({0., 0., 1.});
    const GridOfDropReceivers& grid = *place.world->gridOfDropReceivers;
    const auto find = [&](double x, double y) { return grid.findClosestItemWhere2FallFrom({x, y}, coin); };
    EXPECT_EQ(slope, find(250, 100).processor);
    // At x 250 the slope is halfway down, at y 450, which is 350 below the start.
    EXPECT_EQ(350, find(250, 100).distance);
    EXPECT_EQ(slope, find(200, 100).processor);
    // A track catches at its start but not at its end, while the bucket's zone still reaches x
    // 300.
    EXPECT_EQ(high, find(300, 100).processor);  // the track ends there
    EXPECT_EQ(high, find(250, 460).processor);
    // The upper bucket's zone begins at 690, so from 695 its mouth is already missed.
    EXPECT_EQ(low, find(250, 695).processor);
    EXPECT_EQ(nullptr, find(250, 2000).processor);
    EXPECT_EQ(nullptr, find(350, 100).processor);

    // A machine that has left the world is neither found nor remembered.
    EXPECT_EQ(high, slope->endDropProp()->downReceiverObj);
    high->prepare4Removal();
    place.play(.1);
    EXPECT_EQ(low, find(250, 460).processor);
    EXPECT_EQ(low, slope->endDropProp()->downReceiverObj);
}

TEST(AutoClicker, tapsOnceInAStepThatIsFarEnoughFromTheLastTap) {
    // Counts taps in place of a machine's usual response.
    struct Tapped : Machine {
        void clickEffect() override { ++taps; }
        int taps = 0;
    };
    // Made before the clicker, which is handed a reference to it, and so destroyed after it.
    const Ref<Tapped> machine = make<Tapped>();
    AutoClicker clicker(*machine);
    clicker.startClicking(true);
    // However long the step, it brings one tap at most: from .25 to 100 the count rises only to 3.
    // A clock that goes back to 50 still taps, but .1 seconds after that is too soon.
    for (const auto& [moment, taps] : {std::pair{.2, 1}, {.25, 2}, {100, 3}, {50, 4}, {50.1, 4}}) {
        clicker.doStep(moment);
        EXPECT_EQ(taps, machine->taps) << moment;
    }
    clicker.stopClicking();
    // The moment is far enough from the last tap, so only the stop can hold this one back.
    clicker.doStep(200);
    EXPECT_EQ(4, machine->taps);
}
