#include "ingame/newcore/visuals/underwater/TentacleVis.h"

#include <span>

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

TentacleVis::TentacleVis(Point root, Point tip) : wave_(2 * PI * Chance::next()) {
    moveTo(root);
    const double spacing = Routines::getDistBetweenPoints(root, tip) / (NUM_NODES - 1);
    for (size_t i = 0; i < NUM_NODES; ++i) {
        TentacleNodePoint& node = nodes_[i];
        node.isFixed = i == 0 || i == NUM_NODES - 1;
        node.coords = (tip - root) * (double(i) / (NUM_NODES - 1));
        if (!node.isFixed) node.coords = node.coords + Point{10 * Chance::next() - 5, 10 * Chance::next() - 5};
        node.nextNodeD0 = spacing / 2;
        node.maxDist2NextNode = spacing;
        node.k0 = 100 * double(i + 1);
        if (i > 0) node.prevNode = &nodes_[i - 1], node.prevNode->nextNode = &node;
    }
    addAt(Routines::buildImageFromTexture(Assets::DPW_OCTOPUSSHOULDER, this).get(), 0);
    Routines::buildImageFromTexture(Assets::DPW_OCTOPUSCUFF, this);
    draw();
}

static double widthAt(double share) { return std::lerp(44, 8, share); }

void TentacleVis::cutInto(int numSlices, double spacing) {
    constexpr int WIDTHS = 10;  // that are painted, each 4 less than the one before; the tip follows
    constexpr double BETWEEN_SUCKERS = 24;
    slices_->removeAll();
    for (int i = 0; i < numSlices; ++i) {
        const int thinness = i * WIDTHS / numSlices;
        const Ref<Clip> slice =
            Routines::buildMCFromTextures(Assets::DPW_OCTOPUSTENTACLE, slices_, 0, 0, BOTTOM_CENTER);
        slice->setFrame(i + 1 < numSlices ? thinness : WIDTHS);
        slice->setScaleX(widthAt(double(i) / numSlices) / widthAt(double(thinness) / (WIDTHS - 1)));
    }
    slicesPerSucker_ = std::max(1, toWhole(std::round(BETWEEN_SUCKERS / spacing)));
    Routines::fillRowWithImages(*suckers_, numSlices / slicesPerSucker_, Assets::DPW_OCTOPUSSUCKER, CENTER);
}

double TentacleVis::archHeight() const { return std::min(.3 * std::abs(nodes_.back().coords.x), 320.); }

void TentacleVis::setEndCoords(Point tip) {
    const Point move = tip - getEndCoords();
    nodes_.back().coords = tip - position();
    endMoveTotalDelta_ += std::abs(move.x) + std::abs(move.y);
    if (++numEndMovesMade_ < 10) return;
    const double stiffness = 10 + std::exchange(endMoveTotalDelta_, 0) / std::exchange(numEndMovesMade_, 0);
    for (size_t i = 0; i < NUM_NODES; ++i) nodes_[i].k0 = stiffness * double(i + 1);
}

void TentacleVis::updateState() {
    for (TentacleNodePoint& node : nodes_) node.doStep();
    for (TentacleNodePoint& node : nodes_) node.changeCoords();
    for (TentacleNodePoint& node : nodes_) node.adjustCoordsWithThresholds();
    wave_ = std::fmod(wave_ + .03, 2 * PI);
    draw();
}

/// The curve through evenly spaced points, at a place counted in points.
static Point interpolate(std::span<const Point> points, double place) {
    const size_t i = std::min(size_t(place), points.size() - 2);
    const Point from = points[i], to = points[i + 1], way = to - from;
    const Point before = i > 0 ? from - points[i - 1] : way, after = i + 2 < points.size() ? points[i + 2] - to : way;
    const double t = place - double(i);
    return from + way * t + ((before - way) * (1 - t) + (way - after) * t) * (t * (1 - t) / 2);
}

double TentacleVis::opacityAt(Point own) const {
    constexpr double FAINT = .4, EDGE = 50, SHOULDER = 70;  // near its root an arm belongs to the body
    const Point at = own + position();
    double nearest = EDGE * EDGE;  // squared, as an arm asks for each slice
    for (const Rect& area : areasBelow) {
        const double dx = std::max(std::max(area.left - at.x, at.x - area.right), 0.);
        const double dy = std::max(std::max(area.top - at.y, at.y - area.bottom), 0.);
        nearest = std::min(nearest, dx * dx + dy * dy);
    }
    const double fromShoulder = std::max(0., Routines::getDistBetweenPoints({}, own) - SHOULDER);
    return std::lerp(FAINT, 1, std::max(std::sqrt(nearest), EDGE - fromShoulder) / EDGE);
}

void TentacleVis::draw() {
    constexpr double SLICE = 18, FEWEST = 36, MOST = 56;  // a short one bends more sharply
    constexpr int NUM_TURNS = 8;                          // in which the slices look at what lies below them
    const Point tip = nodes_.back().coords;
    const double reach = Routines::getDistBetweenPoints({}, tip), wanted = std::clamp(reach / SLICE, FEWEST, MOST);
    const bool isNew = std::abs(wanted - slices_->count()) > .3 * wanted;
    if (isNew) cutInto(int(wanted), reach / wanted);
    slicesTurn_ = (slicesTurn_ + 1) % NUM_TURNS;

    const Point across = Point{-tip.y, tip.x} * (26 / (260 + reach));
    const double height = archHeight();
    std::array<Point, NUM_NODES> spine;
    for (size_t i = 1; i < NUM_NODES; ++i) {
        const double share = double(i) / (NUM_NODES - 1);
        bends_[i] = bends_[i] * .92 + (nodes_[i].coords - tip * share) * .08;
        const Point bend = i + 1 < NUM_NODES ? (bends_[i - 1] + bends_[i] * 2 + bends_[i + 1]) * .25 : bends_[i];
        const double arch = std::sin(PI * share);
        spine[i] = tip * share + bend + across * (arch * std::sin(7 * share - wave_)) - Point{0, height * arch};
    }
    Point from;
    const int numSlices = slices_->count();
    for (int i = 0; i < numSlices; ++i) {
        const Point to = interpolate(spine, (i + 1.) * (NUM_NODES - 1) / numSlices);
        const double angle = Routines::getAngleFromTo(from, to), width = widthAt(double(i) / numSlices);
        DisplayObject& slice = *slices_->child(i);
        slice.moveTo(from);
        if (isNew || i % NUM_TURNS == slicesTurn_) slice.setAlpha(opacityAt(from));
        const double bend = i > 0 ? std::abs(std::remainder(angle - slices_->child(i - 1)->rotation(), 2 * PI)) : 0;
        const double overlap = slice.alpha() < 1 ? 0 : 1 + bend * width / 2;  // where they are clear, it would show
        slice.setHeight(Routines::getDistBetweenPoints(from, to) + overlap);
        slice.setRotation(angle);
        if (const int number = i / slicesPerSucker_; i % slicesPerSucker_ == 0 && number < suckers_->count()) {
            DisplayObject& sucker = *suckers_->child(number);
            sucker.moveTo(from + Routines::rotatePointByAngle({width * .2, 0}, angle));
            sucker.setScale(.3 + width / 70);
            sucker.setAlpha(slice.alpha());
        }
        from = to;
    }
    slices_->child(numSlices - 1)->setScaleY(1);
}
