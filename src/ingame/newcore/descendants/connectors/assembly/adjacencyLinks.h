// Links between like machines that stand side by side and work better for it. They show a sign between the two.
#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/electric/ChargeLightning.h"

/// Stands half-way between its ends, as high as its source's pin.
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

/// Two sparks flicker between the glasses. It carries no rotation.
class AdjGlassConnection : public AdjacencyLink {
public:
    void initVisuals() override;
    void calcStateInMoment(double) override {}
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    std::array<Ref<ChargeLightning>, 2> sparks_;
};
