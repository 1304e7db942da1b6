/*
 * Packs boxes by keeping the outline of the used space as steps, trying the left end of each step
 * and taking the lowest y; on a tie the leftmost wins.
 */
#include "skyline.h"

#include <algorithm>

std::optional<Skyline::Spot> Skyline::place(int width, int height) {
    std::optional<Spot> best;
    for (size_t first = 0; first < steps_.size(); first++) {
        int y = 0, covered = 0;
        for (size_t i = first; i < steps_.size() && covered < width; i++) {
            y = std::max(y, steps_[i].y);
            covered += steps_[i].width;
        }
        if (covered >= width && y + height <= height_ && (!best || y < best->y)) best = {steps_[first].x, y};
    }
    if (!best) return best;

    // The box becomes a step of its own, and cuts off what it covers of the other steps.
    const int left = best->x, right = left + width;
    std::vector<Step> steps;
    // On a page 10 wide, a box of 4 by 3 turns {0, 0, 10} into {0, 3, 4} and {4, 0, 6}; covered
    // steps vanish.
    for (const Step& step : steps_) {
        if (step.x == left) steps.push_back({left, best->y + height, width});
        const int from = step.x < left ? step.x : std::max(step.x, right), to = step.x + step.width;
        if (from < to) steps.push_back({from, step.y, to - from});
    }
    steps_ = std::move(steps);
    return best;
}
