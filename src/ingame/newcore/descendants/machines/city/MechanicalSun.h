#pragma once

#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "platform/Image.h"

/// The wheel that all of the city's light comes from. A finger turns it, later its planets do. Planets in series, equal
/// planets and a strong propeller make it shine brighter.
class MechanicalSun : public ClassicCog {
public:
    MechanicalSun();

    double getOmegaCoefFromParams() const override { return forceOfPlanets_; }
    double getOutputCoefFromParams() const override { return light_; }
    std::string getLocalizedName() const override;
    std::string getLocalizedExplanation() const override;
    std::string buildInfoTextString() const override;

    void createConnectionPointsAndPins() override;
    void registerIncomingConnection(Connection* link, bool isFirstTime) override;
    void registerOutgoingConnection(Connection* link, bool isFirstTime) override;
    void afterLoadProcessing() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int ring) override;
    void modBlurredRotor() override;

private:
    void updateCoefs();

    double forceOfPlanets_ = 0, light_ = 0;
    double coefFromPlanetsSeries_ = 1, coefFromPlanetsSameVals_ = 1, coefFromPropeller_ = 1;
    double coefUpdateTime_ = 0;  // in-game
    Ref<Image> shine_;
};
