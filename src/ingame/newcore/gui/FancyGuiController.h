#pragma once

#include "platform/Ref.h"

class SoundingSprite;
class Sprite;
struct Touch;
struct TouchEvent;

/// Gives whatever is under a finger its pressed look and its sounds, and tells buttons when they are clicked. It only
/// watches: every touch also goes its usual way.
class FancyGuiController : public Counted {
public:
    explicit FancyGuiController(const Sprite* screen);
    ~FancyGuiController() override;

    void handleTouch(const TouchEvent& event);
    void onFrame();

private:
    enum class Step { Press, Release, Click };
    const Touch* findFinger(const TouchEvent& event);
    void hover(SoundingSprite* button);
    void letGo(Step how = Step::Release);
    bool isOnShow(const SoundingSprite& button) const;

    const Sprite* const screen_;  // which owns this
    Ref<SoundingSprite> pressed_, hovered_;
    int finger_ = 0;  // that presses

    // Carried out one per frame, so that even the quickest tap is seen.
    std::vector<std::pair<Ref<SoundingSprite>, Step>> steps_;
};
