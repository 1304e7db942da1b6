/*
 * Keeps a planned amount until updateInformer, which rewrites the four wheels only if it has
 * changed.
 */
#include "ingame/newcore/visuals/gauges/DigInformer.h"

#include "service/formatting.h"

static constexpr double SPACING = 23;

// The whole part and the magnitude's letter always stay. Decimals are dropped if they are zeros or do not fit.
static std::string fitted(double value, size_t wheels) {
    // With four wheels, "12.50k" loses its last decimals and the bare point, becomes "12k" and is
    // padded to "012k". "1.50" ends as "01.5".
    std::string text = Routines::formatNumberInKSymbols(value, int(wheels));
    const size_t magnitude = std::isalpha(text.back()) ? 1 : 0;
    while (text.find('.') != text.npos) {
        const size_t last = text.size() - 1 - magnitude;
        if (text.size() <= wheels && text[last] != '0' && text[last] != '.') break;
        text.erase(last, 1);
    }
    return std::string(wheels - std::min(wheels, text.size()), '0') + text;
}

DigInformer::DigInformer() {
    for (Ref<DigitSegment>& wheel : wheels_) {
        wheel = make<DigitSegment>(SPACING);
        // count() is still the number of earlier wheels: they stand at -34.5, -11.5, 11.5 and
        // 34.5.
        wheel->setX((count() - 1.5) * SPACING);
        add(wheel);
    }
}

void DigInformer::updateInformer() {
    if (nextValue_ == std::exchange(shownValue_, nextValue_)) return;
    const std::string text = fitted(shownValue_, wheels_.size());
    for (size_t i = 0; i < wheels_.size(); ++i) wheels_[i]->showSymbol(text[i]);
}
