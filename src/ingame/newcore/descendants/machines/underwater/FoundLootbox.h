#pragma once

#include "ingame/newcore/descendants/machines/underwater/Anvil.h"
#include "ingame/newcore/service/OutputBatch.h"

/// A sunken chest that the scouts have found. Taps and hammers shake its coins out; it is gone once the last is home.
class FoundLootbox : public Anvil {
public:
    FoundLootbox();
    ~FoundLootbox() override;

    double initialMoney = 0, moneyLeft = 0;

    bool isSellable() const override { return false; }

    std::string getLocalizedName() const override;
    std::string getLocalizedExplanation() const override;
    std::string buildInfoTextString() const override;
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void react2NewRealTime(double realMoment) override;

protected:
    void handleCurrentStateCompletion() override;
    bool reaction2MouseUp() override;
    void insideInitVisuals() override;

private:
    OutputBatch coins_;
    Ref<DisplayObject> chest_;
};
