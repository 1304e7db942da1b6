/*
 * Shows a number on a row of digit cells and counts towards each new value for half a second.
 * showValue sets the target, doAnimStep moves the shown value, and draw turns it into text and
 * lays that out. Minus sign and decimal point are clips of their own and take up no cell; a suffix
 * of letters shares the last one.
 */
#include "ingame/newcore/visuals/earliest/SegmentedTableau.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

namespace {
// The order is that of the clip's frames: a symbol's index here is its frame number.
constexpr std::string_view SYMBOLS = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ.-", LETTERS = SYMBOLS.substr(10, 26);
constexpr double PITCH = 23, COUNTING_TIME = .5;

Point placeOf(size_t cell) { return {PITCH * double(cell), -5}; }

Ref<Clip> buildSymbol(char symbol, Sprite* parent) {
    const Ref<Clip> clip = Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_DIGIT"), parent, 0, -5);
    clip->setFrame(int(SYMBOLS.find(symbol)));
    return clip;
}
}  // namespace

SegmentedTableau::SegmentedTableau(double x, double y, int numSegments) : numSegments_(size_t(numSegments)) {
    moveTo(x, y);
    for (size_t i = 0; i < numSegments_; ++i)
        Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_DIGITINFORMERBASE"), this, placeOf(i).x);
    // Made after all the bases, so that the symbols lie over them.
    for (size_t i = 0; i < numSegments_; ++i) cells_.push_back(buildSymbol('0', this));
    point_ = buildSymbol('.', this);
    minus_ = buildSymbol('-', this);
    draw(0);
}

SegmentedTableau::~SegmentedTableau() = default;

void SegmentedTableau::showValue(double value) {
    if (value == shownValue_) return;
    nextValue_ = value;
    timeLeft_ = COUNTING_TIME;
}

void SegmentedTableau::doAnimStep(double seconds) {
    if (timeLeft_ <= 0) return;
    timeLeft_ = std::clamp(timeLeft_ - seconds, 0., timeLeft_);
    // The rest is taken from the value now shown, not from the first one, so counting is quicker
    // than linear: from 0 to 100 in steps of .1 seconds it shows 20, 52, 81, 96 and 100. With no
    // time left, the result is the target, rounded to a whole number.
    const double value = std::floor(nextValue_ + (shownValue_ - nextValue_) * timeLeft_ / COUNTING_TIME + .5);
    if (std::exchange(shownValue_, value) != value) draw(value);
}

void SegmentedTableau::draw(double value) {
    std::string text = Routines::showNumberInAAFormat(value);
    if (text == shownText_) return;
    shownText_ = text;
    for (char& symbol : text) symbol = char(std::toupper(symbol));
    minus_->setVisible(std::erase(text, '-') > 0);
    // Found after the minus has gone, so it equals the number of digits before the point.
    const size_t point = text.find('.');
    std::erase(text, '.');

    const size_t firstLetter = std::min(text.find_first_of(LETTERS), text.size());
    const std::string suffix = text.substr(firstLetter);
    const size_t places = numSegments_ - !suffix.empty();
    text.resize(firstLetter);
    // Whole numbers are filled with zeros on the left, fractions on the right by the resize below:
    // in five cells, "42" becomes "00042" and "1.25M" becomes "1.250M". The resize also cuts off
    // decimals that don't fit.
    if (point == text.npos && text.size() < places) text.insert(0, places - text.size(), '0');
    if (point == text.npos && text.size() > places) text.assign(places, '9');  // or "1000M" would read "100M"
    text.resize(places, '0');

    for (const Ref<Clip>& cell : cells_) cell->setVisible(false);
    for (size_t i = 0; i < places; ++i) showSymbol(i, text[i], placeOf(i));
    point_->setVisible(point < places);
    // The point is drawn in the cell of the digit before it; where no digit would follow, it stays
    // hidden.
    if (point < places) point_->moveTo(placeOf(point - 1));

    // A long suffix: its first letter a little smaller, the others tiny, in a column beside it.
    const Point last = placeOf(places);
    if (suffix.size() == 1) showSymbol(places, suffix[0], last);
    if (suffix.size() > 1) showSymbol(places, suffix[0], last - Point{4, 5}, .88);
    for (size_t j = 1; j < suffix.size(); ++j)
        showSymbol(places + j, suffix[j], last + Point{4, 20 * double(j) / double(suffix.size() - 1) - 17}, .45);
}

void SegmentedTableau::showSymbol(size_t cell, char symbol, Point at, double scale) {
    // Cells are asked for in rising order without gaps, so a missing one is always the next. Those
    // made for a long suffix are kept, and draw hides them until they are needed again.
    if (cell == cells_.size()) cells_.push_back(buildSymbol(symbol, this));
    cells_[cell]->setVisible(true);
    cells_[cell]->setFrame(int(SYMBOLS.find(symbol)));
    cells_[cell]->moveTo(at);
    cells_[cell]->setScale(scale);
}
