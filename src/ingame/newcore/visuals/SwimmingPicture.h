#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A picture that swims to the left: a wave runs through it, from a steady head to the tail.
class SwimmingPicture : public Sprite {
public:
    explicit SwimmingPicture(const Texture& picture);  ///< around the origin

    void swim(double phi);
    double tailY() const { return bend(1); }  ///< how far the wave has moved the end of the tail

private:
    double bend(double share) const;

    const double width_;
    std::vector<Ref<Image>> strips_;
    double phi_ = 0;
};
