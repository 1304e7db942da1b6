#pragma once

#include <span>

#include "ingame/newcore/descendants/bgds/Frieze.h"

/// The ground as a spade would see it: layers of different rock, each with broken stones along its top.
class Strata : public Sprite {
public:
    struct Layer {
        double thickness;
        uint32_t tint;
    };
    /// Below the last layer the first one comes again.
    Strata(Ref<Texture> rock, std::span<const Layer> layers) : rock_(std::move(rock)), layers_(layers) {}

    void layOver(const Rect& ground);

private:
    const Ref<Texture> rock_;
    const std::span<const Layer> layers_;
    Sprite* const rocks_ = add(make<Sprite>());
    std::vector<Ref<Frieze>> stones_;
};
