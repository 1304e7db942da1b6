/*
 * Sets up a machine that turns on its own and offers its rotation through a field instead of a
 * cog. Whatever has an accepting pin of the same kind, such as SmallClockworkEngine, can be driven
 * by it.
 */
#include "ingame/newcore/descendants/machines/underwater/AtlantisCrystal.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/BlinkingCrystalVis.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<AtlantisCrystal> atlantisCrystal("AtlantisCrystal");

AtlantisCrystal::AtlantisCrystal() {
    ownOmega = 100;
    setFootprint(Rect::at(-55, -283, 110, 283), 1024);
}

AtlantisCrystal::~AtlantisCrystal() = default;

std::string AtlantisCrystal::getLocalizedName() const { return say("Atlantis crystal"); }

std::string AtlantisCrystal::getLocalizedExplanation() const {
    return say("Generates field which makes nearby engines spin faster");
}

void AtlantisCrystal::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // The field is centred at the height of the crystal's body, where both halos lie too, not at
    // the foot of the machine.
    makeFieldPin({0, -200}, CONN_DISTANTFIELD2, {500, 500});
}

void AtlantisCrystal::insideInitVisuals() {
    SeaLooks::addHalo(*this, {0, -200}, {650, 650}, 0xA060F0, .6);  // purple, as gold right on blue would look grey
    SeaLooks::addHalo(*this, {0, -200}, {290, 340}, 0xFFB0A0, .7);
    Routines::buildImageFromTexture(Assets::DPW_CRYSTALBASE, this, 0, 20, BOTTOM_CENTER);
    // Placed at the top left corner of the footprint. Only the crystal floats; the base under it
    // keeps still.
    crystal_ = add(make<BlinkingCrystalVis>(Assets::DPW_CRYSTALBODY, Assets::NEX_CRYSTALBLINK), {-55, -283});
    Sways::of(*this).swing(crystal_, Property::Y, 0, -10, 6);
}

void AtlantisCrystal::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    crystal_->showRandomParticle();
}
