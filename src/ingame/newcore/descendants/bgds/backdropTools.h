// What the layers of a backdrop are placed with.
#pragma once

#include "platform/Texture.h"

namespace Backdrop {
/// Follows a movement evenly up to `transition`, where it has come `there`, and never gets beyond `limit`.
double follow(double movement, double transition, double limit, double there);

/// How far an arch has slid with the view. Of four, the nearest has the depth 0 and follows most.
Point shiftOfArch(int depth, Point view, double maxSideShift);

/// A picture that joins itself, without the 16 at either side that are there for its neighbours on the page: from afar
/// they blend, and would show as seams.
Ref<Texture> cutSides(const Texture* picture);
}  // namespace Backdrop
