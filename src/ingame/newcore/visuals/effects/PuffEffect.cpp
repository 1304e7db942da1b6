#include "ingame/newcore/visuals/effects/PuffEffect.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

PuffEffect::PuffEffect() {
    constexpr int STARS = 8;
    touchable = false;
    for (int i = 0; i < STARS; ++i) {
        const bool isLarge = i % 2;
        const Point at = Routines::rotatePointByAngle({0, isLarge ? -62. : -40.}, i * 2 * PI / STARS);
        Routines::buildMCFromTextures(Assets::NEX_BONPARTICLES, this, at.x, at.y)->setScale(isLarge ? .6 : .4);
    }
    flight_.setTwnMode(UltimateTweener::MODE_DECELERATE);
    fading_.setTwnMode(UltimateTweener::MODE_ACCELERATE);
    fading_.onComplete = [this] { back2Pool(); };
}

void PuffEffect::setProperties(Point at, Sprite* container) {
    if (parent() != container) container->add(this);
    moveTo(at);
    setScale(0);
    setAlpha(1);
    setRotation(PI * Chance::next());
    flight_.tweenItem2State(this, 30, {.rotation = rotation() + (Chance::next() < .5 ? PI : -PI), .scale = 1});
    fading_.tweenItem2State(this, 30, {.alpha = 0});
}
