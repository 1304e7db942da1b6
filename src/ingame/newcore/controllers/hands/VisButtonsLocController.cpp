/*
 * Puts the icons of buttons and informers on a grid of square places, so that two of them share
 * one only when the neighbourhood is full. Both update methods turn a position into a cell, let
 * `take` exchange it for a free neighbour and mark it in `taken_`. What comes earlier in a list,
 * or in an earlier call, therefore has first choice. Nothing frees a place again, so a new layout
 * needs a new object.
 */
#include "ingame/newcore/controllers/hands/VisButtonsLocController.h"

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/SomethingNewInformer.h"
#include "service/plane.h"

static constexpr int FIRST_ROW = 4;  // a button only goes above it to make way for another

// A screen of 1024 by 768 gives columns 1 to 14 and rows 1 to 10; a menu 100 high makes row 2 the
// first clear one, as 135 / 70 is rounded up. The minimums leave at least one column and FIRST_ROW
// itself, so the clamps below get valid ranges. `topRow_` and `taken_` read members declared
// before them, so the order of declaration matters.
VisButtonsLocController::VisButtonsLocController(Point screen, double menuHeight)
    : screen_(screen),
      columns_(std::max(2, int(std::ceil(screen.x / SIDE))) - 1),
      rows_(std::max(FIRST_ROW + 1, int(std::ceil(screen.y / SIDE))) - 1),
      topRow_(std::min(rows_, int(std::ceil((menuHeight + SIDE / 2) / SIDE)))),
      taken_(size_t(columns_ + 1) * size_t(rows_ + 1)) {}

// The range is tested first, so a neighbour beyond the edge is refused before it can index
// `taken_`.
bool VisButtonsLocController::isFree(Cell cell) const {
    return cell.column >= 1 && cell.column <= columns_ && cell.row >= topRow_ && cell.row <= rows_ &&
           !taken_[indexOf(cell)];
}

// `wanted` must lie within the grid, as it is looked up unchecked.
void VisButtonsLocController::take(Cell& wanted) {
    // The nearest places first, then ring by ring outwards, each clockwise
    constexpr Cell AROUND[] = {{0, -1}, {1, 0},  {0, 1},  {-1, 0}, {-1, -1}, {0, -2},  {1, -1},
                               {2, 0},  {1, 1},  {0, 2},  {-1, 1}, {-2, 0},  {-2, -1}, {-1, -2},
                               {0, -3}, {1, -2}, {2, -1}, {3, 0},  {2, 1},   {1, 2}};
    // Offsets count from the original cell. Once `wanted` is a free cell the condition fails for
    // the rest of the list, so the first free neighbour stays. If none of the twenty is free, the
    // cell is shared.
    for (const Cell own = wanted; const auto& [column, row] : AROUND)
        if (const Cell cell{own.column + column, own.row + row}; taken_[indexOf(wanted)] && isFree(cell)) wanted = cell;
    taken_[indexOf(wanted)] = true;
}

void VisButtonsLocController::updateButtonsCoords2AvoidOverlapping(const std::vector<Ref<InterfaceButton>>& buttons) {
    for (const Ref<InterfaceButton>& button : buttons) {
        const Point at = button->toStage({});
        // A lone button has nothing to avoid: it keeps its exact position if that is inside, and
        // takes no place on the grid.
        if (buttons.size() == 1) {
            const Point inside = Routines::keepInsideRect(at, {0, (topRow_ - 1.) * SIDE, screen_.x, screen_.y}, SIDE);
            if (inside != at) button->showVisAtCoords(inside);
            return;
        }
        // Clamped while still a double, so that a far-off coordinate cannot overflow the int. With
        // 14 columns, x = 150 gives column 2 and x = 5000 gives column 14.
        const auto cellOf = [](double coordinate, int first, int last) {
            return int(std::clamp<double>(std::floor(coordinate / SIDE), first, last));
        };
        Cell cell{cellOf(at.x, 1, columns_), cellOf(at.y, std::max(FIRST_ROW, topRow_), rows_)};
        take(cell);
        button->showVisAtCoords({double(cell.column * SIDE), double(cell.row * SIDE)});
    }
}

void VisButtonsLocController::updateInformersCoords2AvoidOverlapping(
    const std::vector<Ref<SomethingNewInformer>>& informers) {
    const Rect grid = Rect::at(0, 0, (columns_ + 1) * SIDE, (rows_ + 1) * SIDE);
    for (const Ref<SomethingNewInformer>& informer : informers) {
        const Point at = informer->associatedMachine->toStage({});
        // Outside the grid there is no place to look up, so the informer keeps the correction it
        // had.
        if (!grid.contains(at)) continue;
        const Cell own{int(at.x / SIDE), int(at.y / SIDE)};
        Cell cell = own;
        take(cell);
        // The shift is relative to the informer's own cell: if (2, 4) is taken and (2, 3) is free,
        // it is (0, -70). It is zero when the own cell was free.
        informer->antiStackCorrection = Point(cell.column - own.column, cell.row - own.row) * SIDE;
    }
}
