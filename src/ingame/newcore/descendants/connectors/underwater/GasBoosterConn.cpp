/*
 * Hands the boost that has gathered in a gas tank over to the collector.
 */
#include "ingame/newcore/descendants/connectors/underwater/GasBoosterConn.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"

static const Registered<GasBoosterConn> gasBoosterConn("GasBoosterConn");

bool GasBoosterConn::suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const {
    return as<const ExpandedAirConvertor>(&source) && as<const AirCollector>(&target);
}

void GasBoosterConn::calcStateInMoment(double) {
    // `suits` admits no other class of source, so this cast needs no test.
    auto& tank = static_cast<ExpandedAirConvertor&>(*obFrom);
    // Reads and empties in one go, so the next call does not pass the same load on again.
    if (tank.boostFromGas2Transmit > 0)
        as<AirCollector>(obTo)->receiveBonusOfType(std::exchange(tank.boostFromGas2Transmit, 0), tank.gasTypeId);
}
