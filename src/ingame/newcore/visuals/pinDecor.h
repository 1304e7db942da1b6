// What keeps machines from floating. Each drawing belongs to one pin, and lies at that pin's place in the world.
#pragma once

#include "platform/Sprite.h"

class ConnectorPin;

/// A row of shelves that hangs below its pin and is as wide as the pin's shape.
class WorkshopBasementVisual : public Sprite {
public:
    enum Style { OAK, ASSEMBLY };
    WorkshopBasementVisual(const ConnectorPin& pin, Style style);
};

/// Beams from the axle of a cog to those of its neighbours.
class CogCenterScaffoldVisual : public Sprite {
public:
    void initialize4MachinePin(const ConnectorPin& pin, const std::vector<const ConnectorPin*>& neighbours);
};
