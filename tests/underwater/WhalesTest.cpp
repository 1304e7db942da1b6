/*
 * Follows whales between their attractors and the surface, and the air they bring from there to
 * the base. Attractors are put into the ocean, time is played or slept through, and the legs of
 * the whales and the earnings by source are compared with what distance and speed allow. A whale's
 * breath is gathered by an attractor, sent off by caravan and counted as AIR_TO_MACHINE on
 * arrival. Pointers to whales do not outlast a load, so they are looked up again after it.
 */
#include "Ocean.h"
#include "ingame/newcore/descendants/machines/underwater/MixingWhilrPool.h"
#include "ingame/newcore/descendants/machines/underwater/WaterPortal.h"
#include "ingame/newcore/descendants/machines/underwater/Whale.h"
#include "ingame/newcore/descendants/machines/underwater/WhaleAttractor.h"
#include "ingame/newcore/descendants/movers/underwater/SubCaravan.h"

struct Whales : Ocean {
    WhaleAttractor* putAttractor(double x) {
        WhaleAttractor* one = put<WhaleAttractor>({x, -500});
        // The world is told of the new layout here, since putting the machine down does not do so.
        world->react2NewLayout({one});
        return one;
    }
    /// Where the first whale's next legs end.
    std::vector<double> followWhale(int legs) {
        std::vector<double> ends;
        for (; legs > 0; --legs) {
            const Whale* whale = factory->find<Whale>();
            // The flag flips where a leg ends, so the target read afterwards is the end of the
            // next leg. EXPECT is used because ASSERT cannot stand in a function that returns a
            // value.
            EXPECT_TRUE(
                playUntil([=, was = whale->isGoing2Machine] { return whale->isGoing2Machine != was; }, 600, .5));
            EXPECT_EQ(whale->scaleX(), -whale->getHeading());
            ends.push_back(whale->target().x);
            // A load after each leg shows that the course and the side whose turn it is are saved.
            load(save());
        }
        return ends;
    }
};

TEST_F(Whales, oneRisesToEachSideOfItsAttractorInTurn) {
    putAttractor(0);
    EXPECT_EQ(followWhale(5), (std::vector<double>{-1400, 0, 1400, 0, -1400}));
    play(100, .5);
    // Three of the five legs end at the attractor, and each visit brings 10,000.
    EXPECT_GE(earned(Earning::AIR_TO_MACHINE), 30'000);
    EXPECT_EQ(earned(Earning::ITEMS_LOST), 0);
}

TEST_F(Whales, eachVisitsAllAttractorsAndBreathesHalfWay) {
    putAttractor(0);
    putAttractor(4000);
    // The whale breathes at 2000, midway between the attractors at 0 and 4000, whichever way it
    // goes.
    EXPECT_EQ(followWhale(4), (std::vector<double>{2000, 4000, 2000, 0}));
}

TEST_F(Whales, aNightLosesNoVisit) {
    putAttractor(0);
    stayAway(8 * 3600);
    // A visit takes a climb and a dive of hypot(1400, 2700), about 3041 units each. At 160 a
    // second that is 38 seconds, or some 757 visits in a night.
    const double visits = 8 * 3600 * 160 / (2 * std::hypot(1400, 2700));
    EXPECT_NEAR(earned(Earning::AIR_TO_MACHINE) / 10'000 / visits, 1, .03);
}

TEST_F(Whales, aWeekOfNightsLeavesThemApart) {
    for (Point place : {Point{0, -2000}, {1000, -1700}, {600, -1000}, {0, -600}}) {
        put<WhaleAttractor>({place.x, place.y});
        // The pause after each attractor lets the whales start at different times.
        play(27, .1);
    }
    const auto findClosest = [this] {
        // Only whales with the same target are compared, by how far they are on their leg. If no
        // two share one, infinity remains and counts as apart.
        double closest = INFINITY;
        for (const Whale* one : factory->findAll<Whale>())
            for (const Whale* other : factory->findAll<Whale>())
                if (one != other && one->target() == other->target())
                    closest =
                        std::min(closest, std::abs(one->gatheredPhiInCurrentState - other->gatheredPhiInCurrentState));
        return closest;
    };
    for (int nights = 7; nights > 0; --nights) {
        stayAway(8 * 3600);
        EXPECT_GT(findClosest(), 100);
    }
}

TEST_F(Whales, aCaravanFollowsItsAttractorAndTheClimbingBase) {
    WhaleAttractor* attractor = putAttractor(0);
    attractor->upgrade(10);
    put<OxygenBubble>({0, -400, 25'000, 1, OxygenBubble::NEON})->startRising();
    play(2);
    // Of the 25,000 in the bubble 20,000 have left with the caravan; this is the rest.
    EXPECT_EQ(attractor->oxygenCollected, 5'000);
    // Both ends move while the caravan is under way, and its path must follow: it starts 200 above
    // the attractor and ends at the raised base.
    attractor->changePos({-200, -600});
    base().upgrade(2);
    play(.1);
    EXPECT_EQ(factory->find<SubCaravan>()->ptStart, (Point{-200, -800}));
    EXPECT_EQ(factory->find<SubCaravan>()->ptEnd, (Point{480, 847}));
    // The new path is about 1782 units long, which takes 35.6 seconds at 50 a second.
    play(36, .1);
    // Neon counts fifteen times, and the 5,000 still in the attractor are not paid.
    EXPECT_EQ(earned(Earning::AIR_TO_MACHINE), 20'000 * 15);
}

TEST_F(Whales, nothingThatFloatsWhereTheyBreatheKeepsAnAttractorFromIt) {
    WhaleAttractor* attractor = putAttractor(base().x());
    attractor->upgrade(10);
    Machine* const portal = put<WaterPortal>({0, 0});
    const struct {
        Machine* floating;
        double aside, below;
    } CASES[] = {{&base(), 150, 400}, {&base(), 150, 200}, {portal, 0, 330}};
    for (const auto& [floating, aside, below] : CASES) {
        // The machine is set aside and below relative to the attractor, just where it might catch
        // the air.
        floating->changePos(attractor->position() + Point{aside, below});
        world->react2NewLayout({floating});
        const double breath = earned(Earning::AIR_FROM_WHALES), taken = earned(Earning::AIR_TO_MACHINE);
        play(300, .1);
        // Earnings only add up over the cases, so each is judged by its own increase. The base
        // must get over ten times what the whales breathed out.
        EXPECT_GT(earned(Earning::AIR_TO_MACHINE) - taken, 10 * (earned(Earning::AIR_FROM_WHALES) - breath)) << below;
    }
}

TEST_F(Whales, aMixerAroundThemGetsNoBreathWhereverItsBubblesRoseBefore) {
    putAttractor(0);
    world->react2NewLayout({put<MixingWhilrPool>({125, -200})});
    // Bubbles rise past the mixer first, so that an earlier path through it is there to mislead
    // the whales' breath.
    for (int i = 0; i < 20; ++i) put<OxygenBubble>({125, -2000})->startRising();
    play(100, .1);
    EXPECT_GE(earned(Earning::AIR_FROM_WHALES), 20'000);
    // Equal sums mean that each breath went through an attractor and none into the mixer.
    EXPECT_EQ(earned(Earning::AIR_FROM_ATTRACTORS), earned(Earning::AIR_FROM_WHALES));
}

TEST_F(Whales, aSoldAttractorTakesAWhaleAndItsCaravanAlongOnceThatHasDelivered) {
    EXPECT_FALSE(putAttractor(0)->isSellable());
    // Held by a Ref, as the attractor is sold further down while the test still has its handle.
    const Ref<WhaleAttractor> second = putAttractor(1000);
    EXPECT_TRUE(second->isSellable());
    // The air is taken in just before the sale, so its caravan is still on the way when the
    // attractor goes.
    second->receiveEnteringItem(put<OxygenBubble>({0, 0, 10'000, 1}));
    world->sellDraggedObjects({second});
    play(45, .1);
    EXPECT_EQ(earned(Earning::AIR_TO_MACHINE), 10'000);
    EXPECT_EQ(world->tracks.size(), 1);
    // Asserted, because the next line follows the pointer that the search returns.
    ASSERT_EQ(world->calcObjectsOfType<Whale>(), 1);
    EXPECT_EQ(factory->find<Whale>()->currentTargetAttractor.get(), factory->find<WhaleAttractor>());
}
