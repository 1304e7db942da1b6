/*
 * Runs the scrapyard as a whole: first as a bare world, where money, charges, digging and the pile
 * must keep moving before and after a load, then in the full game with its pictures and a long
 * absence. A last test does the same for ornaments of an older world, which must survive a
 * restart. The checks compare growth over a stretch of time, so they need no exact figures, only
 * working connections.
 */
#include "Scrapyard.h"
#include "screens/PlayedGame.h"
#include "stage/PlayedWorld.h"

namespace {
struct Yard : testing::Test, PlayedWorld {
    Yard() : PlayedWorld(make<Scrapyard>()) { begin(); }
};
}  // namespace

TEST_F(Yard, worksAndGoesOnAfterALoad) {
    // Looks up its objects on each call, since a load replaces them, and measures gains from the
    // present state, so it can run twice.
    const auto expectWork = [this] {
        const Machine* producer = factory->find<ProducerOfCoin>();
        const DiggedPit* pit = factory->find<DiggedPit>();
        const VegetablePile* pile = factory->find<VegetablePile>();
        // Kinds 2 and 3 only: the two stands take over the first two kinds, which therefore do not
        // pile up.
        const auto piled = [&] { return pile->getStored(2) + pile->getStored(3); };
        const double minted = producer->lifetimeEarnings, money = world->money;
        const double depth = pit->currentDepth, wasPiled = piled();
        play(240, .05);
        // The safe must take in more than was minted, through the amplifiers and the sales; 1.5
        // times leaves room for coins still on their way.
        EXPECT_GT(world->money - money, 1.5 * (producer->lifetimeEarnings - minted));
        EXPECT_LT(factory->find<ElectricAmplifier>()->numChargesPrepared, 3) << "no coins come through";
        EXPECT_LT(factory->find<AmplifyingDoors>()->numChargesPrepared, 3) << "no coins come through";
        EXPECT_GT(pit->currentDepth, depth + 10);
        EXPECT_GT(piled(), wasPiled + 20);
        const std::vector<MarketStand*> stands = factory->findAll<MarketStand>();
        EXPECT_GT(stands[0]->vegQuantity, stands[1]->vegQuantity + 20) << "only the second has a seller";
    };
    expectWork();
    const double onTheWay = world->getOnScreenCoinsValues();
    load(save());  // melts the coins of each track into one
    EXPECT_NEAR(onTheWay, world->getOnScreenCoinsValues(), 1e-6);
    expectReadBackAsItWas();
    expectWork();
}

TEST_F(Yard, diggersFaceThePit) {
    // A scale of 1 belongs to the digger at 2250 and -1 to the one at 1950: 2100 + 150 and 2100 -
    // 150.
    for (const Connection* link : factory->find<DiggedPit>()->incomingConnections())
        EXPECT_EQ(link->obTo->x() + 150 * link->obFrom->objScaleX, link->obFrom->x());
    EXPECT_EQ(2, factory->find<DiggedPit>()->incomingConnections().size());
}

using ShownYard = PlayedGame;

TEST_F(ShownYard, hasAllItsPicturesAndOutlastsANight) {
    play({"edition 1", "screen 270 480", "start"});
    // Reset after the start, so that only pictures the scrapyard asks for are counted.
    Image::numLacking = 0;
    play({"world scrapyard", "wait 60 .1"});
    EXPECT_EQ(0, Image::numLacking);
    const double before = world().money;
    // Eight hours away, then a minute of play.
    play({"away 28800", "wait 60 .1"});
    EXPECT_GT(world().money, before + 10'000);
}

using OldSea = PlayedGame;

TEST_F(OldSea, keepsItsOrnamentsAndThePumpRocks) {
    const ObjectClass *pump = ObjectClass::find("BigPump"), *piston = ObjectClass::find("OxygenPiston");
    play({"edition 2", "screen 270 480", "start", "world 2", "veteran"});
    world().factory->createObjectOfClass(piston, {700, 1200});
    as<Machine>(world().factory->createObjectOfClass(pump, {250, 1500}))->ownOmega = 1;
    Image::numLacking = 0;
    // The restart makes the checks below look at objects read from the save, not at those just
    // created.
    play({"quit", "start", "world 2", "wait 1"});
    EXPECT_EQ(0, Image::numLacking);
    EXPECT_EQ(1, world().calcObjectsOfType(piston));

    // The rocker is the pump's second child, and must turn by more than 22.5 degrees in three
    // seconds.
    const DisplayObject* rocker = world().factory->findObjectOfType(pump)->child(1);
    const double before = rocker->rotation();
    play({"wait 3"});
    EXPECT_GT(std::abs(rocker->rotation() - before), PI / 8);
}
