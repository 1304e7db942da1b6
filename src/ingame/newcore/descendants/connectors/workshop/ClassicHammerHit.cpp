/*
 * Hands a hit on as the base link does, then takes the same number of cycles off the boost of a
 * source that is a ClassicHammer.
 */
#include "ingame/newcore/descendants/connectors/workshop/ClassicHammerHit.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicHammer.h"

static const Registered<ClassicHammerHit> classicHammerHit("ClassicHammerHit");

void ClassicHammerHit::deliver(Machine& source, double cycles) {
    ImpulseLink::deliver(source, cycles);
    if (ClassicHammer* hammer = as<ClassicHammer>(&source)) hammer->reduceBoostBy(cycles);
}
