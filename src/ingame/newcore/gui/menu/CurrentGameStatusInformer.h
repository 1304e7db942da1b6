#pragma once

#include "ingame/newcore/gui/menu/HorizontalPanel.h"

/// The band that says what the player is in the middle of.
class CurrentGameStatusInformer : public HorizontalPanel {
public:
    explicit CurrentGameStatusInformer(std::string_view caption);  ///< in English

    void react2Resize() override;
};
