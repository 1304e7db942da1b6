#pragma once

#include "ingame/newcore/descendants/machines/underwater/Anvil.h"
#include "ingame/newcore/service/OutputBatch.h"

class Image;
class RectSliderInformer;

/// Answers taps and hammer blows with bubbles of its gas, a little more grudgingly after each one.
class OxygenVolcano : public Anvil {
public:
    OxygenVolcano();
    ~OxygenVolcano() override;

    int producedGasType = 0;      ///< an OxygenBubble::Gas
    double getTiredness() const;  ///< from 0, when it is fresh, to 1

    double getOutputCoefFromParams() const override;
    bool isSellable() const override { return false; }

    std::string getLocalizedName() const override;
    std::string getLocalizedExplanation() const override;
    std::string buildInfoTextString() const override;
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    bool reaction2MouseUp() override;
    void insideInitVisuals() override;

private:
    void releaseBubble(const OutputBatch::Load& load);

    OutputBatch bubbles_;
    Ref<RectSliderInformer> gauge_;
    Ref<ImageModifier> puff_;
    Ref<Image> rock_, crater_;
};
