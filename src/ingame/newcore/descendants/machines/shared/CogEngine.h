// What the engines that are cogwheels share.
#pragma once

#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/visuals/SteamStream.h"

/// A cogwheel with a motor. It pushes its train in the direction in which the train already turns.
class CogEngine : public Cogwheel {
public:
    CogEngine() { ownOmega = 1; }
    double getOmegaCoefFromParams() const override;
    std::string buildInfoTextString() const override;

protected:
    virtual double speed() const { return 1 + upgradeLevel; }  ///< in radians a second
};

/// An engine that drives one cog, and is turned to face it. It lets off steam now and then.
class FacingEngine : public CogEngine {
public:
    FacingEngine();
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramRotSpeed}; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double speed() const override { return paramRotSpeed.value(); }
    virtual bool canReleaseSteam() { return true; }
    virtual void releaseSteam() { lastRelease_ = lastCalculatedMomentInSeconds; }

    UpgradedParam paramRotSpeed;
    Ref<SteamStream> steam_;  // made in `insideInitVisuals` of each subclass
    double lastRelease_ = 0;
};
