/*
 * Passes each bubble that enters straight on to one of two outlets and then turns the flag to the
 * other. The flag is also the memory of whose turn it is, and the right side comes first.
 */
#include "ingame/newcore/descendants/machines/underwater/SwitchDistributor.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<SwitchDistributor> switchDistributor("SwitchDistributor");

SwitchDistributor::SwitchDistributor() : BubbleCatcher({-45, 42, 45, 49}) {  // a tube may end at its foot
    inPoint = {0, 43};
    outPoint = {0, -43};
    strengthInPurchaseGroup = 2;
    initLongTapController({-90, -45, 90, 45});
}

void SwitchDistributor::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // The order in which pins are made gives their indices: 0 and 1 at the foot, then 2 on the
    // right and 3 on the left, as dropItem2FirstOutJoint expects.
    for (ConnectionType type : {CONN_JUSTPOSITION4, CONN_JOINTMAKER}) makeFootPin({0, 43}, type);
    getPin(0)->takesSeveralEnds = true;
    getPin(1)->inCoef = 0;
    for (double across : {43, -43}) makeOneConnectionPin(across, -43, CONN_JOINTMAKER, TYPE_DONOR, 1);
}

void SwitchDistributor::dropItem2FirstOutJoint(ItemTransported* item) {
    const ConnectorPin* outlet = getPin(isFlagShowingRight_ ? 2 : 3);
    const auto exit = std::ranges::find_if(outgoingJoints(), [outlet](const Joint* joint) {
        return joint->obFromPin() == outlet && !joint->isSleeping();
    });
    // With no joint awake at this outlet the bubble rises freely from it; the turn passes to the
    // other side all the same.
    if (exit == outgoingJoints().end())
        letRise(item, outlet->rel());
    else
        (*exit)->handleItemTransition(item);
    isFlagShowingRight_ = !isFlagShowingRight_;
    flag_->setScaleX(isFlagShowingRight_ ? 1 : -1);
}

void SwitchDistributor::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::DPW_BUBSPLITTER, this);
    flag_ = Routines::buildImageFromTexture(Assets::DPW_BUBSPLITFLAG, this).get();
    flag_->setPivot(24, flag_->height() / 2);
}
