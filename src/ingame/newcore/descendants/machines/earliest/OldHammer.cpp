/*
 * Runs a hammer that swings its mallet with a sound at the end of each cycle, and offers a donor
 * pin of the type that OldMine's hammer seats accept. paramHitPower feeds the output coefficient,
 * while the upgrade level alone decides the kegs and the hub. insideInitVisuals must build the
 * kegs and the engine before it calls showLevel; after that showLevel runs again only when the
 * level differs from shownLevel_.
 */
#include "ingame/newcore/descendants/machines/earliest/OldHammer.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<OldHammer> oldHammer("OldHammer");

static const UpgradeRule HIT_POWER{
    .paramName = "Hit strength",
    .paramExpl = "Hit strength",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .simpleStep = [](double power, int, int) { return power + .5; },
};

OldHammer::OldHammer() : paramHitPower(*this, HIT_POWER) {
    ownOmega = 1;
    neededPhi2ChangeState = 3;
    eftRect = Rect::at(-40, -40, 80, 80);
    initLongTapController(eftRect);
    unModifiedPoint4MomentaryButtons = {50, 0};
    moveButtonPoint = Point{};
    isNewUpgradeSystem = canBTurned = true;
}

OldHammer::~OldHammer() = default;

void OldHammer::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // Three zero cells stand before the angle, and loadProperties skips the same three, so the two
    // methods must change together.
    for (double cell : {0., 0., 0., rotAngle}) to.write(cell);
}

void OldHammer::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    from.skip(3);
    rotAngle = from.number();
}

void OldHammer::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeTurningPin({}, CONN_OLDHAMMERHIT, TYPE_DONOR, 0);
}

void OldHammer::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    swing_->startAnimation(1);
    initiateSound("hammerHit", .2, 0, .25);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OldHammer::insideInitVisuals() {
    const auto& pictures = Assets::allTextures;
    for (int k = 0; k < std::ssize(tanks_); ++k) {
        const Point at = Routines::rotatePointByAngle({0, -33}, k * PI / 3);
        Clip* tank = tanks_[size_t(k)] =
            Routines::buildMCFromTextures(pictures.textures("TXS_SMALHAMMERLTANK"), this, at.x, at.y);
        tank->setRotation(k * PI / 3);
        tank->setFrame(k % 2);
    }
    Image* mallet = showPicture("TEX_HAMMER", this, {}, BOTTOM_CENTER);
    swing_ = addGesture(mallet, .5, {{.1, {.rotation = -PI / 2}}, {.8, {.rotation = PI / 6}}});
    engine_ = Routines::buildMCFromTextures(pictures.textures("TXS_HAMMERENGINE"), this);
    showLevel();
}

void OldHammer::showLevel() {
    shownLevel_ = upgradeLevel;
    for (int k = 0; k < std::ssize(tanks_); ++k) tanks_[size_t(k)]->setVisible(k < upgradeLevel % 7);
    // Seven levels go to one hub, with none to six kegs: level 16 shows 16 % 7 = 2 kegs and asks
    // for frame 16 / 7 = 2, which wraps to 0 if there are two frames. The max keeps the remainder
    // from dividing by zero when the engine has no frames.
    engine_->setFrame(upgradeLevel / 7 % std::max(1, engine_->numFrames()));
}

void OldHammer::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // One full turn a cycle: at 1.5 of 3 the hub stands at PI.
    engine_->setRotation(2 * PI * gatheredPhiInCurrentState / neededPhi2ChangeState);  // it winds itself up
    if (shownLevel_ != upgradeLevel) showLevel();
}
