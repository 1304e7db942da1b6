/*
 * Builds the look of a narrativium machine and runs the lamps that decide its luck. When the
 * flicker interval is due, each lamp is drawn anew and the lit ones are counted into numLitLamps,
 * which getLuckFactor() compares with the leading digit of the store. The lamps are therefore part
 * of the game's rules and not mere decoration. The tank, pipe and store label sit on a separate
 * front sprite that has to be placed and mirrored by hand.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "ingame/newcore/visuals/gauges/SquareBulb.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<ClassicNarrMachine> classicNarrMachine("ClassicNarrMachine");

static constexpr Point TANK{-131, -82};

ClassicNarrMachine::ClassicNarrMachine() {
    numRequiredBasements = 0;
    layersIds = {3, 5};
    strengthInPurchaseGroup = 3;
    isReflectionButtonNeeded = true;
    setFootprint(Rect::at(-160, -130, 320, 130), 511);
    spendButtonPoint_ = {0, -100};
}

ClassicNarrMachine::~ClassicNarrMachine() = default;

void ClassicNarrMachine::createConnectionPointsAndPins() {
    BasicNarrativiumMachine::createConnectionPointsAndPins();
    makeShelfPin({}, 180);
}

void ClassicNarrMachine::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::ART_CLASS_NARR_FARM, this, 100, -20, BOTTOM_LEFT);
    Routines::buildImageFromTexture(Assets::ART_CLASS_NARR_BASE, this, 0, 0, BOTTOM_CENTER);
    for (size_t i = 0; i < lamps_.size(); ++i) {
        // Two rows of five: lamp 7 is in column 2 of row 1, at (-4, -57).
        lamps_[i] = add(make<SquareBulb>(), {-58 + 27 * double(i % 5), -83 + 26 * double(i / 5)});
    }

    // applyObjScaleX2Visuals() reaches this sprite as distributedSprites[0], so it must remain the
    // first one.
    Sprite* front = addDistributedSprite();
    const Ref<Image> pipe = Routines::buildImageFromTexture(Assets::ART_CLASS_NARR_PIPE, front, -14, -42, BOTTOM_LEFT);
    addDrivenLoop(pipe, 10, {{.5, {.scaleY = 1.15}}});
    const Ref<Image> tank = Routines::buildImageFromTexture(Assets::ART_CLASS_NARR_TANK, front);
    addDrivenLoop(tank, 10, {{.25, {.scaleX = 1.06, .scaleY = .97}}, {.75, {.scaleX = .96, .scaleY = 1.04}}});

    storeLabel_ = front->add(make<SimpleTextCoinInformer>(20));
    storeLabel_->showVal(narrativiumStored());
}

void ClassicNarrMachine::applyObjScaleX2Visuals() {
    BasicNarrativiumMachine::applyObjScaleX2Visuals();
    distributedSprites[0]->moveTo(position() + mirrored(TANK));
    distributedSprites[0]->setScaleX(objScaleX);
    // The label is mirrored inside a mirrored parent: -1 * -1 = 1, so its digits stay readable.
    storeLabel_->setScaleX(objScaleX);
}

void ClassicNarrMachine::actualizeVisualsFromCurrentPhaseAndState() {
    BasicNarrativiumMachine::actualizeVisualsFromCurrentPhaseAndState();
    // Between flickers the count stands still, so a lucky match lasts until the next draw.
    if (!betweenFlickers_.isDue(lastCalculatedRealTimeMoment)) return;
    numLitLamps = 0;
    for (const Ref<SquareBulb>& lamp : lamps_) {
        lamp->setSwitched(Chance::next() < .25);
        numLitLamps += lamp->isSwitched();
    }
}
