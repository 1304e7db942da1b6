#pragma once

#include "ingame/newcore/gui/menu/MenuWindow.h"

/// The window in which a gift code is typed, on a keypad of its own.
class CodeEnterPanel : public MenuWindow {
public:
    CodeEnterPanel();

    void setShown(bool isShown) override;  ///< it opens empty

private:
    BitBtn* addKey(int place, std::string_view caption, int icon, std::function<void()> press);
    void showDigits(std::string digits);
    void submit();

    std::string digits_;
    Ref<MultilangTextField> display_, remark_;
    Ref<BitBtn> eraseKey_, enterKey_;
};
