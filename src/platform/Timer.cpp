#include "platform/Timer.h"

#include "platform/Clock.h"

namespace {
int64_t currentRound = 0;
}

struct Timer::State : Counted {
    double delay = 0;
    int times = FOREVER;
    std::function<void()> tick;
    bool isRunning = false;
    int ticks = 0;
    double dueAt = 0;
    int64_t startedInRound = 0;  // the first tick never comes in the same round
};

// Never freed: static objects of other files may still stop their timers after those of this file are destroyed.
std::vector<Ref<Timer::State>>& Timer::running_ = *new std::vector<Ref<Timer::State>>;

Timer::Timer(double milliseconds, int times, std::function<void()> tick) : state_(make<State>()) {
    state_->delay = milliseconds;
    state_->times = times;
    state_->tick = std::move(tick);
}

Timer::~Timer() { stop(); }

void Timer::start() {
    if (isRunning()) return;
    state_->isRunning = true;
    state_->dueAt = double(Clock::milliseconds()) + state_->delay;
    state_->startedInRound = currentRound;
    running_.push_back(state_);
}

void Timer::stop() {
    if (!isRunning()) return;
    state_->isRunning = false;
    std::erase(running_, state_);
}

void Timer::reset() {
    stop();
    state_->ticks = 0;
}

void Timer::setDelay(double milliseconds) {
    state_->delay = milliseconds;
    state_->dueAt = double(Clock::milliseconds()) + milliseconds;
}

bool Timer::isRunning() const { return state_->isRunning; }
int Timer::ticks() const { return state_->ticks; }

void Timer::runDue() {
    ++currentRound;
    const double now = double(Clock::milliseconds());
    static std::vector<Ref<State>> due;  // kept between frames, so that it is allocated once
    due = running_;
    for (const Ref<State>& state : due) {
        if (!state->isRunning || state->startedInRound == currentRound || state->dueAt > now) continue;
        state->dueAt = std::max(state->dueAt + state->delay, now);
        if (++state->ticks == state->times) {
            state->isRunning = false;
            std::erase(running_, state);
        }
        state->tick();
    }
    due.clear();
}
