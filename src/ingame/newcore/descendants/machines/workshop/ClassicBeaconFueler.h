/*
 * Declares a machine whose state is a phase, the two ends of its current leg and the ore on board;
 * all of these are saved, while the beacon is looked up again when needed.
 */
#pragma once

#include "ingame/newcore/descendants/machines/shared/Traveller.h"
#include "ingame/newcore/service/UpgradedParam.h"

// Declarations are enough for the Ref members; the constructor and destructor are defined in the
// .cpp, where these types are complete.
class ClassicBalloonBeacon;
class LightningTrack;
class RayLiftingVisual;

/// An airship that lifts the ore from its mine and charges the beacon with it. Without either it stands still.
class ClassicBeaconFueler : public Traveller {
public:
    // Saved as a number, and loading clamps it between the first and the last, so the order
    // matters to existing records.
    enum Phase { FLYING_BACK, WAITING, LIFTING, FLYING_OUT, DISCHARGING };

    ClassicBeaconFueler();
    ~ClassicBeaconFueler() override;

    Phase currentMovePhaseId = FLYING_BACK;
    double oreInside = 0;

    // Three unused taps give 2.5 times the speed; the next delivery leaves two, and so 2.
    double getOmegaCoefFromParams() const override { return 1 + .5 * expeditingTaps_; }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramStandardUpgrade}; }

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    // Both ends must follow, or the next completed leg would put the ship back at its old place.
    void onSnapped2NewPosition() override { ptFrom_ = ptTo_ = position(); }
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void completeLeg() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    struct Route;
    std::optional<Route> findRoute();
    void completePhase(const Route& route);
    void enterPhase(Phase next, double neededPhi);
    void flyTo(Point end, Phase flight);
    void followLeg();

    UpgradedParam paramStandardUpgrade;
    Point ptFrom_, ptTo_;  // the ends of its leg
    double expeditingTaps_ = 0;
    Ref<ClassicBalloonBeacon> tower2Fuel_;

    Ref<RayLiftingVisual> ray_;
    Ref<LightningTrack> lightning_;
    Ref<DisplayObject> load_;
    Ref<ImageModifier> wobble_, turning_;
};
