/*
 * Gathers a machine's output in one waiting load and passes it to the callback once the rule's
 * pauses and holds are over. Real time and in-game time are kept apart, as each has its own
 * limits. Whichever way a load leaves, it is emptied in the same step, so nothing leaves twice.
 */
#include "ingame/newcore/service/OutputBatch.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/PerformanceController.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"

OutputBatch::OutputBatch(Machine& owner, Rule rule, std::function<void(const Load&)> letGo)
    : owner_(owner), rule_(std::move(rule)), letGo_(std::move(letGo)) {
    owner.output = this;
}

void OutputBatch::add(double number, double value) {
    // Only the first cycle stamps a load; later ones add to it and leave both moments alone.
    if (waiting_.number <= 0) {
        waiting_.since = owner_.lastCalculatedMomentInSeconds;
        begun_ = owner_.world().getRealTime();
    }
    waiting_.number += number;
    waiting_.value += value;
}

void OutputBatch::restore(const Load& saved) {
    waiting_ = {std::max(0., saved.number), std::max(0., saved.value), saved.since};
    if (saved.number > 0 && saved.since <= 0) waiting_.since = owner_.lastCalculatedMomentInSeconds;
}

void OutputBatch::save2Record(SaveWriter& to) const {
    to.write(waiting_.number);
    to.write(lastRelease);
}

void OutputBatch::loadFromRecord(SaveReader& from) {
    // Reads in the order in which save2Record writes.
    restore({from.number()});
    lastRelease = from.number();
}

double OutputBatch::getReadiness() const {
    const double waited = rule_.pause > 0 ? (owner_.lastCalculatedRealTimeMoment - lastRelease) / rule_.pause : 1;
    // Once something waits, the cycle counts as done. With 4 of 10 seconds waited and the cycle at
    // 0.7, the gauge shows 0.4.
    const double made = waiting_.number > 0 ? 1 : owner_.gatheredPhiInCurrentState / owner_.neededPhi2ChangeState;
    return std::clamp(std::min(waited, made), 0., 1.);
}

void OutputBatch::releaseIfDue() {
    const double now = owner_.lastCalculatedRealTimeMoment;
    if (lastRelease > now) lastRelease = 0;  // the device's clock was set back
    // The pause must be exceeded, so even a pause of 0 lets no second load go at the same real
    // moment.
    if (waiting_.number <= 0 || now - lastRelease <= rule_.pause) return;
    if (MenuCommandsPerformer::isCarrying(owner_)) return;  // what falls now would miss what catches it
    const bool isCrowded = owner_.world().performanceController->hasTooManyItemsWarning();
    // The longer hold wins: with 2 and 5, a load waits 5 seconds in a crowded world and 2
    // elsewhere.
    const double hold = std::max(rule_.hold, isCrowded ? rule_.holdWhenCrowded : 0);
    if (hold > 0 && now - begun_ <= hold) return;
    if (owner_.lastCalculatedMomentInSeconds - lastIngameRelease_ < rule_.ingamePause) return;
    // Asked last, so isReady runs only for a load that is due in all other respects.
    if (!rule_.isReady || rule_.isReady()) release();
}

void OutputBatch::react2Save() {
    // Skips every pause and hold, since the load would not be in the record.
    if (!rule_.isInRecord && waiting_.number > 0) release();
}

void OutputBatch::react2Removal() {
    if (waiting_.number <= 0) return;
    if (rule_.isMoney)
        owner_.world().fixMoneyEarnings(std::exchange(waiting_, {}).value);
    else
        release();
}

void OutputBatch::release() {
    lastRelease = owner_.lastCalculatedRealTimeMoment;
    lastIngameRelease_ = owner_.lastCalculatedMomentInSeconds;
    // The moments are set and the load emptied before the callback runs, so whatever it adds
    // begins a new load.
    letGo_(std::exchange(waiting_, {}));
}

void OutputBatch::dateBack(BasicGameObject& item, const Load& load) const {
    if (owner_.world().isSpeedingTime()) item.setCreatedAndCurrentMoment(load.since);
}
