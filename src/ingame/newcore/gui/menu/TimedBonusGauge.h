#pragma once

#include "gui/buttons/BasicButton.h"

class Image;
class MultilangTextField;
struct TimedBonus;

/// One kind of timed bonus at the edge of the screen: how strong it is, how long it lasts, and whether it is paused.
class TimedBonusGauge : public BasicButton {
public:
    explicit TimedBonusGauge(int type);
    ~TimedBonusGauge() override;

    const int bonCode;

    void showBonusVisual(const TimedBonus* bonus, double moment);  ///< without one it is hidden

private:
    Ref<Image> pauseSymbol_;
    Ref<MultilangTextField> value_, time_;
};
