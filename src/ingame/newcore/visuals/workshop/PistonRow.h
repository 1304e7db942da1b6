#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Three pistons that stand on its origin, to be half hidden in a housing. Stepped with angles: the first makes its
/// stroke and comes back in 5 radians, each of the others takes twice as long as the one before it.
class PistonRow : public BasicMachineVisual {
public:
    PistonRow(double spacing, double stroke);  ///< a stroke below 0 goes up
};
