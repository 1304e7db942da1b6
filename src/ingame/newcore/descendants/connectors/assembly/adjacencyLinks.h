// Links between neighbours of the same kind, which work better side by side. Each link shows a sign between the two.
#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/electric/ChargeLightning.h"

/// Stands half-way between its machines, at the height of its source's pin.
class AdjacencyLink : public Connection {
protected:
    AdjacencyLink() { layersIds = {4}; }
    void onConnected(bool) override;
};

class StomperAdjacency : public AdjacencyLink {
public:
    StomperAdjacency() { isOnlyDecorative = skipsVisualization = true; }
    void initVisuals() override;
};

/// Two sparks that flicker between two magnifying glasses. They carry no rotation.
class AdjGlassConnection : public AdjacencyLink {
public:
    void initVisuals() override;
    void calcStateInMoment(double) override {}
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    std::array<Ref<ChargeLightning>, 2> sparks_;
};
