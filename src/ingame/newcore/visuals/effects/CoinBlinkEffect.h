#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

class ItemTransported;

/// A glint that sweeps over a moving coin, in a quarter of a second.
class CoinBlinkEffect : public BasicMachineVisual {
public:
    CoinBlinkEffect();
    ~CoinBlinkEffect() override;

    void showOnCoin(ItemTransported* coin);
    void doAnimStep(double seconds) override;

private:
    Ref<ImageModifier> sweep_;
    Ref<ItemTransported> coin_;
};
