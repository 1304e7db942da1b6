#include "ingame/newcore/descendants/machines/retired/MagnifyingGlass.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

static const Registered<MagnifyingGlass> magnifyingGlass("MagnifyingGlass");

MagnifyingGlass::MagnifyingGlass() {
    isNumberOfSlotsFixed = isBoostable = true;
    slots4MovedObjects.resize(1);
    time4FullProcessing = .001;
    layersIds = {4, 2};  // coins pass in front of its stand
    intersectionFlags = 4096;
    intersectionRect = Rect::at(-55, -48, 110, 48);
}

void MagnifyingGlass::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (double cell : {rechargeFullTime_, rechargeCurrentTime_, double(isRecharged_)}) to.write(cell);
}

void MagnifyingGlass::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    rechargeFullTime_ = from.number();
    rechargeCurrentTime_ = from.number();
    isRecharged_ = from.flag();
}

void MagnifyingGlass::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFloorPin(*this);
    getPin(0)->setShapeParams(SHAPE_RECT, 25, .5);
    makeTrackPin(*this, {-76, 0}, {5, 10}, CONN_BLITZJOINTMAKER);
}

void MagnifyingGlass::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    if (isRecharged_) return;
    rechargeCurrentTime_ = std::min(rechargeCurrentTime_ + timePassedSinceLastCheck, rechargeFullTime_);
    isRecharged_ = rechargeCurrentTime_ == rechargeFullTime_;
}

void MagnifyingGlass::performBlitzEffectOnItem(ItemTransported* item) {
    item->setTransportedValue(item->transportedValue() + item->numItemsMerged);
    isRecharged_ = false;
    rechargeCurrentTime_ = 0;
    blink_->showOnCoin(item);
    initiateSound("zapSmall");
}

void MagnifyingGlass::insideInitVisuals() {
    Sprite* behind = addDistributedSprite();
    Routines::buildImageFromTexture(Assets::NEW_MAGNGLASSSTAND, behind, 0, 0, BOTTOM_CENTER);
    gauge_ = add(make<ArrowIndicator>(), {0, -80}, .5);
    embedVisual(blink_ = add(make<CoinBlinkEffect>()));
    arm_ = Routines::buildImageFromTexture(Assets::NEW_MAGNGLASSGLASS, this, 0, -55, TOP_RIGHT).get();
    Routines::buildImageFromTexture(Assets::NEW_AXISCOVERSMALL, this, 0, -55);
}

// The lens lingers over the coin, is lifted while it recharges, and is down again just before it is ready.
void MagnifyingGlass::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const double lifted = std::min(Routines::shareOf(rechargeCurrentTime_ - 1. / 6, 1. / 6),
                                   Routines::shareOf(rechargeFullTime_ - .1 - rechargeCurrentTime_, .1));
    arm_->setRotation(std::lerp(-PI / 12, PI / 2, lifted));
    gauge_->showValue(rechargeCurrentTime_, rechargeFullTime_);
}
