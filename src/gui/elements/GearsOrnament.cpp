#include "gui/elements/GearsOrnament.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

namespace {
/// Each wheel is driven by a ring of the one before.
constexpr struct {
    Point place;
    std::array<double, 2> radiuses;
    size_t drivingRing = 0;
} WHEELS[] = {{{-339, 221}, {55}},       {{-358, 65}, {100}}, {{-159, 0}, {106, 46}}, {{-13, 50}, {106, 46}, 1},
              {{179, 21}, {144, 63}, 1}, {{374, 144}, {86}},  {{354, 298}, {66}}};
constexpr uint32_t IN_THE_SHADE = 0x808080;  // so that the frame and the text stand out
}  // namespace

GearsOrnament::GearsOrnament() {
    touchable = false;
    for (const auto& [place, radiuses, drivingRing] : WHEELS) {
        Wheel& wheel = wheels_.emplace_back(Wheel{make<Sprite>(), {}});
        wheel.picture->moveTo(place);
        add(wheel.picture);
        for (const double radius : radiuses) {
            if (radius == 0) continue;
            const bool isOther = wheel.teeth.empty() && Chance::next() < .5;
            wheel.teeth.push_back(Routines::buildCWOfRadius(wheel.picture,
                                                            Routines::frameOf(Assets::ARX_CWCLASSIC, isOther ? 6 : 4),
                                                            radius, Routines::frameOf(Assets::ARX_CWTOOTHCLASSIC, 0)));
        }
        Routines::buildImageFromTexture(Assets::ART_COGAXIS, wheel.picture);
        for (const Ref<DisplayObject>& part : wheel.picture->children()) as<Image>(part)->setTint(IN_THE_SHADE);
    }
    turn();
    timer_.start();
}

/// The first wheel turns; each of the others is turned so that its gaps meet the teeth of the one before.
/// Measured from the line between their centres, a wheel with twice as many teeth has turned half as far.
void GearsOrnament::turn() {
    wheels_[0].picture->setRotation(phase_ += .08);
    for (size_t i = 1; i < wheels_.size(); ++i) {
        const DisplayObject &driver = *wheels_[i - 1].picture, &driven = *wheels_[i].picture;
        const Point way = driven.position() - driver.position();
        const double angle = std::atan2(way.x, -way.y);
        const int teeth = wheels_[i - 1].teeth[WHEELS[i].drivingRing], ownTeeth = std::max(wheels_[i].teeth[0], 1);
        wheels_[i].picture->setRotation(angle + PI - (PI - teeth * (angle - driver.rotation())) / ownTeeth);
    }
}
