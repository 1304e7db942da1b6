/*
 * Drives a tween from a frame timer: `tweenItem2State` notes the start and end values and restarts
 * the timer, and each tick moves `time_` towards 1, has `easedTime` turn it into a share of the
 * way, and sets the properties from that. A set `item_` is what marks a tween as running. The
 * delay counts down in the same ticks, before `time_` moves.
 */
#include "service/UltimateTweener.h"

#include "service/numbers.h"

namespace {
// Ties an optional field of `State` to the getter and setter of the object, so that one loop
// serves all properties.
struct Tweened {
    std::optional<double> UltimateTweener::State::*value;
    double (DisplayObject::*get)() const;
    void (DisplayObject::*set)(double);
    bool isWhole;
};
constexpr Tweened TWEENED[] = {
    {&UltimateTweener::State::x, &DisplayObject::x, &DisplayObject::setX, true},
    {&UltimateTweener::State::y, &DisplayObject::y, &DisplayObject::setY, true},
    {&UltimateTweener::State::height, &DisplayObject::height, &DisplayObject::setHeight, true},
    {&UltimateTweener::State::width, &DisplayObject::width, &DisplayObject::setWidth, true},
    {&UltimateTweener::State::rotation, &DisplayObject::rotation, &DisplayObject::setRotation, false},
    {&UltimateTweener::State::alpha, &DisplayObject::alpha, &DisplayObject::setAlpha, false},
    {&UltimateTweener::State::scale, &DisplayObject::scaleX, &DisplayObject::setScale, false}};

// A parabola that is 0 at both ends and 1 at t = .5.
double arc(double t) { return 4 * t * (1 - t); }

// Reads evenly spaced samples with straight lines between them: for 0, 2, 1 and t = .25 the place
// is .5, which gives 1.
double along(const std::vector<double>& samples, double t) {
    if (samples.empty()) return 0;
    const double place = t * double(samples.size() - 1);
    const size_t last = size_t(place);
    // At t = 1, or with a single sample, there is no next one to blend with.
    if (last + 1 == samples.size()) return samples.back();
    return std::lerp(samples[last], samples[last + 1], place - double(last));
}
}  // namespace

void UltimateTweener::tweenItem2State(DisplayObject* item, double ticks, const State& state) {
    item_ = item;
    to_ = state;
    for (const auto& [value, get, set, isWhole] : TWEENED) {
        std::optional<double>&from = from_.*value, &to = to_.*value;
        if (!to) continue;
        // The start is read now, not when the delay has run out, so a move made during the delay
        // is overridden by the first step.
        from = (item->*get)();
        // Only the two ends are made whole; the steps between them may have fractions.
        if (isWhole) from = toWhole(*from), to = toWhole(*to);
    }
    time_ = 0;
    // Four ticks give steps of .25. One tick or fewer, zero and negative included, finish the
    // tween in its first step.
    timeStep_ = ticks > 1 ? 1 / ticks : 1;
    frameTimer_.restart();
}

void UltimateTweener::cancelTweening() {
    frameTimer_.stop();
    // What is left of a delay would otherwise hold back the next tween. A new delay must therefore
    // be set after a cancel, not before.
    beforeStartDelay_ = 0;
    item_ = nullptr;
}

void UltimateTweener::tick() {
    if (onTick_) onTick_();
    // Checked after the callback, which may have cancelled the tween.
    if (!item_) return;
    if (beforeStartDelay_ > 0) {
        --beforeStartDelay_;
        return;
    }
    time_ = std::min(time_ + timeStep_, 1.);
    const double share = easedTime();
    for (const auto& [value, get, set, isWhole] : TWEENED) {
        const std::optional<double>&from = from_.*value, &to = to_.*value;
        // Reckoned from the start value every time, so rounding in a setter doesn't add up. A
        // share below 0 or above 1 goes beyond the ends.
        if (to) (item_->*set)(*from + share * (*to - *from));
    }
    if (time_ < 1) return;
    // Has to come before `onComplete`: a tween started there restarts the timer, and a later stop
    // would halt it.
    frameTimer_.stop();
    // Copies, as releasing the item or running the callback may destroy this tweener.
    const Ref<DisplayObject> item = std::move(item_);
    if (const auto call = onComplete) call();
}

double UltimateTweener::easedTime() const {
    const double t = time_;
    switch (tweenMode_) {
        case MODE_LINEAR: return t;
        case MODE_ACCELERATE: return t * t;
        case MODE_DECELERATE: return t * (2 - t);
        case MODE_LOGISTICCURVE: return Routines::easeInAndOut(t);
        case MODE_THEREANDBACK: return arc(t);
        // Peaks at about 1.17 for t = .725, then falls back to 1.
        case MODE_SLIGHTOVERRUN: return 2.2222222 * t * (1.45 - t);
        // With 2 waves the turning points are at t = .25 and .75. A whole number of waves ends at
        // the start value, 1.5 waves at the target.
        case MODE_KWAVESTHEREANDBACK: return arc(std::fmod(t * numWaves2Make_, 1));
        // Dips to -.225 at t = .3, passes 0 at .6 and ends at 1.
        case MODE_SLIGHTBACK: return 2.5 * t * (t - .6);
        case MODE_BYARRAY: return along(lambdas_, t);
    }
    return 0;
}
