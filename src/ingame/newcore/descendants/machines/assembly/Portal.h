#pragma once

#include "ingame/newcore/descendants/machines/shared/WhirlPortal.h"

/// The mill's portal. The deeper its cellar lies, the more it yields.
class Portal : public WhirlPortal {
public:
    Portal();

    void defineDepthBonus(double depth) { distance_ = depth; }  ///< below the ground line

    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;
};
