/*
 * Draws the names of the games, centred; the wheel starts from the same left edge as its word, so
 * it lands on the axle there.
 */
#include "pipeLetters.h"

constexpr double SIZE = 72, BASE_LINE = 130;

// 425 is the middle of the pictures, which are 850 wide.
static double left(const std::string& name) { return 425 - pipeWidth(name, SIZE) / 2; }
static void logo(Canvas& c, const std::string& name) { pipeWord(c, BRASS, name, left(name), BASE_LINE, SIZE); }

PICTURE("wadd_GyreloreLogoWheel4new0000", 850, 190) { pipeWheel(c, "Gyrelore", left("Gyrelore"), BASE_LINE, SIZE); }
PICTURE("wadd_GyreloreLogo4StartSingleLine4new0000", 850, 190) { logo(c, "Gyrelore"); }
PICTURE("wadd_GameLogoRivetmarkSingleLine4new0000", 850, 190) { logo(c, "Rivetmark"); }
PICTURE("wadd_GameLogoDeepwickSingleLine4new0000", 850, 190) { logo(c, "Deepwick"); }
