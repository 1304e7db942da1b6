#pragma once

#include "platform/Sprite.h"

class Image;

/// What the player is asked to do just now.
struct Cue {
    enum Gesture { NONE, POINT, TAP, HOLD, DRAG, DRAG_WITH_TWO, PINCH, TURN };

    Gesture gesture = NONE;
    Point at = {};               ///< on the screen; of a turn or a pinch, the middle
    std::string_view text = {};  ///< in English
    Point to = {};               ///< where a drag ends; for a turn or a pinch, a point on its rim
    bool isInWorld = false;      ///< then the menu may hide the place
};

/// A gloved hand that makes a gesture, over and over.
class TutHand : public Sprite {
public:
    TutHand();
    ~TutHand() override;

    bool isLeftHand = false;

    void show(const Cue& cue, double seconds);     ///< `seconds` after the gesture began
    static double getShareOfDrag(double seconds);  ///< how far a drag has come by then, from 0 to 1

private:
    static void put(Image& glove, Point tip, double pressed, bool isLeft);

    Ref<Image> rotationArrow_, ring_, otherGlove_, glove_;
};
