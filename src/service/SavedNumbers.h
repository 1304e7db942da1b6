// A save is one flat list of numbers. Whoever has something to keep writes it number by number and reads it
// back in the same order; fields that came with a later release are asked for with the version that brought
// them.
#pragma once

#include <span>

#include "platform/geometry.h"
#include "service/numbers.h"

/// True when a save of this version holds what `minVersion` introduced. Versions are compared number by
/// number, and a missing part is less than any: "0.5" is below "0.5.0".
bool isSaveVersionIsAtLeast(std::string_view saveVersion, std::string_view minVersion);

/// The characters that a save can hold in texts. A character is stored as its place in here, so the order
/// never changes.
extern const std::string_view SAVED_SYMBOLS;

class SaveWriter {
public:
    /// Overwrites from `position` on; the list grows as needed.
    explicit SaveWriter(std::vector<double>& cells, size_t position = 0) : cells_(cells), position_(position) {}

    void write(double number);
    void write(Point point) { write(point.x), write(point.y); }
    void write(const Rect& rect) { write(Point{rect.left, rect.top}), write(Point{rect.right, rect.bottom}); }
    void writeText(std::string_view text);
    void writeNumbers(const std::vector<double>& numbers);  ///< the count, then the numbers

    size_t position() const { return position_; }
    void change(size_t position, double number) { cells_[position] = number; }  ///< for counts known only afterwards

private:
    std::vector<double>& cells_;
    size_t position_;
};

/// Reads what a SaveWriter wrote, but trusts nothing: past the end everything is 0, what is not finite is 0,
/// no number is so large or so small that reckoning with it overflows, and counts are cut to what the rest of the save
/// can hold. `isDamaged` then tells that the save is not whole.
class SaveReader {
public:
    static constexpr double WORLDS_END = 100'000;   ///< nothing lies farther from the origin
    static constexpr double ENDLESS = 999'999'999;  ///< how far the sky and the ground reach
    static constexpr double LARGEST = 1e80;         ///< far beyond all that play brings, and its cube is still a number

    SaveReader(std::span<const double> cells, std::string version, size_t position = 0)
        : cells_(cells), version_(std::move(version)), position_(position) {}

    double number();
    double fortune();  ///< money, which interest may take beyond `LARGEST`
    int whole() { return toWhole(number()); }
    double amount() { return std::max(0., number()); }  ///< for what cannot be negative
    double positiveOr(double otherwise) {               ///< for a divisor
        const double saved = number();
        return saved > 0 ? saved : otherwise;
    }
    bool flag() { return number() == 1; }
    Point point();  ///< in the world
    Rect rect();    ///< may be endless
    std::string text();
    std::vector<double> numbers();
    int count(size_t cellsOfEach = 1);  ///< how many entries follow, each at least `cellsOfEach` long
    void skip(size_t cells);

    /// The next cells, as a save of their own: whoever reads them cannot stray into what follows.
    SaveReader part(size_t cells);

    /// A field introduced with `version`; an older save has no cell for it and gives the default.
    double numberSince(std::string_view version, double otherwise = 0) {
        return isAtLeast(version) ? number() : otherwise;
    }
    bool isAtLeast(std::string_view version) const { return isSaveVersionIsAtLeast(version_, version); }

    const std::string& version() const { return version_; }
    size_t position() const { return position_; }
    void moveTo(size_t position);
    size_t left() const { return position_ < cells_.size() ? cells_.size() - position_ : 0; }
    bool isDamaged() const { return isDamaged_; }
    void markDamaged() { isDamaged_ = true; }

private:
    std::span<const double> cells_;
    std::string version_;
    size_t position_;
    bool isDamaged_ = false;
};
