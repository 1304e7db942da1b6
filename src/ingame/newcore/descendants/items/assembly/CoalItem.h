#pragma once

#include "ingame/newcore/descendants/items/Goods.h"

/// A lump on its way from the mine to a heap.
class CoalItem : public Goods {
public:
    void initVisuals() override;
};
