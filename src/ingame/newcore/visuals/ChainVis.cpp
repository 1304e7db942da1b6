/*
 * Lays a chain round two wheels and moves its links along it. buildChainVisuals traces the course
 * as corners, picks a whole number of links and fills places_ with PLACES_PER_LINK steps for each
 * link, every one with position, turn and alpha. visualizeLinkShift then merely looks places up,
 * so a running chain needs no more geometry; without a table it does nothing.
 */
#include "ingame/newcore/visuals/ChainVis.h"

#include "service/display.h"
#include "service/plane.h"

static constexpr size_t PLACES_PER_LINK = 30;
static constexpr double FADES_FROM = 90, FADES_TO = 150;  // from a wheel's rim

ChainVis::ChainVis(Texture* link, double farAlpha) : link_(link), farAlpha_(farAlpha) { touchable = false; }

/// The chain's course: along a tangent to the larger wheel, round it, back, and round the smaller one to the start.
static std::vector<Point> cornersAround(ChainVis::Wheel small, ChainVis::Wheel large) {
    // The sine of the angle between the tangent and the line of centres. Radii of 20 and 50 at a
    // distance of 60 give .5 and a spread of 30 degrees: the chain hugs the large wheel for 240
    // degrees and the small one for 120.
    const double slope = (large.radius - small.radius) / Routines::getDistBetweenPoints(small.center, large.center);
    // Above 1 one wheel lies inside the other and asin would give NaN. Equal wheels at one spot
    // make slope itself NaN, which fails the test and gives 0 as well.
    const double spread = slope < 1 ? std::asin(slope) : 0;
    const double start = Routines::getAngleFromTo(small.center, large.center) - spread - PI / 2;
    const auto onRim = [](const ChainVis::Wheel& wheel, double angle) {
        return wheel.center + Routines::rotatePointByAngle({0, -wheel.radius}, angle);
    };
    std::vector<Point> corners{onRim(small, start)};
    const auto goRound = [&](const ChainVis::Wheel& wheel, double from, double arc) {
        const double pieces = std::max(1., std::round(wheel.radius * arc / ChainVis::PITCH));
        for (int i = 0; i <= pieces; ++i) corners.push_back(onRim(wheel, from + arc * i / pieces));
    };
    goRound(large, start, PI + 2 * spread);
    goRound(small, start + PI + 2 * spread, PI - 2 * spread);
    return corners;
}

void ChainVis::buildChainVisuals(Wheel a, Wheel b) {
    const std::vector<Point> corners = a.radius <= b.radius ? cornersAround(a, b) : cornersAround(b, a);
    std::vector<double> distances{0};
    for (size_t i = 1; i < corners.size(); ++i)
        distances.push_back(distances.back() + Routines::getDistBetweenPoints(corners[i - 1], corners[i]));
    // Rounded to whole links, which are then spaced to close the loop: if PITCH were 10, a course
    // of 104 would take 10 links, 10.4 apart.
    const int links = int(std::round(distances.back() / PITCH));
    Routines::fillRowWithImages(*this, links, link_, BOTTOM_CENTER);
    places_.clear();
    if (links == 0) return;
    linkLength_ = distances.back() / links;

    const auto along = [&](double distance) {
        distance = wrap(distance);
        // Leaving the last entry out of the search keeps the index within the array even if
        // rounding brings distance up to the full length.
        const size_t to =
            size_t(std::upper_bound(distances.begin(), distances.end() - 1, distance) - distances.begin());
        const double share = (distance - distances[to - 1]) / (distances[to] - distances[to - 1]);
        return Routines::pointBetween(corners[to - 1], corners[to], share);
    };
    for (size_t i = 0; i < size_t(links) * PLACES_PER_LINK; ++i) {
        const double distance = linkLength_ * double(i) / PLACES_PER_LINK;
        const Point at = along(distance);
        const auto awayFrom = [at](const Wheel& w) { return Routines::getDistBetweenPoints(w.center, at) - w.radius; };
        // Measured from the nearer rim: 90 gives 0, 120 gives .5 and 150 gives 1.
        const double away = (std::min(awayFrom(a), awayFrom(b)) - FADES_FROM) / (FADES_TO - FADES_FROM);
        places_.push_back({at, Routines::getAngleFromTo(at, along(distance + linkLength_)),
                           std::lerp(1, farAlpha_, std::clamp(away, 0., 1.))});
    }
    // An index that first can't have, so the call below places the links even though the shift is
    // 0.
    shown_ = places_.size();
    visualizeLinkShift(0);
}

double ChainVis::wrap(double distance) const {
    const double length = linkLength_ * std::max(1, count()), rest = std::fmod(distance, length);
    return rest >= 0 ? rest : rest < 0 ? rest + length : 0;  // 0 for NaN
}

void ChainVis::visualizeLinkShift(double shift) {
    if (places_.empty()) return;
    // shift must not be negative, as size_t can't hold that. Half a link length gives 15, and each
    // further link sits 30 places on.
    const size_t first = size_t(shift / linkLength_ * PLACES_PER_LINK) % places_.size();
    if (std::exchange(shown_, first) == first) return;
    for (int i = 0; i < count(); ++i) {
        const Place& place = places_[(first + size_t(i) * PLACES_PER_LINK) % places_.size()];
        child(i)->moveTo(place.at);
        child(i)->setRotation(place.turn);
        child(i)->setAlpha(place.alpha);
    }
}
