/*
 * Runs one-shot triggers and stores numbered flags. `doChecking` tests the conditions, drops what
 * has fired and counts the firing in a flag if one is named; clearing the triggers leaves the
 * flags alone.
 */
#include "ingame/newcore/controllers/tutorials/TriggerController.h"

#include "service/SavedNumbers.h"

void TriggerController::registerTrigger(Trigger trigger) {
    triggers_.push_back(std::make_shared<Trigger>(std::move(trigger)));
}

void TriggerController::doChecking() {
    // The copy keeps the triggers alive and the indices valid while actions change the list; what
    // they add is tried at the next check.
    const auto all = triggers_;
    for (size_t i = all.size(); i-- > 0;) {
        if (std::ranges::find(triggers_, all[i]) == triggers_.end()) continue;  // cleared by an action
        const Trigger& trigger = *all[i];
        const bool fires = trigger.condition();
        // Removed before its action runs, so a nested check cannot fire it again.
        if (fires || trigger.deactivateOnFalse) std::erase(triggers_, all[i]);
        if (!fires) continue;
        trigger.action();
        if (trigger.flag2IncreaseOnActivation >= 0) increaseParamOfId(trigger.flag2IncreaseOnActivation);
    }
}

double TriggerController::getParamOfId(int flag) const {
    return flag >= 0 && size_t(flag) < flags_.size() ? flags_[size_t(flag)] : 0;
}

void TriggerController::setParamOfId(int flag, double value) {
    if (flag < 0) return;
    // Setting flag 5 in an empty list makes six entries, the others 0.
    if (size_t(flag) >= flags_.size()) flags_.resize(size_t(flag) + 1);
    flags_[size_t(flag)] = value;
}

void TriggerController::resetProps() { std::ranges::fill(flags_, 0); }
void TriggerController::save2Ar(SaveWriter& to) const { to.writeNumbers(flags_); }
void TriggerController::loadFromAr(SaveReader& from) { flags_ = from.numbers(); }
