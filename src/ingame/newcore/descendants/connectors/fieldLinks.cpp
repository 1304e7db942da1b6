/*
 * Lets pictures travel from a link's source to its target. The link stands on its source, so `way`
 * is also the end of the flight in the link's own coordinates. The whirl's animation loops without
 * end, but is stepped only in frames in which the source yields rotation, and otherwise halts
 * where it is.
 */
#include "ingame/newcore/descendants/connectors/fieldLinks.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

static const Registered<DistantFieldConnection2Cog> distantFieldConnection2Cog("DistantFieldConnection2Cog");

void FieldLink::onConnected(bool) { changePos(obFrom->position()); }
Point FieldLink::way() const { return obTo->position() - obFrom->position(); }

Ref<Image> FieldLink::buildTraveller(Texture* texture) {
    const Ref<Image> image = Routines::buildImageFromTexture(texture, this);
    image->setScale(0);
    image->setAlpha(0);
    return image;
}

DistantFieldConnection2Cog::DistantFieldConnection2Cog() {
    isFlexibleDirectionIfTowardsMechSystem = true;
    layersIds = {5};
}

// Measures the way once, so both ends must be connected by then. `wait` has to stay below .8, the
// time of the next node.
Ref<ImageModifier> FieldLink::buildWhirl(double wait) {
    const Point end = way();
    const double turns = 4 * PI * Routines::randomSign();
    const Ref<Image> whirl = buildTraveller(Assets::DPW_SPIRALWAKE_CIRCLE);
    const Ref<ImageModifier> flight = make<ImageModifier>();
    flight->registerDob(whirl, FLIGHT);
    // With a `wait` of .6 the whirl stays hidden for 1.2 of the 2 seconds.
    flight->addAnimNode(wait, {.scaleX = 0, .scaleY = 0, .alpha = 0});
    flight->addAnimNode(.8, {.x = end.x / 2, .y = end.y / 2, .rotation = turns / 2, .scaleX = .8, .scaleY = .8});
    flight->addAnimNode(1, {.x = end.x, .y = end.y, .rotation = turns, .scaleX = 0, .scaleY = 0, .alpha = 0});
    flight->startAnimation(ImageModifier::FOREVER);
    return flight;
}

void DistantFieldConnection2Cog::initVisuals() { flight_ = buildWhirl(.6); }

void DistantFieldConnection2Cog::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    if (obFrom->phiGeneratedByThisFrame != 0) flight_->doAnimStep(timePassedSinceLastCheck);
}
