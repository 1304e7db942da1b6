#pragma once

#include "platform/Sprite.h"

class MultilangTextFieldOld;

/// Ore that lies on its origin, with its amount written on it. Hidden while there is none.
class OreHeap : public Sprite {
public:
    explicit OreHeap(double textWidth);
    ~OreHeap() override;

    const Ref<MultilangTextFieldOld> count;  ///< may be put elsewhere, such as on what the ore lies in
    void show(double amount);

private:
    double shown_ = 0;
};
