#pragma once

#include "ingame/newcore/gui/menu/IncomeMeter.h"
#include "platform/Sprite.h"
#include "platform/Timer.h"

class Image;
class MultilangTextField;
class RectSliderInformer;

/// The balance, the income, and how much of the world has been explored. It lies on the shop's tab and takes no touches.
class TopMoneyInformer : public Sprite {
public:
    TopMoneyInformer();
    ~TopMoneyInformer() override;

    void showVal(double balance) { balance_.show(balance); }
    void countUpTo(double balance) { balance_.countUpTo(balance); }  ///< what came in one lump
    void fixMoneyEarningAtTime(double amount, double moment) { meter_.countEarning(amount, moment); }
    void react2NewMoment(double moment, double speed);           ///< of in-game time
    void countFrom(double moment) { meter_.countFrom(moment); }  ///< the figure stays until it is known anew
    void forgetEarnings();
    void showLastVisit(double balance, double income);  ///< the income stays until it is known anew
    double income() const { return rate_; }             ///< while time runs as usual
    void react2NewLanguage() { income_.writeAgain(); }
    void showPercentageOnGauge(double fraction);
    void showExplorationCaption(bool isShown);  ///< it hangs under the bar, where other bands open

private:
    /// A figure that stays for half a second at least, so that it can be read.
    class CalmFigure {
    public:
        explicit CalmFigure(std::function<void(double)> write) : write_(std::move(write)) {}
        void show(double value);
        void showAtOnce(double value);
        void countUpTo(double value);
        double latest() const { return queued_.value_or(written_); }
        void writeAgain() { write_(written_); }

    private:
        const std::function<void(double)> write_;
        std::optional<double> queued_;
        double written_ = 0;
        int stepsLeft_ = 0;
        Timer rest_{500, 1, [this] { writeQueued(); }};
        Timer counting_{50, Timer::FOREVER, [this] { count(); }};
        void writeQueued();
        void count();
    };

    Ref<MultilangTextField> capVal_, capSpd_, capExpl_;
    Ref<Image> explGround_;
    Ref<RectSliderInformer> gauge_;
    CalmFigure balance_, income_;
    IncomeMeter meter_;
    double rate_;  // latest known
};
