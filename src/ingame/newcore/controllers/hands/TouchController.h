#pragma once

#include "ingame/newcore/controllers/hands/CheatController.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "ingame/newcore/service/actors/LongTapController.h"
#include "platform/Timer.h"

class InterfaceButton;
class Machine;
class MenuCommandsPerformer;
class VisibleWorld;

/// Offers each finger to the world's buttons, then to a kit that is being placed, then to the world's objects. A finger
/// that none of them takes moves or scales the view, or selects a machine by resting on it. Each game screen has one.
class TouchController {
public:
    static inline TouchController* controller = nullptr;

    /// Only fingers count that come down on the ground: the view, and what lies behind it.
    TouchController(const Sprite& ground, VisibleWorld& view, MenuCommandsPerformer& commands);
    ~TouchController();

    /// `isConsumed`: something above the world took the touch, so here no finger is down.
    void react2Touch(const TouchEvent& event, bool isConsumed);
    void letGo() { react2Touch({}, true); }
    bool isDraggingButton() const { return bool(draggedButton_); }

    /// Called when a button in the world or the menu is tapped: the one before it stops waiting for its second tap.
    void processButtonTouchViewChanges(InterfaceButton* button);

    CheatController cheatController;

private:
    std::array<const Touch*, 2> findFingers(const TouchEvent& event) const;
    bool offer2Button(const Touch& touch);
    void handleOnscreenButtonTap(const Ref<InterfaceButton>& button);
    void beginDrag();
    void dragButton();
    void stopDraggingButton(bool isLifted);
    bool grabPurchase();
    void react2Tap();
    void checkLongTap();
    bool moveView();

    const Sprite& ground_;
    VisibleWorld& view_;
    MenuCommandsPerformer& commands_;
    TouchInfo infoA_{0}, infoB_{1};
    Ref<InterfaceButton> draggedButton_, touchedButton_;
    LongTapController actors_;
    Ref<Machine> pressedMachine_;  // on which the first finger came down
    bool wasMovingView_ = false;
    bool isTap_ = false;  // the first finger is alone, and has neither gone anywhere nor done anything
    Timer longTapTimer_{500, 1, [this] { checkLongTap(); }};
};
