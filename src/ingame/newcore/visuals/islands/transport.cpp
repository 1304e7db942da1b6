/*
 * Lays rails and ropes to a given length and runs wagons along a path of points. A wagon's
 * progress is a share of the path, and so is the clock that times the releases. Set the path
 * before the loads, whose speed and gaps depend on its length, and before the first step.
 */
#include "ingame/newcore/visuals/islands/transport.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

void RailRoadVis::buildRailWayOfDist(double distance) {
    // A distance of 100 gives 4 parts, each 25 wide. There is at least one, so the division below
    // holds.
    const int parts = std::min(toWhole(std::ceil(distance / 40)), 500) + 1;
    const double width = distance / parts;
    Routines::fillRowWithImages(*this, parts, Assets::NEW_SMALL_RAILWAYPART, BOTTOM_LEFT);
    for (int i = 0; i < parts; ++i) {
        child(i)->setX(i * width);
        // The slight overlap covers the seams.
        child(i)->setWidth(1.03 * width);
    }
}

CableWayVis::CableWayVis() { Routines::buildImageFromTexture(Assets::TEX_ISL_ROPE, this, 0, 0, BOTTOM_CENTER); }

// ---- traffic -------------------------------------------------------------------------------------------------------

class LoadedWagon4IslandsVis : public Sprite {
public:
    LoadedWagon4IslandsVis(RailWithGoodsVis::PathType type, int goods) {
        Texture* load = goods == 1 ? Assets::TEX_BREAD_RES : goods == 2 ? Assets::TEX_OIL_RES : Assets::TEX_WATER_RES;
        const bool isCart = type == RailWithGoodsVis::CARTS;
        Routines::buildImageFromTexture(load, this, 0, isCart ? -18 : 50, BOTTOM_CENTER);
        if (isCart)
            Routines::buildImageFromTexture(Assets::TEX_RAILCART, this, 0, 3, BOTTOM_CENTER);
        else
            Routines::buildImageFromTexture(Assets::TEX_ISL_HOOK, this, 0, -9, TOP_CENTER);
    }

    double proceedingPercentage = 0;  ///< from 1 on it fades
};

static constexpr double WAGONS_GAP = 65, FADING = .1;

void RailWithGoodsVis::initSegmentPath(std::vector<Point> points) {
    pathOfPoints_ = std::move(points);
    length_ = 0;
    for (size_t i = 1; i < pathOfPoints_.size(); ++i)
        length_ += Routines::getDistBetweenPoints(pathOfPoints_[i - 1], pathOfPoints_[i]);
    // Speeds and gaps are divided by the length, so it must not be 0.
    length_ = std::max(1., length_);
}

Point RailWithGoodsVis::findPlace(double progress) const {
    double left = progress * length_;
    for (size_t i = 1; i < pathOfPoints_.size(); ++i) {
        const Point from = pathOfPoints_[i - 1], to = pathOfPoints_[i];
        const double stretch = Routines::getDistBetweenPoints(from, to);
        // A stretch of length 0 is passed over, so doubled points do not divide by zero. Progress
        // beyond 1 ends at the last point, where wagons fade.
        if (left < stretch) return Routines::pointBetween(from, to, left / stretch);
        left -= stretch;
    }
    return pathOfPoints_.back();
}

void RailWithGoodsVis::setLoadsPerRun(double loads) {
    const double crowding = loads * WAGONS_GAP / length_, whole = std::floor(loads);
    // With room to spare, 3 loads run at 1 and 2.5 at 1 + 3 * .5 = 2.5. Without it, 10 loads on a
    // length of 325 give a crowding of 2, so they run twice as fast.
    time2DistCoef_ = crowding < 1 ? 1 + (whole + 1) * (loads - whole) : crowding;
    // Wagons never set out closer than WAGONS_GAP. No loads means no releases, but wagons on their
    // way go on.
    timeBetweenReleases_ = loads > 0 ? std::max(1 / loads, WAGONS_GAP / length_) : INFINITY;
}

LoadedWagon4IslandsVis* RailWithGoodsVis::findIdleWagon() {
    // A hidden wagon has finished its run. The cast is unchecked, so add nothing but wagons as
    // children.
    for (const Ref<DisplayObject>& wagon : children())
        if (!wagon->visible()) return static_cast<LoadedWagon4IslandsVis*>(wagon.get());
    if (count() >= 10) return nullptr;
    LoadedWagon4IslandsVis* wagon = add(make<LoadedWagon4IslandsVis>(pathType_, goodsId_));
    wagon->setRotation(wagonsRotation_);
    return wagon;
}

void RailWithGoodsVis::doStep(double seconds) {
    const auto show = [this](LoadedWagon4IslandsVis& wagon, double progress) {
        wagon.proceedingPercentage = progress;
        wagon.setVisible(progress < 1 + FADING);
        // A wagon is opaque from progress .025 to 1, and at 1.05 it is half faded.
        wagon.setAlpha(std::clamp(std::min(4 * progress, 1 + FADING - progress) / FADING, 0., 1.));
        wagon.moveTo(findPlace(progress));
    };
    // At speed 60 and factor 1, a second on a length of 300 is .2 of a run.
    const double step = seconds * slowestSpeed_ * time2DistCoef_ / length_;
    currentTime_ += step;
    for (const Ref<DisplayObject>& one : children())
        if (auto& wagon = static_cast<LoadedWagon4IslandsVis&>(*one); wagon.visible())
            show(wagon, wagon.proceedingPercentage + step);

    // The test for infinity is needed: before the first release the time elapsed is infinite too,
    // and a wagon would set out.
    if (std::isinf(timeBetweenReleases_) || currentTime_ - lastReleaseTime_ < timeBetweenReleases_) return;
    // Noted even if no wagon is idle: that load is skipped, not made up for later.
    lastReleaseTime_ = currentTime_;
    if (LoadedWagon4IslandsVis* wagon = findIdleWagon()) show(*wagon, 0);
}
