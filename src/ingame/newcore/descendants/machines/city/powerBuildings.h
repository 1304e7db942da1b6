// Buildings with a source of rotation of their own: a rotor in the wind, or a crystal in the sun.
#pragma once

#include "ingame/newcore/descendants/machines/city/UnfoldingBuilding.h"

/// A mill or a tower. On the ground it stands in a row like a house; on a roof it ends the stack and drives its house.
class PowerBuilding : public UnfoldingBuilding {
public:
    bool isSellable() const override { return site_ == ON_ROOF || UnfoldingBuilding::isSellable(); }
    std::string buildInfoTextString() const override;
    void createConnectionPointsAndPins() override;
    void createOnscreenButtons4PossibleActions() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    enum Kind { MILL, TOWER };
    enum Site { ON_ROOF, ON_GROUND };
    PowerBuilding(Kind kind, Site site) : kind_(kind), site_(site) {}

    void buildPieces() override;

private:
    void buildMill(double floor);
    void buildTower(double floor);

    const Kind kind_;
    const Site site_;
    Ref<Image> clockHand_;
};

class UnfoldingExpansionWindmill : public PowerBuilding {
public:
    UnfoldingExpansionWindmill() : PowerBuilding(MILL, ON_ROOF) { setFootprint(Rect::at(-75, -230, 150, 230), 511); }
};

class UnfoldingExpansionTower : public PowerBuilding {
public:
    UnfoldingExpansionTower() : PowerBuilding(TOWER, ON_ROOF) { setFootprint(Rect::at(-65, -280, 110, 280), 511); }
};

class UnfoldingWindmill : public PowerBuilding {
public:
    UnfoldingWindmill() : PowerBuilding(MILL, ON_GROUND) {}
};

class UnfoldingTower : public PowerBuilding {
public:
    UnfoldingTower() : PowerBuilding(TOWER, ON_GROUND) {}
};
