#pragma once

#include "ingame/newcore/worlds/ShelvedWorld.h"

class BigSunPropeller;
class Dwelling;
class MoneyChestKnocker;
class UnfoldingBuilding;

/// The second chapter: houses that build themselves in a mountain meadow, driven by a sun that has to be wound.
class ClockworkCityWorld : public ShelvedWorld {
public:
    ClockworkCityWorld();

    // The tax collectors' tour: houses and storeys in the order of their building
    Dwelling* findNextHouse(int after) const;  ///< `after`: a machine's number; the last is followed by the first
    double findPhi2GoThroughAllBuildings() const;
    double findTaxMoneyFromAllBuildings() const;  ///< before the collector's own factor

    MoneyChestKnocker* findRandomChestKnocker() const;

    void createInitialObjects() override;
    void createUnmovedParBGDs() override;
    void createTriggers4World() override;
    void afterLoadFunctions(std::string_view loadedVersion) override;
    double getOnScreenCoinsValues() const override;
    void submitZozaStats() override;

protected:
    void resetTrigContProps() override;
    Point getHomeCorner() const override;

private:
    Point getMiddle() const;  // of the first screen as it was laid out, on the horizon
    void try2CreateKnockerBoosterSlot();
    void increaseUnfoldingTimeFromBuildingsNumber(UnfoldingBuilding& building) const;
    void initPropellerFlightBounds(BigSunPropeller& propeller) const;
};
