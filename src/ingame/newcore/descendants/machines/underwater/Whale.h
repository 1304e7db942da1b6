#pragma once

#include "ingame/newcore/descendants/machines/underwater/Swimmer.h"
#include "ingame/newcore/service/HeldMachine.h"

class WhaleAttractor;

/// Draws breath at the surface and lets it out under the attractors, one after the other.
class Whale : public Swimmer {
public:
    Whale();
    ~Whale() override;

    HeldMachine<WhaleAttractor> currentTargetAttractor;
    bool isGoing2Machine = false;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double getShareOfWay() const override { return Routines::easeInAndOut(getShareOfLeg()); }
    void handleCurrentStateCompletion() override;
    void completeLeg() override;
    void insideInitVisuals() override;

private:
    void breatheOut(Point at, double oxygen, double numMerged);
    void skipTours();

    int visitsInStep_ = 0, round_ = 0;  // `round_`: how many visits make a round of all attractors
    double phiBeforeTour_ = 0;
};
