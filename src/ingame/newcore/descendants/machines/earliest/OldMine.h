#pragma once

#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class TextPlate;

/// Turns taps and hammer blows into ore, and throws it on a heap for its wagon. Mines stand in a row on one rail.
class OldMine : public Machine {
public:
    OldMine();
    ~OldMine() override;

    double oreOutside = 0;        ///< the heap
    double takeOre(double most);  ///< off the heap; returns how much it got

    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramOreProduction}; }
    bool isSellable() const override { return false; }
    std::string getLocalizedExplanation() const override;
    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void onCreated() override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;
    bool reaction2MouseDown() override;

private:
    void drop(double ore);

    const UpgradedParam paramOreProduction;
    OutputBatch dug_;

    Ref<DisplayObject> light_, heap_;
    Ref<TextPlate> amount_;
    Ref<ImageModifier> squash_, throw_;
};
