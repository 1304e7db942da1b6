/*
 * Shows ore and its amount together, or neither when the amount is not above 0.
 */
#include "ingame/newcore/visuals/workshop/OreHeap.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

OreHeap::OreHeap(double textWidth) : count(make<ShadowedTextFieldOld>(textWidth, "", 24, 0xFFCC66, 0x3A3A1D)) {
    Routines::buildMCFromTextures(Assets::ARX_WAGON_ORE, this, 0, 0, BOTTOM_CENTER);
    add(count)->setY(-19);
    show(0);
}

// Defined here because the header only declares the text field's class.
OreHeap::~OreHeap() = default;

void OreHeap::show(double amount) {
    setVisible(amount > 0);
    count->setVisible(amount > 0);
    // The text is rebuilt only for a new amount. Hiding leaves `shown_` alone, as the old text is
    // still right if the same amount returns.
    if (amount > 0 && std::exchange(shown_, amount) != amount)
        count->showText(Routines::showNumberInAAFormat(amount), true, true);
}
