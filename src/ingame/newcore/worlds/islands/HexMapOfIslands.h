#pragma once

#include "ingame/newcore/descendants/machines/islands/ElementOnHexCellGrid.h"

/// The hidden grid of the sky, and which of its cells are taken. Each row lies half a cell left of the one above it.
class HexMapOfIslands {
public:
    static constexpr double CELL_SIDE = 600;

    Point origin;  ///< the middle of the cell (0, 0), in the world

    HexCell getHexPoint4ScreenCoords(Point world) const;
    Point getHexCenterOnScreen(HexCell cell) const;

    void registerHexCellTaken(HexCell cell) { takenCells_.push_back(cell); }
    HexCell findNextPoint4Discovery() const;  ///< a free one, the likelier the more taken neighbours it has
    void clear() { takenCells_.clear(); }

private:
    std::vector<HexCell> takenCells_;
};
