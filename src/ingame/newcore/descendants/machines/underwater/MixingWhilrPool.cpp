#include "ingame/newcore/descendants/machines/underwater/MixingWhilrPool.h"

#include "globals/Translator.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<MixingWhilrPool> mixingWhilrPool("MixingWhilrPool");

MixingWhilrPool::MixingWhilrPool() : BubbleCatcher({-180, 100, 180, 110}) {
    insideHeight = 210;  // a tube may end there
    omitStateChangeFunction = false;
    neededPhi2ChangeState = 1;
    outPoint = {0, -85};
    isReflectionButtonNeeded = true;
    initLongTapController({-180, -125, 180, 125});
}

void MixingWhilrPool::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (double cell : {oxygen_.stored, neon_.stored, oxygen_.size, neon_.size}) to.write(cell);
    to.write(isMixingState_);
    to.write(outputAfterMixing_);
}

void MixingWhilrPool::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    for (Tank* tank : {&oxygen_, &neon_}) tank->stored = from.amount();
    for (Tank* tank : {&oxygen_, &neon_}) tank->size = from.positiveOr(tank->size);
    isMixingState_ = from.flag();
    outputAfterMixing_ = from.numberSince("0.4.7");
}

void MixingWhilrPool::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    for (double across : {138, -138}) makeOneConnectionPin(across, 145, CONN_JOINTMAKER, TYPE_ACCEPTOR, 1)->inCoef = 0;
    makeOneConnectionPin(0, -100, CONN_JOINTMAKER, TYPE_DONOR, 1);
    makeOneConnectionPin(0, -100, CONN_JUSTPOSITION4, TYPE_DONOR, 1);
    makeFootPin({}, CONN_JUSTPOSITION2);
}

// ---- mixing --------------------------------------------------------------------------------------------------------

bool MixingWhilrPool::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    const bool isUnderTank = std::abs(item->getVerticalOfFall() - x()) > 100;
    return BubbleCatcher::canTakeMovedObjectFromDrop(item) && item->objType != OxygenBubble::HELIUM && isUnderTank;
}

void MixingWhilrPool::receiveEnteringItem(ItemTransported* item, bool) {
    Tank& tank = item->objType == OxygenBubble::OXYGEN ? oxygen_ : neon_;
    tank.stored += item->transportedValue();
    tank.swelling->startAnimation(1);
    consumeItem(item);
    if (oxygen_.stored >= oxygen_.size && neon_.stored >= neon_.size) startMixing();
}

void MixingWhilrPool::startMixing() {
    const double a = oxygen_.stored / oxygen_.size, b = neon_.stored / neon_.size;
    outputAfterMixing_ = 2 * a * b / (a + b);
    for (Tank* tank : {&oxygen_, &neon_}) {
        tank->stored = 0;
        tank->gauge->showCompletion();
    }
    whirl_->startAnimation();
    ownOmega = 1;
    // A new mix replaces a running one but keeps its progress, or a mixer that is fed well would never finish.
    if (!std::exchange(isMixingState_, true)) gatheredPhiInCurrentState = 0;
}

void MixingWhilrPool::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    if (!std::exchange(isMixingState_, false)) return;
    ownOmega = 0;
    const double value = outputAfterMixing_ * outputVal * getOutputCoefFromParams();
    countOutput(value, Earning::MIXED_IN_WHIRLPOOL);

    const Point at = getMovedItemCoords(1);
    auto* helium = myFactory->create<OxygenBubble>({at.x, at.y, value, 1, OxygenBubble::HELIUM});
    helium->setCreatedAndCurrentMoment(lastCalculatedMomentInSeconds);
    dropItem2FirstOutJoint(helium);
    playBubbling();
}

std::string MixingWhilrPool::buildInfoTextString() const {
    const auto level = [](const Tank& tank) {
        return Routines::showNumberInAAFormat(std::round(tank.stored)) + '/' +
               Routines::showNumberInAAFormat(tank.size) + '\n';
    };
    const std::string helium = Routines::showNumberInAAFormat(std::round(outputAfterMixing_ * 10) / 10);
    return say("Oxygen: ") + level(oxygen_) + say("Neon: ") + level(neon_) +
           (isMixingState_ ? say("Producing _0_ of Helium", {helium}) + '\n' : "") + buildTotalEarningsInfo();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void MixingWhilrPool::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::DPW_AIRMIXER_BODY, this);
    for (int gas : {OxygenBubble::OXYGEN, OxygenBubble::NEON}) {
        Tank& tank = gas == OxygenBubble::OXYGEN ? oxygen_ : neon_;
        Sprite* vessel = add(make<Sprite>(), {gas == OxygenBubble::OXYGEN ? -138. : 138., 0});
        Routines::buildImageFromTexture(Assets::DPW_AIRPIPECOLLECTOR, vessel, 0, 125, BOTTOM_CENTER);
        Routines::buildImageFromTexture(Assets::DPW_AIRMIXER_TANK, vessel);
        tank.gauge = vessel->add(make<GasGauge>(gas, 18, 84), {0, 52});
        Clip& sign = *Routines::buildMCFromTextures(Assets::NEX_OXYGENBUBBLE, vessel, 0, -62);
        sign.setFrame(gas);
        sign.setScale(.5);
        tank.swelling = addGesture(vessel, .5, {{.5, {.scaleX = 1.1}}});
    }
    whirl_ = add(make<Whirlpool>(Assets::DPW_AIRMIXER_WHIRL), {0, 10});
    Sways::of(*this).turn(whirl_, 12);
    SeaLooks::addHalo(*this, {}, {540, 440});
}

void MixingWhilrPool::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    for (Tank* tank : {&oxygen_, &neon_}) tank->gauge->showValue(tank->stored, tank->size);
    whirl_->doAnimStep();
}
