/*
 * Adds a draw of lamps to the shared narrativium machine. drawLots picks how many lamps are lit,
 * getLuckFactor compares that number with the leading digit of the store, and showLamps brings the
 * picture in line with it. The number is saved, while the lamps themselves exist only once
 * insideInitVisuals has built them, which is why loading leaves them alone.
 */
#include "ingame/newcore/descendants/machines/underwater/WaterNarrativiumMachine.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "ingame/newcore/visuals/gauges/SquareBulb.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

static const Registered<WaterNarrativiumMachine> waterNarrativiumMachine("WaterNarrativiumMachine");

WaterNarrativiumMachine::WaterNarrativiumMachine() : FieldNarrativiumMachine(Rect::at(-100, -200, 200, 200)) {
    isReflectionButtonNeeded = true;
}

WaterNarrativiumMachine::~WaterNarrativiumMachine() = default;

void WaterNarrativiumMachine::saveProperties(SaveWriter& to) const {
    FieldNarrativiumMachine::saveProperties(to);
    to.write(numLitLamps);
}

void WaterNarrativiumMachine::loadProperties(SaveReader& from) {
    FieldNarrativiumMachine::loadProperties(from);
    // Has to be read right after the base class's data, in the order in which saveProperties
    // writes it.
    numLitLamps = from.whole();
}

void WaterNarrativiumMachine::createConnectionPointsAndPins() {
    FieldNarrativiumMachine::createConnectionPointsAndPins();
    makeFootPin({0, -3}, CONN_JUSTPOSITION6)->setShapeParams(SHAPE_RECT, 50, .5);
    makeFieldPin({360, -190}, CONN_DISTANTFIELD, {250, 150});
}

void WaterNarrativiumMachine::drawLots() {
    // The cast rounds down: with nine lamps, a draw of .5 gives 4.5 and lights 4. If the digit
    // matches then, the luck factor is 3 + 4 / 3, or about 4.33.
    numLitLamps = int(Chance::next() * double(lamps_.size()));
    showLamps();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void WaterNarrativiumMachine::insideInitVisuals() {
    constexpr Point MIDDLE{-8, -122};
    SeaLooks::addHalo(*this, {0, -110}, {370, 340}, 0xC890F0);
    Sprite* body = add(make<Sprite>());
    Routines::buildImageFromTexture(Assets::DPW_NARRMACHINE, body, 0, 20, BOTTOM_CENTER);
    for (size_t i = 0; i < lamps_.size(); ++i) {  // one in each chamber of the shell
        // The lamps follow a spiral. The angle is measured clockwise from straight up, starts just
        // past the bottom and grows by .56 radians a lamp, while the radius widens from 47 to 67.8
        // at the ninth.
        const SineAndCosine turn(3.3 + .56 * double(i));
        lamps_[i] = body->add(make<SquareBulb>(), MIDDLE + Point{turn.sine, -turn.cosine} * (47 + 2.6 * double(i)));
    }
    showLamps();
    animate(body, Routines::buildImageFromTexture(Assets::DPW_SMALLBOLT, body, MIDDLE.x, MIDDLE.y));
    storeLabel_ = body->add(make<SimpleTextCoinInformer>(22, SeaLooks::FIGURES), {0, -22});
    storeLabel_->showVal(narrativiumStored());
}

void WaterNarrativiumMachine::applyObjScaleX2Visuals() {
    FieldNarrativiumMachine::applyObjScaleX2Visuals();
    // The label takes the same horizontal scale as the machine, so a mirrored machine mirrors it
    // twice and its digits stay readable.
    storeLabel_->setScaleX(objScaleX);
}

void WaterNarrativiumMachine::showLamps() {
    for (size_t i = 0; i < lamps_.size(); ++i) lamps_[i]->setSwitched(int(i) < numLitLamps);
}
