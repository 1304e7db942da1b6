/*
 * Turns rotation into bonus points and shows the stored bonus as light. The phase gathered in
 * Machine completes cycles, handleCurrentStateCompletion books them as points, and the coefficient
 * derived from these feeds the info text, the label and the glow. Wagons linked through the field
 * pin read the same coefficient and report their finished legs, which draws on the bonus.
 */
#include "ingame/newcore/descendants/machines/workshop/WagonsAccelerator.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/workshop/LineOfBulbsVis.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<WagonsAccelerator> wagonsAccelerator("WagonsAccelerator");

WagonsAccelerator::WagonsAccelerator() {
    strengthInPurchaseGroup = 3;
    setFootprint(Rect::at(-90, -190, 180, 190), 511);
    moveButtonPoint = Point{};
    // A cycle, and with it one point, takes 16 full turns.
    neededPhi2ChangeState = 32 * PI;
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(1000);
}

WagonsAccelerator::~WagonsAccelerator() = default;

void WagonsAccelerator::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(bonusStored);
}

void WagonsAccelerator::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    bonusStored = from.amount();
}

void WagonsAccelerator::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 110);
    makeFootPin({}, CONN_WAGONBOOSTERPOSITION, TYPE_DONOR);
    // The connection type matches the field pin made by ClassicWagon, through which a wagon finds
    // its accelerator.
    makeFieldPin({0, -250}, CONN_WAGONBOOST, {200, 100});
}

void WagonsAccelerator::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Several cycles can complete between two checks, so their number is added rather than 1.
    addBonusPoints(numCyclesBetweenChecks);
}

std::string WagonsAccelerator::buildInfoTextString() const {
    return sayAmount("Boosting coefficient: ", convertBonusStored2Coef());
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void WagonsAccelerator::insideInitVisuals() {
    const Ref<Image> water = Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this, -14, -12, BOTTOM_CENTER);
    water->setSize(134, 110);
    water->setTint(0x3FB5A9);
    wheel_ = Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_AQUAQHEEL, this, -14, -66);
    for (Bubble& bubble : bubbles_) {
        // The random part of the duration gives the bubbles different speeds, so they don't rise
        // in step.
        bubble.picture = Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_AQUABUBBLE, this, 0, -10);
        bubble.rising = addGesture(bubble.picture, 2 + Chance::next(), {{1, {.y = -114}}});
    }
    for (size_t i = 0; i < fields_.size(); ++i) {
        // Centres the seven coils: x runs from -141 to 141 in steps of 47.
        const double x = 47 * (double(i) - 3);
        fields_[i] = Routines::buildImageFromTexture(Assets::ART_CLASS_GREEN_VERT_LIGHT, this, x, -208, BOTTOM_CENTER);
        fields_[i]->setScale(1.6, 6);
        // The lights start invisible; their alpha is set anew with each update of the visuals.
        fields_[i]->setAlpha(0);
        Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_ACCELERATORSEGMENT, this, x, -200);
    }
    Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_AQUABODY, this, 0, 0, BOTTOM_CENTER);
    bulbs_ = add(make<LineOfBulbsVis>(15, -23, 2 * PI, SquareBulb::GREEN), {161, -172});
    label_ = add(make<ShadowedTextFieldOld>(60, "x1", 24, 0x1C514C, 0x4CDBCC), {-14, -141});
}

void WagonsAccelerator::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    wheel_->setRotation(wheel_->rotation() +
                        std::min(phiGeneratedByThisFrame, .3));  // any faster, and it would flicker
    for (const Bubble& bubble : bubbles_)
        if (!bubble.rising->isAnimationRunning() && Chance::next() < .01) {
            bubble.picture->setX(Routines::randomNumberFromToIncl(-61, 33));
            bubble.rising->startAnimation(1);
        }
    bulbs_->showVal(gatheredPhiInCurrentState);

    // A wave of light runs along the coils. The more bonus is stored, the brighter it is.
    const double coef = convertBonusStored2Coef(), strength = std::sqrt(1 - 1 / coef);
    for (size_t i = 0; i < fields_.size(); ++i)
        fields_[i]->setAlpha(strength * (.65 + .35 * std::sin(4 * lastCalculatedRealTimeMoment - double(i))));
    if (betweenLabels_.isDue(lastCalculatedRealTimeMoment))
        label_->showText("x" + Routines::showNumberInAAFormat(coef));
}
