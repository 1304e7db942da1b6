#pragma once

#include "platform/Ref.h"

class EffectOnMachine;
class Machine;

enum class MachineEffect { JustUpgraded, Boosted, AutoClicked, BlocksPosition, Highlighted };

/// Shows what has happened to a machine, on the machine and in real time. Effects that have ended are used again.
class MachinesEffectsController {
public:
    MachinesEffectsController();
    ~MachinesEffectsController();

    void showEffectOnMachine(Machine& machine, MachineEffect code);  ///< starts again if it is already shown
    bool isShown(const Machine& machine, MachineEffect code) const;
    void hideAllEffectsOfCode(MachineEffect code);
    void clearAll();
    void updEffectsOnMachines(double seconds);

private:
    EffectOnMachine* find(MachineEffect code, const Machine* machine) const;  // no machine: a free one

    struct Kept {
        MachineEffect code;
        Ref<EffectOnMachine> effect;
    };
    std::vector<Kept> all_;
};
