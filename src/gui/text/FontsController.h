#pragma once

class Texture;

/// Finds the pictures of characters in the fonts' atlases.
class FontsController {
public:
    struct Glyph {
        Texture* picture;  ///< a box for a character that the fonts lack
        bool isMissing;
        double width() const;
    };
    static Glyph getGlyph(std::string_view symbol);

    /// Chinese, Japanese and Korean each have an atlas of their own, which only their readers need. It is loaded at
    /// once, not in the background, as texts are laid out right after a change of the language.
    static void loadLettersOf(std::string_view languageCode);
};
