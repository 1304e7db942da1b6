#pragma once

#include "ingame/newcore/basics/Machine.h"

class Image;
class SteamStream;

/// A steam shovel that deepens the pit beside it: on its left, unless it is mirrored.
class SmallDigger : public Machine {
public:
    SmallDigger();
    ~SmallDigger() override;

    double getOutputCoefFromParams() const override { return 20; }  ///< the number of digs per cycle
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    Ref<Image> shovel_, support_;
    Ref<ImageModifier> digging_;
    Ref<SteamStream> steam_;
};
