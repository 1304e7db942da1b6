/*
 * Splits texts into single characters and declares a picture for each. Both public functions pick
 * a typeface by language, cut their UTF-8 input into letters and hand these to one helper. The
 * helper measures a letter at once but leaves the painting to a function that goes along with the
 * declaration. A letter that the font lacks, or that leaves the line's height, throws.
 */
#include "letters.h"

#include <cairo.h>

#include <fstream>
#include <map>
#include <memory>
#include <set>
#include <stdexcept>

#include "paintbox.h"

static constexpr double BASELINE = 37.5;
static constexpr double BEARING = 1;  // room on each side of a letter that the game adds itself

struct Typeface {
    std::shared_ptr<Font> font;
    double size;
};

// The three eastern languages share many characters, but each writes them in its own way.
static Typeface typefaceOf(const std::string& language) {
    // A language outside this table gets the slab face at size 36.
    const std::map<std::string, std::string> regions{{"zh", "SC"}, {"ja", "JP"}, {"ko", "KR"}};
    if (!regions.contains(language)) return {std::make_shared<Font>(SLAB), 36};
    return {std::make_shared<Font>("Noto Sans CJK " + regions.at(language) + ":bold"), 34};
}

static std::vector<std::string> split(std::string_view symbols) {
    std::vector<std::string> letters;
    for (char byte : symbols) {
        // In UTF-8 the second and later bytes of a character have the form 10xxxxxx, so they join
        // the letter begun before them. The text must therefore start with a whole character.
        const bool isContinued = (byte & 0xC0) == 0x80;
        if (!isContinued) letters.emplace_back();
        letters.back() += byte;
    }
    return letters;
}

static void declareLetter(const std::string& name, const std::string& letter, const Typeface& face, const char* file) {
    const std::shared_ptr<Font> font = face.font;
    const double size = face.size;
    if (!font->has(letter)) throw std::runtime_error("The font lacks " + letter);
    Canvas ruler(1, 1, 1, 1);
    double left, top, right, bottom;
    font->write(ruler, letter, 0, BASELINE, size);
    cairo_path_extents(ruler.cairo(), &left, &top, &right, &bottom);
    if (top < 0 || bottom > LETTER_HEIGHT) throw std::runtime_error(letter + " is higher than a line");

    // A letter that reaches beyond its advance width gets a wider picture.
    const double pen = std::max(-BEARING, -left);
    // With left -3, right 20 and advance 19, the pen moves to 3 and the width is 3 + max(18, 20) =
    // 23. With left 2, right 20 and advance 22, the pen is -1 and the width 20.
    const double width = pen + std::max(font->advance(letter, size) - BEARING, right);
    // Captured by value, so that the font lives as long as this function does.
    const auto paint = [=](Canvas& c) { font->write(c, letter, pen, BASELINE, size).fill(PALE.glint); };
    declare({name, width, LETTER_HEIGHT, paint, file});
}

bool declareSeries(const std::string& series, int first, std::string_view symbols, const std::string& language,
                   const char* file) {
    const Typeface face = typefaceOf(language);
    // Adding 10000 and dropping the first digit pads the number: 7 becomes 10007, then "0007".
    // Numbers must stay below 10000, or the names repeat.
    for (const std::string& letter : split(symbols))
        declareLetter(series + std::to_string(10000 + first++).substr(1), letter, face, file);
    return true;
}

bool declareLettersOf(const std::string& language) {
    std::string texts;
    std::getline(std::ifstream("texts/" + language + ".txt"), texts, '\0');
    const std::vector<std::string> all = split(texts);
    const Typeface face = typefaceOf(language);
    // The set drops repeated characters. Comparing UTF-8 bytes follows the order of code points,
    // so Latin letters fall below the limit and are left out.
    for (const std::string& letter : std::set(all.begin(), all.end()))
        if (letter >= "\u2E80") declareLetter(letter + "0000", letter, face, __FILE__);
    return true;
}
