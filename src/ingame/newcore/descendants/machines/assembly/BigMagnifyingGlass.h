#pragma once

#include "ingame/newcore/descendants/machines/assembly/CoinRaiser.h"

class ElectricCoinAnim;
class InductivityVis;

/// Magnifies a coin by a lot, but rarely. Its neighbours' bonuses multiply, and a single tap charges it fully.
class BigMagnifyingGlass : public CoinRaiser {
public:
    BigMagnifyingGlass();
    ~BigMagnifyingGlass() override;

    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double addNeighbour(double factor, int level) const override { return factor * (1 + .5 * (level + 1)); }
    double getSecondsOfTap() const override { return rechargeFullTime(); }
    std::string describeRate(const std::string& inMinute) const override;
    void showBlitz() override;
    void insideInitVisuals() override;

private:
    Ref<ElectricCoinAnim> splash_;
    Ref<Sprite> lens_;
    std::array<Ref<InductivityVis>, 4> coils_;
};
