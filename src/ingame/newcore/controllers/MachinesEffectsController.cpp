/*
 * Keeps the effects of machines in one list that grows as needed. To show one, it prefers the
 * effect of that code already on the machine, then one of that code without a machine, and builds
 * a new one only when both are lacking. Hiding sends effects back to the pool but leaves them in
 * the list.
 */
#include "ingame/newcore/controllers/MachinesEffectsController.h"

#include "ingame/newcore/visuals/effects/machineEffects.h"

static Ref<EffectOnMachine> build(MachineEffect code) {
    switch (code) {
        case MachineEffect::JustUpgraded: return make<EffectJustUpgraded>();
        case MachineEffect::Boosted: return make<EffectBoosted>();
        case MachineEffect::AutoClicked: return make<EffectConveyorMachineAutoclicking>();
        case MachineEffect::BlocksPosition: return make<EffectPreventingFromPosition>();
        case MachineEffect::Highlighted: break;
    }
    return make<EffectHighlighted>();
}

// Defined here, where the effect class is known in full; the header only declares it.
MachinesEffectsController::MachinesEffectsController() = default;
MachinesEffectsController::~MachinesEffectsController() { clearAll(); }

EffectOnMachine* MachinesEffectsController::find(MachineEffect code, const Machine* machine) const {
    for (const Kept& kept : all_)
        if (kept.code == code && kept.effect->affectedMachine() == machine) return kept.effect;
    return nullptr;
}

void MachinesEffectsController::showEffectOnMachine(Machine& machine, MachineEffect code) {
    // A machine without a parent gets no effect, not even a new one for later.
    if (!machine.parent()) return;
    EffectOnMachine* effect = find(code, &machine);
    if (!effect) effect = find(code, nullptr);
    if (!effect) effect = all_.emplace_back(Kept{code, build(code)}).effect;
    effect->showOnMachine(machine);
}

bool MachinesEffectsController::isShown(const Machine& machine, MachineEffect code) const {
    return find(code, &machine);
}

void MachinesEffectsController::hideAllEffectsOfCode(MachineEffect code) {
    for (const Kept& kept : all_)
        if (kept.code == code) kept.effect->back2Pool();
}

void MachinesEffectsController::clearAll() {
    for (const Kept& kept : all_) kept.effect->back2Pool();
}

void MachinesEffectsController::updEffectsOnMachines(double seconds) {
    for (const Kept& kept : all_)
        if (kept.effect->affectedMachine()) kept.effect->doAnimStep(seconds);
}
