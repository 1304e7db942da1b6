/*
 * Links one ring of a cogwheel to one ring of another and draws the chain around both. The ring
 * numbers are what is set and loaded; the radii are looked up from the wheels on connecting, and
 * both the gear ratio and the drawing depend on them. Each frame turns the source's rotation into
 * a length by which the links have moved on.
 */
#include "ingame/newcore/descendants/connectors/ChainConnector.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"
#include "managers/Assets.h"

static const Registered<ChainConnector> chainConnector("ChainConnector");

ChainConnector::ChainConnector() {
    isMechanical = isModifiedWhenPartsDragged = true;
    layersIds = {3};
}

void ChainConnector::initProperties(Arguments& from) {
    Connection::initProperties(from);
    radFromId_ = from.whole();
    radToId_ = from.whole();
}

void ChainConnector::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    to.write(radFromId_);
    to.write(radToId_);
    to.write(radFrom_);
    to.write(radTo_);
}

void ChainConnector::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    radFromId_ = from.whole();
    radToId_ = from.whole();
    // Must match the two radii saveProperties writes last; onConnected fills them in again.
    from.skip(2);  // the wheels know their radii
}

// The ring numbers are checked against each wheel here, because onConnected casts and looks them
// up without a test.
bool ChainConnector::suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const {
    const auto hasRing = [](const ProcessorOfItems& end, int ring) {
        const Cogwheel* wheel = as<const Cogwheel>(&end);
        return wheel && ring >= 0 && ring < std::ssize(wheel->radiuses);
    };
    return hasRing(source, radFromId_) && hasRing(target, radToId_);
}

void ChainConnector::onConnected(bool) {
    radFrom_ = as<Cogwheel>(obFrom)->getRadOfId(radFromId_);
    radTo_ = as<Cogwheel>(obTo)->getRadOfId(radToId_);
    // A ring of 30 that drives one of 15 gives 2, as the same length of chain turns the smaller
    // ring twice as far.
    coef = radFrom_ / radTo_;
}

Texture* ChainConnector::getLinkPicture(const World& world) {
    switch (world.worldTypeId) {
        case WorldId::ASSEMBLY_LINE:
        case WorldId::DEEPWICK: return Assets::NEW_CHAINLINK;
        case WorldId::EARLIEST_EDITION: return Assets::allTextures.texture("TEX_CHAILLINK");
        default: return Assets::ART_CHAINLINKCLASSIC;
    }
}

Ref<ChainVis> ChainConnector::makeChain(const World& world) {
    return make<ChainVis>(getLinkPicture(world), world.worldTypeId == WorldId::ASSEMBLY_LINE ? .4 : 1);
}

void ChainConnector::initVisuals() {
    chain_ = add(makeChain(world()));
    rebuildVisuals();
}

void ChainConnector::rebuildVisuals() {
    changePos(obFrom->position());
    // Centers are relative to the link, which has just been placed on the source wheel, so the
    // first is zero.
    chain_->buildChainVisuals({{}, radFrom_}, {obTo->position() - position(), radTo_});
}

void ChainConnector::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    // Angle times radius is the length of chain moved: .1 on a radius of 30 gives 3.
    totalPhiGeneratedByLifetime =
        chain_->wrap(totalPhiGeneratedByLifetime + obFrom->phiGeneratedByThisFrame * radFrom_);
    const double pixelsPerUnit = world().visualization->zoom() * ConstLibrary::screenPixelsInGameRatio();
    // When zoomed far out the links are not redrawn, but the shift above still adds up, so they
    // are in the right place once visible again.
    if (pixelsPerUnit > .15) chain_->visualizeLinkShift(totalPhiGeneratedByLifetime);
}
