/*
 * Sets up the slow, strong variant of CoinRaiser: its upgrade numbers, shape, sound and drawing.
 * The base class does the charging and raises the coins, and calls back here for the rate text and
 * the blitz. The drawing follows getCharge: the lens moves near both ends of the recharge, and the
 * coils light up one after another.
 */
#include "ingame/newcore/descendants/machines/assembly/BigMagnifyingGlass.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/electric/ElectricCoinAnim.h"
#include "ingame/newcore/visuals/electric/InductivityVis.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<BigMagnifyingGlass> bigMagnifyingGlass("BigMagnifyingGlass");

static const UpgradeRule MAGNIFIED_INCREASE{
    .paramName = "Coin increase",
    .unitsName = "$",
    .paramExpl = "Coin increase per magnification",
    .startValue = 20,
    .simpleStep = [](double value, int, int) { return value + 20; },
};

// A simple step lengthens the wait by 5 seconds and a node step halves it, so 50 becomes 25. Equal
// numbers of simple steps in both rules leave the average gain as it is: 20 / 5 and 40 / 10 both
// give 4 a second.
static const UpgradeRule GLASS_RECHARGE{
    .paramName = "Recharge time",
    .unitsName = "sec",
    .paramExpl = "Recharge time",
    .startValue = 5,
    .nodes = {NodeFunctionParams::NATURAL, 10},
    .simpleStep = [](double seconds, int, int) { return seconds + 5; },
    .nodeStep = [](double seconds, int) { return seconds / 2; },
};

// CoinRaiser keeps a reference to this, and this refers to the two rules, so all three must
// outlive the machines.
static const CoinRaiser::Kind MAGNIFIER{.increase = MAGNIFIED_INCREASE,
                                        .recharge = GLASS_RECHARGE,
                                        .source = Earning::MAGNIFYING_GLASSES,
                                        .pause = .5,
                                        .halfWidthOfBlitz = 5,
                                        .sidePinType = CONN_GLASSJOINTBOOST,
                                        .sidePin = {65, -90}};

static constexpr double LENS_DOWN = -18, LENS_UP = -78;

BigMagnifyingGlass::BigMagnifyingGlass() : CoinRaiser(MAGNIFIER) {
    intersectionRect = Rect::at(-70, -100, 140, 100);
    initLongTapController(intersectionRect);
    unModifiedPoint4MomentaryButtons = {50, -120};
}

BigMagnifyingGlass::~BigMagnifyingGlass() = default;

std::string BigMagnifyingGlass::describeRate(const std::string& inMinute) const {
    return say("Processing rate: _0_ CPM", {inMinute});
}

void BigMagnifyingGlass::showBlitz() {
    splash_->startRunning();
    initiateSound("zapSmall");
}

void BigMagnifyingGlass::insideInitVisuals() {
    buildLegs(Assets::NEW_MAGNGLASS_LEG, 72);
    splash_ = add(make<ElectricCoinAnim>());
    Routines::buildImageFromTexture(Assets::NEW_MAGNGLASS_BODY, this, 0, -88);
    gauge_ = add(make<ArrowInformer>(), {0, -86}, .5);

    lens_ = add(make<Sprite>(), {0, LENS_DOWN});
    Routines::buildImageFromTexture(Assets::NEW_MAGNGLASS_BIGGLASS, lens_);
    double turn = PI / 4;
    // The coils sit at 45, 135, 225 and 315 degrees, 40 from the centre. As children of lens_ they
    // rise with it.
    for (Ref<InductivityVis>& coil : coils_) {
        coil = lens_->add(make<InductivityVis>(), Routines::rotatePointByAngle({0, -40}, turn));
        coil->setRotation(turn - PI / 2);
        coil->setScale(.6);
        turn += PI / 2;
    }
}

// The lens is lifted for as long as it recharges.
void BigMagnifyingGlass::actualizeVisualsFromCurrentPhaseAndState() {
    CoinRaiser::actualizeVisualsFromCurrentPhaseAndState();
    constexpr double SECONDS_OF_LIFT = .2;
    // Seconds to the nearer end of the recharge. With a full time of 5 and a charge of .02 that is
    // .1, half of the lift, so the lens is at -48; at a charge of 0 or 1 it is down.
    const double charge = getCharge(), fromEnd = std::min(charge, 1 - charge) * rechargeFullTime();
    lens_->setY(std::lerp(LENS_DOWN, LENS_UP, std::min(1., fromEnd / SECONDS_OF_LIFT)));
    // The coils light at .2, .4, .6 and .8, so the last one is lit before the charge is full.
    for (size_t i = 0; i < coils_.size(); ++i) coils_[i]->showCharged(5 * charge >= double(i + 1));
    splash_->makeStep();
}
