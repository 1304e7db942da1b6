#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"

class Clip;

/// Sits on a mine and hits it every three seconds. Each level adds a keg to its picture; after six, the hub changes.
class OldHammer : public Machine {
public:
    OldHammer();
    ~OldHammer() override;

    double getOutputCoefFromParams() const override { return 2 * paramHitPower.value(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramHitPower}; }
    std::string buildInfoTextString() const override { return buildHammerInfo(); }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    void showLevel();

    const UpgradedParam paramHitPower;
    std::array<Ref<Clip>, 6> tanks_;
    Ref<Clip> engine_;
    Ref<ImageModifier> swing_;
    int shownLevel_ = -1;
};
