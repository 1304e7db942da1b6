#pragma once

#include <span>

#include "platform/DisplayObject.h"

/// A text as it stands on the screen: a picture for each character, and a shadow of them all if wanted. The
/// fields built on it decide where the letters go.
class DrawnText : public DisplayObject {
public:
    struct Shadow {
        double offset = 0;  ///< to the right and down
        uint32_t color = 0;
        double alpha = 0;
    };

    const std::string& getCurrentText() const { return text_; }
    void setTextColor(uint32_t color);

protected:
    struct Letter {
        Ref<Texture> picture;  // nothing for a gap
        double width;
        Point position;
        uint32_t color;
    };

    DrawnText(uint32_t color, const Shadow& shadow) : color_(color), shadow_(shadow) { touchable = false; }

    /// What is to be seen of a line: without the gaps at its ends, which would push it aside.
    std::span<Letter> visiblePart(size_t first, size_t end);

    void lettersMoved();  // to be called when all are in place
    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;
    Rect cover(const Matrix& view) const override { return view(box_); }

    std::string text_;
    std::vector<Letter> letters_;
    double letterScale_ = 1;
    uint32_t color_;

private:
    const Shadow shadow_;
    Rect box_;
};
