/*
 * Draws a straight rail between two ends, once, as a purely decorative link. Everything is laid
 * out along the x axis of one sprite, which is then turned to the direction of the way, so the
 * sums below need lengths only.
 */
#include "ingame/newcore/descendants/connectors/workshop/ClassicRailWay.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<ClassicRailWay> classicRailWay("ClassicRailWay");

static constexpr double BUFFER = 26;  // its width

ClassicRailWay::ClassicRailWay() {
    isOnlyDecorative = true;
    layersIds = {4};
}

void ClassicRailWay::initVisuals() {
    const double length = Routines::getDistBetweenPoints(start(), end());
    Sprite* line = add(make<Sprite>());
    line->setRotation(std::atan2(way().y, way().x));
    if (way().x < 0) line->setScaleY(-1);  // the boards stay below the rail

    // A way of 400 gives 11 pieces of 36. Their centres run from 0 to 360, so the rail reaches
    // from -18 to 378 and the buffers stand 3 inside it, at -15 and 375.
    const double pieces = std::ceil(length / 40) + 1, piece = std::floor(length / pieces);
    const double left = 3 - piece / 2, right = (pieces - .5) * piece - 3;  // where the buffers stand

    // The boards also reach under both buffers: for that way, 4 boards of 110.5 each.
    const double boards = std::max(1., std::round(length / 100)), board = (right - left + 2 * BUFFER) / boards;
    for (int i = 0; i < boards; ++i)
        Routines::buildImageFromTexture(Assets::ART_BGDSHELF, line, left - BUFFER + i * board, 8, TOP_LEFT)
            ->setWidth(board);
    // Each piece is drawn 3% wider than its spacing, so that neighbours overlap.
    for (int i = 0; i < pieces; ++i)
        Routines::buildImageFromTexture(Assets::NEW_SMALL_RAILWAYPART, line, i * piece, 0, TOP_CENTER)
            ->setWidth(piece * 1.03);
    Routines::buildImageFromTexture(Assets::NEW_SMALL_RAILWAYSTOP, line, left, 10, BOTTOM_RIGHT);
    Routines::buildImageFromTexture(Assets::NEW_SMALL_RAILWAYSTOP, line, right, 10, BOTTOM_RIGHT)->setScaleX(-1);
}
