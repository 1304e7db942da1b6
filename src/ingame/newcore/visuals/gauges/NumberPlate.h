#pragma once

#include "gui/colors.h"
#include "platform/Sprite.h"

class Image;
class ShadowedTextFieldOld;

/// A figure that can be read on any ground: it stands on a dark plate, which is as wide as it needs.
class NumberPlate : public Sprite {
public:
    explicit NumberPlate(int fontSize = 24, uint32_t color = Colors::CHALK);
    ~NumberPlate() override;

    void show(std::string_view number);

private:
    Ref<Image> plate_;
    Ref<ShadowedTextFieldOld> text_;
};
