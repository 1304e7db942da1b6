#pragma once

#include "gui/colors.h"
#include "platform/Image.h"
#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

class ButtonHintTab;
class DashedFrame;

/// The blinking frame round what is being placed, and the caption that says how things stand.
class SimpleRectHighlight : public Sprite {
public:
    static constexpr uint32_t UNDECIDED = Colors::BRASS, GOOD = Colors::VERDIGRIS, BAD = Colors::SIGNAL;

    explicit SimpleRectHighlight(bool hasButtonOnTop);
    ~SimpleRectHighlight() override;

    void showBorderOfRect(const Rect& area);
    Rect area() const { return rect_ + position(); }
    void setBlinking(uint32_t color);
    /// In the player's language. The caption lies on top of the frame's layer, over the machines that cover the frame.
    void showText(std::string_view caption);
    void hideText();
    void placeText();                   ///< to be called every frame
    void showBackSprite(bool isShown);  ///< the veil inside, which stays until the player moves the frame
    bool isScreenPointInsideFrameRect(Point screen) const;

private:
    void makeBlink();

    Rect rect_;  // from its own origin
    Ref<Image> backSprite_;
    const Ref<DashedFrame> line_;
    const Ref<ButtonHintTab> capTab_;
    const bool hasButtonOnTop_;
    uint32_t blinkColor_ = UNDECIDED;
    bool isColored_ = false, isBackShown_ = false;
    Timer blinkTimer_{500, Timer::FOREVER, [this] { makeBlink(); }};
    UltimateTweener fading_;
};
