#pragma once

class Texture;

/// Finds the pictures of characters in the fonts' atlases.
class FontsController {
public:
    struct Glyph {
        Texture* picture;  ///< of a character that the fonts lack, a box that stands for it
        bool isMissing;
        double width() const;
    };
    static Glyph getGlyph(std::string_view symbol);
};
