#include "ingame/newcore/gui/menu/PriceButton.h"

#include "gui/buttons/icons.h"
#include "service/formatting.h"

PriceButton::PriceButton(double width) : BitBtn("", Seal::UPGRADE) { setBaseWidth(width); }

void PriceButton::showPrice(double price, bool isAffordable) {
    if (price < 0) return refuse("-");
    setCaption('$' + Routines::showNumberInAAFormat(price));
    setViewMode(isAffordable ? STANDARD : UNAVAILABLE);
    isEnabled = isAffordable;
}

void PriceButton::refuse(std::string_view reason) {
    setCaption(reason);
    setViewMode(UNAVAILABLE);
    isEnabled = false;
}

Point PriceButton::placeToPointAt(const DisplayObject* space) const {
    return matrixTo(space)(Point{30 - getBaseWidth() / 2, 0});
}
