#pragma once

#include "ingame/newcore/controllers/hands/CheatController.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "ingame/newcore/service/actors/LongTapController.h"
#include "platform/Timer.h"

class InterfaceButton;
class MenuCommandsPerformer;
class VisibleWorld;

/// Brings the fingers to the world: first to its buttons, then to a kit that is being placed, then to its objects. Whatever
/// they leave moves and scales the view, and a finger that rests on a machine selects it. Each game screen has one.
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

    /// A button is about to take a tap, in the world or in the menu: the one before it no longer waits for its second.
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
    bool wasMovingView_ = false;
    bool isTap_ = false;  // the first finger is alone, and has neither gone anywhere nor done anything
    Timer longTapTimer_{500, 1, [this] { checkLongTap(); }};
};
