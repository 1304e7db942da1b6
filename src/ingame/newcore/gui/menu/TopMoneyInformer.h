#pragma once

#include <deque>

#include "platform/Sprite.h"
#include "platform/Timer.h"

class Image;
class MultilangTextField;
class RectSliderInformer;

/// The balance, the income, and how much of the world is explored. It lies on the shop's tab and takes no touches.
class TopMoneyInformer : public Sprite {
public:
    TopMoneyInformer();
    ~TopMoneyInformer() override;

    void showVal(double balance) { balance_.show(balance); }
    void fixMoneyEarningAtTime(double amount, double moment);  ///< the income is that of the latest twenty earnings
    void react2NewMoment(double moment);                       ///< earnings that are long overdue mean no income
    void forgetEarnings();
    void showPercentageOnGauge(double fraction);
    void showExplorationCaption(bool isShown);  ///< it hangs under the bar, where other bands open

private:
    /// A figure that stays for half a second at least, so that it can be read.
    class CalmFigure {
    public:
        explicit CalmFigure(std::function<void(double)> write) : write_(std::move(write)) {}
        void show(double value);

    private:
        const std::function<void(double)> write_;
        std::optional<double> queued_;
        Timer rest_{500, 1, [this] { writeQueued(); }};
        void writeQueued();
    };
    struct Earned {
        double amount, moment;
    };

    Ref<MultilangTextField> capVal_, capSpd_, capExpl_;
    Ref<Image> explGround_;
    Ref<RectSliderInformer> gauge_;
    CalmFigure balance_, income_;
    std::deque<Earned> earnings_;
};
