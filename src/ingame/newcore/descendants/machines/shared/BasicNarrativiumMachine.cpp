/*
 * Keeps a store of narrativium that sets the machine's speed and pays for charges. Changes to the
 * store go through one setter, which also refreshes the label, and paying for a charge raises the
 * count that is saved with it. The price and the right to spend come from other methods of the
 * class.
 */
#include "ingame/newcore/descendants/machines/shared/BasicNarrativiumMachine.h"

#include "globals/Translator.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/visuals/gauges/CoinInformer.h"
#include "service/formatting.h"

static constexpr int MAX_CHARGES = 1024;  // the next one would cost 2^1024, which no double can hold

BasicNarrativiumMachine::BasicNarrativiumMachine() {
    ownOmega = 1;
    moveButtonPoint = Point{};
}

BasicNarrativiumMachine::~BasicNarrativiumMachine() = default;

void BasicNarrativiumMachine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(narrativiumStored_);
    to.write(chargesMade_);
}

void BasicNarrativiumMachine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    setNarr(from.number());
    chargesMade_ = std::clamp(from.whole(), 0, MAX_CHARGES);
}

void BasicNarrativiumMachine::setNarr(double amount) {
    // A price above the store, or a negative number in a save, ends at 0. The label may not exist
    // yet, for instance while loading.
    narrativiumStored_ = std::max(0., amount);
    if (storeLabel_) storeLabel_->showVal(narrativiumStored_);
}

void BasicNarrativiumMachine::payForCharge(double price) {
    ++chargesMade_;
    setNarr(narrativiumStored_ - price);
}

double BasicNarrativiumMachine::getOmegaCoefFromParams() const {
    // An empty store gives 0, so the machine stands still; 1000 gives about 6.9 times the boost.
    return getBoostFactor() * std::log1p(narrativiumStored_);
}

int BasicNarrativiumMachine::getLeadingDigit() const {
    // The logarithm of 0 is not finite, hence the early exit. For 4700 the power is 3 and toWhole
    // gets 4.7.
    if (narrativiumStored_ <= 0) return 0;
    return toWhole(narrativiumStored_ / std::pow(10, std::floor(std::log10(narrativiumStored_))));
}

std::string BasicNarrativiumMachine::buildInfoTextString() const {
    return sayAmount("Narrativium left: ", narrativiumStored_);
}

void BasicNarrativiumMachine::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (!canSpend()) return;
    InterfaceButton* spend = createVisButton({60, "narrSpend", spendButtonPoint_});
    spend->requiresDoubleClick = true;
    spend->setHint("Get bonus",
                   say("Price: _0_ narrativium", {Routines::showNumberInAAFormat(calcNarrPrice4NextCharge())}));
}
