/*
 * Shows rows of coloured text on stripes, building them anew only when the number of rows changes
 * and otherwise just replacing the texts.
 */
#include "ingame/newcore/gui/menu/ParamLines.h"

#include "ingame/newcore/gui/menu/menuLook.h"
#include "managers/Assets.h"
#include "service/display.h"

using namespace MenuLook;

constexpr double LINE = 32;

void ParamLines::show(const std::vector<Line>& lines) {
    if (lines.size() != texts_.size()) {
        removeAll();
        texts_.clear();
        for (size_t i = 0; i < lines.size(); ++i) {
            // Half a line is added to reach the middle of each row: 16, 48, 80 for the first
            // three.
            const double y = LINE * (double(i) + .5);
            const Ref<Image> stripe = Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this, 0, y);
            stripe->setSize(width_, LINE);
            stripe->setTint(0x101B20);
            stripe->setAlpha(i % 2 ? .35 : .7);
            texts_.push_back(addShadowedText(*this, "", line(24, width_ - 16, WHITE), {0, y}));
        }
    }
    for (size_t i = 0; i < lines.size(); ++i) texts_[i]->showTextsOfDifferentColors(lines[i]);
}

double ParamLines::getLinesHeight() const { return LINE * double(texts_.size()); }
