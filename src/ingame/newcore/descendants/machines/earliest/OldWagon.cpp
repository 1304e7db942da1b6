/*
 * Carries ore from a mine to the money machine, with the cycle's angle as the wagon's place on the
 * way: two thirds out, one third back. registerIncomingConnection finds both ends and sets the
 * cycle's length; without both, hasRoute holds back travel and delivery. calcStateInMoment unloads
 * once the turning point is passed, and handleCurrentStateCompletion settles whole rounds and
 * loads anew. A new wagon's first trip goes empty, because loading happens at the end of a cycle.
 */
#include "ingame/newcore/descendants/machines/earliest/OldWagon.h"

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<OldWagon> oldWagon("OldWagon");

static constexpr double WHEEL_RADIUS = 12;

static const UpgradeRule CAPACITY{
    .paramName = "Capacity",
    .paramExpl = "Ore transported in single round",
    .startValue = 20,
    .nodes = {NodeFunctionParams::NATURAL, 10},
    .simpleStep = [](double ore, int, int) { return ore + 20; },
};

OldWagon::OldWagon() : paramCapacity(*this, CAPACITY) {
    layersIds = {1};
    ownOmega = 1;
    canHostGremlin = false;
    unModifiedPoint4MomentaryButtons = {0, 52};
    isMovingInAnimation = isNewUpgradeSystem = true;
    initMouseController();
}

OldWagon::~OldWagon() = default;

void OldWagon::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(oreInside);
    to.write(getPhi2UnloadOre());
    to.write(isHomebound());
}

void OldWagon::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    oreInside = from.amount();
    from.skip(2);  // they follow from its route and its angle
}

void OldWagon::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_OLDWAGON)->canHaveOnly1Connection = true;
}

// ---- travel --------------------------------------------------------------------------------------------------------

bool OldWagon::hasRoute() const { return myMine_ && myMoneyMachine_; }

void OldWagon::registerIncomingConnection(Connection* link, bool isFirstTime) {
    Machine::registerIncomingConnection(link, isFirstTime);
    if (!is<OldMine>(link->obFrom.get())) return;
    myMine_ = as<OldMine>(link->obFrom);
    // The route is looked up here alone. With no money machine in the factory, the wagon stands
    // still until another link from a mine registers.
    myMoneyMachine_ = myFactory->find<OldMoneyMachine>();
    if (!hasRoute()) return;
    const double way = Routines::getDistBetweenPoints(myMine_->position(), myMoneyMachine_->position());
    // A distance of 1000 gives a cycle of 30, with unloading at 20. The lower limit of 1 keeps the
    // cycle above zero, because the drawing code divides by parts of it.
    neededPhi2ChangeState = .03 * std::max(1., way);
}

void OldWagon::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    if (!hasRoute() || !isHomebound() || oreInside <= 0) return;
    // The exchange empties the wagon, so later calls on the way home find no ore and deliver
    // nothing twice.
    deliver(std::exchange(oreInside, 0));
}

/// A long step may have carried the wagon past the money machine many times.
void OldWagon::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    if (!hasRoute()) return;
    // Rounds in between come off the heap before the new load does. With a capacity of 20, three
    // cycles, 15 aboard and 50 on the heap, takeOre(40) makes the delivery 55, and the last 10
    // become the new load. A single cycle takes nothing extra.
    deliver(oreInside + myMine_->takeOre((numCyclesBetweenChecks - 1) * getMaxOreInside()));
    oreInside = myMine_->takeOre(getMaxOreInside());
}

void OldWagon::deliver(double ore) {
    myMoneyMachine_->receiveOre(ore);
    countOutput(ore, Earning::ORE_DELIVERED);
}

bool OldWagon::reaction2MouseDown() {
    // Scaled by the cycle, so a tap coefficient of 1 pushes a whole round trip, however far apart
    // the two ends are.
    const double push = neededPhi2ChangeState * world().getTapCoef();
    receiveImpulse2Transmit(push, std::sqrt(push));
    EnergeticTouchVisual::showAt(world(), mouseController()->currentGlobalMousePoint());
    return true;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OldWagon::insideInitVisuals() {
    const auto& pictures = Assets::allTextures;
    cart_ = add(make<Sprite>());
    load_ = Routines::buildMCFromTextures(pictures.textures("TXS_ORE"), cart_, 0, -54);
    load_->setVisible(oreInside > 0);
    showPicture("TEX_WAGON", cart_, {}, BOTTOM_CENTER);
    for (size_t i = 0; i < wheels_.size(); ++i)
        wheels_[i] = showPicture("TEX_WAGONWHEEL", cart_, {i ? 21. : -21., -WHEEL_RADIUS});
}

void OldWagon::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    if (!hasRoute()) return;
    const double phi = gatheredPhiInCurrentState, turn = getPhi2UnloadOre();
    // With a cycle of 30, angles 10 and 25 both give a share of .5, one outward and one homeward.
    // At 20 either formula gives 1, so the cart doesn't jump as it turns.
    const double share = isHomebound() ? (neededPhi2ChangeState - phi) / (neededPhi2ChangeState - turn) : phi / turn;
    cart_->setX(share * (myMoneyMachine_->x() - 70 - myMine_->x()));
    // Rolling without slipping: 12 units of way turn a wheel by one radian.
    for (const Ref<DisplayObject>& wheel : wheels_) wheel->setRotation(cart_->x() / WHEEL_RADIUS);
    load_->setVisible(oreInside > 0);
}
