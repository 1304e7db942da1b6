#pragma once

#include <span>

#include "platform/DisplayObject.h"

enum class TextAlign { Left, Center, Right };

/// A text as it stands on the screen: a picture for each character, in lines, and a shadow of them all if wanted. The
/// fields built on it choose the size, and say what becomes of a text that is too long.
class DrawnText : public DisplayObject {
public:
    struct Shadow {
        double offset = 0;  ///< to the right and down
        uint32_t color = 0;
        double alpha = 0;
    };

    ~DrawnText() override;

    const std::string& getCurrentText() const { return text_; }
    int getTextLines() const;
    void setTextColor(uint32_t color);
    virtual void updateLang() = 0;  ///< called for those in `GameLanguage::allTextFields`

protected:
    struct Letter {
        Ref<Texture> picture;  // nothing for a gap
        double step;           // to the next one
        uint32_t color;
        Point position;
    };
    struct Line {
        size_t first;  // index of its first letter
        double width;
    };
    struct Wrapping {
        double width;                   // that a line may take
        double scale, spacing = 0;      // of the letters; extra room after each of them
        size_t maxLines = SIZE_MAX;     // what goes beyond the last one is left out
        std::string_view hyphens = {};  // a line may end after them, as it may after a space
        bool mayStickOut = true;        // a word may overrun the line by its last letter
        bool showsUnknown = true;       // characters that the fonts lack are shown as a box
    };

    DrawnText(uint32_t color, const Shadow& shadow) : color_(color), shadow_(shadow) { touchable = false; }

    void breakLines(const Wrapping& wrapping);
    void placeLines(double top, double lineHeight, TextAlign align);

    std::string text_;
    std::vector<Letter> letters_;
    std::vector<Line> lines_{{}};
    bool isWordCut_ = false;  // a word did not fit even on a line of its own
    double letterScale_ = 1;
    uint32_t color_;

private:
    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;
    Rect cover(const Matrix& view) const override { return view(box_); }

    const Shadow shadow_;
    Rect box_;
};
