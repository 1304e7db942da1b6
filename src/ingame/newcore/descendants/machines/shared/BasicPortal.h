#pragma once

#include "ingame/newcore/basics/Machine.h"

/// What all portals share: they turn by themselves, bank narrativium for the next run, and lead out of this one.
class BasicPortal : public Machine {
public:
    explicit BasicPortal(Point entrance) : entrance_(entrance) { ownOmega = 1; }  ///< the place of its button

    double narrProduced = 0;  ///< for its displays; the world keeps the account
    void clearNarrativium() { narrProduced = 0; }

    std::string buildInfoTextString() const override;
    void createOnscreenButtons4PossibleActions() override;

protected:
    virtual bool canBEntered() const { return true; }
    void bankNarrativium(double amount);

private:
    const Point entrance_;
};
