/*
 * Runs a countdown in real time, saved with the machine, that ends in a new draw of lamps and two
 * short animations, as long as there is narrativium. The subclass supplies the draw in `drawLots`
 * and must have called `animate` before the first one is due.
 */
#include "ingame/newcore/descendants/machines/shared/FieldNarrativiumMachine.h"

#include "globals/Translator.h"
#include "service/ImageModifier.h"

FieldNarrativiumMachine::FieldNarrativiumMachine(const Rect& footprint) {
    strengthInPurchaseGroup = 2;
    omitStateChangeFunction = true;
    setFootprint(footprint, 1024);
}

FieldNarrativiumMachine::~FieldNarrativiumMachine() = default;

void FieldNarrativiumMachine::saveProperties(SaveWriter& to) const {
    BasicNarrativiumMachine::saveProperties(to);
    to.write(time2NextDraw_);
}

void FieldNarrativiumMachine::loadProperties(SaveReader& from) {
    BasicNarrativiumMachine::loadProperties(from);
    time2NextDraw_ = from.number();
}

std::string FieldNarrativiumMachine::buildInfoTextString() const {
    // From radians a second to turns a minute: a speed of PI gives 30.
    const long rpm = std::lround(ownOmega * getOmegaCoefFromParams() * 60 / (2 * PI));
    return BasicNarrativiumMachine::buildInfoTextString() + '\n' +
           say("Rotates nearby cogs at _0_ RPM", {std::to_string(rpm)});
}

void FieldNarrativiumMachine::react2NewRealTime(double realMoment) {
    BasicNarrativiumMachine::react2NewRealTime(realMoment);
    // Without narrativium the countdown stands still, as the subtraction is not reached.
    if (narrativiumStored() <= 0 || (time2NextDraw_ -= realTimePassedSinceLastCheck) > 0) return;
    // Set anew, not added to, so a long pause leads to one draw and not to a series.
    time2NextDraw_ = 2;
    drawLots();
    shake_->startAnimation(1);
    boltTurn_->startAnimation(1);
}

void FieldNarrativiumMachine::animate(DisplayObject* body, Ref<DisplayObject> bolt) {
    shake_ = addGesture(body, .5, {{1. / 3, {.scaleX = 1.2, .scaleY = .9}}, {2. / 3, {.scaleX = .9, .scaleY = 1.1}}});
    boltTurn_ = addGesture(bolt, .5, {{1, {.rotation = 2 * PI}}});
}
