/*
 * Works out how far the layers of a backdrop slide with the view, and trims pictures that are to
 * stand in a row.
 */
#include "ingame/newcore/descendants/bgds/backdropTools.h"

#include "service/numbers.h"

double Backdrop::follow(double movement, double transition, double limit, double there) {
    return std::copysign(Routines::buildLinearAndAsymptoticGrowth(std::abs(movement), transition, 0, limit, there),
                         movement);
}

Point Backdrop::shiftOfArch(int depth, Point view, double maxSideShift) {
    // From 120 for the nearest arch down to 30 for the farthest of the four.
    const double maxRise = 120 - 30 * depth;
    return {follow(view.x, 100 * (depth + 1), maxSideShift, .1 * maxSideShift),
            follow(view.y, 100, maxRise, .1 * maxRise)};
}

Ref<Texture> Backdrop::cutSides(const Texture* picture) {
    constexpr double SIDE = 16;
    return picture ? picture->cutStrip(SIDE, picture->width() - SIDE) : nullptr;
}
