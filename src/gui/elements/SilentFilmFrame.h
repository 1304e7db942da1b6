#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// The border of a silent film's title card.
class SilentFilmFrame : public Sprite {
public:
    SilentFilmFrame();

    void setNewRect(const Rect& rect);

private:
    Ref<Image> top_, bottom_;
    std::array<Ref<Image>, 2> halfTops_, sides_;  // right and left
};
