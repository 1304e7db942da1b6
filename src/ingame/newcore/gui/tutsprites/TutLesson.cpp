#include "ingame/newcore/gui/tutsprites/TutLesson.h"

#include "gui/buttons/SmallButton.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static constexpr double UNDER_HAND = 120, HALF_A_GLOVE = 35, FROM_EDGE = 90, BELOW_SHOP = 190;

TutLesson::TutLesson(VisibleWorld& view, Script script, BasicGameObject* subject)
    : view_(view), script_(std::move(script)), subject_(subject), wayButton_(make<SmallButton>(0)) {
    arrow_ = Routines::buildImageFromTexture(Assets::NEW_TUTSIDEARROW, wayButton_);
    wayButton_->upFunction = [this](BasicButton*) { view_.showWorldPointAtScreenCenter(place_, true); };
    add(wayButton_);
    add(hand_);
}

TutLesson::~TutLesson() = default;

void TutLesson::react2TouchAt(Point screen) {
    const double rim = cue_.gesture == Cue::TURN ? Routines::getDistBetweenPoints(cue_.at, cue_.to) : 0;
    if (!Routines::isDistBetweenPointsSmallerThan(screen, cue_.at, rim + UNDER_HAND)) return;
    ignoredFor_ = 0;
    if (cue_.gesture == Cue::TAP && !wayButton_->visible()) ++progress_.taps;
}

/// While the player is busy with something else, or has a kit in his hand, the lesson waits for him.
bool TutLesson::isIgnored(double seconds) {
    constexpr double PATIENCE = 60;
    if (!cue_.text.empty() && game().stateCode() == GameState::Normal) ignoredFor_ += seconds;
    return ignoredFor_ > PATIENCE && !Triggers::hasMadeNothing(game().world());
}

void TutLesson::teach(double seconds) {
    progress_.seconds += seconds;
    const bool isTooLate = subject_ && subject_->isQueued4Removal;
    const std::optional<Cue> next = isTooLate ? std::nullopt : script_(progress_);
    wasIgnored = next && isIgnored(seconds);
    isActive = next && !wasIgnored;
    const Cue::Gesture before = std::exchange(cue_, next.value_or(Cue{})).gesture;
    leadIntoSight();
    gestureAge_ = cue_.gesture == before ? gestureAge_ + seconds : 0;
    keepSubjectInSight();
    showHand();
    keepHandInSight();

    card_->setVisible(!cue_.text.empty());
    card_->say({cue_.text});
}

/// Its arm comes from where it can be seen and hides the least, above all no words.
void TutLesson::showHand() {
    constexpr double NO_WORDS = .2;
    const Rect screen = Rect::at(0, 0, ConstLibrary::gameWidth(), ConstLibrary::gameHeight());
    const auto weigh = [&](double lean) {
        double hidden = 0;
        for (const Point tip : {cue_.at, cue_.gesture == Cue::DRAG ? cue_.to : cue_.at})
            for (const double share : {.25, .5, .75, 1.}) {
                const Point arm = tip + TutHand::getReach(lean, share * TutHand::LENGTH);
                const Rect glove = Routines::addFrameAroundRect({arm.x, arm.y, arm.x, arm.y}, share * HALF_A_GLOVE);
                hidden += !screen.contains(arm);
                for (const Rect& words : toRead_) hidden += words.meets(glove);
                for (const Rect& thing : mustBeSeen_) hidden += NO_WORDS * thing.meets(glove);
            }
        return hidden;
    };
    hand_->lean = *std::ranges::min_element(TutHand::LEANS, {}, weigh);
    hand_->show(cue_, gestureAge_);
}

void TutLesson::keepSubjectInSight() {
    const Machine* const machine = as<Machine>(subject_);
    if (!machine || !(cue_.isInWorld || wayButton_->visible())) return;
    keepInSight(*machine);
    // The player may know a better purchase than the one he is shown.
    const auto purchases = machine->world().momentaryButtonsController->findPurchases();
    mustBeSeen_.insert(mustBeSeen_.end(), purchases.begin(), purchases.end());
}

void TutLesson::keepHandInSight() {
    if (cue_.gesture == Cue::NONE) return;
    const Rect finger{-UNDER_HAND / 2, -UNDER_HAND / 2, UNDER_HAND / 2, UNDER_HAND / 2};
    mustBeSeen_.push_back(finger + (cue_.at + TutHand::getReach(hand_->lean, TutHand::LENGTH)));
    if (cue_.to != Point{} && cue_.gesture != Cue::TURN)  // with what it will meet there
        mustBeSeen_.push_back(Routines::addFrameAroundRect(finger, UNDER_HAND / 2) + cue_.to);
    // It counts more than all the others together, as a card there would take the tap.
    mustBeSeen_.insert(mustBeSeen_.end(), mustBeSeen_.size() + 1, finger + cue_.at);
}

void TutLesson::leadIntoSight() {
    const Point screen = ConstLibrary::gameSize();
    const double top = ConstLibrary::topMenuDelta();
    const MenuController& menu = *MenuController::menu;
    const Rect inSight{0, cue_.isInWorld ? menu.findRoomFor(0) : 0, screen.x, screen.y};
    const bool isInSight = (cue_.gesture == Cue::NONE && !cue_.isInWorld) || inSight.contains(cue_.at);
    wayButton_->setVisible(!isInSight);
    if (isInSight) return;
    place_ = view_.scr2World(cue_.at);
    const double highest = std::max(top + BELOW_SHOP, menu.findRoomFor(5 * FROM_EDGE)) + FROM_EDGE;
    const Point edge{std::clamp(cue_.at.x, FROM_EDGE, screen.x - FROM_EDGE),
                     std::clamp(cue_.at.y, highest, screen.y - 4 * FROM_EDGE)};
    wayButton_->moveTo(edge);
    arrow_->setRotation(Routines::getAngleFromTo(edge, cue_.at) - PI / 2);
    cue_ = {Cue::TAP, edge, cue_.text};
}
