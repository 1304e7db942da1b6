/*
 * Builds the closures that decide when a lesson or an unlock is due and what then happens, and
 * hands them to the world's trigger controller. Small conditions are wrapped by others that add a
 * free moment or a point of no return, and an action runs once its condition holds. What is told
 * once goes through registerOnce, which reads a saved flag, and raiseWhenOver, which sees to
 * raising it. The closures hold the world by reference and kits as string views, so the text of a
 * kit must live as long as its trigger.
 */
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "localparams/StageSizeManager.h"
#include "managers/SoundPlayer.h"
#include "screens/NewGameScreen.h"

namespace Triggers {
// The flag is read only here, at registration. Any value but 0 means that no trigger is set up at
// all.
void registerOnce(World& world, int flag, Condition condition, Action action) {
    if (world.trigCont->getParamOfId(flag) == 0)
        always(world, std::move(condition), raiseWhenOver(world, flag, std::move(action)));
}

// Works in two steps: the action runs, then a second trigger with an empty action waits until no
// tutorial is active and carries the flag. If the action opens nothing, that wait can end at the
// first check.
Action raiseWhenOver(World& world, int flag, Action action) {
    return [&world, flag, action = std::move(action)] {
        action();
        const auto isOver = [&world] { return !world.tutController->hasActiveTutSprite(); };
        world.trigCont->registerTrigger({isOver, [] {}, false, flag});
    };
}

void always(World& world, Condition condition, Action action) {
    world.trigCont->registerTrigger({std::move(condition), std::move(action)});
}

void tell(World& world, int flag, Condition condition, Action action) {
    registerOnce(world, flag, whenTutorialFree(world, std::move(condition)), std::move(action));
}

void introduce(World& world, int flag, const ObjectClass* type, int page) {
    tell(world, flag, exists(world, type), trigAct_TutShowCharacterComic(world, page, type));
}

void openAllMusic(World& world, Condition condition) {
    // The player is tested before the condition is asked, and the action relies on that test when
    // it uses the pointer.
    always(
        world, [=] { return SoundPlayer::player && condition(); },
        [] { SoundPlayer::player->setAllMusicWeights(true); });
}

void registerUnlocks(World& world, std::span<const Unlock> unlocks) {
    for (const auto& [type, count, kit] : unlocks)
        always(world, exists(world, type, count), trigAct_UnlockPurchaseByName(world, kit));
}

// ---- conditions ------------------------------------------------------------------------------------------------------

Condition exists(const World& world, const ObjectClass* type, int count) {
    return trigCond_NumOfObjOfClassExists(world, type, count);
}

// Goes by the status of the entry and compares no sums itself. A kit that the shop does not know
// counts as not affordable.
bool canAfford(const World& world, std::string_view kit) {
    const PurchaseParam* const entry = world.shop->getPurchaseParamOfCode(kit);
    return entry && entry->unlockStatus == PurchaseParam::AVAILABLE;
}

Condition affordable(const World& world, std::string_view kit) {
    return [&world, kit] { return canAfford(world, kit); };
}

// Losing the objects again does not reopen it: with count 1, once one has been seen, the condition
// stays false even if that one is removed.
Condition affordableFirst(const World& world, std::string_view kit, const ObjectClass* type, int count) {
    return until(exists(world, type, count), affordable(world, kit));
}

Condition affordableFirstLevels(const World& world, const ObjectClass* type, int levels) {
    return [=, &world] {
        // Only the first object found is looked at. If it already has a level, a second one
        // without any does not help.
        const auto* const machine = as<const Machine>(world.factory->findObjectOfType(type));
        return machine && machine->upgradeLevel == 0 && machine->calcMaxNumberOfUpgrades4Money(world.money) >= levels &&
               world.momentaryButtonsController->findButtonOnMachine(machine, "newUpgradePanel");
    };
}

double earned(const World& world, Earning source) { return world.coinsStatsController->getEarningValOfType(source); }

Condition hasJustBought(const World& world, const ObjectClass* type) {
    return [&world, type] {
        const BasicGameObject* const one = world.factory->findObjectOfType(type);
        // A window in radians, from about 1.6 to 16 turns. Once the total has grown past 100, the
        // condition no longer holds for this object.
        return one && one->totalPhiGeneratedByLifetime > 10 && one->totalPhiGeneratedByLifetime < 100;
    };
}

bool hasBigTutorialOpen(const World& world) {
    return world.tutController->hasActiveTutSprite() ||
           (MenuController::menu && MenuController::menu->hasBigScreenOpen());
}

// The screen is tested first, so a true result also promises that it exists.
// hasSomethingPreventingTutorial leans on this when it asks the screen for its messages.
bool isTutorialFree(const World& world) {
    return NewGameScreen::screen && !hasBigTutorialOpen(world) && game().stateCode() == GameState::Normal;
}

bool hasSomethingPreventingTutorial(const World& world) {
    return !isTutorialFree(world) || world.isLoadingNow() ||
           NewGameScreen::screen->getMsgController().isMessageShownNow();
}

// The inner condition is not asked while the moment is not free. One that remembers, such as
// until, therefore notices nothing in that time unless it is the outer wrapper.
Condition whenTutorialFree(const World& world, Condition condition) {
    return [=, &world] { return isTutorialFree(world) && condition(); };
}

Condition undisturbed(const World& world, Condition condition) {
    return [=, &world] { return !hasSomethingPreventingTutorial(world) && condition(); };
}

// The memory lives inside the closure, so each copy of the condition keeps its own. isTooLate is
// asked before the condition, and no more once it has been true.
Condition until(Condition isTooLate, Condition condition) {
    return [=, wasTooLate = false]() mutable {
        wasTooLate = wasTooLate || isTooLate();
        return !wasTooLate && condition();
    };
}

Condition trigCond_NumOfObjOfClassExists(const World& world, const ObjectClass* type, int count, Comparison compare,
                                         std::vector<double> params) {
    // No params means a null pointer, thus no filter by subtype. Otherwise the pointer leads to
    // the closure's own copy. The number found is the left operand, so the default reads as number
    // >= count.
    return [=, &world] { return compare(world.calcObjectsOfType(type, params.empty() ? nullptr : &params), count); };
}

Condition trigCond_IsPlacing(const ObjectClass* type) {
    return [type] {
        // The state is tested before the dragged group is touched, as the group is used here
        // without a null test.
        return NewGameScreen::screen && game().stateCode() == GameState::DragPurchase &&
               game().theOnlyDraggedGroup->mainMachine->myClass == type;
    };
}

bool isUnrotated(const Machine& cog) {
    return cog.world().getRealTime() - cog.timeOfCreationInRealTime > 1 &&
           std::abs(cog.totalPhiGeneratedByLifetime) < 10 * PI;
}

Condition trigCond_HasSingleUnrotatedCog(const World& world) {
    return whenTutorialFree(world, first<Cogwheel>(world, [&world](const Cogwheel& cog) {
                                return world.calcObjectsOfType<Cogwheel>() == 1 && isUnrotated(cog);
                            }));
}

Condition trigCond_HasCoin(const World& world) {
    // Tests the first coin alone: a pooled one, or one without a parent, does not count.
    return first<Coin>(world, [](const Coin& coin) { return !coin.isInPool && coin.parent(); });
}

Condition trigCond_MustShowTapTutor(const World& world) {
    // Here until is the outer wrapper, so the taps are watched even while another tutorial is
    // open. Once they have earned more than 6, the lesson is over for good, however much the first
    // machine earns.
    return until([&world] { return earned(world, Earning::COINS_FROM_TAPS) > 6; },
                 whenTutorialFree(world, [&world, hasCoin = trigCond_HasCoin(world)] {
                     return earned(world, Earning::FIRST_MACHINE) > 20 && hasCoin();
                 }));
}

// ---- actions ---------------------------------------------------------------------------------------------------------

void trigAct_HighlightMachineWithScreenCentering(Machine& machine, bool mustCenter) {
    World& world = machine.world();
    if (mustCenter && game().stateCode() == GameState::Normal) world.visualization->lookAt(machine.position());
    world.machinesEffectsController.showEffectOnMachine(machine, MachineEffect::Highlighted);
}

Action trigAct_TutShowCharacterComic(World& world, int page, const ObjectClass* type, bool mustCenter,
                                     std::vector<double> params) {
    // The machine is looked up when the action runs, not when it is built. If there is none, the
    // page still opens, with a null machine and no highlight.
    return [=, &world] {
        Machine* const machine =
            as<Machine>(world.factory->findObjectOfType(type, -1, params.empty() ? nullptr : &params));
        world.tutController->createComicsPage(page, machine);
        if (machine) trigAct_HighlightMachineWithScreenCentering(*machine, mustCenter);
    };
}

Action trigAct_TutSayAboutNewUpgrade(World& world, const ObjectClass* type, std::string_view text) {
    return [=, &world] {
        // Without such a machine nothing is opened.
        if (Machine* const machine = as<Machine>(world.factory->findObjectOfType(type)))
            world.tutController->createNewUpgradeTutorial(*machine, text);
    };
}

Action trigAct_CreateRotationCogTut(World& world) {
    return withFirst<Cogwheel>(world, [&world](Cogwheel& cog) { world.tutController->createWheelTutorial(cog); });
}

Action teachBuying(World& world, std::string_view kit) {
    return [&world, kit] { world.tutController->createOpenShopTutorial(kit); };
}

Action trigAct_Ask2ReviewGame(World& world) {
    return [&world] { world.retController->try2Ask4Review(); };
}

Action trigAct_UnlockPurchaseByName(World& world, std::string_view kit, int numFree) {
    // The code is turned into an id once, when the action is built. The unlock comes before the
    // refresh, so that the refresh already works with the unlocked kit and the money of that
    // moment.
    return [&world, id = Purchaser::findIdOfStringCode(kit), numFree] {
        world.shop->trigUnlockPurchase(id, numFree);
        world.shop->updateItemsAvailabilityWithMoney(world.money);
    };
}

Action trigAct_SetWorkingZoneSize(World& world) {
    return [&world] {
        // Measured by the smallest screen, so that an open world does not grow again when loaded on a wider one.
        const Rect& now = world.maxShownRect;
        // Both sides must have reached 21 units before the world is left as it is.
        if (std::min(now.width(), now.height()) >= 21 * StageSizeManager::W0) return;
        const Point screen = world.visualization->screenSize();
        // Ten screens on each side and the first one make 21: a screen 1000 wide gives -10000 to
        // 11000. Joining keeps whatever was already open.
        world.setMaxShownRect(now.joined(Rect::at(-10 * screen.x, -10 * screen.y, 21 * screen.x, 21 * screen.y)));
    };
}
}  // namespace Triggers
