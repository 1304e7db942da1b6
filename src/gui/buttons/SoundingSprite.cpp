#include "gui/buttons/SoundingSprite.h"

#include "platform/Stage.h"
#include "service/plane.h"

constexpr double FINGERS_SLIP = 10;

bool SoundingSprite::isNear(const Touch& touch) const {
    return Routines::addFrameAroundRect(bounds(), FINGERS_SLIP).contains(touch.positionIn(this));
}
