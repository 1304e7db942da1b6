/*
 * Follows coins from the air over tracks and machines to the safe, and checks what they show,
 * where they are and what they pay. A coin is put into the world, set falling with startFreeFall
 * and moved on as time is played; its mover object tells what carries it, and null means that it
 * is falling. Money and the pool show how its way ended. Several tests cover the same way in small
 * steps and in a single long one, since both must end alike.
 */
#include <gtest/gtest.h>

#include "ProvingGround.h"
#include "ProvingWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/descendants/items/city/FlyingCoin.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "platform/Bitmap.h"

namespace {
/// What a coin shows: the frame of its base, then its digits.
std::string faceOf(const Sprite& coin) {
    std::string shown = std::to_string(as<Clip>(coin.child(0))->frame()) + ":";
    // Child 0 is the base, so digits start at 1. Hidden digits and children that are no clips are
    // skipped.
    for (int i = 1; i < coin.count(); ++i)
        if (const Clip* digit = as<Clip>(coin.child(i)); digit && digit->visible())
            shown += std::to_string(digit->frame());
    return shown;
}

/// A coin that is to roll down two tracks into a safe.
Coin* startCoin(ProvingWorld& place) {
    // The first track sinks to the right and ends at x 400, above the second, which sinks to the
    // left and ends at x 250, straight above the safe. The coin starts over the first one. Moving
    // one of them breaks the chain.
    place.put<TrackWithRolling>({100., 100., 400., 110.});
    place.put<TrackWithRolling>({450., 200., 250., 220.});
    place.put<Safe>({250., 500.});
    place.begin();
    Coin* coin = place.put<Coin>({150., 50., 25., 1., 0., 0.});
    coin->startFreeFall();
    return coin;
}

/// Takes one item and keeps it.
class Cup : public Machine {
public:
    Cup() {
        // One slot and a processing time of 1e9 seconds: whatever enters stays for the whole test,
        // so the cup is full from its first coin on.
        isNumberOfSlotsFixed = true;
        slots4MovedObjects.resize(1);
        time4FullProcessing = 1e9;
    }
};
const Registered<Cup> cup(Unlisted{"Cup"});
}  // namespace

TEST(Coins, showTheirLeadingDigits) {
    // One blank picture serves for all frames, as only frame numbers are compared.
    const Ref<Texture> picture = make<Texture>(make<TexturePage>(Bitmap(1, 1)));
    Assets::NEX_COIN_BASES.assign(8, picture);
    Assets::NEX_COIN_DIGS.assign(10, picture);
    ProvingWorld place;
    Coin* coin = place.put<Coin>({0., 0., 1., 1., 0., 0.});
    // The base counts factors of a hundred and the digits tell how many: 1234 is 12 hundreds, so
    // "1:12", and 12345 is one ten-thousand, so "2:1". Fractions are rounded first, which lifts
    // 99.5 to 100, but leading digits are cut, so 99999 shows 9. 1e16 is one factor beyond the
    // eight bases and shows the first again; -5 shows as 1.
    const std::pair<double, std::string> faces[] = {
        {1, "0:1"},     {99.4, "0:99"}, {99.5, "1:1"},
        {1234, "1:12"}, {12345, "2:1"}, {99999, "2:9"},
        {1e16, "0:1"},  {-5, "0:1"},    {std::numeric_limits<double>::infinity(), "1:1"}};
    for (const auto& [value, face] : faces) {
        coin->setTransportedValue(value);
        coin->actualizeVisualsFromCurrentPhaseAndState();
        EXPECT_EQ(face, faceOf(*coin)) << value;
    }
    // The last value was infinity, which the coin has replaced by 100.
    EXPECT_EQ(100, coin->transportedValue());
    // These lists are shared by the whole program, so they are emptied for the tests that follow.
    Assets::NEX_COIN_BASES.clear();
    Assets::NEX_COIN_DIGS.clear();
}

TEST(Coins, rollTheFasterTheSteeperTheTrack) {
    ProvingWorld place;
    // Apart from the last, the tracks are 300 long (212.132 is 300 over the root of 2), so only
    // the slope makes the difference. As y grows downwards, {0, 300} is the steepest descent with
    // 2 seconds and {0, -300} the climb with 6. A track without length still takes .01 seconds
    // rather than none.
    const struct {
        double endX, endY, seconds;
    } tracks[] = {{300, 0, 3}, {-300, 0, 3}, {212.132, 212.132, 2.21637}, {0, 300, 2}, {0, -300, 6}, {0, 0, .01}};
    for (const auto& [endX, endY, seconds] : tracks)
        EXPECT_NEAR(seconds, place.put<TrackWithRolling>({0., 0., endX, endY})->time4FullProcessing, .0001)
            << endX << " " << endY;
}

TEST(Tracks, crossALineOnlyWithOneEndBeyondIt) {
    ProvingWorld place;
    const Mover* track = place.put<TrackWithRolling>({0., 0., 200., 100.});
    // The start belongs to the track and the far end does not: y 0 is crossed at x 0, y 25 at x
    // 50, y 100 nowhere.
    const std::pair<double, std::optional<double>> crossings[] = {{-1, {}}, {0, 0}, {25, 50}, {100, {}}};
    for (const auto& [y, x] : crossings) {
        EXPECT_EQ(x, track->getIntersectionFromHorzLine(y)) << y;
        // The track is twice as wide as it is high, so the vertical line at 2 * y meets it at
        // height y.
        EXPECT_EQ(x ? std::optional(y) : std::nullopt, track->getIntersectionFromVertLine(2 * y)) << y;
    }
}

TEST(Tracks, findTheirFirstItemBeyondEmptySlots) {
    ProvingWorld place;
    Mover* track = place.put<TrackWithRolling>({0., 0., 300., 0.});
    EXPECT_EQ(nullptr, track->findFirstProcessedItem());
    Coin* const coins[] = {place.put<Coin>({}), place.put<Coin>({})};
    for (Coin* coin : coins) track->registerMovedObjectAtNextFreeSlot(coin);
    // Empties the first slot but leaves the second taken, so a search that looked only at the
    // first would find nothing.
    track->clearSlotFromItem(coins[0]);
    EXPECT_EQ(coins[1], track->findFirstProcessedItem());
}

TEST(Coins, rollFallAndArePaidOnce) {
    ProvingWorld place;
    Coin* coin = startCoin(place);
    // The path has no other clock: on the first track after 2 seconds, on the second after 3.5,
    // paid by 8.5.
    place.play(2);
    EXPECT_EQ(place.world->tracks[0], coin->getMoverObject());
    EXPECT_NEAR(105, coin->y(), 6);
    place.play(1.5);
    EXPECT_EQ(place.world->tracks[1], coin->getMoverObject());
    place.play(5);
    EXPECT_EQ(25, place.world->money);
    EXPECT_TRUE(coin->isInPool);
    // A paid coin goes back to the pool and the next put hands out the same object. A pointer kept
    // beyond the payment may thus mean another coin.
    EXPECT_EQ(coin, place.put<Coin>({0., 0., 1., 1., 0., 0.}));  // it is used again
}

TEST(Coins, goOnRollingAfterALoad) {
    std::vector<double> saved;
    {
        ProvingWorld place;
        place.put<VisibleTrackWithRolling>({100., 100., 400., 110.});
        place.put<Cogwheel>({800., 800., 1., 1., 30.});  // no world is without a machine
        place.begin();
        place.put<Coin>({150., 50., 25., 1., 0., 0.})->startFreeFall();
        place.play(1);
        place.world->save2Ar(saved);
    }
    ProvingWorld place;
    place.load(saved);
    // One short step lets the loaded coin take its place on the track before its angle and x are
    // noted.
    place.play(.1);
    const ItemTransported* coin = place.world->items[0];
    const double angle = coin->rotation(), x = coin->x();
    place.play(.1);
    EXPECT_EQ(place.world->tracks[0], coin->getMoverObject());
    // Hangs under the same parent as its track, as it would without the load.
    EXPECT_EQ(place.world->tracks[0]->parent(), coin->parent());
    EXPECT_GT(coin->rotation(), angle);
    EXPECT_GT(coin->x(), x);
}

// A night takes a few long steps; what happens in them is the same.
TEST(Coins, travelTheSameWayInOneLongStep) {
    ProvingWorld place;
    Coin* coin = startCoin(place);
    // A single call has to cover the fall, both tracks, the drop between them and the payment.
    coin->calcStateInMoment(20);
    EXPECT_EQ(25, place.world->money);
}

TEST(Coins, fallWhenWhatTheyFellTowardsHasLeft) {
    for (const bool isSold : {true, false}) {
        ProvingWorld place;
        TrackWithRolling* track = place.put<TrackWithRolling>({100., 500., 400., 510.});
        place.put<Safe>({200., 900.});
        place.begin();
        place.put<Coin>({200., 50., 25., 1., 0., 0.})->startFreeFall();
        place.play(.1);
        // By now the coin is falling towards the track. Whether the track is sold or moved aside,
        // the coin must look for a new goal and reach the safe below.
        if (isSold)
            track->prepare4Removal();
        else
            track->changePos({900, 500});
        place.play(3);
        EXPECT_EQ(25, place.world->money) << isSold;
    }
}

TEST(Coins, doNotLeapAfterATrackThatIsLowered) {
    ProvingWorld place;
    TrackWithRolling* track = place.put<TrackWithRolling>({100., 500., 400., 510.});
    place.begin();
    const Coin* coin = place.put<Coin>({200., 50., 25., 1., 0., 0.});
    place.the<Coin>()->startFreeFall();
    place.play(.1);
    // The goal drops by 400 in mid-fall. A coin placed by its share of the way down would leap;
    // here it may move less than 40 in a frame.
    track->changePos(track->position() + Point{0, 400});
    for (int frame = 0; frame < 90; ++frame) {
        const double before = coin->y();
        place.play(1. / 60);
        ASSERT_LT(coin->y() - before, 40);
    }
}

TEST(Coins, goOnWhereThereIsRoom) {
    ProvingWorld place;
    TrackWithRolling* track = place.put<TrackWithRolling>({0., 0., 100., 0.});
    Cup* one = place.put<Cup>({100., 0.});
    Cup* other = place.put<Cup>({200., 0.});
    // A joint is given as a save holds it: number and class code of both ends, then where the item
    // leaves, 1 for the end, and where it enters, 0 for the start.
    const auto join = [&](const ProcessorOfItems* from, const ProcessorOfItems* to) {
        place.put<EmptyJoint>(
            {double(from->arId), double(from->objCodeId()), double(to->arId), double(to->objCodeId()), 1., 0.});
    };
    join(track, one);
    join(one, other);
    place.begin();
    std::array<Coin*, 4> coins;
    // Coins start two seconds apart, so each finds what its forerunners left: the first fills one
    // cup, the second the other, and the last two find no room and are lost.
    for (size_t i = 0; i < coins.size(); ++i) {
        coins[i] = place.put<Coin>({0., -10., 1., 1., double(i), 0.});
        coins[i]->startFreeFall();
        place.play(2);
    }
    EXPECT_EQ(one, coins[0]->getMoverObject());
    EXPECT_EQ(other, coins[1]->getMoverObject());  // past the full one
    EXPECT_EQ(nullptr, coins[2]->getMoverObject());
    place.play(2);
    EXPECT_EQ(2, place.world->coinsStatsController->getEarningValOfType(Earning::ITEMS_LOST));

    // A coin that is handed to a full cup all the same falls rather than vanishes.
    Coin* pushed = place.put<Coin>({100., 0., 1., 1., 9., 0.});
    // Handed over directly, without anyone asking first whether there is room.
    one->receiveEnteringItem(pushed);
    EXPECT_EQ(nullptr, pushed->getMoverObject());
}

TEST(Coins, thatNobodyCatchesLeaveTheScreenBeforeTheyVanish) {
    ProvingWorld place;
    place.begin();
    // On so tall a screen, a fixed depth for the world's end could lie within view.
    place.world->react2Resize({960, 3000});
    EXPECT_GT(place.world->getFallDist2ReachWorldEnd(0, true), place.view->screenRectInWorld.bottom);
}

TEST(Coins, tapOnTheRollerPaysAtOnceAndOnlyOnce) {
    ProvingWorld place;
    place.put<ClassicMoneyTrack>({0., 100., 260., 109.});
    place.begin();
    Coin* coin = place.put<Coin>({50., 50., 10., 1., 0., 0.});
    coin->startFreeFall();
    ProvingWorld::tap(coin);  // in the air it only grows
    // In the air a tap only raises the value, from 10 to 11.
    EXPECT_EQ(11, coin->transportedValue());
    place.play(1);
    ProvingWorld::tap(coin);
    ProvingWorld::tap(coin);
    place.play(1);
    // The first tap on the track pays five times 11; the second finds the coin already paid and
    // adds nothing.
    EXPECT_EQ(55, place.world->money);
    EXPECT_TRUE(coin->isInPool);
}

TEST(Coins, flyToTheBankOnTheirOwn) {
    ProvingWorld place;
    // No track and no safe stand here: the coin carries its whole flight in its own numbers and
    // arrives between .15 and .3 seconds.
    FlyingCoin* coin = place.put<FlyingCoin>({0., 0., 50., 1., 0., 0., 4., 0., 0., 80., 0., 80., 0., 80., 40.});
    place.begin();
    place.play(.15);
    EXPECT_EQ(0, place.world->money);
    EXPECT_GT(coin->x(), 20);
    place.play(.15);
    EXPECT_EQ(50, place.world->money);
}

TEST(Coins, onARingOfTracksPlayALongTimeInOneStep) {
    enum Ring { JOINED, ENTERED_HALF_WAY, WITH_A_FALL };
    // Lets a coin circle for the given time in steps of the given length and tells where it ends.
    const auto placeAfter = [](Ring ring, double seconds, double step) {
        ProvingWorld place;
        Mover* there = place.put<TrackWithRolling>({0, 0, 250, 20});
        Mover* back = place.put<TrackWithRolling>({250, 20, 50, -100});
        Mover* inlet = place.put<TrackWithRolling>({50, -300, 150, -290});
        place.factory->joint<EmptyJoint>(there, back);
        // Without this joint the coin drops from the end of the way back, at x 50, onto the track
        // below, so the round includes a fall.
        if (ring != WITH_A_FALL) place.factory->joint<EmptyJoint>(back, there);
        place.factory->joint<EmptyJoint>(inlet, there, 1, ring == ENTERED_HALF_WAY ? .5 : 0);
        Coin* coin = place.put<Coin>({100, -350, 1, 1});
        place.begin();
        coin->startFreeFall();
        const double start = coin->lastCalculatedMomentInSeconds;
        // Whole numbers of seconds add up without rounding, so 25,000 steps of 4 end on the same
        // moment as one of 100,000.
        for (double time = step; time <= seconds; time += step) coin->calcStateInMoment(start + time);
        EXPECT_FALSE(coin->mustGo2Pool);
        EXPECT_EQ(start + seconds, coin->lastCalculatedMomentInSeconds);
        // A coin between tracks has no mover, so its own position is taken.
        const ProcessorOfItems* track = coin->getMoverObject();
        return track ? track->getMovedItemCoords(coin->proceedingPercentage) : coin->position();
    };
    // A long step may shorten the many rounds, but the coin must end where small steps bring it,
    // whatever the kind of ring.
    for (const Ring ring : {JOINED, ENTERED_HALF_WAY, WITH_A_FALL})
        EXPECT_NEAR(placeAfter(ring, 100'000, 4).x, placeAfter(ring, 100'000, 100'000).x, .1) << ring;
}

TEST(DecorativeCoins, areSeenAtOnceAndTakeNoTaps) {
    ProvingWorld place;
    const Ref<Sprite> basket = make<Sprite>();
    // The coin joins the given parent at once, though the world has not begun.
    const Ref<BasicGameObject> coin = place.factory->createDecorativeObject(classOf<Coin>(), {}, basket);
    EXPECT_EQ(coin->parent(), basket);
    EXPECT_FALSE(coin->touchable);
}
