#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/visuals/assembly/LighningAnim.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"

/// Stands on a tower and lives on the charge of the air. A chain leads its rotation down from the cog at its foot.
class ElectricEnergyGenerator : public Machine {
public:
    ElectricEnergyGenerator();

    double getOmegaCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramRotSpeed}; }
    std::string buildInfoTextString() const override;
    void createOnscreenButtons4PossibleActions() override;

    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    const UpgradedParam paramRotSpeed;

    std::array<Ref<LighningAnim>, 2> lightnings_;
    Ref<ArrowInformer> gauge_;
};
