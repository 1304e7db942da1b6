#include "ingame/newcore/gui/menu/CurrentGameStatusInformer.h"

#include "ingame/newcore/gui/menu/menuLook.h"
#include "localparams/ConstLibrary.h"

CurrentGameStatusInformer::CurrentGameStatusInformer(std::string_view caption) : HorizontalPanel(75) {
    add(make<ShadowedTextField>(caption, Point{0, 42}, MenuLook::phrase(36, 760, MenuLook::WHITE)));
}

void CurrentGameStatusInformer::react2Resize() { setX(ConstLibrary::gameWidth() / 2); }
