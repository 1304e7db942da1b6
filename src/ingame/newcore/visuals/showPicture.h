#pragma once

#include "managers/Assets.h"
#include "service/display.h"

/// For the pictures that have no field in `Assets`, only a code.
inline Image* showPicture(std::string_view code, Sprite* on, Point at = {}, Anchor anchor = CENTER) {
    return Routines::buildImageFromTexture(Assets::allTextures.texture(code), on, at.x, at.y, anchor).get();
}
