// What the player sees while the group is in his hands.
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "globals/Translator.h"
#include "gui/buttons/icons.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/placing/SimpleRectHighlight.h"
#include "service/plane.h"

// Kept as a function because showCaption stores the function itself and calls it again for a new
// language.
static std::string sayWhatToDo() { return say("Drag it and attach to the blinking details"); }

// The frame comes first, since showFrame draws on it and showPins returns at once without it. A
// purchase gets the back sprite, the top layer and a caption. A group already in the world instead
// makes the world react to its layout, so showPins must run after that and look around anew.
void DraggedGroup::show() {
    VisibleWorld& view = *world_.visualization;
    const Surroundings all = lookAround();
    frame_ = make<SimpleRectHighlight>(isPurchase() && mainMachine->isReflectionButtonNeeded);
    view.getTopLayer()->add(frame_);
    showFrame(all, SimpleRectHighlight::UNDECIDED);
    if (isPurchase()) {
        frame_->showBackSprite(true);
        for (const Ref<BasicGameObject>& member : draggedGroup) member->moveAll2Layer(view.getTopLayer());
        showCaption(sayWhatToDo);
    } else {
        world_.react2NewLayout(draggedGroup);  // its sleeping links no longer count
    }
    showPins();
    for (Machine* member : draggedMachines) member->highlight();
}

void DraggedGroup::showPins() {
    // Without a frame the group is not on show, so a call before show() or after hide() leaves the
    // pins alone.
    if (!frame_) return;
    const Surroundings all = lookAround();
    world_.visualization->visualizePossiblePins(all.pins, &all.basementPins);
    world_.visualization->visualizeDraggedPins(all.draggedPins);
}

void DraggedGroup::hide() {
    // Needs an earlier show(), as the frame is used unchecked. The field is emptied before the
    // frame leaves its parent, so that later calls which test frame_ skip their drawing.
    std::exchange(frame_, nullptr)->removeFromParent();
    caption_ = nullptr;
    world_.machinesEffectsController.hideAllEffectsOfCode(MachineEffect::BlocksPosition);
    for (Machine* member : draggedMachines) member->cancelHighlight();
    // Undoes the move to the top layer in show(). Members queued for removal, or which can't be
    // rolled back, get no new layers.
    for (const Ref<BasicGameObject>& member : draggedGroup)
        if (member->canBRolledBack && !member->isQueued4Removal)
            member->distribute2Layers(world_.factory->buildLayers4Object(*member));
}

void DraggedGroup::startDragging() {
    frame_->setBlinking(SimpleRectHighlight::UNDECIDED);
    frame_->hideText();
    // With no caption stored, a change of language does not bring the hidden text back.
    caption_ = nullptr;
    world_.visualization->colorVisPins({});
}

void DraggedGroup::react2NewView() { frame_->placeText(); }

void DraggedGroup::react2NewLanguage() {
    // The caption is a function, so calling it again builds the text in the language now in force.
    if (caption_) showCaption(caption_);
}

bool DraggedGroup::isScreenPointInsideFrameRect(Point screen) const {
    return frame_->isScreenPointInsideFrameRect(screen);
}

void DraggedGroup::showFrame(const Surroundings& all, uint32_t color) {
    // Both rectangles start from the main machine's position, so the frame has a place even when
    // no dragged pin has a partner.
    Rect area = findPinsRect(all.draggedPins).joined(findIntersectRect());
    for (Machine* member : draggedMachines)
        area = area.joined(Routines::addFrameAroundRect(member->getBoundsOfBiggestPart(), MARGIN));
    frame_->showBorderOfRect(area);
    frame_->setBlinking(color);
}

void DraggedGroup::showCaption(Caption caption) {
    caption_ = caption;
    frame_->showText(caption());
}

// Reads isHanging_ and position2BAppliedOnConfirm_, so both must be settled before the call.
// Hanging outweighs the rest: BAD. Standing with a prepared position gives GOOD, and standing free
// with nothing to join gives UNDECIDED.
void DraggedGroup::showVerdict(const Surroundings& all, const std::vector<Machine*>& inTheWay) {
    showFrame(all, isHanging_                    ? SimpleRectHighlight::BAD
                   : position2BAppliedOnConfirm_ ? SimpleRectHighlight::GOOD
                                                 : SimpleRectHighlight::UNDECIDED);
    const bool isBlocked = !inTheWay.empty();
    // The basements are marked only when the lack of a partner is what keeps the group hanging. If
    // machines are in the way, those are marked below and the set of coloured pins is empty.
    world_.visualization->colorVisPins(isHanging_ && !isBlocked ? all.basementPins : Pins(), SimpleRectHighlight::BAD);
    MachinesEffectsController& effects = world_.machinesEffectsController;
    if (!isHanging_) {
        effects.hideAllEffectsOfCode(MachineEffect::BlocksPosition);
        showCaption([] { return say("Placement OK") + '\n' + say("May approve the position"); });
    } else if (isBlocked) {
        for (Machine* machine : inTheWay) effects.showEffectOnMachine(*machine, MachineEffect::BlocksPosition);
        for (Machine* machine : draggedMachines) effects.showEffectOnMachine(*machine, MachineEffect::BlocksPosition);
        showCaption([] { return say("Other machines prevent from placing here.") + say(" Move it aside"); });
    } else {
        showCaption(sayWhatToDo);
    }
}

// Takes its places from the frame's area, so the frame must be drawn already. With the area's
// centre at (300, 200), the cancel button lands at (200, 250) and the approve button at (400,
// 250).
void DraggedGroup::initDragInterfaceButtons() {
    const Rect area = frame_->area();
    const Point middle = area.center();
    const auto add = [&](int icon, const char* subCode, Point at, const char* hint, const char* explanation = "") {
        const bool isHandle = icon == Icon::HANDLE;
        InterfaceButton* button =
            world_.visualization->createVisButton({icon, mainMachine, at, "groupButtons", subCode, 0, isHandle});
        // A drag starts with a single press, so the handle is exempt; the other buttons act on the
        // group at once and ask for a second tap.
        button->requiresDoubleClick = !isHandle;
        button->setHint(hint, explanation);
    };
    add(Icon::HANDLE, "groupDrag", middle, "Drag the purchase");
    add(65, "groupRollBack", middle + Point{-100, 50}, "Cancel the purchase");
    // A hanging group gets no approve button, so isHanging_ must hold the latest verdict by now.
    if (!isHanging_) add(66, "groupApprove", middle + Point{100, 50}, "Approve the purchase", "Tap again to confirm");
    if (mainMachine->isReflectionButtonNeeded) add(64, "groupReflect", {middle.x, area.top}, "Reflect the group");
}
