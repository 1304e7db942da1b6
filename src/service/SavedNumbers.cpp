/*
 * Writes and reads saves as a flat list of numbers, with texts and lists led by their count.
 * Single values are read through `fortune`, which moves on by one cell, and `number` narrows its
 * result for the other readers. Damage is only noted in a flag; reading goes on with usable
 * values, so callers have to ask for it.
 */
#include "service/SavedNumbers.h"

#include "service/formatting.h"
#include "service/texts.h"

// Saves refer to these characters by their place: new ones go to the end.
constexpr std::string_view SAVED_SYMBOLS =
    "0123456789._-"
    "ABCDEFGHIJKLMNOPQRSTUVWXYZ"
    "abcdefghijklmnopqrstuvwxyz"
    "!\"#$%&'()*+,/:;<=>?@[\\]^`{|}~"
    "¡¿«»‹›„“”‚‘’–—…•·°±×÷№§€£¥©®™ªº²³"
    "ÀàÁáÂâÃãÄäÅåĂăĄąÆæÇçĆćČčĎďÈèÉéÊêËëĘęĚěĞğÌìÍíÎîÏïİıŁłÑñŃńŇň"
    "ÒòÓóÔôÕõÖöØøŒœŘřŚśŞşŠšȘșẞßŢţŤťȚțÙùÚúÛûÜüŮůÝýŸÿŹźŻżŽž"
    "ΑΒΓΔΕΖΗΘΙΚΛΜΝΞΟΠΡΣΤΥΦΧΨΩαβγδεζηθικλμνξοπρςστυφχψω"
    "АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯабвгдеёжзийклмнопрстуфхцчшщъыьэюяҐґЄєІіЇї";

namespace {
// The blank is not among the symbols, so it is stored this way too, like a character that the list
// lacks.
constexpr int NO_SYMBOL = -1;  // read back as a blank

// Places count whole symbols, not bytes, as many of them take several bytes in UTF-8.
int placeOf(std::string_view symbol) {
    std::string_view rest = SAVED_SYMBOLS;
    for (int place = 0; !rest.empty(); ++place)
        if (Routines::takeSymbol(rest) == symbol) return place;
    return NO_SYMBOL;
}

std::string_view symbolAt(int place) {
    if (place == NO_SYMBOL) return " ";
    std::string_view rest = place < 0 ? "" : SAVED_SYMBOLS;
    while (place-- > 0 && !rest.empty()) Routines::takeSymbol(rest);
    return Routines::takeSymbol(rest);
}
}  // namespace

bool isSaveVersionIsAtLeast(std::string_view saveVersion, std::string_view minVersion) {
    while (!saveVersion.empty() && !minVersion.empty()) {
        // Parts are compared as numbers, so "0.10" is above "0.9".
        const int ours = Routines::convertString2Int(Routines::takePart(saveVersion, '.'));
        const int theirs = Routines::convertString2Int(Routines::takePart(minVersion, '.'));
        if (ours != theirs) return ours > theirs;
    }
    return minVersion.empty();
}

void SaveWriter::write(double number) {
    if (position_ >= cells_.size()) cells_.resize(position_ + 1);
    cells_[position_++] = number;
}

void SaveWriter::writeText(std::string_view text) {
    const size_t start = position_;
    // Holds the place of the count, which is known only after the symbols are taken: "Ab" becomes
    // 2, 13, 40.
    write(0);
    while (!text.empty()) write(placeOf(Routines::takeSymbol(text)));
    change(start, double(position_ - start - 1));
}

void SaveWriter::writeNumbers(const std::vector<double>& numbers) {
    write(double(numbers.size()));
    for (const double number : numbers) write(number);
}

double SaveReader::number() {
    const double number = fortune();
    // Tiny numbers become 0, so that dividing by what remains cannot overflow either.
    return std::abs(number) < 1 / LARGEST ? 0 : std::clamp(number, -LARGEST, LARGEST);
}

double SaveReader::fortune() {
    if (!left()) {
        isDamaged_ = true;
        return 0;
    }
    const double number = cells_[position_++];
    // A cell that is not finite reads as 0 without marking the save as damaged.
    return std::isfinite(number) ? number : 0;
}

Point SaveReader::point() {
    const auto coordinate = [this] { return std::clamp(number(), -WORLDS_END, WORLDS_END); };
    const double x = coordinate();
    return {x, coordinate()};
}

Rect SaveReader::rect() {
    const auto edge = [this] { return std::clamp(number(), -ENDLESS, ENDLESS); };
    // Braces are evaluated from left to right, which keeps the order of the cells.
    return {edge(), edge(), edge(), edge()};
}

std::string SaveReader::text() {
    std::string text;
    for (int rest = count(); rest > 0; --rest) text += symbolAt(whole());
    return text;
}

std::vector<double> SaveReader::numbers() {
    std::vector<double> numbers;
    // `count` has cut the size to the cells left, so a damaged count cannot ask for a huge list.
    numbers.resize(size_t(count()));
    for (double& each : numbers) each = number();
    return numbers;
}

int SaveReader::count(size_t cellsOfEach) {
    const int promised = whole();
    // With 10 cells left and 3 for each entry, a promise of 5 is cut to 3. `cellsOfEach` must not
    // be 0.
    const int count = std::clamp(promised, 0, toWhole(double(left() / cellsOfEach)));
    if (count != promised) isDamaged_ = true;
    return count;
}

void SaveReader::skip(size_t cells) {
    if (cells > left()) isDamaged_ = true;
    position_ += std::min(cells, left());
}

SaveReader SaveReader::part(size_t cells) {
    const size_t start = position_;
    skip(cells);
    // If too few cells are left, the part is shorter and this reader is marked; the part has a
    // flag of its own.
    return {cells_.subspan(start, position_ - start), version_};
}

void SaveReader::moveTo(size_t position) {
    position_ = 0;
    // A position past the end stops at the end and marks the save as damaged.
    skip(position);
}
