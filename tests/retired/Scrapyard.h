// A world of all that no shop sells, with the pictures of the assembly line. On the left, coins ride belts and stairs
// through the three amplifiers into a safe; on the right, vegetables are dug up and sold.
#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/bgds/assembly/landscape.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"
#include "ingame/newcore/descendants/machines/retired/amplifiers.h"
#include "ingame/newcore/descendants/machines/retired/digging.h"
#include "ingame/newcore/descendants/machines/retired/market.h"
#include "ingame/newcore/descendants/movers/retired/belts.h"
#include "ingame/newcore/descendants/movers/retired/stairs.h"
#include "ingame/newcore/worlds/worldTools.h"

// Builds its whole stock in createInitialObjects, in an order that counts: several steps look up
// an object by class right after it was made or bought, and take the first or the last one found.
// Moving a purchase may therefore join the wrong belts without any error.
class Scrapyard : public World {
public:
    Scrapyard() : World(1) { maxShownRect = {-200, -600, 3100, 1900}; }

    void createInitialObjects() override {
        constexpr double FAR = SaveReader::ENDLESS;
        factory->create<SkyBGD>({0, 0, -FAR, -FAR, FAR, GROUND});
        factory->create<GroundBGD>({0, 0, -FAR, GROUND, FAR, FAR});
        layCoinRoute();
        layDiggings();
        factory->createObjectOfClass(ObjectClass::find("EtherealPortal"), {2200, 500});
        World::createInitialObjects();
    }

private:
    static constexpr double GROUND = 1000;

    void layCoinRoute() {
        Machine* producer = factory->create<ProducerOfCoin>({60, GROUND});
        producer->ownOmega = 10;
        // Through this pointer the track cannot be changed, so its turning is set through a
        // lookup, which works because no other track of this class has been laid yet.
        const Mover* first = factory->create<SideTrackWithPins4Machines>({122, 940, 520, 940});
        factory->find<SideTrackWithPins4Machines>()->ownOmega = 1;  // no machine holds it and turns it
        factory->joint<EmptyJoint>(producer, first);
        factory->joint<BlitzActionJoint>(first, WorldTools::buy("PURC_TAPPER", {440, 950}, {.isFromSlot = true}), .6);

        const Mover* stairs = factory->create<TrackWithStairs>({520, 940, 780, 780});
        WorldTools::buy("P4", {930, 780});
        // The belt came with the purchase of P4. It has to be looked up before more belts are
        // laid, while the first one found is still this one.
        const Mover* second = factory->find<SideTrack>();
        const Mover* growing = factory->create<TrackWithDynamicStairs>({1080, 780, 1320, 600});
        factory->joint<EmptyJoint>(first, stairs);
        factory->joint<EmptyJoint>(stairs, second);
        factory->joint<EmptyJoint>(second, growing);

        factory->joint<EmptyJoint>(growing,
                                   factory->create<SideTrack>({1320, 600, 1720, 600}));  // the coins drop off its end
        WorldTools::buy("P5", {1560, 930});
        // The last belt in the list is the one P5 has just brought, so nothing that adds a belt
        // may come in between. It catches the coins that fall from the belt at height 600 and
        // takes them back left to the safe.
        factory->joint<EmptyJoint>(factory->findAll<SideTrack>().back(),
                                   factory->create<ReceiverOfCoins>({1230, GROUND}));
        factory->find<ElectricAmplifier>()->ownOmega = factory->find<AmplifyingDoors>()->ownOmega = 2;
    }

    void layDiggings() {
        // Pit and pile must stand before the purchases below, since the diggers get linked to the
        // pit as they are bought. They are placed 150 to either side of it, at 2100 - 150 and 2100
        // + 150.
        factory->link<OuterBuildingOfPit>(factory->create<DiggedPit>({2100, GROUND}),
                                          factory->create<VegetablePile>({2650, GROUND}));
        for (double x : {1950, 2250}) WorldTools::buy("PURC_SMALL_DIGGER", {x, GROUND});
        for (double x : {2690, 2830}) WorldTools::buy("PURC_MARKET", {x, GROUND});
        // Directly above the second market, so that one gets the seller and the first keeps its
        // goods.
        WorldTools::buy("PURC_SELLER", {2830, GROUND - 80});
        factory->create<SideShaft>({2400, GROUND + 220});
    }
};
