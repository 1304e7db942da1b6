#pragma once

#include "ingame/newcore/descendants/machines/shared/WhirlPortal.h"

/// The sea's portal. The higher it floats, the more it yields. Bubbles drive it, too: the rarer their gas, the more.
class WaterPortal : public WhirlPortal {
public:
    WaterPortal();
    ~WaterPortal() override;

    void defineHeightFromBed(double height) { distance_ = height; }

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    Ref<ImageModifier> gulp_;
};
