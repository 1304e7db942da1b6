// What drives an island from its rim.
#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"

/// A trestle that stands outward on any rim point, and passes all the rotation that it receives on to the island.
class RimTower : public Machine {
public:
    explicit RimTower(const UpgradeRule& rule, double viewFactor = 1);

    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&param}; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;

    const UpgradedParam param;
};

/// Multiplies what its rotor catches.
class IslandWindmill : public RimTower {
public:
    IslandWindmill();

    double getOutputCoefFromParams() const override { return 1 + param.value(); }
    double getOmegaCoefFromParams() const override { return getOutputCoefFromParams(); }
    void receiveOmega(double omega, double senderStep, int linkId = -1) override;
    void receivePhase(double phi, int linkId = -1) override;
};

/// The thunder rod: it stands only where its head is within reach of a thunder cloud.
class ThunderReceiver : public RimTower {
public:
    ThunderReceiver();

    double getOutputCoefFromParams() const override { return param.value(); }
    std::string buildInfoTextString() const override { return buildUpgradeLevelInfo(); }
    bool isPointInLongTapReactingRect(Point at) const override;  ///< also at its head: the rock may hide its foot
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
};
