#pragma once

#include <optional>
#include <vector>

// Sets boxes into a page as low and as far left as they go.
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
    std::vector<Step> steps_;  // the upper edge of what is placed, from left to right without gaps
};
