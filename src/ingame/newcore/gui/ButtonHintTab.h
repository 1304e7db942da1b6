#pragma once

#include "gui/elements/CaptionPlate.h"
#include "platform/Timer.h"

/// A small plate with a hint, beside a button or a machine.
class ButtonHintTab : public CaptionPlate {
public:
    ButtonHintTab();

    /// The texts are in the player's language. A brief hint leaves its parent after two seconds.
    void showHint(std::string_view caption, std::string_view explanation = {}, bool isBrief = false);

private:
    Timer hideTimer_{2000, 1, [this] { removeFromParent(); }};
};
