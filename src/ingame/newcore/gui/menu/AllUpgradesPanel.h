#pragma once

#include "ingame/newcore/gui/menu/MenuWindow.h"
#include "platform/Timer.h"

class AllMachinesUpgradeInformer;
class World;

/// The window of a world with `ClassWideUpgrades`: a row for each kit, in two columns. In any other world it is empty.
class AllUpgradesPanel : public MenuWindow {
public:
    AllUpgradesPanel();
    ~AllUpgradesPanel() override;

    void registerWorld(World* world) { world_ = world; }
    void updateAllInformers();

    std::optional<Point> getFirstAllUpgradeButtonOnMenuScreenCoords(int kit) const;

    void setShown(bool isShown) override;

private:
    void addRow();

    World* world_ = nullptr;
    std::vector<Ref<AllMachinesUpgradeInformer>> upgraders_;
    Timer updateTimer_{500, Timer::FOREVER, [this] { updateAllInformers(); }};
};
