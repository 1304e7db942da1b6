#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "localparams/ConstLibrary.h"
#include "service/plane.h"

TutSprite::TutSprite() {
    add(card_);
    card_->closeButton->upFunction = [this](BasicButton*) { isActive = false; };
}

Rect TutSprite::findOnScreen(const Machine& machine) {
    return machine.world().visualization->matrixTo(nullptr)(machine.getIntersectingRect());
}

// At the foot of the screen, or half a screen higher where it would hide what the butler speaks of, or a kit that is
// being placed. With a scene it is smaller; on a wide screen, with less room under the machines, it is smallest.
Rect TutSprite::findPlaceOfCard() const {
    constexpr double CAPTION_OF_KIT = 150;
    const Point screen = ConstLibrary::gameSize();
    const double scale = screen.x > screen.y ? .7 : sceneHeight_ > 0 ? .85 : 1;
    const double height = scale * (card_->getTallness() + sceneHeight_);
    const Rect low = Rect::at(0, screen.y - height, scale * SpeechCard::WIDTH, height);
    const Rect high = low + Point{0, -screen.y / 2};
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
