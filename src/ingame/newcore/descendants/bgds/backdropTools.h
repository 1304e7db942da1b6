// What the layers of a backdrop are placed with.
#pragma once

#include "platform/geometry.h"

namespace Backdrop {
/// Follows a movement evenly up to `transition`, where it has come `there`, and never gets beyond `limit`.
double follow(double movement, double transition, double limit, double there);

/// How far an arch has slid with the view. Of four, the nearest has the depth 0 and follows most.
Point shiftOfArch(int depth, Point view, double maxSideShift);
}  // namespace Backdrop
