// What turns cogs under water: tentacles that a finger leads, and gearboxes.
#include "ingame/Hands.h"
#include "ingame/newcore/descendants/connectors/underwater/RotatingTentacle.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/underwater/Gearbox.h"
#include "ingame/newcore/descendants/machines/underwater/OctopusMechanic.h"

namespace {
struct Octopus : Hands {
    Octopus() { put<OctopusMechanic>({500, 1100}); }

    OctopusMechanic& octopus() { return *factory->find<OctopusMechanic>(); }
    Machine* addWheel(Point at, double radius) { return put<Cogwheel>({at.x, at.y, 1, 1, radius}); }
    // Selects the octopus first, so that its handles are there to be found, and leaves the finger
    // down. A test can thus interrupt the drag before it lifts.
    void take(std::string_view handle, Point to) {
        commands.select(&octopus());
        pull(*button(handle), to);
    }
    void lead(std::string_view handle, Point to) {
        take(handle, to);
        lift();
    }
    /// The tentacles that are free, those at work, and those drawn on the octopus.
    std::array<int, 3> count() { return {octopus().getNumFreeTentacles(), countLinks(), octopus().count() - 1}; }
};
constexpr std::string_view FREE = "dragFreeTentacle", BUSY = "dragExistingTentacleConnection";
}  // namespace

// Free tentacles and those at work add up to two at each check, and as many are drawn on the
// octopus as are free.
TEST_F(Octopus, noTentacleIsLostOrGainedWhateverBecomesOfADrag) {
    Machine *large = addWheel({300, 500}, 80), *small = addWheel({700, 500}, 50);
    // The finger lets go 10 units inside the rim: 70 above the centre of a wheel of radius 80.
    lead(FREE, {300, 430});
    EXPECT_EQ((std::array{1, 1, 1}), count());
    // Both expected speeds fit 30 / (radius - 10): 30 / 70 here and 30 / 40 for the small wheel.
    EXPECT_NEAR(3. / 7, measureSpeed(large), .01);

    take(BUSY, {500, 800});
    // The state changes while the finger is still down, so the lift that follows must neither drop
    // the tentacle nor make a second one.
    commands.try2ChangeState(GameState::Normal);
    lift();
    EXPECT_EQ((std::array{1, 1, 1}), count()) << "put back";

    lead(BUSY, {740, 500});
    EXPECT_EQ((std::array{1, 1, 1}), count());
    EXPECT_NEAR(.75, measureSpeed(small), .01);

    lead(BUSY, {500, 800});
    EXPECT_EQ((std::array{2, 0, 2}), count()) << "dropped in the water";

    lead(FREE, {300, 430});
    lead(FREE, {370, 500});
    EXPECT_EQ((std::array{0, 2, 0}), count());
    commands.try2ChangeState(GameState::Normal);
    // The wheel goes with both tentacles on it, and both must come back as free ones.
    world->sellDraggedObjects({large});
    EXPECT_EQ((std::array{2, 0, 2}), count()) << "their cog is sold";
}

TEST_F(Octopus, growsTentaclesAtSquareLevelsAndKeepsThemThroughSavesMovesAndMirrors) {
    addWheel({300, 500}, 80);
    lead(FREE, {300, 430});
    commands.try2ChangeState(GameState::Normal);
    // Kept by value, since the tentacle itself is replaced when the world is loaded.
    const Point root = octopus().findConnectedTentacles()[0]->getRoot();
    octopus().upgrade(10);
    EXPECT_EQ(8.25, octopus().getOmegaCoefFromParams());

    // The save is taken after the octopus was mirrored and set 2000 units to the right. One
    // tentacle is still at work, and four free ones make five in all where there were two.
    commands.pickUp(&octopus())->getReflected();
    commands.theOnlyDraggedGroup->setMainMachine2Coords({2500, 1100});
    commands.theOnlyDraggedGroup->approvePreparedConnections4CurrentPosition();
    load(save());
    EXPECT_EQ((std::array{4, 1, 4}), count());
    EXPECT_EQ(root, octopus().findConnectedTentacles()[0]->getRoot());

    world->sellDraggedObjects({&octopus()});
    EXPECT_EQ(0, countLinks());
}

TEST_F(Octopus, offersEveryNewTentacleAtOnce) {
    // Selected before the upgrade, so the handles of the new tentacles have to appear while the
    // selection stands.
    commands.select(&octopus());
    octopus().upgrade(10);
    const auto isFree = [](const InterfaceButton* handle) { return handle->subTxtCode == FREE; };
    EXPECT_EQ(octopus().getNumFreeTentacles(), std::ranges::count_if(view->getVisButtonsVec(), isFree));
}

TEST_F(Octopus, aGearboxMakesTheNextCogTenTimesAsFastAndTurnedRoundTenTimesAsSlow) {
    addWheel({300, 300}, 60);
    addWheel({520, 300}, 30);
    // Looks the cogs up at each call, because a load in between replaces them and old pointers
    // would dangle.
    const auto measureRatio = [this] {
        const std::vector cogs = factory->findAll<Cogwheel>();
        return measureSpeed(cogs[1]) / measureSpeed(cogs[0]);
    };
    lead(FREE, {300, 250});
    commands.try2ChangeState(GameState::Normal);
    build("PURC_GEARBOX", {425, 300});
    // The tentacle gives one link, so the gearbox must have made two more; otherwise the ratio
    // would compare wheels that do not drive each other.
    ASSERT_EQ(3, countLinks());
    const double ratio = measureRatio();  // it fits either way round

    const double angle = factory->find<Gearbox>()->rotAngle;
    load(save());
    EXPECT_EQ(angle, factory->find<Gearbox>()->rotation());
    commands.select(factory->find<Gearbox>());
    press("rotateBy180");
    EXPECT_EQ(angle, factory->find<Gearbox>()->rotAngle) << "it asks for a second tap";
    press("rotateBy180");
    // Which way round the gearbox was built is left open, so the two ratios are sorted. Radii of
    // 60 and 30 alone give 2; the gearbox makes that 20 one way and 0.2 the other.
    const auto [slow, fast] = std::minmax({ratio, measureRatio()});
    EXPECT_NEAR(2. / 10, slow, 1e-3);
    EXPECT_NEAR(2. * 10, fast, 1e-3);
}
