/*
 * Drives balloons, the pumps that blow them up, the beacon that shortens their stay and the fueler
 * that carries ore to it. The tests play the world in small steps until a balloon enters a given
 * phase, then check its position, coins and counters. Coins that it drops at home fall into a
 * Till, which turns them into money, so world->money shows what really arrived. Several tests set
 * fields directly to reach a state at once, and others compare a long absence or a loaded save
 * with ordinary play.
 */
#include <gtest/gtest.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/descendants/machines/workshop/Booster4ClassicPump.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonBeacon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonPump.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBeaconFueler.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "managers/Assets.h"
#include "platform/Bitmap.h"

namespace {
/// Catches all that falls.
class Till : public Machine {
public:
    Till() {
        // Both settings are needed to catch falling items: the permission, and a zone 400 to
        // either side and 20 high that ends at the machine's own height.
        canReceiveItemsFromDrop = true;
        enterZoneRect = {-400, -20, 400, 0};
    }
    void receiveEnteringItem(ItemTransported* item, bool) override {
        // The value is read before the item is consumed.
        world().fixMoneyEarnings(item->transportedValue());
        consumeItem(item);
    }
};
const Registered<Till> till(Unlisted{"Till"});

struct Airfield : ProvingWorld {
    Airfield() {
        // With its centre at 480 the till reaches from 80 to 880, and so lies under the balloons'
        // home at 300.
        put<Till>({480, 1500});
        begin();
    }
    // The last two numbers are the home, 300 and 900, to which the balloon returns; number tells
    // how many balloons it stands for.
    ClassicBalloon* launch(double number = 1) { return put<ClassicBalloon>({480, 1200, number, 300, 900}); }
    void flyUntil(const ClassicBalloon* balloon, ClassicBalloon::Phase phase) {
        // Steps of .05 stop soon after the phase begins, which keeps positions close to its start.
        // A failure leaves only this helper, and the test goes on.
        ASSERT_TRUE(playUntil([=] { return balloon->phase() == phase; }, 50, .05)) << phase;
    }
    ClassicBeaconFueler* moorAt(ClassicMine* mine) {
        // The mooring is a fixed offset from the mine: a mine at 100, 1200 has its fueler at 178,
        // 921.
        auto* fueler = put<ClassicBeaconFueler>({mine->x() + 78, mine->y() - 279});
        link<MachineFuelBase>(mine, fueler, 1);
        return fueler;
    }
    // Merges by hand what the world would not merge on screen. Comparing arId takes each pair once
    // and lets the lower one survive. A balloon that was merged stays in the list until its
    // removal, so it is skipped as a survivor.
    void mergeBalloons() {
        for (ClassicBalloon* first : factory->findAll<ClassicBalloon>())
            for (ClassicBalloon* other : factory->findAll<ClassicBalloon>())
                if (other->arId > first->arId && !first->isQueued4Removal && first->canGlueMachine(other)) {
                    // The survivor is in the list too, because the averages and sums are taken
                    // over all that is passed.
                    first->aggregatePropsFromGluedObjects({first, other});
                    other->prepare4Removal();
                }
    }
};
}  // namespace

TEST(BalloonPump, blowsUpABalloonWithTwentyTapsOrOneMore) {
    Airfield place;
    auto* pump = place.put<ClassicBalloonPump>({480, 1200});
    const auto tap = [&] {
        Airfield::tap(pump);
        place.play(1);
    };
    for (int taps = 0; taps < 20; ++taps) {
        // Checked before each tap, so the first nineteen are shown to be too few, while the state
        // after the twentieth is left open.
        EXPECT_EQ(0, place.world->calcObjectsOfType<ClassicBalloon>());
        tap();
    }
    tap();
    // The balloon may need a while to get off the pump, hence the wait of up to 20 seconds.
    EXPECT_TRUE(place.playUntil([&] { return place.world->calcObjectsOfType<ClassicBalloon>() == 1; }, 20));
}

TEST(BalloonPump, releasesAllThatAreReadyAsOneButOnlyWhenTheSilkIsFull) {
    // The frames are a shared static list, filled only while the two pumps are put down and
    // emptied before anything is played.
    Assets::ARX_BALLOONBLOWER_BLOWBALLOON.assign(6, make<Texture>(make<TexturePage>(Bitmap(1, 1))));
    Airfield place;
    auto* seen = place.put<ClassicBalloonPump>({480, 1200});
    // Far outside the view, unlike the pump at 480.
    auto* unseen = place.put<ClassicBalloonPump>({5000, 1200});
    Assets::ARX_BALLOONBLOWER_BLOWBALLOON.clear();
    auto* link = place.link<StandardBoosterConnection>(place.put<Booster4ClassicPump>({480, 1135}), seen, 1);
    link->addBonusPoints(15);
    for (Machine* pump : {seen, unseen}) pump->receivePhase(21);

    place.play(8, .07);
    // Just one hundredth of the 15 bonus points is spent, although the pump has not let go of a
    // balloon yet.
    EXPECT_DOUBLE_EQ(15 * .99, link->bonusStored);
    EXPECT_EQ(0, place.world->calcObjectsOfType<ClassicBalloon>());
    place.play(4, .07);
    ASSERT_EQ(1, place.world->calcObjectsOfType<ClassicBalloon>());
    // A single balloon carries all 2.5, and the statistics and the pump's own earnings count the
    // same amount.
    EXPECT_NEAR(2.5, place.factory->find<ClassicBalloon>()->numMerged, 1e-9);
    EXPECT_NEAR(2.5, place.earned(Earning::BALLOONS_PRODUCED), 1e-9);
    EXPECT_NEAR(2.5, seen->lifetimeEarnings, 1e-9);
    // The balloon in the air is therefore the other pump's; this one still holds its own.
    EXPECT_EQ(1, unseen->balloons.waiting().number);
}

TEST(BalloonPump, isNotHeldUpByACalendarThatWasSetBack) {
    Airfield place;
    auto* pump = place.put<ClassicBalloonPump>({480, 1200});
    pump->balloons.add(1);
    std::vector<double> cells;
    SaveWriter to(cells);
    pump->saveProperties(to);
    // Relies on the pump writing its moment in real time last: a property saved after it would be
    // overwritten here instead. The added 86,400 seconds put that moment a day ahead, as if the
    // calendar had since been set back.
    cells.back() = place.world->getRealTime() + 86'400;
    SaveReader from(cells, std::string(ConstLibrary::NGsaveNum), 2);
    pump->loadProperties(from);
    place.play(4, .1);
    // Four seconds are enough to release the balloon; waiting for the saved moment would take a
    // day.
    EXPECT_EQ(0, pump->balloons.waiting().number);
}

TEST(Balloon, bringsTwoCoinsForEachOfItsNumberAndDropsThemAtHome) {
    Airfield place;
    ClassicBalloon* balloon = place.launch(3);
    place.flyUntil(balloon, ClassicBalloon::AWAY);
    // The length of the stay for a balloon without earlier flights; it grows with the flights
    // made.
    EXPECT_EQ(500, balloon->neededPhi2ChangeState);
    place.flyUntil(balloon, ClassicBalloon::HOMEWARD);
    // Two coins for each of the three balloons that it stands for.
    EXPECT_EQ(6, balloon->draggedCoinVal);
    EXPECT_EQ(6, place.earned(Earning::BALLOONS_BROUGHT));
    place.flyUntil(balloon, ClassicBalloon::RETURN);
    EXPECT_NEAR(300, balloon->x(), 3);
    EXPECT_NEAR(900, balloon->y(), 6);
    // Time for the coins to fall from the balloon into the till.
    place.play(1.5, .05);
    EXPECT_EQ(6, place.world->money);
    EXPECT_EQ(0, balloon->draggedCoinVal);
}

TEST(Balloon, thatComesHomeEmptyDropsNoCoin) {
    Airfield place;
    ClassicBalloon* balloon = place.launch();
    place.flyUntil(balloon, ClassicBalloon::HOMEWARD);
    // The value and the number of coins are both cleared, so neither can cause a drop.
    balloon->draggedCoinVal = balloon->draggedCoinItems = 0;
    place.flyUntil(balloon, ClassicBalloon::RETURN);
    EXPECT_TRUE(place.world->items.isEmpty());
}

TEST(Balloon, tappedOnItsWayHomeThrowsFiveTimesItsCoinsAndTurnsWhereItIs) {
    Airfield place;
    ClassicBalloon* balloon = place.launch(50);
    place.flyUntil(balloon, ClassicBalloon::HOMEWARD);
    place.play(.5, .05);
    const Point before = balloon->position();
    ProvingWorld::tap(balloon);
    // One tiny step lets the tap take effect while the balloon hardly moves, so a jump to its home
    // would show at once.
    place.play(.001, .001);
    EXPECT_EQ(ClassicBalloon::RETURN, balloon->phase());
    EXPECT_NEAR(before.x, balloon->x(), 1);
    EXPECT_NEAR(before.y, balloon->y(), 1);
    // Fifty balloons carry 100 coins. The tap makes that 500, and only the 400 on top are booked
    // to it, since the 100 were counted when they were brought.
    EXPECT_EQ(400, place.earned(Earning::TAPS_ON_BALLOONS));
    EXPECT_DOUBLE_EQ(1.1, balloon->getOmegaCoefFromParams());
    place.play(3, .05);
    EXPECT_EQ(500, place.world->money);
}

TEST(Balloon, mergesWithThoseNearbyInTheSamePhase) {
    Airfield place;
    ClassicBalloon *big = place.launch(3), *small = place.launch(1);
    big->numFlightsMade = 2, big->draggedCoinVal = 5;
    small->numFlightsMade = 6, small->draggedCoinVal = 7, small->outputVal = 2;
    EXPECT_FALSE(big->canBGluedOnScreen());
    // At 981 it is 501 units away, which is too far.
    EXPECT_FALSE(big->canGlueMachine(place.put<ClassicBalloon>({981, 1200})));
    place.mergeBalloons();
    EXPECT_EQ(4, big->numMerged);
    // Output and flights are averaged by number: (3 * 1 + 1 * 2) / 4 = 1.25 and (3 * 2 + 1 * 6) /
    // 4 = 3. The coins are simply added, 5 + 7 = 12.
    EXPECT_EQ(1.25, big->outputVal);
    EXPECT_EQ(3, big->numFlightsMade);
    EXPECT_EQ(12, big->draggedCoinVal);

    place.flyUntil(big, ClassicBalloon::OUTBOUND);
    // The new balloon is still in its first phase, so the two no longer match.
    EXPECT_FALSE(big->canGlueMachine(place.launch()));
}

TEST(Beacon, takesOverTheBalloonsThatAreAwayAndShortensTheirStay) {
    Airfield place;
    ClassicBalloon* balloon = place.launch(3);
    // Set before the flight, because earlier flights lengthen the stay: 610.46 here in place of
    // 500.
    balloon->numFlightsMade = 10;
    place.flyUntil(balloon, ClassicBalloon::AWAY);
    EXPECT_NEAR(610.46, balloon->neededPhi2ChangeState, .01);
    auto* beacon = place.put<ClassicBalloonBeacon>({600, 1200});
    place.play(1.1, .05);
    // The beacon appears when the stay has already begun and still cuts it to half.
    EXPECT_NEAR(305.23, balloon->neededPhi2ChangeState, .01);
    place.flyUntil(balloon, ClassicBalloon::RETURN);
    // The balloon now comes back to the beacon, 88 to the right of its centre, and not to its own
    // home at 300.
    EXPECT_NEAR(688, balloon->x(), 3);
    // Wear grows by the number that a balloon stands for, here from 1 by 3; a fresh charge sets it
    // back to 1.
    EXPECT_NEAR(4, beacon->decreasingPower, .01);

    beacon->receiveCharge(10);
    EXPECT_EQ(1, beacon->decreasingPower);
    place.flyUntil(balloon, ClassicBalloon::AWAY);
    EXPECT_EQ(200, balloon->neededPhi2ChangeState);
}

TEST(Beacon, fadesFasterWhenItIsWorn) {
    // Both times fit 2000 / (1 + ln(wear)): a wear of 1 gives 2000, and a wear of 7 gives 2000 /
    // 2.946 = 678.9.
    for (const auto& [wear, halfLife] : {std::pair{1., 2000.}, {7., 678.9}}) {
        Airfield place;
        auto* beacon = place.put<ClassicBalloonBeacon>({600, 1200});
        for (int i = 0; i < 3; ++i) ProvingWorld::tap(beacon);
        EXPECT_EQ(5, beacon->getBalloonExpeditingCoef());
        beacon->decreasingPower = wear;
        // Reckoned in a single step from the last moment, so the result cannot depend on the size
        // of frames. The power left by three taps halves from 3 to 1.5.
        beacon->calcStateInMoment(beacon->lastCalculatedMomentInSeconds + halfLife);
        EXPECT_NEAR(1.5, beacon->storedPower, .001);
    }
}

TEST(Fueler, waitsForOreThenTakesWhatItHoldsToTheBeacon) {
    Airfield place;
    auto* mine = place.put<ClassicMine>({100, 1200});
    ClassicBeaconFueler* fueler = place.moorAt(mine);
    mine->oreOutside = 250;
    place.play(5, .1);
    EXPECT_EQ((Point{178, 921}), fueler->position()) << "there is no beacon yet";
    // The ore is taken away before the beacon is placed, so the fueler has a goal but nothing to
    // carry and must wait.
    mine->oreOutside = 0;
    auto* beacon = place.put<ClassicBalloonBeacon>({900, 1200});
    place.play(2, .1);
    EXPECT_EQ(ClassicBeaconFueler::WAITING, fueler->currentMovePhaseId);

    mine->oreOutside = 250;
    for (int i = 0; i < 2; ++i) ProvingWorld::tap(fueler);
    // Each tap adds .5 to a speed of 1. One is used up by the trip, so 1.5 is left on arrival.
    EXPECT_EQ(2, fueler->getOmegaCoefFromParams());
    place.play(.1, .1);
    // A full load of 100 is taken in one go, and the mine keeps the other 150.
    EXPECT_EQ(100, fueler->oreInside);
    EXPECT_EQ(150, mine->oreOutside);
    // Stops where the fueler has reached the beacon but has not unloaded, so the power is still
    // zero; the next .3 seconds bring the change.
    place.play(7.85, .05);
    EXPECT_EQ((Point{650, 600}), fueler->position());
    EXPECT_EQ(0, beacon->storedPower);
    place.play(.3, .05);
    // The tolerance leaves room for the power that fades in the meantime.
    EXPECT_NEAR(100, beacon->storedPower, .1);
    EXPECT_EQ(1.5, fueler->getOmegaCoefFromParams());
    EXPECT_EQ(-1, fueler->objScaleX);

    const UpgradedParam* capacity = fueler->getUpgradedParams()[0];
    // Level 10 doubles what level 9 holds, and from there a level adds 200.
    for (const auto& [level, ore] : {std::pair{1, 200}, {9, 1000}, {10, 2000}, {11, 2200}})
        EXPECT_EQ(ore, capacity->getValue4Level(level));
}

TEST(Fueler, makesInAnAbsenceTheTripsThatItWouldHaveMadeAndSurvivesAnyPhase) {
    const auto carried = [](double absence, double played) {
        Airfield place;
        auto* mine = place.put<ClassicMine>({100, 1200});
        place.put<ClassicBalloonBeacon>({900, 1200});
        ClassicBeaconFueler* fueler = place.moorAt(mine);
        fueler->ownOmega = 1;
        // So much ore that the mine cannot run dry; what is missing at the end is what the fueler
        // took.
        mine->oreOutside = 1e6;
        place.play(1, .1);
        // The clock takes milliseconds. The play that follows has to catch up with the whole
        // absence.
        Clock::advance(absence * 1000);
        place.play(4);
        place.play(played, .5);
        const double ore = 1e6 - mine->oreOutside;
        // The ore is read before this, so the huge phase cannot change the result. The step after
        // it merely has to come to an end.
        fueler->gatheredPhiInCurrentState = 1e300;
        place.play(.1, .1);
        return ore;
    };
    // An hour of play and an hour of absence may differ by one load of 100.
    EXPECT_NEAR(carried(0, 3600), carried(3600, 0), 100);
}

TEST(Balloons, goOnFromASaveAsTheyWouldHave) {
    Airfield place;
    ClassicBalloon* balloon = place.launch(3);
    auto* mine = place.put<ClassicMine>({100, 1200});
    mine->oreOutside = 70;
    place.put<ClassicBalloonBeacon>({900, 1200})->receiveCharge(5);
    place.moorAt(mine);
    place.flyUntil(balloon, ClassicBalloon::HOMEWARD);

    ProvingWorld again;
    again.load(place.save());
    const auto playBoth = [&](double seconds) {
        // The first world's play moves the clock, which both worlds share, so the second only
        // makes its move on the same time. Playing both would pass the time twice.
        for (double time = 0; time < seconds; time += .1) place.play(.1, .1), again.world->makeAMoveOnFrame();
    };
    playBoth(1);
    for (const Machine* machine : place.world->objects) {
        // Partners are found by arId as an index, which works because a load gives the objects the
        // same numbers.
        EXPECT_NEAR(machine->x(), again.world->objects[machine->arId]->x(), .01) << machine->myClass->name;
        EXPECT_NEAR(machine->y(), again.world->objects[machine->arId]->y(), .01) << machine->myClass->name;
    }
    EXPECT_EQ(6, again.factory->find<ClassicBalloon>()->draggedCoinVal);
    playBoth(20);
    EXPECT_NEAR(place.factory->find<ClassicBalloonBeacon>()->storedPower,
                again.factory->find<ClassicBalloonBeacon>()->storedPower, .5);
    // The beacon had 5 and the mine 70, so more than 70 after some fading means that the loaded
    // fueler did deliver its ore.
    EXPECT_GT(again.factory->find<ClassicBalloonBeacon>()->storedPower, 70);
}

TEST(Balloon, reckonsALongStepInExpeditionsAsLongAsItsLastAndKeepsWhatItMayNotDropYet) {
    Airfield place;
    ClassicBalloon* balloon = place.launch(3);
    place.flyUntil(balloon, ClassicBalloon::RETURN);
    // One whole round at the present length of stay; fifty of them are handed over as a single
    // phase.
    const double expedition = 2 * (balloon->neededPhi2ChangeState + 100) + 510.1;
    balloon->gatheredPhiInCurrentState = 50 * expedition;
    place.play(.1, .05);
    EXPECT_EQ(ClassicBalloon::RETURN, balloon->phase());
    // The first flight was made before the step, and fifty came with it. Their 50 * 6 coins are
    // still on board, because the balloon may not drop them yet.
    EXPECT_EQ(51, balloon->numFlightsMade);
    EXPECT_EQ(50 * 6, balloon->draggedCoinVal);

    place.flyUntil(balloon, ClassicBalloon::HOMEWARD);
    place.flyUntil(balloon, ClassicBalloon::RETURN);
    place.play(2, .05);
    // One more flight brings the number to 52, and all their coins have reached the till: 312.
    EXPECT_EQ(52 * 6, place.world->money);
}
