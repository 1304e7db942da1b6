#pragma once

#include "ingame/newcore/descendants/machines/assembly/CoinRaiser.h"

class Clip;

/// Stamps a little more value on coins, but often. Its neighbours' bonuses add up.
class CoinStomper : public CoinRaiser {
public:
    CoinStomper();
    ~CoinStomper() override;

    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double addNeighbour(double factor, int level) const override { return factor + 1 + .25 * level; }
    double getSecondsOfTap() const override;
    std::string describeRate(const std::string& inMinute) const override;
    void showBlitz() override;
    void insideInitVisuals() override;

private:
    Ref<Clip> lamp_;
    std::array<Ref<ImageModifier>, 4> blow_;  // the stamp, the body and two puffs
};
