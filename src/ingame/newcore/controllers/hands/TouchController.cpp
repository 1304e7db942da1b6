#include "ingame/newcore/controllers/hands/TouchController.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "screens/NewGameScreen.h"
#include "service/plane.h"

TouchController::TouchController(const Sprite& ground, VisibleWorld& view, MenuCommandsPerformer& commands)
    : ground_(ground), view_(view), commands_(commands) {
    controller = this;
}

TouchController::~TouchController() {
    if (controller == this) controller = nullptr;
}

/// The second finger stays the second when the first is lifted.
std::array<const Touch*, 2> TouchController::findFingers(const TouchEvent& event) const {
    const Touch *a = nullptr, *b = nullptr;
    for (const Touch& touch : event.touches) {
        const bool isNew = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Hover;
        const bool isSecond = !isNew && infoB_.follows(touch);
        // What a finger came down on may have left the world since.
        const bool isOurs =
            isSecond || (!isNew && infoA_.follows(touch)) || (touch.target && touch.target->isWithin(&ground_));
        if (isOurs && !(a && b)) (a || isSecond ? b : a) = &touch;
    }
    // One on a button becomes the first, or a thumb that rests on the world would make all buttons deaf.
    const auto isOnButton = [](const Touch* touch) { return touch && is<InterfaceButton>(touch->target); };
    if (!draggedButton_ && isOnButton(b) && !isOnButton(a)) std::swap(a, b);
    return {a, b};
}

void TouchController::react2Touch(const TouchEvent& event, bool isConsumed) {
    auto [a, b] = isConsumed ? std::array<const Touch*, 2>{} : findFingers(event);
    if (draggedButton_ && !(a && infoA_.follows(*a) && a->phase != TouchPhase::Began && draggedButton_->parent()))
        stopDraggingButton(false);  // its finger is lost, or the button itself
    if (a && a->phase == TouchPhase::Began) {
        isTap_ = true;
        // Now, as a planet or a wagon will have moved on when the finger has rested
        pressedMachine_ = commands_.world().findMachineAtLongTapAtCoords(view_.scr2World(a->position));
        longTapTimer_.restart();
    }
    if (a && !draggedButton_ && offer2Button(*a)) a = b = nullptr;
    infoA_.getDataFromTouch(a);
    infoB_.getDataFromTouch(b);
    if (view_.realWorld) cheatController.checkCheat(infoA_, *view_.realWorld);

    const bool isDragging = draggedButton_ || grabPurchase();
    isTap_ = isTap_ && infoA_.isResting() && !b && !isDragging;
    if (isDragging) return dragButton();
    infoA_.handleObjectInteraction();
    infoB_.handleObjectInteraction();
    if (infoA_.is(TouchPhase::Ended) && std::exchange(isTap_, false)) react2Tap();
    const bool isMoving = moveView();
    if (std::exchange(wasMovingView_, isMoving) && !isMoving) view_.adjustVisButtonsPositions();
}

// ---- buttons -------------------------------------------------------------------------------------------------------

/// True: nothing else gets this touch. A finger that drags a button is still followed.
bool TouchController::offer2Button(const Touch& touch) {
    const bool hasBegun = touch.phase == TouchPhase::Began;
    const Ref<InterfaceButton> button = as<InterfaceButton>(touch.target);
    if (hasBegun && !button && touchedButton_ && touchedButton_->isWaiting4Confirmation())
        processButtonTouchViewChanges(nullptr);
    if (!button || (!hasBegun && touch.phase != TouchPhase::Ended)) return false;
    if (hasBegun == button->canBDragged && button->isEnabled && button->isWithin(&ground_))
        handleOnscreenButtonTap(button);
    return !draggedButton_;
}

void TouchController::handleOnscreenButtonTap(const Ref<InterfaceButton>& button) {
    const bool isAsking = button->requiresDoubleClick && !button->isWaiting4Confirmation();
    button->changeStateFromTouch();
    if (!isAsking && button->txtCode == "handlerInside") return button->runAttachedHandler();
    if (!isAsking && button->txtCode == "momentaryMachineButton") return commands_.react2MomentaryButtonTouch(button);

    const Ref<Machine> machine = button->associatedMachine();
    if (button->parent() != &view_ || !machine || machine->isQueued4Removal) return;
    if (isAsking || button->canBDragged) view_.clearExistingVisButtonsExcept(button);
    if (isAsking) return;
    if (button->canBDragged) {
        draggedButton_ = button;
    } else {
        actors_.createTouchActorFromButtonAndReact2Touch(*button);
        commands_.rebuildButtons();
    }
}

void TouchController::processButtonTouchViewChanges(InterfaceButton* button) {
    if (NewGameScreen::screen) NewGameScreen::screen->getMsgController().hideSmallText();
    const Ref<InterfaceButton> before = std::exchange(touchedButton_, button);
    if (!before || before == button) return;
    const bool hadSentOthersAway = before->isWaiting4Confirmation() && before->parent() == &view_;
    before->setUntouchedState();
    if (hadSentOthersAway) commands_.rebuildButtons();
}

void TouchController::beginDrag() {
    view_.setNewCoords(view_.position());  // a glide would carry the machine off
    draggedButton_->moveButton2ShowMCAtWorldCoords(view_.scr2World(infoA_.startPoint()));
    actors_.createDragActorFromButton(*draggedButton_);
}

void TouchController::dragButton() {
    if (!draggedButton_) return;
    const Point screen = view_.screenSize();
    // A mouse is followed out of the window, too, but a machine that is dropped out there might never be seen again.
    const Point finger = Routines::keepInsideRect(infoA_.nowPoint(), {0, 0, screen.x, screen.y}, 0);
    if (infoA_.is(TouchPhase::Began)) {
        if (commands_.theOnlyDraggedGroup) beginDrag();  // the group was picked up before
    } else if (infoA_.is(TouchPhase::Moved)) {
        // A standing machine is not picked up until the finger has moved: a mere tap on its handle changes nothing.
        if (!actors_.isDragging()) {
            if (infoA_.isResting() || draggedButton_->associatedMachine()->isQueued4Removal) return;
            beginDrag();
        }
        const auto scroll = [](double at, double size) { return at > size - 50 ? -5. : at < 50 ? 5. : 0.; };
        const Point step{scroll(finger.x, screen.x), scroll(finger.y, screen.y)};
        if (step != Point{}) view_.setNewCoords(view_.position() + step);
        draggedButton_->hideHintTab();
        draggedButton_->setAlpha(.35);  // what it carries is seen through it
        draggedButton_->moveButton2ShowMCAtWorldCoords(view_.scr2World(finger));
        actors_.react2ButtonDrag(*draggedButton_);
    } else if (!infoA_.is(TouchPhase::Stationary)) {
        stopDraggingButton(true);
    }
}

void TouchController::stopDraggingButton(bool isLifted) {
    const Ref<InterfaceButton> button = std::exchange(draggedButton_, nullptr);
    isLifted ? actors_.react2ButtonDragStop(*button) : actors_.react2ButtonDragCancel(*button);
    commands_.rebuildButtons();
}

/// A finger anywhere in the frame of a kit grabs it, as if its drag button were there.
bool TouchController::grabPurchase() {
    if (!infoA_.is(TouchPhase::Began) || commands_.stateCode() != GameState::DragPurchase ||
        !commands_.theOnlyDraggedGroup->isScreenPointInsideFrameRect(infoA_.nowPoint()))
        return false;
    const Ref<InterfaceButton> button = view_.findInterfaceButtonOfSubCode("groupDrag");
    if (!button) return false;
    button->showVisAtCoords(infoA_.nowPoint());
    handleOnscreenButtonTap(button);
    return true;
}

// ---- the ground ----------------------------------------------------------------------------------------------------

void TouchController::react2Tap() {
    if (commands_.stateCode() != GameState::DragPurchase) return;
    commands_.theOnlyDraggedGroup->setMainMachine2Coords(view_.scr2World(infoA_.nowPoint()));
    commands_.dropDraggedGroup();
}

void TouchController::checkLongTap() {
    const Ref<Machine> machine = std::exchange(pressedMachine_, nullptr);
    if (isTap_ && machine && commands_.select(machine)) isTap_ = false;
}

/// Fingers that go opposite ways scale the view; otherwise it follows them.
bool TouchController::moveView() {
    const auto way = [](const TouchInfo& finger) { return finger.nowPoint() - finger.lastPoint(); };
    if (!infoA_.canBUsed4Moving() || !infoB_.canBUsed4Moving()) {
        const TouchInfo& finger = infoA_.canBUsed4Moving() ? infoA_ : infoB_;
        if (!finger.canBUsed4Moving() || !finger.is(TouchPhase::Moved) || !commands_.world().viewSettings.is1FingerDrag)
            return false;
        view_.setNewCoords(view_.position() + way(finger));
        return true;
    }
    if (!infoA_.is(TouchPhase::Moved) && !infoB_.is(TouchPhase::Moved)) return false;
    const Point a = way(infoA_), b = way(infoB_);
    const double before = Routines::getDistBetweenPoints(infoA_.lastPoint(), infoB_.lastPoint());
    if (a.x * b.x + a.y * b.y >= 0)
        view_.setNewCoords(view_.position() + (a + b) * .5);
    else if (before > 1)
        view_.changeScaleAround((infoA_.nowPoint() + infoB_.nowPoint()) * .5,
                                Routines::getDistBetweenPoints(infoA_.nowPoint(), infoB_.nowPoint()) / before);
    return true;
}
