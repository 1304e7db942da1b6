#pragma once

#include <optional>
#include <vector>

// Places boxes on a page, each as near to y = 0 as it goes, and there as far left.
class Skyline {
public:
    Skyline(int width, int height) : height_(height), steps_{{0, 0, width}} {}

    struct Spot {
        int x, y;
    };
    std::optional<Spot> place(int width, int height);  // nothing when the page is too full for it

private:
    struct Step {
        int x, y, width;
    };
    int height_;
    std::vector<Step> steps_;  // where free space begins, from left to right without gaps
};
