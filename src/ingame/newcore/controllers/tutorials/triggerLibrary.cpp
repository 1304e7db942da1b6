#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"

#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "localparams/StageSizeManager.h"
#include "managers/SoundPlayer.h"
#include "screens/NewGameScreen.h"
#include "service/Interval.h"

namespace Triggers {
void registerOnce(World& world, int flag, Condition condition, Action action) {
    if (world.trigCont->getParamOfId(flag) == 0)
        world.trigCont->registerTrigger({std::move(condition), std::move(action), false, flag});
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
    always(
        world, [=] { return SoundPlayer::player && condition(); },
        [] { SoundPlayer::player->setAllMusicWeights(true); });
}

void registerUnlocks(World& world, std::span<const Unlock> unlocks) {
    for (const auto& [type, count, kit, numFree] : unlocks)
        always(world, exists(world, type, count), trigAct_UnlockPurchaseByName(world, kit, numFree));
}

double getTimes2Repeat(const World& world) { return world.iterationNumber == 0 ? 20 : 1; }

// ---- conditions ------------------------------------------------------------------------------------------------------

Condition exists(const World& world, const ObjectClass* type, int count) {
    return trigCond_NumOfObjOfClassExists(world, type, count);
}

bool canAfford(const World& world, std::string_view kit) {
    const PurchaseParam* const entry = world.shop->getPurchaseParamOfCode(kit);
    return entry && entry->unlockStatus == PurchaseParam::AVAILABLE;
}

Condition affordable(const World& world, std::string_view kit) {
    return [&world, kit] { return canAfford(world, kit); };
}

Condition affordableFirst(const World& world, std::string_view kit, const ObjectClass* type, int count) {
    return until(exists(world, type, count), affordable(world, kit));
}

Condition affordableFirstLevels(const World& world, const ObjectClass* type, int levels) {
    return [=, &world] {
        const auto* const machine = as<const Machine>(world.factory->findObjectOfType(type));
        return machine && machine->upgradeLevel == 0 && machine->calcMaxNumberOfUpgrades4Money(world.money) >= levels;
    };
}

double earned(const World& world, Earning source) { return world.coinsStatsController->getEarningValOfType(source); }

Condition hasJustBought(const World& world, const ObjectClass* type) {
    return [&world, type] {
        const BasicGameObject* const one = world.factory->findObjectOfType(type);
        return one && one->totalPhiGeneratedByLifetime > 10 && one->totalPhiGeneratedByLifetime < 100;
    };
}

static bool hasWindowOpen() { return MenuController::menu && MenuController::menu->hasBigScreenOpen(); }
static bool isLookingOn() {
    return NewGameScreen::screen && !hasWindowOpen() && game().stateCode() == GameState::Normal;
}

/// Not while a night's money is still to come: what suits the first of it is poor advice a moment later.
static bool canBeInterrupted(const World& world) {
    return isLookingOn() && !world.isLoadingNow() && !world.isSpeedingTime() &&
           !NewGameScreen::screen->getMsgController().isMessageShownNow();
}

bool hasBigTutorialOpen(const World& world) { return world.tutController->hasActiveTutSprite() || hasWindowOpen(); }
bool isTutorialFree(const World& world) { return !world.tutController->hasActiveTutSprite() && isLookingOn(); }

bool hasSomethingPreventingTutorial(const World& world) {
    return world.tutController->hasActiveTutSprite() || !canBeInterrupted(world);
}

Condition whenTutorialFree(const World& world, Condition condition) {
    return [=, &world] { return isTutorialFree(world) && condition(); };
}

Condition undisturbed(const World& world, Condition condition) {
    return [=, &world] { return !hasSomethingPreventingTutorial(world) && condition(); };
}

Condition urgent(const World& world, int flag, Condition condition) {
    return [=, &world] { return canBeInterrupted(world) && !world.tutController->isTeaching(flag) && condition(); };
}

Condition until(Condition isTooLate, Condition condition) {
    return [=, wasTooLate = false]() mutable {
        wasTooLate = wasTooLate || isTooLate();
        return !wasTooLate && condition();
    };
}

Condition lasting(const World& world, Seconds seconds, Condition condition) {
    return [=, &world, since = world.getRealTime()]() mutable {
        if (!condition()) since = world.getRealTime();
        return world.getRealTime() - since > seconds();
    };
}

Condition lasting(const World& world, double seconds, Condition condition) {
    return lasting(
        world, [seconds] { return seconds; }, std::move(condition));
}

Condition rarely(const World& world, Condition condition) {
    return [=, &world, betweenTries = Interval(4)]() mutable {
        return betweenTries.isDue(world.getRealTime()) && condition();
    };
}

bool areHandsBusy() { return TouchController::controller && TouchController::controller->isInUse(); }

Condition trigCond_NumOfObjOfClassExists(const World& world, const ObjectClass* type, int count, Comparison compare,
                                         std::vector<double> params) {
    return [=, &world] { return compare(world.calcObjectsOfType(type, params.empty() ? nullptr : &params), count); };
}

Condition trigCond_IsPlacing(const ObjectClass* type) {
    return [type] {
        return NewGameScreen::screen && game().stateCode() == GameState::DragPurchase &&
               game().theOnlyDraggedGroup->mainMachine->myClass == type;
    };
}

std::vector<PlannedMachineSlot*> findSlotsForSale(const World& world) {
    std::vector<PlannedMachineSlot*> found;
    for (Machine* machine : world.objects)
        if (auto* slot = as<PlannedMachineSlot>(machine); slot && slot->canBPurchased()) found.push_back(slot);
    return found;
}

bool hasMachineInSight(const World& world) {
    const Rect& screen = world.visualization->screenRectWoMenuInWorld;
    for (const Machine* machine : world.objects)
        if (machine->purchaseCode != 0 && machine->getIntersectingRect().meets(screen)) return true;
    return false;
}

bool hasMadeNothing(const World& world) {
    if (!world.items.isEmpty() || world.coinsStatsController->totalEarningsThisRound != 0) return false;
    for (Machine* machine : world.objects)  // a free slot that has come to light is a gain too
        if (const auto* slot = as<PlannedMachineSlot>(machine); slot && slot->canBPurchased() && slot->getPrice() == 0)
            return false;
    return true;
}

bool isUnrotated(const Machine& cog) {
    return cog.world().getRealTime() - cog.timeOfCreationInRealTime > 1 &&
           (std::abs(cog.totalPhiGeneratedByLifetime) < 10 * PI || hasMadeNothing(cog.world()));
}

Condition trigCond_HasSingleUnrotatedCog(const World& world) {
    return whenTutorialFree(world, first<Cogwheel>(world, [&world](const Cogwheel& cog) {
                                return world.calcObjectsOfType<Cogwheel>() == 1 && isUnrotated(cog);
                            }));
}

Condition trigCond_HasCoin(const World& world) {
    return first<Coin>(world, [](const Coin& coin) { return !coin.isInPool && coin.parent(); });
}

Condition trigCond_MustShowTapTutor(const World& world) {
    return until([&world] { return earned(world, Earning::COINS_FROM_TAPS) > 6; },
                 whenTutorialFree(world, [&world, hasCoin = trigCond_HasCoin(world)] {
                     return earned(world, Earning::FIRST_MACHINE) > 20 && hasCoin();
                 }));
}

Condition isNewToTappingCoins(const World& world) {
    return [&world] {
        return earned(world, Earning::WORKSHOP_MACHINE) > 20 && earned(world, Earning::COINS_CASHED_BY_TAPS) < 10;
    };
}

bool earnsByTaps(const World& world) {
    return earned(world, Earning::COINS_CASHED_BY_TAPS) > .1 * world.coinsStatsController->totalEarningsThisRound;
}

bool earnsByBalloons(const World& world) {
    return earned(world, Earning::BALLOONS_BROUGHT) > world.coinsStatsController->totalEarningsThisRound / 3;
}

bool hasIncomeFallen(double before) {
    const double income = MenuController::menu->income();  // negative: unknown
    return income >= 0 && income < .7 * before;
}

// ---- actions ---------------------------------------------------------------------------------------------------------

// Whoever has just bought something turns nothing, and waits to see where it goes.
bool tryToShow(const World& world, Point place) {
    const bool isPlacing = bool(game().theOnlyDraggedGroup);
    if (isPlacing ? TouchController::controller->isTouched() : areHandsBusy()) return false;
    if (isPlacing)
        world.visualization->showWorldPointAtScreenCenter(place, true);
    else
        world.visualization->lookAt(place);
    return true;
}

void trigAct_HighlightMachineWithScreenCentering(Machine& machine, bool mustCenter) {
    World& world = machine.world();
    if (mustCenter && game().stateCode() == GameState::Normal) tryToShow(world, machine.position());
    world.machinesEffectsController.showEffectOnMachine(machine, MachineEffect::Highlighted);
}

Action trigAct_TutShowCharacterComic(World& world, int page, const ObjectClass* type, bool mustCenter,
                                     std::vector<double> params) {
    return [=, &world] {
        Machine* const machine =
            as<Machine>(world.factory->findObjectOfType(type, -1, params.empty() ? nullptr : &params));
        world.tutController->createComicsPage(page, machine);
        if (machine) trigAct_HighlightMachineWithScreenCentering(*machine, mustCenter);
    };
}

Action trigAct_TutSayAboutNewUpgrade(World& world, const ObjectClass* type, std::string_view text) {
    return [=, &world] {
        Machine* const machine = as<Machine>(world.factory->findObjectOfType(type));
        if (!machine) return;
        trigAct_HighlightMachineWithScreenCentering(*machine);
        world.tutController->createNewUpgradeTutorial(*machine, text);
    };
}

Action trigAct_CreateRotationCogTut(World& world) {
    return withFirst<Cogwheel>(world, [&world](Cogwheel& cog) { world.tutController->createWheelTutorial(cog); });
}

Action teachBuying(World& world, std::string_view kit) {
    return [&world, kit] { world.tutController->createOpenShopTutorial(kit); };
}

Action teachBuying(PlannedMachineSlot& slot, std::string_view text) {
    return [&slot, text] {
        slot.checkUnlockPossibility();  // the money may have come within the last second
        slot.world().tutController->createPushButtonTutorial(slot, "purchFromPlan", text);
    };
}

Action teachSlot(World& world) {
    return [&world] {
        teachBuying (*findSlotsForSale(world).front())();
        world.tutController->createComicsPage(51, [&world] {
            const std::vector<PlannedMachineSlot*> slots = findSlotsForSale(world);
            return std::vector<const Machine*>(slots.begin(), slots.end());
        });
    };
}

ClockworkEngine* findStoppedEngine(const World& world, bool (*isMissed)(const ClockworkEngine&)) {
    for (Machine* machine : world.objects)
        if (auto* engine = as<ClockworkEngine>(machine); engine && engine->hasRunDown() &&
                                                         !engine->outgoingConnections().empty() &&
                                                         (!isMissed || isMissed(*engine)))
            return engine;
    return nullptr;
}

static void teachWinding(World& world, int flag, double pause, const FindEngine& findEngine, const Seconds& patience,
                         double times, Ref<const ClockworkEngine> told = nullptr) {
    constexpr double GOOD_WHILE = 300;
    if (times <= 0) return;
    const double now = world.getRealTime(), earliest = told ? now + pause : 0;
    const auto isLeftStanding = [=, &world, last = Ref<const ClockworkEngine>()]() mutable {
        const bool isLeftAlone = told && told->hasRunDown() && !told->isQueued4Removal;
        if (!isLeftAlone || world.getRealTime() > now + GOOD_WHILE) told = nullptr;
        if (told || world.getRealTime() < earliest) return false;
        const Ref<const ClockworkEngine> before = std::exchange(last, findEngine());
        return last && (!before || last == before);
    };
    const auto teach = [=, &world] {
        ClockworkEngine* const engine = findEngine();
        world.tutController->createObjectTapTutorial(*engine, "Tap the engine to wind it up",
                                                     [engine] { return engine->isWoundUp(); });
        teachWinding(world, flag, pause, findEngine, patience, times - 1, engine);
    };
    world.trigCont->registerTrigger(
        {lasting(world, patience, urgent(world, flag, isLeftStanding)), teach, false, flag});
}

void teachWinding(World& world, int flag, double pause, const FindEngine& findEngine, const Seconds& patience) {
    const double timesTold = world.trigCont->getParamOfId(flag);
    teachWinding(world, flag, pause, findEngine, patience, getTimes2Repeat(world) - timesTold);
}

void tellAgain(World& world, const Lesson& lesson, double earliest) {
    constexpr double GOOD_WHILE = 1200;
    const double times = world.iterationNumber == 0 ? 1000 : 1;  // more than anybody needs
    const auto isDue = [=, &world] {
        return world.trigCont->getParamOfId(lesson.flag) < times && world.getRealTime() > earliest && lesson.find();
    };
    const auto teach = [=, &world] {
        const Ref<const Machine> told = lesson.find();
        lesson.teach();
        const auto isOver = [&world] { return isTutorialFree(world); };
        always(world, isOver, [=, &world] {
            const double pause = lesson.find() == told ? GOOD_WHILE : lesson.pause;
            tellAgain(world, lesson, world.getRealTime() + pause);
        });
    };
    world.trigCont->registerTrigger({whenTutorialFree(world, isDue), teach, false, lesson.flag});
}

void teachAiming(World& world, const std::function<std::optional<Aimless>()>& find, Ref<const Machine> last) {
    const auto isDue = [=] {
        const std::optional<Aimless> found = find();
        return found && found->machine != last;
    };
    always(world, lasting(world, 1, undisturbed(world, isDue)), [=, &world] {
        const Aimless found = *find();
        world.tutController->createAimTutorial(*found.machine, found.goal);
        teachAiming(world, find, found.machine);
    });
}

void explainUsedUpPile(World& world, bool (*livesOnPile)(const World&), const AchToast& news) {
    constexpr int64_t SOON = 180'000;  // milliseconds, however far time leaps; later it falls for other reasons
    const auto hasFallen = [=, &world, withPile = 0., usedAt = int64_t()]() mutable {
        if (!livesOnPile(world)) return Clock::milliseconds() - usedAt < SOON && hasIncomeFallen(withPile);
        withPile = MenuController::menu->income();
        usedAt = Clock::milliseconds();
        return false;
    };
    always(world, undisturbed(world, hasFallen), [=, &world] {
        Messages::announce(news);
        explainUsedUpPile(world, livesOnPile, news);
    });
}

Action trigAct_Ask2ReviewGame(World& world) {
    return [&world] { world.retController->try2Ask4Review(); };
}

Action trigAct_UnlockPurchaseByName(World& world, std::string_view kit, int numFree) {
    return [&world, id = Purchaser::findIdOfStringCode(kit), numFree] {
        world.shop->trigUnlockPurchase(id, numFree);
        world.shop->updateItemsAvailabilityWithMoney(world.money);
    };
}

Action trigAct_SetWorkingZoneSize(World& world) {
    return [&world] {
        // Measured by the smallest screen: a world that is open does not grow again because it is loaded on a wider one.
        const Rect& now = world.maxShownRect;
        if (std::min(now.width(), now.height()) >= 21 * StageSizeManager::W0) return;
        const Point screen = world.visualization->screenSize();
        world.setMaxShownRect(now.joined(Rect::at(-10 * screen.x, -10 * screen.y, 21 * screen.x, 21 * screen.y)));
    };
}
}  // namespace Triggers
