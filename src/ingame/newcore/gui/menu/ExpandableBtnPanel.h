#pragma once

#include "ingame/newcore/gui/menu/MenuPayload.h"

class InterfaceButton;

/// What opens under a tab: a grid of buttons, a payload, or both.
class ExpandableBtnPanel : public Sprite {
public:
    explicit ExpandableBtnPanel(MenuPayload* payload = nullptr);
    ~ExpandableBtnPanel() override;

    void registerButton(InterfaceButton* button);

    void open();  ///< lays it out, also when it is open already
    void close();
    bool isOpen() const { return visible(); }
    double getContentHeight() const;

    bool handleTouchByPayload(const TouchEvent& event) { return payload_ && payload_->handleTouch(event); }

private:
    std::vector<Ref<InterfaceButton>> btns_;
    const Ref<MenuPayload> payload_;
};
