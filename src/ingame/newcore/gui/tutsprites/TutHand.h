#pragma once

#include "platform/Sprite.h"

class Image;

/// What the player is asked to do just now.
struct Cue {
    enum Gesture { NONE, POINT, TAP, HOLD, DRAG, DRAG_WITH_TWO, PINCH, TURN };

    Gesture gesture = NONE;
    Point at = {};               ///< on the screen; of a turn or a pinch, the middle
    std::string_view text = {};  ///< in English
    Point to = {};               ///< where a drag ends, or will; where a turn or a pinch has its rim
    bool isInWorld = false;      ///< then the menu may hide the place
};

/// A gloved hand that makes a gesture, over and over.
class TutHand : public Sprite {
public:
    TutHand();
    ~TutHand() override;

    static constexpr double LENGTH = 130;
    static constexpr double LEANS[] = {-.45, .45, -1.7, 1.7, -2.7, 2.7};  ///< to the right, to the left, and from above
    double lean = LEANS[0];                                               ///< beyond 0 it is the left hand
    static Point getReach(double lean, double length);                    ///< from the finger's tip along the arm

    void show(const Cue& cue, double seconds);     ///< so long after the gesture began
    static double getShareOfDrag(double seconds);  ///< how much of its way a drag has behind it

private:
    static void put(Image& glove, Point tip, double pressed, double lean);

    Ref<Image> rotationArrow_, ring_, otherGlove_, glove_;
};
