/*
 * Lets one number, baseMode, decide the layer, the picture and the pins of a wheel. New and loaded
 * wheels both take it through setMode, which has to run before visuals and pins are made, because
 * those steps branch on it. The base class asks for each ring through buildCWOfRadius; here that
 * picks a painted wheel and leaves the drawing to buildPaintedRing.
 */
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "localparams/WorldId.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

static const Registered<ClassicCog> classicCog("ClassicCog");

void ClassicCog::initProperties(Arguments& from) {
    // The base class takes direction, ring count and radii off the arguments first; the mode is
    // what follows them.
    Cogwheel::initProperties(from);
    setMode(from.whole());
    if (baseMode == WINDMILL) ownOmega = 1;
}

void ClassicCog::saveProperties(SaveWriter& to) const {
    Cogwheel::saveProperties(to);
    // Written after the base data, because loadProperties reads it back in that order.
    to.write(baseMode);
}

void ClassicCog::loadProperties(SaveReader& from) {
    Cogwheel::loadProperties(from);
    setMode(from.whole());
}

void ClassicCog::setMode(int mode) {
    baseMode = mode;
    // Only departures from the constructors' values are set here. Changing a WINDMILL to another
    // mode later would leave it on layer 6 and without intersection flags.
    if (mode == WINDMILL) layersIds = {6};
    if (mode == WINDMILL || mode == ON_BUILDING) intersectionFlags = 0;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

int ClassicCog::buildCWOfRadius(double radius, int ring) {
    if (baseMode == OLD) {  // pale and dark wood in turn, so that overlapping wheels can be told apart
        // The parity of ring number plus other OLD cogs picks the wood, and inner rings take the
        // odd picture of the pair. With three other old cogs, ring 0 gets 3 % 2 * 2 + 0 = 2 and
        // ring 1 gets 4 % 2 * 2 + 1 = 1.
        int number = ring;
        for (Machine* machine : world().objects)
            if (const auto* cog = as<ClassicCog>(machine)) number += cog != this && cog->baseMode == OLD;
        return buildPaintedRing(radius, number % 2 * 2 + (ring > 0), Teeth::Old);
    }
    static constexpr struct {
        int mode, wheel;
        Teeth teeth;
    } LOOKS[] = {{PLAYERS, 4, Teeth::Copper},
                 {CHAIN_WHEEL, 5, Teeth::None},
                 {BUILT_IN, 6, Teeth::Copper},
                 {SUN, 2, Teeth::None},
                 {WINDMILL, 3, Teeth::None},
                 {ON_BUILDING, 7, Teeth::None},
                 {OLD_SECOND_LOOK, 1, Teeth::Old},
                 {OLD_CHAIN_DONOR, 3, Teeth::OldSmall},
                 {OLD_CHAIN_ACCEPTOR, 1, Teeth::OldSmall}};
    // Has to come before the table, whose own WINDMILL entry would otherwise win.
    if (baseMode == WINDMILL && world().worldTypeId == WorldId::FLOATING_ISLANDS)
        return buildPaintedRing(radius, 8, Teeth::None);
    for (const auto& look : LOOKS)
        if (look.mode == baseMode) return buildPaintedRing(radius, look.wheel, look.teeth);
    // A mode that the table lacks, for instance an unknown number from a save, still gets a plain
    // wheel without teeth.
    return buildPaintedRing(radius, 0, Teeth::None);
}

void ClassicCog::insideInitVisuals() {
    Cogwheel::insideInitVisuals();
    // The base class must have run already, since it makes axisHex_. The painted axle is added to
    // the cog itself and not to rotor_, so it stays in sight when the blurred picture replaces the
    // rotor.
    axisHex_->setVisible(false);
    if (baseMode == PLAYERS || baseMode == BUILT_IN)
        Routines::buildImageFromTexture(Assets::ART_COGAXIS, this)->setRotation(2 * PI * Chance::next());
}

void ClassicCog::modBlurredRotor() {
    if (baseMode == CHAIN_WHEEL)
        blurredRotor_->setRotation(blurredRotor_->rotation() + Chance::next());
    else
        Cogwheel::modBlurredRotor();
}

void ClassicCog::reflectVertically() {
    if (baseMode != WINDMILL) Cogwheel::reflectVertically();
}

// ---- pins ----------------------------------------------------------------------------------------------------------

void ClassicCog::createConnectionPointsAndPins() {
    switch (baseMode) {
        case PLAYERS:
        case BUILT_IN:
        case OLD:
        case OLD_SECOND_LOOK: {
            Cogwheel::createConnectionPointsAndPins();
            // Added after the base pins, so that the numbers by which saves know those stay the
            // same.
            makeRimPin(CONN_OLDENGINE2COG, TYPE_ACCEPTOR, radiuses[0], radiuses[0] + 5);
            // This pin only shows where a scaffold belongs: a cog that snapped to it would hide this one, and not turn.
            makeOneConnectionPin(0, 0, CONN_FRAMES2COGCENTER, TYPE_BOTH, 1)->available4Connections = false;
            break;
        }
        case WINDMILL:
            // Calls Machine and passes over Cogwheel on purpose: a windmill gets no tooth pins and
            // so cannot mesh by its rim.
            Machine::createConnectionPointsAndPins();
            for (int side : {-1, 1})  // bellows blow towards the rotor
                makeSeatPin({side * 192., side * 46.}, CONN_BELLOWS, TYPE_ACCEPTOR, -side);
            break;
        case OLD_CHAIN_DONOR:
        case OLD_CHAIN_ACCEPTOR: {
            Machine::createConnectionPointsAndPins();
            // The two chain modes differ in one pin: the donor's lies 300 off the centre and is
            // rectangular, the acceptor's sits on the axle.
            const bool isDonor = baseMode == OLD_CHAIN_DONOR;
            ConnectorPin* chain = makeOneConnectionPin(0, isDonor ? -300 : 0, CONN_COGOLDSCHAINCONNECTION,
                                                       isDonor ? TYPE_DONOR : TYPE_ACCEPTOR, radiuses[0]);
            if (isDonor) chain->setShapeParams(SHAPE_RECT, 300, 150);
            chain->canHaveOnly1Connection = true;
            break;
        }
        default: Machine::createConnectionPointsAndPins();
    }
}
