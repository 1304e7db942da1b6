#include "ingame/newcore/descendants/machines/retired/amplifiers.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/assembly/ArchymedesScrew.h"
#include "ingame/newcore/visuals/assembly/RotatingBallOverVertAxis.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

static const Registered<ElectricAmplifier> electricAmplifier("ElectricAmplifier");
static const Registered<AmplifyingDoors> amplifyingDoors("AmplifyingDoors");

ChargedAmplifier::ChargedAmplifier(double cycle, double secondsForCoin) {
    ownOmega = .1;
    neededPhi2ChangeState = cycle;
    time4FullProcessing = secondsForCoin;
    isNumberOfSlotsFixed = isReflectionButtonNeeded = true;
    slots4MovedObjects.resize(1);
    smoothesPrevItemPosition = false;
}

void ChargedAmplifier::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    numChargesPrepared += numCyclesBetweenChecks;
    isReady2ConvertCoin_ = true;
}

bool ChargedAmplifier::canTakeMovedObjectThroughJoint(const ItemTransported* item, const Joint* joint) const {
    return isReady2ConvertCoin_ && Machine::canTakeMovedObjectThroughJoint(item, joint);
}

void ChargedAmplifier::finalizeItemProcessing(ItemTransported* item) {
    Machine::finalizeItemProcessing(item);
    item->setTransportedValue(amplify(item->transportedValue(), numChargesPrepared * outputVal));
    numChargesPrepared = gatheredPhiInCurrentState = 0;
    isReady2ConvertCoin_ = false;
}

void ChargedAmplifier::addGauge(Sprite* holder, double y) { gauge_ = holder->add(make<ArrowInformer>(), {0, y}); }

void ChargedAmplifier::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    gauge_->setScaleX(objScaleX);
}

void ChargedAmplifier::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    gauge_->showValue(isReady2ConvertCoin_ ? neededPhi2ChangeState : gatheredPhiInCurrentState, neededPhi2ChangeState);
}

// ---- the electric one ----------------------------------------------------------------------------------------------

ElectricAmplifier::ElectricAmplifier() : ChargedAmplifier(6, .25) {
    layersIds = {4};
    strengthInPurchaseGroup = 2;
    numRequiredBasements = 0;
    initLongTapController({-150, -320, 150, 0});
    moveButtonPoint = Point{};
}

void ElectricAmplifier::initializeItemProcessing(ItemTransported* item) {
    ChargedAmplifier::initializeItemProcessing(item);
    for (LighningAnim* lightning : lightnings_) lightning->startRunning();
    splash_->startRunning();
}

void ElectricAmplifier::insideInitVisuals() {
    const auto place = [this](auto part, Point at, double side = 1) {
        part->moveTo(at);
        part->setScaleX(side);
        return add(part);
    };
    for (size_t i : {0u, 1u}) {
        const double side = i == 0 ? 1 : -1;
        addDrivenLoop(Routines::buildImageFromTexture(Assets::NEW_EL_WHEEL, this, 77 * side, -265), 2 * PI,
                      {{1, {.rotation = side * 2 * PI}}});
        rods_[i] = place(make<ElectricRod>(), {134 * side, -264});
        rods_[i]->setRotation(PI + PI / 6 * side);
        lightnings_[i] = place(make<LighningAnim>(), {-68 * side, -150}, side);
    }
    embedVisual(place(make<RotatingBallOverVertAxis>(), {0, -492}), true);
    embedVisual(place(make<ArchymedesScrew>(4, 10), {0, -310}), true);
    embedVisual(place(make<RotatingBallOverVertAxis>(), {0, -492}, -1), true);
    Routines::buildImageFromTexture(Assets::NEW_EL_BASE, this, 0, -320, TOP_CENTER);
    addGauge(this, -253);
    splash_ = add(make<ElectricCoinAnim>());
}

void ElectricAmplifier::actualizeVisualsFromCurrentPhaseAndState() {
    ChargedAmplifier::actualizeVisualsFromCurrentPhaseAndState();
    for (ElectricRod* rod : rods_) rod->showCharged(isReady2ConvertCoin_);
    for (LighningAnim* lightning : lightnings_) lightning->makeStep();
    splash_->makeStep();
}

// ---- the doors -----------------------------------------------------------------------------------------------------

AmplifyingDoors::AmplifyingDoors() : ChargedAmplifier(8, 1.5) {
    isBoostable = true;
    inPoint = {125, 0};
    outPoint = {-125, 0};
}

void AmplifyingDoors::initializeItemProcessing(ItemTransported* item) {
    item->jump2NewParent(world().visualization->getLayerOfId(getLayerIdOfMainPart() - 1));  // out of sight in the booth
    shake_->startAnimation(1);
}

void AmplifyingDoors::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_DOOR_BASE, this, 0, -3, TOP_CENTER);
    Sprite* booth = add(make<Sprite>());
    shake_ = createModifier4Dob(booth, time4FullProcessing);
    const DobViewSnapshot JOLTS[] = {{},
                                     {.skewX = .05},
                                     {.scaleY = .9, .skewX = -.02},
                                     {.scaleY = 1.1},
                                     {.scaleY = .9, .skewX = .05},
                                     {.skewX = -.02},
                                     {.scaleX = 1.05, .skewX = -.05},
                                     {}};
    for (int i = 0; const DobViewSnapshot& jolt : JOLTS)
        shake_->addAnimNode((.367 + .1 * i++) / time4FullProcessing, jolt);

    for (double side : {1, -1})
        addDrivenLoop(Routines::buildImageFromTexture(Assets::NEW_CW_CMALLBROWN, booth, -50 * side, -171), 1.5,
                      {{1, {.rotation = side * 2 * PI}}});
    Routines::buildImageFromTexture(Assets::NEW_DOOR_BODY, booth, 0, 0, BOTTOM_CENTER);
    bulb_ = Routines::buildMCFromTextures(Assets::NEX_DOOR_BULB, booth, 0, -204).get();
    entryLight_ = Routines::buildMCFromTextures(Assets::NEX_DOOR_LIGHT, booth, 103, 0, BOTTOM_LEFT).get();
    addGauge(booth, -45);
    smallLights_.clear();
    for (Point at : {Point{-50, -164}, {0, -172}, {50, -164}})
        smallLights_.push_back(Routines::buildMCFromTextures(Assets::NEX_LIGHTSMALL, booth, at.x, at.y).get());
}

void AmplifyingDoors::actualizeVisualsFromCurrentPhaseAndState() {
    ChargedAmplifier::actualizeVisualsFromCurrentPhaseAndState();
    const bool isProcessingCoin = !areAllSlotsClear();
    bulb_->setFrame(isProcessingCoin ? 4 : isReady2ConvertCoin_ ? 0 : 3);
    entryLight_->setFrame(isProcessingCoin ? 2 : 0);
    entryLight_->setVisible(isProcessingCoin || isReady2ConvertCoin_);
    for (Clip* light : smallLights_)
        if (isProcessingCoin && Chance::next() < .2) light->setFrame(int(3 * Chance::next()));
}
