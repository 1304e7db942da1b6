#pragma once

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/visuals/drillParts.h"

/// Stands in a cavern, drills to the deposit that the player aims it at, and then fills its cavern from there. The end
/// of its shaft can drive the next drill.
class ExpandableDrill : public Machine {
public:
    ExpandableDrill();

    static constexpr int AIM_PIN = 2;
    enum Mode { AIMING = -1, DRILLING, MINING };
    Mode drillMode() const { return drillMode_; }
    void startDrillingTowardsConnection();  ///< nothing happens unless its aim has found a container

    double getOutputCoefFromParams() const override { return depthDifficultyCoef_; }
    std::string buildInfoTextString() const override;
    void createOnscreenButtons4PossibleActions() override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    bool canPlacePin2WorldPositions(const ConnectorPin*, Point) const override { return true; }
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) override;
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    void setMode(Mode mode);
    void makePinAtAim(ConnectionType type, PinType pinType);
    void arrive();
    void showAimAndMode();
    void showShaft(bool isAnimated);

    Mode drillMode_ = AIMING;
    double drilledDist_ = 0, drilledDistNeeded_ = 0;
    double coefDistPerPhi_ = 1, depthDifficultyCoef_ = 1;
    double unaccountedPhi_ = 0;  // turned, but not yet counted as drilling
    Point aim_{0, 150};

    Ref<Sprite> turningBlock_;  // its y axis points at the aim
    Ref<DisplayObject> aimLine_;
    Ref<DrillShaftVis> shaft_;
    Ref<DrillScrewVis> screw_;
    Ref<DrillPointVis> head_;
    Ref<PairOfKovschs> buckets_;
    Ref<ShadowedTextFieldOld> progress_;
};
