// Conditions and actions that the triggers of several worlds are made of. A world outlives its triggers.
#pragma once

#include "ingame/newcore/controllers/TriggerController.h"

class World;
struct ObjectClass;

namespace Triggers {
using Condition = std::function<bool()>;
using Action = std::function<void()>;

using Comparison = std::function<bool(int number, int count)>;

/// How many of exactly this class are at work, and of this subtype if one is given, compared with a count.
Condition trigCond_NumOfObjOfClassExists(const World& world, const ObjectClass* type, int count = 1,
                                         Comparison compare = std::greater_equal(), std::vector<double> params = {});

Action trigAct_UnlockPurchaseByName(World& world, std::string_view kit, int numFree = 0);

/// Opens the world beyond its first screen, ten screens in every direction.
Action trigAct_SetWorkingZoneSize(World& world);
}  // namespace Triggers
