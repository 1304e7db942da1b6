// The pump, and the balloons that it blows up.
#include "../../shared/woodwork/woodwork.h"

using namespace woodwork;

// Holds the pump's two wheels. Its lower right corner lies at (-40, 24) of the pump.
PICTURE("w031_FarmConstruction4new0000", 148, 214) {
    c.at(188, 190, [&] {
        timber(c, -155, -35, -173, -176, 12, SEASONED);
        timber(c, -173, -176, -52, 8, 12, SEASONED);
        timber(c, -155, -35, -55, 10, 12, SEASONED);
        lashing(c, -96, -59, -.58, 16);
    });
}

PICTURE("w031_BalloonMakingMachine4new0000", 176, 104) {
    c.at(88, 52, [&] {
        cask(c);
        board(c, -62, 6, 146, 15, SEASONED);
        c.from(-42, 11).to(42, 11).stroke(4, OAK.deep, .9, ROUND);  // the slider's groove
    });
}

// Squeezed towards its left edge.
PICTURE("w031_PumpBellows4new0000", 64, 54) {
    for (double x = 2; x < 50; x += 10)
        c.poly({{x, 16}, {x + 5, 6}, {x + 10, 16}, {x + 10, 42}, {x + 5, 50}, {x, 42}}).solid(HEMP, FINE);
    board(c, 51, 3, 9, 50, LIMEWOOD);
}

// It hangs limp at first.
SERIES("w031_BlowingBalloon4new", 8, 104, 116) {
    const double full = (frame + 1) / 8., size = .26 + .62 * full;
    stretched(c, 52, 116, size * (.7 + .3 * full), size, .4 * (1 - full),
              [&] { c.at(0, -58, [&] { patchedBalloon(c); }); });
}

// Its coin hangs 90 below the middle.
PICTURE("w031_Balloon4new0000", 116, 156) {
    c.at(58, 78, [&] {
        c.from(0, 56).to(0, 74).tube(HEMP, 2.5, 1.2, ROUND);
        patchedBalloon(c);
    });
}
