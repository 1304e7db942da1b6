#pragma once

#include "platform/Sprite.h"

class KitIcon;
class MultilangTextField;
class PriceButton;
struct ClassWideUpgrade;

/// A row of the panel of all upgrades: a kit, its level, what the next one brings, and the button that buys it.
class AllMachinesUpgradeInformer : public Sprite {
public:
    AllMachinesUpgradeInformer();
    ~AllMachinesUpgradeInformer() override;

    Ref<PriceButton> upgradeButton;
    int upgradedMachineIntCode = -1;

    void initFromObject(const ClassWideUpgrade& upgrade, double funds);

private:
    Ref<KitIcon> icon_;
    Ref<MultilangTextField> name_, effect_;
};
