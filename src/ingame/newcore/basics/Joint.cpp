/*
 * Carries an item from one processor to the next and finds a way round a target that cannot take
 * it. The ends are read as numbers and class ids, and once Link has found the processors, the
 * joint registers with both. From then on an item that reaches percentage2Get leaves the source
 * and enters the target at percentage2Drop.
 */
#include "ingame/newcore/basics/Joint.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"

void Joint::initProperties(Arguments& from) {
    for (End* end : {&source_, &target_}) *end = {from.whole(-1), from.whole(-1)};
    percentage2Get = from.number(1);
    percentage2Drop = from.number(0);
    obFromPinId_ = from.whole(-1);
    obToPinId_ = from.whole(-1);
}

void Joint::saveProperties(SaveWriter& to) const {
    BasicGameObject::saveProperties(to);
    for (const ProcessorOfItems* end : {obFrom.get(), obTo.get()}) {
        to.write(end->arId);
        to.write(end->objCodeId());
    }
    to.write(percentage2Get);
    to.write(percentage2Drop);
    to.write(obFromPinId_);
    to.write(obToPinId_);
}

void Joint::loadProperties(SaveReader& from) {
    BasicGameObject::loadProperties(from);
    for (End* end : {&source_, &target_}) *end = {from.whole(), from.whole()};
    percentage2Get = from.number();
    percentage2Drop = from.number();
    obFromPinId_ = toWhole(from.numberSince("0.2.13", -1));
    obToPinId_ = toWhole(from.numberSince("0.2.13", -1));
}

void Joint::enterListsOfEnds(bool isFirstTime) {
    // A progress of -1 asks for a computed one, which has to wait until both ends are known.
    if (percentage2Get == -1) percentage2Get = MainFactory::calcGetPercentageFromTo(obFrom, obTo);
    if (percentage2Drop == -1) percentage2Drop = MainFactory::calcDropPercentageFromTo(obFrom, obTo);
    obFrom->registerOutgoingJoint(this, isFirstTime);
    obTo->registerIncomingJoint(this, isFirstTime);
}

void Joint::leaveListsOfEnds() {
    obTo->removeIncomingJoint(this);
    obFrom->removeOutgoingJoint(this);
}

void Joint::handleItemTransition(ItemTransported* item) {
    // The old processor must be left first: completeActionsAtCurrentMoverObject clears whatever
    // mover is set, so after attach2Mover it would detach the item from the new one.
    item->completeActionsAtCurrentMoverObject();
    item->attach2Mover(obTo, percentage2Drop);
    obTo->receiveEnteringItem(item);
}

Joint* Joint::findNextJointWhichCanPassObject(const ItemTransported* item) {
    // Joints may form a ring; meeting one a second time ends the search with null.
    std::vector<const Joint*> visited;
    for (Joint* joint = this; joint && std::ranges::find(visited, joint) == visited.end();
         joint = joint->obTo->findFinalJointAfterPerc(item->proceedingPercentage)) {
        visited.push_back(joint);
        if (Joint* open = joint->obTo->getClosestExitJoint4Item(item)) return open;
    }
    return nullptr;
}
