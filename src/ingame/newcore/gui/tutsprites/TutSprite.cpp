#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "localparams/ConstLibrary.h"
#include "service/plane.h"

TutSprite::TutSprite() {
    add(card_);
    card_->closeButton->upFunction = [this](BasicButton*) { isActive = false; };
}

bool TutSprite::needs(const Rect& screen) const {
    const bool isPointing =
        cue_.gesture != Cue::NONE && Routines::addFrameAroundRect(screen, InterfaceButton::RADIUS).contains(cue_.at);
    return isPointing || (card_->visible() && card_->boundsIn(nullptr).meets(screen));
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
