/*
 * Passes upgrades on to the coin track linked as its outgoing mover, and shows that track's
 * parameter as its own.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"

static const Registered<ClassicTrackUpgrader> classicTrackUpgrader("ClassicTrackUpgrader");

ClassicTrackUpgrader::ClassicTrackUpgrader() {
    strengthInPurchaseGroup = 2;
    numRequiredBasements = 0;
    unModifiedPoint4MomentaryButtons = {160, -61};
    isNewUpgradeSystem = true;
}

ClassicMoneyTrack* ClassicTrackUpgrader::findRoller() const { return as<ClassicMoneyTrack>(findOutgoingMover()); }

void ClassicTrackUpgrader::upgrade(int levels) {
    // The machine's own level rises even if no track is found.
    Machine::upgrade(levels);
    if (ClassicMoneyTrack* roller = findRoller()) roller->upgrade(levels);
}

std::vector<const UpgradedParam*> ClassicTrackUpgrader::getUpgradedParams() const {
    if (const ClassicMoneyTrack* roller = findRoller()) return {&roller->paramCoinIncreaseCoef};
    // Without a track there is no parameter to point at, so the list is empty.
    return {};
}
