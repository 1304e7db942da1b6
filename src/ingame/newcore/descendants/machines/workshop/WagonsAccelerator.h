#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/IDepletableBonusProvider.h"

class LineOfBulbsVis;
class MultilangTextFieldOld;

/// Stores the turns of its cog as a field that speeds up the wagons above it, and that their trips wear down.
class WagonsAccelerator : public Machine, public IDepletableBonusProvider {
public:
    WagonsAccelerator();
    ~WagonsAccelerator() override;

    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    struct Bubble {
        Ref<DisplayObject> picture;
        Ref<ImageModifier> rising;
    };
    std::array<Bubble, 4> bubbles_;
    std::array<Ref<DisplayObject>, 7> fields_;
    Ref<DisplayObject> wheel_;
    Ref<LineOfBulbsVis> bulbs_;
    Ref<MultilangTextFieldOld> label_;
    Interval betweenLabels_{1};
};
