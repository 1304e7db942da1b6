#pragma once

class ProcessorOfItems;

/// Taps its machine five times a second while it is switched on, but only once in a step, however long the step.
class AutoClicker {
public:
    explicit AutoClicker(ProcessorOfItems& owner) : owner_(owner) {}

    void doStep(double ingameMoment);                     ///< called at the end of the machine's own step
    void startClicking(bool isNewOnThisMachine = false);  ///< true: the first tap comes at once
    void stopClicking() { isClicking_ = false; }
    bool isClickingNow() const { return isClicking_; }

private:
    void doClickOnObject();

    ProcessorOfItems& owner_;
    double lastCalculatedGameMoment_ = 0, lastClickMoment_ = 0;
    bool isClicking_ = false;
};
