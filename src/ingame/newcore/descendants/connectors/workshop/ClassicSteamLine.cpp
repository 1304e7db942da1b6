/*
 * Moves the wave in the pipe on by the size of the angle that the source generated this frame,
 * whichever way it turned.
 */
#include "ingame/newcore/descendants/connectors/workshop/ClassicSteamLine.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<ClassicSteamLine> classicSteamLine("ClassicSteamLine");

void ClassicSteamLine::actualizeVisualsFromCurrentPhaseAndState() {
    ConnWithDeltas::actualizeVisualsFromCurrentPhaseAndState();
    pipe_->showPassingWaveMoveBy(std::abs(obFrom->phiGeneratedByThisFrame));
}
