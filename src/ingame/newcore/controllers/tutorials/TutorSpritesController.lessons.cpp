// What the hand shows, and when it is content.
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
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

constexpr Step DONE, WAIT = Cue{};
constexpr double FIVE_TURNS = 10 * PI;

MenuController& menu() { return *MenuController::menu; }
bool isPlayerBusy() { return game().stateCode() != GameState::Normal || menu().hasBigScreenOpen(); }

Ref<TutSprite> lesson(World& world, Script script) { return make<TutLesson>(*world.visualization, std::move(script)); }

Ref<TutSprite> lessonOn(BasicGameObject& object, Script script) {
    return make<TutLesson>(*object.world().visualization, std::move(script), &object);
}

Point onScreen(const BasicGameObject& object, Point offset = {}) {
    return object.world().visualization->wrl2Screen(object.position() + offset);
}

/// The hand keeps out of the world while the player is busy with something else.
Step inWorld(Cue cue) {
    cue.isInWorld = true;
    return isPlayerBusy() ? WAIT : cue;
}

/// Or beside it, where a button would take the finger.
Point middleOf(const Machine& machine) {
    const World& world = machine.world();
    const Rect body = machine.longTapSensitiveRect();
    const auto at = [&](Point share) {
        const Point middle = body.center() + Point(share.x * body.width(), share.y * body.height());
        return machine.position() + Point(middle.x * machine.objScaleX, middle.y);
    };
    constexpr Point MIDDLE, PLACES[] = {MIDDLE, {-.33, 0}, {.33, 0}, {0, .33}, {0, -.33}};
    const Point* const free = std::ranges::find_if(
        PLACES, [&](Point share) { return !world.momentaryButtonsController->hasButtonNear(at(share)); });
    return world.visualization->wrl2Screen(at(free != std::end(PLACES) ? *free : MIDDLE));
}

Step spin(const Cogwheel& cog) {
    return inWorld({Cue::TURN, onScreen(cog), "Spin the cog", onScreen(cog, {cog.radiuses[0], 0})});
}

/// Out of sight a machine has no buttons. Those in a row may be out of sight while their machine is not: it leads to the row.
Point findButton(const Machine& machine, std::string_view subCode) {
    const InterfaceButton* button = machine.world().momentaryButtonsController->findButtonOnMachine(&machine, subCode);
    if (button) return button->getMCWorldCoords();
    return machine.placeInButtonRow ? onScreen(machine, machine.point4MomentaryButtons) : middleOf(machine);
}

std::function<bool()> hasMadeFiveTurns(const Machine& machine) {
    return [&machine, before = machine.totalPhiGeneratedByLifetime] {
        return std::abs(machine.totalPhiGeneratedByLifetime - before) >= FIVE_TURNS;
    };
}

std::string_view orElse(std::string_view text, std::string_view otherwise) { return text.empty() ? otherwise : text; }

/// Brings the places of a lesson into sight as soon as the player's hands are off the view, and then leaves it to him.
class Guide {
public:
    explicit Guide(const World& world) : world_(&world) {}

    void bringIntoSight(std::initializer_list<Point> places) {
        const Rect& sight = world_->visualization->screenRectWoMenuInWorld;
        const auto isInSight = [&](Point place) { return sight.contains(place); };
        isDone_ = isDone_ || std::ranges::all_of(places, isInSight) ||
                  Triggers::tryToShow(*world_, Routines::pointBetween(*places.begin(), *std::prev(places.end()), .5));
    }

private:
    const World* world_;
    bool isDone_ = false;
};
}  // namespace

// ---- taps ------------------------------------------------------------------------------------------------------------

// A machine may lose what taps give it faster than anybody can tap, so a dozen of them always do.
void TutorSpritesController::createObjectTapTutorial(Machine& machine, std::string_view text,
                                                     std::function<bool()> isDone, std::optional<Point> at,
                                                     int mostTaps) {
    start(lessonOn(machine, [=, &machine](const Progress& progress) {
        if (progress.taps >= mostTaps || (isDone && isDone())) return DONE;
        return inWorld({Cue::TAP, at ? onScreen(machine, *at) : middleOf(machine), orElse(text, "Tap it")});
    }));
}

void TutorSpritesController::createPushButtonTutorial(Machine& machine, std::string_view subCode,
                                                      std::string_view text) {
    constexpr uint32_t PAID = UPGRADE | PURCHASE_FROM_PLAN;
    start(lessonOn(machine, [=, &machine, level = machine.upgradeLevel](const Progress&) {
        if (machine.upgradeLevel > level || !(machine.getPossibleActionFlagsNow() & PAID)) return DONE;
        return inWorld({Cue::TAP, findButton(machine, subCode), text});
    }));
}

/// The one that moves all the others most easily.
static const Cogwheel* findOutermostCog(const World& world) {
    const Cogwheel* last = nullptr;
    for (const Machine* machine : world.objects)
        if (const auto* cog = as<const Cogwheel>(machine)) last = cog;
    return last;
}

/// `findCoin`: one that a finger could catch. While there is none, the player is led to where they come from, and soon to
/// the cog that makes them.
static Ref<TutSprite> tapCoin(BasicGameObject& origin, Earning source,
                              std::function<const ItemTransported*()> findCoin) {
    constexpr double PATIENCE = 3;
    const auto earned = [&origin, source] { return Triggers::earned(origin.world(), source); };
    return lessonOn(origin, [=, &origin, before = earned(), seenAt = 0.](const Progress& progress) mutable {
        if (earned() > before) return DONE;
        const ItemTransported* const coin = findCoin();
        if (coin) seenAt = progress.seconds;
        const Cogwheel* const cog = findOutermostCog(origin.world());
        if (cog && progress.seconds - seenAt > PATIENCE) return spin(*cog);
        return inWorld({coin ? Cue::TAP : Cue::NONE, coin ? coin->toStage({}) : onScreen(origin),
                        "Tap a rolling coin: it pays more"});
    });
}

void TutorSpritesController::createCoinTapTutorialOnTrack(Mover& roller) {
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
    start(tapCoin(mint, Earning::COINS_FROM_TAPS, [this]() -> const ItemTransported* {
        for (const ItemTransported* item : world_.items)
            if (item->myClass == classOf<Coin>() && !item->isPooled() && item->parent()) return item;
        return nullptr;
    }));
}

// ---- long taps -------------------------------------------------------------------------------------------------------

static Step holdUntilSelected(const Machine& machine, std::string_view text) {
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
    for (const auto& [button, text] : buttons)
        if (button && number-- == 0) return Cue{Cue::POINT, button->getMCWorldCoords(), text};
    return DONE;
}

void TutorSpritesController::createObjectLongTapTutorialExpanded(Machine& machine, std::string_view text) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    start(lessonOn(machine, [=, &machine, heldAt = std::optional<double>()](const Progress& progress) mutable {
        if (!heldAt) {
            if (const Step hold = holdUntilSelected(machine, text)) return hold;
            heldAt = progress.seconds;
        }
        return game().stateCode() == GameState::MachineWithButtons ? nameButton(int((progress.seconds - *heldAt) / 2.5))
                                                                   : DONE;
    }));
}

// ---- drags -----------------------------------------------------------------------------------------------------------

void TutorSpritesController::createWheelTutorial(Cogwheel& cog, bool mustCenter) {
    trigAct_HighlightMachineWithScreenCentering(cog, mustCenter);
    start(lessonOn(cog, [&cog, isDone = hasMadeFiveTurns(cog)](const Progress&) {
        if (isDone() && !Triggers::hasMadeNothing(cog.world())) return DONE;
        return spin(cog);
    }));
}

void TutorSpritesController::createSwipeTutorial(Machine& machine) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    start(lessonOn(machine, [&machine, isDone = hasMadeFiveTurns(machine)](const Progress&) {
        if (isDone()) return DONE;
        return inWorld({Cue::DRAG, onScreen(machine, {-70, 0}), "Swipe to spin it", onScreen(machine, {130, 0})});
    }));
}

void TutorSpritesController::createDragTutorial(Machine& machine, std::string_view text,
                                                std::function<std::optional<Way>()> findWay) {
    start(lessonOn(machine, [=, &view = *world_.visualization, guide = Guide(world_)](const Progress&) mutable {
        const std::optional<Way> way = findWay();
        if (!way) return DONE;
        guide.bringIntoSight({way->from, way->to});
        return inWorld({Cue::DRAG, view.wrl2Screen(way->from), text, view.wrl2Screen(way->to)});
    }));
}

void TutorSpritesController::createWayHomeTutorial() {
    start(lesson(world_, [this](const Progress&) {
        if (Triggers::hasMachineInSight(world_)) return DONE;
        return Step{{Cue::TAP, menu().getHomeButtonCoords(), "Lost? The house in the menu leads back."}};
    }));
}

/// The machine is already in the hand, which an arrow leads to a place that is out of sight.
static Step carryTo(const Machine& machine, Point place) {
    const VisibleWorld& view = *machine.world().visualization;
    const Point goal = view.wrl2Screen(place);
    if (!view.screenRectWoMenuInWorld.contains(place)) return Cue{Cue::TAP, goal, "Tap the arrow", {}, true};
    return Cue{Cue::DRAG, onScreen(machine), "Drag it here", goal, true};
}

namespace {
/// Shows a machine together with the place that it is led to, if need be from farther away, for as long as it is led there.
class WayInSight : public Counted {
public:
    explicit WayInSight(const Machine& machine)
        : machine_(&machine), view_(machine.world().visualization), zoomBefore_(view_->zoom()) {}

    ~WayInSight() override {
        if (view_->realWorld && view_->zoom() == zoom_ && !TouchController::controller->isTouched())
            view_->changeScaleAround(view_->wrl2Screen(machine_->position()), zoomBefore_ / zoom_);
    }

    /// Whoever has looked elsewhere since is left there, but the panel of the machine may open over them. True: they come.
    bool show(Point goal) {
        const std::pair from(machine_->position(), game().selectedMachine() == machine_);
        const Rect& sight = view_->screenRectWoMenuInWorld;
        // Whoever has just selected it wants to go on.
        const bool isBusy = from.second ? TouchController::controller->isTouched() : Triggers::areHandsBusy();
        if (game().theOnlyDraggedGroup || isBusy || shownFrom_ == from ||
            (sight.contains(goal) && sight.contains(from.first)))
            return false;
        shownFrom_ = from;
        const Rect start = Rect::at(machine_->x(), machine_->y(), 0, 0);
        view_->lookAtAll(Routines::addFrameAroundRect(start.joined(Rect::at(goal.x, goal.y, 0, 0)), MARGIN));
        zoom_ = view_->zoom();
        return true;
    }

private:
    static constexpr double MARGIN = 150;

    const Ref<const Machine> machine_;
    const Ref<VisibleWorld> view_;
    const double zoomBefore_;
    double zoom_ = 0;
    std::optional<std::pair<Point, bool>> shownFrom_;
};
}  // namespace

// Whoever has tried for so long is left alone with it.
void TutorSpritesController::createMoveTutorial(Machine& machine, std::string_view text,
                                                std::function<std::optional<Point>()> findPlace) {
    constexpr double GLIDE = 1, PATIENCE = 90;
    trigAct_HighlightMachineWithScreenCentering(machine);
    start(lessonOn(machine,
                   [=, &machine, place = std::optional<Point>(), way = make<WayInSight>(machine),
                    shownAt = -INFINITY](const Progress& progress) mutable -> Step {
                       // What the machine meets on its way changes nothing yet.
                       if (!place || !TouchController::controller->isDraggingButton()) place = findPlace();
                       if (!place || progress.seconds > PATIENCE) return DONE;
                       if (way->show(*place)) shownAt = progress.seconds;
                       const VisibleWorld& view = *machine.world().visualization;
                       const Point goal = view.wrl2Screen(*place);
                       if (progress.seconds - shownAt < GLIDE) return Cue{Cue::POINT, middleOf(machine), text, goal};
                       if (game().selectedMachine() != &machine)
                           return inWorld({Cue::HOLD, middleOf(machine), text, goal});
                       if (game().theOnlyDraggedGroup) return carryTo(machine, *place);
                       const InterfaceButton* const whole = view.findInterfaceButtonOfSubCode("dragEntireObjectGroup");
                       const InterfaceButton* const handle =
                           whole ? whole : view.findInterfaceButtonOfSubCode("dragJointPin");
                       if (!handle) return WAIT;
                       // The button lies beside the machine, from far away by many of its widths.
                       const Point at = handle->getMCWorldCoords();
                       const Point toGo = goal - (whole ? onScreen(machine) : at);
                       const bool isInSight = view.screenRectWoMenuInWorld.contains(*place);
                       const double share =
                           isInSight ? 1 : std::min(1., 150 / Routines::getDistBetweenPoints({}, toGo));
                       return Cue{Cue::DRAG, at, "Drag it by this button", at + toGo * share};
                   }));
}

void TutorSpritesController::createAimTutorial(Machine& machine, Point goal) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    start(lessonOn(machine, [=, &machine, guide = Guide(world_)](const Progress&) mutable -> Step {
        if (!machine.hasSomething2DefineBeforeItCanWork) return DONE;
        if (game().selectedMachine() != &machine)
            return inWorld({Cue::TAP, findButton(machine, "quickSelect"), "Finalize machine setup"});
        const VisibleWorld& view = *machine.world().visualization;
        const auto findEither = [&view](std::string_view ofWay, std::string_view ofDrill) {
            const InterfaceButton* const button = view.findInterfaceButtonOfSubCode(ofWay);
            return button ? button : view.findInterfaceButtonOfSubCode(ofDrill);
        };
        if (const InterfaceButton* approve = findEither("approveBridgeAim", "approveDrillAim"))
            return Cue{Cue::TAP, approve->getMCWorldCoords(), "Tap twice to keep it"};
        const InterfaceButton* end = findEither("buildBridge", "dragDrillAim");
        if (!end) return WAIT;
        guide.bringIntoSight({machine.position(), goal});
        return Cue{Cue::DRAG, end->getMCWorldCoords(), "Drag it by this button", view.wrl2Screen(goal)};
    }));
}

// ---- buying ----------------------------------------------------------------------------------------------------------

static Step chooseInShop(const PurchaseParam& entry, std::string_view text) {
    SliderShop& shop = *menu().shop;
    if (!menu().isPanelWithSliderShopVisible()) return Cue{Cue::TAP, menu().getShopTabCoords(), "Open the shop"};
    if (shop.isSelected(entry.codeInPurchaser)) return Cue{Cue::TAP, shop.getApproveButtonCoords(), "Buy it"};
    shop.bringIntoSight(entry);
    constexpr Point BELOW_PRICE{0, 42};
    const Point kit = shop.getGlobalButtonCoords(entry.textCodeInPurchaser);
    return Cue{Cue::TAP, kit + BELOW_PRICE, text};
}

namespace {
/// Leads a kit to the place where it looks best.
class Placing {
public:
    /// `on`: the machine that it is bought for
    Placing(DraggedGroup& group, const Machine* on) : group_(&group), guide_(game().world()) {
        if (on) seat_ = group.suggestSeat(on);
        if (!seat_) findSeatOnEitherSide();
    }

    bool isAbout(const DraggedGroup* group) const { return group_ == group; }
    bool isInVain() const { return !seat_ && group_->isInVain(); }

    Step lead() {
        if (seat_ && !group_->wasCarried) guide_.bringIntoSight({seat_->place});
        if (seat_ && hasLanded() && !std::exchange(isLinedUp_, true)) lineUp();
        if (seat_ && !isSeated()) return carryTo(*group_->mainMachine, seat_->place);
        const InterfaceButton* const button =
            game().world().visualization->findInterfaceButtonOfSubCode(isInVain() ? "groupRollBack" : "groupApprove");
        if (!button) return WAIT;
        return Cue{Cue::TAP, button->getMCWorldCoords(),
                   isInVain() ? "No possible places for this machine yet" : "Tap twice to keep it"};
    }

private:
    /// Mirrored, its own wheel may meet one that turns already. What the player carries stays as it is.
    void findSeatOnEitherSide() {
        seat_ = group_->suggestSeat();
        if (!group_->mainMachine->isReflectionButtonNeeded || group_->wasCarried || (seat_ && seat_->speed > 0)) return;
        group_->getReflected();
        if (const auto mirrored = group_->suggestSeat(); mirrored && mirrored->speed > 0)
            seat_ = mirrored;
        else
            group_->getReflected();
        game().dropDraggedGroup();
    }

    bool isNear(double distance) const {
        return Routines::isDistBetweenPointsSmallerThan(group_->mainMachine->position(), seat_->place, distance);
    }
    /// What is no wheel may also be joined to a neighbour there.
    bool isSeated() const {
        const bool isBesideIt = seat_->gear == 0 && group_->isJoined() && isNear(30);
        return (group_->isJoined(seat_->on, seat_->gear) || isBesideIt) && group_->sayWhatIsMissing().empty();
    }

    /// Whoever lets it go near its seat has hit it.
    bool hasLanded() {
        constexpr double NEAR = 150;
        if (TouchController::controller->isDraggingButton()) isLinedUp_ = false;
        if (TouchController::controller->isTouched()) return false;
        return isNear(NEAR) || (!group_->wasCarried && group_->isJoined(seat_->on));
    }

    /// Exactly where it looks best. What does not hold it after all is no seat.
    void lineUp() {
        group_->setMainMachine2Coords(seat_->place);
        game().dropDraggedGroup();
        if (!isSeated()) seat_.reset();
    }

    Ref<DraggedGroup> group_;
    Guide guide_;
    std::optional<DraggedGroup::Seat> seat_;
    bool isLinedUp_ = false;
};
}  // namespace

void TutorSpritesController::createOpenShopTutorial(std::string_view kit, const Machine* on,
                                                    std::function<bool()> isNeeded, std::string_view choice) {
    const Ref<PurchaseParam> entry = world_.shop->getPurchaseParamOfCode(kit);
    if (!entry) return;
    const auto stock = [entry] { return std::pair(entry->nextIdOfPurchase(), entry->numFreeAvailable); };
    entry->refusedAt = world_.getRealTime();  // if he closes the lesson
    const auto end = [entry] {
        entry->refusedAt = -INFINITY;
        return DONE;
    };
    auto lead = [=, this, on = Ref(on), before = stock(), since = entry->refusedAt, placing = std::optional<Placing>(),
                 wasInVain = false](const Progress&) mutable -> Step {
        if (entry->unlockStatus != PurchaseParam::AVAILABLE) return end();
        if (game().stateCode() != GameState::DragPurchase) {
            if (wasInVain && stock() == before) entry->refusedAt = world_.getRealTime();  // he has given it back
            if (entry->refusedAt != since) return DONE;
            if (stock() != before || (isNeeded && !isNeeded())) return end();
            return isPlayerBusy() ? WAIT : chooseInShop(*entry, choice);
        }
        DraggedGroup& held = *game().theOnlyDraggedGroup;  // which the player may have chosen himself
        const bool isWanted = Purchaser::getKitOfPurchase(held.mainMachine->purchaseCode) == entry->codeInPurchaser;
        const bool isOfUseThere =
            isWanted || (is<const Cogwheel>(on) && is<Cogwheel>(held.mainMachine));  // a larger cog, say
        if (!placing || !placing->isAbout(&held)) placing.emplace(held, isOfUseThere ? on.get() : nullptr);
        const Step step = placing->lead();
        wasInVain = isWanted && placing->isInVain();
        return step;
    };
    start(lesson(world_, std::move(lead)));
}

// ---- upgrading -------------------------------------------------------------------------------------------------------

Step TutorSpritesController::buyLevel(Point button) { return Cue{Cue::TAP, button, "Buy a level"}; }

Step TutorSpritesController::leave(const MenuWindow& window) {
    return window.visible() ? Cue{Cue::TAP, window.getCloseButtonOnMenuScreenCoords(), "Back to work"} : DONE;
}

/// By the badge over the machine; whoever has hidden the badges is shown the button that brings them back.
static Step openUpgrades(const Machine& machine, std::string_view text) {
    if (machine.world().upgradeButtonsMode != World::NO_UPGRADE_BUTTONS)
        return inWorld({Cue::TAP, findButton(machine, "newUpgradePanel"), text});
    return isPlayerBusy() ? WAIT : Cue{Cue::TAP, menu().findButton("upgradexmaxoff")->getMCWorldCoords(), text};
}

void TutorSpritesController::createNewUpgradeTutorial(Machine& machine, std::string_view text, int levels) {
    const Rect& sight = world_.visualization->screenRectWoMenuInWorld;
    const bool isInSight =
        sight.contains(machine.position()) && sight.contains(machine.position() + machine.point4MomentaryButtons);
    trigAct_HighlightMachineWithScreenCentering(machine, !isInSight);
    start(lessonOn(machine, [=, &machine, before = machine.upgradeLevel](const Progress&) -> Step {
        const NewMachineUpgradePanel& window = *menu().mchUpgrPanel;
        const int numBought = machine.upgradeLevel - before;
        if (numBought >= levels || !machine.hasMoney4NextUpgrade()) return leave(window);
        if (window.associatedMachine() == &machine) return buyLevel(window.getFirstUpgradeButtonOnMenuScreenCoords());
        if (numBought > 0) return DONE;  // whoever has closed the window has had enough
        return openUpgrades(machine, text);
    }));
}

void TutorSpritesController::createUpgradeAllTutorial(Machine& machine, std::string_view text) {
    trigAct_HighlightMachineWithScreenCentering(machine);
    start(lessonOn(machine, [=, &machine, before = machine.upgradeLevel](const Progress&) -> Step {
        const NewMachineUpgradePanel& window = *menu().mchUpgrPanel;
        if (machine.upgradeLevel > before) return leave(window);
        if (window.associatedMachine() == &machine)
            return Cue{Cue::TAP, window.getButton4AllOnMenuScreenCoords(), "Upgrade them all"};
        return openUpgrades(machine, text);
    }));
}
