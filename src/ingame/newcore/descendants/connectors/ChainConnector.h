#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/ChainVis.h"

/// A chain round a ring of each of two cogwheels: they turn as one, the same way.
class ChainConnector : public Connection {
public:
    ChainConnector();
    static Texture* getLinkPicture(const World& world);
    static Ref<ChainVis> makeChain(const World& world);  ///< as that world's chains look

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
    int radFromId_ = 0, radToId_ = 0;  // the rings
    double radFrom_ = 0, radTo_ = 0;
    Ref<ChainVis> chain_;
};
