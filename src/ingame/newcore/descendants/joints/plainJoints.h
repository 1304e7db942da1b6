// The simple joints: they know nothing but their two ends.
#pragma once

#include "ingame/newcore/basics/Joint.h"

class EmptyJoint : public Joint {};

/// Ties an upgrade handle to the track whose level it raises.
class ServiceUpgradeJoint : public Joint {};

/// Lets a machine act on an item that rides past it, without stopping the item.
class BlitzActionJoint : public Joint {
public:
    void handleItemTransition(ItemTransported* item) override;
};
