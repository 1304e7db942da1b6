/*
 * Shows a price, or a dash when nothing is for sale, and enables the button only if that price can
 * be paid.
 */
#include "ingame/newcore/gui/menu/PriceButton.h"

#include "gui/buttons/icons.h"
#include "service/formatting.h"

PriceButton::PriceButton(double width) : BitBtn("", Seal::UPGRADE) { setBaseWidth(width); }

void PriceButton::showPrice(double price, bool isAffordable) {
    // Zero still counts as a price; a negative one means nothing is for sale.
    const bool isForSale = price >= 0;
    setCaption(isForSale ? '$' + Routines::showNumberInAAFormat(price) : "-");
    setViewMode(isForSale && isAffordable ? STANDARD : UNAVAILABLE);
    isEnabled = getViewMode() == STANDARD;
}

Point PriceButton::placeToPointAt(const DisplayObject* space) const {
    return matrixTo(space)(Point{30 - getBaseWidth() / 2, 0});
}
