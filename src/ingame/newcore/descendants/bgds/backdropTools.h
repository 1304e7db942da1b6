// Helpers that place the layers of a backdrop.
#pragma once

#include "platform/Texture.h"

namespace Backdrop {
/// Follows a movement evenly until that reaches `transition` and the result `there`; then ever less, up to `limit`.
double follow(double movement, double transition, double limit, double there);

/// How far an arch has slid with the view. The nearest of the four arches has the depth 0 and slides most.
Point shiftOfArch(int depth, Point view, double maxSideShift);

/// A seamless picture without its margins, 16 wide at either side. They keep its neighbours in the atlas out of it when
/// it is drawn small, but would show as seams in a row.
Ref<Texture> cutSides(const Texture* picture);
}  // namespace Backdrop
