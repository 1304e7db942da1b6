/*
 * Writes a number on a plate and fits the plate to it.
 */
#include "ingame/newcore/visuals/gauges/TextPlate.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "managers/Assets.h"
#include "service/display.h"

TextPlate::TextPlate(int fontSize, uint32_t color)
    : plate_(Routines::buildImageFromTexture(Assets::ART_NUMBERPLATE, this)),
      text_(add(make<ShadowedTextFieldOld>(200, "", fontSize, color, Colors::INK))) {
    touchable = false;
    plate_->setBorder(12);
    plate_->setHeight(1.4 * fontSize);
}

TextPlate::~TextPlate() = default;

void TextPlate::showNumber(std::string_view number) {
    text_->showText(number, true, true);
    // Measured after the text is set. At font size 24 the plate is 33.6 high and about 23.5 wider
    // than the text.
    plate_->setWidth(text_->getTextWidth() + .7 * plate_->height());
}
