#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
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

// It stands at either side, at one of a few heights. On a wide screen there is no room under the machines: it is smaller
// there. In the upper corners it leaves the place of the small plates free, which don't come while the player is busy.
// With new words it may go anywhere; under the same words it goes the sooner the more it hides, and so neither for trifles
// nor for what only passes.
void TutSprite::placeCard(double seconds) {
    constexpr int HEIGHTS = 5;
    constexpr double OF_INTEREST = .1, TRIFLE = .05, PATIENCE = .2;  // beside what must be seen
    const Point screen = ConstLibrary::gameSize();
    const double scale = screen.x > screen.y ? std::min(.7, screen.x / 2 / SpeechCard::WIDTH) : 1;
    const double width = scale * card_->getWidth(), height = scale * (card_->getTallness() + getHeightAboveCard());
    const double plates = game().stateCode() == GameState::Normal ? AchToastShower::SIZE.y : 0;
    const double top = MenuController::menu->findRoomFor(height + plates) + plates, bottom = screen.y - height;
    const auto findArea = [&](size_t place) {
        const double rise = double(place / 2) / (HEIGHTS - 1);
        return Rect::at(place % 2 ? screen.x - width : 0, bottom + rise * (top - bottom), width, height);
    };

    const World& world = game().world();
    std::vector<Rect> ofInterest = world.momentaryButtonsController->findPlacesOfInterest();
    for (const Machine* machine : world.objects)
        if (is<const Cogwheel>(machine))
            ofInterest.push_back(world.visualization->matrixTo(nullptr)(machine->getIntersectingRect()));
    std::array<double, 2 * HEIGHTS> hidden;
    for (size_t place = 0; place < hidden.size(); ++place)
        hidden[place] = Routines::countHidden(findArea(place), mustBeSeen_) +
                        OF_INTEREST * Routines::countHidden(findArea(place), ofInterest);
    const size_t best = size_t(std::ranges::min_element(hidden) - hidden.begin());
    const double gain = hidden[place_] - hidden[best];
    unease_ = gain > TRIFLE ? unease_ + gain * seconds : 0;
    sinceMoved_ += seconds;
    if (unease_ > (card_->hasJustSpoken() ? 0 : PATIENCE)) {
        place_ = best;
        sinceMoved_ = unease_ = 0;
    }

    const double toCome = std::pow(std::max(0., 1 - sinceMoved_ / .35), 3);
    const Rect area = findArea(place_);
    card_->setScale(scale);
    card_->moveTo({area.left + scale * SpeechCard::WIDTH / 2, area.bottom + 200 * toCome});
    card_->setAlpha(1 - toCome);
}
