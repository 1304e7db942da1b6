/*
 * Builds the supports of a pin from pictures: a row of shelf boards fitted to its shape, or beams
 * to its neighbours. The shelf is laid once, in the constructor, while the beams can be laid
 * again.
 */
#include "ingame/newcore/visuals/pinDecor.h"

#include "ingame/newcore/service/ConnectorPin.h"
#include "managers/Assets.h"
#include "service/display.h"

WorkshopBasementVisual::WorkshopBasementVisual(const ConnectorPin& pin, Style style) {
    constexpr double BOARD = 100;
    const bool hasWidth = pin.shape() == SHAPE_RECT || pin.shape() == SHAPE_CIRCLEINNER;
    const double width = std::max(BOARD, hasWidth ? 2 * pin.halfSize().x : 0);
    // The boards stretch to fill the width: 260 takes 3 of about 86.7, and 240 takes 2 of 120. The
    // width is at least one board, so the count is never 0.
    const double boards = std::floor(.5 + width / BOARD), spacing = width / boards;
    Texture* board = style == OAK ? Assets::ART_BGDSHELF.get() : Assets::allTextures.texture("TEX_ASSEMBLYBASESHELF");
    for (double i = 0; i < boards; ++i)
        Routines::buildImageFromTexture(board, this, spacing * (i + .5) - width / 2, 0, TOP_CENTER)
            ->setWidth(spacing + 1);
    if (style != OAK) return;
    for (double side : {-1, 1})
        Routines::buildImageFromTexture(Assets::ART_BGDSHELFEND, this, side * width / 2, -.5, TOP_CENTER);
}

void CogCenterScaffoldVisual::initialize4MachinePin(const ConnectorPin& pin,
                                                    const std::vector<const ConnectorPin*>& neighbours) {
    constexpr double NEAR = 260, FAINTEST = .35;  // long beams cross the whole hall, and fade into it
    removeAll();
    for (const ConnectorPin* neighbour : neighbours) {
        // The beam starts at this drawing's origin, so it needs the way to the neighbour, not its
        // place.
        const Point way = neighbour->outer() - pin.outer();
        add(Routines::transformImage2LayBetween2Points(Assets::allTextures.texture("TEX_GOGSCAFFOLD"), {}, way))
            ->setAlpha(std::clamp(NEAR / std::hypot(way.x, way.y), FAINTEST, 1.));
    }
}
