/*
 * Scales a group of squares up from nothing and back while it turns by half a circle, in a random
 * direction. As the tween runs there and back, the puff has shrunk away again when it returns to
 * the pool.
 */
#include "ingame/newcore/visuals/effects/PuffEffect.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

PuffEffect::PuffEffect() {
    touchable = false;
    Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this)->setSize(20, 20);
    for (int i = 1; i <= 4; ++i) {
        // Places the small squares at 45, 90, 135 and 180 degrees, 30 from the middle.
        const Point at = Routines::rotatePointByAngle({0, -30}, i * PI / 4);
        Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this, at.x, at.y)->setSize(10, 10);
    }
    tween_.setTwnMode(UltimateTweener::MODE_THEREANDBACK);
    tween_.onComplete = [this] { back2Pool(); };
}

void PuffEffect::setProperties(Point at, Sprite* container) {
    if (parent() != container) container->add(this);
    moveTo(at);
    setScale(0);
    setRotation(PI * Chance::next());
    tween_.tweenItem2State(this, 30, {.rotation = rotation() + (Chance::next() < .5 ? PI : -PI), .scale = 1});
}
