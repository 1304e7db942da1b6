// What happens in the workshop as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/connectors/workshop/ClassicRailWay.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/cloningSlots.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMachineBooster.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "localparams/ConstLibrary.h"

class ClassicBalloonBeacon;
class ClassicBalloonPump;
class ClassicHammer;
class ClassicNarrMachine;
class ClassicVaporCollector;

using namespace Triggers;

static constexpr std::string_view COG = "PURC_CLAS_COG21";

/// What the player has been told. Saved by these numbers.
enum WorkshopFlag {
    // The values follow from the order, from 0 for TOLD_UPGRADE to 24 for TOLD_OUTER_COG. A new
    // flag belongs at the end: put in between, it would shift the later ones, and a loaded save
    // would mark the wrong things as told.
    TOLD_UPGRADE,
    TOLD_SHOP,
    TOLD_COGS,
    TOLD_PINS,
    TOLD_LONG_TAP,
    TOLD_BOOSTER_TAP,
    TOLD_MINE_TAP,
    TOLD_ORE_DRAG,
    TOLD_PORTAL_ENTRANCE,
    ASKED_FOR_REVIEW,
    TOLD_FIRST_COIN,
    TOLD_BALLOONS,
    TOLD_COIN_TAP,
    TOLD_FINGERS,
    TOLD_ROLLER,
    TOLD_COLLECTOR,
    TOLD_PUMP,
    TOLD_BOOSTER,
    TOLD_MINE,
    TOLD_HAMMER,
    TOLD_PORTAL,
    TOLD_NARRATIVIUM,
    TOLD_INEFFECTIVE_COGS,
    TOLD_SLOT,
    TOLD_OUTER_COG,
};

static constexpr Unlock UNLOCKS[] = {
    {classOf<ClassicCog>(), 4, COG},
    {classOf<ClassicCog>(), 5, "PURC_CLAS_ENGINE"},
    {classOf<ClassicBalloonPump>(), 1, "PURC_CLAS_PUMPBOOSTER"},
    {classOf<ClassicBalloonBeacon>(), 1, "PURC_CLAS_FUELER"},
    {classOf<ClassicHammer>(), 1, "PURC_CLAS_FIELF4HAMMER"},
    {classOf<ClassicMine>(), 1, "PURC_CLAS_HAM"},
    {classOf<ClassicPortal>(), 1, "PURC_CLAS_PORTALAMPL"},
};

// ---- the first cogs --------------------------------------------------------------------------------------------------

static void teachSlots(World& world) {
    // The closures below capture this reference, and so reach the controller itself after the
    // function has returned. A local object captured in the same way would be gone by then.
    TutorSpritesController& tutor = *world.tutController;
    registerOnce(world, TOLD_SLOT,
                 undisturbed(world, first<PlannedMachineSlot>(world, &PlannedMachineSlot::canBPurchased)),
                 withFirst<PlannedMachineSlot>(world, [&tutor](auto& slot) {
                     tutor.createPushButtonTutorial(slot);
                     tutor.createComicsPage(51, &slot);
                 }));
    registerOnce(
        world, TOLD_OUTER_COG,
        undisturbed(world, until(exists(world, classOf<ClassicCog>(), 4), exists(world, classOf<ClassicCog>(), 3))),
        [&] {
            // back() needs a list that is not empty, so the condition above must go on asking for
            // at least one cog.
            tutor.createWheelTutorial(*world.factory->findAll<ClassicCog>().back(), false);
            tutor.createComicsPage(52);
        });
}

/// A planned cog that is sold does not get its slot back. So once no slot is left, the shop offers cogs.
static void sellCogsAfterLastSlot(World& world) {
    // The kit's id is looked up once and kept inside the closure as a list of one number, since
    // find takes a pointer to such a list on every test. Only the plain slot class is searched,
    // which is the one planSlot creates for plans without a step, as both cog plans are.
    const auto hasNoSlot = [&world, cog = std::vector{double(Purchaser::findIdOfStringCode(COG))}] {
        return !world.factory->find<PlannedMachineSlot>(-1, &cog);
    };
    always(world, hasNoSlot, trigAct_UnlockPurchaseByName(world, COG));
}

// Looks at the tooth connections that join two cogs and skips the others. One link that uses a pin
// other than pin 0 at either end settles the matter as false, however many came before it.
// Otherwise three links are needed: two cogs meshing at pin 0 are one link and prove nothing yet,
// while a row of four gives three and returns true.
static bool areCogsIneffective(const World& world) {
    int rimToRim = 0;
    for (const ToothConnector* mesh : world.factory->findAll<ToothConnector>()) {
        if (!is<ClassicCog>(mesh->obFrom) || !is<ClassicCog>(mesh->obTo)) continue;
        if (mesh->obFromPin() != mesh->obFrom->getPin(0) || mesh->obToPin() != mesh->obTo->getPin(0)) return false;
        ++rimToRim;
    }
    return rimToRim >= 3;
}

static void teachBetterCogs(World& world) {
    // Searches from the back of the list for a cog that has more than one radius and is the main
    // machine of its own purchase, so parts that came along with another kit are passed over. If
    // none qualifies, nothing is shown.
    const auto showLongTapTutOnLastCog = [&world] {
        const std::vector<ClassicCog*> cogs = world.factory->findAll<ClassicCog>();
        const auto last = std::find_if(cogs.rbegin(), cogs.rend(), [](ClassicCog* cog) {
            return cog->radiuses.size() > 1 && cog->getMainMachineInPurchase() == cog;
        });
        if (last != cogs.rend())
            world.tutController->createObjectLongTapTutorialExpanded(
                **last, "You can move the elements after long pressing on them");
    };
    tell(
        world, TOLD_INEFFECTIVE_COGS,
        [&world] { return world.getCorrespondingIngameTime() > 120 && areCogsIneffective(world); },
        [=, &world] {
            // The long tap hint is registered from inside this action, so it cannot appear before
            // the cogs tutorial has been started. The lambda that shows it is copied by [=],
            // because the action can run when the enclosing function has long returned.
            world.tutController->createFullCogsTutorial(TutorSpritesController::INEFFECTIVE_COGS);
            always(
                world, [&world] { return isTutorialFree(world); }, showLongTapTutOnLastCog);
        });
}

static void teachFirstSteps(World& world) {
    TutorSpritesController& tutor = *world.tutController;
    // Looked up anew at each call rather than kept as a pointer, so it follows what the factory
    // holds at that moment and may return null.
    const auto findFirstCog = [&world, plain = std::vector<double>{ClassicCog::PLAYERS}] {
        return world.factory->find<ClassicCog>(-1, &plain);
    };
    // The null test has to stand before the dereference. A player with 99 coins and an unturned
    // first cog counts as idle, one with 100 does not.
    const Condition isIdle = [=, &world] {
        return world.money < 100 && findFirstCog() && isUnrotated(*findFirstCog());
    };
    // The action dereferences the cog without a test of its own: it relies on isIdle having found
    // one just before.
    always(world, whenTutorialFree(world, isIdle), [=, &tutor] { tutor.createWheelTutorial(*findFirstCog()); });

    tell(world, TOLD_UPGRADE, affordableFirstLevels(world, classOf<ClassicMoneyMachine>(), 2),
         trigAct_TutSayAboutNewUpgrade(world, classOf<ClassicMoneyMachine>(), "You can upgrade the machine"));

    const Condition hasPlannedCogs = exists(world, classOf<ClassicCog>(), 4),
                    canHaveFirst = affordableFirst(world, COG, classOf<ClassicCog>(), 5);
    tell(
        world, TOLD_SHOP, [=] { return hasPlannedCogs() && canHaveFirst(); }, teachBuying(world, COG));

    registerOnce(world, TOLD_COGS, trigCond_IsPlacing(classOf<ClassicCog>()),
                 [&] { tutor.createFullCogsTutorial(TutorSpritesController::FIRST_COG); });
    // Besides the engine being placed, this waits until no big tutorial is open, so that the pins
    // page does not cover another one.
    const Condition isPlacingEngine = trigCond_IsPlacing(classOf<ClassicOldStyleEngine>());
    registerOnce(
        world, TOLD_PINS, [=, &world] { return isPlacingEngine() && !hasBigTutorialOpen(world); },
        [&] { tutor.createFullPinsTutorial(); });

    // Both signs of growth are needed: a world more than two screens wide, and a last object that
    // has turned by more than 10 in either direction, so -12 counts and 10 does not. The test for
    // an empty list must come before the index, which would otherwise be computed from a size of
    // zero.
    const Condition hasGrown = [&world] {
        return world.maxShownRect.width() > 2 * ConstLibrary::gameWidth() && !world.objects.isEmpty() &&
               std::abs(world.objects[world.objects.size() - 1]->totalPhiGeneratedByLifetime) > 10;
    };
    tell(world, TOLD_FINGERS, hasGrown, [&] { tutor.createFullFingerDragTutorial(); });
}

static void teachCoins(World& world) {
    tell(
        world, TOLD_FIRST_COIN, [&] { return earned(world, Earning::WORKSHOP_MACHINE) > 0; },
        trigAct_TutShowCharacterComic(world, 0, classOf<ClassicMoneyMachine>()));
    tell(world, TOLD_BALLOONS,
         first<ClassicBalloon>(
             world,
             [&](auto& balloon) { return earned(world, Earning::BALLOONS_BROUGHT) > 0 && balloon.isTravelling(); }),
         trigAct_TutShowCharacterComic(world, 1, classOf<ClassicBalloon>()));
    // The hint has a window: more than 20 must have been earned from the machine, and fewer than
    // 10 by taps. Whoever taps coins early, and reaches 10 that way, no longer meets the
    // condition.
    tell(
        world, TOLD_COIN_TAP,
        [&] {
            return earned(world, Earning::WORKSHOP_MACHINE) > 20 && earned(world, Earning::COINS_CASHED_BY_TAPS) < 10;
        },
        withFirst<ClassicMoneyTrack>(world,
                                     [&](auto& roller) { world.tutController->createCoinTapTutorialOnTrack(roller); }));
}

// ---- later machines --------------------------------------------------------------------------------------------------

static void teachDraggingOre(ClassicMine& mine) {
    static constexpr Point PILE{78, 0}, FURNACE_DOOR{-72, -78};
    mine.world().tutController->createDragTutorial(
        mine, "Drag the ore to the booster",
        [&mine, seen = 0.]() mutable -> std::optional<TutorSpritesController::Way> {
            const ClassicRailWay* const rail = mine.findOutgoingConnectionOfType<ClassicRailWay>();
            const double ore = mine.oreOutside + mine.oreDragged;
            if (!rail || ore == 0 || ore < seen - .5) return {};
            seen = ore;
            // Both ends are computed from the present positions, so the way stays right if the
            // mine or the booster is moved.
            return {{mine.position() + PILE, rail->obTo->position() + FURNACE_DOOR}};
        });
}

static void introduceMachines(World& world) {
    // The portal plan has a step, so planSlot makes its slot a PlannedSlotWithCloning, and both
    // the condition and the comic must search that class. The same id list picks the portal's slot
    // from the other slots in a row, such as those for mines and pumps.
    const std::vector portal{double(Purchaser::findIdOfStringCode("PURC_CLAS_PORTAL"))};
    const Condition isPortalSlotVisible = [=, &world] {
        const PlannedMachineSlot* const slot = world.factory->find<PlannedSlotWithCloning>(-1, &portal);
        return slot && slot->isUncovered();
    };
    tell(world, TOLD_PORTAL, isPortalSlotVisible,
         trigAct_TutShowCharacterComic(world, 9, classOf<PlannedSlotWithCloning>(), true, portal));

    const auto mine = [&](std::function<bool(ClassicMine&)> test) { return first<ClassicMine>(world, test); };
    // Shared by the tap hint and the drag hint, so both turn on the same limit: a pile of 20 is
    // too small, one of 20.5 is enough. Change it here and the two stay in step.
    const auto hasPile = [](ClassicMine& one) { return one.oreOutside > 20; };
    // The test ignores the mine it is given, but going through `mine` still demands that one
    // exists: money for the hammer alone is not enough.
    tell(world, TOLD_HAMMER, mine([&](auto&) { return canAfford(world, "PURC_CLAS_HAM"); }),
         trigAct_TutShowCharacterComic(world, 8, classOf<ClassicMine>()));
    tell(world, TOLD_MINE_TAP, mine([](auto& one) { return one.totalLifeTime > 3; }),
         trigAct_TapOnObjTutorial<ClassicMine>(world, "Tap the mine to mine for ore", hasPile));
    tell(world, TOLD_ORE_DRAG, mine([=](auto& one) { return one.upgradeLevel == 0 && hasPile(one); }),
         withFirst<ClassicMine>(world, teachDraggingOre));
    // Registered after the tap and drag hints and therefore tried before them, so the mine is
    // introduced before its use is explained. The booster below follows the same order.
    introduce(world, TOLD_MINE, classOf<ClassicMine>(), 7);

    tell(world, TOLD_BOOSTER_TAP,
         trigCond_NumOfObjOfClassExists(world, classOf<ClassicMachineBooster>(), 1, std::equal_to()),
         trigAct_TapOnObjTutorial<ClassicMachineBooster>(
             world, "Tap the booster to charge it", [](auto& one) { return one.getOutputCoefFromParams() > 1.1; }));
    introduce(world, TOLD_BOOSTER, classOf<ClassicMachineBooster>(), 6);

    introduce(world, TOLD_PUMP, classOf<ClassicBalloonPump>(), 5);
    tell(world, TOLD_PUMP, exists(world, classOf<ClassicBalloonPump>()), trigAct_TutShowCharacterComic(world, 4));
    introduce(world, TOLD_COLLECTOR, classOf<ClassicVaporCollector>(), 3);
    tell(world, TOLD_ROLLER, first<ClassicTrackUpgrader>(world, [](auto& handle) { return handle.upgradeLevel > 0; }),
         trigAct_TutShowCharacterComic(world, 2, classOf<ClassicTrackUpgrader>(), false));
}

static void teachLongTaps(World& world) {
    TutorSpritesController& tutor = *world.tutController;
    // One engine that has existed for more than 60 units of real time is enough. Time counts from
    // its creation, not from the start of the run.
    tell(world, TOLD_LONG_TAP,
         first<ClassicOldStyleEngine>(
             world, [&](auto& engine) { return world.getRealTime() - engine.timeOfCreationInRealTime > 60; }),
         withFirst<ClassicOldStyleEngine>(world, [&](auto& engine) {
             tutor.createObjectLongTapTutorialExpanded(
                 engine, "You can open additional options after pressing and holding on the machine");
         }));
    tell(
        world, TOLD_PORTAL_ENTRANCE,
        first<ClassicPortal>(world, [&](auto& portal) { return !portal.isClosed && world.narrativium4NextRun > 1000; }),
        withFirst<ClassicPortal>(world, [&](auto& portal) {
            tutor.createObjectLongTapTutorial(portal, "Press and hold to open the Portal entrance button");
            world.trigCont->setParamOfId(TOLD_SHOP, 1);  // whoever has come this far knows the shop
        }));
}

// ---- all of them -----------------------------------------------------------------------------------------------------

void WorkshopWorld::createTriggers4World() {
    // The order of these calls is an order of priority, turned round: teachCoins comes last and is
    // tried first, while the slot hints come first and wait for the others. Moving a call changes
    // which hint wins when several conditions hold at once.
    teachSlots(*this);
    introduce(*this, TOLD_NARRATIVIUM, classOf<ClassicNarrMachine>(), 10);
    teachBetterCogs(*this);
    introduceMachines(*this);
    teachFirstSteps(*this);
    always(*this, exists(*this, classOf<ClassicCog>(), 3), trigAct_SetWorkingZoneSize(*this));
    always(*this, exists(*this, classOf<ClassicOldStyleEngine>()), trigAct_SetWorkingZoneSize(*this));
    teachLongTaps(*this);
    // Both purchases are registered under one flag, so the hammer and the pump stand for the same
    // single request, not for two.
    for (const ObjectClass* type : {classOf<ClassicHammer>(), classOf<ClassicBalloonPump>()})
        registerOnce(*this, ASKED_FOR_REVIEW, hasJustBought(*this, type), trigAct_Ask2ReviewGame(*this));
    registerUnlocks(*this, UNLOCKS);
    sellCogsAfterLastSlot(*this);
    openAllMusic(*this, [this] { return earned(*this, Earning::WORKSHOP_MACHINE) > 0; });
    teachCoins(*this);
}
