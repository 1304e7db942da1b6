#pragma once

#include "ingame/newcore/descendants/machines/shared/Traveller.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "service/Interval.h"

/// Walks the bed from one edge of the world to the other, for ever. Taps wind it up; its world plans each next walk.
class ScoutCrab : public Traveller {
public:
    ScoutCrab();
    ~ScoutCrab() override;

    UpgradedParam paramExplorationPower, paramMovementSpeed;
    double mouseTapBoost = 0;  ///< each walk uses up 1

    int getHeading() const { return heading_; }
    void walkTo(double targetX);  ///< from where it is

    double getOmegaCoefFromParams() const override;
    double getOutputCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override;
    std::string buildInfoTextString() const override;
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void completeLeg() override;
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    void standAt(double distanceFromStart);

    Point start_;  // whole numbers
    int heading_ = -1;
    Ref<ImageModifier> squash_;
    Interval betweenSounds_{1.5};  // of its feet
};
