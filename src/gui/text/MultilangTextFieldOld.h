#pragma once

#include "gui/text/DrawnText.h"

/// The texts of the world, of messages and dialogs: centred lines that shrink to the field's width, or wrap
/// at it. Shows texts as they are; callers translate.
class MultilangTextFieldOld : public DrawnText {
public:
    /// A field with an English key follows the language: after each change it shows the key's translation.
    MultilangTextFieldOld(double width, std::string_view text, int fontSize, uint32_t color = 0,
                          std::string englishString = {}, const Shadow& shadow = {});

    /// With `isNumber`, characters that cannot belong to a number become blanks.
    void showText(std::string_view text, bool mustUseBuiltSize = true, bool isNumber = false);
    void updateLang() override;

    // These apply from the next text on. A text that does not shrink to the width wraps there, or is cropped.
    void setTextDims(double width) { set(width_, width); }
    void setAdjustSize2Width(bool mustShrink) { set(mustShrink_, mustShrink); }
    void setCropSize2Width(bool mustCrop) { set(mustCrop_, mustCrop); }

    /// Holds until a text is shown with `mustUseBuiltSize`.
    void setFontSize(int size, bool mustRebuild = false);

    int getFontSize() const { return fontSize_; }
    double getTextWidth() const { return textWidth_; }
    double getVisLinesHeight() const;

private:
    template <class T>
    void set(T& property, T value) {
        isStale_ |= property != value;
        property = value;
    }
    void layOut();

    const int builtSize_;
    int fontSize_, sizeBeforeShrinking_ = 0;
    double width_;
    bool mustShrink_ = true, mustCrop_ = false;
    bool isStale_ = true;  // the text would now look different
    std::string englishString_;
    double textWidth_ = 0;  // of the widest line
};

class ShadowedTextFieldOld : public MultilangTextFieldOld {
public:
    ShadowedTextFieldOld(double width, std::string_view text, int fontSize, uint32_t color = 0xFFFFFF,
                         uint32_t shadowColor = 0, std::string englishString = {})
        : MultilangTextFieldOld(width, text, fontSize, color, std::move(englishString), {1.6, shadowColor, 1}) {}

    double getVisLinesHeight() const { return std::floor(MultilangTextFieldOld::getVisLinesHeight() + 1.6); }
};
