// The joints that need no more than their ends.
#pragma once

#include "ingame/newcore/basics/Joint.h"

class EmptyJoint : public Joint {};

/// Ties an upgrade handle to the track whose level it raises.
class ServiceUpgradeJoint : public Joint {};

/// Lets a machine act on an item that rides past it, and rides on.
class BlitzActionJoint : public Joint {
public:
    void handleItemTransition(ItemTransported* item) override;
};
