/*
 * Builds a box from two bands, each a middle that stretches and two ends that only move. One call
 * fits both bands to a new width, but gives the height to the body alone.
 */
#include "ingame/newcore/gui/TitledBox.h"

#include "managers/Assets.h"
#include "service/display.h"

static constexpr double HEAD_ABOVE = 53, HEAD_WIDER = 20;

TitledBox::TitledBox() {
    const auto build = [this](double y, Texture* left, Texture* middle, Texture* right) {
        // The order counts: stretch finds the pieces by index, and the ends, added later, lie over
        // the middle.
        const Band band{Routines::buildImageFromTexture(middle, this, 0, y, TOP_CENTER),
                        Routines::buildImageFromTexture(left, this, 0, y, TOP_RIGHT),
                        Routines::buildImageFromTexture(right, this, 0, y, TOP_LEFT)};
        for (Image* piece : band) piece->setBorder(16);
        return band;
    };
    body_ = build(0, Assets::DPW_INT_BUYAPPROVEBTN_BOTTOM_LEFT, Assets::DPW_INT_BUYAPPROVEBTN_BOTTOM_MID,
                  Assets::DPW_INT_BUYAPPROVEBTN_BOTTOM_RIGHT);
    head_ = build(-HEAD_ABOVE, Assets::DPW_INT_BUYAPPROVEBTN_TOP_LEFT, Assets::DPW_INT_BUYAPPROVEBTN_TOP_MID,
                  Assets::DPW_INT_BUYAPPROVEBTN_TOP_RIGHT);
}

TitledBox::~TitledBox() = default;

void TitledBox::setBodySize(double width, double height) {
    const auto stretch = [](const Band& band, double middle) {
        band[0]->setWidth(middle);
        // At a width of 200 the left end stops at -99, one unit inside the middle's edge at -100.
        band[1]->setX(1 - middle / 2);  // over the middle's edge, so that no seam shows
        band[2]->setX(middle / 2 - 1);
    };
    stretch(body_, width);
    // The head stands out by 10 on either side.
    stretch(head_, width + HEAD_WIDER);
    for (Image* piece : body_) piece->setHeight(height);
}
