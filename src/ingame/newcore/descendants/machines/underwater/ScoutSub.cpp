/*
 * Gives a Swimmer the looks and sound of a submarine and decides when two of them may be merged
 * into one. Start, target and progress stay in the base, which also moves it; isExploring is the
 * one piece of state added here, and it is saved after the base's own.
 */
#include "ingame/newcore/descendants/machines/underwater/ScoutSub.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<ScoutSub> scoutSub("ScoutSub");

ScoutSub::ScoutSub() : Swimmer(1) {
    ownOmega = 50;
    isGlued = true;
}

void ScoutSub::saveProperties(SaveWriter& to) const {
    Swimmer::saveProperties(to);
    to.write(isExploring);
}

void ScoutSub::loadProperties(SaveReader& from) {
    Swimmer::loadProperties(from);
    isExploring = from.flag();
}

// The margin of 100 is strict: with a view from 0 to 1000, x = 1101 gives 1, x = 1100 gives 0 and
// x = -101 gives -1.
int ScoutSub::findSideOfScreen() const {
    const Rect& seen = world().visualization->screenRectInWorld;
    return (x() > seen.right + 100) - (x() < seen.left - 100);
}

// Both must be beyond the same side of the view and head the same way, so that no merging is seen.
// For other kinds of machine the cast gives null, which ends the test.
bool ScoutSub::canGlueMachine(const Machine* other) const {
    const ScoutSub* sub = as<const ScoutSub>(other);
    return sub && findSideOfScreen() != 0 && sub->findSideOfScreen() == findSideOfScreen() &&
           sub->getHeading() == getHeading();
}

void ScoutSub::insideInitVisuals() {
    using Routines::buildImageFromTexture;
    Sways& sways = Sways::of(*this, true);
    const Ref<Image> beam = buildImageFromTexture(Assets::DPW_SUBMARINEBEAM, this, 76, 2, LEFT);
    beam->setScale(2);
    sways.swing(beam, Property::Rotation, -PI / 8, PI / 4, 400);
    sways.swing(buildImageFromTexture(Assets::DPW_SUBMARINESCREW, this, -94, 0), Property::ScaleY, -2, 0, 25);
    sways.swing(buildImageFromTexture(Assets::DPW_SUMBARINERUDDER, this, -48, 0, RIGHT), Property::ScaleX, -.2, 0, 150);
    buildImageFromTexture(Assets::DPW_SUBMARINETANKER, this, -6, 37);
    buildImageFromTexture(Assets::DPW_SUBMARINEBODY, this);
    sways.swing(buildImageFromTexture(Assets::DPW_SUBMARINEWING, this, 24, 22, RIGHT), Property::Rotation, -.4, .1,
                120);
}

void ScoutSub::actualizeVisualsFromCurrentPhaseAndState() {
    Swimmer::actualizeVisualsFromCurrentPhaseAndState();
    initiateSound("submarine", 1.5, 0, .25);
}
