/*
 * Registers joints that add nothing to their base, and one that lets its target machine act on a
 * passing item before moving that item on.
 */
#include "ingame/newcore/descendants/joints/plainJoints.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<EmptyJoint> emptyJoint("EmptyJoint");
static const Registered<ServiceUpgradeJoint> serviceUpgradeJoint("ServiceUpgradeJoint");
static const Registered<BlitzActionJoint> blitzActionJoint("BlitzActionJoint");

void BlitzActionJoint::handleItemTransition(ItemTransported* item) {
    obTo->performBlitzEffectOnItem(item);
    item->proceedingPercentage += .00001;  // past the joint, or it would be found again
}
