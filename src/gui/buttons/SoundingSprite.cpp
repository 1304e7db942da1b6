#include "gui/buttons/SoundingSprite.h"

#include "service/plane.h"

constexpr double FINGERS_SLIP = 10;

Rect SoundingSprite::getAreaOfClick() const { return Routines::addFrameAroundRect(boundsIn(nullptr), FINGERS_SLIP); }
