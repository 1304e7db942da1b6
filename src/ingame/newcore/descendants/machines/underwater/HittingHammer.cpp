#include "ingame/newcore/descendants/machines/underwater/HittingHammer.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<HittingHammer> hittingHammer("HittingHammer");

static constexpr NodeFunctionParams HAMMER_NODES{NodeFunctionParams::TRIANG_PROGR, 1, 10, 5};

static const UpgradeRule HIT_RATE{
    .paramName = "Auto hit rate",
    .unitsName = "hits/min",
    .paramExpl = "Auto hit rate",
    .startValue = PI,
    .nodes = HAMMER_NODES,
    .simpleStep = [](double value, int, int level) { return value + .5 * (level + 1); },
    .nodeStep = [](double value, int) { return value * 1.5; },
};

static const UpgradeRule HIT_STRENGTH{
    .paramName = "Hit strength",
    .paramExpl = "Hit strength",
    .nodes = HAMMER_NODES,
    .simpleStep = [](double value, int, int) { return value; },
    .nodeStep = [](double value, int nodes) { return value + nodes + 1; },
};

HittingHammer::HittingHammer()
    : paramHitRate(*this, HIT_RATE, UpgradedParam::AS_RPM), paramHitStrength(*this, HIT_STRENGTH) {
    layersIds = {4};
    ownOmega = 1;
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(20);
    setFootprint(Rect::at(-40, -30, 80, 60), 511);
    unModifiedPoint4MomentaryButtons = {30, 5};
    moveButtonPoint = Point{};
    isNewUpgradeSystem = true;
}

HittingHammer::~HittingHammer() = default;

void HittingHammer::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_HAMMERHIT, TYPE_DONOR);
    ConnectorPin* piston = makeOneConnectionPin(-24, 18, CONN_COG2HAMMER, TYPE_ACCEPTOR, 30);
    piston->face(-PI / 2);
    piston->additionalParamsAr = {{}, {}, {}, {}, {}, 0, 10, 25, PI, PI / 2};
}

double HittingHammer::getOutputCoefFromParams() const { return 2 * getBoostFactor() * paramHitStrength.value(); }

void HittingHammer::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    chargeBar_->showCompletion();
    swing_->startOrHurry();
}

bool HittingHammer::reaction2MouseDown() {
    receiveImpulse2Transmit(2 * PI, std::sqrt(2 * PI));
    bounce_->startAnimation(1);
    return false;
}

// Below the hammer's head, touches beside its dome belong to the cog that drives it.
DisplayObject* HittingHammer::hitTest(Point own) {
    const bool isOnCog = own.y > -35 && std::abs(own.x) > 30;
    return isOnCog ? nullptr : Machine::hitTest(own);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void HittingHammer::insideInitVisuals() {
    initMouseController();
    joint_ = add(make<Sprite>());
    const Ref<Image> hammer = Routines::buildImageFromTexture(Assets::DPW_HAMMER_BIG, joint_, 0, 0, BOTTOM_CENTER);
    swing_ = addGesture(hammer, .25, {{.5, {.rotation = .4 * PI}}});

    Sprite* cover = add(make<Sprite>());
    bounce_ = addGesture(cover, .4, {{.3, {.scaleX = 1.1, .scaleY = 1.1}}});
    Routines::buildImageFromTexture(Assets::DPW_HAMMERBASECOVER, cover);
    dials_ = cover->add(make<Sprite>());
    speedGauge_ = dials_->add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega), {0, -2}, .45);
    chargeBar_ = SeaLooks::addBar(dials_, {0, 24}, 44, 5, 0xFFC65C);
}

void HittingHammer::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    dials_->setScaleX(objScaleX);
}

void HittingHammer::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    if (swing_->isAnimationRunning() && swing_->hasJustCrossedLambda(.5)) initiateSound("hammerHit", .2, 0, .25);
    const double share = gatheredPhiInCurrentState / neededPhi2ChangeState;
    joint_->setRotation(swing_->isAnimationRunning() ? 0 : -.6 * share);  // it draws back to strike
    chargeBar_->showValue(share, 1);
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
}
