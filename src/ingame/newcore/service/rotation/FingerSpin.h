#pragma once

class MouseController;
class ProcessorOfItems;

/// A finger on a wheel: it turns the wheel round its axle, and the wheel runs on when it is let go.
class FingerSpin {
public:
    explicit FingerSpin(ProcessorOfItems& wheel) : wheel_(wheel) {}

    bool isRunning() const { return isRunning_; }
    double startedAt = 0, endedAt = -100;  ///< in-game

    /// The ticking of a wheel, by its speed. It dies away after the finger has left it.
    static void runHummingSound(ProcessorOfItems& wheel, double secondsSinceFinger);

    void start();  ///< unless it runs; the first of two fingers that is lifted ends it, and the other begins anew
    void follow(const MouseController& finger);
    double end();  ///< the angle that the wheel was turned; 0 if the touch was too brief to fling it

private:
    ProcessorOfItems& wheel_;
    bool isRunning_ = false;
    double phi_ = 0, seconds_ = 0;
};
