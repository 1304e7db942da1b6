/*
 * Turns text_ into placed letters in two passes, then draws them. breakLines makes a letter for
 * each symbol and decides where lines begin; placeLines gives the letters their positions and
 * computes box_, which drawSelf checks before it draws. placeLines has to follow breakLines, and
 * as the steps already contain wrapping.scale, letterScale_ must match it.
 */
#include "gui/text/DrawnText.h"

#include "globals/GameLanguage.h"
#include "gui/text/FontsController.h"
#include "platform/Painter.h"
#include "service/texts.h"

static constexpr double LETTER_GAP = 2, EDGE = -12;

// The list holds plain pointers, and one left behind would outlive this text.
DrawnText::~DrawnText() { std::erase(GameLanguage::allTextFields, this); }

// A last line that begins past the last letter is empty and not counted: one letter and a line
// break give lines from 0 and 2 with 2 letters, so the result is 1. An empty text gives 0.
int DrawnText::getTextLines() const { return int(lines_.size()) - (lines_.back().first == letters_.size()); }

void DrawnText::setTextColor(uint32_t color) {
    // Kept as well as set on the letters, because a later breakLines makes new ones from it.
    color_ = color;
    for (Letter& letter : letters_) letter.color = color;
    changed();
}

void DrawnText::breakLines(const Wrapping& wrapping) {
    letters_.clear();
    lines_.assign(1, {});
    isWordCut_ = false;
    size_t word = 0;  // where the latest one begins
    for (std::string_view rest = text_; !rest.empty();) {
        const std::string_view symbol = Routines::takeSymbol(rest);
        const FontsController::Glyph glyph = FontsController::getGlyph(symbol);
        const bool isBreak = symbol == "\n";
        const bool isGap = isBreak || symbol == " " || (glyph.isMissing && !wrapping.showsUnknown);
        const double step = (glyph.width() + LETTER_GAP + wrapping.spacing) * wrapping.scale;
        letters_.push_back({isGap ? nullptr : glyph.picture, step, color_, {}});
        const size_t next = letters_.size();
        if (isBreak) {
            lines_.push_back({next, 0});
            continue;
        }

        Line& line = lines_.back();
        line.width += step;
        const bool mayEnd = Routines::mayEndLineAfter(symbol, rest, wrapping.hyphens);
        if (line.width > wrapping.width) {
            if (lines_.size() >= wrapping.maxLines) break;
            // A word that does not fit moves down as a whole, unless it ends here or has the line to itself.
            const bool isLast = rest.empty() || rest[0] == '\n';
            // With mayStickOut the word stays if this letter ends it; without it, only a symbol
            // that may end a line and is not eastern can overrun.
            const bool isOver =
                wrapping.mayStickOut ? isLast || rest[0] == ' ' : mayEnd && !Routines::isEastern(symbol);
            // A word that begins the line, or follows a single leading symbol, gains nothing by
            // moving down, so it is cut after this letter.
            const bool isAlone = word <= line.first + 1;
            isWordCut_ |= isAlone && !isOver;
            const size_t first = isOver || isAlone ? next : word;
            // If the text or paragraph ends with this letter and nothing moves down, no empty line
            // is added.
            if (first < next || !isLast) {
                // With steps of 10 and a width of 45, "ab cdef" overruns at d: word is 3 and next
                // is 5, so c and d take their 20 to the new line and the old one keeps 30.
                double width = 0;
                for (size_t i = first; i < next; ++i) width += letters_[i].step;
                // Done before push_back, which may move the elements and leave the reference
                // invalid.
                line.width -= width;
                lines_.push_back({first, width});
            }
        }
        // Comes last, because the wrapping above needs the start of the word that this symbol
        // belongs to.
        if (mayEnd) word = next;
    }
}

void DrawnText::placeLines(double top, double lineHeight, TextAlign align) {
    std::optional<Rect> box;
    for (size_t i = 0; i < lines_.size(); ++i) {
        const size_t end = i + 1 < lines_.size() ? lines_[i + 1].first : letters_.size();
        std::span<Letter> line(letters_.data() + lines_[i].first, letters_.data() + end);
        // Gaps at the ends of a line would push it aside.
        while (!line.empty() && !line.front().picture) line = line.subspan(1);
        while (!line.empty() && !line.back().picture) line = line.first(line.size() - 1);
        // An empty line draws nothing but still takes its height, as i counts on.
        if (line.empty()) continue;

        // The last letter counts with its picture's width in place of its step, so the gap after
        // it does not shift the line.
        double width = line.back().picture->width() * letterScale_ - line.back().step;
        for (const Letter& letter : line) width += letter.step;
        const double edge = std::trunc(EDGE * letterScale_);
        const double left = align == TextAlign::Left ? edge : align == TextAlign::Right ? edge - width : -width / 2;
        Point pen{left, top + double(i) * lineHeight};
        for (Letter& letter : line) {
            letter.position = pen;
            pen.x += letter.step;
            if (!letter.picture) continue;
            const Rect area = Rect::at(letter.position.x, pen.y, letter.picture->width() * letterScale_,
                                       letter.picture->height() * letterScale_);
            box = box ? box->joined(area) : area;
        }
    }
    box_ = box.value_or(Rect{});
    // drawSelf skips a text whose box_ is out of sight, so the box has to take in the shadow too.
    if (shadow_.alpha > 0) box_.right += shadow_.offset, box_.bottom += shadow_.offset;
    changed();
}

void DrawnText::drawSelf(Painter& painter, const Matrix& view, double alpha) {
    if (!painter.sees(view(box_))) return;
    const auto draw = [&](const Letter& letter, double offset, uint32_t color) {
        if (!letter.picture) return;
        const Rect& filled = letter.picture->filled();
        const Rect area = Rect::at(letter.position.x + offset + filled.left * letterScale_,
                                   letter.position.y + offset + filled.top * letterScale_,
                                   filled.width() * letterScale_, filled.height() * letterScale_);
        painter.quad(letter.picture->page()->handle(), view, area, letter.picture->onPage(), color,
                     letter.picture->height() * letterScale_);
    };
    // The shadows are all drawn first, so that none falls on a neighbouring letter.
    if (shadow_.alpha > 0)
        for (const Letter& letter : letters_)
            draw(letter, shadow_.offset, Painter::tinted(shadow_.color, alpha * shadow_.alpha));
    for (const Letter& letter : letters_) draw(letter, 0, Painter::tinted(letter.color, alpha));
}
