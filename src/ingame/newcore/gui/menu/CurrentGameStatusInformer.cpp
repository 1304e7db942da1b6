#include "ingame/newcore/gui/menu/CurrentGameStatusInformer.h"

#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "localparams/ConstLibrary.h"

using namespace MenuLook;

constexpr double MIDDLE = 42;

CurrentGameStatusInformer::CurrentGameStatusInformer() : HorizontalPanel(75) {
    const double width = ConstLibrary::fitterWidth();
    caption_ = add(make<ShadowedTextField>("", Point{0, MIDDLE}, phrase(36, width - 200, WHITE)));
    cancel_ = add(make<InterfaceButton>(74, "stateCancel", 0, Point{width / 2 - 50, MIDDLE}));
}

CurrentGameStatusInformer::~CurrentGameStatusInformer() = default;

void CurrentGameStatusInformer::showCaption(std::string_view text) { caption_->showText(text); }
void CurrentGameStatusInformer::showCloseButton(bool isShown) { cancel_->setVisible(isShown); }
void CurrentGameStatusInformer::react2Resize() { setX(ConstLibrary::gameWidth() / 2); }
