#pragma once

#include <algorithm>
#include <initializer_list>
#include <vector>

// A value that changes while a sound lasts: straight lines through points that are spread evenly over it.
class Curve {
public:
    Curve(double constant) : points_{constant} {}
    Curve(std::initializer_list<double> points) : points_(points) {}

    // `part` runs from 0, the start, to 1, the end.
    double at(double part) const {
        if (points_.size() == 1) return points_[0];
        double place = std::clamp(part, .0, 1.0) * double(points_.size() - 1);
        size_t before = size_t(place);
        if (before + 1 == points_.size()) return points_.back();
        return points_[before] + (points_[before + 1] - points_[before]) * (place - double(before));
    }

private:
    std::vector<double> points_;
};
