#pragma once

#include "ingame/RewardDesc.h"
#include "ingame/newcore/basics/Machine.h"

/// A gift on an airscrew. It flies to its place and drifts round it until the player takes it.
/// Made from: x, y, the type of its reward, its place.
class SingleBonusMachine : public Machine {
public:
    SingleBonusMachine();

    RewardType associatedRewardType = REW_MORE_MONEY;
    RewardDesc buildAssociatedReward() const;  ///< its amounts are drawn anew each time

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    enum State { FLYING_IN, DRIFTING };
    void setRewardType(int number);

    Point birthplace_, center_;
    Point reach_, pace_;  // of its swings to the sides and up and down
};
