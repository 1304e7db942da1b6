#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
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

Rect TutSprite::findOnScreen(Machine& machine) {
    return machine.world().visualization->matrixTo(nullptr)(machine.getBoundsOfBiggestPart());
}

// At the foot of the screen, or above what it would hide there: what he speaks of, or a kit in the hand. On a wide screen
// there is no room under the machines: it is smaller there, and keeps to the corner.
Rect TutSprite::findPlaceOfCard() const {
    constexpr double END_OF_NOTICES = 230, CAPTION_OF_KIT = 150;
    const Point screen = ConstLibrary::gameSize();
    const bool isWide = screen.x > screen.y;
    const double scale = isWide ? .7 : 1, height = scale * (card_->getTallness() + sceneHeight_);
    const Rect low = Rect::at(0, screen.y - height, scale * SpeechCard::WIDTH, height);
    const bool mayMeetNotices = !isWide && sceneHeight_ == 0;
    const double top = mayMeetNotices ? screen.y / 10 + END_OF_NOTICES : MenuController::menu->findRoomFor(height);
    const Rect high = low + Point{0, top - low.top};
    const auto wouldHide = [this, kit = game().theOnlyDraggedGroup.get()](const Rect& place) {
        return isAbout(place) ||
               (kit && Routines::addFrameAroundRect(findOnScreen(*kit->mainMachine), CAPTION_OF_KIT).meets(place));
    };
    return wouldHide(low) && !wouldHide(high) ? high : low;
}

void TutSprite::doStep(double seconds) {
    age_ += seconds;
    teach(seconds);
    card_->doStep(seconds);
    const Rect place = findPlaceOfCard();
    const double toCome = std::pow(std::max(0., 1 - age_ / .35), 3);
    card_->setScale(place.width() / SpeechCard::WIDTH);
    card_->moveTo(place.center().x, place.bottom + 200 * toCome);
    card_->setAlpha(1 - toCome);
}
