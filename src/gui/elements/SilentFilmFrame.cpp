/*
 * Builds a frame from six pictures, with those of the right side mirrored for the left, and
 * computes their places afresh for each new rect.
 */
#include "gui/elements/SilentFilmFrame.h"

#include "managers/Assets.h"
#include "service/display.h"

SilentFilmFrame::SilentFilmFrame() {
    touchable = false;
    setScale(2);
    for (size_t i = 0; i < 2; ++i) {
        halfTops_[i] = Routines::buildImageFromTexture(Assets::TEX_SF_FRAME_TOP_HALFSIDE, this, 0, 0, TOP_LEFT);
        halfTops_[i]->setBorder(42);  // keeps the corner in shape, so that it meets the side
        sides_[i] = Routines::buildImageFromTexture(Assets::TEX_SF_FRAME_RIGHT, this, 0, 0, TOP_LEFT);
    }
    bottom_ = Routines::buildImageFromTexture(Assets::TEX_SF_FRAME_BOTTOM, this, 0, 0, CENTER);
    bottom_->setBorder(14);
    top_ = Routines::buildImageFromTexture(Assets::TEX_SF_FRAME_TOP_CENTER, this, 0, 0, CENTER);
}

void SilentFilmFrame::setNewRect(const Rect& rect) {
    // The sprite doubles its children, so everything is worked out in halves: a rect 800 wide
    // gives 400 here.
    const double middle = rect.center().x / 2, top = rect.top / 2, width = rect.width() / 2, height = rect.height() / 2;
    top_->moveTo(middle, top + 23);
    for (size_t i = 0; i < 2; ++i) {
        const double outwards = i == 0 ? 1 : -1;
        halfTops_[i]->moveTo(middle + outwards * 15, top + 10);
        // For a width of 400 this is 175, so the piece reaches from 15 to 190, 10 short of the
        // edge.
        halfTops_[i]->setWidth(width / 2 - 25);
        // Setting the width may change the scale, so the sign that mirrors the left half is
        // applied after it.
        halfTops_[i]->setScaleX(outwards * std::abs(halfTops_[i]->scaleX()));
        sides_[i]->moveTo(middle + outwards * (width / 2 - 40), top + 40);
        sides_[i]->setScaleX(outwards);
        sides_[i]->setHeight(height - 50);
    }
    bottom_->moveTo(middle, top + height - 25);
    bottom_->setWidth(width - 50);
}
