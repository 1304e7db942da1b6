#pragma once

#include "managers/Assets.h"
#include "service/display.h"

/// The pictures of worlds that were never opened have no fields in `Assets`, only codes.
inline Image* showPicture(std::string_view code, Sprite* on, Point at = {}, Anchor anchor = CENTER) {
    return Routines::buildImageFromTexture(Assets::allTextures.texture(code), on, at.x, at.y, anchor).get();
}
