/*
 * Steps the effects that are in use, and on clearing returns each to its pool and detaches it from
 * its parent.
 */
#include "ingame/newcore/controllers/EffectsController.h"

void EffectsController::doStep(double ingameSeconds) {
    for (size_t i = 0, before = all_.size(); i < before; ++i)  // an effect may show another
        if (!all_[i]->isInPool) all_[i]->doStep(ingameSeconds);
}

void EffectsController::clear() {
    for (const Ref<SimplePooledEffect>& effect : all_) {
        effect->back2Pool();
        effect->removeFromParent();
    }
}
