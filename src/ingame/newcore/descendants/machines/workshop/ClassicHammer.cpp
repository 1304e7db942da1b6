/*
 * Gathers phase towards blows and works out how hard they land. When 5 units are full,
 * handleCurrentStateCompletion swings the hammer and sounds the hit; until then the gathered share
 * draws the arm back and charges the lightning. Electric boosters are found through the incoming
 * HammerBoostingConnection links: getOutputCoefFromParams multiplies their bonus into the power,
 * and reduceBoostBy uses that bonus up.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicHammer.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/electric/ChargeLightning.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<ClassicHammer> classicHammer("ClassicHammer");

ClassicHammer::ClassicHammer() {
    layersIds = {3};
    ownOmega = 1;
    neededPhi2ChangeState = 5;
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(20);
    initLongTapController(Rect::at(-60, -80, 120, 80));
    moveButtonPoint = Point{};
}

ClassicHammer::~ClassicHammer() = default;

void ClassicHammer::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 40);
    makeFootPin({}, CONN_CLAS_HAMMER_SLOT, TYPE_DONOR);
    makePin4Fields(CONN_HAMMERELECTRICBOOST);
}

// Boosters multiply, they do not add. At upgrade level 2 with a boost factor of 1 the power is 2 *
// 1 * 2 = 4; two linked boosters with coefficients 1.5 and 2 raise it to 12. With no booster
// linked the 4 stands.
double ClassicHammer::getOutputCoefFromParams() const {
    double power = 2 * getBoostFactor() * (1 + .5 * upgradeLevel);
    for (Connection* link : incomingConnections())
        if (const HammerBoostingConnection* field = as<HammerBoostingConnection>(link))
            power *= field->fromBooster().convertBonusStored2Coef();
    return power;
}

// Every linked booster is charged the full number of hits; they do not share it out.
void ClassicHammer::reduceBoostBy(double hits) {
    for (Connection* link : incomingConnections())
        if (const HammerBoostingConnection* field = as<HammerBoostingConnection>(link))
            field->fromBooster().reduceBonusByNumberCycles(hits);
}

void ClassicHammer::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    swing_->startOrHurry();
    initiateSound("hammerHit");
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicHammer::insideInitVisuals() {
    Sprite* holder = add(make<Sprite>());
    holder->setScale(.6);
    for (double side : {-1, 1})
        Routines::buildImageFromTexture(Assets::ART_HAMMER_ELECTRICSPHERE, holder, side * 47, -46, BOTTOM_CENTER)
            ->setRotation(side * .4);
    charge_ = holder->add(make<ChargeLightning>(), {0, -115});
    charge_->setScaleY(1.5);
    charge_->setRotation(PI / 2);

    // The draw-back turns joint_ and the swing turns the body inside it, so the two rotations add
    // up and neither overwrites the other.
    joint_ = holder->add(make<Sprite>(), {0, -40});
    const Ref<Image> body = Routines::buildImageFromTexture(Assets::ART_HAMMER_BODY, joint_, 0, 0, BOTTOM_CENTER);
    swing_ = addGesture(body, .25, {{.2, {.rotation = PI / 2}}});
    Routines::buildImageFromTexture(Assets::ART_HAMMER_BASE, holder, 0, 0, BOTTOM_CENTER);
}

void ClassicHammer::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const double share = gatheredPhiInCurrentState / neededPhi2ChangeState;
    // Squared, so the arm starts slowly: half the phase gives -.125 rad, the full phase -.5.
    joint_->setRotation(-.5 * share * share);  // it draws back to strike
    charge_->setNewCharge(10 * share);
    charge_->showCharge();
}
