#pragma once

#include "ingame/newcore/basics/Machine.h"

class ClassicMoneyTrack;

/// An invisible machine through which the coin roller is upgraded, since only machines can be upgraded.
class ClassicTrackUpgrader : public Machine {
public:
    ClassicTrackUpgrader();

    void upgrade(int levels) override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override;
    std::string buildInfoTextString() const override { return buildUpgradeLevelInfo(); }
    bool isSellable() const override { return false; }

private:
    ClassicMoneyTrack* findRoller() const;
};
