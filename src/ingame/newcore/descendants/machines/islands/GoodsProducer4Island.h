#pragma once

#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "service/ImageModifier.h"

/// A building on top of an island of its own kind. It adds to the island's goods, and adds more if it has neighbours.
class GoodsProducer4Island : public Machine {
public:
    /// `size`: how much it covers above its foot; `buttonsHeight`: how high its buttons sit.
    GoodsProducer4Island(FloatingIsland::Kind goods, int layer, Point size, double buttonsHeight);

    const FloatingIsland::Kind goodsTypeId;

    double getOutputCoefFromParams() const override;  ///< goods for each radian
    virtual double getBoostCoef4Neighbour() const { return 1 + paramAdjBoost.value(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramStandardUpgrade}; }
    std::string buildInfoTextString() const override;

    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    /// Repeats the key frames for ever, out of step with other pictures of the same kind.
    void loop(DisplayObject* picture, double seconds, KeyFrames frames);

private:
    double getAdjConnBoost() const;

    const UpgradedParam paramStandardUpgrade, paramAdjBoost;
};
