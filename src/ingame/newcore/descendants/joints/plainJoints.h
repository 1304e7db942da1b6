// Joints that only pass items on.
#pragma once

#include "ingame/newcore/basics/Joint.h"

class EmptyJoint : public Joint {};

/// Ties an upgrade handle to the track whose level it raises.
class ServiceUpgradeJoint : public Joint {};
