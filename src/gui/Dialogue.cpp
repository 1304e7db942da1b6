/*
 * Gives dialogues a backdrop, made on first use and resized on later calls, and a vertical spread
 * that follows the screen's height.
 */
#include "gui/Dialogue.h"

#include "gui/colors.h"
#include "localparams/ConstLibrary.h"

Ref<Image> Dialogue::buildBackdrop() {
    const Ref<Image> backdrop = make<Image>();
    backdrop->setTint(Colors::NIGHT);
    return backdrop;
}

void Dialogue::coverScreen() {
    if (!backdrop_) addAt(backdrop_ = buildBackdrop(), 0);
    backdrop_->setSize(ConstLibrary::gameWidth(), ConstLibrary::gameHeight());
}

double Dialogue::spread(double fromMiddle) {
    constexpr double MOST = 1.4;  // on taller screens the parts would lie too far apart
    const double height = ConstLibrary::gameHeight();
    // With a height of 1500 and a fitterHeight of 1000, 1.5 is cut to 1.4, so 100 gives 750 + 140
    // = 890.
    return height / 2 + fromMiddle * std::min(height / ConstLibrary::fitterHeight(), MOST);
}
