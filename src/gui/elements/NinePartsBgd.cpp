#include "gui/elements/NinePartsBgd.h"

#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"

/// Rounds a size to an even number of screen pixels, so that both edges are sharp.
static double onPixels(double size) {
    const double pixels = ConstLibrary::screenPixelsInGameRatio();
    return 2 * std::floor(size * pixels / 2 + .5) / pixels;
}

NinePartsBgd::NinePartsBgd() : Image(Assets::allTextures.texture("TEX_NINEPARTALL")) { setBorder(BORDER); }

void NinePartsBgd::setInnerDims(double width, double height) {
    setSize(onPixels(width) + 2 * BORDER, onPixels(height) + 2 * BORDER);
    setPivot(bounds().width() / 2, BORDER / scaleY());
}
