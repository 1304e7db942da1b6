/*
 * Spreads buttons over a grid of square cells, so that they do not cover each other. Each button's
 * place on the stage is rounded down to a cell, and the search for a free one goes outwards from
 * there. The marks in `taken_` are not cleared here, so later calls on the same object also avoid
 * cells given out before. A button that comes alone skips the grid.
 */
#include "ingame/newcore/controllers/VisButtonsLocController.h"

#include "ingame/newcore/gui/InterfaceButton.h"

static constexpr int FIRST_ROW = 4;  // below the menu

// A screen 10.5 sides wide gets 10 columns, so the last button stands half a side from the edge.
// The lower limits leave at least one column and the row FIRST_ROW, which keeps the clamping
// bounds below in order.
VisButtonsLocController::VisButtonsLocController(Point screen)
    : screen_(screen),
      columns_(std::max(2, int(std::ceil(screen.x / SIDE))) - 1),
      rows_(std::max(FIRST_ROW + 1, int(std::ceil(screen.y / SIDE))) - 1),
      taken_(size_t(columns_ + 1) * size_t(rows_ + 1)) {}

bool VisButtonsLocController::isFree(Cell cell) const {
    return cell.column >= 1 && cell.column <= columns_ && cell.row >= 1 && cell.row <= rows_ &&
           !taken_[size_t(cell.row * (columns_ + 1) + cell.column)];
}

// If none of these cells is free, `wanted` stays as it was and the button shares its cell.
void VisButtonsLocController::take(Cell& wanted) {
    // Once round, then again farther out, from above and clockwise
    constexpr Cell AROUND[] = {{0, 0},   {0, -1}, {1, 0},  {0, 1},  {-1, 0}, {-1, -1}, {0, -2},
                               {1, -1},  {2, 0},  {1, 1},  {0, 2},  {-1, 1}, {-2, 0},  {-2, -1},
                               {-1, -2}, {0, -3}, {1, -2}, {2, -1}, {3, 0},  {2, 1},   {1, 2}};
    for (const auto& [column, row] : AROUND)
        if (const Cell cell{wanted.column + column, wanted.row + row}; isFree(cell)) {
            taken_[size_t(cell.row * (columns_ + 1) + cell.column)] = true;
            wanted = cell;
            return;
        }
}

void VisButtonsLocController::updateButtonsCoords2AvoidOverlapping(const std::vector<Ref<InterfaceButton>>& buttons) {
    for (const Ref<InterfaceButton>& button : buttons) {
        const Point at = button->toStage({});
        if (buttons.size() == 1) {
            const Point inside{std::clamp<double>(at.x, SIDE, screen_.x - SIDE),
                               std::clamp<double>(at.y, SIDE, screen_.y - SIDE)};
            if (inside != at) button->showVisAtCoords(inside);
            return;
        }
        // 3.7 sides give cell 3. Clamping comes before the conversion, so a place far off the
        // screen cannot overflow the int.
        const auto cellOf = [](double coordinate, int first, int last) {
            return int(std::clamp<double>(std::floor(coordinate / SIDE), first, last));
        };
        Cell cell{cellOf(at.x, 1, columns_), cellOf(at.y, FIRST_ROW, rows_)};
        take(cell);
        button->showVisAtCoords({double(cell.column * SIDE), double(cell.row * SIDE)});
    }
}
