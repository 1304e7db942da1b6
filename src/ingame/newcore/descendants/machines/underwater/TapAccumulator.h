/*
 * Builds on Anvil to take blows, but keeps them as a number instead of using them up at once.
 * accumulatedTaps is the only value that is saved; the remaining fields serve the picture.
 */
#pragma once

#include "ingame/newcore/descendants/machines/underwater/Anvil.h"
#include "ingame/newcore/visuals/electric/ChargeLightning.h"
#include "ingame/newcore/visuals/electric/ElectricCoinAnim.h"
#include "ingame/newcore/visuals/gauges/TextPlate.h"

/// Hangs over the chest, stores the taps of fingers and hammers, and adds them to the coins that fall through it.
class TapAccumulator : public Anvil {
public:
    TapAccumulator();

    double accumulatedTaps = 0;
    void accumulateTaps(double taps);
    // A hammer's blows count one for one, while a finger's tap is weighted by the world's tap
    // coefficient.
    void receiveImpulse2Transmit(double blows, double) override { accumulateTaps(blows); }

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop) override;
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    std::array<Ref<ChargeLightning>, 2> lightnings_;
    Ref<ElectricCoinAnim> splash_;
    Ref<TextPlate> label_;
    // No real amount is negative, so the first frame fills in the label even for an empty store.
    double shownTaps_ = -1;
};
