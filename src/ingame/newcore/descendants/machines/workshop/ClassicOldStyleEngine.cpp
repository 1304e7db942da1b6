/*
 * Drives like its base engine and also turns the time since the last steam release into vapour for
 * a linked collector. releaseSteam() works out that amount and then lets the base carry on; during
 * sped-up time it is called on every state calculation. The link starts at a vent that turns with
 * the engine, so each rotation must also update the link.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/VaporCollectingConn.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<ClassicOldStyleEngine> classicOldStyleEngine("ClassicOldStyleEngine");

void ClassicOldStyleEngine::setCreatedAndCurrentMoment(double ingameMoment) {
    FacingEngine::setCreatedAndCurrentMoment(ingameMoment);
    // Counting starts at creation, so the first release does not pay for time before the engine
    // existed.
    lastRelease_ = ingameMoment;
}

void ClassicOldStyleEngine::calcStateInMoment(double ingameMoment) {
    FacingEngine::calcStateInMoment(ingameMoment);
    if (world().isSpeedingTime()) releaseSteam();  // or a night's vapour would wait for a burst in the morning
}

void ClassicOldStyleEngine::releaseSteam() {
    constexpr double VAPOR_A_SECOND = .1;
    // Twenty seconds at an output coefficient of 3 give 20 * 3 * .1 = 6 vapour. A last release
    // that lies in the future counts as zero seconds, never as negative vapour. The time is
    // measured before the base method runs.
    const double seconds = std::max(0., lastCalculatedMomentInSeconds - lastRelease_);
    if (VaporCollectingConn* way = findOutgoingConnectionOfType<VaporCollectingConn>())
        way->initVaporTransmission(seconds * getOutputCoefFromParams() * VAPOR_A_SECOND);
    FacingEngine::releaseSteam();
}

Point ClassicOldStyleEngine::getVent() const { return Routines::rotatePointByAngle({-117, 34}, rotAngle); }

void ClassicOldStyleEngine::getRotatedBy(double angle) {
    FacingEngine::getRotatedBy(angle);
    // getVent() reads rotAngle, so the link is updated after the base has handled the turn.
    if (VaporCollectingConn* way = findOutgoingConnectionOfType<VaporCollectingConn>()) way->updateDeltaFrom(getVent());
}

void ClassicOldStyleEngine::insideInitVisuals() {
    FacingEngine::insideInitVisuals();
    axisHex_->setVisible(false);
    Sprite* stator = add(make<Sprite>());

    const Ref<Image> piston =
        Routines::buildImageFromTexture(Assets::ART_DECORATIVEPISTONCLASSIC, stator, 10, -10, BOTTOM_CENTER);
    piston->setRotation(PI / 2);
    piston->setScale(.9);
    addDrivenLoop(piston, 10, {{.5, {.x = 25}}});

    for (int i = 0; i < 3; ++i) {
        const double x = 27 * (i - 1);
        const Ref<Image> tank = Routines::buildImageFromTexture(Assets::ART_GASTANK, stator, x, -28, BOTTOM_CENTER);
        // The offsets 0, .67 and 1.33 are thirds of the loop's length of 2, so the three tanks
        // swell one after another.
        addLoop(tank, 2, {{.4, {.scaleX = 1.08, .scaleY = .88}}, {.8, {.scaleX = .96, .scaleY = 1.06}}}, i * 2. / 3);
    }
    Routines::buildImageFromTexture(Assets::ART_ENGINECOVER, stator, 0, -13);

    steam_ = stator->add(make<SteamStream>(), {-52, 12});
    steam_->setRotation(-2);
}
