#pragma once

#include "ingame/newcore/basics/Machine.h"

struct HexCell {
    int x = 0, y = 0;
    friend bool operator==(HexCell, HexCell) = default;
};

/// What floats on a cell of the sky's hidden grid. It is found, never bought, moved or sold.
class ElementOnHexCellGrid : public Machine {
public:
    ElementOnHexCellGrid() {
        intersectionFlags = 0;
        numRequiredBasements = 0;
        omitStateChangeFunction = true;
    }

    HexCell cell;

    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override {
        Machine::saveProperties(to);
        to.write(cell.x);
        to.write(cell.y);
    }
    void loadProperties(SaveReader& from) override {
        constexpr int FARTHEST = 1000;
        Machine::loadProperties(from);
        for (int* step : {&cell.x, &cell.y}) *step = std::clamp(from.whole(), -FARTHEST, FARTHEST);
    }
};
