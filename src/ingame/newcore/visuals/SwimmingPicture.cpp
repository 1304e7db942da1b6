#include "ingame/newcore/visuals/SwimmingPicture.h"

namespace {
constexpr int STRIPS = 16;
constexpr double SWAY = .07, WAVES = .8;  // shares of the length: to either side at the tail, and in a body at a time
}  // namespace

SwimmingPicture::SwimmingPicture(const Texture& picture) : width_(picture.width()) {
    const Rect& area = picture.filled();
    const double width = area.width() / STRIPS;
    for (int i = 0; i < STRIPS; ++i) {
        const double left = area.left + i * width;
        const Ref<Image>& strip = strips_.emplace_back(add(make<Image>(picture.cutStrip(left, left + width))));
        strip->setPivot(LEFT);
        strip->setX(left - width_ / 2);
    }
    swim(0);
}

double SwimmingPicture::bend(double share) const {
    return SWAY * width_ * share * share * std::sin(phi_ - 2 * PI * WAVES * share);
}

// Each strip is sheared so that it ends where the next one begins.
void SwimmingPicture::swim(double phi) {
    phi_ = phi;
    for (const Ref<Image>& strip : strips_) {
        const double start = strip->x() / width_ + .5, width = strip->texture()->width();
        const double y = bend(start), slope = std::atan2(bend(start + width / width_) - y, width);
        strip->setY(y);
        strip->setSkew(0, slope);
        strip->setScaleX(1 / std::cos(slope));
    }
}
