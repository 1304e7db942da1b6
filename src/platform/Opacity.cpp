#include "platform/Opacity.h"

#include "platform/Bitmap.h"

namespace {
constexpr int SIDE = 24;           // of the grid that is laid over a picture
constexpr int BLUR = 3;            // pixels from which a colour spreads when the picture is drawn smaller
constexpr size_t MOST_PARTS = 6;   // the more there are, the less the next one holds
constexpr int SMALLEST_PART = 16;  // cells
constexpr size_t MOST_KNOTS = 10;
constexpr double WORTH_A_KNOT = .01;  // of the picture
constexpr uint32_t FAINTEST = 2;      // opacity that anybody could see

using Grid = std::array<uint32_t, SIDE>;  // a bit for each cell of a row

/// The rectangle that holds most cells of the grid that no earlier one has.
std::optional<Rect> takeLargest(const Grid& grid, Grid& left) {
    int most = SMALLEST_PART - 1, top = 0, bottom = 0;
    uint32_t columns = 0;
    for (int from = 0; from < SIDE; ++from) {
        uint32_t common = ~0u;
        for (int to = from; to < SIDE && (common &= grid[size_t(to)]); ++to)
            for (uint32_t rest = common; rest;) {
                const uint32_t next = rest & ~(rest + (rest & -rest));  // the lowest bits that stand together
                rest ^= next;
                if (std::popcount(next) * (to - from + 1) <= most) continue;
                int count = 0;
                for (int row = from; row <= to; ++row) count += std::popcount(left[size_t(row)] & next);
                if (count > most) most = count, top = from, bottom = to + 1, columns = next;
            }
    }
    if (columns == 0) return {};
    for (int row = top; row < bottom; ++row) left[size_t(row)] &= ~columns;
    constexpr double CELL = 1. / SIDE;
    return Rect{std::countr_zero(columns) * CELL, top * CELL, std::bit_width(columns) * CELL, bottom * CELL};
}

std::vector<Rect> largestParts(const Grid& grid) {
    std::vector<Rect> parts;
    for (Grid left = grid; parts.size() < MOST_PARTS;) {
        const std::optional<Rect> part = takeLargest(grid, left);
        if (!part) break;
        parts.push_back(*part);
    }
    return parts;
}

using Outline = std::vector<Opacity::Knot>;

/// Lowers the ends of a line, the nearer one first, until it is at most so high at a place between them.
void bendDown(double& from, double& to, double place, double most) {
    const double excess = std::lerp(from, to, place) - most;
    if (excess <= 0) return;
    double &near = place < .5 ? from : to, &far = place < .5 ? to : from;
    const double weight = std::max(place, 1 - place);
    near -= excess / weight;
    if (near < 0) far += std::exchange(near, 0) * weight / (1 - weight);
}

double clearArea(const Outline& outline) {
    double doubled = 0;
    for (size_t i = 1; i < outline.size(); ++i) {
        const Opacity::Knot &from = outline[i - 1], &to = outline[i];
        doubled += (to.x - from.x) * (from.above + from.below + to.above + to.below);
    }
    return doubled / 2;
}

Outline without(Outline outline, size_t i) {
    Opacity::Knot &from = outline[i - 1], &to = outline[i + 1];
    const double place = (outline[i].x - from.x) / (to.x - from.x);
    bendDown(from.above, to.above, place, outline[i].above);
    bendDown(from.below, to.below, place, outline[i].below);
    outline.erase(outline.begin() + ptrdiff_t(i));
    return outline;
}

/// With as few knots as are worth their triangles.
Outline simplified(Outline outline) {
    while (outline.size() > 2) {
        Outline best;
        double most = -1;
        for (size_t i = 1; i + 1 < outline.size(); ++i) {
            Outline shorter = without(outline, i);
            if (const double area = clearArea(shorter); area > most) most = area, best = std::move(shorter);
        }
        if (outline.size() <= MOST_KNOTS && most < clearArea(outline) - WORTH_A_KNOT) break;
        outline = std::move(best);
    }
    return outline;
}
}  // namespace

Opacity Opacity::of(const Bitmap& bitmap, const Rect& area) {
    const int left = int(area.left), top = int(area.top), width = int(area.width()), height = int(area.height());
    const auto first = [](int cell, int length) { return std::max(cell * length / SIDE - BLUR, 0); };
    const auto end = [](int cell, int length) {
        return std::min(((cell + 1) * length + SIDE - 1) / SIDE + BLUR, length);
    };
    Grid solid{};
    for (int row = 0; row < SIDE; ++row)
        for (int column = 0; column < SIDE; ++column) {
            uint32_t all = 255;
            for (int y = first(row, height); y < end(row, height) && all == 255; ++y)
                for (int x = first(column, width); x < end(column, width); ++x)
                    all &= bitmap.pixel(left + x, top + y) >> 24;
            solid[size_t(row)] |= uint32_t(all == 255) << column;
        }

    Outline outline;
    for (int column = 0; column <= SIDE; ++column) outline.push_back({double(column) / SIDE, 1, 1});
    for (int column = 0; column < SIDE; ++column) {
        const auto isPainted = [&](int y) {
            for (int x = first(column, width); x < end(column, width); ++x)
                if (bitmap.pixel(left + x, top + y) >> 24 >= FAINTEST) return true;
            return false;
        };
        int above = 0, below = 0;
        while (above < height && !isPainted(above)) ++above;
        if (above == height) continue;
        while (!isPainted(height - 1 - below)) ++below;
        for (Opacity::Knot* knot : {&outline[size_t(column)], &outline[size_t(column) + 1]}) {
            knot->above = std::min(knot->above, std::max(above - BLUR, 0) / double(height));
            knot->below = std::min(knot->below, std::max(below - BLUR, 0) / double(height));
        }
    }
    for (Opacity::Knot& knot : outline)
        if (knot.above == 1) knot.above = knot.below = .5;  // nothing is painted beside it
    return {simplified(std::move(outline)), largestParts(solid), double(width), double(height)};
}
