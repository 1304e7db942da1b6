#pragma once

#include "ingame/newcore/basics/Connection.h"

/// Lifts the ore of a deposit into the drill that found it, one unit per radian, until the deposit is spent.
class ResourceElevator : public Connection {
public:
    ResourceElevator();
    ~ResourceElevator() override;

    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;
    void reflectInsideRect(const Rect*) override {}  ///< nothing to do: its platforms follow its ends

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;

private:
    class OreElevatorPlatform;
    std::vector<Ref<OreElevatorPlatform>> platforms_;
};
