#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/placing/PinVisualization.h"
#include "localparams/ConstLibrary.h"
#include "service/plane.h"

TutSprite::TutSprite() {
    add(card_);
    card_->closeButton->upFunction = [this](BasicButton*) { isActive = false; };
}

void TutSprite::doStep(double seconds) {
    mustBeSeen_ = ButtonHintTab::findShownIn(parent());
    if (const auto window = MenuController::menu->findOpenWindow()) mustBeSeen_.push_back(*window);
    for (const Rect& place : TouchController::controller->placesInUse()) mustBeSeen_.push_back(place);
    teach(seconds);
    card_->doStep(seconds);
    placeCard(seconds);
}

bool TutSprite::needs(const Rect& screen) const {
    const bool isPointing =
        cue_.gesture != Cue::NONE && Routines::addFrameAroundRect(screen, InterfaceButton::RADIUS).contains(cue_.at);
    return isPointing || (card_->visible() && card_->boundsIn(nullptr).meets(screen));
}

void TutSprite::keepInSight(const Machine& machine) {
    if (MenuController::menu->findOpenWindow()) return;  // the player reads that, not the world behind it
    const VisibleWorld& view = *machine.world().visualization;
    const Rect body = machine.getIntersectingRect();  // a planned place has none, only what is written there
    mustBeSeen_.push_back(body.isEmpty() ? machine.boundsIn(nullptr) : view.matrixTo(nullptr)(body));
    for (const PinVisualization* mark : view.getVisPins()) mustBeSeen_.push_back(mark->boundsIn(nullptr));
}

// On a wide screen there is no room under the machines: it is smaller there. In the upper corners it leaves the place of
// the small plates free, which don't come while the player is busy; and it does not go to and fro for trifles.
void TutSprite::placeCard(double seconds) {
    constexpr double OF_INTEREST = .05, TRIFLE = .1;  // beside what must be seen
    const Point screen = ConstLibrary::gameSize();
    const double scale = screen.x > screen.y ? std::min(.7, screen.x / 2 / SpeechCard::WIDTH) : 1;
    const double width = scale * card_->getWidth(), height = scale * (card_->getTallness() + getHeightAboveCard());
    const double plates = game().stateCode() == GameState::Normal ? AchToastShower::SIZE.y : 0;
    const double top = MenuController::menu->findRoomFor(height + plates) + plates;
    const double right = screen.x - width, bottom = screen.y - height, middle = (top + bottom) / 2;
    const Point places[] = {{0, bottom}, {right, bottom}, {right, top}, {0, top}, {0, middle}, {right, middle}};

    const std::vector<Rect> ofInterest = game().world().momentaryButtonsController->findPlacesOfInterest();
    const auto weigh = [&](size_t place) {
        const Rect area = Rect::at(places[place].x, places[place].y, width, height);
        return Routines::countHidden(area, mustBeSeen_) + OF_INTEREST * Routines::countHidden(area, ofInterest);
    };
    size_t best = place_.value_or(0);
    for (size_t place = 0; place < std::size(places); ++place)
        if (weigh(place) < weigh(best) - (place_ ? TRIFLE : 0)) best = place;
    sinceMoved_ = std::exchange(place_, best) == best ? sinceMoved_ + seconds : 0;

    const double toCome = std::pow(std::max(0., 1 - sinceMoved_ / .35), 3);
    card_->setScale(scale);
    card_->moveTo(places[best] + Point{scale * SpeechCard::WIDTH / 2, height + 200 * toCome});
    card_->setAlpha(1 - toCome);
}
