#pragma once

#include "ingame/newcore/gui/menu/MenuWindow.h"
#include "platform/Timer.h"

class AllMachinesUpgradeInformer;
class ClassWideUpgrades;
class World;

/// The window of a world with `ClassWideUpgrades`: a row for each kit, in two columns. Any other world has none.
class AllUpgradesPanel : public MenuWindow {
public:
    AllUpgradesPanel();
    ~AllUpgradesPanel() override;

    void registerWorld(World* world);
    bool isNeeded() const { return kits_; }
    void updateAllInformers();
    void setDragMode(bool isOn);

    std::optional<Point> getFirstAllUpgradeButtonOnMenuScreenCoords(int kit) const;

    void setShown(bool isShown) override;

private:
    void addRow();

    World* world_ = nullptr;
    ClassWideUpgrades* kits_ = nullptr;  // the world, if it has them
    std::vector<Ref<AllMachinesUpgradeInformer>> upgraders_;
    Timer updateTimer_{500, Timer::FOREVER, [this] { updateAllInformers(); }};
};
