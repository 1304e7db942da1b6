/*
 * Collects oxygen from bubbles and passes it on, multiplied, in whole tanks. receiveEnteringItem
 * adds each bubble to oxygenCollected, and whenever at least one tank is full it moves the full
 * ones to bubbles_, which releases them as new bubbles at the outgoing joint. What does not fill a
 * tank stays behind and is saved with the machine.
 */
#include "ingame/newcore/descendants/machines/underwater/WhaleAttractor.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<WhaleAttractor> whaleAttractor("WhaleAttractor");

static const UpgradeRule OXYGEN_INCREASE{
    .paramName = "Oxigen increase coefficient",
    .unitsName = "times",
    .paramExpl = "Oxigen increase coefficient",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .nodeStep = [](double value, int) { return value + 5; },
};

WhaleAttractor::WhaleAttractor()
    : BubbleCatcher(Rect::at(-240, 20, 480, 20)),
      paramOxygenCoef(*this, OXYGEN_INCREASE),
      bubbles_(*this, {.hold = .1, .holdWhenCrowded = 2}, [this](const auto& load) {
          dropItem2FirstOutJoint(bubbles_.makeItem<OxygenBubble>(load, getMovedItemCoords(1)));
      }) {
    insideHeight = 60;  // a tube may end there
    layersIds = {4};
    ownOmega = 1;
    isNewUpgradeSystem = true;
    numRequiredBasements = 1;
    inPoint = {0, 20};
    outPoint = {0, -200};
    setFootprint(Rect::at(-254, -264, 508, 330), 2048);
    unModifiedPoint4MomentaryButtons = {0, -240};
}

WhaleAttractor::~WhaleAttractor() = default;

void WhaleAttractor::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(oxygenCollected);
    to.write(maxCapacity);
}

void WhaleAttractor::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    oxygenCollected = from.number();
    // A stored capacity that is not positive is replaced by the default, because
    // receiveEnteringItem divides by it.
    maxCapacity = from.positiveOr(maxCapacity);
}

void WhaleAttractor::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION7);
}

void WhaleAttractor::receiveEnteringItem(ItemTransported* item, bool) {
    if (!canTakeMovedObjectFromDrop(item)) return;
    // The value has to be read before the item is consumed.
    oxygenCollected += item->transportedValue();
    consumeItem(item);

    // One bubble can fill several tanks, as a whale may breathe out many visits at once. With
    // 9,000 gathered and 25,000 arriving, 34,000 makes 3 tanks, and 4,000 remains.
    const double tanks = std::floor(oxygenCollected / maxCapacity);
    if (tanks < 1) return;
    // The multiplier applies to full tanks only. The remainder is kept unmultiplied, so it is not
    // multiplied twice when it leaves later.
    const double oxygen = maxCapacity * tanks * getOutputCoefFromParams();
    countOutput(oxygen, Earning::AIR_FROM_ATTRACTORS);
    bubbles_.add(tanks, oxygen);
    oxygenCollected = std::fmod(oxygenCollected, maxCapacity);
}

double WhaleAttractor::getOutputCoefFromParams() const { return getBoostFactor() * paramOxygenCoef.value(); }

// The count includes this one, so the last attractor cannot be sold.
bool WhaleAttractor::isSellable() const { return world().calcObjectsOfType<WhaleAttractor>() > 1; }

std::string WhaleAttractor::buildInfoTextString() const {
    return buildUpgradeLevelInfo() + '\n' + sayAmount("Oxygen gathered: ", lifetimeEarnings);
}

void WhaleAttractor::insideInitVisuals() {
    using Routines::buildImageFromTexture;
    constexpr double SONG = 8;  // seconds
    SeaLooks::addHalo(*this, {0, -80}, {650, 480});
    for (double side : {-1, 1}) {
        Sprite* half = add(make<Sprite>(), {side * 36, -84});
        // The left half is mirrored, so one set of positions and animation nodes serves both
        // sides.
        half->setScaleX(side);
        const Ref<Image> wave = buildImageFromTexture(Assets::DPW_SOUNDWAVE, half, 150, -14);
        wave->setScale(.2);
        wave->setAlpha(0);
        // The wave starts small and transparent, has moved outwards after 2.4 seconds, and fades
        // while it grows for the rest of the song.
        ImageModifier* spread = createModifier4Dob(wave, SONG);
        spread->addAnimNode(.3, {.x = 210, .y = -14, .scaleX = .8, .scaleY = .8});
        spread->addAnimNode(1, {.x = 380, .y = -14, .scaleX = 2.4, .scaleY = 2.4, .alpha = 0});
        spread->startAnimation(ImageModifier::FOREVER);
        // The speaker shares the length of the song, so it stays in time with the wave: it pulses
        // during the first 2.4 seconds and then rests until the next round.
        addLoop(buildImageFromTexture(Assets::DPW_WHALECALLER_SPEAKER, half, 0, 0, LEFT), SONG,
                {{.1, {.scaleX = 1.1, .scaleY = .9}}, {.2, {.scaleX = .9, .scaleY = 1.1}}, {.3, {}}});
    }
    buildImageFromTexture(Assets::DPW_WHALECALLER_COLLECTOR, this, 0, -16, TOP_CENTER);
    buildImageFromTexture(Assets::DPW_WHALECALLER_BODY, this, 0, 4, BOTTOM_CENTER);
}
