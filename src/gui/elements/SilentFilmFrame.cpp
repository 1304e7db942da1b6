#include "gui/elements/SilentFilmFrame.h"

#include "managers/Assets.h"
#include "service/display.h"

SilentFilmFrame::SilentFilmFrame() {
    touchable = false;
    const auto addImage = [this](Texture* texture, Anchor anchor = TOP_LEFT) {
        const Ref<Image> image = Routines::buildImageFromTexture(texture, this, 0, 0, anchor);
        image->setScale(2);
        return image;
    };
    for (size_t i = 0; i < 2; ++i) {
        halfTops_[i] = addImage(Assets::TEX_SF_FRAME_TOP_HALFSIDE);
        sides_[i] = addImage(Assets::TEX_SF_FRAME_RIGHT);
    }
    bottom_ = addImage(Assets::TEX_SF_FRAME_BOTTOM, CENTER);
    top_ = addImage(Assets::TEX_SF_FRAME_TOP_CENTER, CENTER);
}

void SilentFilmFrame::setNewRect(const Rect& rect) {
    const double middle = rect.center().x;
    top_->moveTo(middle, rect.top + 46);
    for (size_t i = 0; i < 2; ++i) {
        const double outwards = i == 0 ? 1 : -1;
        halfTops_[i]->moveTo(middle + outwards * 30, rect.top + 20);
        halfTops_[i]->setWidth(rect.width() / 2 - 50);
        halfTops_[i]->setScaleX(outwards * halfTops_[i]->scaleX());
        sides_[i]->moveTo(middle + outwards * (rect.width() / 2 - 80), rect.top + 80);
        sides_[i]->setScaleX(outwards * 2);
        sides_[i]->setHeight(rect.height() - 100);
    }
    bottom_->moveTo(middle, rect.bottom - 50);
    bottom_->setWidth(rect.width() - 100);
}
