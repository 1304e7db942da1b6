// The letters of the game's texts, white, as the texts give them their colour.
#include <cairo.h>

#include <memory>
#include <stdexcept>

#include "alphabet.h"
#include "paintbox.h"

static constexpr double HEIGHT = 50, BASELINE = 37.5;  // of every picture
static constexpr double BEARING = 1;                   // room on each side of a letter that the game adds itself

// Stands for a character that the font lacks, and is as wide as the space between two words.
PICTURE("w000_FontEur4deepwick0000", 9, HEIGHT) { c.box(2, 13, 5, 23.5).stroke(2, PALE.glint); }

static std::vector<std::string> split(std::string_view symbols) {
    std::vector<std::string> letters;
    for (char byte : symbols) {
        const bool isContinued = (byte & 0xC0) == 0x80;
        if (!isContinued) letters.emplace_back();
        letters.back() += byte;
    }
    return letters;
}

static void declareLetter(const std::string& name, const std::string& letter, std::shared_ptr<Font> font, double size) {
    if (!font->has(letter)) throw std::runtime_error("The font lacks " + letter);
    Canvas ruler(1, 1, 1, 1);
    double left, top, right, bottom;
    font->write(ruler, letter, 0, BASELINE, size);
    cairo_path_extents(ruler.cairo(), &left, &top, &right, &bottom);
    if (top < 0 || bottom > HEIGHT) throw std::runtime_error(letter + " is higher than a line");

    // What reaches out of its own space gets the room that it takes.
    const double pen = std::max(-BEARING, -left);
    const double width = pen + std::max(font->advance(letter, size) - BEARING, right);
    const auto paint = [=](Canvas& c) { font->write(c, letter, pen, BASELINE, size).fill(PALE.glint); };
    declare({name, width, HEIGHT, paint, __FILE__});
}

static bool declareFont(const std::string& series, std::string_view symbols, const char* name, double size) {
    const auto font = std::make_shared<Font>(name);
    const std::vector<std::string> letters = split(symbols);
    for (size_t i = 0; i < letters.size(); i++)
        if (letters[i] != "□") declareLetter(series + std::to_string(10000 + i).substr(1), letters[i], font, size);
    return true;
}

[[maybe_unused]] static const bool areDeclared =
    declareFont("w000_FontEur4deepwick", WESTERN_SYMBOLS, "Roboto Slab:bold", 36) &&
    declareFont("FontAsia4nxt", EASTERN_SYMBOLS, "Noto Sans CJK JP:bold", 34);
