/*
 * Builds a hose out of images and lets a swelling run along it. The constructor fills allSegments_
 * from start to end, and showPassingWaveMoveBy uses the index in that list as the position along
 * the hose. Angle that has not yet set off a wave is kept between calls.
 */
#include "ingame/newcore/visuals/workshop/SteamLineVisual.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

static constexpr double SOFT = .5, STIFF = .2;  // how much a segment swells

SteamLineVisual::SteamLineVisual(Point end) {
    touchable = false;
    const auto lay = [this](Texture* texture, Point at, double turn, double swelling) {
        allSegments_.push_back({Routines::buildImageFromTexture(texture, this, at.x, at.y), swelling});
        allSegments_.back().image->setRotation(turn);
    };
    const Point side{end.x >= 0 ? 23. : -23., 0}, from = side * 2, to = end - side * 2;
    // The added 1 keeps count at 1 or more even where from and to coincide. For an end at (200, 0)
    // the distance is 108, and 109 / 30 gives 4 segments.
    const double count = std::ceil((Routines::getDistBetweenPoints(from, to) + 1) / 30);

    lay(Assets::ART_STEAMLINE_ENTRY, {}, PI / 2, STIFF);
    lay(Assets::ART_STEAMLINE_SEGMENT, side, PI / 2, SOFT);
    lay(Assets::ART_STEAMLINE_NODE, from, 2 * PI * Chance::next(), STIFF);
    for (int i = 0; i < count; ++i)
        lay(Assets::ART_STEAMLINE_SEGMENT, Routines::pointBetween(from, to, (i + .5) / count),
            Routines::getAngleFromTo(from, to), SOFT);
    lay(Assets::ART_STEAMLINE_NODE, to, 2 * PI * Chance::next(), STIFF);
    lay(Assets::ART_STEAMLINE_SEGMENT, end - side, PI / 2, SOFT);
    lay(Assets::ART_STEAMLINE_ENTRY, end, -PI / 2, STIFF);

    for (const Segment& segment : allSegments_)
        if (segment.swelling == STIFF) add(segment.image);  // fittings cover the hose's ends
}

void SteamLineVisual::showPassingWaveMoveBy(double phi) {
    storedPhi2ShowWave_ += phi;
    // No wave starts until the stored angle reaches 1. What comes in during a wave feeds its speed
    // and stays stored for the next one.
    if (phiInWave_ == 0) {
        if (storedPhi2ShowWave_ < 1) return;
        phiInWave_ = std::exchange(storedPhi2ShowWave_, 0);
        currentWaveTip_ = -1;
    }
    currentWaveTip_ += Routines::buildLinearAndAsymptoticGrowth(phiInWave_ + storedPhi2ShowWave_, 10, .05, 1, .2);

    const int tip = int(std::floor(currentWaveTip_)), count = std::ssize(allSegments_);
    // A segment two places behind the tip is at least 1.5 away, so its share is 0 and it returns
    // to scale 1.
    for (int i = std::max(0, tip - 2); i <= tip + 2 && i < count; ++i) {
        const double distance = std::abs(i + .5 - currentWaveTip_);
        const double share = i == tip ? 1 - distance / 2 : std::max(0., .75 - distance / 2);
        allSegments_[size_t(i)].image->setScale(1 + allSegments_[size_t(i)].swelling * share);
    }
    // At count + 1 the last segment is 1.5 behind the tip and flat again.
    if (currentWaveTip_ >= count + 1) phiInWave_ = 0;
}
