#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/ChainVis.h"

/// A chain around one ring of each of two cogwheels, which makes them turn the same way.
class ChainConnector : public Connection {
public:
    ChainConnector();
    static Texture* getLinkPicture(const World& world);
    static Ref<ChainVis> makeChain(const World& world);  ///< in the style of that world

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() override;
    void rebuildVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;
    void onConnected(bool isFirstTime) override;

private:
    int radFromId_ = 0, radToId_ = 0;  // which ring of each wheel it runs around
    double radFrom_ = 0, radTo_ = 0;
    Ref<ChainVis> chain_;
};
