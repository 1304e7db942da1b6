/*
 * Credits narrativium to the world's accounts and to the portal's own tally in one step, so the
 * two grow together. The info text shows the tally beside a rate worked out from the portal's
 * parameters.
 */
#include "ingame/newcore/descendants/machines/shared/BasicPortal.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "service/formatting.h"

void BasicPortal::bankNarrativium(double amount) {
    world().countEarning(amount, Earning::NARRATIVIUM);
    world().receiveResource("narrativium", amount);
    narrProduced += amount;
}

std::string BasicPortal::buildInfoTextString() const {
    // ownOmega / neededPhi2ChangeState is the number of state changes a second: an output of 2
    // with coefficient 1, omega 1 and a needed angle of 0.5 gives 2 * 60 * 1 / 0.5 = 240 a minute.
    const double inMinute = outputVal * getOutputCoefFromParams() * 60 * ownOmega / neededPhi2ChangeState;
    return say("Narrativium generation rate: _0_ NPM", {Routines::showNumberInSmallFormat(inMinute)}) + '\n' +
           sayAmount("Already produced: ", narrProduced);
}

void BasicPortal::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (canBEntered()) createVisButton({96, "enterPortal", entrance_, "Enter the portal"})->requiresDoubleClick = true;
}
