#pragma once

#include "platform/Ref.h"
#include "platform/geometry.h"

class BitBtn;
struct Touch;

/// Presses the push buttons on a machine. Touches there reach the machine, not the button, so it passes them on.
class BitBtnsController {
public:
    BitBtnsController();
    ~BitBtnsController();

    void registerButton(BitBtn* button);  ///< where two overlap, the one registered first is pressed
    void unRegisterButton(BitBtn* button);

    /// Takes a touch on the machine by the first or second finger (0 or 1), or nullptr when that has left it.
    void handleBitBtnTouch(int finger, const Touch* touch);

private:
    void letGo();

    std::vector<Ref<BitBtn>> buttons_;
    Ref<BitBtn> pressed_;
    int finger_ = 0;  // that presses it
    Rect area_;       // where it was pressed, on the stage; the view, and the button with it, may follow the finger
};
