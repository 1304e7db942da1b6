#pragma once

class Stage;

/// How game units map to the screen, whose short side is always 960 units long. What has to fit on every screen is laid
/// out in the fitter, a square in the middle.
struct StageSizeManager {
    static StageSizeManager self;

    static constexpr int W0 = 960, H0 = 960;
    int screenW = 720, screenH = 720;  ///< in pixels
    double ratio = 1;                  ///< of height to width
    int gameWidth = W0, gameHeight = H0;
    double fitterWidth = W0, fitterHeight = H0;
    double sideField = 0, topField = 0;  ///< the margins beside and above the fitter
    double screenPixelsInGameRatio = .75;
    double topMenuDelta = 0;  ///< what a notch or the system's bar hides at the top

    void setupScales(Stage& stage);
};
