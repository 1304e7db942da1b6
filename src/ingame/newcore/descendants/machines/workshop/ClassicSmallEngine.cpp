/*
 * Gives a cogwheel its engine look: after the base has built its visuals, the axis is hidden and a
 * small square is drawn.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicSmallEngine.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<ClassicSmallEngine> classicSmallEngine("ClassicSmallEngine");

void ClassicSmallEngine::insideInitVisuals() {
    Cogwheel::insideInitVisuals();
    axisHex_->setVisible(false);
    Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this)->setScale(.2);
}
