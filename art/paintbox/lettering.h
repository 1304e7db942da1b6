// Figures and letters. The game writes its words itself; these are for numbers that belong to a machine, for
// logos and for the glyphs of the game's fonts.
#pragma once

#include <string>

#include "canvas.h"

// A number in the house figures, (x, y) its middle.
void number(Canvas&, const std::string& digits, double x, double y, double height, Color face, Color edge = INK,
            double edgeWidth = 2, double weight = .17);

constexpr const char* SLAB = "Roboto Slab:bold";  // the house font

// An installed font, by family and style.
class Font {
public:
    explicit Font(const std::string& name);
    ~Font();
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    double advance(const std::string& text, double size) const;  // how far the pen moves
    bool has(const std::string& character) const;

    // Adds the letters' outlines to the path; (x, y) is where the pen starts, on the base line.
    Canvas& write(Canvas&, const std::string& text, double x, double y, double size) const;

private:
    struct _cairo_scaled_font* font_;  // of size 100
};
