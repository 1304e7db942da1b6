/*
 * Turns the window's size in pixels into game units, margins and the height hidden at the top, and
 * gives the stage its new size.
 */
#include "localparams/StageSizeManager.h"

#include "localparams/LocalParams.h"
#include "platform/Stage.h"

StageSizeManager StageSizeManager::self;

void StageSizeManager::setupScales(Stage& stage) {
    // A size of 0 would lead to a division by zero below.
    screenW = std::max(1, stage.pixelWidth());
    screenH = std::max(1, stage.pixelHeight());
    ratio = double(screenH) / screenW;
    // With 1920 x 1080 pixels the ratio is .5625, so the game gets 1706 x 960 units, side fields
    // of 373 and 1.125 pixels to a unit.
    gameWidth = ratio < 1 ? int(W0 / ratio) : W0;
    gameHeight = ratio < 1 ? H0 : int(H0 * ratio);
    stage.setSize(gameWidth, gameHeight);
    fitterWidth = std::min(W0, gameWidth);
    fitterHeight = std::min(H0, gameHeight);
    sideField = (gameWidth - fitterWidth) / 2;
    topField = (gameHeight - fitterHeight) / 2;
    screenPixelsInGameRatio = double(screenH) / gameHeight;
    if (LocalParams::platform == "iOS")
        topMenuDelta = ratio > 2.16 ? .046 * gameHeight : 0;  // all of its tall phones have a notch
    else
        topMenuDelta = stage.safeArea().top / screenPixelsInGameRatio;
}
