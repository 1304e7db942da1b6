/*
 * Keeps an effect on its machine until the machine goes or the subclass calls it over. A step
 * reads the machine, so `showOnMachine` must come first.
 */
#include "ingame/newcore/visuals/effects/EffectOnMachine.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"

void EffectOnMachine::showOnMachine(Machine& machine) {
    machine_ = &machine;
    age_ = 0;
    begin(machine);
    doAnimStep(0);
}

void EffectOnMachine::doAnimStep(double seconds) {
    age_ += seconds;
    if (machine_->isQueued4Removal || !machine_->parent() || isOver(age_)) return back2Pool();
    // This comes after the age check, so an effect off screen still ends on time.
    setVisible(machine_->getBoundsOfBiggestPart().meets(machine_->world().visualization->screenRectWithFieldsInWorld));
    if (!visible()) return;
    moveTo(machine_->position());
    animate(age_, seconds);
}

void EffectOnMachine::back2Pool() {
    machine_ = nullptr;
    removeFromParent();
}
