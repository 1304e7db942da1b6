#pragma once

#include "ingame/newcore/descendants/machines/shared/BasicPortal.h"

class InductivityVis;
class ShadowedTextFieldOld;
class TextPlate;
class Whirlpool;

/// A portal with an open whirl. It can be moved, and yields more the farther it is from the ground line. Its world
/// tells it that distance after every move.
class WhirlPortal : public BasicPortal {
public:
    explicit WhirlPortal(double distanceThatDoubles);
    ~WhirlPortal() override;

    double getOutputCoefFromParams() const override;
    void saveProperties(SaveWriter& to) const override;
    void onSnapped2NewPosition() override { performStartWorldCallback(); }
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void seldomActualizeInterface() override;
    void turnByTap(double cycles);

    // Its pictures: the whirl lies under the frame, the rest on it
    void addWhirl(double y, double scale);
    void addFittings(Point rightCoil, double whirlY, double totalY);

    double distance_ = 0;

private:
    const double distanceThatDoubles_;
    Ref<Whirlpool> whirl_;
    std::array<Ref<InductivityVis>, 2> coils_;
    Ref<TextPlate> gainLabel_;
    Ref<ShadowedTextFieldOld> totalLabel_;
    Ref<ImageModifier> gainSign_;
};
