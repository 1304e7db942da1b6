/*
 * Defines the workshop world: what must be explored in it, how its view grows, what it shows
 * behind and under the machines, and what a restart or a gift brings. The overridden steps of
 * loading, clearing and snapping run the base class's version first and then bring the shelves
 * into line with the machines. The count of portals decides both the reward for a restart and the
 * text that announces it.
 */
#include "ingame/newcore/worlds/WorkshopWorld.h"

#include "ingame/Gift.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/controllers/Purchaser.h"
#include "ingame/newcore/descendants/bgds/workshop/hall.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/messages/Messages.h"
#include "localparams/ConstLibrary.h"
#include "managers/EnhanceWrapper.h"
#include "service/formatting.h"
#include "service/plane.h"

static constexpr int WORKSHOP = 4;
// The constructor of this static object runs at program start, before anything asks for the world
// by its number.
static const RegisteredWorld<WorkshopWorld> registered(WORKSHOP);

// Turns the table into a flat list with one requirement for each count: {1, 5, 10} for the pump
// becomes three entries, {1} for the money box a single one.
static std::vector<ExplorationRequirement> listExplorationRequirements() {
    const struct {
        const ObjectClass* type;
        std::vector<int> counts;
    } GOALS[] = {
        {classOf<class ClassicMoneyMachine>(), {1}},
        {classOf<class ClassicMoneyBox>(), {1}},
        {classOf<class ClassicNarrMachine>(), {1}},
        {classOf<class ClassicMachineBooster>(), {1}},
        {classOf<class ClassicVaporCollector>(), {1}},
        {classOf<class ClassicInterestGenerator>(), {1}},
        {classOf<class ClassicBalloonBeacon>(), {1}},
        {classOf<class ClassicOldStyleEngine>(), {1}},
        {classOf<class ClassicBalloonPump>(), {1, 5, 10}},
        {classOf<class Booster4ClassicPump>(), {1, 3, 8}},
        {classOf<class ClassicPortal>(), {1, 3, 5}},
        {classOf<class ClassicPortalAmplifier>(), {1, 10, 25}},
        {classOf<class ClassicMine>(), {1, 3, 5, 8}},
        {classOf<class ClassicHammer>(), {1, 4, 14, 54}},
        {classOf<class ElectricFieldGenerator4Hammers>(), {1, 3, 8}},
        {classOf<class ClassicWagon>(), {1, 20, 50}},
        {classOf<class WagonsAccelerator>(), {1, 3, 5}},
        {classOf<class ClassicBeaconFueler>(), {1, 3}},
        {classOf<class ClassicCoinStomper>(), {1, 3, 8}},
    };
    std::vector<ExplorationRequirement> all;
    for (const auto& [type, counts] : GOALS)
        for (int count : counts) all.push_back({type, count});
    // Cogs are told apart by the kit they come from, so the same class is listed three times with
    // different purchase ids.
    for (std::string_view kit : {"PURC_CLAS_COG11", "PURC_CLAS_COG21", "PURC_CLAS_COG31"})
        all.push_back({classOf<class ClassicCog>(), 1, Purchaser::findIdOfStringCode(kit)});
    return all;
}

WorkshopWorld::WorkshopWorld() : World(WORKSHOP) {
    // INTERIM callbacks
    explPercController->registerExplorationRequirements(listExplorationRequirements());
}

// ---- what new machines bring about ---------------------------------------------------------------------------------

void WorkshopWorld::checkIfViewExpansionNeeded(const Machine* machine) {
    // The four sides are tested independently, so a machine near a corner widens the view both
    // ways. With the right edge at 1000, a machine at x = 400 or beyond asks for 600 more on that
    // side.
    constexpr double ROOM = 600;
    if (machine->x() >= maxShownRect.right - ROOM) expandMaxShownRect("right", ROOM);
    if (machine->y() >= maxShownRect.bottom - ROOM) expandMaxShownRect("bottom", ROOM);
    if (machine->x() <= maxShownRect.left + ROOM) expandMaxShownRect("left", ROOM);
    if (machine->y() <= maxShownRect.top + ROOM) expandMaxShownRect("top", ROOM);
}

void WorkshopWorld::onMachineSnapped2NewPosition(Machine* machine) {
    World::onMachineSnapped2NewPosition(machine);
    basements_.drawBasement4Machine(*machine);
}

// ---- life ----------------------------------------------------------------------------------------------------------

void WorkshopWorld::createUnmovedParBGDs() {
    // The list is set before the base class's step, which would otherwise run with the former one.
    unMovedBackObjects = {make<WorkshopBgdRect>(), make<WorkshopBgdWindows>(), make<WorkshopBgdArc>()};
    World::createUnmovedParBGDs();
}

void WorkshopWorld::clearEverything() {
    World::clearEverything();
    basements_.clear();
}

void WorkshopWorld::afterLoadFunctions(std::string_view loadedVersion) {
    World::afterLoadFunctions(loadedVersion);
    addMissingSlots(loadedVersion);
    // Shelves follow from the pins, so they are drawn after the steps that may still change the
    // machines.
    basements_.drawAll();
    // INTERIM gifts, wagons
}

// ---- the next run --------------------------------------------------------------------------------------------------

std::optional<RewardDesc> WorkshopWorld::getReward4Restart() const {
    // The reward grows with the square of the portals: 1 gives 2000, 3 give 18000. Counting in
    // double keeps the product from overflowing an int, which would happen from 1037 portals on.
    const double portals = calcObjectsOfType<class ClassicPortal>();
    return portals > 0 ? RewardDesc{REW_MORE_MONEY, 2000 * portals * portals} : World::getReward4Restart();
}

std::string WorkshopWorld::buildRestartMessage() const {
    using Messages::say;
    const int portals = calcObjectsOfType<class ClassicPortal>();
    const std::string narrativium = Routines::showNumberInAAFormat(narrativium4NextRun);
    // The same split as in getReward4Restart: without portals the text promises nothing of its own
    // and explains what they are good for.
    if (portals == 0)
        return say("You have no Portals and _0_ narrativium.", {narrativium}) + "\n" +
               say("Portals boost your progress after restart");
    // The order of the arguments matters: _0_ takes the count of portals and _1_ the narrativium.
    return say("You have _0_ Portals and they generated _1_ narrativium. ", {std::to_string(portals), narrativium}) +
           say("They will give you an instant reward after restart");
}

void WorkshopWorld::spendNarrativium2UnlockNewWorld() {
    World::spendNarrativium2UnlockNewWorld();
    // INTERIM clearNarrativium
}

// ---- the world outside ---------------------------------------------------------------------------------------------

bool WorkshopWorld::processGiftObject(const Gift& gift) {
    // Gifts of another kind are left to the base class, whose answer is passed on.
    if (gift.action != Gift::GIVE_STARTER_PACK) return World::processGiftObject(gift);
    // What the second field means depends on the kind of reward: here it is a purchase id carried
    // as a double, in REW_MORE_MONEY below it is the sum.
    receiveReward({REW_PURC_FREE, double(Purchaser::findIdOfStringCode("PURC_CLAS_COG21")), 3});
    receiveReward({REW_PURC_FREE, double(Purchaser::findIdOfStringCode("PURC_CLAS_ENGINE")), 1});
    receiveReward({REW_MORE_MONEY, 1000});
    return true;
}

void WorkshopWorld::submitZozaStats() {
    // The hook may be unset, and calling it then would fail.
    if (!EnhanceWrapper::submit2Portal) return;
    EnhanceWrapper::submit2Portal("cogs", calcObjectsOfType<class ClassicCog>());
    EnhanceWrapper::submit2Portal("portals", calcObjectsOfType<class ClassicPortal>());
}
