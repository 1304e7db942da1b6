// The buildings that the city lives on.
#pragma once

#include "ingame/newcore/descendants/machines/city/UnfoldingBuilding.h"
#include "ingame/newcore/service/UpgradedParam.h"

class SteamStream;

/// One floor under a roof: it strikes coins, carries the next storey, and is visited by the tax collector.
class Dwelling : public UnfoldingBuilding {
public:
    ~Dwelling() override;

    double getOutputCoefFromParams() const override { return 2 * paramProducedCoinPrice.value(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramProducedCoinPrice}; }
    std::string buildInfoTextString() const override;
    void upgrade(int levels) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    Dwelling(double height, double doorY, double eavesY);

    void makeUpperPins();
    void buildFloor(Texture* wall, Texture* base, double baseHeight);
    void applyObjScaleX2Visuals() override;
    void react2ReleasedCoin() override;

private:
    void buildScaffold(double baseHeight);
    void showLevel();

    const UpgradedParam paramProducedCoinPrice;
    const double doorY_, eavesY_;
    Ref<MultilangTextFieldOld> level_;
    Ref<SteamStream> smoke_;
};

/// Stands in a row, takes rotation from the chain on one side and hands most of it on to the other.
class UnfoldingBasicHouse : public Dwelling {
public:
    UnfoldingBasicHouse();

    bool isSellable() const override { return false; }
    void createConnectionPointsAndPins() override;

protected:
    void buildPieces() override;
};

/// An upper storey. It turns with the building below it, and its coins fall into the box in front of the house.
class UnfoldingExpansionMoneyHouse : public Dwelling {
public:
    UnfoldingExpansionMoneyHouse();

    bool isSellable() const override;  ///< a stack is taken down from the top
    void createConnectionPointsAndPins() override;
    void createOnscreenButtons4PossibleActions() override;

protected:
    void buildPieces() override;
};
