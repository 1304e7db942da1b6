#pragma once

#include "ingame/newcore/descendants/machines/city/UnfoldingBuilding.h"

/// A fork in a row of houses: it drives two of them, and strikes small coins on the side.
class UnfoldingTavern : public UnfoldingBuilding {
public:
    UnfoldingTavern();
    void createConnectionPointsAndPins() override;

protected:
    void buildPieces() override;
};
