#pragma once

#include "ingame/newcore/gui/menu/HorizontalPanel.h"

class TimedBonusGauge;
class World;

/// The gauges of the world's timed bonuses; a tap pauses a bonus or lets it run on. Shows itself while there are any.
class VisualInformers : public HorizontalPanel {
public:
    VisualInformers();
    ~VisualInformers() override;

    void registerWorld(World* world) { world_ = world; }
    void updateView();
    void keepBelow(double y);                                       ///< where the menu's bands end, as a y in the menu
    std::vector<Rect> findAreas(const DisplayObject* space) const;  ///< of those on show

private:
    World* world_ = nullptr;
    std::vector<Ref<TimedBonusGauge>> gauges_;
};
