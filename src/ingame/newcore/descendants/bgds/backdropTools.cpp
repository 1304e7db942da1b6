#include "ingame/newcore/descendants/bgds/backdropTools.h"

#include "service/numbers.h"

double Backdrop::follow(double movement, double transition, double limit, double there) {
    return std::copysign(Routines::buildLinearAndAsymptoticGrowth(std::abs(movement), transition, 0, limit, there),
                         movement);
}

Point Backdrop::shiftOfArch(int depth, Point view, double maxSideShift) {
    const double maxRise = 120 - 30 * depth;
    return {follow(view.x, 100 * (depth + 1), maxSideShift, .1 * maxSideShift),
            follow(view.y, 100, maxRise, .1 * maxRise)};
}

Ref<Texture> Backdrop::cutSides(const Texture* picture) {
    constexpr double SIDE = 16;
    if (!picture) return nullptr;
    const Point page{double(picture->page()->width()), double(picture->page()->height())};
    const Rect& on = picture->onPage();
    const double fineness = on.width() * page.x / picture->width(), side = SIDE * fineness;
    return make<Texture>(
        picture->page(), Rect{on.left * page.x + side, on.top * page.y, on.right * page.x - side, on.bottom * page.y},
        fineness, Point{picture->width() - 2 * SIDE, picture->height()}, Point{0, picture->filled().top});
}
