#pragma once

#include "ingame/newcore/service/OutputBatch.h"

class ArrowInformer;

/// A floating yard that builds submarines from rotation. A tap on its float sends them the other way.
class ScoutSubsFactory : public Machine {
public:
    ScoutSubsFactory();
    ~ScoutSubsFactory() override;

    int heading = 1;  ///< of its ships: -1 to the left

    std::string buildInfoTextString() const override;
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    void launch(const OutputBatch::Load& load);
    void showHeading();

    OutputBatch ships_;
    Ref<DisplayObject> ship_, sign_;
    Ref<ArrowInformer> speedGauge_;
    Ref<ImageModifier> opening_;
};
