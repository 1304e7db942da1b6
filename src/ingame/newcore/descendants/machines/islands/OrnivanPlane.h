#pragma once

#include "ingame/newcore/descendants/machines/islands/ElementOnHexCellGrid.h"
#include "ingame/newcore/descendants/machines/shared/Traveller.h"

class DiscoveryTarget;

/// A scout plane, which flies from its runway over the discovery target and back for ever. One stands for all that were
/// built together or have met since. Its phase grows by 100 a second, which is the distance that it flies.
class OrnivanPlane : public Flock {
public:
    enum Phase { JUST_BUILT = -1, TAKING_OFF, OUTBOUND, SCOUTING, HOMEWARD, LANDING };

    OrnivanPlane();

    Phase currentPhase = JUST_BUILT;

    bool canBGluedOnScreen() const override;
    bool canGlueMachine(const Machine* other) const override;

    void initProperties(Arguments& from) override;  ///< x, y, the number of its factory
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void registerOutgoingConnection(Connection* link, bool isFirstTime) override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void completeLeg() override;
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    DiscoveryTarget* findScoutTarget() const;
    void flyTo(Point to, Phase phase);
    void aimAt(const DiscoveryTarget& target);

    Point segmentStart_, segmentEnd_, base_, runwayEnd_;
    HexCell targetCell_;  // when it last took aim

    Ref<Sprite> body_;
    std::array<Ref<ImageModifier>, 2> flaps_;
};
