/*
 * Splits bubbles that enter the machine and sends them up from two nozzles on its top.
 * receiveEnteringItem books the gain, then either creates a twin or puts the gain on the bubble
 * itself, and both ways end in the same emitting step, built on letRise. The moment of the last
 * twin is kept between calls and holds back the next one.
 */
#include "ingame/newcore/descendants/machines/underwater/BubbleDuplicator.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/PerformanceController.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

static const Registered<BubbleDuplicator> bubbleDuplicator("BubbleDuplicator");

static constexpr double LEAST_PAUSE = .25;  // between twins, or ten duplicators in a row would make a thousand of one

// A side of -1 gives (-19, -23) and 1 gives (19, -23). Bubbles and nozzle pictures both use these
// points, so they stay together.
static Point getEmitter(int side) { return {19. * side, -23}; }

BubbleDuplicator::BubbleDuplicator() : BubbleCatcher(Rect::at(-41, -20, 83, 18)) {
    inPoint = {.5, -2};
    outPoint = {19, -30};
    setFootprint({-90, -25, 90, 25}, 2048);
}

BubbleDuplicator::~BubbleDuplicator() = default;

void BubbleDuplicator::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({.5, 68}, CONN_JUSTPOSITION4);
    makeOneConnectionPin(0, -110, CONN_JUSTPOSITION4, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, 40, 30);
}

void BubbleDuplicator::receiveEnteringItem(ItemTransported* item, bool) {
    const double value = item->transportedValue();
    // Only the added value counts as output, and it is the same whether it leaves as a twin or on
    // the bubble itself.
    countOutput(value, Earning::AIR_FROM_DUPLICATOR);

    const auto emit = [this](ItemTransported* bubble, int side) {
        letRise(bubble, getEmitter(side), Routines::randomNumberFromToIncl(180, 220));
    };
    const double moment = item->lastCalculatedMomentInSeconds;
    // A bubble .1 after the last twin gets none, as .1 is below .25. The first one passes, because
    // lastTwinMoment_ starts at minus infinity and the difference is infinite.
    if (std::abs(moment - lastTwinMoment_) < LEAST_PAUSE || world().performanceController->hasTooManyItemsWarning()) {
        item->reserveItemParams(value, item->numItemsMerged);
        emit(item, Routines::randomSign());
    } else {
        // lastTwinMoment_ moves on only here, so bubbles without a twin do not prolong the pause:
        // of bubbles at 0, .1, .2 and .3, those at 0 and .3 are twinned.
        auto* twin = myFactory->create<OxygenBubble>({x(), y(), value, item->numItemsMerged, item->objType});
        twin->setCreatedAndCurrentMoment(lastTwinMoment_ = moment);
        emit(twin, -1);
        emit(item, 1);
    }
    for (ImageModifier* pulse : pulses_) pulse->startAnimation(1);
    playBubbling();
}

std::string BubbleDuplicator::buildInfoTextString() const {
    return sayAmount("Bubbles produced total: ", lifetimeEarnings) + '\n' + buildBoostInfo();
}

void BubbleDuplicator::insideInitVisuals() {
    const auto addNozzle = [this](Texture* picture, Point at, Anchor anchor, double seconds) {
        return addGesture(
            Routines::buildImageFromTexture(picture, this, at.x, at.y, anchor), seconds,
            {{.25, {.scaleX = 1.1, .scaleY = 1.1}}, {.5, {.scaleX = .9, .scaleY = 1.1}}, {.75, {.scaleX = .9}}});
    };
    pulses_ = {addNozzle(Assets::DPW_BUBMACHINE_BOTRECEIVER, {0, 13}, TOP_CENTER, .6),
               addNozzle(Assets::DPW_BUBMACHINE_TOPEMITTER, getEmitter(-1), BOTTOM_CENTER, .6),
               addNozzle(Assets::DPW_BUBMACHINE_TOPEMITTER, getEmitter(1), BOTTOM_CENTER, .3)};
    Routines::buildImageFromTexture(Assets::DPW_BUBMACHINE_BODY, this);
    Sways& sways = Sways::of(*this);
    for (double side : {-1, 1}) {
        const Ref<Image> blades = Routines::buildImageFromTexture(Assets::DPW_BUBMACHINE_PROPELLER, this, 94 * side, 9);
        sways.turn(blades, 2 * side);
        Routines::buildImageFromTexture(Assets::DPW_BUBMACHINE_TURBINECOVER, this, 95 * side, 9);
    }
}
