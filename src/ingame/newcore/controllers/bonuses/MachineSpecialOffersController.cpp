/*
 * Keeps three offers that are independent of each other, each with its own interval and its own
 * machine. A pick stays until the interval is due again, when the world is asked for another.
 */
#include "ingame/newcore/controllers/bonuses/MachineSpecialOffersController.h"

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"

MachineSpecialOffersController::MachineSpecialOffersController(const World& world)
    : world_(world), boost_{Interval(300)}, rewBoost_{Interval(600)}, rewUpgrade_{Interval(300)} {}

MachineSpecialOffersController::~MachineSpecialOffersController() = default;

void MachineSpecialOffersController::doStep(double realMoment) {
    if (rewUpgrade_.betweenPicks.isDue(realMoment)) rewUpgrade_.machine = world_.getUpgradableMachine();
    for (Offer* offer : {&boost_, &rewBoost_}) {
        // The check for a running boost follows at every step, so an offer ends as soon as its
        // machine is boosted.
        if (offer->betweenPicks.isDue(realMoment)) offer->machine = world_.getMachine2Boost();
        if (offer->machine && offer->machine->boostTimeLeft > 0) offer->machine = nullptr;  // or boosts would never end
    }
}

void MachineSpecialOffersController::clear() {
    for (Offer* offer : {&boost_, &rewBoost_, &rewUpgrade_}) {
        offer->machine = nullptr;
        // Makes the next step pick at once instead of waiting out the interval.
        offer->betweenPicks.makeDue();
    }
}
