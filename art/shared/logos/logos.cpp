#include "pipeLetters.h"

static void logo(Canvas& c, const std::string& name) {
    constexpr double size = 72;
    pipeWord(c, BRASS, name, 425 - pipeWidth(name, size) / 2, 130, size);
}

PICTURE("wadd_GyreloreLogo4StartSingleLine4new0000", 850, 190) { logo(c, "Gyrelore"); }
PICTURE("wadd_GameLogoRivetmarkSingleLine4new0000", 850, 190) { logo(c, "Rivetmark"); }
PICTURE("wadd_GameLogoDeepwickSingleLine4new0000", 850, 190) { logo(c, "Deepwick"); }
