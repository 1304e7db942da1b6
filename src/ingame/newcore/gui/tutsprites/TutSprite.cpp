#include "ingame/newcore/gui/tutsprites/TutSprite.h"

#include "gui/buttons/SmallButton.h"
#include "gui/elements/AchToastShower.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/placing/PinVisualization.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "localparams/ConstLibrary.h"
#include "service/plane.h"

TutSprite::TutSprite() {
    add(card_);
    card_->closeButton->upFunction = [this](BasicButton*) { isActive = false; };
}

void TutSprite::doStep(double seconds) {
    toRead_ = ButtonHintTab::findShownIn(parent());
    if (const auto window = MenuController::menu->findOpenWindow()) toRead_.push_back(*window);
    mustBeSeen_ = toRead_;
    for (const Rect& place : TouchController::controller->placesInUse()) mustBeSeen_.push_back(place);
    if (const DraggedGroup* const carried = game().theOnlyDraggedGroup) keepInSight(*carried->mainMachine);
    for (const PinVisualization* mark : game().world().visualization->getVisPins())
        mustBeSeen_.push_back(mark->boundsIn(nullptr));
    teach(seconds);
    card_->doStep(seconds);
    placeCard(seconds);
}

bool TutSprite::needs(const Rect& screen) const {
    const bool isPointing =
        cue_.gesture != Cue::NONE && Routines::addFrameAroundRect(screen, InterfaceButton::RADIUS).contains(cue_.at);
    return isPointing || (card_->visible() && card_->boundsIn(nullptr).meets(screen));
}

static Rect findBody(const Machine& machine) {
    const auto* const planned = as<const PlannedMachineSlot>(&machine);
    return planned ? planned->getFrame() : machine.getIntersectingRect();
}

void TutSprite::keepInSight(const Machine& machine) {
    if (MenuController::menu->findOpenWindow()) return;  // the player reads that, not the world behind it
    const Matrix toScreen = machine.world().visualization->matrixTo(nullptr);
    const Rect body = findBody(machine);
    mustBeSeen_.push_back(body.isEmpty() ? machine.boundsIn(nullptr) : toScreen(body));
    if (!machine.figureRect.isEmpty()) mustBeSeen_.push_back(toScreen(machine.figureRect + machine.position()));
}

// It stands at either side or, where the screen is wide, in the middle, at one of a few heights. On a wide screen there is
// no room under the machines: it is smaller there. It leaves the upper edge to the small plates if it can, which don't come
// while the player is busy. With new words it may go anywhere; under the same words it goes the sooner the more it hides,
// and so neither for trifles nor for what only passes.
void TutSprite::placeCard(double seconds) {
    constexpr int HEIGHTS = 9;
    constexpr double ACROSS[] = {0, 1, .5};
    constexpr double TRIFLE = .02, PATIENCE = .05;
    // Beside what must be seen. However many machines are behind an open window, they don't push the card onto it.
    const double interest = MenuController::menu->findOpenWindow() ? .01 : .1;
    const Point screen = ConstLibrary::gameSize();
    const double scale = screen.x > screen.y ? std::min(.7, screen.x / 2 / SpeechCard::WIDTH) : 1;
    const double width = scale * card_->getWidth(), height = scale * (card_->getTallness() + getHeightAboveCard());
    const double top = MenuController::menu->findRoomFor(height), bottom = screen.y - height;
    const auto findArea = [&](size_t place) {
        const double across = ACROSS[place / HEIGHTS], rise = double(place % HEIGHTS) / (HEIGHTS - 1);
        return Rect::at(across * (screen.x - width), bottom + rise * (top - bottom), width, height);
    };

    const World& world = game().world();
    std::vector<Rect> ofInterest = world.momentaryButtonsController->findPlacesOfInterest();
    const Matrix toScreen = world.visualization->matrixTo(nullptr);
    for (const Machine* machine : world.objects) ofInterest.push_back(toScreen(findBody(*machine)));
    if (game().stateCode() == GameState::Normal)
        ofInterest.push_back(Rect::at(0, top, screen.x, AchToastShower::SIZE.y));
    std::array<double, std::size(ACROSS) * HEIGHTS> hidden;
    for (size_t place = 0; place < hidden.size(); ++place)
        hidden[place] = Routines::countHidden(findArea(place), mustBeSeen_) +
                        interest * Routines::countHidden(findArea(place), ofInterest);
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
