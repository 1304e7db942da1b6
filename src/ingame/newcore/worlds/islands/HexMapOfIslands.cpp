/*
 * Turns world points into cells of a slanted grid and back, and draws the next free cell from the
 * neighbours of the taken ones.
 */
#include "ingame/newcore/worlds/islands/HexMapOfIslands.h"

#include "platform/Clock.h"

HexCell HexMapOfIslands::getHexPoint4ScreenCoords(Point world) const {
    const Point way = (world - origin) * (1 / CELL_SIDE);
    // The row comes first, because the column is shifted by half of it: an offset of (300, 600)
    // gives row 1, then column 1.
    const double row = std::floor(way.y + .5);
    return {toWhole(std::floor(way.x + row / 2 + .5)), toWhole(row)};
}

Point HexMapOfIslands::getHexCenterOnScreen(HexCell cell) const {
    return origin + Point(cell.x - cell.y / 2., cell.y) * CELL_SIDE;
}

HexCell HexMapOfIslands::findNextPoint4Discovery() const {
    constexpr HexCell NEIGHBOURS[] = {{1, 0}, {1, 1}, {0, 1}, {-1, 0}, {-1, -1}, {0, -1}};
    HexCell chosen;
    int met = 0;
    for (const HexCell taken : takenCells_)
        for (const HexCell step : NEIGHBOURS) {
            const HexCell next{taken.x + step.x, taken.y + step.y};
            // The n-th free candidate replaces the choice with a chance of 1/n, which makes all
            // candidates equal. A cell beside two taken ones is met twice and so counts double.
            if (std::ranges::count(takenCells_, next) == 0 && Chance::next() * ++met < 1) chosen = next;
        }
    return chosen;
}
