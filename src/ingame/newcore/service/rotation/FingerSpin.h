#pragma once

class MouseController;
class ProcessorOfItems;

/// A finger on a wheel: the wheel follows it round its middle, and runs on when it is let go.
class FingerSpin {
public:
    explicit FingerSpin(ProcessorOfItems& wheel) : wheel_(wheel) {}

    bool isRunning() const { return isRunning_; }
    double startedAt = 0, endedAt = -100;  ///< in-game

    /// The ticking of a wheel, by its speed. It dies away after the finger has left it.
    static void runHummingSound(ProcessorOfItems& wheel, double secondsSinceFinger);

    void start();
    void follow(const MouseController& finger);
    double end();  ///< the angle with which it has flung the wheel, if it has

private:
    ProcessorOfItems& wheel_;
    bool isRunning_ = false;
    double phi_ = 0, seconds_ = 0;
};
