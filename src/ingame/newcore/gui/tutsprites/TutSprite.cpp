#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "localparams/ConstLibrary.h"

TutSprite::TutSprite() {
    add(card_);
    card_->closeButton->upFunction = [this](BasicButton*) { isActive = false; };
}

// On a wide screen there is no room under the machines: it is smaller there, and keeps to the corner.
Rect TutSprite::getHomeOfCard() const {
    const Point screen = ConstLibrary::gameSize();
    const double scale = screen.x > screen.y ? .7 : 1;
    return {0, screen.y - scale * card_->getTallness(), scale * SpeechCard::WIDTH, screen.y};
}

void TutSprite::doStep(double seconds) {
    age_ += seconds;
    teach(seconds);
    card_->doStep(seconds);
    const Rect home = getHomeOfCard();
    const double toCome = std::pow(std::max(0., 1 - age_ / .35), 3);
    card_->setScale(home.width() / SpeechCard::WIDTH);
    card_->moveTo(home.center().x, cardTop_.value_or(home.top) + home.height() + 200 * toCome);
    card_->setAlpha(1 - toCome);
}
