/*
 * Lets a planned slot produce its successor by writing out the arguments from which the next one
 * is made. initProperties reads those arguments and loadInitialParams2Array writes them again,
 * changed for the next slot, so the two must agree in order and number in each class. A subclass
 * first lets its parent handle the front of the list, then adds its own values at the end.
 */
#include "ingame/newcore/descendants/machines/shared/cloningSlots.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/registration.h"

static const Registered<PlannedSlotWithCloning> cloning("PlannedSlotWithCloning");
static const Registered<PlannedSlotWithCloningAndAlternatives> alternatives("PlannedSlotWithCloningAndAlternatives");
static const Registered<PlannedSlotWithCloningAndLimitedNumber> limited("PlannedSlotWithCloningAndLimitedNumber");

void PlannedSlotWithCloning::initProperties(Arguments& from) {
    PlannedMachineSlot::initProperties(from);
    // Braces evaluate from left to right, so x is surely read before y.
    cloneDir_ = {from.number(), from.number()};
    clonedNumber_ = std::max(0, from.whole());
    // Whole division: slots 0 and 1 need 3 videos, 2 and 3 need 4, and 4 needs 5.
    numAds2Unlock_ = maxNumAds2Unlock_ = 3 + clonedNumber_ / 2;
}

PlannedMachineSlot::ArgumentList PlannedSlotWithCloning::loadInitialParams2Array() const {
    ArgumentList all = PlannedMachineSlot::loadInitialParams2Array();
    // The first two arguments are the position. A slot at (100, 50) with a step of (200, 0) puts
    // the next at (300, 50).
    all[0] = x() + cloneDir_.x;
    all[1] = y() + cloneDir_.y;
    all.insert(all.end(), {cloneDir_.x, cloneDir_.y, clonedNumber_ + 1.});
    return all;
}

void PlannedSlotWithCloning::getCloned() {
    // The list comes from a virtual call, so the values that a subclass appends reach the new slot
    // too.
    myFactory->createObjectOfClass(myClass, Arguments(loadInitialParams2Array()));
}

void PlannedSlotWithCloning::saveProperties(SaveWriter& to) const {
    PlannedMachineSlot::saveProperties(to);
    to.write(cloneDir_);
    to.write(clonedNumber_);
}

void PlannedSlotWithCloning::loadProperties(SaveReader& from) {
    PlannedMachineSlot::loadProperties(from);
    cloneDir_ = from.point();
    // Saves from before 0.5.3 do not hold this count, hence the read by version.
    clonedNumber_ = toWhole(from.numberSince("0.5.3"));
}

// ---- with alternatives ---------------------------------------------------------------------------------------------

void PlannedSlotWithCloningAndAlternatives::initProperties(Arguments& from) {
    PlannedSlotWithCloning::initProperties(from);
    // The count comes first, then the values. The loop also ends when the arguments run out, so a
    // count that is too high reads nothing beyond them.
    for (int rest = from.whole(); rest > 0 && from.left() > 0; --rest) alternatives_.push_back(from.number());
}

PlannedMachineSlot::ArgumentList PlannedSlotWithCloningAndAlternatives::loadInitialParams2Array() const {
    ArgumentList all = PlannedSlotWithCloning::loadInitialParams2Array();
    all.push_back(alternatives_.size());
    all.insert(all.end(), alternatives_.begin(), alternatives_.end());
    return all;
}

void PlannedSlotWithCloningAndAlternatives::saveProperties(SaveWriter& to) const {
    PlannedSlotWithCloning::saveProperties(to);
    to.writeNumbers(alternatives_);
}

void PlannedSlotWithCloningAndAlternatives::loadProperties(SaveReader& from) {
    PlannedSlotWithCloning::loadProperties(from);
    alternatives_ = from.numbers();
}

// ---- with an end ---------------------------------------------------------------------------------------------------

void PlannedSlotWithCloningAndLimitedNumber::initProperties(Arguments& from) {
    PlannedSlotWithCloning::initProperties(from);
    maxCopies2Make_ = from.whole();
}

PlannedMachineSlot::ArgumentList PlannedSlotWithCloningAndLimitedNumber::loadInitialParams2Array() const {
    ArgumentList all = PlannedSlotWithCloning::loadInitialParams2Array();
    // The next slot may make one copy fewer. A slot that starts with 2 is followed by one with 1
    // and one with 0, where getCloned stops: three slots in all.
    all.push_back(maxCopies2Make_ - 1);
    return all;
}

void PlannedSlotWithCloningAndLimitedNumber::getCloned() {
    if (maxCopies2Make_ > 0) PlannedSlotWithCloning::getCloned();
}

void PlannedSlotWithCloningAndLimitedNumber::saveProperties(SaveWriter& to) const {
    PlannedSlotWithCloning::saveProperties(to);
    to.write(maxCopies2Make_);
}

void PlannedSlotWithCloningAndLimitedNumber::loadProperties(SaveReader& from) {
    PlannedSlotWithCloning::loadProperties(from);
    maxCopies2Make_ = from.whole();
}
