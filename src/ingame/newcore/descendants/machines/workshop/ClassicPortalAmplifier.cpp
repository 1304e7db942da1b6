/*
 * Turns rotation into bonus points for the portal that it is linked to. Every completed cycle adds
 * a point to the connection, not to this machine, and the portal reads and reduces the bonus on
 * that same connection. The displayed coefficient therefore comes from the link too, and can fall
 * as the portal works.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicPortalAmplifier.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/BlinkingCrystalVis.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<ClassicPortalAmplifier> classicPortalAmplifier("ClassicPortalAmplifier");

ClassicPortalAmplifier::ClassicPortalAmplifier() {
    neededPhi2ChangeState = 5;
    strengthInPurchaseGroup = 2;
    layersIds = {6};
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(50);
    canBTurned = true;
    moveButtonPoint = Point{};
    // The touch area is 80 by 80 and centred on the machine's origin, reaching from -40 to 40 both
    // ways.
    initLongTapController(Rect::at(-40, -40, 80, 80));
}

ClassicPortalAmplifier::~ClassicPortalAmplifier() = default;

void ClassicPortalAmplifier::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_PORTALAMPLIFIER, TYPE_DONOR)->additionalParamsAr = {0, 0};
}

void ClassicPortalAmplifier::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Cycles finished since the last check are credited in one call. With no portal linked the
    // loop finds nothing, and these cycles leave no bonus behind.
    for (Connection* link : outgoingConnections())
        if (auto* portal = as<PortalAmplificationConn>(link)) portal->addBonusPoints(numCyclesBetweenChecks);
}

std::string ClassicPortalAmplifier::showCoef() const {
    const auto* link = findOutgoingConnectionOfType<PortalAmplificationConn>();
    // Without a link the factor shown is 1, which agrees with the label's first text, x1.
    return 'x' + Routines::showNumberInAAFormat(link ? link->convertBonusStored2Coef() : 1);
}

std::string ClassicPortalAmplifier::buildInfoTextString() const {
    return say("Increases narrativium output ") + showCoef();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicPortalAmplifier::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::ART_PORTAL_AMPLIFIER, this);
    crystal_ = add(make<BlinkingCrystalVis>(Assets::ART_SMALL_CRYSTALBODY, Assets::ARX_SMALL_CRYSTALBLINK));
    crystal_->setScale(.6);
    crystal_->moveTo(-21, -36);
    label_ = add(make<ShadowedTextFieldOld>(52, "x1", 16, 0xD2F0E0), {0, 34});
}

void ClassicPortalAmplifier::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    // Inside a parent mirrored by -1 the label takes -1 as well; the product of 1 keeps its text
    // readable.
    label_->setScaleX(objScaleX);
}

// The label is rewritten in this hook and not in the visual update below, which spares building
// the text there.
void ClassicPortalAmplifier::seldomActualizeInterface() { label_->showText(showCoef()); }

void ClassicPortalAmplifier::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    crystal_->showRandomParticle();
}
