#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "platform/Image.h"

class SegmentedDigInformer;

/// The chest in front of a house. It only keeps the coins: a tap or a knock sends them flying to the bank.
class UnfoldingMoneyBox : public Machine {
public:
    UnfoldingMoneyBox();
    ~UnfoldingMoneyBox() override;

    double moneyInside = 0, coinsItemsInside = 0;
    int numClickingKnockers = 0;                               ///< that are here or on their way; they count themselves
    void releaseFlyingCoin(double amount, double factor = 1);  ///< sends off at most `amount`, times `factor`

    bool isSellable() const override { return false; }
    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;

private:
    Ref<Sprite> chest_;
    Ref<Image> hoard_;
    Ref<SegmentedDigInformer> counter_;
    Ref<ImageModifier> lidHop_, lidLift_, gulp_;
};
