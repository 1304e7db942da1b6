// Where coal lies: in deposits, in the caverns that they leave when they are empty, and in heaps beside mines.
#pragma once

#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"

class Image;
class TextPlate;

class CoalContainer : public ContainerOfResources {
public:
    std::string buildInfoTextString() const override;
    void createConnectionPointsAndPins() override;  ///< the pin by which a mine or a drill takes its coal

protected:
    CoalContainer();
};

/// Once it is empty, its world turns it into a cavern.
class SurfaceDeposit : public CoalContainer {
public:
    SurfaceDeposit();
    ~SurfaceDeposit() override;

    std::string getLocalizedName() const override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void react2Empty() override;
    void insideInitVisuals() override;

private:
    std::array<Ref<Image>, 5> lumps_;
};

/// A drill that stands in it fills it again from deeper deposits; a sonar may stand on its floor.
class UndergroundCavern : public CoalContainer {
public:
    UndergroundCavern();

    std::string getLocalizedName() const override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
};

/// Grows with every lump that falls on it. Once it is empty, its world removes it.
class CoalHeap : public CoalContainer {
public:
    CoalHeap();
    ~CoalHeap() override;

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    bool hasActualParams(const std::vector<double>& params) const override;  ///< whether it holds that much coal

    std::string getLocalizedName() const override;
    std::string getLocalizedExplanation() const override;
    void createConnectionPointsAndPins() override;

protected:
    void react2Empty() override;
    void showSizeChange() override;
    void insideInitVisuals() override;

private:
    double getHeapScale() const;
    void takeShape();

    double shapedScale_ = 0;  // the scale that its zones and its pin have now
    Ref<Image> heap_;
    Ref<TextPlate> amount_;
};
