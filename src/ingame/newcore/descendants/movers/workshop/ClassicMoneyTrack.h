#pragma once

#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/visuals/electric/InductivityVis.h"

/// The workshop's coin roller. A tap on a coin that rolls along it pays the coin at once, several times over.
class ClassicMoneyTrack : public VisibleTrackWithRolling {
public:
    ClassicMoneyTrack();

    const UpgradedParam paramCoinIncreaseCoef;  ///< the bonus of a tap
    double getOutputCoefFromParams() const override { return paramCoinIncreaseCoef.value(); }
    bool processedSpecificTapOnItem(ItemTransported* item) override;
    void initializeItemProcessing(ItemTransported* item) override;
    void defineItemPosition(ItemTransported* item) override;
    void clearSlotFromItem(const ItemTransported* item) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;
    void clearVisuals() override;
    void soundDrop() override { initiateSound("coinDropSmall"); }

private:
    size_t slotOf(const ItemTransported* item) const;

    std::vector<Ref<Image>> lights_;  // one under each slot's coin
    std::array<Ref<InductivityVis>, 3> coils_;
};
