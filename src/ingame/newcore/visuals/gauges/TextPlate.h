#pragma once

#include "gui/colors.h"
#include "platform/Sprite.h"

class Image;
class ShadowedTextFieldOld;

/// A number that can be read on any background: it stands on a dark plate, which is as wide as the number needs.
class TextPlate : public Sprite {
public:
    explicit TextPlate(int fontSize = 24, uint32_t color = Colors::CHALK);
    ~TextPlate() override;

    void showNumber(std::string_view number);

private:
    Ref<Image> plate_;
    Ref<ShadowedTextFieldOld> text_;
};
