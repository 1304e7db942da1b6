/*
 * Asks a script for a cue on each call of teach(), telling it the seconds passed and the taps made
 * under the hand, and shows the answer with a hand and a card. When the script returns no cue, the
 * lesson is no longer active. Before the hand is drawn, leadIntoSight() may replace the cue with a
 * tap on an arrow button, which brings a hidden place into view.
 */
#include "ingame/newcore/gui/tutsprites/TutLesson.h"

#include "gui/buttons/SmallButton.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static constexpr double UNDER_HAND = 120, HAND_LENGTH = 130, FROM_EDGE = 90;

TutLesson::TutLesson(VisibleWorld& view, Script script)
    : view_(view), script_(std::move(script)), wayButton_(make<SmallButton>(0)) {
    arrow_ = Routines::buildImageFromTexture(Assets::NEW_TUTSIDEARROW, wayButton_);
    wayButton_->upFunction = [this](BasicButton*) { view_.showWorldPointAtScreenCenter(place_, true); };
    add(wayButton_);
    add(hand_);
}

TutLesson::~TutLesson() = default;

void TutLesson::react2TouchAt(Point screen) {
    // While the way button is shown, a tap only moves the view, so it is not counted as progress.
    const bool isUnderHand = cue_.gesture == Cue::TAP && !wayButton_->visible() &&
                             Routines::isDistBetweenPointsSmallerThan(screen, cue_.at, UNDER_HAND);
    if (isUnderHand) ++progress_.taps;
}

void TutLesson::teach(double seconds) {
    progress_.seconds += seconds;
    const std::optional<Cue> next = script_(progress_);
    if (!next) isActive = false;
    const Cue::Gesture before = std::exchange(cue_, next.value_or(Cue{})).gesture;
    leadIntoSight();
    // Only another kind of gesture restarts the clock, so a tap whose target moves keeps its
    // rhythm.
    gestureAge_ = cue_.gesture == before ? gestureAge_ + seconds : 0;
    // Near the right edge the glove is mirrored, so that it does not reach off the screen.
    hand_->isLeftHand = cue_.at.x + HAND_LENGTH > ConstLibrary::gameWidth();
    hand_->show(cue_, gestureAge_);

    card_->setVisible(!cue_.text.empty());
    card_->say({cue_.text});
}

void TutLesson::leadIntoSight() {
    const Point screen = ConstLibrary::gameSize();
    const double endOfMenu = MenuController::menu->findRoomFor(0);
    const double top = endOfMenu + FROM_EDGE, bottom = screen.y - 4 * FROM_EDGE;
    const Rect inSight{0, cue_.isInWorld ? endOfMenu : 0, screen.x, screen.y};
    // The gesture becomes NONE and is no longer in the world, so the next line counts it as in
    // sight and the way button stays hidden.
    if (!inSight.contains(cue_.at) && top > bottom) cue_ = {.text = cue_.text};  // no room for a hand
    const bool isInSight = (cue_.gesture == Cue::NONE && !cue_.isInWorld) || inSight.contains(cue_.at);
    wayButton_->setVisible(!isInSight);
    if (isInSight) return;
    // The place must be kept before cue_ is overwritten below, as the button's handler needs it
    // later.
    place_ = view_.scr2World(cue_.at);
    const Point edge{std::clamp(cue_.at.x, FROM_EDGE, screen.x - FROM_EDGE), std::clamp(cue_.at.y, top, bottom)};
    wayButton_->moveTo(edge);
    arrow_->setRotation(Routines::getAngleFromTo(edge, cue_.at) - PI / 2);
    cue_ = {Cue::TAP, edge, cue_.text};
}
