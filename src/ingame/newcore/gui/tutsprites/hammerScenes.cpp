/*
 * Adds a working hammer to the scenes about cogs and pins. DrivenHammer turns the rotation of a
 * cog into the hammer's phase and stretches a rod between the two; the scenes own one and call its
 * show once they have turned their cog, because it reads the cog's angle and position at that
 * moment.
 */
#include "ingame/newcore/gui/tutsprites/hammerScenes.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/Machine.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

class HittingHammer;
class OxygenVolcano;

static constexpr Point HAMMER_FROM_COG{TutScene::LARGE + TutScene::TEETH + 24, -18};

DrivenHammer::DrivenHammer(MainFactory& factory, Sprite* parent, Point cog)
    : hammer_(as<Machine>(factory.createDecorativeObject(
          classOf<HittingHammer>(), {cog.x + HAMMER_FROM_COG.x, cog.y + HAMMER_FROM_COG.y}, parent))),
      rod_(Routines::buildImageFromTexture(Assets::NEW_ENG_BSHAKER, parent, 0, 0, BOTTOM_CENTER)) {
    hammer_->ownOmega = 0;
}

DrivenHammer::~DrivenHammer() = default;

ConnectorPin* DrivenHammer::pin() const { return hammer_->connectionPins().back(); }

void DrivenHammer::show(double seconds, const Machine* drivingCog) {
    rod_->setVisible(drivingCog);
    if (drivingCog) {
        const double angle = drivingCog->rotation();
        const Point crank = drivingCog->position() + Routines::rotatePointByAngle({.8 * TutScene::SMALL, 0}, angle);
        Routines::placeVerticalImageBetween2Points(rod_, crank, hammer_->position() + Point{-30, 14});
        // The phase grows by four times the angle that the cog has turned since the last call,
        // whichever way it turns: .05 rad gives .2. The exchange keeps the new angle for the next
        // call.
        hammer_->receivePhase(4 * std::abs(Routines::subtractAngles(angle, std::exchange(cogAngle_, angle))));
    }
    hammer_->calcStateInMoment(seconds);
    hammer_->realTimePassedSinceLastCheck = seconds - std::exchange(shownAt_, seconds);
    hammer_->actualizeVisualsFromCurrentPhaseAndState();
}

// The base class has built its cogs before hammer_ is made, so the last one already has its place.
HammerCogsScene::HammerCogsScene(MainFactory& factory, const Wheel& cog, bool isGeared)
    : CogsScene(factory, cog, isGeared), hammer_(factory, props_, cogs_.back()->position()) {}

void HammerCogsScene::show(double seconds) {
    CogsScene::show(seconds);
    hammer_.show(seconds, cogs_.back());
}

static constexpr Point AT_HAMMER{-30, -20}, AWAY_FROM_HAMMER{-260, -20}, VOLCANO_FROM_HAMMER{100, 163};

HammerPinsScene::HammerPinsScene(MainFactory& factory, const Wheel& cog, Stage stage)
    : TutScene(factory), stage_(stage), cog_(build(cog, AWAY_FROM_HAMMER)), hammer_(factory, props_, AT_HAMMER) {
    // (-30 + 127 + 100, -20 - 18 + 163) = (197, 125).
    const Point foot = AT_HAMMER + HAMMER_FROM_COG + VOLCANO_FROM_HAMMER;
    const Ref<BasicGameObject> volcano =
        factory.createDecorativeObject(classOf<OxygenVolcano>(), {foot.x, foot.y}, props_);
    props_->addAt(volcano, 0);
    if (stage == WORKING) return;
    markRim(cog_, cog);
    mark(hammer_.pin());
}

void HammerPinsScene::show(double seconds) {
    const bool isWorking = stage_ == WORKING;
    carry(*cog_, AWAY_FROM_HAMMER, AT_HAMMER, stage_, seconds);
    cog_->setRotation(isWorking ? 4 * seconds : 0);
    // Must follow carry, which has just shown the same hand with Cue::NONE.
    if (isWorking) holdRim(AT_HAMMER, 4 * seconds, seconds);
    hammer_.show(seconds, isWorking ? cog_ : nullptr);
}
