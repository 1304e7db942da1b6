#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "platform/Timer.h"
#include "service/StepClock.h"

/// The way into another world, or into the same one anew: the whirl swallows the portal, and out of a white light comes
/// the world. What it hides is done when it begins, except for pictures that are still being loaded: it waits for them.
class PortalPassage : public Sprite {
public:
    /// The page of the portal, which is left to it, and two of its parts; all others fade.
    PortalPassage(Sprite* page, DisplayObject* sky, DisplayObject* whirl);
    ~PortalPassage() override { --numUnderway_; }

    static bool isUnderway() { return numUnderway_ > 0; }

private:
    void move();
    void growWhirl();

    static inline int numUnderway_ = 0;
    const Ref<Sprite> page_;
    const Ref<DisplayObject> sky_, whirl_;
    const Point whirlsPlace_;
    const Ref<Image> light_;
    double whirling_ = 0, shining_ = 0;  // for seconds
    StepClock clock_{.05};
    Timer frameTimer_{0, Timer::FOREVER, [this] { move(); }};
};
