#pragma once

#include "gui/text/DrawnText.h"

enum class WrapMode {
    Normal,
    Crop,  ///< what goes beyond the last line is left out
    Scale  ///< a text with too many lines is drawn smaller
};

struct TextStyle {
    double maxWidth = 500;
    double boxHeight = 0;  ///< if given, the text shrinks to fit, and stands around its origin instead of below it
    int maxLines = -1;     ///< for `Crop` and `Scale`; -1 is no limit
    double fontScale = 1;  ///< at 1, lines stand 45 units apart
    uint32_t color = 0xFFFFFF;
    TextAlign align = TextAlign::Center;
    WrapMode wrapMode = WrapMode::Normal;
    bool isTranslatable = true;
    bool followsLanguage = false;  ///< changes as soon as the player picks another language
};

/// The texts of buttons and message boxes: translates what it is given, wraps it and keeps it within its
/// limits.
class MultilangTextField : public DrawnText {
public:
    MultilangTextField(std::string_view text, Point position, const TextStyle& style, const Shadow& shadow = {});

    void showText(std::string_view text);
    void updateLang() override { showText(untranslatedText_); }
    void getRemovedFromTranslatableList();  ///< from now on shows texts as they are

    /// A piece of a text in a colour of its own, or in the field's.
    struct Piece {
        std::string text;
        std::optional<uint32_t> color = {};
    };
    void showTextsOfDifferentColors(const std::vector<Piece>& pieces, bool mustAlwaysRebuild = false);

    // Rebuilding a text in several colours leaves it in one.
    void setMaxTextWidth(double width, bool mustRebuild = true) { set(style_.maxWidth, width, mustRebuild); }
    void setMaxTextLines(int lines, bool mustRebuild = true) { set(style_.maxLines, lines, mustRebuild); }
    void setWordWrapMode(WrapMode mode, bool mustRebuild = true) { set(style_.wrapMode, mode, mustRebuild); }
    void setMyFontScale(double scale, bool mustRebuild = true) { set(style_.fontScale, scale, mustRebuild); }

    // These apply from the next text on.
    void setTextAlign(TextAlign align) { style_.align = align; }
    void setAdditionalLetterSpacing(double spacing) { additionalLettersSpacing_ = spacing; }
    void setAdditionalSymbolScale(double scale) { additionalSymbolScale_ = scale; }

    double getMaxTextWidth() const { return style_.maxWidth; }
    double getTextHeight() const { return textHeight_; }
    double getSingleLineHeight() const;

private:
    template <class T>
    void set(T& property, T value, bool mustRebuild) {
        property = value;
        if (mustRebuild) build();
    }
    void build();

    TextStyle style_;
    std::string untranslatedText_;
    double fontScaleMod_ = 1;  // below 1 for a text that had to shrink
    double additionalSymbolScale_ = 1, additionalLettersSpacing_ = 0;
    double textHeight_ = 30;
};

class ShadowedTextField : public MultilangTextField {
public:
    ShadowedTextField(std::string_view text, Point position, const TextStyle& style, uint32_t shadowColor = 0)
        : MultilangTextField(text, position, style, {2, shadowColor, .5}) {}

    double getTextHeight() const { return MultilangTextField::getTextHeight() + 2; }
};

MultilangTextField* addText(Sprite& to, std::string_view text, const TextStyle& style, Point at = {});
ShadowedTextField* addShadowedText(Sprite& to, std::string_view text, const TextStyle& style, Point at = {});
