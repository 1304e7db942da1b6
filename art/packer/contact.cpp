/*
 * Lays the pictures out in rows on one sheet, each with its name beneath. A first pass sizes the
 * cells and sums their area, from which the sheet's width follows; a second gives them their
 * places. The height is known after that, so the canvas is made late and then drawn on in gallery
 * order.
 */
#include <algorithm>
#include <cmath>

#include "atlas.h"
#include "canvas.h"
#include "lettering.h"

void saveContactSheet(const Gallery& gallery, const std::string& path) {
    constexpr double gap = 16, size = 13, label = 24;
    const Font font("Roboto Slab");

    struct Cell {
        double x, y, width, height;
    };
    std::vector<Cell> cells;
    double area = 0;
    for (const auto& painted : gallery) {
        const double width = std::max<double>(painted->canvas->width(), font.advance(painted->name, size));
        cells.push_back({0, 0, width + gap, painted->canvas->height() + label + gap});
        area += cells.back().width * cells.back().height;
    }
    const double width = std::max(1200.0, std::sqrt(area) * 1.2);
    double x = gap, y = gap, row = 0;
    for (Cell& cell : cells) {
        // A cell that would pass the right side opens a new row; x > gap lets an overwide one stay
        // when it is already first.
        if (x > gap && x + cell.width > width) x = gap, y += row, row = 0;
        cell.x = x, cell.y = y;
        x += cell.width;
        row = std::max(row, cell.height);
    }

    Canvas sheet(int(width), int(y + row), 1, 1);
    sheet.box(0, 0, sheet.width(), sheet.height()).fill(WALL);
    for (size_t i = 0; i < gallery.size(); i++) {
        const Cell& cell = cells[i];
        const Canvas& picture = *gallery[i]->canvas;
        sheet.stamp(picture, cell.x + picture.width() / 2.0, cell.y + picture.height() / 2.0);
        font.write(sheet, gallery[i]->name, cell.x, cell.y + picture.height() + size + 3, size).fill(PARCHMENT.body);
    }
    Image(sheet).save(path);
}
