#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

/// A runway on an island's flank. It builds a scout plane every hundred radians.
class OrnivanPlaneFactory : public Machine {
public:
    OrnivanPlaneFactory();

    double getOutputCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramPlanesProduction}; }
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    void launch(double planes);

    const UpgradedParam paramPlanesProduction;
    OutputBatch planes_;
    Ref<DisplayObject> windsock_;
};
