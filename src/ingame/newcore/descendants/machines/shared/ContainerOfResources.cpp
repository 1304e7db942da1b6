/*
 * Keeps a stock of one type of ore that `take` lowers and `give` raises, and tells the subclass
 * after each change through `showSizeChange` or `react2Empty`. The stock and its first size are
 * saved together.
 */
#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"

#include "ingame/newcore/basics/Arguments.h"

void ContainerOfResources::initProperties(Arguments& from) {
    Machine::initProperties(from);
    oreType = from.whole();
    maxStored = storedResources = std::max(0., from.number());
}

void ContainerOfResources::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (double cell : {double(oreType), storedResources, maxStored}) to.write(cell);
}

void ContainerOfResources::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    oreType = from.whole();
    storedResources = from.amount();
    maxStored = from.number();
}

double ContainerOfResources::take(double wanted) {
    // A request beyond the stock gets what is left: with 3 stored, `take(5)` returns 3. A negative
    // request gets 0.
    const double taken = std::clamp(wanted, 0., storedResources);
    storedResources -= taken;
    if (storedResources > 0)
        showSizeChange();
    else if (!isQueued4Removal)
        react2Empty();
    return taken;
}

void ContainerOfResources::give(double amount) {
    storedResources += amount;
    showSizeChange();
}
