/*
 * Shows the world's money on a counter and lets its hood gulp when a coin is cashed. It holds no
 * sum of its own: the counter reads world().money at each visual update, and react2Cashed adds
 * just the gesture and the sound.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyBox.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/SegmentedDigInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<ClassicMoneyBox> classicMoneyBox("ClassicMoneyBox");

ClassicMoneyBox::ClassicMoneyBox() {
    layersIds = {2, 6};  // coins pass between the box and its hood
    numRequiredBasements = 0;
    setFootprint(Rect::at(-115, -133, 230, 133), 511);
    // A flat strip across the mouth, from x -78 to 78 and 6 high; inPoint is the middle of its top
    // edge, so the two must be moved together.
    enterZoneRect = Rect::at(-78, -96, 156, 6);
    inPoint = {0, -96};
}

ClassicMoneyBox::~ClassicMoneyBox() = default;

void ClassicMoneyBox::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 130);
}

void ClassicMoneyBox::react2Cashed(const ItemTransported&) {
    gulp_->startAnimation(1);
    initiateSound("coinDrop");
}

void ClassicMoneyBox::insideInitVisuals() {
    constexpr double MIDDLE = -14;  // leaves room for the safe on its right
    Routines::buildImageFromTexture(Assets::ART_MONEYBOXBASE, this, MIDDLE, 0, BOTTOM_CENTER);
    counter_ = add(make<SegmentedDigInformer>(5, 31), {MIDDLE, -39});

    // The hood goes on a separate sprite, apart from the base and counter, so that coins can pass
    // between them.
    Sprite* front = addDistributedSprite();
    const Ref<Image> hood = Routines::buildImageFromTexture(Assets::ART_MONEYBOXENTRANCE, front, 0, -70, BOTTOM_CENTER);
    gulp_ = addGesture(hood, .4, {{.4, {.scaleX = 1.05, .scaleY = 1.1}}});
}

void ClassicMoneyBox::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    counter_->showValue(world().money, lastCalculatedRealTimeMoment);
}
