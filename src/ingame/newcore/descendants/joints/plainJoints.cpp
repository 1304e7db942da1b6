#include "ingame/newcore/descendants/joints/plainJoints.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<EmptyJoint> emptyJoint("EmptyJoint");
static const Registered<ServiceUpgradeJoint> serviceUpgradeJoint("ServiceUpgradeJoint");
