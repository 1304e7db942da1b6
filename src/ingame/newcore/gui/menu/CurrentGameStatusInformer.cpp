/*
 * Shows a caption in a band 75 high and recentres it on the game's width at each layout, moving
 * the panel itself.
 */
#include "ingame/newcore/gui/menu/CurrentGameStatusInformer.h"

#include "ingame/newcore/gui/menu/menuLook.h"
#include "localparams/ConstLibrary.h"

CurrentGameStatusInformer::CurrentGameStatusInformer(std::string_view caption) : HorizontalPanel(75) {
    addShadowedText(*this, caption, MenuLook::phrase(760), {0, 42});
}

void CurrentGameStatusInformer::react2Resize() { setX(ConstLibrary::gameWidth() / 2); }
