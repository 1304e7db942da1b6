#pragma once

#include "gui/colors.h"
#include "platform/Sprite.h"

class Image;
class ShadowedTextFieldOld;

/// A figure or a word that can be read on any ground: it stands on a dark plate, which is as wide as it needs.
class NumberPlate : public Sprite {
public:
    explicit NumberPlate(int fontSize = 24, uint32_t color = Colors::CHALK);
    ~NumberPlate() override;

    void show(std::string_view text, bool isNumber = true);

private:
    Ref<Image> plate_;
    Ref<ShadowedTextFieldOld> text_;
};
