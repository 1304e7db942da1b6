#pragma once

#include "gui/buttons/BitBtn.h"

/// A push button that buys levels. It bears their price, and is grey and takes no taps while that is too high.
class PriceButton : public BitBtn {
public:
    explicit PriceButton(double width);

    void showPrice(double price, bool isAffordable);
    Point placeToPointAt(const DisplayObject* space) const;  ///< where a pointing hand does not hide the price
};
