#include "ingame/newcore/controllers/tutorials/TriggerController.h"

#include "service/SavedNumbers.h"

void TriggerController::registerTrigger(Trigger trigger) {
    nextPlace_ = std::min(nextPlace_, triggers_.size());
    triggers_.insert(triggers_.begin() + ptrdiff_t(nextPlace_++), std::make_shared<Trigger>(std::move(trigger)));
}

void TriggerController::doChecking() {
    const auto all = triggers_;
    for (size_t i = all.size(); i-- > 0;) {
        if (std::ranges::find(triggers_, all[i]) == triggers_.end()) continue;  // cleared by an action
        const Trigger& trigger = *all[i];
        const bool fires = trigger.condition();
        if (fires || trigger.deactivateOnFalse)
            nextPlace_ = size_t(triggers_.erase(std::ranges::find(triggers_, all[i])) - triggers_.begin());
        if (!fires) continue;
        flagOfActing_ = trigger.flag2IncreaseOnActivation;
        trigger.action();
        flagOfActing_ = -1;
        if (trigger.flag2IncreaseOnActivation >= 0) increaseParamOfId(trigger.flag2IncreaseOnActivation);
    }
    nextPlace_ = triggers_.size();
}

double TriggerController::getParamOfId(int flag) const {
    return flag >= 0 && size_t(flag) < flags_.size() ? flags_[size_t(flag)] : 0;
}

void TriggerController::setParamOfId(int flag, double value) {
    if (flag < 0) return;
    if (size_t(flag) >= flags_.size()) flags_.resize(size_t(flag) + 1);
    flags_[size_t(flag)] = value;
}

void TriggerController::resetProps() { std::ranges::fill(flags_, 0); }
void TriggerController::loadFromAr(SaveReader& from) { flags_ = from.numbers(); }

void TriggerController::save2Ar(SaveWriter& to, const std::set<int>& unfinished) const {
    std::vector<double> flags = flags_;
    for (const int flag : unfinished) flags[size_t(flag)] = std::max(0., flags[size_t(flag)] - 1);
    to.writeNumbers(flags);
}
