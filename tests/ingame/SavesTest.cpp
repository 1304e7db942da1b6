/*
 * Turns worlds into flat rows of numbers and back, and compares, cuts or spoils the numbers on the
 * way. In such a row the blocks follow one another, and a block's first cell holds the position
 * where it ends; findBlocks walks along these, and the tests use its positions to change single
 * cells or to widen a block. Loading goes on over several frames, so objects and the failure flag
 * are looked at only after the helper `load` has waited for its end.
 */
#include <gtest/gtest.h>

#include <chrono>

#include "ProvingGround.h"
#include "ProvingWorld.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"
#include "ingame/spoiledSaves.h"
#include "stage/PlayedWorld.h"

namespace {
using Cells = std::vector<double>;

constexpr std::string_view NOW = ConstLibrary::NGsaveNum;

Cells save(World& world) {
    Cells cells;
    world.save2Ar(cells);
    return cells;
}

// Unlike ProvingWorld::load, this takes a version and lets the clock run between the frames.
void load(ProvingWorld& place, const Cells& cells, std::string_view version = NOW) {
    place.world->load(cells, std::string(version));
    while (place.world->isLoadingNow()) place.play(.01);
}

/// Where the blocks of a save begin: machines, tracks, backgrounds, items, connections, joints. Each tells where it ends.
std::array<size_t, 6> findBlocks(const Cells& cells) {
    // Works on whole saves only, since each position read from a cell is used as the next index.
    size_t at = size_t(cells[0]) + 18;  // the visitors' block
    // The visitors' block tells a count instead of its end: with 2 in its fifth cell it is 6 + 2 +
    // 1 = 9 cells long.
    at += 6 + size_t(cells[at + 4]) + 1;
    std::array<size_t, 6> blocks;
    at = size_t(cells[at]);  // behind the shop
    for (size_t& block : blocks) {
        block = at;
        at = size_t(cells[at]);
    }
    // The last block must end where the row ends; otherwise the walk has gone astray and the
    // positions are worthless.
    EXPECT_EQ(cells.size(), at);
    return blocks;
}

/// A workshop with everything in it: coins on their way, in the pool and in machines.
Cells saveWorkshop() {
    ProvingWorld place(make<ProvingGround>());
    place.begin();
    place.play(40);
    return save(*place.world);
}
}  // namespace

TEST(Saves, readBackGiveTheSameSave) {
    const Cells first = saveWorkshop();
    ProvingWorld place(make<ProvingGround>());
    load(place, first);
    EXPECT_FALSE(place.world->loadController->hasFailed());
    const Cells second = save(*place.world);
    ASSERT_EQ(first.size(), second.size());
    const std::array<size_t, 6> blocks = findBlocks(first);
    // The comparison starts at the machines, because values such as the clock stand before them
    // and need not agree.
    for (size_t i = blocks[0]; i < first.size(); ++i) EXPECT_EQ(first[i], second[i]) << i;
}

TEST(Saves, numberTheItemsThatTheyHold) {
    ProvingWorld place;
    TrackWithRolling* track = place.put<TrackWithRolling>({0., 0., 400., 0.});
    place.put<Cogwheel>({0., 500., 1., 1., 30.});
    place.begin();
    std::array<Coin*, 5> coins;
    // Values run from 1 to 5, so a coin can be recognised after loading, when its id has changed.
    for (size_t i = 0; i < coins.size(); ++i) coins[i] = place.put<Coin>({0., 0., 1. + double(i), 1., double(i)});
    coins[0]->back2Pool();
    coins[2]->mustGo2Pool = true;
    for (size_t i : {1, 3, 4}) {
        coins[i]->attach2Mover(track, .5);
        track->registerMovedObjectAtNextFreeSlot(coins[i]);
    }
    const Cells cells = save(*place.world);
    // The second cell of a block is the number of its entries. The pooled coin and the one about
    // to go there are left out.
    EXPECT_EQ(3, cells[findBlocks(cells)[3] + 1]);
    // The save numbers its three coins afresh, but the living ones must keep their ids.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(i, coins[size_t(i)]->arId);

    ProvingWorld again;
    load(again, cells);
    ASSERT_EQ(3u, again.world->tracks[0]->slots4MovedObjects.size());
    for (size_t i = 0; i < 3; ++i)
        EXPECT_EQ((std::array{2., 4., 5.}[i]), again.world->tracks[0]->slots4MovedObjects[i]->transportedValue());
}

TEST(Saves, leaveOutWhatIsUnknownAndAllThatHangsOnIt) {
    ProvingWorld place;
    std::array<Cogwheel*, 4> cogs;
    // Each cog stands at its own number, so x tells later which of them have survived.
    for (size_t i = 0; i < cogs.size(); ++i) cogs[i] = place.put<Cogwheel>({double(i), 0., 1., 1., 30.});
    for (size_t i = 1; i < cogs.size(); ++i) place.link<ToothConnector>(cogs[i - 1], cogs[i], -1);
    place.put<TrackWithRolling>({0., 0., 400., 0.});
    const double cogType = cogs[0]->objCodeId(), trackType = place.world->tracks[0]->objCodeId();
    place.put<EmptyJoint>({3., cogType, 0., trackType});
    place.put<EmptyJoint>({1., cogType, 0., trackType});
    place.begin();
    Cells cells = save(*place.world);
    // A machine's first cell is its length. The block's end and count take two cells, then comes
    // cog 0, and behind its length begins cog 1.
    const size_t second = findBlocks(cells)[0] + 2 + size_t(cells[findBlocks(cells)[0] + 2]);
    cells[second + 2] = 70;  // of no class

    ProvingWorld again;
    load(again, cells);
    EXPECT_FALSE(again.world->loadController->hasFailed());
    // Cogs 0, 2 and 3 remain and move up to 0, 1 and 2. Of the links 0-1, 1-2 and 2-3 only the
    // last has both ends left, and it must now join objects 1 and 2.
    ASSERT_EQ(3, again.world->objects.size());
    EXPECT_EQ(2, again.world->objects[1]->x());
    ASSERT_EQ(1, again.world->connections.size());
    EXPECT_EQ(again.world->objects[1], again.world->connections[0]->obFrom);
    EXPECT_EQ(again.world->objects[2], again.world->connections[0]->obTo);
    ASSERT_EQ(1, again.world->joints.size());
    // The joint of cog 1 is gone with it; that of cog 3 follows its cog to the new number 2.
    EXPECT_EQ(again.world->objects[2], again.world->joints[0]->obFrom);
}

TEST(Saves, areNotRefusedForTheirSize) {
    ProvingWorld place;
    place.put<Cogwheel>({0., 0., 1., 1., 30.});
    place.begin();
    const Cells one = save(*place.world);
    const std::array<size_t, 6> blocks = findBlocks(one);
    const auto cog = one.begin() + ptrdiff_t(blocks[0]) + 2;
    constexpr int MANY = 50'000;
    Cells many(one.begin(), cog);
    for (int i = 0; i < MANY; ++i) many.insert(many.end(), cog, cog + ptrdiff_t(*cog));
    many.insert(many.end(), cog + ptrdiff_t(*cog), one.end());
    const size_t added = many.size() - one.size();
    // All six ends move back by the added cells. The machines' block still begins at its old
    // place, while the cells that hold the other ends have moved themselves.
    for (const size_t block : blocks) many[block + (block == blocks[0] ? 0 : added)] += double(added);
    many[blocks[0] + 1] = MANY;
    EXPECT_TRUE(place.world->loadController->canRead(many, std::string(NOW)));
}

TEST(Saves, followTheirVersion) {
    // What every save has in its first block; the `rest` comes from a timed bonus, the clock and the statistics.
    const Cells head{0, 4, 0, 7, 100, 0, 0, 960, 1600};
    // Reads one first block under the given version and returns two settings and the number of
    // cells left unread. A wrong idea of a version's layout shows in that last number or in the
    // settings.
    const auto read = [&](std::string_view version, Cells rest) {
        Cells cells = head;
        cells.insert(cells.end(), rest.begin(), rest.end());
        // Nothing follows this block, so its end is the size of the row.
        cells[0] = double(cells.size());
        ProvingWorld place;
        SaveReader from(cells, std::string(version));
        place.world->loadGeneralWorldParams2ar(from);
        EXPECT_FALSE(from.isDamaged()) << version;
        EXPECT_EQ(100, place.world->money) << version;
        return std::tuple(place.world->iterationNumber, place.world->upgradeButtonsMode, from.left());
    };
    EXPECT_EQ((std::tuple(10, 1, 0u)), read("0.1.0", {0}));
    EXPECT_EQ((std::tuple(10, 1, 0u)), read("0.2.4", {0, 1, 1, 2, 9, 9, 9, 0, 0, 0}));
    EXPECT_EQ((std::tuple(10, 1, 1u)), read("0.2.6", {0, 1, 1, 2, 9, 9, 9, 0, 0, 0, 50, 40, 0}));
    EXPECT_EQ((std::tuple(0, 1, 0u)), read("0.2.7", {0, 1, 1, 2, 9, 9, 9, 0, 0, 0, 50, 50, 0, 1}));
    // The 7 is the fourth cell of `head`; the older versions above yield 10 or 0 in spite of it.
    EXPECT_EQ((std::tuple(7, 1, 0u)), read("0.5.0", {3, 0, 5, 1, 1, 2, 9, 9, 9, 0, 0, 0, 50, 50, 1, 4, 30, 1, 1, 8}));
    // One cell more than under 0.5.0, 21 instead of 20, and the mode is now 3 instead of 1.
    EXPECT_EQ((std::tuple(7, 3, 0u)),
              read("0.5.5", {3, 2, 0, 5, 1, 1, 2, 9, 9, 9, 0, 0, 0, 50, 50, 1, 4, 30, 1, 1, 8}));
}

TEST(Saves, areGivenUpWhenTheyAreNotWhole) {
    const Cells whole = saveWorkshop();
    // Tries every length up to 40, then in steps that grow with it: after 400 comes 411. The empty
    // row is among them.
    for (size_t size = 0; size < whole.size(); size += 1 + size / 40) {
        SCOPED_TRACE(size);
        ProvingWorld place(make<ProvingGround>());
        load(place, Cells(whole.begin(), whole.begin() + ptrdiff_t(size)));
        EXPECT_TRUE(place.world->loadController->hasFailed());
        // A world that was given up must not offer its remains as a new save.
        EXPECT_FALSE(place.world->hasSomething2Save());
        place.play(.1);
    }
}

TEST(Saves, areGivenUpWhenTheyContradictThemselves) {
    const Cells whole = saveWorkshop();
    const std::array<size_t, 6> blocks = findBlocks(whole);
    const size_t earningSources = 24;
    // If the count were 0 already, the first fault would change nothing.
    ASSERT_GT(whole[earningSources], 0);
    const std::pair<size_t, double> faults[] = {{earningSources, 0},
                                                {1, 31},  // of another world
                                                {blocks[0], whole[blocks[0]] + 1},
                                                {blocks[5] + 1, whole[blocks[5] + 1] - 1}};
    for (const auto& [place, number] : faults) {
        Cells cells = whole;
        cells[place] = number;
        ProvingWorld again(make<ProvingGround>());
        load(again, cells);
        EXPECT_TRUE(again.world->loadController->hasFailed()) << place;
    }
    // A world without any objects makes a save that is refused as well.
    ProvingWorld empty;
    load(empty, save(*empty.world));
    EXPECT_TRUE(empty.world->loadController->hasFailed());
}

TEST(Saves, ofALaterReleaseMayHoldMoreThanWeKnow) {
    Cells cells = saveWorkshop();
    const std::array<size_t, 6> blocks = findBlocks(cells);
    const double machines = cells[blocks[0] + 1];
    // Raises the ends before the insertion, while the positions in `blocks` still hold. The 77
    // then becomes an additional last cell of the machines' block, and everything behind it moves
    // by one.
    for (const size_t block : blocks) ++cells[block];
    cells.insert(cells.begin() + ptrdiff_t(blocks[1]), 77);
    // The same cells load in full as version 99, but under the present version the surplus cell is
    // an error and nothing is loaded.
    for (const auto& [version, loaded] : {std::pair<std::string_view, double>{"99", machines}, {NOW, 0}}) {
        ProvingWorld place(make<ProvingGround>());
        load(place, cells, version);
        EXPECT_EQ(loaded, place.world->objects.size()) << version;
    }
}

// Whatever a save holds, the world lives on, and in good time.
TEST(Saves, surviveAnyNumbers) {
    const auto spoil = [](const Cells& whole, int rounds, const std::function<Ref<World>()>& makeWorld) {
        for (int round = 0; round < rounds; ++round) {
            SCOPED_TRACE(round);
            // One to seven portions that grow with the save: for 5000 cells and round 3 it is 4 *
            // 3 = 12. Every tenth round asks for as many as there are cells.
            const size_t few = size_t(1 + round % 7) * (1 + whole.size() / 2000);
            ProvingWorld place(makeWorld());
            load(place, spoilCells(whole, round % 10 == 0 ? whole.size() : few));
            place.play(.1);
            Cells again;
            // Whatever has been accepted must also stand being saved; the result itself does not
            // matter.
            if (place.world->hasSomething2Save()) place.world->save2Ar(again);
        }
    };
    const auto saveFullWorkshop = [] {
        PlayedWorld place(make<WorkshopWorld>());
        place.grow({1e2, 1e4, 1e7, 3e9});
        place.play(30, .5);
        return place.save();
    };
    const Cells small = saveWorkshop(), full = saveFullWorkshop();
    // Real time, as the game's clock is moved by hand, and taken after both saves are made, so the
    // minute covers the loading rounds alone.
    const auto startedAt = std::chrono::steady_clock::now();
    spoil(small, 300, [] { return make<ProvingGround>(); });
    spoil(full, 40, [] { return make<WorkshopWorld>(); });
    EXPECT_LT(std::chrono::steady_clock::now() - startedAt, std::chrono::minutes(1));
}
