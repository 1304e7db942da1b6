// The letters that every player needs: the western ones, and those of the eastern languages' own names.
#include "../../shared/letters/letters.h"
#include "alphabet.h"
#include "paintbox.h"

PIXELS_PER_UNIT(2);

// Stands for a character that the font lacks, and is as wide as the space between two words.
PICTURE("w000_FontEur4deepwick0000", 9, LETTER_HEIGHT) { c.box(2, 13, 5, 23.5).stroke(2, PALE.glint); }

static constexpr std::string_view MISSING = "□";

[[maybe_unused]] static const bool areDeclared =
    declareSeries("w000_FontEur4deepwick", 1, WESTERN_SYMBOLS.substr(MISSING.size()), "en") &&
    declareSeries("FontAsia4nxt", 0, "中文", "zh") && declareSeries("FontAsia4nxt", 2, "한국어", "ko") &&
    declareSeries("FontAsia4nxt", 5, "日本語", "ja");
