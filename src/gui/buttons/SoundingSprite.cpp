/*
 * Widens a sprite's bounds on the stage by 10 for touches, and switches the mouse glow on or off.
 */
#include "gui/buttons/SoundingSprite.h"

#include "service/plane.h"

constexpr double FINGERS_SLIP = 10;

Rect SoundingSprite::getAreaOfClick() const { return Routines::addFrameAroundRect(boundsIn(nullptr), FINGERS_SLIP); }

void SoundingSprite::lightUp(DisplayObject& plate, bool isLit) {
    plate.setGlow(isLit ? std::optional(Glow{.color = 0xFFE9A6, .alpha = .4, .width = 3}) : std::nullopt);
}
