/*
 * Works out the hand's whole pose from a cue and the seconds since the gesture began, and carries
 * no animation state from one call to the next. show() turns the time into a phase of a repeating
 * cycle and reads pressure, opacity and the ring's look from curves of straight pieces. put() then
 * turns the pressure into a glove's size and offset.
 */
#include "ingame/newcore/gui/tutsprites/TutHand.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

using namespace Routines;

namespace {
constexpr Point TIP{45, 10};  // of the finger, in the picture
constexpr double TILT = -.45, DRAG_SECONDS = 3;
constexpr double ARROW_RADIUS = 90, ARROW_HEAD = .7, ON_WHEEL = .75;  // the finger turns inside the wheel's rim

double curve(double phase, std::initializer_list<Point> points) {
    return getValFromPartiallyLinearFunction(phase, points);
}
// After 7 seconds of a 3 second cycle the phase is 1 / 3.
double phaseOf(double seconds, double cycle) { return std::fmod(seconds, cycle) / cycle; }
}  // namespace

TutHand::TutHand()
    : rotationArrow_(buildImageFromTexture(Assets::NEW_TUTROTARROW, this)),
      ring_(buildImageFromTexture(Assets::ART_TUTRING, this)),
      otherGlove_(buildImageFromTexture(Assets::NEW_TUTTOUCHHAND, this)),
      glove_(buildImageFromTexture(Assets::NEW_TUTTOUCHHAND, this)) {
    touchable = false;
    // With the pivot at the fingertip, moving a glove puts the tip on the target, and scaling or
    // turning leaves it there.
    for (Image* glove : {glove_.get(), otherGlove_.get()}) glove->setPivot(TIP.x, TIP.y);
}

TutHand::~TutHand() = default;

// In each cycle of 3 seconds, the hand rests until .48, travels until 1.59, then stays at the end.
double TutHand::getShareOfDrag(double seconds) {
    return easeInAndOut(curve(phaseOf(seconds, DRAG_SECONDS), {{.16, 0}, {.53, 1}}));
}

// A hand that does not press hovers: larger, and a little off its place.
void TutHand::put(Image& glove, Point tip, double pressed, bool isLeft) {
    // Fully pressed, the glove has its plain size and its tip is on the spot. Not pressed at all,
    // it is 1.2 times as large and off by 14 and 28. A left hand is the mirror image, through the
    // negative horizontal scale.
    const double side = isLeft ? -1 : 1, scale = 1.2 - .2 * pressed;
    glove.moveTo(tip + Point{side * 14, 28} * (1 - pressed));
    glove.setScale(side * scale, scale);
    glove.setRotation(side * TILT);
}

void TutHand::show(const Cue& cue, double seconds) {
    const Point way = cue.to - cue.at;
    Point tip = cue.at;
    double pressed = 1, alpha = 1, ringScale = 0, ringAlpha = 0;
    switch (cue.gesture) {
        case Cue::NONE: alpha = 0; break;
        case Cue::POINT: pressed = .2 + .2 * std::sin(6 * seconds); break;
        case Cue::TAP: {
            const double phase = phaseOf(seconds, .9);
            pressed = easeInAndOut(curve(phase, {{.1, 0}, {.35, 1}, {.45, 1}, {.8, 0}}));
            // The ring springs up at the phase where the finger comes down, .35, then widens as it
            // fades.
            ringScale = curve(phase, {{.35, .3}, {1, 1.1}});
            ringAlpha = curve(phase, {{.33, 0}, {.35, 1}, {1, 0}});
            break;
        }
        case Cue::HOLD: {
            const double phase = phaseOf(seconds, 2);
            pressed = curve(phase, {{.05, 0}, {.15, 1}, {.8, 1}, {.9, 0}});
            // Here the ring closes in on the finger while it stays down, unlike the ring of a tap.
            ringScale = curve(phase, {{.15, 1.6}, {.75, .4}});
            ringAlpha = curve(phase, {{.15, 0}, {.35, 1}, {.8, 1}, {.85, 0}});
            break;
        }
        case Cue::DRAG:
        case Cue::DRAG_WITH_TWO:
        case Cue::PINCH: {
            const double phase = phaseOf(seconds, DRAG_SECONDS), share = getShareOfDrag(seconds);
            // A pinch starts a quarter of the way out, because at the middle itself both
            // fingertips would coincide.
            tip = cue.at + way * (cue.gesture == Cue::PINCH ? .25 + .75 * share : share);
            // The finger is down by .14, before the travel begins at .16, and lifts from .62,
            // after it has ended at .53.
            pressed = curve(phase, {{.04, 0}, {.14, 1}, {.62, 1}, {.72, 0}});
            // The fading at both ends of the cycle hides the jump back to the start.
            alpha = curve(phase, {{0, 0}, {.08, 1}, {.88, 1}, {1, 0}});
            ringScale = .5;
            ringAlpha = cue.gesture == Cue::DRAG ? pressed : 0;
            break;
        }
        case Cue::TURN: {
            const double angle = 4 * seconds;
            tip = cue.at + rotatePointByAngle(way * ON_WHEEL, angle);
            rotationArrow_->moveTo(cue.at);
            // If the rim point is 180 from the middle, the finger circles at 135 and the arrow is
            // scaled by 135 / 90 = 1.5.
            rotationArrow_->setScale(ON_WHEEL * getDistBetweenPoints({}, way) / ARROW_RADIUS);
            rotationArrow_->setRotation(angle - ARROW_HEAD);
            break;
        }
    }
    setAlpha(alpha * std::min(1., 5 * seconds));
    rotationArrow_->setVisible(cue.gesture == Cue::TURN);
    ring_->moveTo(tip);
    ring_->setScale(ringScale);
    ring_->setAlpha(ringAlpha);
    glove_->setTexture(cue.gesture == Cue::DRAG_WITH_TWO ? Assets::NEW_TUTTOUCHHAND2FINGERS : Assets::NEW_TUTTOUCHHAND);
    put(*glove_, tip, pressed, isLeftHand);
    otherGlove_->setVisible(cue.gesture == Cue::PINCH);
    // The second hand is the first one's reflection through the middle: with the middle at 400 and
    // one tip at 460, the other is at 340.
    put(*otherGlove_, cue.at * 2 - tip, pressed, !isLeftHand);
}
