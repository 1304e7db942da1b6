#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "platform/Image.h"

/// Carries the sun over the city, from one side to the other and back, and makes it shine brighter.
class BigSunPropeller : public Machine {
public:
    BigSunPropeller();

    double getCurrentSunPowerBonus() const { return paramSunBoosterCoef.value(); }
    void setFlyBounds(const Rect& sky) { sky_ = sky; }  ///< flights end in its lower corners, and touch its top

    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramSunBoosterCoef}; }
    std::string buildInfoTextString() const override { return buildUpgradeLevelInfo(); }
    bool isSellable() const override { return false; }
    void upgrade(int levels) override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void onCreated() override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override { setPropellersNum(); }

private:
    void hangSun();
    void setPropellersNum();

    const UpgradedParam paramSunBoosterCoef;
    Rect sky_;
    Point from_, to_;  // of this flight
    double numFlightsMade_ = 0;
    std::vector<Ref<Image>> screws_;
};
