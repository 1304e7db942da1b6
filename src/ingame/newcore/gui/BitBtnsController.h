#pragma once

#include "platform/Ref.h"

class BitBtn;
struct Touch;

/// Presses the push buttons on a machine. Touches there reach the machine and not the button, so the machine passes them on.
class BitBtnsController {
public:
    BitBtnsController();
    ~BitBtnsController();

    void registerButton(BitBtn* button);  ///< where two overlap, the earlier one is pressed
    void unRegisterButton(BitBtn* button);

    /// A finger on the machine, or none when it has left.
    void handleBitBtnTouch(const Touch* touch);

private:
    void letGo();

    std::vector<Ref<BitBtn>> buttons_;
    Ref<BitBtn> pressed_;
};
