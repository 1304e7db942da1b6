/*
 * Sets up the workshop and looks after it when it is loaded, restarted or given presents. The
 * constructor hooks up callbacks, through which new engines, vapor collectors, mines and balloon
 * pumps change their surroundings as they are created. Loading runs through a fixed chain: the
 * base class, missing slots, surplus gifts, and then the numbers of the wagons. Rewards, from
 * surplus gifts as well as from the starter pack, are first received one by one and then told of
 * in a single message. What the workshop does not decide itself is left to the base class.
 */
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"

#include "ingame/Gift.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/descendants/bgds/workshop/hall.h"
#include "ingame/newcore/descendants/connectors/workshop/VaporCollectingConn.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonPump.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicVaporCollector.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "ingame/newcore/messages/prompts.h"
#include "ingame/newcore/messages/rewards.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"
#include "managers/EnhanceWrapper.h"
#include "managers/PlayersAccount.h"

// Enough for classes that are only named in classOf() or counted. Those whose objects are handled
// as a Machine need their header, since the compiler must know the base class for that.
class Booster4ClassicPump;
class ClassicBalloonBeacon;
class ClassicBeaconFueler;
class ClassicCog;
class ClassicCoinStomper;
class ClassicHammer;
class ClassicInterestGenerator;
class ClassicMachineBooster;
class ClassicMoneyBox;
class ClassicMoneyMachine;
class ClassicNarrMachine;
class ClassicPortalAmplifier;
class ElectricFieldGenerator4Hammers;
class WagonsAccelerator;

// Registers the world while the program starts, by its constructor alone; nothing else here refers
// to it.
static const RegisteredWorld<WorkshopWorld> workshopWorld(WorldId::WORKSHOP);

// A class may stand here twice, once plain and once with numbers, as the mine does. The three cogs
// share one class, so their rows also name the kit to tell them apart.
static const WorldTools::Sight SIGHTS[] = {
    {classOf<ClassicMoneyMachine>()},
    {classOf<ClassicMoneyBox>()},
    {classOf<ClassicNarrMachine>()},
    {classOf<ClassicMachineBooster>()},
    {classOf<ClassicVaporCollector>()},
    {classOf<ClassicBalloonPump>()},
    {classOf<Booster4ClassicPump>()},
    {classOf<ClassicInterestGenerator>()},
    {classOf<ClassicPortal>()},
    {classOf<ClassicPortalAmplifier>()},
    {classOf<ClassicMine>()},
    {classOf<ClassicHammer>()},
    {classOf<ElectricFieldGenerator4Hammers>()},
    {classOf<ClassicWagon>()},
    {classOf<WagonsAccelerator>()},
    {classOf<ClassicBalloonBeacon>()},
    {classOf<ClassicBeaconFueler>()},
    {classOf<ClassicCog>(), {1}, {}, "PURC_CLAS_COG11"},
    {classOf<ClassicCog>(), {1}, {}, "PURC_CLAS_COG21"},
    {classOf<ClassicCog>(), {1}, {}, "PURC_CLAS_COG31"},
    {classOf<ClassicOldStyleEngine>()},
    {classOf<ClassicCoinStomper>(), {1, 3, 8}},
    {classOf<ClassicMine>(), {3, 5, 8}},
    {classOf<ClassicBeaconFueler>(), {3}},
    {classOf<ClassicPortal>(), {3, 5}},
    {classOf<ClassicWagon>(), {20, 50}},
    {classOf<WagonsAccelerator>(), {3, 5}},
    {classOf<ClassicBalloonPump>(), {5, 10}},
    {classOf<Booster4ClassicPump>(), {3, 8}},
    {classOf<ClassicPortalAmplifier>(), {10, 25}},
    {classOf<ClassicHammer>(), {4, 14, 54}},
    {classOf<ElectricFieldGenerator4Hammers>(), {3, 8}},
};

WorkshopWorld::WorkshopWorld() : ShelvedWorld(WorldId::WORKSHOP, Basements::SHELVES_AND_SCAFFOLD) {
    // Whichever of the two comes second makes the connection, so the order of building does not
    // matter. With two engines standing, a new collector makes two connections; a third engine
    // then adds its own. An engine without a collector waits for the callback below.
    callBacksCreations4Machines.add<ClassicOldStyleEngine>([this](const ClassicOldStyleEngine* engine) {
        if (const Machine* collector = factory->find<ClassicVaporCollector>()) createVaporConnection(engine, collector);
    });
    callBacksCreations4Machines.add<ClassicVaporCollector>([this](const Machine* collector) {
        for (const ClassicOldStyleEngine* engine : factory->findAll<ClassicOldStyleEngine>())
            createVaporConnection(engine, collector);
    });
    // Keeps nothing but the world, so the same function can serve mines and pumps alike, with 600
    // on each of the four sides.
    const auto makeRoom = [this](const Machine* machine) {
        WorldTools::makeRoomAround(*this, machine->position(), {600, 600, 600, 600});
    };
    callBacksCreations4Machines.add<ClassicMine>(makeRoom);
    callBacksCreations4Machines.add<ClassicBalloonPump>(makeRoom);
    WorldTools::registerSights(*this, SIGHTS);
}

// ---- what new machines bring about ---------------------------------------------------------------------------------

void WorkshopWorld::createVaporConnection(const ClassicOldStyleEngine* engine, const Machine* collector) {
    // The connection gets the ids of its ends, not pointers, with the engine first and the
    // collector second.
    const Point vent = engine->getVent();
    factory->create<VaporCollectingConn>({engine->arId, collector->arId, 1, -1, -1, vent.x, vent.y, 0, -15});
}

// ---- life ----------------------------------------------------------------------------------------------------------

void WorkshopWorld::createUnmovedParBGDs() {
    // The list is replaced, not extended, so it must be filled before the base class has its turn:
    // anything added there would be lost if the two were swapped.
    unMovedBackObjects = {make<WorkshopBgdRect>(), make<WorkshopBgdWindows>(), make<WorkshopBgdArc>()};
    World::createUnmovedParBGDs();
}

void WorkshopWorld::afterLoadFunctions(std::string_view loadedVersion) {
    ShelvedWorld::afterLoadFunctions(loadedVersion);
    addMissingSlots(loadedVersion);
    redeemSurplusGifts();
    numberWagons();
}

/// Ten are left in the air; the player gets the others unasked.
void WorkshopWorld::redeemSurplusGifts() {
    std::vector<RewardDesc> redeemed;
    // Works on a list of its own, so pop_back() only shortens that and ends the loop; the machine
    // itself goes by prepare4Removal(). Of 13 gifts the last three in the list are redeemed, and
    // with ten or fewer nothing happens.
    for (std::vector gifts = factory->findAll<SingleBonusMachine>(); gifts.size() > 10; gifts.pop_back()) {
        // The reward is built while the gift is still there, and kept for the message.
        receiveReward(redeemed.emplace_back(gifts.back()->buildAssociatedReward()));
        gifts.back()->prepare4Removal();
    }
    // Clears the queue after the loop, so that the redeemed gifts are gone before the player reads
    // about them.
    removeQueuedForRemovalObjects();
    if (!redeemed.empty()) Messages::tellOfRewards(*this, redeemed);
}

// Counts from 0 for each starting point, in the order in which the factory lists the wagons: those
// from A, B and A get 0, 0 and 1. This works because the map creates a missing count as 0, and the
// number is taken before it is raised.
void WorkshopWorld::numberWagons() {
    std::map<const Machine*, int> onRoute;
    for (ClassicWagon* wagon : factory->findAll<ClassicWagon>()) wagon->numOnRoute = onRoute[wagon->getObFrom()]++;
}

// ---- the next run --------------------------------------------------------------------------------------------------

std::optional<RewardDesc> WorkshopWorld::getReward4Restart() const {
    // Grows with the square of the portals: one brings 2000, three bring 18000. Without any, the
    // base class decides.
    const double portals = calcObjectsOfType<ClassicPortal>();
    return portals > 0 ? RewardDesc{REW_MORE_MONEY, 2000 * portals * portals} : World::getReward4Restart();
}

void WorkshopWorld::greetNewPlayer() {
    if (PlayersAccount::hadPlayedWhorlo()) Messages::greetPlayerOfEarlierEdition();
}

std::string WorkshopWorld::buildRestartMessage() const {
    return WorldTools::describePortals(*this, classOf<ClassicPortal>());
}

// ---- the world outside ---------------------------------------------------------------------------------------------

bool WorkshopWorld::processGiftObject(const Gift& gift) {
    // Only the starter pack is handled here; the base class answers for every other gift.
    if (gift.action != Gift::GIVE_STARTER_PACK) return World::processGiftObject(gift);
    // A reward carries its values as doubles, so the id of a kit has to be cast: braces do not
    // allow a computed int to become a double by itself.
    const std::vector<RewardDesc> pack = {{REW_PURC_FREE, double(Purchaser::findIdOfStringCode("PURC_CLAS_COG21")), 3},
                                          {REW_PURC_FREE, double(Purchaser::findIdOfStringCode("PURC_CLAS_ENGINE")), 1},
                                          {REW_MORE_MONEY, 1000}};
    for (const RewardDesc& reward : pack) receiveReward(reward);
    Messages::tellOfRewards(*this, pack);
    return true;
}

void WorkshopWorld::submitZozaStats() {
    // Both figures are what stands in the world at the moment of the call, not what was ever
    // built.
    EnhanceWrapper::submitStatistic("cogs", calcObjectsOfType<ClassicCog>());
    EnhanceWrapper::submitStatistic("portals", calcObjectsOfType<ClassicPortal>());
}
