/*
 * Fills the screen with a single tinted square. The constructor has to add it before the first
 * resize, which reaches for child 0.
 */
#include "ingame/newcore/descendants/bgds/retired/OldBlueBGDRect.h"

#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"

OldBlueBGDRect::OldBlueBGDRect() {
    Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this, -10, -10)->setTint(0x0099CC);
    react2ScreenResize();
}

void OldBlueBGDRect::react2ScreenResize() {
    const Point screen = ConstLibrary::gameSize();
    child(0)->setSize(screen.x + 50, screen.y + 50);
}
