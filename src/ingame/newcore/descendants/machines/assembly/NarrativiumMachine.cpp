#include "ingame/newcore/descendants/machines/assembly/NarrativiumMachine.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/visuals/gauges/SideBulb.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "ingame/newcore/visuals/gauges/SquareBulb.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<NarrativiumMachine> millNarrativiumMachine("NarrativiumMachine");

NarrativiumMachine::NarrativiumMachine() {
    strengthInPurchaseGroup = 2;
    omitStateChangeFunction = true;
    intersectionFlags = 1024;
    eftRect = intersectionRect = Rect::at(-50, -234, 100, 234);
    initLongTapController(intersectionRect);
}

NarrativiumMachine::~NarrativiumMachine() = default;

void NarrativiumMachine::saveProperties(SaveWriter& to) const {
    BasicNarrativiumMachine::saveProperties(to);
    to.write(time2NextPattern_);
    for (const auto& pattern : {sidePattern, frontPattern}) to.write(double(pattern.to_ulong()));
}

void NarrativiumMachine::loadProperties(SaveReader& from) {
    BasicNarrativiumMachine::loadProperties(from);
    time2NextPattern_ = from.number();
    for (auto* pattern : {&sidePattern, &frontPattern}) *pattern = unsigned(from.whole());
}

void NarrativiumMachine::createConnectionPointsAndPins() {
    BasicNarrativiumMachine::createConnectionPointsAndPins();
    makeFloorPin(*this);
    ConnectorPin* field = makeOneConnectionPin(0, -390, CONN_DISTANTFIELD, TYPE_DONOR, 1);
    field->setShapeParams(SHAPE_RECT, 80, 150);
    field->canCreateMultipleConnectionsAtMovement = true;
}

std::string NarrativiumMachine::buildInfoTextString() const {
    const long rpm = std::lround(ownOmega * getOmegaCoefFromParams() * 60 / (2 * PI));
    return BasicNarrativiumMachine::buildInfoTextString() + '\n' +
           say("Rotates nearby cogs at _0_ RPM", {std::to_string(rpm)});
}

double NarrativiumMachine::getLuckFactor() const {
    return frontPattern.count() == sidePattern.count() ? 3 + double(frontPattern.count()) / 3 : 1;
}

void NarrativiumMachine::react2NewRealTime(double realMoment) {
    BasicNarrativiumMachine::react2NewRealTime(realMoment);
    if (narrativiumStored() <= 0 || (time2NextPattern_ -= realTimePassedSinceLastCheck) > 0) return;
    time2NextPattern_ = 2;
    for (auto* pattern : {&sidePattern, &frontPattern}) *pattern = unsigned(Chance::next() * (1 << NUM_LAMPS));
    showPatterns();
    shake_->startAnimation(1);
    boltTurn_->startAnimation(1);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void NarrativiumMachine::insideInitVisuals() {
    Sprite* body = add(make<Sprite>());
    shake_ = createModifier4Dob(body, .5);
    shake_->addAnimNode(1. / 3, {.scaleX = 1.1, .scaleY = .95});
    shake_->addAnimNode(2. / 3, {.scaleX = .95, .scaleY = 1.05});
    for (size_t i = 0; i < NUM_LAMPS; ++i) {
        const double side = i % 2 ? 1 : -1;
        sideLamps_[i] = body->add(make<SideBulb>());
        sideLamps_[i]->moveTo(side * 42, -214 + 29 * double(i / 2));
        sideLamps_[i]->setScaleX(side);
    }
    Routines::buildImageFromTexture(Assets::NEW_NARRMACH_BODY, body, 0, 14, BOTTOM_CENTER);
    for (size_t i = 0; i < NUM_LAMPS; ++i) {
        frontLamps_[i] = body->add(make<SquareBulb>());
        frontLamps_[i]->moveTo(-24 + 24 * double(i % 3), -48 + 24 * double(i / 3));
    }
    showPatterns();

    Sprite* hub = body->add(make<Sprite>());
    hub->setY(-128);
    hub->setScale(.6);
    boltTurn_ = createModifier4Dob(Routines::buildImageFromTexture(Assets::NEW_SAFE_BOLT, hub).get(), .5);
    boltTurn_->addAnimNode(1, {.rotation = 2 * PI});

    storeLabel_ = body->add(make<SimpleTextCoinInformer>(20, 0xD2F0E0));
    storeLabel_->setY(-82);
    storeLabel_->showVal(narrativiumStored());
}

void NarrativiumMachine::showPatterns() {
    for (size_t i = 0; i < NUM_LAMPS; ++i) {
        sideLamps_[i]->setSwitched(sidePattern[i]);
        frontLamps_[i]->setSwitched(frontPattern[i]);
    }
}
