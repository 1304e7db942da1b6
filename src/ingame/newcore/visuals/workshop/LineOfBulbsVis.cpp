/*
 * Turns a value into a phase and the phase into a pattern of lit lamps, which is set only when the
 * phase changes.
 */
#include "ingame/newcore/visuals/workshop/LineOfBulbsVis.h"

#include "service/numbers.h"

LineOfBulbsVis::LineOfBulbsVis(int numBulbs, int spacing, double valuePerPhase, SquareBulb::Color color, bool mustCycle)
    : valuePerPhase_(valuePerPhase), mustCycle_(mustCycle) {
    for (int i = 0; i < numBulbs; ++i) add(make<SquareBulb>(color))->setX(i * spacing);
}

void LineOfBulbsVis::showVal(double value) {
    const int bulbs = count();
    // The first light passes all lamps, the next one fewer, and so on: 4 lamps take 4 + 3 + 2 + 1
    // = 10 phases.
    const double full = bulbs * (bulbs + 1) / 2, phases = std::max(value / valuePerPhase_, 0.);
    const int phase = toWhole(mustCycle_ ? std::fmod(phases, full + 1) : std::min(phases, full));
    if (phase == std::exchange(shownPhase_, phase)) return;

    // With 4 lamps at phase 6, the first light has used up 4 phases and stays at lamp 0, and the
    // second, 2 phases under way, is at lamp 2.
    int gathered = 0, run = phase;
    while (gathered < bulbs && run >= bulbs - gathered) run -= bulbs - gathered++;
    for (int i = 0; i < bulbs; ++i) static_cast<SquareBulb*>(child(i))->setSwitched(i < gathered || i == bulbs - run);
}
