#include "platform/Opacity.h"

#include "platform/Bitmap.h"

namespace {
constexpr int SIDE = 24;           // of the grid that is laid over a picture
constexpr int BLUR = 3;            // pixels from which a colour spreads when the picture is drawn smaller
constexpr size_t MOST_PARTS = 6;   // the more there are, the less the next one holds
constexpr int SMALLEST_PART = 16;  // cells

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
}  // namespace

Opacity Opacity::of(const Bitmap& bitmap, const Rect& area) {
    const int left = int(area.left), top = int(area.top), width = int(area.width()), height = int(area.height());
    const auto first = [](int cell, int length) { return std::max(cell * length / SIDE - BLUR, 0); };
    const auto end = [](int cell, int length) {
        return std::min(((cell + 1) * length + SIDE - 1) / SIDE + BLUR, length);
    };
    Grid clear{}, solid{};
    for (int row = 0; row < SIDE; ++row)
        for (int column = 0; column < SIDE; ++column) {
            uint32_t all = 255, any = 0;
            for (int y = first(row, height); y < end(row, height) && (all == 255 || any == 0); ++y)
                for (int x = first(column, width); x < end(column, width); ++x) {
                    const uint32_t opacity = bitmap.pixel(left + x, top + y) >> 24;
                    all &= opacity;
                    any |= opacity;
                }
            clear[size_t(row)] |= uint32_t(any == 0) << column;
            solid[size_t(row)] |= uint32_t(all == 255) << column;
        }
    return {largestParts(clear), largestParts(solid), double(width), double(height)};
}
