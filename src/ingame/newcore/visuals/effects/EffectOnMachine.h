#pragma once

#include "ingame/newcore/basics/Machine.h"

/// An effect that is shown on a machine for a while and moves with it. Off screen, it only grows older.
class EffectOnMachine : public Sprite {
public:
    EffectOnMachine() { touchable = false; }

    Machine* affectedMachine() const { return machine_; }  ///< none while it waits to be used
    void showOnMachine(Machine& machine);
    void doAnimStep(double seconds);
    void back2Pool();

protected:
    virtual void begin(Machine& machine) = 0;  ///< fits the effect to the machine and adds it to the display
    virtual bool isOver(double age) const = 0;
    virtual void animate(double age, double seconds) = 0;

private:
    Ref<Machine> machine_;
    double age_ = 0;
};
