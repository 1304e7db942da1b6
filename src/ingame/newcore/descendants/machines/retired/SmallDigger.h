#pragma once

#include "ingame/newcore/basics/Machine.h"

class Image;
class SteamStream;

/// What a digger can stand beside.
class IDiggable {
public:
    virtual void incDepthNumTimes(double digs) = 0;

protected:
    virtual ~IDiggable() = default;
};

/// A steam shovel that deepens the pit beside it.
class SmallDigger : public Machine {
public:
    SmallDigger();
    ~SmallDigger() override;

    double getOutputCoefFromParams() const override { return 20; }  ///< digs in a cycle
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
