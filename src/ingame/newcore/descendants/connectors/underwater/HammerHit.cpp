#include "ingame/newcore/descendants/connectors/underwater/HammerHit.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/underwater/TapAccumulator.h"

static const Registered<HammerHit> hammerHit("HammerHit");

void HammerHit::deliver(Machine& source, double cycles) {
    const double strength = std::abs(cycles * coef * source.getOutputCoefFromParams());
    if (auto* accumulator = as<TapAccumulator>(obTo))
        accumulator->accumulateTaps(strength);
    else
        obTo->receiveImpulse2Transmit(strength, std::sqrt(strength));
}
