#pragma once

#include "platform/Sprite.h"

/// One band of the menu's stack: while it is shown, it pushes the bands after it down by its height. Windows, which
/// float over the world, are bands without a height.
class HorizontalPanel : public Sprite {
public:
    explicit HorizontalPanel(double height = 0) : panelHeight_(height) { setVisible(false); }

    std::function<void()> onVisibilityChanged;  ///< called also when the height changes

    virtual void setShown(bool isShown);  ///< lays it out first
    virtual void react2Resize() {}

    double panelHeight() const { return panelHeight_; }
    void setPanelHeight(double height);

private:
    double panelHeight_;
};
