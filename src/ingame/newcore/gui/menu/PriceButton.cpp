#include "ingame/newcore/gui/menu/PriceButton.h"

#include "service/formatting.h"

constexpr int UPGRADE_SEAL = 1;

PriceButton::PriceButton(double width) : BitBtn("", UPGRADE_SEAL) { setBaseWidth(width); }

void PriceButton::showPrice(double price, bool isAffordable) {
    const bool isForSale = price >= 0;
    setCaption(isForSale ? '$' + Routines::showNumberInAAFormat(price) : "-");
    setViewMode(isForSale && isAffordable ? STANDARD : UNAVAILABLE);
    isEnabled = getViewMode() == STANDARD;
}
