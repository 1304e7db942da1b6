/*
 * Lays a band out before it appears, and reports showing, hiding and real changes of height to one
 * callback.
 */
#include "ingame/newcore/gui/menu/HorizontalPanel.h"

void HorizontalPanel::setShown(bool isShown) {
    if (isShown) react2Resize();
    setVisible(isShown);
    if (onVisibilityChanged) onVisibilityChanged();
}

void HorizontalPanel::setPanelHeight(double height) {
    if (std::exchange(panelHeight_, height) != height && onVisibilityChanged) onVisibilityChanged();
}
