#pragma once

#include "ingame/newcore/descendants/machines/underwater/Swimmer.h"

/// Shuttles between its yard and an edge of the world. It stands for all that left the yard together or have met since.
class ScoutSub : public Swimmer {
public:
    ScoutSub();

    bool isExploring = true;  ///< on its way out

    double getOutputCoefFromParams() const override { return 2; }
    bool canGlueMachine(const Machine* other) const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    int findSideOfScreen() const;  // -1 or 1 when it is well beyond that side, otherwise 0
};
