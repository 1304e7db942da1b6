// What the player sees while the group is in his hands.
#include "ingame/newcore/service/DraggedGroup.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/Purchaser.h"
#include "ingame/newcore/controllers/VisButtonsLocController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/SimpleRectHighlight.h"
#include "ingame/newcore/messages/Messages.h"
#include "service/formatting.h"
#include "service/plane.h"

static constexpr std::string_view WHAT_TO_DO = "Drag it and attach to the blinking details";

using Messages::say;

// Makes `frame_`, which the other functions here use without a check, so this must come before
// them. The frame starts undecided, since no place has been judged yet.
void DraggedGroup::show() {
    VisibleWorld& view = *world_.visualization;
    const Surroundings all = lookAround();
    frame_ = make<SimpleRectHighlight>();
    view.getTopLayer()->add(frame_);
    showFrame(all, SimpleRectHighlight::UNDECIDED);
    // Only a purchase gets the back sprite and the caption, and is lifted to the top layer.
    // Machines that already belong to the world have its layout worked out anew instead.
    if (isPurchase()) {
        frame_->showBackSprite(true);
        showCaption(say(WHAT_TO_DO));
        for (const Ref<BasicGameObject>& member : draggedGroup) member->moveAll2Layer(view.getTopLayer());
    } else {
        world_.react2NewLayout(draggedGroup);  // without the links that sleep
    }
    view.visualizePossiblePins(all.pins, &all.basementPins);
    view.visualizeDraggedPins(all.draggedPins);
    for (Machine* member : draggedMachines) member->highlight();
}

// Leaves `frame_` null at once, so this needs a `show` before it and can run only once for each.
void DraggedGroup::hide() {
    std::exchange(frame_, nullptr)->removeFromParent();
    world_.machinesEffectsController.hideAllEffectsOfCode(MachineEffect::BlocksPosition);
    for (Machine* member : draggedMachines) member->cancelHighlight();
    // Puts the members into the layers that the factory builds for them, which also ends the lift
    // to the top layer. Members that cannot be rolled back or that wait for removal are passed
    // over.
    for (const Ref<BasicGameObject>& member : draggedGroup)
        if (member->canBRolledBack && !member->isQueued4Removal)
            member->distribute2Layers(world_.factory->buildLayers4Object(*member));
}

// While the group moves, no verdict holds: the frame goes back to undecided, its text is hidden,
// and no pin is named for colouring.
void DraggedGroup::startDragging() {
    frame_->setBlinking(SimpleRectHighlight::UNDECIDED);
    frame_->hideText();
    world_.visualization->colorVisPins({}, 0);
}

// The hint of a button that waits for its second tap has the word.
void DraggedGroup::react2NewView() {
    const auto& buttons = world_.visualization->getVisButtonsVec();
    // With no buttons at all, `none_of` is true and the text is placed as well.
    frame_->placeText(std::ranges::none_of(buttons, &InterfaceButton::isWaiting4Confirmation));
}

bool DraggedGroup::isScreenPointInsideFrameRect(Point screen) const {
    return frame_->isScreenPointInsideFrameRect(screen);
}

// The frame takes in the dragged pins, the area that counts for overlaps, and each machine's
// biggest part with a margin around it.
void DraggedGroup::showFrame(const Surroundings& all, uint32_t color) {
    Rect area = findPinsRect(all.draggedPins).joined(findIntersectRect());
    for (Machine* member : draggedMachines)
        area = area.joined(Routines::addFrameAroundRect(member->getBoundsOfBiggestPart(), MARGIN));
    frame_->showBorderOfRect(area);
    frame_->setBlinking(color);
}

// The second line is empty unless this is a purchase with a price above zero, so a free kit shows
// no price.
void DraggedGroup::showCaption(const std::string& caption) {
    const double price = world_.shop->getCurrentPrice4Purchase(Purchaser::getKitOfPurchase(mainMachine->purchaseCode));
    frame_->showText(caption,
                     isPurchase() && price > 0 ? say("Price: _0_", {Routines::showNumberInAAFormat(price)}) : "");
}

// Reads `isHanging_` and `position2BAppliedOnConfirm_`, so both must be settled for the present
// place before the call. There are three outcomes: the place is good, the group hangs with nothing
// in its way, or other machines block it.
void DraggedGroup::showVerdict(const Surroundings& all, const std::vector<Machine*>& inTheWay) {
    VisibleWorld& view = *world_.visualization;
    MachinesEffectsController& effects = world_.machinesEffectsController;
    showFrame(all, isHanging_ ? SimpleRectHighlight::BAD : SimpleRectHighlight::GOOD);
    // Old marks go first; otherwise a machine that is no longer in the way would keep its mark.
    effects.hideAllEffectsOfCode(MachineEffect::BlocksPosition);
    if (!isHanging_) {
        Pins joined;
        // A good place may come without a position to apply; then no pin is coloured, but the
        // caption still approves.
        if (position2BAppliedOnConfirm_)
            for (const auto& [moved, still] : position2BAppliedOnConfirm_->allPairs())
                joined.insert(joined.end(), {moved.get(), still.get()});
        view.colorVisPins(joined, SimpleRectHighlight::GOOD);
        showCaption(say("Placement OK") + '\n' + say("May approve the position"));
    } else if (inTheWay.empty()) {
        // Nothing blocks the group, so what it lacks is a hold: the basement pins are pointed out
        // in the bad colour.
        view.colorVisPins(all.basementPins, SimpleRectHighlight::BAD);
        showCaption(say(WHAT_TO_DO));
    } else {
        view.colorVisPins({}, 0);
        for (Machine* machine : inTheWay) effects.showEffectOnMachine(*machine, MachineEffect::BlocksPosition);
        // The dragged machines are marked too, so both sides of the overlap can be seen.
        for (Machine* machine : draggedMachines) effects.showEffectOnMachine(*machine, MachineEffect::BlocksPosition);
        showCaption(say("Other machines prevent from placing here.") + say(" Move it aside"));
    }
}

void DraggedGroup::initDragInterfaceButtons() {
    VisibleWorld& view = *world_.visualization;
    const Rect area = frame_->area();
    // Icon 69 alone makes a handle for dragging. The other buttons need a second tap before they
    // act.
    const auto add = [&](int icon, const char* subCode, Point at, const char* hint, const char* explanation = "") {
        const bool isHandle = icon == 69;
        // The nearest place is sought in screen coordinates, while the button is created with a
        // world position, hence the conversion there and back.
        const Point place = view.scr2World(VisButtonsLocController::findNearestPlace(view.wrl2Screen(at)));
        InterfaceButton* button =
            view.createVisButton({icon, mainMachine, place, "groupButtons", subCode, 0, isHandle});
        button->requiresDoubleClick = !isHandle;
        button->setHint(hint, explanation);
    };
    const Point middle = area.center();
    // Half the width, but at least 100: an area 120 wide puts the side buttons 100 from the
    // middle, one 300 wide puts them 150 away.
    const double aside = std::max(100., area.width() / 2);  // the machine stays in sight
    add(69, "groupDrag", middle, "Drag the purchase");
    add(65, "groupRollBack", middle + Point{-aside, 50}, "Cancel the purchase");
    // The button is left out while the group hangs, so the set of buttons depends on the verdict
    // at the time of this call.
    if (!isHanging_) add(66, "groupApprove", middle + Point{aside, 50}, "Approve the purchase", "Tap again to confirm");
    if (mainMachine->isReflectionButtonNeeded) add(64, "groupReflect", {middle.x, area.top}, "Reflect the group");
}
