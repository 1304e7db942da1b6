#pragma once

#include "platform/Ref.h"
#include "platform/geometry.h"

class InterfaceButton;
class SomethingNewInformer;

/// Spreads the buttons in the world over the screen, so that none covers another: their icons go to places on a grid,
/// each to the free one nearest to its button.
class VisButtonsLocController {
public:
    /// With all places free but those behind the menu.
    explicit VisButtonsLocController(Point screen, double menuHeight = 0);

    void updateButtonsCoords2AvoidOverlapping(const std::vector<Ref<InterfaceButton>>& buttons);
    /// Informers move only by whole places, and only when their own is taken.
    void updateInformersCoords2AvoidOverlapping(const std::vector<Ref<SomethingNewInformer>>& informers);

private:
    static constexpr int SIDE = 70;  // of a place

    struct Cell {
        int column, row;
    };
    size_t indexOf(Cell cell) const { return size_t(cell.row * (columns_ + 1) + cell.column); }
    bool isFree(Cell cell) const;
    void take(Cell& wanted);  // or the nearest free one, when there is one

    const Point screen_;
    const int columns_, rows_;  // the last ones; no button uses column 0 or row 0
    const int topRow_;          // the first that is clear of the menu
    std::vector<bool> taken_;
};
