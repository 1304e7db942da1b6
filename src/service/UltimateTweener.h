#pragma once

#include "platform/DisplayObject.h"
#include "platform/Timer.h"

/// Moves a display object from how it is to how it should be, in a number of frames. One tweener serves for
/// many tweens, one after the other; several may drive different properties of one object.
class UltimateTweener {
public:
    enum Mode {
        MODE_LINEAR = 1,
        MODE_ACCELERATE,
        MODE_DECELERATE,
        MODE_LOGISTICCURVE,
        MODE_THEREANDBACK,  ///< ends where it began
        MODE_SLIGHTOVERRUN,
        MODE_KWAVESTHEREANDBACK,  ///< there and back many times, see `setWaves2Make`
        MODE_SLIGHTBACK,          ///< first the other way
        MODE_BYARRAY,             ///< see `registerLambdasVector`
    };

    /// What is left out stays as it is.
    struct State {
        std::optional<double> x{}, y{}, width{}, height{};  ///< whole numbers
        std::optional<double> rotation{}, alpha{}, scale{};
    };

    std::function<void()> onComplete;  ///< after the last step, not after a cancel; may start the next tween

    UltimateTweener() : frameTimer_(0, Timer::FOREVER, [this] { tick(); }) {}

    /// The object is kept until the tween ends. A tween that runs already is dropped.
    void tweenItem2State(DisplayObject* item, double ticks, const State& state);
    void cancelTweening();  ///< the object stays where it is

    // What follows holds for all later tweens.
    void setTwnMode(Mode mode) { tweenMode_ = mode; }
    void setWaves2Make(double waves) { numWaves2Make_ = waves; }
    void registerLambdasVector(std::vector<double> lambdas) { lambdas_ = std::move(lambdas); }
    /// Called on every tick, before the step.
    void registerFrameCallBack(std::function<void()> call) { onTick_ = std::move(call); }

    /// Ticks to wait. They run down, so a delay is set anew for every tween that should wait.
    void setDelayBeforeStart(int ticks) { beforeStartDelay_ = ticks; }

private:
    void tick();
    double easedTime() const;

    Ref<DisplayObject> item_;
    State from_, to_;
    double time_ = 0, timeStep_ = 1;  // from 0 to 1
    int beforeStartDelay_ = 0;
    Mode tweenMode_ = MODE_LINEAR;
    double numWaves2Make_ = 1;
    std::vector<double> lambdas_;
    std::function<void()> onTick_;
    Timer frameTimer_;
};
