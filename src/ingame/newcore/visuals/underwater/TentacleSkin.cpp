#include "ingame/newcore/visuals/underwater/TentacleSkin.h"

#include "managers/Assets.h"
#include "platform/Painter.h"
#include "service/plane.h"

static constexpr double ROOT_WIDTH = 44, TIP_WIDTH = 8, OUTLINE = 2;

TentacleSkin::TentacleSkin() : slices_(Assets::DPW_OCTOPUSTENTACLE), sucker_(Assets::DPW_OCTOPUSSUCKER) {}

void TentacleSkin::bend(const Spine& spine) {
    constexpr double BETWEEN_SUCKERS = 24, MOST_SUCKERS = 100;
    spine_ = spine;
    box_ = {};
    for (const Point point : spine) box_ = box_.joined({point.x, point.y, point.x, point.y});
    box_ = Routines::addFrameAroundRect(box_, ROOT_WIDTH / 2 + OUTLINE);
    const double wanted = std::min(MOST_SUCKERS, Routines::getDistBetweenPoints({}, spine.back()) / BETWEEN_SUCKERS);
    if (std::abs(wanted - numSuckers_) > .3 * wanted) numSuckers_ = toWhole(std::round(wanted));
    changed();
}

static constexpr double EDGE = 50;  // beside what is seen through an arm

static double opacityAt(Point own, const std::vector<Rect>& areasBelow) {
    constexpr double FAINT = .4, SHOULDER = 70;  // near its root an arm belongs to the body
    double nearest = EDGE * EDGE;                // squared, as an arm asks for each slice
    for (const Rect& area : areasBelow) {
        const double dx = std::max(std::max(area.left - own.x, own.x - area.right), 0.);
        const double dy = std::max(std::max(area.top - own.y, own.y - area.bottom), 0.);
        nearest = std::min(nearest, dx * dx + dy * dy);
    }
    if (nearest == EDGE * EDGE) return 1;
    const double fromShoulder = std::max(0., Routines::getDistBetweenPoints({}, own) - SHOULDER);
    return std::lerp(FAINT, 1, std::max(std::sqrt(nearest), EDGE - fromShoulder) / EDGE);
}

/// A few slices at a time, as they are near few of the things that the whole arm may lie over.
void TentacleSkin::fade(std::span<Joint> joints, double alpha) const {
    constexpr size_t TOGETHER = 8;
    std::vector<Rect> near;
    for (size_t first = 0; first < joints.size(); first += TOGETHER) {
        const std::span<Joint> some = joints.subspan(first, std::min(TOGETHER, joints.size() - first));
        Rect box = Rect{} + some[0].at;
        for (const Joint& joint : some) box = box.joined(Rect{} + joint.at);
        box = Routines::addFrameAroundRect(box, EDGE);
        near.clear();
        std::ranges::copy_if(areasBelow, std::back_inserter(near), [&](const Rect& area) { return area.meets(box); });
        for (Joint& joint : some) joint.opacity = opacityAt(joint.at, near) * alpha;
    }
}

/// The curve through evenly spaced points, at a place counted in points.
static Point interpolate(const TentacleSkin::Spine& points, double place) {
    const size_t i = std::min(size_t(place), points.size() - 2);
    const Point from = points[i], to = points[i + 1], way = to - from;
    const Point before = i > 0 ? from - points[i - 1] : way, after = i + 2 < points.size() ? points[i + 2] - to : way;
    const double t = place - double(i);
    return from + way * t + ((before - way) * (1 - t) + (way - after) * t) * (t * (1 - t) / 2);
}

void TentacleSkin::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    constexpr double SLICE = 18, FEWEST = 36, MOST = 56;     // a short one bends more sharply
    constexpr double FULL_DETAIL = 2, NO_MORE_SUCKERS = .2;  // pixels per unit
    if (slices_.empty() || !painter.sees(cover(view))) return;

    const double pixels = std::hypot(view.a, view.b), reach = Routines::getDistBetweenPoints({}, spine_.back());
    const double detail = std::sqrt(std::max(.01, std::min(1., pixels / FULL_DETAIL)));
    const size_t last = size_t(std::ceil(std::max(FEWEST, std::min(MOST, reach / SLICE)) * detail));
    std::array<Joint, size_t(MOST) + 1> joints;
    for (size_t i = 0; i <= last; ++i) {
        const double share = double(i) / double(last);
        const Point at = interpolate(spine_, share * double(spine_.size() - 1));
        joints[i] = {at, {}, std::lerp(TIP_WIDTH, ROOT_WIDTH, (1 - share) * (1 - share)) / 2, 1};
    }
    fade({joints.data(), last + 1}, alpha);
    for (size_t i = 0; i <= last; ++i) {
        const Point way = joints[std::min(i + 1, last)].at - joints[i > 0 ? i - 1 : 0].at;
        joints[i].right = Point{-way.y, way.x} * (1 / std::max(Routines::getDistBetweenPoints({}, way), 1e-6));
    }
    drawSlices(painter, view, {joints.data(), last + 1});
    if (sucker_ && pixels > NO_MORE_SUCKERS) drawSuckers(painter, view, {joints.data(), last + 1});
}

void TentacleSkin::drawSlices(Painter& painter, const Matrix& view, std::span<const Joint> joints) const {
    const auto ribAt = [&](const Joint& joint) {
        const Point toEdge = joint.right * (joint.halfWidth + OUTLINE);
        return Painter::Rib{view(joint.at - toEdge), view(joint.at + toEdge), Painter::tinted(0xFFFFFF, joint.opacity)};
    };
    const size_t numSlices = joints.size() - 1;
    Painter::Rib from = ribAt(joints[0]);
    for (size_t i = 0; i < numSlices; ++i) {
        const Painter::Rib to = ribAt(joints[i + 1]);
        painter.stretch(*slices_[i * (slices_.size() - 1) / numSlices], from, to);
        from = to;
    }
    Joint end = joints.back();
    end.at = end.at + Point{end.right.y, -end.right.x} * (end.halfWidth + OUTLINE);
    Painter::Rib to = ribAt(end);
    to.row = 0;
    painter.stretch(*slices_.back(), from, to);
}

void TentacleSkin::drawSuckers(Painter& painter, const Matrix& view, std::span<const Joint> joints) const {
    for (int i = 0; i < numSuckers_; ++i) {
        const double place = i * double(joints.size() - 1) / numSuckers_, share = place - std::floor(place);
        const Joint &from = joints[size_t(place)], &to = joints[size_t(place) + 1];
        const double size = .3 + from.halfWidth / 35;
        const Point center = Routines::pointBetween(from.at, to.at, share) + from.right * (from.halfWidth * .4);
        const Point corner = center - Point{sucker_->width(), sucker_->height()} * (size / 2);
        painter.picture(*sucker_, view * Matrix{size, 0, 0, size, corner.x, corner.y},
                        Painter::tinted(0xFFFFFF, from.opacity));
    }
}
