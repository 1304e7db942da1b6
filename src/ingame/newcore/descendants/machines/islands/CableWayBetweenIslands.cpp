/*
 * Hangs a cable between two stands that can each be turned their own way. The near stand follows
 * rotAngle and the far one otherRot_, which comes from the pin it is first joined to and is kept
 * in the save record. layWay works in the machine's own turned coordinates, so it subtracts
 * rotAngle from whatever has a direction of its own. The rollers turn by the distance that the
 * traffic has run.
 */
#include "ingame/newcore/descendants/machines/islands/CableWayBetweenIslands.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/islands/transport.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<CableWayBetweenIslands> cableWayBetweenIslands("CableWayBetweenIslands");

static constexpr Point ROLLER{0, -79};  // on its trestle

CableWayBetweenIslands::CableWayBetweenIslands()
    : GoodsTransferrerBetweenIslands({{0, -80}, "Approve the cableway connection", .5}) {
    canBTurned = true;
    initLongTapController(Rect::at(-60, -60, 120, 120));
}

CableWayBetweenIslands::~CableWayBetweenIslands() = default;

void CableWayBetweenIslands::saveProperties(SaveWriter& to) const {
    GoodsTransferrerBetweenIslands::saveProperties(to);
    to.write(rotAngle);
    to.write(otherRot_);
}

void CableWayBetweenIslands::loadProperties(SaveReader& from) {
    GoodsTransferrerBetweenIslands::loadProperties(from);
    rotAngle = from.number();
    otherRot_ = from.number();
}

void CableWayBetweenIslands::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeTurningPin({}, CONN_CABLEWAYFROMISLAND, TYPE_ACCEPTOR, PI);
    makeFarPin(CONN_CABLEWAYTOISLAND);
}

void CableWayBetweenIslands::registerOutgoingConnection(Connection* link, bool isFirstTime) {
    Machine::registerOutgoingConnection(link, isFirstTime);
    // Only the first registration reads the pin; later ones keep the otherRot_ that was set or
    // loaded. Half a turn is added, just as the near pin is made with PI.
    if (isFirstTime && link->obToPin()) otherRot_ = link->obToPin()->direction + PI;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void CableWayBetweenIslands::insideInitVisuals() {
    const auto buildStand = [](Sprite* stand) {
        Routines::buildImageFromTexture(Assets::ART_SMALLISLANDTOWER, stand, 0, 30, BOTTOM_CENTER);
        return Routines::buildImageFromTexture(Assets::TEX_ISL_CABLEROLLER, stand, ROLLER.x, ROLLER.y);
    };
    // Placed at the near roller, the point from which layWay measures its length and angle, and
    // added before the stands so that they are drawn over it.
    rope_ = add(make<CableWayVis>(), ROLLER);
    farStand_ = add(make<Sprite>());
    rollers_ = {buildStand(this), buildStand(farStand_)};
    Routines::buildImageFromTexture(Assets::TEX_ARROWBRIDGESIGN, this, 0, -34)->setRotation(-PI / 2);
    traffic_ = add(make<RailWithGoodsVis>(RailWithGoodsVis::HOOKS, 30));
    layWay();
}

void CableWayBetweenIslands::layWay() {
    const bool isComplete = !hasSomething2DefineBeforeItCanWork;
    farStand_->setVisible(isComplete);
    farStand_->moveTo(bridgeEnd_);
    farStand_->setRotation(otherRot_ - rotAngle);
    // The far stand must be moved and turned before its matrix is read. With the end at (400, 0),
    // a local turn of 0 puts the far roller at (400, -79), and a turn of PI puts it at (400, 79).
    // Until the connection is settled, the rope runs straight to bridgeEnd_.
    const Point farRoller = isComplete ? farStand_->matrix()(ROLLER) : bridgeEnd_;
    rope_->buildCableWayOfDist(Routines::getDistBetweenPoints(ROLLER, farRoller));
    rope_->setRotation(Routines::getAngleFromTo(ROLLER, farRoller));
    traffic_->initSegmentPath({{}, ROLLER, farRoller, bridgeEnd_});
    // Cancels the machine's own turn, so that the wagons hang upright however the stand is turned.
    traffic_->setInitialRotOfWagons(-rotAngle);
}

void CableWayBetweenIslands::actualizeVisualsFromCurrentPhaseAndState() {
    GoodsTransferrerBetweenIslands::actualizeVisualsFromCurrentPhaseAndState();
    // One radian for 14 units run, so a full turn takes about 88.
    for (const Ref<DisplayObject>& roller : rollers_) roller->setRotation(traffic_->getDistanceRun() / 14);
}
