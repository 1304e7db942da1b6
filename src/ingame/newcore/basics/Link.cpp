/*
 * Ties a link to its two ends and undoes that again. enterWorld looks up the ends, stores them,
 * enters their lists and occupies the pins, in that order, because the later steps use obFrom and
 * obTo. A link without suitable ends is removed at once.
 */
#include "ingame/newcore/basics/Link.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"

Link::Link() = default;
Link::~Link() = default;

void Link::enterWorld(bool isFirstTime) {
    const auto find = [this](End end) {
        ProcessorOfItems* found = as<ProcessorOfItems>(myFactory->getObjectOfId(end.number, end.classId));
        return found && !found->isQueued4Removal ? found : nullptr;
    };
    ProcessorOfItems *from = find(source_), *to = find(target_);
    if (!from || !to || !suits(*from, *to)) return prepare4Removal();
    obFrom = from;
    obTo = to;
    enterListsOfEnds(isFirstTime);
    setPinsAvailability(false);
    onConnected(isFirstTime);
}

// May be called repeatedly, as an empty obFrom means that nothing is connected. The ends are
// cleared last because the pins and lists are reached through them. A sleeping link has already
// freed its pins.
void Link::disconnect() {
    if (!obFrom) return;
    if (!isSleeping_) setPinsAvailability(true);
    leaveListsOfEnds();
    obFrom = obTo = nullptr;
}

void Link::prepare4Removal() {
    BasicGameObject::prepare4Removal();
    disconnect();
}

ConnectorPin* Link::obFromPin() const { return obFrom ? obFrom->getPin(obFromPinId_) : nullptr; }
ConnectorPin* Link::obToPin() const { return obTo ? obTo->getPin(obToPinId_) : nullptr; }
bool Link::hasPin(const ConnectorPin* pin) const { return pin && (pin == obFromPin() || pin == obToPin()); }

void Link::setSleeping(bool isSleeping) {
    if (isSleeping == isSleeping_) return;
    isSleeping_ = isSleeping;
    setPinsAvailability(isSleeping);
}

void Link::setPinsAvailability(bool areFree) {
    for (ConnectorPin* pin : {obFromPin(), obToPin()})
        if (pin) areFree ? pin->react2BeingFree2Connection() : pin->react2UsingInConnection();
}
