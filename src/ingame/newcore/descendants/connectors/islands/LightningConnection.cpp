/*
 * Carries rotation from a cloud to its receiver and draws a flash between them now and then. The
 * flashes come at random and do not affect what is carried.
 */
#include "ingame/newcore/descendants/connectors/islands/LightningConnection.h"

#include "ingame/newcore/basics/registration.h"
#include "platform/Clock.h"
#include "service/plane.h"

static const Registered<LightningConnection> lightningConnection("LightningConnection");

void LightningConnection::initVisuals() {
    lightning_ = make<LightningTrack>();
    lightning_->offsetDist = 5;
    lightning_->setTint(0xFFB020);  // or the bright sky would swallow it
}

void LightningConnection::calcStateInMoment(double ingameMoment) {
    // Worked out before the base class runs, so that it counts in this step: .5 and 3 give 1.5.
    coef = obFrom->getOutputCoefFromParams() * obTo->getOutputCoefFromParams();
    Connection::calcStateInMoment(ingameMoment);
}

void LightningConnection::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    // About one frame in a hundred gets past this.
    if (Chance::next() >= .01) return;
    const double x = 50 * (Chance::next() - .5), y = 50 * (Chance::next() - .5);
    const Point face = Routines::rotatePointByAngle({0, -100}, obTo->rotAngle);
    lightning_->setProperties({x, y}, way() + face, this);
    obFrom->initiateSound("electricity", 1, 0, .25);
}
