#pragma once

#include "ingame/newcore/basics/Mover.h"

class CaravanSubTransporter;

/// A line of fish that carries a machine's output home in an arch. Its ends follow the machines that it joins. When its
/// source is gone, it delivers what it still carries, and disappears too.
class SubCaravan : public Mover {
public:
    SubCaravan();
    ~SubCaravan() override;

    void setMinY(double y) { minStairY_ = y; }  ///< the arch rises no higher

    Point getMovedItemCoords(double progress) const override;
    bool isModifiedWhenJointDragged(const Joint*) const override { return true; }
    void initializeItemProcessing(ItemTransported* item) override;
    void clearSlotFromItem(const ItemTransported* item) override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void recalcParams() override;

private:
    void followEnds();

    double minStairY_ = -SaveReader::ENDLESS;
    std::vector<Ref<CaravanSubTransporter>> fish_;
};
