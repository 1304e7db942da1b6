#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Stands between two cogs. The lower one turns the same way as the upper, and ten times as fast as if they meshed.
class Gearbox : public Machine {
public:
    Gearbox();

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void createOnscreenButtons4PossibleActions() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    std::array<Ref<BasicMachineVisual>, 2> screws_;
    std::array<Ref<DisplayObject>, 2> pinions_;
};
