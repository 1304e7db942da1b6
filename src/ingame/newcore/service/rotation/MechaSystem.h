#pragma once

#include "ingame/newcore/service/rotation/NewOmegaDampfer.h"
#include "platform/Ref.h"

class ProcessorOfItems;

/// Processors that mesh rigidly and turn as one, each at its own ratio to the first. The world makes all systems anew
/// whenever a link between them changes.
class MechaSystem : public Counted {
public:
    explicit MechaSystem(double moment) { newOmegaDamper.lastCalculatedTime = moment; }

    NewOmegaDampfer newOmegaDamper;  ///< in the first member's units

    void registerObjectWithCoef(ProcessorOfItems* member, double coefFromSystem, double coef2System);
    void initOmegaFromComponentsOmegas();  ///< starts with the mean speed of its members
    void calcStateInMoment(double moment);
    double phi() const { return phi_; }  ///< turned since it was built
    void arrangeCogsLayersInOrderOfConnections();

    /// All systems of these members.
    static std::vector<Ref<MechaSystem>> build(const std::vector<ProcessorOfItems*>& members, double moment);

private:
    double phi_ = 0;
    std::vector<ProcessorOfItems*> elements_;  // valid while the system is being built
};
