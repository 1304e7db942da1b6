/*
 * Saves up completed cycles as rounds and spends them all on the next item that it stomps, raising
 * that item's value. The gain grows with the square root of the rounds, times an upgradable share,
 * so long waits pay off less and less. The gauge and the label show the current store and the
 * factor that it would give. On creation the machine also sees to it that a trampoline is there
 * and aims it at a point beside itself.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicCoinStomper.h"

#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonBeacon.h"
#include "ingame/newcore/descendants/machines/workshop/CoinsBatoot.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "managers/Assets.h"
#include "service/formatting.h"

static const Registered<ClassicCoinStomper> classicCoinStomper("ClassicCoinStomper");

// Shares are fractions, since getIncrease multiplies by them directly: .01 is one percent. Three
// simple steps lead to .04, and a node step then to .09.
static const UpgradeRule COIN_INCREASE{
    .paramName = "Increasing coefficient",
    .unitsName = "%",
    .paramExpl = "Coin increase per stomping",
    .startValue = .01,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 9, 7},
    .simpleStep = [](double share, int, int) { return share + .01; },
    .nodeStep = [](double share, int) { return share + .05; },
};

ClassicCoinStomper::ClassicCoinStomper() : paramCoinIncreaseCoef(*this, COIN_INCREASE, 100) {
    strengthInPurchaseGroup = 2;
    numRequiredBasements = 0;
    ownOmega = neededPhi2ChangeState = 1;
    intersectionFlags = 1024;
    unModifiedPoint4MomentaryButtons = {38, -325};
    isNewUpgradeSystem = true;
    initLongTapController(Rect::at(-60, -210, 120, 210));
    initMouseController();
}

ClassicCoinStomper::~ClassicCoinStomper() = default;

void ClassicCoinStomper::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(storedBoostRounds);
}

void ClassicCoinStomper::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // The store must not be negative, because its square root is taken.
    storedBoostRounds = std::max(0., std::round(from.number()));
}

void ClassicCoinStomper::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({0, -2}, 84);
    makeHammerSeats(CONN_CLAS_HAMMER_SLOT, {{-84, -57}, {100, -36}, {-46, -190}, {72, -167}});
    makeShelfPin({40, 85}, 190);
}

void ClassicCoinStomper::onCreated() {
    Machine::onCreated();
    // One trampoline is enough, so it is bought only if none is found. It is placed by the beacon,
    // or 320 to the right of the stomper if there is no beacon.
    if (!myFactory->find<CoinsBatoot>()) {
        const Machine* beacon = myFactory->find<ClassicBalloonBeacon>();
        const Point at = beacon ? beacon->position() + Point{88, -150} : position() + Point{320, 0};
        Purchaser::purchaser->makePurchaseAndFinalize(Purchaser::findIdOfStringCode("PURCH_BATOOT"), at,
                                                      {.needsPostMoveFunctions = true, .isFromSlot = true});
    }
    // Searched for again, because the purchase may just have created it; if there is still none,
    // nothing is aimed. An existing trampoline is aimed anew as well.
    if (CoinsBatoot* trampoline = myFactory->find<CoinsBatoot>())
        trampoline->point4Jumping = position() + Point{-130, -50};
}

// ---- stomping ------------------------------------------------------------------------------------------------------

void ClassicCoinStomper::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Cycles are only stored here; an item has to come along for them to have an effect.
    storedBoostRounds += numCyclesBetweenChecks;
}

bool ClassicCoinStomper::reaction2MouseDown() {
    receivePhase(world().getTapCoef());
    squash_->startAnimation(1);
    initiateSound("hammerHit");
    return false;
}

double ClassicCoinStomper::getIncrease() const {
    // The root is rounded to a whole number: 2 rounds count as 1, 3 count as 2, and 100 count as
    // 10. With a share of .01, 100 rounds add 10%.
    return std::round(std::sqrt(storedBoostRounds)) * paramCoinIncreaseCoef.value();
}

void ClassicCoinStomper::performBlitzEffectOnItem(ItemTransported* item) {
    // The gain must be worked out before the rounds are cleared, or it would be 0. An item worth
    // 50 with an increase of .1 gains 5 and leaves with 55.
    const double gain = item->transportedValue() * getIncrease();
    storedBoostRounds = 0;
    item->setTransportedValue(item->transportedValue() + gain);
    // Only the added value is counted as earned here, not the whole item.
    countOutput(gain, Earning::STOMPERS);

    // The pause is as long as the stamp's gesture, so the item stands still under it.
    item->pauseMovementFor(.25);
    stamp_->startAnimation(1);
    initiateSound("stamp");
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicCoinStomper::insideInitVisuals() {
    // The stamp is not part of the body, so it strikes without being squashed by taps. Its two
    // equal nodes hold it down from .3 to .7 of the gesture.
    stamp_ =
        addGesture(showPicture("TEX_STOMPERSTAMP", this, {}, BOTTOM_CENTER), .25, {{.3, {.y = 50}}, {.7, {.y = 50}}});

    Sprite* body = add(make<Sprite>());
    squash_ = addGesture(body, .4, {{.3, {.scaleX = 1.05, .scaleY = .95}}, {.7, {.scaleX = .95, .scaleY = 1.05}}});

    auto* screw = body->add(make<LongScrewOfSegments>(Assets::ART_VAPORCOLLECTOR_SHORTARCHYMEDESPIRAL, 4, 19));
    screw->addTrough();
    screw->moveTo(0, -108);
    embedVisual(screw, true);
    showPicture("TEX_STOMPERBASE", body, {}, BOTTOM_CENTER);
    gauge_ = body->add(make<ArrowInformer>(), {0, -66}, .65);
    label_ = body->add(make<ShadowedTextFieldOld>(72, "x1", 20, Colors::BRASS, Colors::INK), {0, -114});
}

void ClassicCoinStomper::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // The second value stays ten ahead of the first: 10 rounds give 10 of 20, 90 give 90 of 100,
    // and the two never meet.
    gauge_->showValue(storedBoostRounds, storedBoostRounds + 10);
}

void ClassicCoinStomper::seldomActualizeInterface() {
    // The 1 stands for the item's own value, so an increase of .1 is shown as a factor of 1.1.
    label_->showText('x' + Routines::showNumberInAAFormat(1 + getIncrease()));
}
