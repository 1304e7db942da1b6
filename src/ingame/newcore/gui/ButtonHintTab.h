#pragma once

#include "platform/Sprite.h"
#include "platform/Timer.h"

class MultilangTextFieldOld;

/// A caption and an explanation on a plate, beside a button or a machine.
class ButtonHintTab : public Sprite {
public:
    ButtonHintTab();
    ~ButtonHintTab() override;

    /// The texts are in the player's language. A brief hint leaves its parent after two seconds.
    void showHint(std::string_view caption, std::string_view explanation = {}, bool isBrief = false);

private:
    Ref<MultilangTextFieldOld> caption_, explanation_;
    Timer hideTimer_{2000, 1, [this] { removeFromParent(); }};
};
