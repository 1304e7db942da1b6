/*
 * Lets a cloud drift, turn, grow and fade in one tween, whose end returns it to the pool. `fill`
 * scatters several of them at random over a rectangle.
 */
#include "ingame/newcore/visuals/effects/SteamPuffEffect.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/MyPool.h"
#include "service/chance.h"
#include "service/display.h"

SteamPuffEffect::SteamPuffEffect() {
    touchable = false;
    Routines::buildImageFromTexture(Assets::ART_STEAMCLOUD, this);
    tween_.onComplete = [this] { back2Pool(); };
}

void SteamPuffEffect::fill(const Rect& zone, Sprite* container) {
    // The count follows the area: 100 by 100 gives 3 clouds, and so does 150 by 50, where 2.5 is
    // rounded up. An empty zone still gets one.
    for (double puffs = zone.width() * zone.height() / 5000 + 1; puffs > 0; --puffs)
        MyPool::show<SteamPuffEffect>(Point{Routines::randomNumberFromToIncl(zone.left, zone.right),
                                            Routines::randomNumberFromToIncl(zone.top, zone.bottom)},
                                      container);
}

void SteamPuffEffect::setProperties(Point at, Sprite* container) {
    if (parent() != container) container->add(this);
    moveTo(at);
    // A reused cloud comes back transparent and enlarged from its last tween.
    setAlpha(1);
    setScale(1);
    setRotation(PI * Chance::next());
    const auto nearby = [](double value, double reach) { return value + reach * (2 * Chance::next() - 1); };
    tween_.tweenItem2State(
        this, 30,
        {.x = nearby(at.x, 10), .y = nearby(at.y, 10), .rotation = nearby(rotation(), 1), .alpha = 0, .scale = 1.2});
}
