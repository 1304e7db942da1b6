#include "ingame/newcore/descendants/machines/assembly/Portal.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/visuals/Whirlpool.h"
#include "ingame/newcore/visuals/assembly/TorchVis.h"
#include "ingame/newcore/visuals/electric/InductivityVis.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<Portal> millPortal("Portal");

Portal::Portal() : BasicPortal({0, -147}) {
    neededPhi2ChangeState = 10;
    intersectionFlags = 1024;
    eftRect = intersectionRect = Rect::at(-130, -240, 260, 240);
    initLongTapController(intersectionRect);
    moveButtonPoint = Point{};
}

Portal::~Portal() = default;

void Portal::saveProperties(SaveWriter& to) const {
    BasicPortal::saveProperties(to);
    to.write(currentDepth_);
    to.write(narrProduced);
}

void Portal::loadProperties(SaveReader& from) {
    BasicPortal::loadProperties(from);
    currentDepth_ = from.numberSince("0.4.4");
    narrProduced = from.numberSince("0.4.4");
}

void Portal::createConnectionPointsAndPins() {
    BasicPortal::createConnectionPointsAndPins();
    makeFloorPin(*this);
}

double Portal::getOutputCoefFromParams() const {
    return 2 * (1 + percentageOfCurrentTimeIntervalBoosted) * (1 + std::max(0., currentDepth_) / 300);
}

void Portal::handleCurrentStateCompletion() {
    BasicPortal::handleCurrentStateCompletion();
    const double amount = numCyclesBetweenChecks * outputVal * getOutputCoefFromParams();
    bankNarrativium(amount);
    gainLabel_->showText('+' + Routines::showNumberInAAFormat(amount));
    gainSign_->startAnimation(1);
    whirl_->startAnimation();
}

bool Portal::reaction2MouseDown() {
    receivePhase(neededPhi2ChangeState);
    initiateSound("portalTap", .4, 0, .5);
    return false;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void Portal::insideInitVisuals() {
    constexpr double MIDDLE = -128;
    initMouseController();
    Sprite* well = add(make<Sprite>());
    well->setY(MIDDLE);
    well->setScale(.86);
    whirl_ = well->add(make<Whirlpool>(Assets::NEW_PORTAL));
    ImageModifier* drift = createModifier4Dob(whirl_, 10);
    drift->addAnimNode(1, {.rotation = 2 * PI});
    drift->startAnimation(ImageModifier::FOREVER);
    Routines::buildImageFromTexture(Assets::NEW_PORTALBASE, this, 0, 14, BOTTOM_CENTER);

    for (double side : {-1, 1}) {
        InductivityVis* coil = coils_[side > 0] = add(make<InductivityVis>());
        coil->moveTo(side * 76, MIDDLE - 76);
        coil->setRotation(-side * PI / 4);
        coil->setScale(1.3);
        add(make<TorchVis>())->moveTo(side * 116, -76);
    }

    totalLabel_ = add(make<ShadowedTextFieldOld>(100, "", 24, 0xD2F0E0));
    totalLabel_->setY(-14);
    gainLabel_ = add(make<ShadowedTextFieldOld>(150, "", 48, 0xFFF8E8));
    gainLabel_->setY(MIDDLE);
    gainLabel_->setScale(0);
    gainSign_ = createModifier4Dob(gainLabel_, 1);
    gainSign_->addAnimNode(.5, {.y = MIDDLE, .scaleX = .8, .scaleY = .8});
    gainSign_->addAnimNode(1, {.y = MIDDLE, .alpha = 0});
    seldomActualizeInterface();
}

void Portal::seldomActualizeInterface() {
    totalLabel_->showText(Routines::showNumberInAAFormat(narrProduced), true, true);
}

void Portal::actualizeVisualsFromCurrentPhaseAndState() {
    BasicPortal::actualizeVisualsFromCurrentPhaseAndState();
    whirl_->doAnimStep();
    for (InductivityVis* coil : coils_) coil->showCharged(Chance::next() < .1);
}
