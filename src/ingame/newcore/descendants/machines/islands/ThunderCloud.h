#pragma once

#include "ingame/newcore/descendants/machines/islands/ElementOnHexCellGrid.h"
#include "ingame/newcore/service/UpgradedParam.h"

/// Drives every thunder rod within its reach.
class ThunderCloud : public ElementOnHexCellGrid {
public:
    ThunderCloud();

    double getOutputCoefFromParams() const override { return paramElectricityOutput.value(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramElectricityOutput}; }
    std::string buildInfoTextString() const override { return buildUpgradeLevelInfo(); }
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;

private:
    const UpgradedParam paramElectricityOutput;
};
