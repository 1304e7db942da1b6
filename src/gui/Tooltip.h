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
        double milliseconds = UNTIL_HIDDEN;  ///< how long it shows; it takes touches only if `UNTIL_HIDDEN`
        int height = 0;                      ///< the box begins 60 below this y, or below the notch if that ends lower
    };

    /// The tooltip is added to the container when it shows; the container must outlive it.
    explicit Tooltip(Sprite* container);
    ~Tooltip() override;
    static Ref<CaptionPlate> buildPlate();  ///< for others that should look like a tooltip

    void showAfterDelay(double seconds, SmallPopupData notice);  ///< replaces one that is shown or waits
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
