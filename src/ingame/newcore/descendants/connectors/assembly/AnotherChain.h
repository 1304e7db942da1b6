#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/ChainVis.h"

/// The chain by which a coal mine turns the drill below it, and a drill the next one.
class AnotherChain : public Connection {
public:
    AnotherChain() { layersIds = {2}; }

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    template <class Numbers>
    void readWheels(Numbers& from);

    ChainVis::Wheel from_{}, to_{};  // their centers are relative to the machine at each end
    Ref<ChainVis> chain_;
};
