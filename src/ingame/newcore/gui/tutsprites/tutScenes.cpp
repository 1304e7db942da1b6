/*
 * Draws small demonstrations of wheels that mesh, get joined or are moved about by fingers. The
 * constructors build the wheels as decorative objects inside props_; show then works out their
 * angles, their places and the hand from the time since the scene began. What is kept between
 * calls is the time of the last one, from which the steps for animations are taken. So seconds is
 * a running total, not the length of a frame.
 */
#include "ingame/newcore/gui/tutsprites/tutScenes.h"

#include "gui/colors.h"
#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/gui/placing/PinVisualization.h"
#include "ingame/newcore/gui/placing/SimpleRectHighlight.h"
#include "localparams/LocalParams.h"
#include "service/plane.h"

namespace {
// 98 + 49 + 10 = 157 between the axles where a large ring drives a small one; rim to rim it is 2 *
// 103 = 206.
constexpr double GEARED = TutScene::LARGE + TutScene::SMALL + 2 * TutScene::TEETH;
constexpr double RIM_TO_RIM = 2 * (TutScene::LARGE + TutScene::TEETH);

/// The angle at which a wheel meshes with the one to its left, which stands at `angle`.
double meshWith(double angle, int teeth, int ownTeeth) { return (teeth * (PI / 2 - angle) - PI) / ownTeeth - PI / 2; }
}  // namespace

TutScene::TutScene(MainFactory& factory) : factory_(factory) {
    touchable = false;
    add(props_);
    add(hand_);
}

TutScene::~TutScene() = default;

// Each wheel lies under the one before it, whose rim overlaps it as far as its small ring.
Machine* TutScene::build(const Wheel& wheel, Point at) {
    // The last arguments are the number of rings and their radii: 49 alone for an engine, 98 and
    // 49 for a cog.
    Arguments radii =
        wheel.isEngine ? Arguments{at.x, at.y, true, 1, SMALL} : Arguments{at.x, at.y, true, 2, LARGE, SMALL};
    const Ref<BasicGameObject> built =
        factory_.createDecorativeObject(wheel.type, std::move(radii), props_, [](BasicGameObject& object) {
            if (Cogwheel* cog = as<Cogwheel>(&object)) cog->metal = Cogwheel::BRASS;
        });
    props_->addAt(built, 0);
    // Goes in at index 0 after the wheel, so it lies under it.
    if (const Point foot = at + wheel.wayToDriven; wheel.driven)
        props_->addAt(factory_.createDecorativeObject(wheel.driven, {foot.x, foot.y}, props_).get(), 0);
    return as<Machine>(built);
}

void TutScene::mark(ConnectorPin* pin) {
    marks_.emplace_back(make<PinVisualization>())->setProperties(pin, nullptr, true, 0, false);
}

void TutScene::markRim(Machine* cog, const Wheel& wheel) {
    const Ref<ConnectorPin> rim = make<ConnectorPin>(0, 0, CONN_OLDENGINE2COG, TYPE_BOTH, cog);
    rim->setShapeParams(SHAPE_CIRCUMFERENCE, wheel.reach);
    mark(rim);
}

void TutScene::holdRim(Point cog, double angle, double seconds) {
    hand_->show({Cue::POINT, cog + Routines::rotatePointByAngle({-.8 * LARGE, 0}, angle)}, seconds);
}

void TutScene::carry(Machine& guest, Point from, Point to, Stage stage, double seconds) {
    const double step = seconds - std::exchange(carriedAt_, seconds);
    // The share of the way is 0 when APART and 1 when WORKING, as the comparison turns into a
    // number, and follows the hand's drag when CARRIED. The marks turn green only at exactly 1,
    // when the guest stands at its goal.
    const double share = stage == CARRIED ? TutHand::getShareOfDrag(seconds) : stage == WORKING;
    guest.changePos(Routines::pointBetween(from, to, share));
    hand_->show({stage == CARRIED ? Cue::DRAG : Cue::NONE, from, {}, to}, seconds);
    guest.setAlpha(stage == CARRIED ? hand_->alpha() : 1);  // it fades, so that nobody sees it leap back
    for (PinVisualization* one : marks_) {
        one->setColor(share == 1 ? SimpleRectHighlight::GOOD : 0);
        one->animWithTime(step);
    }
}

// ---- cogs ----------------------------------------------------------------------------------------------------------

CogsScene::CogsScene(MainFactory& factory, const Wheel& cog, bool isGeared)
    : TutScene(factory), teeth_(cog.teeth), drivenTeeth_(isGeared ? cog.teeth / 2 : cog.teeth) {
    // With 20 teeth driving 10, the integer division gives 2 and the labels read x1, x2, x4; rim
    // to rim it gives 1 and all read x1.
    for (int i = 0, speed = 1; i < int(cogs_.size()); ++i, speed *= teeth_ / drivenTeeth_) {
        const Point at{(i - 1) * (isGeared ? GEARED : RIM_TO_RIM), 30};
        cogs_[size_t(i)] = build(cog, at);
        const TextStyle style{.fontScale = 1.1, .color = Colors::BRASS, .isTranslatable = false};
        addShadowedText(*this, 'x' + std::to_string(speed), style, {at.x, -125});
    }
}

void CogsScene::show(double seconds) {
    double angle = 1.5 * seconds;
    holdRim(cogs_[0]->position(), angle, seconds);
    // Each cog takes the angle worked out from its left neighbour; meshWith is evaluated before
    // the exchange stores its result. With 20 teeth driving 10, an angle of 0 gives .9 PI - .5 PI
    // = .4 PI, and the three cogs turn at 1.5, -3 and 6 rad a second.
    for (Machine* cog : cogs_) cog->setRotation(std::exchange(angle, meshWith(angle, teeth_, drivenTeeth_)));
}

// ---- pins ----------------------------------------------------------------------------------------------------------

static constexpr Point COG{90, 0}, FAR{-250, 0};

PinsScene::PinsScene(MainFactory& factory, const Wheel& guest, const Wheel& cog, Stage stage)
    : TutScene(factory), guestWheel_(guest), cogWheel_(cog), stage_(stage) {
    cog_ = build(cog, COG);
    guest_ = build(guest, FAR);
    if (guest.isEngine) guest_->getRotatedBy(-PI / 2);
    if (stage == WORKING) return;
    markRim(cog_, cog);
    if (guest.isEngine)
        mark(make<ConnectorPin>(0, SMALL, CONN_OLDENGINE2COG, TYPE_BOTH, guest_).get());
    else
        markRim(guest_, guest);
}

void PinsScene::show(double seconds) {
    const double step = seconds - std::exchange(shownAt_, seconds);
    // An engine stops 152 from the cog, at x = -62; a wheel stops 206 away, at x = -116, if both
    // have the default reach.
    carry(*guest_, FAR, COG - Point{guestWheel_.isEngine ? GEARED - TEETH : cogWheel_.reach + guestWheel_.reach, 0},
          stage_, seconds);
    const double speed = stage_ == WORKING ? 3 : 0;
    guest_->gatheredPhiInCurrentState = speed * seconds;
    guest_->phiGeneratedByThisFrame = speed * step;
    guest_->realTimePassedSinceLastCheck = step;
    guest_->actualizeVisualsFromCurrentPhaseAndState();
    cog_->setRotation(meshWith(speed * seconds, guestWheel_.teeth, cogWheel_.teeth));
}

// ---- fingers -------------------------------------------------------------------------------------------------------

FingersScene::FingersScene(MainFactory& factory, const Wheel& cog, Cue::Gesture gesture)
    : TutScene(factory), gesture_(gesture) {
    double angle = 0;
    for (const double x : {-GEARED, 0., GEARED})
        build(cog, {x, 0})->setRotation(std::exchange(angle, meshWith(angle, cog.teeth, cog.teeth / 2)));
    hand_->setVisible(gesture != Cue::PINCH || !LocalParams::hasMouse());  // with a mouse, its wheel zooms
}

void FingersScene::show(double seconds) {
    const double share = TutHand::getShareOfDrag(seconds);
    const bool isPinch = gesture_ == Cue::PINCH;
    const Point from{isPinch ? 0. : -190, 20}, to{190, 20};
    hand_->show({gesture_, from, {}, to}, seconds);
    props_->setAlpha(hand_->alpha());
    // A pinch scales the view from .4 to 1.2 in place; a drag keeps it at .65 and slides it from
    // -190 to 190.
    props_->setScale(isPinch ? .4 + .8 * share : .65);
    props_->moveTo(isPinch ? 0 : from.x + (to.x - from.x) * share, -25);
}
