#pragma once

#include "ingame/newcore/gui/menu/MenuWindow.h"

struct Key;

/// The window in which a gift code is typed, on a keypad of its own.
class CodeEnterPanel : public MenuWindow {
public:
    CodeEnterPanel();

    void setShown(bool isShown) override;  ///< it opens empty
    bool handleKey(const Key& key);        ///< a keyboard does what the keypad does

private:
    void addKey(int place, int code, std::string_view caption, int icon, std::function<void()> press);
    void showDigits(std::string digits);
    void submit();

    std::string digits_;
    Ref<MultilangTextField> display_, remark_;
    std::map<int, Ref<BitBtn>> keys_;  // by the code of the keyboard's
};
