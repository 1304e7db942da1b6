#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "platform/Image.h"

class MultilangTextFieldOld;

/// Turns the sun. It stands on the sun's middle, and only its picture goes round: one orbit farther out with each
/// level, and after the sixth on the innermost again.
class MechanicalPlanet : public Machine {
public:
    MechanicalPlanet();
    ~MechanicalPlanet() override;

    static constexpr int KINDS = 6;
    int getKind() const { return upgradeLevel % KINDS; }
    double getCurrentRotationForce() const { return paramRotationForce.value(); }

    double getOmegaCoefFromParams() const override { return 1. / (1 + upgradeLevel); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramRotationForce}; }
    std::string buildInfoTextString() const override { return buildUpgradeLevelInfo(); }
    bool isPointInLongTapReactingRect(Point world) const override;
    void upgrade(int levels) override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void createConnectionPointsAndPins() override;
    void onSnapped2NewPosition() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    double getOrbit() const { return 120 + 40 * getKind(); }
    void showKind();
    void showPlace();

    const UpgradedParam paramRotationForce;
    Ref<Sprite> body_;
    Ref<Clip> globe_;
    Ref<MultilangTextFieldOld> cycle_;
};
