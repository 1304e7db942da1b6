#pragma once

#include "platform/Stage.h"

class BasicGameObject;

/// One of the two fingers that a world follows: what it has done since it came down, and the object that it is on.
class TouchInfo {
public:
    explicit TouchInfo(int number);
    ~TouchInfo();

    const int slot;  ///< 0 or 1

    void getDataFromTouch(const Touch* touch);  ///< once for each event; null: the finger is not there
    void handleObjectInteraction();             ///< tells the object under the finger, and the one that it has left

    bool isOnThisCheck() const { return touch_.has_value(); }
    bool is(TouchPhase phase) const { return touch_ && touch_->phase == phase; }
    bool follows(const Touch& touch) const { return touch_ && touch_->id == touch.id; }
    Point startPoint() const { return start_; }  ///< where it came down
    Point nowPoint() const { return now_; }
    Point lastPoint() const { return last_; }

    bool canBUsed4Moving() const { return canMoveView_; }  ///< it was down before, and no object has taken it
    bool isResting() const { return isResting_; }          ///< still where it came down, or nearly

private:
    std::optional<Touch> touch_;
    Point now_, last_, start_;
    bool canMoveView_ = false, isResting_ = false;
    Ref<BasicGameObject> object_;
};
