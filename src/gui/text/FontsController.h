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

    /// Chinese, Japanese and Korean each have an atlas of their own, which only their readers need. Texts are laid out
    /// right after a change of the language, so it cannot be left to the background.
    static void loadLettersOf(std::string_view languageCode);
};
