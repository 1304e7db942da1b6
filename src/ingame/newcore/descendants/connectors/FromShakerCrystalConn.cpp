/*
 * Passes a crystal's rocking on to the target as pushes, with the pin choosing which half of the
 * swing counts.
 */
#include "ingame/newcore/descendants/connectors/FromShakerCrystalConn.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/shared/ShakinCrystall.h"

static const Registered<FromShakerCrystalConn> fromShakerCrystalConn("FromShakerCrystalConn");

bool FromShakerCrystalConn::suits(const ProcessorOfItems& source, const ProcessorOfItems&) const {
    return is<const ShakinCrystall>(&source);
}

void FromShakerCrystalConn::calcStateInMoment(double ingameMoment) {
    const auto& crystal = static_cast<const ShakinCrystall&>(*obFrom);
    // Without this test, the swing of an earlier moment would be passed on again. The cast above
    // relies on suits.
    if (crystal.lastCalculatedMomentInSeconds != ingameMoment) return;
    const double phi = coef * (obFromPinId_ == 0 ? -crystal.phiPositiveThisFrame : crystal.phiNegativeThisFrame);
    obTo->receiveImpulse2Transmit(phi, phi);
}
