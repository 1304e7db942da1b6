/*
 * Moves registered pieces by one common phase. The methods `swing` and `turn` only record what to
 * do, and `doAnimStep` then sets each piece from the phase itself, not from its last position, so
 * errors do not add up.
 */
#include "ingame/newcore/visuals/underwater/Sways.h"

#include "ingame/newcore/basics/Machine.h"
#include "platform/Clock.h"

Sways& Sways::of(Machine& machine, bool isPhiBased) {
    const Ref<Sways> sways = make<Sways>();
    sways->phase_ = 1000 * Chance::next();  // so that equal machines do not move in step
    machine.embedVisual(sways, isPhiBased);
    return *sways;
}

void Sways::swing(Ref<DisplayObject> piece, Property property, double from, double to, double period, double lag) {
    // The present value is read once, here, so a piece must be in its place before this call. At
    // 100, a swing from -4 to 10 gets the middle 103 and the reach 7, and runs from 96 to 110.
    sways_.push_back({piece, property, piece->get(property) + (from + to) / 2, (to - from) / 2, period, lag});
}

void Sways::turn(Ref<DisplayObject> piece, double period) { turns_.emplace_back(piece, period); }

void Sways::doAnimStep(double step) {
    phase_ += step;
    for (const auto& [piece, property, middle, reach, period, lag] : sways_)
        piece->set(property, middle + reach * SineAndCosine(2 * PI * (phase_ / period - lag)).sine);
    for (const auto& [piece, period] : turns_) piece->setRotation(2 * PI * std::fmod(phase_ / period, 1));
}
