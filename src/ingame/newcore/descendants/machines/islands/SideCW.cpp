#include "ingame/newcore/descendants/machines/islands/SideCW.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/service/rotation/FingerSpin.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<SideCW> sideCW("SideCW");

SideCW::SideCW() {
    layersIds = {5};
    intersectionFlags = 511;
    omitStateChangeFunction = true;
}

void SideCW::initProperties(Arguments& from) {
    Machine::initProperties(from);
    radius_ = from.number(radius_);
    angle_ = from.number();
}

void SideCW::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(radius_);
    to.write(angle_);
}

void SideCW::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    radius_ = std::clamp(from.number(), 1., 1000.);
    angle_ = from.number();
}

void SideCW::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    for (double end : {-radius_, radius_})
        makeOneConnectionPin(end, 10, CONN_ISLENGINEPOINT, TYPE_ACCEPTOR, radius_)->face(PI);
}

// The cog is lower than a finger is thick.
DisplayObject* SideCW::hitTest(Point own) {
    return touchable && visible() && Rect{-radius_, -55, radius_, 35}.contains(own) ? this : nullptr;
}

bool SideCW::followSwipe() {
    // Both points are converted only now: the view may have followed the finger since, and taken the cog along.
    const Point way =
        fromStage(mouseController()->currentGlobalMousePoint()) - fromStage(mouseController()->prevGlobalMousePoint());
    if (way.x <= std::abs(way.y)) return false;
    const double turn = way.x / 135;
    receiveImpulse2Transmit(10 * turn, turn / std::max(timePassedSinceLastCheck, 1. / 60));
    fingerRotEndMoment_ = lastCalculatedMomentInSeconds;
    return true;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void SideCW::insideInitVisuals() {
    eftRect = intersectionRect = {-radius_, -20, radius_, 20};
    initMouseController();
    Routines::buildImageFromTexture(Assets::TEX_SIDECW_BASE, this)->setSize(2 * radius_, 40);
    for (Tooth& tooth : teeth_) tooth.flank = Routines::buildImageFromTexture(Assets::TEX_SIDECW_TOOTHSIDE, this);
    for (Tooth& tooth : teeth_) tooth.top = Routines::buildImageFromTexture(Assets::TEX_SIDECW_TOOTHTOP, this);
    showTeeth();
}

// Of a tooth's two flanks, only the one that faces the middle is visible.
void SideCW::showTeeth() {
    const double pitch = PI / double(teeth_.size());
    double phi = std::remainder(totalPhiGeneratedByLifetime, pitch) - (PI - pitch) / 2;
    for (const auto& [top, flank] : teeth_) {
        const auto [sine, cosine] = SineAndCosine(std::exchange(phi, phi + pitch));
        top->setX(radius_ * sine);
        top->setScaleX(cosine);
        flank->setWidth(8.5 * std::abs(sine));
        flank->setX(top->x() - std::copysign(top->width() + flank->width() - 1, sine) / 2);
    }
}

void SideCW::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    showTeeth();
    FingerSpin::runHummingSound(*this, lastCalculatedMomentInSeconds - fingerRotEndMoment_);
}
