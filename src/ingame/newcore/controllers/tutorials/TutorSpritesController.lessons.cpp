// What the hand shows in each lesson, and when a lesson is over.
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MachineDetailsPanel.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"
#include "ingame/newcore/gui/menu/SliderShop.h"
#include "ingame/newcore/gui/tutsprites/TutLesson.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "service/plane.h"

using Triggers::trigAct_HighlightMachineWithScreenCentering;

namespace {
using Progress = TutLesson::Progress;
using Script = TutLesson::Script;
using Step = std::optional<Cue>;

// An empty step ends the lesson; a default cue keeps it going with nothing to point at.
constexpr Step DONE, WAIT = Cue{};
// In radians: five times 2 * PI.
constexpr double FIVE_TURNS = 10 * PI;

MenuController& menu() { return *MenuController::menu; }
bool isPlayerBusy() { return game().stateCode() != GameState::Normal || menu().hasBigScreenOpen(); }

Ref<TutSprite> lesson(World& world, Script script) { return make<TutLesson>(*world.visualization, std::move(script)); }

/// A lesson that also ends when its object leaves the world.
Ref<TutSprite> lessonOn(BasicGameObject& object, Script script) {
    // The `Ref` keeps the object alive as long as the script, which is why the scripts below may
    // capture it by plain reference. Removal is tested first, so a script is not run for an object
    // that is on its way out.
    return lesson(object.world(), [kept = Ref(&object), script](const Progress& progress) {
        return kept->isQueued4Removal ? DONE : script(progress);
    });
}

Point onScreen(const BasicGameObject& object, Point offset = {}) {
    return object.world().visualization->wrl2Screen(object.position() + offset);
}

/// The hand keeps out of the world while the player is busy with something else.
Step inWorld(Cue cue) {
    cue.isInWorld = true;
    return isPlayerBusy() ? WAIT : cue;
}

/// The machine's middle on the screen, or a place beside it if a button there would catch the tap.
Point middleOf(const Machine& machine) {
    const World& world = machine.world();
    const Rect body = machine.longTapSensitiveRect();
    // `share` is a fraction of the body's size, counted from its centre. Only x is scaled, so a
    // mirrored machine has its offsets mirrored too: with a body 100 wide around 0 and `objScaleX`
    // -1, a share of .33 lands 33 to the left.
    const auto at = [&](Point share) {
        const Point middle = body.center() + Point(share.x * body.width(), share.y * body.height());
        return machine.position() + Point(middle.x * machine.objScaleX, middle.y);
    };
    constexpr Point MIDDLE, PLACES[] = {MIDDLE, {-.33, 0}, {.33, 0}, {0, .33}, {0, -.33}};
    // The middle is tried first. If a button is near every one of the five places, the middle is
    // used all the same.
    const Point* const free = std::ranges::find_if(
        PLACES, [&](Point share) { return !world.momentaryButtonsController->hasButtonNear(at(share)); });
    return world.visualization->wrl2Screen(at(free != std::end(PLACES) ? *free : MIDDLE));
}

std::string_view orElse(std::string_view text, std::string_view otherwise) { return text.empty() ? otherwise : text; }

/// A machine out of sight has no buttons; then its middle has to do.
Point findButton(const Machine& machine, std::string_view subCode) {
    const InterfaceButton* button = machine.world().momentaryButtonsController->findButtonOnMachine(&machine, subCode);
    return button ? button->getMCWorldCoords() : middleOf(machine);
}

std::function<bool()> hasMadeFiveTurns(const Machine& machine) {
    // The total at the start is remembered, so earlier turns don't count. The absolute difference
    // accepts either direction.
    return [&machine, before = machine.totalPhiGeneratedByLifetime] {
        return std::abs(machine.totalPhiGeneratedByLifetime - before) >= FIVE_TURNS;
    };
}
}  // namespace

// ---- taps ------------------------------------------------------------------------------------------------------------

// A machine may lose what taps give it faster than anybody can tap, so a dozen taps are always enough.
void TutorSpritesController::createObjectTapTutorial(Machine& machine, std::string_view text,
                                                     std::function<bool()> isDone) {
    // The closure copies the view, not the characters, so `text` must outlive the lesson, as a
    // literal does. This holds for the other lessons that take a text as well.
    start(lessonOn(machine, [=, &machine](const Progress& progress) {
        if (progress.taps >= 12 || (isDone && isDone())) return DONE;
        return inWorld({Cue::TAP, middleOf(machine), orElse(text, "Tap it")});
    }));
}

// Gives up after a while, as the player may be saving up for something else, and has no card that he could close.
void TutorSpritesController::createPushButtonTutorial(PlannedMachineSlot& slot) {
    constexpr double PATIENCE = 20;
    start(lessonOn(slot, [&slot](const Progress& progress) {
        // The slot is asked at each step, so the lesson ends as soon as it can no longer be
        // bought, for whatever reason.
        if (!slot.canBPurchased() || progress.seconds > PATIENCE) return DONE;
        return inWorld({Cue::TAP, findButton(slot, "purchFromPlan")});
    }));
}

/// `findCoin`: one that a finger could catch. While there is none, the lesson leads to where coins come from.
static Ref<TutSprite> tapCoin(BasicGameObject& origin, Earning source,
                              std::function<const ItemTransported*()> findCoin) {
    const auto earned = [&origin, source] { return Triggers::earned(origin.world(), source); };
    // `before` is fixed when the lesson is made, so only earnings from then on end it. Any coin
    // that raises this source will do, not just the one pointed at.
    return lessonOn(origin, [=, &origin, before = earned()](const Progress&) {
        if (earned() > before) return DONE;
        const ItemTransported* const coin = findCoin();
        // Without a coin there is no gesture, just the text at the origin.
        return inWorld({coin ? Cue::TAP : Cue::NONE, coin ? coin->toStage({}) : onScreen(origin),
                        "Tap a rolling coin: it pays more"});
    });
}

void TutorSpritesController::createCoinTapTutorialOnTrack(Mover& roller) {
    // Picks the coin that is furthest along but still short of 90 percent, since one at the very
    // end would be gone before a finger reached it. Of coins at .3, .7 and .95 it takes the one at
    // .7. Slots may be empty.
    start(tapCoin(roller, Earning::COINS_CASHED_BY_TAPS, [&roller] {
        const ItemTransported* first = nullptr;
        for (const ItemTransported* coin : roller.slots4MovedObjects)
            if (coin && coin->proceedingPercentage < .9 &&
                (!first || coin->proceedingPercentage > first->proceedingPercentage))
                first = coin;
        return first;
    }));
}

void TutorSpritesController::createTapCoinTutorial(Machine& mint) {
    // Looks through the whole world, not just around the mint, and takes the first coin in the
    // list. Pooled coins and those without a parent are not on display, so the hand must not point
    // at them.
    start(tapCoin(mint, Earning::COINS_FROM_TAPS, [this]() -> const ItemTransported* {
        for (const ItemTransported* item : world_.items)
            if (item->myClass == classOf<Coin>() && !item->isPooled() && item->parent()) return item;
        return nullptr;
    }));
}

// ---- long taps -------------------------------------------------------------------------------------------------------

static Step holdUntilSelected(const Machine& machine, std::string_view text) {
    // Any selected machine ends the step, not just the one pointed at.
    return game().selectedMachine() ? DONE : inWorld({Cue::HOLD, middleOf(machine), orElse(text, "Press and hold")});
}

void TutorSpritesController::createObjectLongTapTutorial(Machine& machine, std::string_view text) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    start(lessonOn(machine, [=, &machine](const Progress&) { return holdUntilSelected(machine, text); }));
}

/// The buttons of the selected machine, one after the other.
static Step nameButton(int number) {
    const MachineDetailsPanel& panel = *menu().mchPanel;
    const std::pair<const InterfaceButton*, std::string_view> buttons[] = {
        {game().world().visualization->findInterfaceButtonOfSubCode("dragEntireObjectGroup"), "This one moves it"},
        {panel.findButton("sell"), "This one sells it"},
        {panel.findButton("stateCancel"), "And this one lets it go"}};
    // `number` goes down only for buttons that exist, so a missing one is skipped without a pause.
    // Without a sell button, number 1 is already the one that lets go. A number past the last
    // button ends the lesson.
    for (const auto& [button, text] : buttons)
        if (button && number-- == 0) return Cue{Cue::POINT, button->getMCWorldCoords(), text};
    return DONE;
}

void TutorSpritesController::createObjectLongTapTutorialExpanded(Machine& machine, std::string_view text) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    // `heldAt` lives in the closure from step to step, hence `mutable`. It is empty until a
    // machine is selected, and then splits the lesson into holding and naming.
    start(lessonOn(machine, [=, &machine, heldAt = std::optional<double>()](const Progress& progress) mutable {
        if (!heldAt) {
            // Here DONE is the empty step, so the test fails once something is selected, and the
            // naming starts in the same step.
            if (const Step hold = holdUntilSelected(machine, text)) return hold;
            heldAt = progress.seconds;
        }
        // Each button gets 2.5 seconds: 6 seconds after the selection the index is 2, the third
        // button, and from 7.5 seconds on it is 3, which ends the lesson. Leaving this state, for
        // example by letting the machine go, ends it earlier.
        return game().stateCode() == GameState::MachineWithButtons ? nameButton(int((progress.seconds - *heldAt) / 2.5))
                                                                   : DONE;
    }));
}

// ---- drags -----------------------------------------------------------------------------------------------------------

void TutorSpritesController::createWheelTutorial(Cogwheel& cog, bool mustCenter, std::string_view text) {
    trigAct_HighlightMachineWithScreenCentering(cog, mustCenter);
    start(lessonOn(cog, [=, &cog, isDone = hasMadeFiveTurns(cog)](const Progress&) {
        if (isDone()) return DONE;
        // The second point lies on the rim, to the right of the hub. The radius is added in world
        // units before the conversion, so it fits the cog at any scale of the view.
        return inWorld({Cue::TURN, onScreen(cog), orElse(text, "Spin the cog"), onScreen(cog, {cog.radiuses[0], 0})});
    }));
}

void TutorSpritesController::createSwipeTutorial(Machine& machine) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    start(lessonOn(machine, [&machine, isDone = hasMadeFiveTurns(machine)](const Progress&) {
        if (isDone()) return DONE;
        // The stroke is 200 world units long and reaches further to the right of the machine than
        // to the left.
        return inWorld({Cue::DRAG, onScreen(machine, {-70, 0}), "Swipe to spin it", onScreen(machine, {130, 0})});
    }));
}

void TutorSpritesController::createDragTutorial(Machine& machine, std::string_view text,
                                                std::function<std::optional<Way>()> findWay) {
    VisibleWorld& view = *world_.visualization;
    // The view moves once, to the middle of the way, and is then left to the player. Without a way
    // at this point it stays put, and the lesson ends at its first step if there is still none.
    if (const std::optional<Way> way = findWay()) view.lookAt(Routines::pointBetween(way->from, way->to, .5));
    start(lessonOn(machine, [=, &view](const Progress&) {
        // Asked anew at each step, so the hand follows when either end moves.
        const std::optional<Way> way = findWay();
        return way ? inWorld({Cue::DRAG, view.wrl2Screen(way->from), text, view.wrl2Screen(way->to)}) : DONE;
    }));
}

// ---- buying ----------------------------------------------------------------------------------------------------------

static Step chooseInShop(const PurchaseParam& entry) {
    // The step is derived from what the shop shows now and not from a counter, so a player who
    // closes the panel or chooses another kit is led back to the right place.
    SliderShop& shop = *menu().shop;
    if (!menu().isPanelWithSliderShopVisible()) return Cue{Cue::TAP, menu().getShopTabCoords(), "Open the shop"};
    if (shop.isSelected(entry.codeInPurchaser)) return Cue{Cue::TAP, shop.getApproveButtonCoords(), "Buy it"};
    // Comes before the coordinates are read, as the hand can only point at an entry that is in
    // sight.
    shop.bringIntoSight(entry);
    constexpr Point BELOW_PRICE{0, 42};
    const Point kit = shop.getGlobalButtonCoords(entry.textCodeInPurchaser);
    return Cue{Cue::TAP, kit + BELOW_PRICE, "Choose this one"};
}

/// Waits until the kit fits somewhere: the blinking marks tell where that is.
static Step approvePlace() {
    const InterfaceButton* const approve = game().world().visualization->findInterfaceButtonOfSubCode("groupApprove");
    // Waiting instead of ending keeps the lesson alive while the player still drags the kit about.
    if (!approve || !game().theOnlyDraggedGroup->isJoined()) return WAIT;
    return Cue{Cue::TAP, approve->getMCWorldCoords(), "Tap twice to keep it"};
}

void TutorSpritesController::createOpenShopTutorial(std::string_view kit) {
    // A code the shop doesn't know starts no lesson.
    const Ref<PurchaseParam> entry = world_.shop->getPurchaseParamOfCode(kit);
    if (!entry) return;
    // A purchase is noticed by comparing this pair with the one from the start; a change in either
    // number is enough.
    const auto stock = [entry] { return std::pair(entry->nextIdOfPurchase(), entry->numFreeAvailable); };
    start(lesson(world_, [=, before = stock()](const Progress&) {
        if (stock() != before || entry->unlockStatus != PurchaseParam::AVAILABLE) return DONE;
        // Must be asked before `isPlayerBusy`, which counts every state but the normal one as
        // busy: the other way round, the lesson would wait here and never show how to keep the
        // kit.
        if (game().stateCode() == GameState::DragPurchase) return approvePlace();
        return isPlayerBusy() ? WAIT : chooseInShop(*entry);
    }));
}

// ---- upgrading -------------------------------------------------------------------------------------------------------

Step TutorSpritesController::buyLevel(Point button) { return Cue{Cue::TAP, button, "Buy a level"}; }

Step TutorSpritesController::leave(const MenuWindow& window) {
    // With the window already closed there is nothing left to show, so this also ends the lesson.
    return window.visible() ? Cue{Cue::TAP, window.getCloseButtonOnMenuScreenCoords(), "Back to work"} : DONE;
}

void TutorSpritesController::createNewUpgradeTutorial(Machine& machine, std::string_view text) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    // `level` is the one at the start, so a single level bought is enough.
    start(lessonOn(machine, [=, &machine, level = machine.upgradeLevel](const Progress&) -> Step {
        const NewMachineUpgradePanel& window = *menu().mchUpgrPanel;
        // Comes first, so that the hand leads out of the window once a level is bought or the
        // money no longer suffices, rather than asking for another purchase.
        if (machine.upgradeLevel > level || !machine.hasMoney4NextUpgrade()) return leave(window);
        if (window.associatedMachine() == &machine) return buyLevel(window.getFirstUpgradeButtonOnMenuScreenCoords());
        // In this mode there is no upgrade button in the world to point at, so the lesson ends
        // unless the window is already open for this machine.
        if (machine.world().upgradeButtonsMode == World::NO_UPGRADE_BUTTONS) return DONE;
        return inWorld({Cue::TAP, findButton(machine, "newUpgradePanel"), text});
    }));
}
