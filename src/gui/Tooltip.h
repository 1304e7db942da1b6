#pragma once

#include "gui/elements/OldFilmEffect.h"
#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

class CaptionPlate;

/// A short notice in the middle of the screen, such as "not enough money".
class Tooltip : public Sprite {
public:
    static constexpr double UNTIL_HIDDEN = -1;

    struct SmallPopupData {
        std::string caption, description = {};
        double milliseconds = UNTIL_HIDDEN;  ///< while it shows; only a notice without an end takes touches
        int height = 0;                      ///< on the screen, or where its notch ends; the box hangs 60 below it
    };

    /// The container is where it appears; it has to outlive the tooltip.
    explicit Tooltip(Sprite* container);
    ~Tooltip() override;
    static Ref<CaptionPlate> buildPlate();  ///< for whatever should look like one

    void showAfterDelay(double seconds, SmallPopupData notice);  ///< in place of what shows or waits now
    void hide(bool isAtOnce = false);
    bool isShownOrPlanned() const { return isShowing_ || showTimer_.isRunning(); }
    void react2Resize();

private:
    void show();

    Sprite* const container_;
    SmallPopupData notice_;
    const Ref<Sprite> baseSprite_ = make<Sprite>();
    const Ref<CaptionPlate> plate_;
    bool isShowing_ = false;
    OldFilmEffect film_{baseSprite_};
    UltimateTweener fade_;
    Timer showTimer_{0, 1, [this] { show(); }}, hideTimer_{0, 1, [this] { hide(); }};
};
