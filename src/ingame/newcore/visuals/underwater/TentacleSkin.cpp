/*
 * Draws a bent arm as a strip of textured slices. `bend` stores the curve, its bounds and a number
 * of suckers, and has to come before drawing. `drawSelf` then places joints along the curve, lets
 * `fade` set their opacity, finds their directions and hands them to `drawSlices`. The areas below
 * are read at each drawing, so they affect only the opacity and not the shape.
 */
#include "ingame/newcore/visuals/underwater/TentacleSkin.h"

#include "managers/Assets.h"
#include "platform/Painter.h"
#include "service/plane.h"

static constexpr double ROOT_WIDTH = 44, TIP_WIDTH = 8, OUTLINE = 2;
static constexpr size_t MOST_SUCKERS = 100;
static constexpr double FIRST_ROW = .1, LAST_ROW = .9;  // of a slice's picture, which has a sucker in its middle

TentacleSkin::TentacleSkin() : slices_(Assets::DPW_OCTOPUSTENTACLE) {}

void TentacleSkin::bend(const Spine& spine) {
    constexpr double BETWEEN_SUCKERS = 26;
    spine_ = spine;
    box_ = {};
    double length = 0;
    for (Point before; const Point point : spine) {
        box_ = box_.joined({point.x, point.y, point.x, point.y});
        length += Routines::getDistBetweenPoints(std::exchange(before, point), point);
    }
    box_ = Routines::addFrameAroundRect(box_, ROOT_WIDTH / 2 + OUTLINE);
    // The number changes only when it is off by more than 30 percent of the wanted one, so that
    // suckers do not flicker as the arm stretches. A length of 520 wants 20: a present 15 stays,
    // while 13 becomes 20. The first call sets it, as it starts at 0.
    const double wanted = std::clamp(length / BETWEEN_SUCKERS, 1., double(MOST_SUCKERS));
    if (std::abs(wanted - double(numSuckers_)) > .3 * wanted) numSuckers_ = size_t(std::round(wanted));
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
    // Being far from any area or close to the root makes a point opaque, whichever counts for
    // more. Inside an area and 95 from the root, the second term is 50 - 25, the share .5 and the
    // opacity .7. From 120 on it is .4.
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
        // Widened by the distance at which an area stops mattering, so the filter drops none that
        // could change a joint's opacity.
        box = Routines::addFrameAroundRect(box, EDGE);
        near.clear();
        std::ranges::copy_if(areasBelow, std::back_inserter(near), [&](const Rect& area) { return area.meets(box); });
        for (Joint& joint : some) joint.opacity = opacityAt(joint.at, near) * alpha;
    }
}

/// The curve through evenly spaced points, at a place counted in points.
static Point interpolate(const TentacleSkin::Spine& points, double place) {
    // The last point would start a piece that has no end, so it is taken as the end of the piece
    // before: place 9 of 10 points gives i = 8 and t = 1.
    const size_t i = std::min(size_t(place), points.size() - 2);
    const Point from = points[i], to = points[i + 1], way = to - from;
    const Point before = i > 0 ? from - points[i - 1] : way, after = i + 2 < points.size() ? points[i + 2] - to : way;
    const double t = place - double(i);
    // The added term is 0 at both ends, so the curve passes through the points. At an inner point
    // its slope is the mean of the steps on both sides, whichever piece it is taken from, so there
    // is no kink.
    return from + way * t + ((before - way) * (1 - t) + (way - after) * t) * (t * (1 - t) / 2);
}

void TentacleSkin::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    constexpr double SLICES = 48;                            // at least about as many, as a short one bends sharply
    constexpr double FULL_DETAIL = 2, NO_MORE_SUCKERS = .2;  // pixels per unit
    if (slices_.empty() || !painter.sees(cover(view))) return;

    const double pixels = std::hypot(view.a, view.b);
    // Detail falls with the root of the scale: 48 slices at 2 pixels per unit, 24 at .5.
    const double wanted = SLICES * std::sqrt(std::max(.01, std::min(1., pixels / FULL_DETAIL)));
    const bool showsSuckers = pixels > NO_MORE_SUCKERS;
    const size_t perSucker = std::max(size_t(std::round(wanted / double(numSuckers_))), size_t(1));
    // A whole number of slices per sucker keeps the suckers evenly spaced.
    const size_t last = showsSuckers ? numSuckers_ * perSucker : size_t(wanted);
    // Large enough for the greatest `last`: one slice per sucker gives at most 100, and several
    // per sucker stay well below that, as they add up to about 48.
    std::array<Joint, MOST_SUCKERS + 1> joints;
    for (size_t i = 0; i <= last; ++i) {
        const double share = double(i) / double(last);
        const Point at = interpolate(spine_, share * double(spine_.size() - 1));
        // The width falls quickly near the root and slowly towards the tip: half of it is 22 at
        // the start, 8.5 in the middle and 4 at the end.
        joints[i] = {at, {}, std::lerp(TIP_WIDTH, ROOT_WIDTH, (1 - share) * (1 - share)) / 2, 1};
    }
    fade({joints.data(), last + 1}, alpha);
    for (size_t i = 0; i <= last; ++i) {
        const Point way = joints[std::min(i + 1, last)].at - joints[i > 0 ? i - 1 : 0].at;
        // The lower bound avoids a division by zero where neighbouring joints coincide.
        joints[i].right = Point{-way.y, way.x} * (1 / std::max(Routines::getDistBetweenPoints({}, way), 1e-6));
    }
    drawSlices(painter, view, {joints.data(), last + 1}, showsSuckers ? (LAST_ROW - FIRST_ROW) / double(perSucker) : 0);
}

void TentacleSkin::drawSlices(Painter& painter, const Matrix& view, std::span<const Joint> joints, double rows) const {
    const auto ribAt = [&](const Joint& joint) {
        const Point toEdge = joint.right * (joint.halfWidth + OUTLINE);
        return Painter::Rib{view(joint.at - toEdge), view(joint.at + toEdge), Painter::tinted(0xFFFFFF, joint.opacity)};
    };
    // Maps the root's width to the first picture and the tip's width to the last but one. The last
    // picture is kept for the rounded end.
    const double narrower = double(slices_.size() - 2) / (ROOT_WIDTH - TIP_WIDTH);
    Joint shoulder = joints[0];  // under the cuff
    shoulder.at = shoulder.at + Point{-shoulder.right.y, shoulder.right.x} * (ROOT_WIDTH / 3);
    shoulder.halfWidth /= 2;
    Painter::Rib from = ribAt(shoulder), root = ribAt(joints[0]);
    from.row = root.row = FIRST_ROW;
    painter.stretch(*slices_[0], from, root);
    from = root;
    for (size_t i = 0; i + 1 < joints.size(); ++i) {
        Painter::Rib to = ribAt(joints[i + 1]);
        // With two slices per sucker, `rows` is .4: one slice shows .1 to .5, the next .5 to .9,
        // and then the picture starts again. The small tolerance keeps rounding errors from
        // starting it too early.
        if (from.row + rows > LAST_ROW + 1e-6) from.row = FIRST_ROW;
        to.row = from.row + rows;
        painter.stretch(*slices_[size_t((ROOT_WIDTH - 2 * joints[i].halfWidth) * narrower)], from, to);
        from = to;
    }
    Joint end = joints.back();
    end.at = end.at + Point{end.right.y, -end.right.x} * (end.halfWidth + OUTLINE);
    Painter::Rib to = ribAt(end);
    from.row = .5;
    to.row = 0;
    painter.stretch(*slices_.back(), from, to);
}
