#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "localparams/ConstLibrary.h"

TutSprite::TutSprite() {
    add(card_);
    card_->closeButton->upFunction = [this](BasicButton*) { isActive = false; };
}

Point TutSprite::screenSize() { return Point(ConstLibrary::gameWidth(), ConstLibrary::gameHeight()); }

void TutSprite::doStep(double seconds) {
    age_ += seconds;
    teach(seconds);
    card_->doStep(seconds);
    const double toCome = std::pow(std::max(0., 1 - age_ / .35), 3);
    card_->moveTo(screenSize().x / 2, (cardTop_ ? *cardTop_ + card_->getTallness() : screenSize().y) + 200 * toCome);
    card_->setAlpha(1 - toCome);
}
