#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"

class RotatingTentacle;
class TentacleVis;

/// Sits on the sea bed and cranks a cog with each tentacle that the player leads to one.
class OctopusMechanic : public Machine {
public:
    OctopusMechanic();
    ~OctopusMechanic() override;

    int getNumFreeTentacles() const { return numFreeTentacles_; }
    std::vector<RotatingTentacle*> findConnectedTentacles() const;
    void addFreeTentacle(Point root, Point tip);

    double getOmegaCoefFromParams() const override { return paramRotPower.value(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override {
        return {&paramRotPower, &paramNumTentacles};
    }
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void createConnectionPointsAndPins() override;
    void createOnscreenButtons4PossibleActions() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void modParamsFromUpgradeLevel(int levels) override;
    void insideInitVisuals() override;

private:
    friend class TentacleDragActor;

    void growFreeTentacles();  // adds pictures until each free tentacle has one

    const UpgradedParam paramRotPower, paramNumTentacles;
    int numFreeTentacles_ = 2;
    std::vector<Ref<TentacleVis>> tentacleVisuals_;  // of the free ones
};
