#pragma once

#include "ingame/newcore/gui/menu/HorizontalPanel.h"

class InterfaceButton;
class MultilangTextField;

/// The band that says what the player is in the middle of, with a button to leave it.
class CurrentGameStatusInformer : public HorizontalPanel {
public:
    CurrentGameStatusInformer();
    ~CurrentGameStatusInformer() override;

    void showCaption(std::string_view text);
    void showCloseButton(bool isShown);
    void react2Resize() override;

private:
    Ref<MultilangTextField> caption_;
    Ref<InterfaceButton> cancel_;
};
